namespace Lumoria;

/// <summary>
/// What the game asks of the device it runs on. Each kind of device has its own variant, which answers what it can; the
/// answers here are those of a device that knows nothing. Some come later, as messages to <see cref="LumoTools.OnReceiveNativeEvent"/>.
/// </summary>
public interface ILumoToolsNativeBridge
{
    void Init(string _event_object_name) { }
    void SetDebugMode(bool _enabled) { }

    void SetValue(string _key, string _value) { }
    string GetValue(string _key, string _default_value) => _default_value;
    void RemoveValue(string _key) { }

    /// <summary>Whether the installed game declares something, such as a permission.</summary>
    bool ContainsDataInPackage(string _data) => false;

    /// <summary>The language with its country, such as "en-US".</summary>
    string GetDeviceLanguage() => "";
    void RequestDeviceId() { }
    void RequestInstallReferer() { }
    void SetProductionAppId(string _production_app_id) { }
    void SetPlatformName(string _platform_name) { }

    void GetValueAsync(string _key, string _default_value) { }
    void SetValueAsync(string _key, string _value) { }
    void RemoveValueAsync(string _key) { }

    string? GetSharedStoragePath() => null;
    string encryptAES256(string _data) => "";
    string decryptAES256(string _data) => "";
    string? GetInstalledAppsString() => null;

    /// <summary>In megabytes; -1 when it isn't known.</summary>
    int GetCurrentlyUsedMemory() => -1;

    /// <summary>In megabytes; -1 when it isn't known.</summary>
    int GetTotalAvailableMemory() => -1;
    string? GetSharedPrefsValue(string _key) => null;

    /// <summary>A JSON array of <see cref="InstallTrackerData"/>.</summary>
    string? GetInstallTrackerByTarget(string _target) => null;
    void SaveInstallTracker(InstallTrackerData _data) { }
    void RemoveInstallTackerByTarget(string _target) { }
    void RemoveInstallTackerBySource(string _source) { }

    /// <summary>The time is in seconds since 1970.</summary>
    void RemoveInstallTackerOlderThan(long _time) { }
}
