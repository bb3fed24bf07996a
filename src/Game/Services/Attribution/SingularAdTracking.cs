/*
 * Sends each shown ad to the wrapper as a counted event and, when impression data came with it,
 * reports the revenue to the wrapper's Sdk.
 */
namespace Lumoria;

/// <summary>Tells the attribution service about shown ads and what they were worth.</summary>
sealed class SingularAdTracking(SingularWrapper singular) : IOnTrackAdImpressionEvent, IOnTrackAdDayImpressionEvents
{
    public AnalyticsHelper.Trackers GetTracker() => AnalyticsHelper.Trackers.singular;

    public void TrackAdImpressionEvent(string ad_network_title, string ad_type, string ad_impression_count, string keyword, ImpressionData? impression_data)
    {
        singular.TrackAdImpressionEvent(ad_network_title, ad_type, ad_impression_count);
        // Sdk is read at each call, so a service put in later is used from then on.
        if (impression_data is { } data)
            singular.Sdk.AdRevenue(data.ad_platform, data.currency, data.value, Known(
                ("ad_unit_id", data.ad_unit_id), ("ad_unit_name", data.ad_unit_name), ("impression_id", data.impression_id),
                ("network_name", data.ad_source), ("placement_name", data.ad_placement), ("ad_type", data.ad_format)));
    }

    /// <summary>
    /// Drops pairs with an empty value and keeps the order of the rest: if only ad_unit_name is
    /// empty, five of the six go out.
    /// </summary>
    static (string, string)[] Known(params (string Key, string Value)[] details) => Array.FindAll(details, static detail => detail.Value != "");

    /// <summary>
    /// The milestone depends on days and count alone, so network and type aren't passed on.
    /// </summary>
    public void TrackAdDayImpressionEvents(int days_since_install, string ad_network_title, string ad_type, string ad_impression_count) =>
        singular.TrackAdFirst24hImpressions(days_since_install, ad_impression_count);
}
