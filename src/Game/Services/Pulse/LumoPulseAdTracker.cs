/*
 * Passes ad impressions and ad revenue on, unchanged, to the matching calls of DefaultEvents. It
 * keeps no state, so the calls may come in either order. Impression data may be missing for an
 * impression, but the signature demands it for revenue.
 */
namespace Lumoria.LumoPulsePackage;

/// <summary>Tells the analytics service of shown ads and what they earned.</summary>
public sealed class LumoPulseAdTracker : IOnTrackAdImpressionEvent, IOnTrackAdRevenueEvent
{
    public AnalyticsHelper.Trackers GetTracker() => AnalyticsHelper.Trackers.lumopulse;

    public void TrackAdImpressionEvent(string ad_network_title, string ad_type, string ad_impression_count, string keyword, ImpressionData? impression_data) =>
        DefaultEvents.TrackAdImpression(ad_network_title, ad_type, ad_impression_count, keyword, impression_data);

    public void TrackAdRevenueEvent(string ad_network_title, string ad_type, string ad_impression_count, string keyword, ImpressionData impression_data) =>
        DefaultEvents.TrackAdRevenue(ad_network_title, ad_type, ad_impression_count, keyword, impression_data);
}
