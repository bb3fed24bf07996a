namespace Lumoria;

/// <summary>The game's own page views and events. In this build they go nowhere, since no service collects them.</summary>
public static class GoogleAnalytics
{
    /// <summary>True when the configuration allows analytics and names countries without them, and the player's is none of these.</summary>
    public static bool CanSendEvent() =>
        AppConfig.settings is { ga_disabled: false, ga_disabled_countries: { Length: > 0 } countries }
        && !countries.ToLowerInvariant().Split(';').Contains(AppConfig.info!.country.ToLowerInvariant());

    public static void TrackPageview(string page) { }

    public static void TrackEvent(string category, string action, string label, int value = int.MinValue) { }

    public static void TrackGlobalSession() { }

    public static string GenerateUserAgent() => "";
}
