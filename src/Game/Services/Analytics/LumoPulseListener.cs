/*
 * Gives the game static methods for the studio's events, each of which wraps its arguments in a
 * lambda and hands it to Tell. Tell looks up the current client and runs the lambda on it inside
 * Guard.Call. Nothing is queued, so SetListener has to be called before the first event that
 * matters.
 */
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Passes events on to the studio's analytics client. Without a client they are dropped, and a client that fails doesn't disturb the game.</summary>
public static class LumoPulseListener
{
    static readonly PerGame<ILumoPulseBaseListener?> Client = new(() => null);

    /// <summary>
    /// There is one client at a time: a second call replaces the first client, which then gets no
    /// more events.
    /// </summary>
    public static void SetListener(ILumoPulseBaseListener listener) => Client.Value = listener;

    public static void TrackConfigLoaded(string source, int loadTime) => Tell(client => client.TrackConfigLoaded(source, loadTime));

    public static void TrackFPS(int seconds, int fps_total, int fps_minute) => Tell(client => client.TrackFPS(seconds, fps_total, fps_minute));

    public static void TrackLocationFPS(string source, int fps) => Tell(client => client.TrackLocationFPS(source, fps));

    /// <summary>
    /// Without a client actionOnSent isn't called either, so callers can't count on it to continue.
    /// </summary>
    public static void TrackCustomEvent(string eventName, string category, string action, string label, double? value = null, Action<int>? actionOnSent = null) =>
        Tell(client => client.TrackCustomEvent(eventName, category, action, label, value, actionOnSent));

    public static void TrackPageView(string label, int? timeSpent = null) => Tell(client => client.TrackPageView(label, timeSpent));

    public static void TrackAdLoaded(int adLoadTime, bool adLoadSuccess, string? loadFailReason, int loadAttempt, string adNetworkName, string adFormat) =>
        Tell(client => client.TrackAdLoaded(adLoadTime, adLoadSuccess, loadFailReason, loadAttempt, adNetworkName, adFormat));

    public static void TrackInstall(InstallTrackerData data) => Tell(client => client.TrackInstall(data));

    public static void TrackAdFinished(string network, string source, string format, string location) => Tell(client => client.TrackAdFinished(network, source, format, location));

    public static void TrackAdClick(string network, string source, string format, string location) => Tell(client => client.TrackAdClick(network, source, format, location));

    /// <summary>
    /// The client gets the caller's own list and not a copy, so changes on either side are seen by
    /// both.
    /// </summary>
    public static void TrackAdMisconfiguration(string location, List<AppConfigAd> locationAds) => Tell(client => client.TrackAdMisconfiguration(location, locationAds));

    static void Tell(Action<ILumoPulseBaseListener> what)
    {
        // The client is read once into a local, so the null test and the call concern the same
        // object even if SetListener runs in between.
        if (Client.Value is { } client)
            Guard.Call(() => what(client), client);
    }
}
