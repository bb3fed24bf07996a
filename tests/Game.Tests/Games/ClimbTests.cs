/*
 * Lets simulated children climb towers and compares how many reach the top, and how fast. Climb
 * sets up one game, hands the child functions that tell what to tap and when it's over, and
 * reports the outcome; the tests repeat it with many seeds. The last test does without a child and
 * taps left and right at a fixed pace.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>How children of several ages get up the towers.</summary>
public sealed class ClimbTests
{
    /// <summary>Lets a child climb a tower: whether it came to the top, and after how many seconds.</summary>
    static (bool IsAtTop, double Seconds) Climb(Child child, int seed, bool isFirst)
    {
        using var run = new HomeRun(seed);
        run.Settle(1, diamonds: 0);
        if (!isFirst)
            TowerTests.HasClimbed();
        // The seed picks the tower as well as the child's luck, so consecutive seeds go through
        // all levels in turn.
        TempDataManager.Instance.CurrentActivityState = (JumperLevels.Levels[seed % JumperLevels.Levels.Count].Activity, ActivityState.STATE_IN_PROGRESS);
        JumperData.Instance.JumpCountToComplete = 15;
        run.Open(Scenes.Jumper);
        run.Run(1);
        var (tower, start) = ((JumperPlayerController)MinigameBase.Instance!, run.App.Time.Now);
        // The climb is also over when the creature falls: then the camera stops following it.
        child.Play(run, new(seed), () => !tower.PlatformMaker.NextPlatformExists || !tower.Camera.IsFollowing, () => tower.PlatformMaker.NextPlatform?.Owner,
            () => run.PointOn(run.Find(tower.PlatformMaker.GetNextPlatformDirection() == ScreenPosition.Right ? nameof(ScreenPosition.Left) : nameof(ScreenPosition.Right))));
        return (!tower.PlatformMaker.NextPlatformExists, run.App.Time.Now - start);
    }

    /// <summary>
    /// Shares come in fortieths: at most .02 means that no blind climb may succeed, as a single one
    /// would be .025. Four needs 1 to 12 climbs of 40, and Seven 16 to 32.
    /// </summary>
    public static TheoryData<Child, float, float> Climbers => new()
    {
        { Child.Blind, 0, .02f },
        { Child.Four, .02f, .3f },
        { Child.Seven, .4f, .8f },
    };

    [Theory]
    [MemberData(nameof(Climbers))]
    public void Towers_are_for_children_who_look(Child child, float least, float most) =>
        Assert.InRange(Child.ShareWon(40, seed => Climb(child, seed, isFirst: false).IsAtTop), least, most);

    [Fact]
    public void Who_looks_is_up_first_on_the_very_first_climb_which_nobody_loses()
    {
        const int Climbs = 30;
        Assert.True(Seconds(Child.Blind) > 2 * Seconds(Child.Seven));

        static double Seconds(Child child) => Enumerable.Range(1, Climbs).AsParallel().Sum(seed =>
        {
            var (isAtTop, seconds) = Climb(child, seed, isFirst: true);
            Assert.True(isAtTop);
            // Each climb adds a thirtieth of its time, so the sum is the average.
            return seconds / Climbs;
        });
    }

    [Theory]
    [InlineData(.2f)]
    [InlineData(.4f)]
    [InlineData(.7f)]
    public void Who_taps_left_and_right_in_turn_gets_up_the_first_tower(float between)
    {
        using var run = new HomeRun();
        run.Settle(1, diamonds: 0);
        run.Open(Scenes.Jumper);
        run.Run(1);
        var maker = ((JumperPlayerController)MinigameBase.Instance!).PlatformMaker;
        var start = run.App.Time.Now;
        for (var taps = 0; maker.NextPlatformExists; taps++)
        {
            // Without this limit of 60 seconds of game time, a creature that gets no further would
            // keep the loop going forever.
            Assert.True(run.App.Time.Now - start < 60, $"{maker.PlatformsLeft} platforms are left");
            run.Tap(run.PointOn(run.Find(taps % 2 == 0 ? nameof(ScreenPosition.Left) : nameof(ScreenPosition.Right))));
            run.Run(between);
        }
    }
}
