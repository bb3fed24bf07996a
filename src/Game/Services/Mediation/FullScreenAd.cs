/*
 * Takes an ad that covers the game through loading, showing and closing, and turns the mediation's
 * signals into calls on the wrapper. One ad unit serves for the object's whole life: the
 * constructor subscribes to it once, LoadAd and ShowAd only make requests, and the handlers
 * receive the outcome. The subclasses supply the unit, the log texts and the rule for what counts
 * as completed.
 */
using Zindlewood.Engine;

namespace Lumoria.IronSourceMediation;

/// <summary>An ad that covers the game until it is closed.</summary>
abstract class FullScreenAd : AdImplementation
{
    readonly IFullScreenAd adUnit;
    /// <summary>
    /// The signals don't say which request they answer, so the last one sent to Load is kept for
    /// the load reports. It is null until then.
    /// </summary>
    AdData? lastLoadData;
    /// <summary>
    /// ShowAd resets it for each show, Rewarded sets it, and OnClosed passes on what it holds by
    /// then.
    /// </summary>
    bool completed;

    protected FullScreenAd(string adType, IFullScreenAd adUnit, IMediationAds sdk, IronSourceWrapper adService) : base(adType, sdk, adService)
    {
        this.adUnit = adUnit;
        On(adUnit.Loaded, "OnLoaded", _ => OnLoaded());
        On(adUnit.LoadFailed, "OnLoadFailed", OnLoadFailed);
        On(adUnit.Displayed, "OnAdDisplayed", _ => OnAdDisplayed());
        On(adUnit.DisplayFailed, "OnAdDisplayFailed", _ => OnDisplayFailed());
        On(adUnit.Rewarded, "OnRewarded", _ => completed = true);
        On(adUnit.Clicked, "OnAdClicked", _ => Track(AdService.EVENT_CLICK, impressionData));
        On(adUnit.Closed, "OnAdClosed", _ => OnClosed());
        On(adUnit.InfoChanged, "OnAdInfoChanged", _ => { });
    }

    // What this type of ad is called in the testers' log.
    protected abstract string Name { get; }
    protected abstract string EventName { get; }

    /// <summary>True when the ad must be watched to its end to count as completed; false when opening it is enough.</summary>
    protected abstract bool PaysForWatching { get; }

    /// <summary>
    /// Logs each signal before handling it, so even InfoChanged, whose handler is empty, leaves a
    /// trace for testers.
    /// </summary>
    void On<T>(Signal<T> signal, string what, Action<T> then) => signal.Add(about =>
    {
        IronSourceWrapper.Log($"{EventName} {what}\n{about}");
        then(about);
    });

    public override bool LoadAd(AdData ad, AdPreferences preferences)
    {
        // An ad that is still ready needs no new request. No Loaded signal will follow, so the
        // state is set here.
        if (adUnit.IsReady)
        {
            ad.SetLoaded();
            return true;
        }
        lastLoadData = ad;
        ad.SetStartedLoading();
        adUnit.Load();
        return true;
    }

    void OnLoaded()
    {
        adService.SetAdLoaded(null, adType);
        Track(AdService.EVENT_LOADED, null);
        adService.TrackLumopulseAdLoadEvent(lastLoadData, null);
    }

    void OnLoadFailed(MediationError error)
    {
        adService.SetAdFailedToLoad(null, adType);
        // The code becomes part of the reason: code 5 gives "failedToLoad_code_5".
        adService.TrackLumopulseAdLoadEvent(lastLoadData, $"failedToLoad_code_{error.Code}");
    }

    public override bool ShowAd(AdData ad)
    {
        if (!adUnit.IsReady)
        {
            IronSourceWrapper.Log($"{Name} ad is no longer available!");
            // The wrapper's LoadAd refuses an ad that isn't empty, so this is what allows a new
            // load.
            ad.SetEmpty();
            return false;
        }
        // The ad may report its end before Show returns, so this is set first.
        (canTrackImpressionEvent, completed) = (true, !PaysForWatching);
        // Set before Show too, or it could overwrite the state left by an ad that ended during the
        // call.
        adService.state = AdService.STATE_SHOWING_AD;
        adUnit.Show(ad.ad_location!.keyword.keyword);
        return true;
    }

    void OnClosed()
    {
        adService.AdCompleted(completed);
        Track(AdService.EVENT_FINISHED, impressionData);
        adService.SetAdEmpty(null, adType);
    }

    void OnDisplayFailed()
    {
        // Nothing was seen, so a late impression report must not be tracked as a show.
        canTrackImpressionEvent = false;
        adService.SetAdFailedToLoad(null, adType);
        adService.AdCompleted(false);
    }
}

sealed class InterstitialAd(string adUnitId, IMediationAds sdk, IronSourceWrapper adService)
    : FullScreenAd(AdData.TYPE_INTERSTITIAL, sdk.CreateInterstitial(adUnitId), sdk, adService)
{
    protected override string Name => "Interstitial";
    protected override string EventName => "Interstitial ad event";
    protected override bool PaysForWatching => false;
}

/// <summary>
/// Closing it early gives AdCompleted(false), because completed starts as false and only Rewarded
/// changes that.
/// </summary>
sealed class RewardedAd(string adUnitId, IMediationAds sdk, IronSourceWrapper adService)
    : FullScreenAd(AdData.TYPE_VIDEO, sdk.CreateRewarded(adUnitId), sdk, adService)
{
    protected override string Name => "Rewarded";
    protected override string EventName => "Rewarded video Event";
    protected override bool PaysForWatching => true;
}
