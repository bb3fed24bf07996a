using Zindlewood.Engine;

namespace Lumoria.IronSourceMediation;

/// <summary>One type of ad that a mediation serves.</summary>
abstract class AdImplementation
{
    /// <summary>Seconds to wait for the message that says what a show has earned. After that, the show is reported without it.</summary>
    const double ImpressionWaitTime = 1;

    protected readonly string adType;
    protected readonly IMediationAds sdk;
    protected readonly IronSourceWrapper adService;
    double displayedAt = double.PositiveInfinity;

    protected AdImplementation(string adType, IMediationAds sdk, IronSourceWrapper adService)
    {
        (this.adType, this.sdk, this.adService) = (adType, sdk, adService);
        var executor = MainThreadExecutor.Instance!;
        sdk.ImpressionReady.Add(impression => executor.Execute(() => OnImpressionReady(impression.ToBaseImpressionData())));
    }

    /// <summary>The mediation's last report about what a show has earned, whichever ad it was about.</summary>
    protected ImpressionData? impressionData { get; private set; }

    /// <summary>True when a show has begun that the analytics don't know of yet.</summary>
    protected bool canTrackImpressionEvent { get; set; }

    public abstract bool LoadAd(AdData ad, AdPreferences preferences);

    public abstract bool ShowAd(AdData ad);

    protected void OnAdDisplayed()
    {
        adService.AdStarted();
        displayedAt = App.Current.Time.RealNow;
    }

    public void Update()
    {
        if (App.Current.Time.RealNow - displayedAt >= ImpressionWaitTime)
            TryTrackEvent(null);
    }

    void OnImpressionReady(ImpressionData data)
    {
        impressionData = data;
        TryTrackEvent(data);
    }

    void TryTrackEvent(ImpressionData? data)
    {
        displayedAt = double.PositiveInfinity;
        if (!canTrackImpressionEvent)
            return;
        canTrackImpressionEvent = false;
        IronSourceWrapper.Log($"AdImplementation tracking impression event for {adType}, Impression Data is null: {data is null}");
        Track(AdService.EVENT_SHOW, data);
    }

    protected void Track(string event_type, ImpressionData? data) => adService.TrackEvent(event_type, adService.location_showing, adType, data, true);
}
