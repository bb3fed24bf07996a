using Lumoria.Tools;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>
/// The answers of a computer. It knows neither where players come from nor an id for them, and says so at once. The texts
/// that the studio's apps share lie in a folder of their own; without that folder none are kept.
/// </summary>
public sealed class LumoToolsDesktop : ILumoToolsNativeBridge
{
    // The keys of encrypted texts are Base64, which has no underscore, so none of them is ever the same as this one.
    const string InstallsKey = "install_trackers";

    readonly App app = App.Current;
    readonly SharedTexts? texts = App.Current.Setup.SharedFolder is { } folder ? new(folder) : null;

    public string GetDeviceLanguage() => app.Setup.Language;

    public int GetCurrentlyUsedMemory() => (int)(ProcessMemory.Bytes >> 20);

    public int GetTotalAvailableMemory() => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public string? GetSharedStoragePath() => app.Setup.SharedFolder;

    public void RequestDeviceId() => Tell(LumoTools.EVENT_ON_RECEIVED_DEVICE_APP_SET_ID, "");

    public void RequestInstallReferer() => Tell(LumoTools.EVENT_ON_RECEIVED_INSTALL_REFERER, "");

    static void Tell(string key, string value) => LumoTools.instance?.OnReceiveNativeEvent(RecordJson.WriteText(new LumoToolsEventData { key = key, value = value }));

    public void SetValue(string _key, string _value) => texts?.Change(_key, _ => _value);

    public string GetValue(string _key, string _default_value) => texts?.Get(_key) ?? _default_value;

    public void RemoveValue(string _key) => texts?.Change(_key, _ => null);

    public void GetValueAsync(string _key, string _default_value) =>
        Work(LumoToolsAsyncData.EVENT_GET, _key, () => GetValue(_key, _default_value), otherwise: _default_value);

    public void SetValueAsync(string _key, string _value) =>
        Work(LumoToolsAsyncData.EVENT_SET, _key, () =>
        {
            SetValue(_key, _value);
            return texts is null ? LumoToolsAsyncData.FAILED : "";
        }, otherwise: LumoToolsAsyncData.FAILED);

    public void RemoveValueAsync(string _key) => app.Files.Run(nameof(SharedTexts), () => RemoveValue(_key));

    // The caller waits for an answer, so there is one even when the work fails.
    void Work(string operation, string key, Func<string> work, string otherwise) => app.Files.Run(nameof(SharedTexts), () =>
    {
        var value = otherwise;
        Guard.Call(() => value = work());
        app.Post(() => Tell(LumoTools.EVENT_ON_RECEIVED_VALUE_ASYNC, RecordJson.WriteText(new LumoToolsAsyncData { operation = operation, key = key, value = value })));
    });

    public string? GetInstallTrackerByTarget(string _target) =>
        InstallTrackers.ToJson(InstallTrackers.Parse(texts?.Get(InstallsKey)).Where(install => install.Target == _target));

    public void SaveInstallTracker(InstallTrackerData _data) => ChangeInstalls(installs => [.. installs, _data]);

    public void RemoveInstallTackerByTarget(string _target) => ChangeInstalls(installs => installs.Where(install => install.Target != _target));

    public void RemoveInstallTackerBySource(string _source) => ChangeInstalls(installs => installs.Where(install => install.SourceBundleId != _source));

    public void RemoveInstallTackerOlderThan(long _time) => ChangeInstalls(installs => installs.Where(install => install.Timestamp >= _time));

    void ChangeInstalls(Func<List<InstallTrackerData>, IEnumerable<InstallTrackerData>> change) =>
        texts?.Change(InstallsKey, installs => InstallTrackers.ToJson(change(InstallTrackers.Parse(installs))));
}
