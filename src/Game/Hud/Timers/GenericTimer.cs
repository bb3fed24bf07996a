using Zindlewood.Engine;

namespace Zindle;

/// <summary>The countdown over a gift box.</summary>
public sealed class GenericTimer : CountingTimer
{
    public required WorldLabel TimerText { get; init; }

    /// <inheritdoc cref="CountingTimer.Begin"/>
    public void BeginTracking(int duration, Action? onCompleteCallback, Func<int>? measure = null) => Begin(duration, onCompleteCallback, measure);

    public int GetTimeLeft() => SecondsLeft;

    /// <summary>Takes seconds off; the label follows at the next whole second.</summary>
    public void ReduceTimer(int seconds) => SecondsLeft = Math.Max(0, SecondsLeft - seconds);

    public override void UpdateTimerText() => TimerText.Text = GetTimeString(SecondsLeft);
}
