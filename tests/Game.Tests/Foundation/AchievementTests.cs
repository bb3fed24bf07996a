/*
 * Moves in all but the first of the creatures whose house has a picture, then that one too, and
 * expects the three completion flags to change only at the end. The tracker has to be called after
 * each stage before the flags are read.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

public class AchievementTests
{
    [Fact]
    public void All_friends_are_found_when_everybody_who_has_a_house_on_the_map_is()
    {
        using var game = new HomeRun();
        var friends = HomeConfig.Assignments.Where(static house => house.Picture is not null).Select(static house => house.BabyType).ToList();
        foreach (var friend in friends.Skip(1))
            HomeRun.MoveIn(friend);
        AchievementsTracker.CheckAndReportCompletion();
        Assert.False(GameData.AllHatchedIsReported || GameData.AllUpgradedIsReported || GameData.AllCompletedIsReported);
        HomeRun.MoveIn(friends[0]);
        AchievementsTracker.CheckAndReportCompletion();
        Assert.True(GameData.AllHatchedIsReported && GameData.AllUpgradedIsReported && GameData.AllCompletedIsReported);
    }
}
