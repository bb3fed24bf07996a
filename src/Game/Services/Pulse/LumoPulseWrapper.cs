using System.Text;
using System.Text.Json;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria.LumoPulsePackage;

/// <summary>
/// The studio's analytics client. It asks the service once which events it wants; until the answer comes, events wait.
/// Without the service's address nothing is asked or sent, and the installation gets no number.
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

    /// <summary>
    /// A random number between 0 and 1 that the installation keeps. An event that only a share of all players should send is
    /// sent if the number lies within that share.
    /// </summary>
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
    /// <param name="mandatory">True when the event must arrive. Its text is stored until the service has received it: if a later run tracks the event again, it sends the same text.</param>
    /// <param name="addToCacheOnly">True to keep the event until <see cref="TrySendCachedEvents"/>, or until another one is sent.</param>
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

    /// <summary>An event with nothing but the values that all events have; null until the service's rules are known.</summary>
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
        var request = App.Web.Get(link, WebClient.LongTimeOut);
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
