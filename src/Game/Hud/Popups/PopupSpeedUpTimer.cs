/*
 * Counts a wait down by frame time from the values given to Initialize, moving the bar on each
 * update.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A wait as the speed-up popups show it: words and a bar that fills.</summary>
public sealed class PopupSpeedUpTimer : Component, IUpdate
{
    TimeSpan remaining, totalDuration;
    /// <summary>
    /// No clamped count equals -1, so the first call writes the text.
    /// </summary>
    int shownSeconds = -1;

    public required Label Text { get; init; }
    public required Image ProgressBar { get; init; }

    public void Initialize(TimeSpan remaining, TimeSpan totalDuration)
    {
        (this.remaining, this.totalDuration) = (remaining, totalDuration);
        ShowTime();
    }

    public void Update()
    {
        remaining -= TimeSpan.FromSeconds(Time.Delta);
        ShowTime();
    }

    void ShowTime()
    {
        // With 300 of 1200 seconds left the bar stands at 0.75; a total of zero counts as full.
        ProgressBar.FillAmount = totalDuration <= TimeSpan.Zero ? 1 : Math.Clamp(1 - (float)(remaining / totalDuration), 0, 1);
        var seconds = Math.Max(0, (int)remaining.TotalSeconds);
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        Text.Text = TimeText.OfWait(seconds);
    }
}
