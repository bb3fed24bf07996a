/*
 * Starts the analytics in a routine and queues events until that is done. OnCreated keeps one live
 * instance, and OnStarted runs InitializeFirebase, which waits first for the dependency check and
 * then for the configuration. After that it sets whether events are collected, marks itself
 * initialized and sends the queue in order. The tracking methods end in LogEvent, which picks
 * between the queue and direct sending by is_initialized.
 */
using Lumoria.Logging;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>
/// Starts the mobile analytics and sends them events about shown ads. Events wait until the analytics have started; the
/// configuration decides whether any are collected.
/// </summary>
public sealed class FirebaseWrapper : Component
{
    const string CustomEventName = "custom_event";

    /// <summary>Seconds between two checks whether the configuration has been loaded.</summary>
    const float TaskDelayTime = 1;

    static readonly LiveInstance<FirebaseWrapper> Live = new();

    readonly List<AnalyticsEvent> waiting = [];

    public static FirebaseWrapper? instance => Live.Value;

    public bool is_initialized { get; private set; }

    protected override void OnCreated()
    {
        if (Live.Claim(this))
            Owner.Persist();
        else
            Owner.DestroyAsDuplicate();
    }

    protected override void OnStarted()
    {
        LumoLogger.Log("Initializing Firebase Analytics");
        StartRoutine(InitializeFirebase());
    }

    IEnumerator<Wait?> InitializeFirebase()
    {
        var check = MobileAnalytics.CheckDependencies();
        yield return Wait.Until(() => check.IsCompleted);
        // The wait above makes sure that reading Result doesn't block the game. Any answer but
        // Available ends the routine, so is_initialized stays false and events stay in the queue.
        if (check.Result != MobileAnalytics.DependencyStatus.Available)
        {
            LumoLogger.LogError($"Could not resolve all Firebase dependencies: {check.Result}");
            yield break;
        }
        while (AppConfig.state != AppConfig.STATE_LOADED)
            yield return Wait.RealSeconds(TaskDelayTime);
        // Needs the loaded configuration, and must come before the queue is sent, since
        // MobileAnalytics drops events while collecting is off.
        MobileAnalytics.IsCollecting = GoogleAnalytics.CanSendEvent();
        LumoLogger.Log("Firebase Analytics initialized");
        // Set before the loop, so that an event logged in response to a queued one goes out
        // directly. Adding it to the list during the loop would make the loop fail.
        is_initialized = true;
        foreach (var (name, parameters) in waiting)
            MobileAnalytics.LogEvent(name, parameters);
        waiting.Clear();
    }

    public void LogEvent(string name, params (string Name, object Value)[] parameters)
    {
        if (is_initialized)
            MobileAnalytics.LogEvent(name, parameters);
        else
            waiting.Add(new(name, parameters));
    }

    public void TrackAdImpressionEvent(string ad_network, string ad_type, string count, ImpressionData? impression_data)
    {
        // Three parameters go out for each ad; impression data adds six more, which makes nine.
        LogEvent("ad_finished",
        [
            ("ad_network", ad_network), ("ad_type", ad_type), ("finished_count", count),
            .. impression_data is not { } data ? [] : (ReadOnlySpan<(string, object)>)
            [
                ("ad_platform", data.ad_platform), ("ad_source", data.ad_source), ("ad_unit_name", data.ad_unit_name), ("ad_format", data.ad_format),
                ("currency", "USD"), ("revenue", data.value),
            ],
        ]);
        TrackAdImpressionMilestoneEvents(count);
    }

    /// <summary>
    /// Count is compared as text: "20" logs ad_finished_20 after the ad_finished event, while "21"
    /// logs nothing more.
    /// </summary>
    public void TrackAdImpressionMilestoneEvents(string count) => LogMilestone(AdMilestones.EventFor(count));

    public void TrackAdImpressionDay(string day) => LogEvent("ad_impression_day", ("day", day));

    /// <summary>
    /// On day 0 a count of "4" logs ad_finished_24h_4; from day 1 on the name is null and nothing
    /// is logged.
    /// </summary>
    public void TrackAdFirst24hImpressions(int days_since_install, string ad_impression_count) =>
        LogMilestone(AdMilestones.EventFor(days_since_install, ad_impression_count));

    void LogMilestone(string? name)
    {
        if (name is not null)
            LogEvent(name);
    }

    /// <summary>
    /// Unlike LogEvent, this drops events that come before the start instead of queueing them.
    /// </summary>
    public void TrackGenericEvent(string name)
    {
        if (is_initialized)
            LogEvent(name);
    }

    public void TrackEvent(string category, string action, string label, double value) =>
        LogEvent(CustomEventName, ("category", category), ("action", action), ("label", label), ("value", value));
}
