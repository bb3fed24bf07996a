using Lumoria;
using Zindle;

/// <summary>Reports what the player has achieved; each completion once for a saved game.</summary>
public static class AchievementsTracker
{
    const string CATEGORY = "Achievement_NoKeys2";

    public static void TrackAfterHatched(string name) => Track("BabyHatched", name);

    public static void TrackAfterHouseUpgraded(string name) => Track("HouseUpgraded", name);

    static void Track(string action, string name)
    {
        if (!Config.TRACKING_ENABLED)
            return;
        GoogleAnalytics.TrackEvent(CATEGORY, action, name);
        CheckAndReportCompletion();
    }

    public static void CheckAndReportCompletion()
    {
        var allHatched = GameData.GetHatchedBabiesCount() + GameData.GetAdultsCount() >= HomeConfig.GetTotalBabiesCount();
        var allUpgraded = GameData.GetFullyUpgradedHousesCount() == HomeConfig.GetHousesCount();
        if (Config.TRACKING_ENABLED)
        {
            GameData.AllHatchedIsReported = Report("AllHatched", allHatched, GameData.AllHatchedIsReported);
            GameData.AllUpgradedIsReported = Report("AllUpgraded", allUpgraded, GameData.AllUpgradedIsReported);
            GameData.AllCompletedIsReported = Report("AllCompleted", allHatched && allUpgraded, GameData.AllCompletedIsReported);
        }
        GameData.SaveAchievements();
    }

    static bool Report(string action, bool isReached, bool isReported)
    {
        if (isReached && !isReported)
            GoogleAnalytics.TrackEvent(CATEGORY, action, "");
        return isReached || isReported;
    }
}
