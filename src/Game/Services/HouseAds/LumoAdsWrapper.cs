/*
 * Plugs the house-ad library into the game's common ad service. Init starts the library, applies
 * the configuration and subscribes to its signals; LoadAd and ShowAd then only send requests, and
 * the outcome comes back through handlers such as OnLoaded, OnClosed and OnError. A show that
 * fills the screen is held together by state and completed: ShowAd sets both, the opened and
 * completed events change completed, and OnClosed passes it on as the result. The two video types
 * share one ad in the library, so loading, caching and plain shows change both through ForAllLike.
 */
using Lumoria.Logging;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria.Ads;

/// <summary>The network of the studio's own ads.</summary>
public sealed class LumoAdsWrapper : AdService
{
    /// <summary>An error with this in its text doesn't end a show.</summary>
    const string TimeoutError = "TIMEOUT_ERROR";

    // The library keeps one ad for both.
    static readonly string[] Videos = [AdData.TYPE_VIDEO, AdData.TYPE_INTERSTITIAL_VIDEO];

    /// <summary>Raised with what the library knows about the player, when that changes.</summary>
    public static readonly Signal<ConversionModel?> ConversionModelUpdatedEvent = new(isStatic: true);

    /// <summary>
    /// The ad last passed to LoadAd for each type, kept because the load events bring no ad with
    /// them and TrackLoad needs one.
    /// </summary>
    readonly Dictionary<string, AdData> lastAdData = [];
    bool completed;

    /// <summary>
    /// Listens from construction on, before Init connects the library, so messages sent during the
    /// start are logged too.
    /// </summary>
    public LumoAdsWrapper() : base(SERVICE_LUMOADS) =>
        LumoAds.OnLoggedNativeMessage.Add(static message => Log("LumoAds (native): " + message.data));

    static LumoAds Library => LumoAds.instance ?? throw new InvalidOperationException("This game has no house ads");

    static void Log(string message) => SDKDebug.Log(SDKDebug.ServiceName.LumoAds, message);

    public override void Init()
    {
        SDKDebug.InitDebugService(SDKDebug.ServiceName.LumoAds);
        Library.InitNativeBridge();
        if (GeneratorConstants.SHARED_DATA_NAME != "")
            Library.InitSharedData(GeneratorConstants.SHARED_DATA_NAME);
        Library.Init();
        // The configuration must be loaded by now; a null would throw on the next line.
        var settings = AppConfig.settings!;
        Library.SetDebugMode(settings.lumo_ads_debug_enabled || SDKDebug.IsServiceInTestMode(SDKDebug.ServiceName.LumoAds));
        Library.ApplySettings(settings);
        ListenToLibrary();
        // Comes after ApplySettings, which hands over the install tracking URL.
        if (SavedData.first_run)
            Library.TrackInstall();
        if (DebugConsole.instance is not null)
            DebugConsole.AddTab("LumoAds", new LumoAdsTab());
        Log("LumoAds: Initialization sucessful");
        // Set last, so an exception in a step above keeps Init from enabling the service.
        state = STATE_ENABLED;
    }

    /// <summary>
    /// Meant to run once: the signals are static and no listener is removed here, so a second run
    /// would handle and track each event twice.
    /// </summary>
    void ListenToLibrary()
    {
        ListenTo(AdData.TYPE_INTERSTITIAL, LumoAds.OnInterstitialLoaded, LumoAds.OnInterstitialOpened, LumoAds.OnInterstitialClicked,
            LumoAds.OnInterstitialClosed, LumoAds.OnInterstitialNoFill, LumoAds.OnInterstitialError, LumoAds.OnInterstitialCached);
        ListenTo(AdData.TYPE_INTERSTITIAL_VIDEO, LumoAds.OnInterstitialVideoLoaded, LumoAds.OnInterstitialVideoOpened, LumoAds.OnInterstitialVideoClicked,
            LumoAds.OnInterstitialVideoClosed, LumoAds.OnInterstitialVideoNoFill, LumoAds.OnInterstitialVideoError, LumoAds.OnInterstitialVideoCached);
        ListenTo(AdData.TYPE_VIDEO, LumoAds.OnRewardedVideoLoaded, LumoAds.OnRewardedVideoOpened, LumoAds.OnRewardedVideoClicked,
            LumoAds.OnRewardedVideoClosed, LumoAds.OnRewardedVideoNoFill, LumoAds.OnRewardedVideoError, LumoAds.OnRewardedVideoCached);
        ListenTo(AdData.TYPE_PLAYABLE, LumoAds.OnPlayableLoaded, LumoAds.OnPlayableOpened, LumoAds.OnPlayableClicked,
            LumoAds.OnPlayableClosed, LumoAds.OnPlayableNoFill, LumoAds.OnPlayableError, LumoAds.OnPlayableCached);
        On(LumoAds.OnInterstitialVideoCompleted, "interstitial video ad completed", () => completed = true);
        On(LumoAds.OnRewardedVideoCompleted, "video ad completed", () => completed = true);
        On(LumoAds.OnPlayableCompleted, "playable ad completed", () => completed = true);

        On(LumoAds.OnPanelLoaded, "panel ad loaded", () => OnLoaded(AdData.TYPE_PANEL));
        // Panels have no opened or closed signal, so their shows are tracked without AdStarted and
        // AdCompleted.
        On(LumoAds.OnPanelShow, "panel ad show", () => Track(EVENT_SHOW, AdData.TYPE_PANEL, GetImpressionData(AdData.TYPE_PANEL)));
        On(LumoAds.OnPanelClick, "panel ad click", () => Track(EVENT_CLICK, AdData.TYPE_PANEL));
        On(LumoAds.OnPanelNoFill, "panel ad no fill", () => OnNoFill(AdData.TYPE_PANEL));
        On(LumoAds.OnPanelError, "panel ad error", () => TrackLoad(AdData.TYPE_PANEL, "error"));

        // The event only says that something changed. The model itself is fetched from the library
        // and may be null, as it is with a bridge that leaves GetConversionModel out.
        LumoAds.OnConversionModelUpdate.Add(static _ =>
        {
            Log("LumoAds: Conversion model updated");
            ConversionModelUpdatedEvent.Raise(Library.GetConversionModel());
        });
    }

    /// <summary>Listens to the library's events for a type of ad that fills the screen.</summary>
    void ListenTo(string type, Signal<LumoAdsEvent> loaded, Signal<LumoAdsEvent> opened, Signal<LumoAdsEvent> clicked, Signal<LumoAdsEvent> closed,
        Signal<LumoAdsEvent> noFill, Signal<LumoAdsEvent> error, Signal<LumoAdsEvent> cached)
    {
        var name = NameOf(type);
        On(loaded, $"{name} ad loaded", () => OnLoaded(type));
        On(opened, $"{name} ad opened", () => OnOpened(type));
        On(clicked, $"{name} ad clicked", () => Track(EVENT_CLICK, type));
        On(closed, $"{name} ad closed", () => OnClosed(type));
        On(noFill, $"{name} ad no fill", () => OnNoFill(type));
        On(cached, $"{name} ad cached", () => ForAllLike(type, SetAdCached));
        // Bypasses On, which discards the event, because OnError needs its text.
        error.Add(message => OnError(type, message.data));
    }

    static void On(Signal<LumoAdsEvent> signal, string what, Action then) => signal.Add(_ =>
    {
        Log("LumoAds: Event " + what);
        then();
    });

    static string NameOf(string type) => type.Replace('_', ' ');

    /// <summary>Changes the ads of a type. For one type of video it also changes the other, because the library has one ad for both.</summary>
    static void ForAllLike(string type, Action<string?, string> change)
    {
        foreach (var like in TypesLike(type))
            change(null, like);
    }

    /// <summary>
    /// A rewarded video gives both video types, a playable only itself. The shared array is
    /// returned as it is, so callers must not change it.
    /// </summary>
    static string[] TypesLike(string type) => Videos.Contains(type) ? Videos : [type];

    /// <summary>
    /// Both video types become loaded, but the event is tracked once, for the type that the library
    /// named. The null stands for a load without a failure.
    /// </summary>
    void OnLoaded(string type)
    {
        ForAllLike(type, SetAdLoaded);
        Track(EVENT_LOADED, type);
        TrackLoad(type, null);
    }

    /// <summary>
    /// Starts completed anew for this show: an interstitial that is closed after opening reports
    /// true, while a video reports false unless its completed event comes between the two.
    /// </summary>
    void OnOpened(string type)
    {
        AdStarted();
        // A picture counts as watched as soon as it is open; a video must be watched to its end.
        completed = type == AdData.TYPE_INTERSTITIAL;
        Track(EVENT_SHOW, type, GetImpressionData(type));
    }

    void OnClosed(string type)
    {
        AdCompleted(completed);
        Track(EVENT_FINISHED, type);
    }

    void OnNoFill(string type)
    {
        SetAdEmpty(null, type);
        TrackLoad(type, "nofill");
    }

    /// <summary>
    /// Ends the running show as unfinished only if the text names no timeout, a show is on, and the
    /// ad showing is of this type or shares its library ad. An error of a rewarded video can thus
    /// end the show of an interstitial video, but an error of a playable can't. The load is tracked
    /// as failed in each case.
    /// </summary>
    void OnError(string type, string text)
    {
        Log($"LumoAds: Event {NameOf(type)} ad error with message: {text}");
        // The error may as well be about a load.
        if (!text.Contains(TimeoutError) && state == STATE_SHOWING_AD && TypesLike(type).Contains(ad_showing?.type))
            AdCompleted(false);
        TrackLoad(type, text);
    }

    void Track(string event_type, string type, ImpressionData? impression_data = null) => TrackEvent(event_type, location_showing, type, impression_data, true);

    void TrackLoad(string type, string? loadFailReason) => TrackLumopulseAdLoadEvent(lastAdData.GetValueOrDefault(type), loadFailReason);

    /// <summary>What a show is worth, when the configuration says so.</summary>
    public ImpressionData? GetImpressionData(string ad_type) => TryGetImpressionRate(ad_type, out var rate)
        ? new() { ad_format = ad_type, ad_platform = "LumoAds", currency = "USD", value = rate }
        : null;

    /// <summary>
    /// True means that the request went out without an exception, not that an ad has arrived; the
    /// events report that. An ad in any state but empty is refused, so a load under way isn't
    /// started twice.
    /// </summary>
    public override bool LoadAd(AdData ad, AdPreferences ad_load_preferences)
    {
        if (ad.state != AdData.STATE_EMPTY)
            return false;
        lastAdData[ad.type] = ad;
        Action? load = ad.type switch
        {
            AdData.TYPE_INTERSTITIAL => Library.LoadInterstitial,
            AdData.TYPE_INTERSTITIAL_VIDEO => Library.LoadInterstitialVideo,
            AdData.TYPE_VIDEO => Library.LoadRewardedVideo,
            AdData.TYPE_PLAYABLE => Library.LoadPlayable,
            AdData.TYPE_PANEL => Library.LoadPanel,
            _ => null,
        };
        if (load is null)
            return false;
        Log($"LumoAds: Load {NameOf(ad.type)} ad");
        // Comes before the request, so an answer during the call isn't overwritten by the loading
        // state.
        ad.SetStartedLoading();
        return Try(load, "LoadAd");
    }

    /// <summary>
    /// True tells the caller that a show was started whose end comes later through the events.
    /// Panels, unknown types and calls that throw give false.
    /// </summary>
    public override bool ShowAd(AdData ad)
    {
        // A loaded ad goes first: loaded and cached gives false and so the plain show, cached but
        // not loaded gives true. Worked out before base.ShowAd, so it rests on the state in which
        // the ad came in.
        var isCached = ad.state != AdData.STATE_LOADED && ad.is_ad_cached;
        base.ShowAd(ad);
        if (ad.type == AdData.TYPE_PANEL)
        {
            Log("LumoAds: Show panel ad");
            Try(() => Library.ShowPanel(true), "ShowAd");
            // A panel lies beside the game, which needn't wait for its end.
            return false;
        }
        Action? show = ad.type switch
        {
            AdData.TYPE_INTERSTITIAL => isCached ? Library.ShowCachedInterstitial : Library.ShowInterstitial,
            AdData.TYPE_INTERSTITIAL_VIDEO => isCached ? Library.ShowCachedInterstitialVideo : Library.ShowInterstitialVideo,
            AdData.TYPE_VIDEO => isCached ? Library.ShowCachedRewardedVideo : Library.ShowRewardedVideo,
            AdData.TYPE_PLAYABLE => isCached ? Library.ShowCachedPlayable : Library.ShowPlayable,
            _ => null,
        };
        if (show is null)
            return false;
        Log($"LumoAds: Show {NameOf(ad.type)} ad");
        // The library may report the end of the show before the call below returns, so this is set first.
        (state, completed) = (STATE_SHOWING_AD, false);
        // A plain show uses up the loaded ad, so it is marked empty and LoadAd will accept it
        // again; a rewarded video empties both video types. A cached show leaves these states
        // alone.
        if (!isCached)
        {
            if (ad.type == AdData.TYPE_INTERSTITIAL)
                ad.SetEmpty();
            else
                ForAllLike(ad.type, SetAdEmpty);
        }
        if (Try(show, "ShowAd"))
            return true;
        // The state was set to showing before the call, so a call that threw must be called off
        // here.
        CancelShow();
        return false;
    }

    /// <summary>
    /// Turns an exception into false and a log line, so a failing request doesn't break off the
    /// caller. True says only that the action returned.
    /// </summary>
    static bool Try(Action action, string what)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception)
        {
            LumoLogger.Log($"LumoAds {what} exception: {exception.Message}");
            return false;
        }
    }

    public override void HidePanelAd(bool show_animation)
    {
        Log("LumoAds: Hide panel ad");
        // At the end of the game a panel may outlive the library.
        LumoAds.instance?.HidePanel(show_animation);
    }
}
