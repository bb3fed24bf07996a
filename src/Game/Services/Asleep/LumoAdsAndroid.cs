/*
 * Passes ad operations on to a Java object through the class bridge. InitNativeBridge has to come
 * first: it fetches the activity, the context and the library's instance, which the other methods
 * share. Without the instance, commands are dropped and getters return a fallback. Call sends the
 * arguments alone, Ask sends the context, and CallOnPage puts activity and context in front of the
 * arguments.
 */
using Zindlewood.Engine;

namespace Lumoria.Ads;

/// <summary>The house-ad library on an Android system. Most of its methods are named like the operations, but begin with a small letter.</summary>
[Asleep]
public sealed class LumoAdsAndroid(IClassBridge classes) : INativeBridge
{
    const string AndroidNativeBridgeClass = "com.lumoria.orvane.OrvaneBridge";
    const string OffsetClass = "com.lumoria.ads.models.AdOffset";

    IForeignObject? nativeBridge, activity, context;

    public void InitNativeBridge(string object_name, EventCallbackDelegate on_event)
    {
        activity = classes.GetActivity();
        context = activity?.Call<IForeignObject>("getApplicationContext");
        using var library = classes.Open(AndroidNativeBridgeClass);
        nativeBridge = library.Call<IForeignObject>("getInstance", activity);
        // The instance is requested before this check, so without an activity plain calls can
        // still reach the library, while Ask and CallOnPage do nothing because the context is null
        // too.
        if (activity is null)
            return;
        // The receiver is registered before the library learns object_name below, so an event sent
        // during those calls already has somewhere to go.
        classes.Receive(object_name, (callback, message) => on_event(callback, message));
        foreach (var (method, callbacks) in LumoAds.CallbackGroups)
            nativeBridge?.Call(method, [object_name, .. callbacks]);
    }

    public void Init() => Ask(nameof(Init));

    public void Call(string operation, params object[] arguments) => nativeBridge?.Call(MethodOf(operation), arguments);

    public void Ask(string operation)
    {
        if (context is not null)
            nativeBridge?.Call(MethodOf(operation), context);
    }

    /// <summary>
    /// Lowers the first letter, so "Init" becomes "init". The two listed names differ from the Java
    /// ones in more than that letter and need their own case. The operation must not be empty,
    /// because its first character is read.
    /// </summary>
    static string MethodOf(string operation) => operation switch
    {
        "SetInstalledAppTracking" => "setInstallAppTracking",
        "SetConversionModelUpdated" => "setConversionModelUpdate",
        _ => char.ToLowerInvariant(operation[0]) + operation[1..],
    };

    public void LoadPanel() => CallOnPage("loadPanel");

    public void ShowPanel(bool animated, AdOffset offset)
    {
        // The call would be dropped later anyway; leaving here avoids creating a Java offset for
        // nothing.
        if (nativeBridge is null)
            return;
        using var place = classes.Create(OffsetClass);
        place.Set("x", offset.x);
        place.Set("y", offset.y);
        CallOnPage("showPanel", animated, place);
    }

    public void HidePanel(bool animated) => CallOnPage("hidePanel", animated);

    // Panels lie on the Android activity that the game runs in.
    void CallOnPage(string method, params object[] arguments)
    {
        if (activity is not null && context is not null)
            nativeBridge?.Call(method, [activity, context, .. arguments]);
    }

    /// <summary>
    /// The fallback covers both a missing library and a null answer, so callers never get null.
    /// </summary>
    public string[] GetFilters() => nativeBridge?.Call<string[]>("getFilters") ?? [];

    public string GetTargetAdCampaign() => nativeBridge?.Call<string>("getTargetAdCampaign") ?? "";

    public ConversionModel? GetConversionModel() =>
        nativeBridge?.Call<string>("getConversionModelJson") is { } text ? RecordJson.Parse<ConversionModel>(text) : null;

    public void SetIsCappingEnabled(bool enabled) => Call(nameof(SetIsCappingEnabled), enabled);

    /// <summary>Whether the library limits how often each ad is shown; true without a library, since no ad is shown then.</summary>
    public bool GetIsCappingEnabled() => nativeBridge?.Call<bool>("getIsCappingEnabled") ?? true;

    public void SetProductionAppId(string app_id) => Call(nameof(SetProductionAppId), app_id);

    public void SetPlatformName(string platform_name) => Call(nameof(SetPlatformName), platform_name);
}
