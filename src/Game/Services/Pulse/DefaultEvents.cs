using Zindlewood.Engine;

namespace Lumoria.LumoPulsePackage;

/// <summary>All events that this client can send to the analytics service, each with its short-named parameters.</summary>
public static class DefaultEvents
{
    public const string EVENT_NAME_FIRST_OPEN = "first_open";
    public const string EVENT_NAME_SESSION_START = "session_start";
    public const string EVENT_NAME_PING = "ping";
    public const string EVENT_NAME_FPS = "fps";

    static readonly PerGame<PageViews> Pages = new(() => new());

    // In seconds.
    static string TotalPlayTime => $"{(long)SavedData.total_play_time}";
    static string SessionTime => $"{(long)LumoPulseWrapper.RealtimeSinceStartup}";

    /// <summary>Each run of the game calls this again until the service has received the event, and always sends the same text. The callback is called after every try.</summary>
    public static void TrackFirstOpen(Action<SendResult> callback) => LumoPulseWrapper.TryTrackEvent(EVENT_NAME_FIRST_OPEN, [], callback: callback, mandatory: true);

    public static void TrackAppOpen() => Track("app_open");

    public static void TrackSessionStart() => Track(EVENT_NAME_SESSION_START);

    public static void TrackGameplayTime(double currentSessionTime) => Track("gameplay_time", ("t", TotalPlayTime), ("c", $"{(long)currentSessionTime}"));

    public static void TrackPingEvent(double currentSessionTime) => Track(EVENT_NAME_PING, ("t", TotalPlayTime), ("c", $"{(long)currentSessionTime}"));

    public static void TrackFPS(int seconds, int fps_total, int fps_minute) => Track(EVENT_NAME_FPS, ("t", $"{seconds}"), ("sf", $"{fps_total}"), ("mf", $"{fps_minute}"));

    public static void TrackLocationFPS(string source, int fps) => Track("fps_location", ("n", source), ("f", $"{fps}"));

    /// <param name="loadTime">In milliseconds, as in the next two.</param>
    public static void TrackConfigLoaded(string source, int loadTime) => Track("app_config", ("u", source), ("t", $"{loadTime}"));

    public static void TrackLumopulseConfigLoaded(string url, int time) => Track("lumopulse_config", ("u", url), ("t", $"{time}"));

    public static void TrackAdLoaded(int adLoadTime, bool adLoadSuccess, string? loadFailReason, int loadAttempt, string adNetworkName, string adFormat) => Track(
        "ad_load", ("t", $"{adLoadTime}"), ("s", adLoadSuccess ? "1" : "0"), ("e", loadFailReason), ("a", $"{loadAttempt}"), ("n", adNetworkName), ("f", adFormat));

    /// <param name="timeSpent">In seconds; those since the last page when it isn't given.</param>
    public static void TrackPageView(string label, int? timeSpent) => Track("page_view", ("l", label), ("t", $"{timeSpent ?? Pages.Value.TurnPage()}"));

    /// <summary>Reports that one of the studio's apps has sent the player here.</summary>
    public static void TrackInstall(InstallTrackerData data)
    {
        List<(string, string?)> parameters =
            [("t", $"{data.Timestamp}"), ("k", data.Keyword), ("sa", data.SourceBundleId), ("ta", data.Target), ("r", data.Referrer)];
        foreach (var (key, number) in new[] { ("sabid", data.SourceABTestId), ("sabv", data.SourceABTestVariantId), ("sv", data.SourceVersion) })
            if (number != 0)
                parameters.Add((key, $"{number}"));
        Track("crosspromo_install", [.. parameters]);
    }

    public static void TrackAdFinishedEvent(string network, string source, string format, string location) =>
        Track("ad_finished", ("n", network), ("s", source), ("f", format), ("l", location));

    public static void TrackAdClickEvent(string network, string source, string format, string location) =>
        Track("ad_click", ("n", network), ("s", source), ("f", format), ("l", location));

    /// <summary>Reports a place in the game for which the configuration has no enabled ad.</summary>
    public static void TrackAdMisconfigurationEvent(string location, List<AppConfigAd> locationAds)
    {
        List<(string, string?)> parameters = [("l", location), ("ta", $"{locationAds.Count}")];
        if (locationAds.Count > 0)
            parameters.Add(("acd", string.Concat(locationAds.Select(ad => $"{ad.campaign_id};"))));
        Track("ad_misconfiguration", [.. parameters]);
    }

    /// <param name="impressionLifetime">How many ads this installation has shown.</param>
    /// <param name="data">What the network tells about the show, if anything.</param>
    public static void TrackAdImpression(string adNetwork, string adFormat, string impressionLifetime, string location, ImpressionData? data)
    {
        if (data is not null)
            TrackValue("ad_impression", adNetwork, adFormat, impressionLifetime, location, data);
        else
            Track("ad_impression", ("n", adNetwork), ("f", adFormat), ("i", $"{AdServices.total_shown}"), ("t", impressionLifetime),
                ("st", SessionTime), ("tt", TotalPlayTime), ("l", location));
    }

    public static void TrackAdRevenue(string adNetwork, string adFormat, string impressionLifetime, string location, ImpressionData data) =>
        TrackValue("ad_revenue", adNetwork, adFormat, impressionLifetime, location, data);

    static void TrackValue(string eventName, string adNetwork, string adFormat, string impressionLifetime, string location, ImpressionData data) =>
        Track(eventName, ("n", adNetwork), ("s", data.ad_source), ("f", adFormat), ("i", $"{AdServices.total_shown}"), ("t", impressionLifetime),
            ("st", SessionTime), ("tt", TotalPlayTime), ("l", location), ("r", LumoPulseWrapper.ToText(data.value)), ("c", data.currency));

    public static void TrackCustomEvent(CustomEventData custom, bool addToCacheOnly = false) =>
        LumoPulseWrapper.TryTrackEvent(custom.EventName, custom.Parameters, EventType.customEvent, custom.Callback, custom.IsTrimmed, addToCacheOnly: addToCacheOnly);

    /// <summary>Sends several in one request.</summary>
    public static void TrackCustomEvents(IEnumerable<CustomEventData> customEvents)
    {
        foreach (var custom in customEvents)
            TrackCustomEvent(custom, addToCacheOnly: true);
        LumoPulseWrapper.TrySendCachedEvents();
    }

    static void Track(string eventName, params ReadOnlySpan<(string Key, string? Value)> parameters) => LumoPulseWrapper.TryTrackEvent(eventName, parameters);

    sealed class PageViews
    {
        double last;

        /// <summary>Whole seconds since the last page. The clock begins anew when the service answers.</summary>
        public int TurnPage()
        {
            var (before, now) = (last, LumoPulseWrapper.RealtimeSinceStartup);
            last = now;
            return (int)Math.Max(0, now - before);
        }
    }
}
