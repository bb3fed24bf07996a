namespace Lumoria;

// What a network reports about its ads, and what it can ask about them.
public abstract partial class AdService
{
    // Without a key, each of these means every ad of the type.
    public void SetAdLoaded(string? key, string type) => ForEach(key, type, static ad => ad.SetLoaded());
    public void SetAdCached(string? key, string type) => ForEach(key, type, static ad => ad.SetCached());
    public void SetAdEmpty(string? key, string type) => ForEach(key, type, static ad => ad.SetEmpty());
    public void SetAdFailedToLoad(string? key, string type) => ForEach(key, type, static ad => ad.SetFailedToLoad());

    /// <summary>Changes nothing: an ad that was shown is reported as empty.</summary>
    public void SetAdShown(string? key, string type) { }

    /// <summary>The load state of an ad, or -1 when the network has none like it.</summary>
    public int GetAdState(string? key, string type) => ads.Find(ad => Matches(ad, key, type))?.state ?? -1;

    void ForEach(string? key, string type, Action<AdData> change)
    {
        foreach (var ad in ads)
            if (Matches(ad, key, type))
                change(ad);
    }

    static bool Matches(AdData ad, string? key, string type) => ad.type == type && (key is null || ad.key == key);

    public void SetAdImpressionRate(AppConfigAdImpressionRate? rate) => ad_impression_rate = rate;

    /// <summary>Gives what one show of this type of ad earns in the player's country; false when the configuration doesn't say.</summary>
    public bool TryGetImpressionRate(string ad_type, out double rate)
    {
        double? known = ad_impression_rate is not { } rates ? null : ad_type switch
        {
            AdData.TYPE_INTERSTITIAL => rates.interstitial,
            AdData.TYPE_INTERSTITIAL_VIDEO => rates.interstitial_video,
            AdData.TYPE_STATIC => rates.@static,
            AdData.TYPE_VIDEO => rates.video,
            AdData.TYPE_BANNER => rates.banner,
            AdData.TYPE_MORE_APPS => rates.more_apps,
            AdData.TYPE_PANEL => rates.panel,
            AdData.TYPE_PLAYABLE => rates.playable,
            _ => null,
        };
        rate = known ?? 0;
        return known is not null;
    }

    /// <summary>Counts what happened to an ad and tells the analytics about it.</summary>
    public void TrackEvent(string event_type, AdLocation? location, string ad_type, ImpressionData? impression_data = null, bool track_to_third_parties = false)
    {
        if (event_type == "" || ad_type == "" || title == "" || (event_type == EVENT_REQUEST && AppConfig.settings is not { ad_requests_tracker_enabled: true }))
            return;
        UpdateSessionAdStats(event_type, ad_type);
        if (event_type == EVENT_SHOW)
            AnalyticsHelper.IncreaseAdImpressionCounter();
        if (track_to_third_parties)
            AnalyticsHelper.TrackAdImpressions(title, event_type, location, ad_type, impression_data, AnalyticsHelper.ALL_TRACKERS);
        var (source, keyword) = (impression_data?.ad_source ?? "", location?.keyword.keyword ?? "");
        if (event_type == EVENT_REVENUE)
            AnalyticsHelper.TrackAdRevenueEvents(title, event_type, location, ad_type, impression_data, AnalyticsHelper.ALL_TRACKERS);
        else if (event_type == EVENT_CLICK)
            LumoPulseListener.TrackAdClick(title, source, ad_type, keyword);
        else if (event_type == EVENT_FINISHED)
            LumoPulseListener.TrackAdFinished(title, source, ad_type, keyword);
    }

    /// <summary>Tells the analytics how a load went; the reason is null when it went well.</summary>
    public void TrackLumopulseAdLoadEvent(AdData? ad, string? loadFailReason)
    {
        if (ad is not null)
            LumoPulseListener.TrackAdLoaded(ad.LoadTimeInMS, ad.state == AdData.STATE_LOADED, loadFailReason, ad.attempt, title, ad.type);
    }

    protected static void UpdateSessionAdStats(string event_type, string ad_type)
    {
        if (event_type == EVENT_SHOW)
            AdServices.Shown.Count(ad_type);
    }
}
