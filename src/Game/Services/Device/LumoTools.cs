using Lumoria.Logging;
using Lumoria.Tools;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The game's access to the device: its language and memory, where the player came from, and the texts that the studio's apps share.</summary>
public sealed class LumoTools : Component
{
    public const string EVENT_ON_RECEIVED_DEVICE_APP_SET_ID = "receivedDeviceAppSetId";
    public const string EVENT_ON_RECEIVED_INSTALL_REFERER = "receivedInstallReferer";
    public const string EVENT_ON_RECEIVED_VALUE_ASYNC = "receivedAsyncValue";
    public const string EVENT_ON_RECEIVED_ANR = "receivedANR";

    static readonly TimeSpan OldestInstall = TimeSpan.FromHours(72);
    static readonly LiveInstance<LumoTools> Live = new();

    /// <summary>Raised with the id that the studio's apps on this device have in common; it is empty where there is none.</summary>
    public static readonly Signal<string> onReceivedDeviceAppSetId = new(isStatic: true);
    public static readonly Signal<InstallRefererData> onReceivedInstallReferer = new(isStatic: true);

    /// <summary>Raised when the device has noticed that the game doesn't respond.</summary>
    public static readonly Signal<string> onReceivedANR = new(isStatic: true);

    readonly EncryptedStore store;

    public LumoTools() => store = new(this);

    public static LumoTools? instance => Live.Value;

    /// <summary>The implementation for this kind of device.</summary>
    public ILumoToolsNativeBridge lumoTools { get; init; } = new LumoToolsDesktop();

    protected override void OnCreated()
    {
        if (!Live.Claim(this))
        {
            // If the first one is on the same object, this one is only switched off: destroying the object would end both.
            if (instance!.Owner == Owner)
                Enabled = false;
            else
                Owner.DestroyAsDuplicate();
            return;
        }
        Owner.Persist();
        lumoTools.Init(Owner.Name);
        SetPlatformName(AppConfig.platform_name);
        SetProductionAppId(AppConfig.production_app_id);
        // Other apps may have left broken notes for this game, which must start all the same.
        Guard.Call(ReportInstall, this);
    }

    protected override void OnStarted()
    {
        SDKDebug.InitDebugService(SDKDebug.ServiceName.LumoTools);
        if (SDKDebug.IsServiceInTestMode(SDKDebug.ServiceName.LumoTools))
            SetDebugMode(true);
    }

    /// <summary>Tells the analytics once which of the studio's apps has sent the player here.</summary>
    void ReportInstall()
    {
        if (!SavedData.first_run)
            return;
        RemoveInstallTackerOlderThan(new DateTimeOffset(Time.UtcNow - OldestInstall).ToUnixTimeSeconds());
        var game = SystemUtils.GetBundleID();
        if (GetInstallTrackerByTarget(game) is [var install, ..])
            LumoPulseListener.TrackInstall(install);
        RemoveInstallTackerByTarget(game);
    }

    /// <summary>Takes a message of the device: a JSON object with a key and a text. A message whose key is none of the four above is only logged.</summary>
    public void OnReceiveNativeEvent(string? _key_value_pair)
    {
        if (string.IsNullOrEmpty(_key_value_pair) || RecordJson.Parse<LumoToolsEventData>(_key_value_pair) is not { key: not "" } message)
            return;
        switch (message.key)
        {
            case EVENT_ON_RECEIVED_DEVICE_APP_SET_ID:
                onReceivedDeviceAppSetId.Raise(message.value);
                break;
            case EVENT_ON_RECEIVED_INSTALL_REFERER:
                onReceivedInstallReferer.Raise(new(message.value));
                break;
            case EVENT_ON_RECEIVED_VALUE_ASYNC:
                if (RecordJson.Parse<LumoToolsAsyncData>(message.value) is { } answer)
                    store.Receive(answer);
                break;
            case EVENT_ON_RECEIVED_ANR:
                onReceivedANR.Raise(message.value);
                break;
            default:
                LumoLogger.LogWarning($"Event not registered. Received Key = {message.key}, Values = {message.value}.");
                break;
        }
    }

    /// <summary>The language with its country, such as "en-US"; also before there is an <see cref="instance"/>.</summary>
    public static string GetDeviceLanguage() => (instance?.lumoTools ?? new LumoToolsDesktop()).GetDeviceLanguage();

    /// <summary>The answer comes with <see cref="onReceivedDeviceAppSetId"/>.</summary>
    public void RequestDeviceId() => lumoTools.RequestDeviceId();

    /// <summary>The answer comes with <see cref="onReceivedInstallReferer"/>, at once when it was given before.</summary>
    public void RequestInstallReferer()
    {
        if (InstallRefererData.TryGetFromSavedData(out var saved))
            onReceivedInstallReferer.Raise(saved);
        else
            lumoTools.RequestInstallReferer();
    }

    public bool ContainsDataInPackage(string _data) => lumoTools.ContainsDataInPackage(_data);

    /// <summary>In megabytes; -1 when it isn't known.</summary>
    public int GetCurrentlyUsedMemory() => lumoTools.GetCurrentlyUsedMemory();

    /// <summary>In megabytes; -1 when it isn't known.</summary>
    public int GetTotalAvailableMemory() => lumoTools.GetTotalAvailableMemory();
    public string? GetInstalledAppsString() => lumoTools.GetInstalledAppsString();
    public string? GetSharedStoragePath() => lumoTools.GetSharedStoragePath();
    public string EncryptAES256(string _data) => lumoTools.encryptAES256(_data);
    public string DecryptAES256(string _data) => lumoTools.decryptAES256(_data);
    public string? GetSharedPrefValue(string _key) => lumoTools.GetSharedPrefsValue(_key);
    public void SetDebugMode(bool _enabled) => lumoTools.SetDebugMode(_enabled);
    public void SetPlatformName(string _platform_name) => lumoTools.SetPlatformName(_platform_name);
    public void SetProductionAppId(string _app_id) => lumoTools.SetProductionAppId(_app_id);

    /// <summary>Leaves a note for another of the studio's apps, to which the player is sent.</summary>
    public void SaveInstallTracker(InstallTrackerData _data) => lumoTools.SaveInstallTracker(_data);
    public List<InstallTrackerData> GetInstallTrackerByTarget(string _target) => InstallTrackers.Parse(lumoTools.GetInstallTrackerByTarget(_target));
    public void RemoveInstallTackerByTarget(string _target) => lumoTools.RemoveInstallTackerByTarget(_target);
    public void RemoveInstallTackerBySource(string _source) => lumoTools.RemoveInstallTackerBySource(_source);

    /// <summary>The time is in seconds since 1970.</summary>
    public void RemoveInstallTackerOlderThan(long _time) => lumoTools.RemoveInstallTackerOlderThan(_time);

    /// <summary>Keeps a text where all of the studio's apps find it.</summary>
    public void SetValue(string _key, string _value) => store.SetValue(_key, _value);
    public string GetValue(string _key, string _default_value) => store.GetValue(_key, _default_value);
    public void RemoveValue(string _key) => store.RemoveValue(_key);

    /// <summary>Reads such a text in the background. Requests for the same key are answered in the order in which they were made.</summary>
    public void GetValueAsync(string? _key, Action<string> _callback, string _default_value) => store.GetValueAsync(_key, _callback, _default_value);

    /// <summary>Calls back with whether the text is stored.</summary>
    public void SetValueAsync(string? _key, string _value, Action<bool>? _callback = null) => store.SetValueAsync(_key, _value, _callback);

    /// <summary>A task that the caller has to start; its result is empty when the text can't be encrypted.</summary>
    public Task<string> EncryptAsync(string _text) => store.EncryptAsync(_text);

    /// <summary>A task that the caller has to start.</summary>
    public Task<string> DecryptAsync(string _text, string _default) => store.DecryptAsync(_text, _default);
}
