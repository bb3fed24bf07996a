/*
 * Defines the calls that LumoPulseListener passes on, with the same arguments, to the one client
 * registered there.
 */
namespace Lumoria;

/// <summary>The client that sends the studio's own analytics events.</summary>
public interface ILumoPulseBaseListener
{
    void TrackConfigLoaded(string source, int loadTime);
    void TrackFPS(int seconds, int fps_total, int fps_minute);
    void TrackLocationFPS(string source, int fps);
    /// <summary>
    /// Both value and actionOnSent are null when the caller leaves them out, so an implementation
    /// has to cope with either missing.
    /// </summary>
    void TrackCustomEvent(string eventName, string category, string action, string label, double? value, Action<int>? actionOnSent);
    void TrackPageView(string label, int? timeSpent);
    /// <summary>
    /// The reason may be null, so it can't be relied on even when adLoadSuccess is false.
    /// </summary>
    void TrackAdLoaded(int adLoadTime, bool adLoadSuccess, string? loadFailReason, int loadAttempt, string adNetworkName, string adFormat);
    void TrackInstall(InstallTrackerData data);
    void TrackAdFinished(string network, string source, string format, string location);
    void TrackAdClick(string network, string source, string format, string location);
    void TrackAdMisconfiguration(string location, List<AppConfigAd> locationAds);
}
