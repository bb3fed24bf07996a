/*
 * Drives a HatchBotDock and its robot on the shore, with a dock built in code and callbacks in
 * place of a house. One test follows the whole path: the robot fetches the egg, incubates it,
 * reports it ready and hatches it after taps. The other enters with an egg that is ready and calls
 * the steps itself. In both, SpawnHatchBot has to come before any command to the robot.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public class HatchRobotTests
{
    [Fact]
    public void The_robot_fetches_an_egg_keeps_it_warm_and_lets_it_be_tapped_open()
    {
        using var game = new HomeRun();
        game.StartAtTheShore();
        var here = game.Player.Position + new Vector3(-4, 0, 2);
        var place = game.App.World.Create("Dock");
        place.Place.Position = here;
        var dock = place.Add(new HatchBotDock { PathToBridge = [here + new Vector3(-4, 0, 0), here + new Vector3(-4, 0, 3)] });
        // Announces the message before the call that causes it. With no robot yet, RetrieveEgg
        // only reports this and the test goes on.
        game.Expect("HatchBot was not initialized before command: RetrieveEgg");
        dock.RetrieveEgg();

        var koala = new ResidentData("Koala");
        koala.SetDuration(20);
        List<string> told = [];
        dock.SpawnHatchBot(koala, null, () =>
        {
            told.Add("begin");
            // Records when the warming began, so that the koala's 20 seconds have a start. The
            // wait of 22 below leaves two to spare.
            koala.RecordTimeStamp();
        }, () => told.Add("ready"), () => told.Add("hatched"), rendezvous: null);
        dock.RetrieveEgg();
        var robot = dock.CurrentHatchBot!;
        game.RunUntil(() => robot.CurrentState == HatchbotState.Incubating, atMost: 15);
        Assert.True(Vector3.Distance(here, robot.Place.Position) < .1f);
        game.RunUntil(() => robot.CurrentState == HatchbotState.IncubationComplete, atMost: 22);
        Assert.Equal(["begin", "ready"], told);

        game.Tap("Hatchbot9000");
        game.RunUntil(() => robot.CurrentState == HatchbotState.Hatching);
        for (var taps = 0; taps < 5; taps++)
        {
            // Still only "begin" and "ready" before each tap, so the egg may not hatch before the
            // fifth.
            Assert.Equal(2, told.Count);
            game.Tap("Hatchbot9000");
            game.Run(.6f);
        }
        Assert.Equal("hatched", told[^1]);
        game.Run(2);
        Assert.False(game.IsThere("Hatchbot9000"));
        game.WaitForFreedom();
    }

    [Fact]
    public void The_robot_goes_on_with_an_egg_that_is_ready_and_can_be_told_every_step()
    {
        using var game = new HomeRun();
        game.StartAtTheShore();
        var place = game.App.World.Create("Dock");
        place.Place.Position = game.Player.Position + new Vector3(-4, 0, 2);
        // The path can be empty because ResumeHatching starts with the egg already at the dock and
        // nothing is fetched.
        var dock = place.Add(new HatchBotDock { PathToBridge = [] });
        var (isReady, hasHatched) = (false, false);
        dock.SpawnHatchBot(new ResidentData("Zebra"), () => isReady = true, () => hasHatched = true, rendezvous: null);
        dock.SetHouseType(HomeType.Jungle);
        dock.ResumeHatching();
        var robot = dock.CurrentHatchBot!;
        // No frame has run since ResumeHatching, so the ready callback, the house type and the
        // state must all be set within the calls.
        Assert.Equal((true, HomeType.Jungle, HatchbotState.IncubationComplete), (isReady, robot.HomeType, robot.CurrentState));

        // Shuts out taps only: the tap changes nothing, while BeginHatching called from code still
        // works.
        robot.CanClick = false;
        game.Tap("Hatchbot9000");
        Assert.Equal(HatchbotState.IncubationComplete, robot.CurrentState);
        robot.BeginHatching();
        var egg = robot.GetInChildren<HatchBot9000Egg>()!;
        egg.Crack();
        egg.Hatch();
        game.Run(.3f);
        Assert.True(hasHatched);
        game.RunUntil(() => robot.IsGone, atMost: 4);
    }
}
