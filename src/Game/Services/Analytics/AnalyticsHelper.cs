/*
 * Filters ad events and hands them to the listeners in three lists. TrackAdImpressions takes shows
 * and feeds both the impression and the day listeners, while TrackAdRevenueEvents takes revenue
 * reports. A listener is told if the caller's tracker flags contain its own, and each listener
 * runs in its own Guard.Call. The tracking methods only read the stored count, so
 * IncreaseAdImpressionCounter has to run before them for the current ad to be included.
 */
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Tells the analytics packages about shown ads, and counts them.</summary>
public static class AnalyticsHelper
{
    /// <summary>
    /// Combined as bits, so each value must be a distinct power of two. Firebase with lumopulse is
    /// 1 + 4 = 5, which contains flag 1 but not flag 2, so singular listeners are skipped.
    /// </summary>
    [Flags]
    public enum Trackers { firebase = 1, singular = 2, lumopulse = 4 }

    public const Trackers ALL_TRACKERS = Trackers.firebase | Trackers.singular | Trackers.lumopulse;
    public const string TOTAL_ADS_SHOWED_SAVE_KEY = "total_ads_finished";

    static readonly PerGame<Lists> Current = new(() => new());

    public static List<IOnTrackAdImpressionEvent> onTrackAdImpressionEvents => Current.Value.Impressions;
    public static List<IOnTrackAdRevenueEvent> onTrackAdRevenueEvents => Current.Value.Revenues;
    public static List<IOnTrackAdDayImpressionEvents> onTrackAdDayImpressionEvents => Current.Value.Days;

    public static void IncreaseAdImpressionCounter() =>
        SavedData.SetInt(TOTAL_ADS_SHOWED_SAVE_KEY, SavedData.GetInt(TOTAL_ADS_SHOWED_SAVE_KEY) + 1);

    public static void TrackAdImpressions(string ad_network_title, string ad_event_type, AdLocation? ad_location, string ad_type, ImpressionData? impression_data, Trackers trackers)
    {
        if (ad_type == AdData.TYPE_PANEL || ad_event_type != AdService.EVENT_SHOW)
            return;
        var count = SavedData.GetInt(TOTAL_ADS_SHOWED_SAVE_KEY).ToString();
        TrackAdImpressionEvent(ad_network_title, ad_type, count, KeywordOf(ad_location), trackers, impression_data);
        TrackAdDayImpressionEvents(ad_network_title, ad_type, count, trackers);
    }

    public static void TrackAdImpressionEvent(string ad_network_title, string ad_type, string ad_impression_count, string keyword, Trackers trackers, ImpressionData? impression_data)
    {
        // This walks the list itself and not a copy, so adding or removing a listener from inside
        // a callback would break the loop.
        foreach (var listener in onTrackAdImpressionEvents)
            Guard.Call(() =>
            {
                var tracker = listener.GetTracker();
                if (trackers.HasFlag(tracker))
                    listener.TrackAdImpressionEvent(ad_network_title, ad_type, ad_impression_count, keyword, impression_data);
                // Stands outside the flag check, so a lumopulse listener triggers this for
                // full-screen ads even when trackers leaves it out.
                if (tracker == Trackers.lumopulse && CheckAdType(ad_type))
                    AdServices.InvokeImpressionEvent();
            }, listener);
    }

    public static void TrackAdDayImpressionEvents(string ad_network_title, string ad_type, string ad_impression_count, Trackers trackers)
    {
        if (SavedData.first_launch_timestamp <= 0)
            return;
        // A day has 86400 seconds, so both sides are days since 1970. The sign is tested before
        // the cast to int, because -0.5 would be cut to 0 and pass for the first day; 1.7 becomes
        // 1.
        var days = (App.Current.Time.UtcNow - DateTime.UnixEpoch).TotalDays - SavedData.first_launch_timestamp / 86400;
        if (days < 0)
            return;
        foreach (var listener in onTrackAdDayImpressionEvents)
            Guard.Call(() =>
            {
                if (trackers.HasFlag(listener.GetTracker()))
                    listener.TrackAdDayImpressionEvents((int)days, ad_network_title, ad_type, ad_impression_count);
            }, listener);
    }

    public static void TrackAdRevenueEvents(string ad_network_title, string ad_event_type, AdLocation? ad_location, string ad_type, ImpressionData? impression_data, Trackers trackers)
    {
        // Panels pass here, unlike in TrackAdImpressions. The null test lets listeners take the
        // data as non-null.
        if (ad_event_type != AdService.EVENT_REVENUE || impression_data is null)
            return;
        var count = SavedData.GetString(TOTAL_ADS_SHOWED_SAVE_KEY, "")!;
        foreach (var listener in onTrackAdRevenueEvents)
            Guard.Call(() =>
            {
                if (trackers.HasFlag(listener.GetTracker()))
                    listener.TrackAdRevenueEvent(ad_network_title, ad_type, count, KeywordOf(ad_location), impression_data);
            }, listener);
    }

    /// <summary>True for ads that fill the screen.</summary>
    public static bool CheckAdType(string ad_type) =>
        ad_type is AdData.TYPE_INTERSTITIAL or AdData.TYPE_INTERSTITIAL_VIDEO or AdData.TYPE_VIDEO or AdData.TYPE_PLAYABLE;

    static string KeywordOf(AdLocation? location) => location?.keyword.keyword ?? "";

    sealed class Lists
    {
        public readonly List<IOnTrackAdImpressionEvent> Impressions = [];
        public readonly List<IOnTrackAdRevenueEvent> Revenues = [];
        public readonly List<IOnTrackAdDayImpressionEvents> Days = [];
    }
}
