using Zindlewood.Engine;

namespace Zindle;

/// <summary>A countdown on a canvas: words, and a bar that fills.</summary>
public sealed class GenericTimerUI : CountingTimer
{
    /// <summary>The speed of the bar's stripes, in the picture's pixels a second.</summary>
    const float Flow = 12;

    int totalTime;

    public required Label TimerText { get; init; }
    public Image? ProgressBar { get => field.OrNull(); init; }

    /// <param name="totalDuration">The whole wait in seconds.</param>
    /// <param name="timeLeft">The rest of it.</param>
    /// <param name="onCompleteCallback">Called once when it is over.</param>
    /// <param name="measure">Answers the seconds left by the clock. Null lets the timer count by itself.</param>
    public void BeginTracking(int totalDuration, int timeLeft, Action? onCompleteCallback, Func<int>? measure = null)
    {
        totalTime = totalDuration;
        Begin(timeLeft, onCompleteCallback, measure);
        UpdateProgressBar();
    }

    public override void Update()
    {
        base.Update();
        UpdateProgressBar();
        if (SecondsLeft > 0)
            ProgressBar?.TileOffset -= Flow * Time.Delta;
    }

    public void UpdateProgressBar() => ProgressBar?.FillAmount = totalTime <= 0 ? 1 : Math.Clamp(1 - (SecondsLeft - CurrentIntFrac) / totalTime, 0, 1);

    public override void UpdateTimerText() => TimerText.Text = WaitText.Of(SecondsLeft);
}
