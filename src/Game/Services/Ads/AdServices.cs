using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The game's only access to ads. The game names a place, and is told whether the ad there was watched to its end.</summary>
public static class AdServices
{
    public const int STATE_DISABLED = 0;
    public const int STATE_LOADING_CONFIG = 1;
    public const int STATE_WAITING_FOR_PRIVACY_SETTINGS = 2;
    public const int STATE_ENABLED = 3;
    public const int STATE_SHOWING_AD = 4;

    /// <summary>Called once when a show has ended; true when the player has earned the reward.</summary>
    public delegate void OnAdFinished(bool success);

    static readonly PerGame<AdFacade> Current = new(() => new(App.Current));
    static readonly PerGame<HashSet<InGameAdUnit>> Units = new(() => []);

    static AdFacade Facade => Current.Value;

    /// <summary>Raised with the new state when it changes.</summary>
    public static Signal<int> OnStateChange => Facade.State.OnValueChanged;

    /// <summary>Raised for each shown ad that fills the screen, when the studio's analytics count it.</summary>
    public static readonly Signal OnAdImpression = new(isStatic: true);

    public static readonly Signal<Camera?> OnCameraChange = new(isStatic: true);
    public static readonly Signal<InGameAdUnit> OnAddInGameAdUnit = new(isStatic: true);
    public static readonly Signal<InGameAdUnit> OnRemoveInGameAdUnit = new(isStatic: true);

    /// <summary>Setting it to loading reads the configuration again.</summary>
    public static int state { get => Facade.State.Value; set => Facade.State.Value = value; }

    /// <summary>Networks that the game knows; the configuration chooses among them.</summary>
    public static List<AdService> unintialized_ad_services => Facade.Placements.Registered;

    /// <summary>Networks that are at work.</summary>
    public static List<AdService> ad_services => Facade.Placements.Services;
    public static List<AdData> unique_ads => Facade.Placements.Ads;
    public static IReadOnlyList<AdLocation> AdLocations => Facade.Placements.Locations;
    public static AdService? active_service { get => Facade.ActiveService; set => Facade.ActiveService = value; }

    /// <summary>Seconds until an ad may come unasked.</summary>
    public static double forced_ads_timeout { get => Facade.ForcedTimeout; set => Facade.ForcedTimeout = value; }

    /// <summary>Seconds that must lie between the end of an ad and the next one that comes unasked.</summary>
    public static int next_ad_delay { get => Facade.NextDelay; set => Facade.NextDelay = value; }

    /// <summary>The camera that sees the ads in a scene; the scene's main one unless another is set.</summary>
    public static Camera? MainCamera
    {
        get => Facade.Camera ?? Camera.Main;
        set
        {
            Facade.Camera = value;
            OnCameraChange.Raise(value);
        }
    }

    /// <summary>True once the configuration has been read.</summary>
    public static bool ad_services_initialized => Facade.IsInitialized;

    internal static ShownAds Shown => Facade.Shown;

    public static int interstitials_shown => Shown.Interstitials;
    public static int interstitial_videos_shown => Shown.InterstitialVideos;
    public static int rewarded_videos_shown => Shown.RewardedVideos;
    public static int playables_shown => Shown.Playables;
    public static int in_game_ads_shown => Shown.InGame;
    public static int total_shown => Shown.Total;

    public static void Init() => Facade.Init();

    public static void Update() => Facade.Update();

    /// <inheritdoc cref="AdFacade.GiveUpShow"/>
    public static void GiveUpShow() => Facade.GiveUpShow();

    /// <summary>Whether <see cref="ShowAd"/> would find an ad for this place now.</summary>
    public static bool CanShowAd(AdLocationKeyword location, bool skipNoFill = false) => Facade.CanShow(location.keyword);

    /// <summary>Shows an ad. False when there is none, and for panels and banners, beside which the game goes on; the callback is then never called.</summary>
    public static bool ShowAd(AdLocationKeyword location, OnAdFinished? onAdFinishedCallback = null, AdShowParameters? parameters = null) =>
        Facade.Show(location.keyword, onAdFinishedCallback, parameters);

    /// <summary>Whether the game should offer anything for watching an ad.</summary>
    public static bool RewardedAdsEnabled() => state != STATE_DISABLED && AppConfig.settings is null or { rewarded_ads_enabled: true };

    public static bool CanShowForcedAd(string keyword) => AdLocation.IsLocationForced(keyword) && forced_ads_timeout < 0;

    public static void ResetForcedAdTimeout() => forced_ads_timeout = Math.Max(forced_ads_timeout, next_ad_delay);

    /// <inheritdoc cref="AdPlacements.GetAdImpressionRate"/>
    public static AppConfigAdImpressionRate? GetAdImpressionRate(string country, int ad_service_id) => AdPlacements.GetAdImpressionRate(country, ad_service_id);

    /// <summary>While a blocker blocks, the configuration isn't read.</summary>
    public static void AddInitBlocker(IAdServiceInitBlocker blocker) => Facade.Blockers.Add(blocker);

    public static void SetAdLoadPreferences(AdPreferences preferences) => Facade.Placements.Preferences = preferences;

    /// <summary>Puts the practice network in place of all others.</summary>
    public static void SetupTestAds() => Facade.Placements.UsePracticeAds();

    public static AdOffset GetPanelAdOffset() => Facade.PanelOffset;

    public static void SetPanelAdOffset(AdOffset offset) => Facade.PanelOffset = offset;

    public static void HidePanelAd(bool show_animation)
    {
        foreach (var service in ad_services)
            service.HidePanelAd(show_animation);
    }

    public static void HideBannerAd()
    {
        foreach (var service in ad_services)
            service.HideBannerAd();
    }

    public static void OnApllicationPause(bool paused)
    {
        foreach (var service in ad_services)
            service.OnApplicationPause(paused);
    }

    public static IReadOnlyCollection<InGameAdUnit> GetInGameAdUnits() => Units.Value;

    public static void AddInGameAdUnit(InGameAdUnit unit)
    {
        if (Units.Value.Add(unit))
            OnAddInGameAdUnit.Raise(unit);
    }

    public static void RemoveInGameAdUnit(InGameAdUnit unit)
    {
        if (Units.Value.Remove(unit))
            OnRemoveInGameAdUnit.Raise(unit);
    }

    public static void InvokeImpressionEvent() => OnAdImpression.Raise();
}
