using Zindlewood.Engine;

namespace Lumoria.Ads;

/// <summary>Called when the library reports something: with the name of the callback, and a message if there is one.</summary>
public delegate void EventCallbackDelegate(string callback, string? message);

/// <summary>The house-ad library of one system. What a system leaves out does nothing there.</summary>
public interface INativeBridge
{
    /// <summary>Finds the library. The library sends its events to the game's object of this name, on the main thread.</summary>
    void InitNativeBridge(string object_name, EventCallbackDelegate on_event) { }

    void Init() { }

    void InitSharedData(string suite_name) { }

    void TrackInstall() { }

    /// <summary>Changes a setting, or anything else that gives no answer.</summary>
    void Call(string operation, params object[] arguments) { }

    /// <summary>Loads or shows an ad that fills the screen.</summary>
    void Ask(string operation) { }

    void LoadPanel() { }

    void ShowPanel(bool animated, AdOffset offset) { }

    void HidePanel(bool animated) { }

    string[] GetFilters() => [];

    string GetTargetAdCampaign() => "";

    ConversionModel? GetConversionModel() => null;
}

/// <summary>Used where there is no library; it does nothing.</summary>
public sealed class LumoAdsDummy : INativeBridge;

/// <summary>Only keeps the callback, since there is no library for these devices yet.</summary>
[Asleep]
public sealed class LumoAdsIOS : INativeBridge
{
    public EventCallbackDelegate? OnEvent { get; private set; }

    public void InitNativeBridge(string object_name, EventCallbackDelegate on_event) => OnEvent = on_event;
}
