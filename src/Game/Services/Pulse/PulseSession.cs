using System.Text.Encodings.Web;
using System.Text.Json;
using Zindlewood.Engine;

namespace Lumoria.LumoPulsePackage;

/// <summary>Begins when the service has answered. It decides which events are sent, and writes what each of them says about the game.</summary>
sealed class PulseSession
{
    const string UserParameters = """{"m":"n"}""";

    readonly StaticJsonBuilder json = new();
    readonly Clock time = App.Current.Time;
    readonly int appVersion = SystemUtils.ConvertVersionStringToCode(GeneratorConstants.Version);
    long installTimestamp;
    int? abTestId, abTestVariantId;
    InstallRefererData? installSource;
    string? deviceId;

    /// <summary>Call it when the service answers, since <see cref="RealtimeOffset"/> is that moment.</summary>
    public PulseSession(LumoPulseConfig config)
    {
        Config = config;
        config.UpdateEventThrottling();
        PulseInstall.DrawNumbers();
        RealtimeOffset = time.Uptime;
        ValueSchema = IsEscaped(config.value_schema) ? config.value_schema : JavaScriptEncoder.UnsafeRelaxedJsonEscaping.Encode(config.value_schema);
    }

    public LumoPulseConfig Config { get; }

    /// <summary>The service's name for the format of the values, escaped to stand between quotes.</summary>
    public string ValueSchema { get; }

    /// <summary>Seconds from the start of the game to the service's answer.</summary>
    public double RealtimeOffset { get; }

    /// <summary>True once all values are known that every event carries.</summary>
    public bool IsReady { get; private set; }

    // A value is often JSON itself, whose quotes may have been escaped already.
    static bool IsEscaped(string text)
    {
        try
        {
            using var _ = JsonDocument.Parse($"\"{text}\"");
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    public void Complete(InstallRefererData? source, string device)
    {
        if (ABTesting.state == ABTesting.STATE_ENABLED && ABTesting.test_id != 0)
            (abTestId, abTestVariantId) = (ABTesting.test_id, ABTesting.variant_id);
        installTimestamp = PulseInstall.GetInstallTimestamp(Config.timestamp);
        (installSource, deviceId, IsReady) = (source, device, true);
    }

    /// <summary>Checks an event against the service's rules, and counts it when it passes. Otherwise the event's callback gets the reason.</summary>
    public bool CanSendEvent(LumoPulseEvent told)
    {
        var (result, reason) = Check(told);
        if (result == SendResult.Success)
            return true;
        Logger.LogError($"LumoPulseWrapper::CanSendEvent(LumoPulseEvent) - {told.eventName}, {reason}");
        told.InvokeResultAction(result);
        return false;
    }

    (SendResult Result, string Reason) Check(LumoPulseEvent told)
    {
        if (Config.maxSessionLength < time.Uptime - RealtimeOffset)
            return (SendResult.FailedSessionTooLong, "Session is too long!");
        if (told.eventType == EventType.defaultEvent && !Config.defaultEventsEnabled)
            return (SendResult.FailedEventTypeDisabled, "Default events disabled!");
        if (told.eventType == EventType.customEvent && !Config.customEventsEnabled)
            return (SendResult.FailedEventTypeDisabled, "Custom events disabled!");
        if (Config.GetConfigForEvent(told.eventName) is not { } rule)
            return (SendResult.FailedEventConfigDoesNotExist, "Cannot send event!\nEvent config is null");
        if (!rule.CanSend(PulseInstall.UserPercentage, out var reason))
            return (reason, $"Cannot send event!\n{reason}");
        if (rule.mp >= 0 && told.eventParametersCount > rule.mp)
            return (SendResult.FailedParameterCountExceeded, "Cannot send event! Optional parameters count is higher than allowed!");
        rule.UpdateStats(told);
        return (SendResult.Success, "");
    }

    /// <summary>Writes the whole record of an event, with the service's time. An event from before the service's answer gets an earlier time than that.</summary>
    public void PopulateEvent(LumoPulseEvent told)
    {
        json.Reset();
        json.AddObjectStart();
        json.AddKeyValuePair("ev", told.eventName);
        json.AddKeyValuePair("t", Config.timestamp + (long)((told.realtimeSinceStartup - RealtimeOffset) * 1000));
        json.AddKeyValuePair("it", installTimestamp);
        json.AddKeyValuePair("uid", PulseInstall.UserID);
        json.AddKeyValuePair("sn", told.eventName == DefaultEvents.EVENT_NAME_FIRST_OPEN ? 1 : SavedData.session_num);
        json.AddKeyValuePair("aid", AppConfig.app_id);
        json.AddKeyValuePair("av", appVersion);
        json.AddKeyValuePair("c", Config.country);
        json.AddKeyValuePair("p", Config.platformId);
        json.AddKeyValuePair("did", deviceId);
        json.AddKeyValuePair("tpmaj", LumoPulsePackageVersions.GetMajorVersion());
        json.AddKeyValuePair("tpmin", LumoPulsePackageVersions.GetMinorVersion());
        json.AddKeyValuePair("istn", installSource?.name);
        json.AddKeyValuePair("istm", installSource?.medium);
        json.AddKeyValuePair("ists", installSource?.source);
        json.AddKeyValuePair("abid", abTestId);
        json.AddKeyValuePair("abv", abTestVariantId);
        json.AddKeyValuePair("dt", $"{DeviceInfo.GetDeviceType()}");
        json.AddJsonString("ep", told.eventParametersJson);
        json.AddJsonString("up", UserParameters);
        json.AddObjectEnd();
        told.json = told.mandatoryEvent ? EventCache.TryGetCachedEvent(told, json.GetJsonString()) : json.GetJsonString();
    }
}
