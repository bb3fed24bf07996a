using Lumoria.Logging;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Tells the analytics how many ads a player has watched by the time of 30, 60, 120 and 300 minutes of play.</summary>
public static class AdsPerMinuteTracker
{
    const string AdsOverTimeSavedataKey = "AdsPerMinute";

    static readonly int[] minutesToTrack = [30, 60, 120, 300];
    static readonly PerGame<State> Current = new(() => new());

    /// <summary>True when ads have been counted since the installation's first run. Otherwise the numbers would be too low, so none are reported.</summary>
    public static bool IsEnabled => Current.Value.Data is { enabled: true };

    public static void Init()
    {
        if (!SavedData.initialized || Current.Value.IsInitialized)
            return;
        if (SavedData.first_run)
        {
            LumoLogger.Log("User first run, AdsPerMinuteTracker will be enabled.");
            Current.Value.Data = new(true);
        }
        else
            Current.Value.Data = AdsPerMinuteTrackerData.Parse(SavedData.GetJSON(AdsOverTimeSavedataKey));
        Current.Value.IsInitialized = true;
    }

    public static void Update()
    {
        if (!Current.Value.IsInitialized)
            Init();
        else if (Current.Value.Data is { enabled: true } data)
            foreach (var minutes in minutesToTrack)
                if (data.lastMinuteTracked < minutes && SavedData.total_play_time / 60 >= minutes)
                {
                    TrySendAdsWatchedEventUnique(minutes);
                    return;
                }
    }

    /// <summary>Reports the ads that were watched within a number of minutes; each number is reported once.</summary>
    public static void TrySendAdsWatchedEventUnique(int minutes)
    {
        if (Current.Value.Data is not { } data)
            return;
        MobileAnalytics.LogEvent($"ads_in_{minutes}_mins",
            ("rewardedWatched", data.CurrentRewarded), ("interstitialWatched", data.CurrentIntersitials), ("playableWatched", data.CurrentPlayables));
        data.lastMinuteTracked = minutes;
        SaveData();
    }

    public static void SaveData()
    {
        if (Current.Value.Data is { } data)
            SavedData.SetJSON(AdsOverTimeSavedataKey, data.ToSavedDataString());
    }

    public static void OnApplicationQuit() => SaveData();

    sealed class State
    {
        public bool IsInitialized;
        public AdsPerMinuteTrackerData? Data;
    }
}
