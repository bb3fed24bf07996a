/*
 * Sends each step of the tutorial under one category. A missing label is left out of the log but
 * sent as an empty text.
 */
using Lumoria;
using Zindle;
using Zindlewood.Engine;

/// <summary>Reports how far new players come.</summary>
public static class TutorialFunnel
{
    const string Category = "Tutorial_NoKeys2";

    public static void Track(string action, string? label = null)
    {
        if (Config.VERBOSE_LOGS)
            Log.Info($"TutorialTracker_NoKeys2::{action}{(label is null ? "" : $", label: {label}")}");
        if (Config.TRACKING_ENABLED)
            GoogleAnalytics.TrackEvent(Category, action, label ?? "");
    }
}
