/*
 * Sends achievements as analytics events and keeps track of which completions have been sent. A
 * hatched baby or an upgraded house goes through Track, which sends its event and then lets
 * CheckAndReportCompletion compare the totals with the places at home. Report decides for each
 * completion whether to send it, and the flags it returns are stored in GameData. Opened locks and
 * daily bonuses are sent without that check.
 */
using Lumoria;
using Zindle;
using Zindlewood.Engine;

/// <summary>Reports what the player has achieved; each completion once for a saved game.</summary>
public static class AchievementsTracker
{
    const string Category = "Achievement_NoKeys2";

    /// <summary>Reports that the player has opened the way to an island or to one of its zones.</summary>
    public static void TrackAfterKeyUnlock(Island island, IslandZoneId zone)
    {
        var (babies, eggs, carried) = (GameData.GetHatchedBabiesCount(), GameData.GetFoundEggsCount(), GameData.GetCarryingItemsData().TotalItems);
        // Eggs and carried items count as found too: 3 babies, 2 eggs and 1 carried item are sent
        // as FoundBabies_6.
        var total = babies + eggs + carried;
        if (Config.VERBOSE_LOGS)
            Log.Info($"AchievementsTracker::TrackAfterKeyUnlock() {island}_{zone} !!!!!!!!!!!!!!!!!! total: {total} baby count: {babies}, eggcount: {eggs}, backpack: {carried}");
        if (!Config.TRACKING_ENABLED)
            return;
        GoogleAnalytics.TrackEvent(Category, "LockRemoved", $"{island}_{zone}");
        GoogleAnalytics.TrackEvent(Category, "LockRemoved", $"{island}_{zone}_FoundBabies_{total}");
    }

    public static void TrackAfterHatched(string name)
    {
        Track("BabyHatched", name);
        if (Config.VERBOSE_LOGS)
            Log.Info($"AchievementsTracker::TrackAfterHatched() !!!!!!!!!!!!!!!!!! {name}");
    }

    public static void TrackAfterHouseUpgraded(string name) => Track("HouseUpgraded", name);

    /// <summary>The first day's bonus comes by itself and is no achievement.</summary>
    [Asleep]
    public static void TrackDailyBonus(int day)
    {
        if (day == 1)
            return;
        if (Config.TRACKING_ENABLED)
            GoogleAnalytics.TrackEvent(Category, "DailyBonusClaimed", $"Day_{day}");
        if (Config.VERBOSE_LOGS)
            Log.Info($"AchievementsTracker::TrackDailyBonus Achievement, DailyBonusClaimed, Day_{day}");
    }

    /// <summary>
    /// With tracking off it returns before the check, so no completion is marked as reported
    /// without having been sent.
    /// </summary>
    static void Track(string action, string name)
    {
        if (!Config.TRACKING_ENABLED)
            return;
        GoogleAnalytics.TrackEvent(Category, action, name);
        CheckAndReportCompletion();
    }

    public static void CheckAndReportCompletion()
    {
        // Adults are added to the babies, so 10 babies and 2 adults fill 12 places.
        var (babies, upgrades, places) = (GameData.GetHatchedBabiesCount() + GameData.GetAdultsCount(), GameData.GetFullyUpgradedHousesCount(), HomeConfig.GetPlacesCount());
        var (allHatched, allUpgraded) = (babies >= places, upgrades >= places);
        if (Config.VERBOSE_LOGS)
            Log.Info($"<Checking total completion> babies:({babies} / {places}), all: {allHatched}. Upgrades: ({upgrades} / {places}), all: {allUpgraded}.");
        if (Config.TRACKING_ENABLED)
        {
            // Each flag goes in as it was and comes back updated, so it has to be stored before
            // SaveAchievements below.
            GameData.AllHatchedIsReported = Report("AllHatched", allHatched, GameData.AllHatchedIsReported);
            GameData.AllUpgradedIsReported = Report("AllUpgraded", allUpgraded, GameData.AllUpgradedIsReported);
            GameData.AllCompletedIsReported = Report("AllCompleted", allHatched && allUpgraded, GameData.AllCompletedIsReported);
        }
        GameData.SaveAchievements();
    }

    /// <summary>
    /// Sends only on the step from unreported to reached. The result stays true once it was true,
    /// so a total that falls and rises again sends nothing more.
    /// </summary>
    static bool Report(string action, bool isReached, bool isReported)
    {
        if (isReached && !isReported)
            GoogleAnalytics.TrackEvent(Category, action, "");
        return isReached || isReported;
    }
}
