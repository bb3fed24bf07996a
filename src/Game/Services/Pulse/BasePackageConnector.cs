/*
 * Implements the listener of the base services by handing each call to DefaultEvents, which names
 * the event and its parameters. It keeps no state, and only TrackCustomEvent converts its
 * arguments.
 */
namespace Lumoria.LumoPulsePackage;

/// <summary>Passes the events of the base services on to the analytics service.</summary>
public sealed class BasePackageConnector : ILumoPulseBaseListener
{
    public void TrackConfigLoaded(string source, int loadTime) => DefaultEvents.TrackConfigLoaded(source, loadTime);

    public void TrackFPS(int seconds, int fps_total, int fps_minute) => DefaultEvents.TrackFPS(seconds, fps_total, fps_minute);

    public void TrackLocationFPS(string source, int fps) => DefaultEvents.TrackLocationFPS(source, fps);

    /// <summary>
    /// An empty event name throws in CustomEventData's constructor. The callback receives the
    /// SendResult as a number, and a null callback stays null, since a wrapper around it would fail
    /// when called.
    /// </summary>
    public void TrackCustomEvent(string eventName, string category, string action, string label, double? value, Action<int>? actionOnSent) =>
        DefaultEvents.TrackCustomEvent(new(eventName, category, action, label, value, actionOnSent is null ? null : result => actionOnSent((int)result)));

    /// <summary>
    /// Without timeSpent, the whole seconds since the last page are sent. A given time leaves that
    /// page clock untouched.
    /// </summary>
    public void TrackPageView(string label, int? timeSpent) => DefaultEvents.TrackPageView(label, timeSpent);

    public void TrackAdLoaded(int adLoadTime, bool adLoadSuccess, string? loadFailReason, int loadAttempt, string adNetworkName, string adFormat) =>
        DefaultEvents.TrackAdLoaded(adLoadTime, adLoadSuccess, loadFailReason, loadAttempt, adNetworkName, adFormat);

    public void TrackInstall(InstallTrackerData data) => DefaultEvents.TrackInstall(data);

    public void TrackAdFinished(string network, string source, string format, string location) => DefaultEvents.TrackAdFinishedEvent(network, source, format, location);

    public void TrackAdClick(string network, string source, string format, string location) => DefaultEvents.TrackAdClickEvent(network, source, format, location);

    /// <summary>
    /// The campaign ids are joined into one text: 7 and 9 give "7;9;". An empty list sends only the
    /// count 0.
    /// </summary>
    public void TrackAdMisconfiguration(string location, List<AppConfigAd> locationAds) => DefaultEvents.TrackAdMisconfigurationEvent(location, locationAds);
}
