namespace Lumoria;

/// <summary>A service that finds out which advertisement brought a player here. An implementation leaves out the methods that it has no use for.</summary>
public interface IAttributionSdk
{
    bool IsTrackingStopped => false;

    void StopAllTracking() { }

    void ResumeAllTracking() { }

    void SetSessionTimeout(long seconds) { }

    void SetKeys(string key, string secret) { }

    /// <summary>Adds a value to every event from then on; it replaces an earlier value of the same key.</summary>
    void SetGlobalProperty(string key, string value) { }

    void LimitDataSharing(bool limit) { }

    /// <summary>Tells the service that the player is a child under 13.</summary>
    void TrackingUnder13() { }

    /// <param name="on_conversion_value">Called with the number by which the service rates the player, when that changes.</param>
    void Init(Action<int> on_conversion_value) { }

    void Event(string name, params (string Key, string Value)[] attributes) { }

    /// <param name="details">Only what is known.</param>
    void AdRevenue(string ad_platform, string currency, double revenue, params (string Key, string Value)[] details) { }
}

/// <summary>Used where there is no such service; it does nothing.</summary>
public sealed class SilentAttribution : IAttributionSdk;
