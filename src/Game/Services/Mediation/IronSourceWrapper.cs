/*
 * Connects the game's ad requests to a mediation and routes each one by ad type to the object that
 * handles it. SetData must run before Init, because it chooses the keys that Init and
 * OnInitialized use. The handling objects are made only when the mediation reports success; until
 * then no load or show reaches it. Their events come back through the methods inherited from
 * AdService.
 */
using Lumoria.IronSourceMediation;
using Lumoria.Logging;
using Lumoria.Utils.Debug;

namespace Lumoria;

/// <summary>The network that passes requests on to an ad mediation, which chooses among many others.</summary>
public sealed class IronSourceWrapper(IMediationSdk sdk) : AdService(SERVICE_IRONSOURCE)
{
    const SDKDebug.ServiceName Service = SDKDebug.ServiceName.IronSourceMediation;
    /// <summary>
    /// The last of these sessions still counts: session 3 sends "1" and session 4 sends "0".
    /// </summary>
    const int FewSessions = 3;

    string appKey = "", interstitalAdUnitKey = "", rewardedAdUnitKey = "";
    InterstitialAd? interstitialAd;
    RewardedAd? rewardedVideoAd;
    BannerAd? bannerAd;

    public override void SetData(AppConfigAdNetwork data)
    {
        base.SetData(data);
        // The age limit is read at this moment, so a later change of it has no effect on the keys
        // until SetData runs again. The settings must not be null here.
        var keys = data.settings!;
        (appKey, interstitalAdUnitKey, rewardedAdUnitKey) = PrivacySettings.age_over_kids_protection_limit
            ? (keys.key1_no_comp, keys.key2_no_comp, keys.key3_no_comp)
            : (keys.key1, keys.key2, keys.key3);
    }

    public override void Init()
    {
        SDKDebug.InitDebugService(Service);
        // Without a key the mediation is never started, and LoadAd finds no implementation.
        if (appKey == "")
            return;
        if (SDKDebug.IsServiceInTestMode(Service))
        {
            sdk.SetMetaData("is_test_suite", "enable");
            sdk.ValidateIntegration();
        }
        // Consent, age flags and segments go in before sdk.Init, so that the mediation has them
        // when it starts.
        IronsourcePrivacySettings.SetPrivacyMetaData(sdk);
        sdk.SetUserSegment((long)SavedData.first_launch_timestamp, Segment("newUser", SavedData.first_run), Segment("under3SessionsUser", SavedData.session_num <= FewSessions));
        Log("Initialized with app key: " + appKey);
        // A failure is only logged: no ad objects are made and the state isn't set to enabled.
        sdk.Init(appKey, OnInitialized, static error => Log("InitializationFailed: " + error));
    }

    static (string, string) Segment(string key, bool belongs) => (key, belongs ? "1" : "0");

    void OnInitialized(IMediationAds ads)
    {
        Log("Initialized");
        interstitialAd = new(interstitalAdUnitKey, ads, this);
        rewardedVideoAd = new(rewardedAdUnitKey, ads, this);
        // Without a banner unit there is no object for banners, so LoadAd marks them as failed.
        bannerAd = BaseSettings.BannerUnit == "" ? null : new(BaseSettings.BannerUnit, ads, this);
        state = STATE_ENABLED;
        if (SDKDebug.IsServiceInTestMode(Service))
            ads.LaunchTestSuite();
    }

    internal static void Log(string message) => SDKDebug.Log(Service, "IronSource Mediation: " + message);

    AdImplementation? ImplementationOf(AdData ad) => ad.type switch
    {
        AdData.TYPE_INTERSTITIAL => interstitialAd,
        AdData.TYPE_VIDEO => rewardedVideoAd,
        AdData.TYPE_BANNER => bannerAd,
        _ => null,
    };

    public override bool LoadAd(AdData ad, AdPreferences ad_load_preferences)
    {
        // Only an empty ad is loaded, which keeps one that is loading or loaded from being
        // requested twice.
        if (state == STATE_DISABLED || ad.state != AdData.STATE_EMPTY)
            return false;
        try
        {
            if (ImplementationOf(ad) is { } implementation)
                return implementation.LoadAd(ad, ad_load_preferences);
            ad.SetFailedToLoad();
        }
        catch (Exception exception)
        {
            // An exception ends here as a log line and a false result, so it doesn't reach the
            // caller.
            LumoLogger.Log("IronSource LoadAd exception: " + exception.Message);
        }
        return false;
    }

    public override bool ShowAd(AdData ad)
    {
        base.ShowAd(ad);
        // False can mean that no object handles this type, that the ad was no longer ready, or
        // that it is a banner.
        return ImplementationOf(ad)?.ShowAd(ad) ?? false;
    }

    public override void CancelShow()
    {
        base.CancelShow();
        // It isn't known what has become of the ad on the screen, so the next show gets a new one.
        if (ad_showing is { } ad)
            SetAdEmpty(null, ad.type);
    }

    public override void HideBannerAd()
    {
        Log("Hide banner ad");
        bannerAd?.Hide();
    }

    public override void Update()
    {
        // Update reports shows whose impression data is overdue. The banner is left out because
        // BannerAd never marks a show for tracking.
        base.Update();
        interstitialAd?.Update();
        rewardedVideoAd?.Update();
    }
}
