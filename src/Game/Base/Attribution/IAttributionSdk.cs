namespace Lumoria;

/// <summary>A service that finds out which advertisement brought a player here. It leaves out the methods for what it doesn't want to know.</summary>
public interface IAttributionSdk
{
    bool IsTrackingStopped => false;

    void StopAllTracking() { }

    void ResumeAllTracking() { }

    void SetSessionTimeout(long seconds) { }

    void SetKeys(string key, string secret) { }

    /// <summary>Goes with every event from then on, in place of an earlier value.</summary>
    void SetGlobalProperty(string key, string value) { }

    void LimitDataSharing(bool limit) { }

    /// <summary>The player is a child under 13.</summary>
    void TrackingUnder13() { }

    /// <param name="on_conversion_value">Hears the number by which the service rates the player.</param>
    void Init(Action<int> on_conversion_value) { }

    void Event(string name, params (string Key, string Value)[] attributes) { }

    /// <param name="details">Only what is known.</param>
    void AdRevenue(string ad_platform, string currency, double revenue, params (string Key, string Value)[] details) { }
}

/// <summary>Stands where there is no such service.</summary>
public sealed class SilentAttribution : IAttributionSdk;
