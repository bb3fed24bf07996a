/*
 * Lets AnalyticsHelper tell listeners about ads: a class implements the interfaces for the events
 * it wants, joins the matching lists, and names by GetTracker the flag that selects it.
 */
namespace Lumoria;

public interface IOnTrackAdImpressionEvent
{
    AnalyticsHelper.Trackers GetTracker();
    void TrackAdImpressionEvent(string ad_network_title, string ad_type, string ad_impression_count, string keyword, ImpressionData? impression_data);
}

public interface IOnTrackAdRevenueEvent
{
    AnalyticsHelper.Trackers GetTracker();
    /// <summary>
    /// AnalyticsHelper doesn't call this without impression data, hence the non-null parameter.
    /// </summary>
    void TrackAdRevenueEvent(string ad_network_title, string ad_type, string ad_impression_count, string keyword, ImpressionData impression_data);
}

public interface IOnTrackAdDayImpressionEvents
{
    AnalyticsHelper.Trackers GetTracker();
    void TrackAdDayImpressionEvents(int days_since_install, string ad_network_title, string ad_type, string ad_impression_count);
}
