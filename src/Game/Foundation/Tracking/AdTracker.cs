/*
 * Sends one event for each call, with the ad's location as the action. The log depends on DEBUG
 * and the event on TRACKING_ENABLED, independently.
 */
using Lumoria;
using Zindle;
using Zindlewood.Engine;

/// <summary>Reports the ads that players have chosen to watch.</summary>
public static class AdTracker
{
    const string Category = "Monetisation_NoKeys2";

    public static void TrackAd(string location, string label)
    {
        if (Config.DEBUG)
            Log.Info($"AdTracker::TrackAd _location: {location} label: {label}");
        if (Config.TRACKING_ENABLED)
            GoogleAnalytics.TrackEvent(Category, location, label);
    }
}
