/*
 * Turns the library's callbacks, which arrive as plain names, into typed signals that the game can
 * listen to. While the class is initialised, each signal field runs Hear, which makes the signal
 * and enters it in Callbacks under the field's name plus "Callback". CallbackGroups reads names
 * back out of that table by ranges of event ids, so that the library can be told what to call.
 * When it calls, OnCallback looks the name up in the same table and raises the signal with the
 * event's id and message.
 */
using System.Runtime.CompilerServices;
using Zindlewood.Engine;
using static Lumoria.Ads.LumoAdsEvent.EventId;

namespace Lumoria.Ads;

// The library's events. For each one, the library calls back by the signal's name with "Callback" appended.
public sealed partial class LumoAds
{
    /// <summary>
    /// Must stay above the signals: static fields are initialised in the order in which they are
    /// written, and each Hear below writes to this table. Further down it would still be null at
    /// that moment, and the initialisation of the whole type would fail.
    /// </summary>
    static readonly Dictionary<string, (LumoAdsEvent.EventId Id, Signal<LumoAdsEvent> Event)> Callbacks = [];

    /// <summary>
    /// The field's name is part of the contract with the library: this one is registered as
    /// "OnInterstitialLoadedCallback". Renaming a field changes the name that CallbackGroups gives
    /// out and OnCallback accepts, while the id decides the group.
    /// </summary>
    public static readonly Signal<LumoAdsEvent> OnInterstitialLoaded = Hear(INTERSTITIAL_LOADED);
    public static readonly Signal<LumoAdsEvent> OnInterstitialOpened = Hear(INTERSTITIAL_OPENED);
    public static readonly Signal<LumoAdsEvent> OnInterstitialClicked = Hear(INTERSTITIAL_CLICKED);
    public static readonly Signal<LumoAdsEvent> OnInterstitialClosed = Hear(INTERSTITIAL_CLOSED);
    public static readonly Signal<LumoAdsEvent> OnInterstitialNoFill = Hear(INTERSTITIAL_NOFILL);
    public static readonly Signal<LumoAdsEvent> OnInterstitialError = Hear(INTERSTITIAL_ERROR);
    public static readonly Signal<LumoAdsEvent> OnInterstitialCached = Hear(INTERSTITIAL_CACHED);

    public static readonly Signal<LumoAdsEvent> OnInterstitialVideoLoaded = Hear(INTERSTITIAL_VIDEO_LOADED);
    public static readonly Signal<LumoAdsEvent> OnInterstitialVideoOpened = Hear(INTERSTITIAL_VIDEO_OPENED);
    public static readonly Signal<LumoAdsEvent> OnInterstitialVideoClosed = Hear(INTERSTITIAL_VIDEO_CLOSED);
    public static readonly Signal<LumoAdsEvent> OnInterstitialVideoCompleted = Hear(INTERSTITIAL_VIDEO_COMPLETED);
    public static readonly Signal<LumoAdsEvent> OnInterstitialVideoClicked = Hear(INTERSTITIAL_VIDEO_CLICKED);
    public static readonly Signal<LumoAdsEvent> OnInterstitialVideoNoFill = Hear(INTERSTITIAL_VIDEO_NOFILL);
    public static readonly Signal<LumoAdsEvent> OnInterstitialVideoError = Hear(INTERSTITIAL_VIDEO_ERROR);
    public static readonly Signal<LumoAdsEvent> OnInterstitialVideoCached = Hear(INTERSTITIAL_VIDEO_CACHED);

    public static readonly Signal<LumoAdsEvent> OnRewardedVideoLoaded = Hear(REWARDED_VIDEO_LOADED);
    public static readonly Signal<LumoAdsEvent> OnRewardedVideoOpened = Hear(REWARDED_VIDEO_OPENED);
    public static readonly Signal<LumoAdsEvent> OnRewardedVideoClosed = Hear(REWARDED_VIDEO_CLOSED);
    public static readonly Signal<LumoAdsEvent> OnRewardedVideoCompleted = Hear(REWARDED_VIDEO_COMPLETED);
    public static readonly Signal<LumoAdsEvent> OnRewardedVideoClicked = Hear(REWARDED_VIDEO_CLICKED);
    public static readonly Signal<LumoAdsEvent> OnRewardedVideoNoFill = Hear(REWARDED_VIDEO_NOFILL);
    public static readonly Signal<LumoAdsEvent> OnRewardedVideoError = Hear(REWARDED_VIDEO_ERROR);
    public static readonly Signal<LumoAdsEvent> OnRewardedVideoCached = Hear(REWARDED_VIDEO_CACHED);

    public static readonly Signal<LumoAdsEvent> OnPlayableLoaded = Hear(PLAYABLE_LOADED);
    public static readonly Signal<LumoAdsEvent> OnPlayableOpened = Hear(PLAYABLE_OPENED);
    public static readonly Signal<LumoAdsEvent> OnPlayableClosed = Hear(PLAYABLE_CLOSED);
    public static readonly Signal<LumoAdsEvent> OnPlayableCompleted = Hear(PLAYABLE_COMPLETED);
    public static readonly Signal<LumoAdsEvent> OnPlayableClicked = Hear(PLAYABLE_CLICKED);
    public static readonly Signal<LumoAdsEvent> OnPlayableNoFill = Hear(PLAYABLE_NOFILL);
    public static readonly Signal<LumoAdsEvent> OnPlayableError = Hear(PLAYABLE_ERROR);
    public static readonly Signal<LumoAdsEvent> OnPlayableCached = Hear(PLAYABLE_CACHED);

    public static readonly Signal<LumoAdsEvent> OnPanelLoaded = Hear(PANEL_LOADED);
    public static readonly Signal<LumoAdsEvent> OnPanelShow = Hear(PANEL_SHOW);
    public static readonly Signal<LumoAdsEvent> OnPanelClick = Hear(PANEL_CLICK);
    public static readonly Signal<LumoAdsEvent> OnPanelNoFill = Hear(PANEL_NOFILL);
    public static readonly Signal<LumoAdsEvent> OnPanelError = Hear(PANEL_ERROR);

    public static readonly Signal<LumoAdsEvent> OnConversionModelUpdate = Hear(CONVERSION_MODEL_UPDATE);
    public static readonly Signal<LumoAdsEvent> OnLoggedNativeMessage = Hear(LOGGED_MESSAGE);

    /// <summary>The names of the callbacks, in the groups in which the library wants them, each with the library's method that takes the group.</summary>
    internal static IEnumerable<(string Method, string[] Callbacks)> CallbackGroups =>
    [
        ("setStaticEvents", NamesOf(INTERSTITIAL_LOADED, INTERSTITIAL_CACHED)),
        ("setVideoInterstitialEvents", NamesOf(INTERSTITIAL_VIDEO_LOADED, INTERSTITIAL_VIDEO_CACHED)),
        ("setVideoEvents", NamesOf(REWARDED_VIDEO_LOADED, REWARDED_VIDEO_CACHED)),
        ("setPlayableEvents", NamesOf(PLAYABLE_LOADED, PLAYABLE_CACHED)),
        ("setPanelEvents", NamesOf(PANEL_LOADED, PANEL_ERROR)),
        // The library insists on a name here, though the game has no such callback.
        ("setProductionAppIdRequest", ["RequestProductionAppId"]),
        ("setConversionModelUpdate", NamesOf(CONVERSION_MODEL_UPDATE, CONVERSION_MODEL_UPDATE)),
        ("setLoggedMessageEvent", NamesOf(LOGGED_MESSAGE, LOGGED_MESSAGE)),
    ];

    /// <summary>
    /// Picks names by the numeric order of the ids, both ends included, so the ids of one group
    /// must lie together in EventId. An id placed inside a range joins that group once a signal is
    /// registered for it. With the same id at both ends, as for LOGGED_MESSAGE, the result is the
    /// single name "OnLoggedNativeMessageCallback".
    /// </summary>
    static string[] NamesOf(LumoAdsEvent.EventId first, LumoAdsEvent.EventId last) =>
        [.. Callbacks.Where(callback => callback.Value.Id >= first && callback.Value.Id <= last).OrderBy(callback => callback.Value.Id).Select(callback => callback.Key)];

    /// <summary>
    /// The compiler fills in the name of the field being initialised, so the calls above leave it
    /// out.
    /// </summary>
    static Signal<LumoAdsEvent> Hear(LumoAdsEvent.EventId id, [CallerMemberName] string name = "")
    {
        var heard = new Signal<LumoAdsEvent>(isStatic: true);
        Callbacks[name + "Callback"] = (id, heard);
        return heard;
    }

    /// <summary>
    /// A name that isn't in the table is ignored, as "RequestProductionAppId" would be, and so is
    /// an event without listeners; neither is kept for later. A missing message reaches the
    /// listeners as an empty text, so they needn't test for null.
    /// </summary>
    static void OnCallback(string callback, string? message)
    {
        if (Callbacks.TryGetValue(callback, out var entry) && entry.Event.HasListeners)
            entry.Event.Raise(new(entry.Id, message ?? ""));
    }
}
