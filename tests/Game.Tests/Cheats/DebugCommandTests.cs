/*
 * Sends commands through an opened testers' console and checks their effect on saved data and on
 * the scene. Several tests do this in different scenes or before a scene is opened, because a
 * command must also work where its target isn't loaded. Restart or a later OpenHome then shows
 * that the effect was stored and not only displayed.
 */
using Lumoria;
using Zindle;

namespace Zindlewood.Game.Tests;

public class DebugCommandTests
{
    /// <summary>
    /// Evaluated anew on each use, so the same property shows the stages before and after a
    /// command.
    /// </summary>
    static IEnumerable<ResidentStatus> Stages => HomeConfig.Assignments.Select(static house => HomeRun.StageOf(house.BabyType));

    static void OpenHome(ConsoleRun game)
    {
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub);
        game.Open(Scenes.Home);
    }

    [Theory]
    [InlineData(nameof(Scenes.Intro))]
    [InlineData(nameof(Scenes.Home))]
    [InlineData(nameof(Scenes.Dressup))]
    public void Diamonds_come_in_every_scene(string scene)
    {
        using var game = new ConsoleRun();
        game.Open(scene);
        var before = GameData.GetWalletData().diamondCount;
        game.Command("adddiamonds");
        game.Command("adddiamonds please");
        // The 700 is the sum of both lines, the one with a needless word included.
        Assert.Equal(before + 700, GameData.GetWalletData().diamondCount);
        game.Restart();
        Assert.Equal(before + 700, GameData.GetWalletData().diamondCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Everybody_lives_in_a_house_at_home_whether_it_was_ever_seen_or_not(bool isAtHome)
    {
        using var game = new ConsoleRun();
        HomeRun.Carry(boxes: 1, PombyType.Zebra);
        if (isAtHome)
            OpenHome(game);
        // The parameter is adults, so this misspelt one must change nobody and only log what is
        // available.
        game.Command("unlockall adult");
        Assert.Contains(ResidentStatus.NOT_YET_FOUND, Stages);
        Assert.Contains(game.Texts("Logs"), static text => text.Contains("Available parameter: adults"));
        game.Command("unlockall");
        Assert.Contains(game.Texts("Logs"), static text => text.Contains("All creatures live at home, grown"));
        Assert.All(Stages, static stage => Assert.True(stage is ResidentStatus.GROWN or ResidentStatus.ADULT));
        // The egg carried since the start must be gone, as its creature now lives at home.
        Assert.Empty(GameData.GetAllCarryingEggData());
        game.Command("buildhouses");
        game.Run(2);
        // Away from home the houses can only be built in the data, so home is opened afterwards to
        // see them completed.
        if (!isAtHome)
            OpenHome(game);
        Assert.All(game.App.World.FindAll<Zindle.Home>(), static home => Assert.True(home.IsCompleted));

        game.Command("unlockall adults");
        Assert.All(Stages, static stage => Assert.Equal(ResidentStatus.ADULT, stage));
        game.Restart();
        Assert.All(Stages, static stage => Assert.Equal(ResidentStatus.ADULT, stage));
        Assert.Empty(GameData.GetAllCarryingEggData());
    }

    [Fact]
    public void Eggs_and_gift_boxes_need_no_patience()
    {
        using var game = new ConsoleRun();
        HomeRun.MoveIn(PombyType.Zebra, ResidentStatus.HATCHING, HouseStatus.Uncomplete);
        GameData.GetResidentData(PombyType.Zebra).SetDuration(3600);
        GameData.CreateHomeGiftBoxData(new("Jungle", Island.Jungle, 36060), default);
        OpenHome(game);
        game.Command("skiptimers");
        game.Run(2);
        Assert.Equal(ResidentStatus.WAITING_TO_HATCH, HomeRun.StageOf(PombyType.Zebra));
        // The box starts at 36060 and must end between 1 and 60, so the command takes off at least
        // 36000 but doesn't finish it. That is more than the egg's 3600, which therefore runs out.
        Assert.InRange(GameData.GetHomeIslandBoxes().Single().GetTimeRemaining, 1, 60);
    }

    [Fact]
    public void The_first_island_is_left_at_once()
    {
        using var game = new ConsoleRun();
        game.Command("skiptutorial");
        game.Open(Scenes.Tutorial);
        // The same command was already sent outside the tutorial. That must not keep this one from
        // leading home.
        game.Command("skiptutorial");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Home), atMost: 20);
    }
}
