using System.Text;
using System.Text.Json;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria.LumoPulsePackage;

/// <summary>
/// The studio's analytics client. It asks its service once what that wants to hear; events wait until then. Without an
/// address nobody is asked, nothing is sent, and the installation gets no number.
/// </summary>
public sealed class LumoPulseWrapper : Component, IUpdate
{
    const string DoubleFormatText = "0.##########";

    static readonly LiveInstance<LumoPulseWrapper> Live = new();
    static readonly PerGame<PulseEvents> Events = new(() => new());

    /// <summary>Raised once, when the service's rules are known.</summary>
    public static readonly Signal OnInitialized = new(isStatic: true);

    InstallRefererData? installSource;
    string? deviceId;
    bool installSourceLoaded;

    static PulseSession? Session => Events.Value.Session;

    public static bool IsInitialized => Session is { IsReady: true };
    public static LumoPulseConfig? Config => Session?.Config;

    /// <summary>The installation's number; 0 as long as it has none.</summary>
    public static long UserID => PulseInstall.UserID;

    /// <summary>The player's place between 0 and 1, by which the service hears some events only from a part of all players.</summary>
    public static double UserPercentage => PulseInstall.UserPercentage;
    public static string UserPercentageString => ToText(UserPercentage);

    /// <summary>Seconds since the service has answered; before that, since the start of the game.</summary>
    public static double RealtimeSinceStartup => App.Current.Time.Uptime - (Session?.RealtimeOffset ?? 0);

    public static void SetUserEventsPercentage(double value) => PulseInstall.UserPercentage = value;

    public static EventConfig? GetConfigForEvent(string name) => Config?.GetConfigForEvent(name);

    public static string ToText(double value) => value.ToString(DoubleFormatText);

    /// <summary>Calls back when the service's rules are known, at once if they are.</summary>
    public static void WhenInitialized(Action action)
    {
        if (IsInitialized)
            action();
        else
            OnInitialized.Add(action);
    }

    /// <param name="trimmed">One of the values was too long and has been cut.</param>
    /// <param name="mandatory">It is told again in later runs, word for word, until the service has heard it.</param>
    /// <param name="addToCacheOnly">It waits for others, until <see cref="TrySendCachedEvents"/>.</param>
    public static void TryTrackEvent(
        string eventName, ReadOnlySpan<(string Key, string? Value)> parameters, EventType type = EventType.defaultEvent, Action<SendResult>? callback = null,
        bool trimmed = false, bool mandatory = false, bool addToCacheOnly = false)
    {
        var told = Events.Value.Create(eventName, parameters);
        (told.eventType, told.SendResultAction, told.isTrimmed, told.mandatoryEvent) = (type, callback, trimmed, mandatory);
        if (IsInitialized && !addToCacheOnly)
            Events.Value.SendEvent(told);
        else
            Events.Value.Keep(told);
    }

    /// <summary>An event that tells only what all of them tell; null until the service's rules are known.</summary>
    public static LumoPulseEvent? GetEmptyEvent()
    {
        if (!IsInitialized)
            return null;
        var told = new LumoPulseEvent { realtimeSinceStartup = App.Current.Time.Uptime };
        Session!.PopulateEvent(told);
        return told;
    }

    public static void TrySendCachedEvents()
    {
        if (IsInitialized)
            Events.Value.TrySendCachedEvents();
    }

    /// <summary>Holds the game up until its last events have arrived, some seconds at most.</summary>
    public static void Finish(float atMost) => Events.Value.Finish(atMost);

    static string Query => string.Join('&', new[]
    {
        ("bundle_id", SystemUtils.GetBundleID()), ("app_id", AppConfig.app_id),
        ("platform", PlatformUtils.GetCurrentPlatformName()), ("cl", SystemUtils.GetSystemLanguageBCPCode()),
    }.Select(static ((string Name, string Value) entry) => $"{entry.Name}={Uri.EscapeDataString(entry.Value)}"));

    protected override void OnCreated()
    {
        if (!Live.Claim(this))
        {
            Destroy();
            return;
        }
        Owner.Persist();
        if (DebugConsole.instance is not null)
            DebugConsole.AddTab("LumoPulse", new LumoPulseTab());
        PulseInstall.Begin();
        if (!SystemUtils.IsBundleIdValid())
            Logger.LogError($"Bundle id is wrong\n{SystemUtils.GetBundleID()}\n{GeneratorConstants.BUNDLE_ID}");
        else if (BaseSettings.AnalyticsService != "")
            StartRoutine(LoadConfig($"{BaseSettings.AnalyticsService}/api/v1/config?{Query}"));
    }

    protected override void OnStarted()
    {
        SDKDebug.InitDebugService(SDKDebug.ServiceName.LumoPulse);
        LumoTools.onReceivedInstallReferer.Add(OnReceivedInstallReferrer);
        LumoTools.onReceivedDeviceAppSetId.Add(id => deviceId = id);
        LumoTools.instance!.RequestInstallReferer();
        LumoTools.instance.RequestDeviceId();
    }

    void OnReceivedInstallReferrer(InstallRefererData data) => (installSource, installSourceLoaded) = (data.source == "" ? null : data, true);

    IEnumerator<Wait?> LoadConfig(string link)
    {
        Logger.LogInfo($"LumoPulseWrapper::LoadConfig(string) - Config Link\n{link}");
        var request = App.Web.Get(link);
        yield return request;
        if (!request.IsSuccess)
            Logger.LogError($"LumoPulseWrapper::LoadConfig(string) - Could not download config\n{request.Text}");
        else if (Read(request.Text) is { } config)
            yield return StartRoutine(OnConfigLoaded(config, link));
    }

    static LumoPulseConfig? Read(string text)
    {
        try
        {
            return RecordJson.Read(Encoding.UTF8.GetBytes(text), new LumoPulseConfig());
        }
        catch (JsonException exception)
        {
            Logger.LogError($"LumoPulseWrapper::LoadConfig(string) - {exception.Message}");
            return null;
        }
    }

    IEnumerator<Wait?> OnConfigLoaded(LumoPulseConfig config, string link)
    {
        if (!config.IsUsable)
        {
            var reason = config is { defaultEvents: not null, trackingEndpoint: not "" } ? $"Events don't travel unencrypted to {config.trackingEndpoint}" : "Config is null";
            Logger.LogError($"LumoPulseWrapper::OnConfigLoaded(LumoPulseConfig) - {reason}");
            yield break;
        }
        var session = Events.Value.Session = new(config);
        DefaultEvents.TrackLumopulseConfigLoaded(link, (int)(session.RealtimeOffset * 1000));
        yield return Wait.Until(() => ABTesting.state != ABTesting.STATE_INITIALIZING && installSourceLoaded && deviceId is not null);
        session.Complete(installSource, deviceId!);
        Logger.LogInfo($"LumoPulseWrapper::OnConfigLoaded(LumoPulseConfig) - Package initialized");
        OnInitialized.Raise();
        TrySendCachedEvents();
    }

    public void Update() => Events.Value.Update();
}
