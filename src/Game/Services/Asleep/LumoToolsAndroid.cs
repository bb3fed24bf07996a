/*
 * Forwards questions and commands to a Java object that Init fetches, which needs an activity.
 * While that object is missing, commands do nothing and getters give a fallback: the caller's
 * default, an empty text, false, -1 or null. Events travel the other way, from the Java listener
 * through Hear to LumoTools, by way of the app's queue.
 */
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Asks the studio's library for Android. Until that is found, the answers are those of a device that knows nothing.</summary>
[Asleep]
public sealed class LumoToolsAndroid(IClassBridge classes) : ILumoToolsNativeBridge
{
    const string BridgeClass = "com.lumoria.tools.orvex.OrvexBridge";
    const string ListenerInterface = "com.lumoria.tools.orvex.IOrvexListener";

    /// <summary>In milliseconds; a game that stands still for longer is reported.</summary>
    const int WatchdogTimeout = 3000;

    /// <summary>
    /// Taken at construction, so that Hear needn't look up App.Current on the library's thread.
    /// </summary>
    readonly App app = App.Current;
    IForeignObject? nativeBridge;

    public void Init(string _event_object_name)
    {
        // Without an activity nativeBridge stays null and the fallbacks stay in force; a later
        // Init can try again.
        if (classes.GetActivity() is not { } activity)
            return;
        // Only the handle of the class is released at the end of Init; the instance it returned is
        // kept in nativeBridge.
        using var library = classes.Open(BridgeClass);
        nativeBridge = library.Call<IForeignObject>("getInstance", activity)!;
        // The name and the listener are set before "init", so that events raised while the library
        // starts can already be delivered.
        nativeBridge.Call("setEventObjectName", _event_object_name);
        nativeBridge.Call("setEventDispatcherListener", classes.Implement(ListenerInterface, Hear));
        nativeBridge.Call("init", activity, activity.Call<IForeignObject>("getApplicationContext"));
        nativeBridge.Call("initAnrWatchdog", WatchdogTimeout);
    }

    // The library may call this on any thread.
    void Hear(string method, string[] arguments) => app.Post(() => LumoTools.instance?.OnReceiveNativeEvent(arguments[0]));

    /// <summary>
    /// Asks the class and not the instance, so it works before Init as well. The class is opened
    /// and released again on each call.
    /// </summary>
    public string GetDeviceLanguage()
    {
        using var library = classes.Open(BridgeClass);
        return library.Call<string>("getDeviceLanguage") ?? "";
    }

    /// <summary>
    /// The length check rejects null and empty texts alike. With the default "x", the result is "x"
    /// when the library is missing, when it answers null and when the stored value is empty.
    /// </summary>
    public string GetValue(string _key, string _default_value) =>
        nativeBridge?.Call<string>("getValue", _key, _default_value) is { Length: > 0 } value ? value : _default_value;

    public void SetDebugMode(bool _enabled) => nativeBridge?.Call("setDebugMode", _enabled);
    /// <summary>
    /// A value set before Init is dropped, not kept back and sent later.
    /// </summary>
    public void SetValue(string _key, string _value) => nativeBridge?.Call("setValue", _key, _value);
    public void RemoveValue(string _key) => nativeBridge?.Call("removeValue", _key);
    public bool ContainsDataInPackage(string _data) => nativeBridge?.Call<bool>("containsDataInPackage", _data) ?? false;
    public void RequestDeviceId() => nativeBridge?.Call("requestDeviceId");
    public void RequestInstallReferer() => nativeBridge?.Call("requestInstallReferer");
    public void SetProductionAppId(string _production_app_id) => nativeBridge?.Call("setProductionAppId", _production_app_id);
    public void SetPlatformName(string _platform_name) => nativeBridge?.Call("setPlatformName", _platform_name);
    public void GetValueAsync(string _key, string _default_value) => nativeBridge?.Call("getValueAsync", _key, _default_value);
    public void SetValueAsync(string _key, string _value) => nativeBridge?.Call("setValueAsync", _key, _value);
    public void RemoveValueAsync(string _key) => nativeBridge?.Call("removeValueAsync", _key);
    public string GetInstalledAppsString() => nativeBridge?.Call<string>("getInstalledAppsString") ?? "";
    /// <summary>
    /// The answer is -1 only for want of the library here, since its own number, 0 included, is
    /// passed on unchanged. Callers that calculate with it must expect the negative value.
    /// </summary>
    public int GetCurrentlyUsedMemory() => nativeBridge?.Call<int>("getCurrentlyUsedMemory") ?? -1;
    public int GetTotalAvailableMemory() => nativeBridge?.Call<int>("getTotalAvailableMemory") ?? -1;
    public string? GetSharedPrefsValue(string _key) => nativeBridge?.Call<string>("getSharedPrefsValue");
    public string? GetInstallTrackerByTarget(string _target) => nativeBridge?.Call<string>("getInstallTrackerByTarget", _target);
    /// <summary>
    /// The record crosses to Java as one JSON text, so the names in that text are part of the
    /// agreement with the library.
    /// </summary>
    public void SaveInstallTracker(InstallTrackerData _data) => nativeBridge?.Call("saveInstallTrackerData", _data.ToJson());
    public void RemoveInstallTackerByTarget(string _target) => nativeBridge?.Call("removeInstallTrackerByTarget", _target);
    public void RemoveInstallTackerBySource(string _source) => nativeBridge?.Call("removeInstallTrackerBySource", _source);
    public void RemoveInstallTackerOlderThan(long _time) => nativeBridge?.Call("removeInstallTrackerOlderThan", _time);
}
