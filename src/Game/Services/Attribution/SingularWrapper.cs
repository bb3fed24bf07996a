/*
 * Claims the place of the one live instance, waits for the configuration and starts the service
 * with the keys found there. Until Init has succeeded, the tracking methods drop what they are
 * given. After that, Update counts down to the "first_open" event on a first run. Ad counts become
 * event names through AdMilestones, and TrackEvent ignores a null name.
 */
using Lumoria.Logging;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Starts the attribution service when the configuration has keys for it, and tells it how the game is used. It is told that every player is a child.</summary>
public sealed class SingularWrapper : Component, IUpdate
{
    /// <summary>
    /// In seconds, which makes 12 hours.
    /// </summary>
    const long SessionTimeout = 43200;

    static readonly LiveInstance<SingularWrapper> Live = new();

    bool first_open_tracked;

    // Game seconds left until the service is told that this is the game's first run. They count from the service's start on.
    double first_open_timeout = 5;

    public static SingularWrapper? instance => Live.Value;

    /// <summary>
    /// Starts as an implementation that does nothing, so the methods here can call it without a
    /// null check.
    /// </summary>
    public IAttributionSdk Sdk { get; set; } = new SilentAttribution();

    public bool is_initialized { get; private set; }

    protected override void OnCreated()
    {
        // A second instance leaves before it subscribes, so the configuration starts the service
        // only through the first.
        if (!Live.Claim(this))
        {
            Owner.DestroyAsDuplicate();
            return;
        }
        Owner.Persist();
        AppConfig.OnConfigInitialized.Add(AppConfig_OnConfigInitialized);
    }

    void AppConfig_OnConfigInitialized()
    {
        // Unsubscribes first, so that a repeated signal doesn't lead here again.
        AppConfig.OnConfigInitialized.Remove(AppConfig_OnConfigInitialized);
        Init(AppConfig.settings?.singular_api_key ?? "", AppConfig.settings?.singular_api_secret ?? "");
    }

    public void Init(string key, string secret)
    {
        if (is_initialized)
            return;
        // is_initialized stays false here, so a later Init with both keys can still start the
        // service.
        if (key == "" || secret == "")
        {
            Sdk.StopAllTracking();
            return;
        }
        Sdk.SetSessionTimeout(SessionTimeout);
        // An Init without keys stops tracking, so one with keys has to resume it.
        if (Sdk.IsTrackingStopped)
            Sdk.ResumeAllTracking();
        Sdk.SetKeys(key, secret);
        Sdk.SetGlobalProperty("ram", $"{Gigabytes(LumoTools.instance?.GetTotalAvailableMemory() ?? 0)}");
        // Both child protection settings come before Sdk.Init, so that they are in place when the
        // service starts.
        Sdk.LimitDataSharing(true);
        Sdk.TrackingUnder13();
        Sdk.Init(OnConversionValueUpdated);
        // Has to be set before AppOpenEvent, because TrackEvent drops events while it is false.
        is_initialized = true;
        LumoLogger.Log("Singular initialized");
        AppOpenEvent();
    }

    /// <summary>
    /// Rounds to whole gigabytes, but at least 1: 7800 gives 7.6 and so 8, while 0 and -1 give 1.
    /// Exact halves go to the even number, so 2560 gives 2.
    /// </summary>
    internal static int Gigabytes(int megabytes) => Math.Max(1, (int)Math.Round(megabytes / 1024.0));

    static void OnConversionValueUpdated(int value) => LumoLogger.Log($"Singular updated conversion value to {value}");

    public void Update()
    {
        if (!is_initialized || first_open_tracked || !SavedData.first_run)
            return;
        // The check comes before the subtraction and 0 doesn't pass it. With steps of 0.5 seconds,
        // the eleventh update reaches -0.5 and the twelfth sends the event.
        if (first_open_timeout < 0)
            FirstAppOpenEvent();
        else
            first_open_timeout -= Time.Delta;
    }

    public void AppOpenEvent() => TrackEvent("app_open");

    public void FirstAppOpenEvent()
    {
        TrackEvent("first_open");
        // Marked as sent only if the service was running; otherwise TrackEvent dropped the event
        // and Update must still send it.
        first_open_tracked = is_initialized;
    }

    public void TrackEvent(string? name)
    {
        if (is_initialized && name is not null)
            Sdk.Event(name);
    }

    public void TrackAdImpressionEvent(string ad_network, string ad_type, string count)
    {
        if (!is_initialized)
            return;
        Sdk.Event("ad_finished", ("ad_network", ad_network), ("ad_type", ad_type), ("finished_count", count));
        TrackAdImpressionMilestoneEvents(count);
    }

    public void TrackAdImpressionMilestoneEvents(string count) => TrackEvent(AdMilestones.EventFor(count));

    public void TrackAdFirst24hImpressions(int days_since_install, string count) => TrackEvent(AdMilestones.EventFor(days_since_install, count));
}
