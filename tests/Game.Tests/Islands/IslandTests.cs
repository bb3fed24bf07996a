/*
 * Plays whole visits to the islands, from the ship's landing to the voyage home, through taps,
 * drags and walks in a HomeRun that xUnit makes anew for each test. Most tests first settle the
 * player's data and add a BareIsland, then open the scene and wait until the creature is free,
 * because only then do position and input mean anything. Places are looked up by name on the map,
 * so the tests follow when a map is redrawn. BarrenIsland serves the one test in which an island
 * fails to begin.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class IslandTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Is built from Islands.All, so a new island is tested without a change here. PortalTests
    /// draws its cases from it too, so a filter added here also takes cases away there.
    /// </summary>
    public static TheoryData<Island> AllButHome => [.. Islands.All.Keys.Where(island => island != Island.Home)];

    [Theory]
    [MemberData(nameof(AllButHome))]
    public void The_creature_lands_walks_is_heard_stays_and_sails_home(Island island)
    {
        var (scene, ground) = (Islands.All[island].Scene, Islands.All[island].Surface);
        BareIsland.AddTo(game, island);
        var (dock, start) = (Point("ship-exit"), Point("start"));
        game.Settle(Vector3.Zero, diamonds: 0);
        // The saved place is in the open sea, where no creature can stand, so the ship brings it ashore.
        GameData.SetPlayerData(new() { lastScene = scene.ToString(), lastSeenPosition = new(500, 0, 500), worldSceneVisitCount = 2 });
        GameData.SaveCharacter();

        game.StartPlaying(scene);
        game.WaitForFreedom();
        Assert.False(LoadingCanvas.Instance!.IsOverlayPresent);
        Assert.Equal(island, TempDataManager.Instance.CurrentIsland);
        // Single also demands that exactly one entrance of the scene uses the ship; none or two
        // would throw.
        var landing = game.App.World.FindAll<IslandEnterPoint>().Single(point => point.UseShip);
        Assert.InRange(Vector3.Distance(game.Player.Position, landing.Place.Position), 0, .1f);

        game.Walk(start);
        Assert.StartsWith("actions/CharacterFootstep" + ground, game.App.Sound.Of(game.Player.Owner).Clip?.Name);
        // The place is noted only when the creature stands still, because after the restart it
        // must be found at exactly this position, with no tolerance.
        game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE);
        var here = game.Player.Position;

        game.Restart();
        BareIsland.AddTo(game, island);
        game.StartPlaying(scene);
        game.WaitForFreedom();
        Assert.Equal(here, game.Player.Position);

        // The ship doesn't take a creature along that has only just come.
        game.Run(3);
        var ship = game.Find("Ship").Place.Position;
        // Taps two units from the ship's middle, on the side that faces the dock. With the dock at
        // x = 10 and the ship at x = 4, the sign is 1 and the tap goes to x = 6.
        game.Tap(HomeRun.PointOfGround(ship + new Vector3(2 * MathF.Sign(dock.X - ship.X), 2, 0)));
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Transition), atMost: 20);
        game.Run(3);
        game.Tap("island-home");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Home), atMost: 20);
        game.WaitForFreedom();
        Assert.InRange(Vector3.Distance(game.Player.Position, BareIsland.PointOn(game, Island.Home, "ship-exit")), 0, .1f);

        Vector3 Point(string place) => BareIsland.PointOn(game, island, place);
    }

    [Fact]
    public void Who_leans_on_the_rail_comes_off_the_bridge_all_the_same()
    {
        game.Settle(Vector3.Zero, diamonds: 0);
        // Comes before the scene opens, so that the zone behind the bridge is already unlocked
        // when the creature gets there.
        GameData.GetIslandData(Island.Jungle)!.GetIslandZoneData(IslandZoneId.Sub1).Unlock();
        BareIsland.AddTo(game, Island.Jungle);
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
        var gate = BareIsland.PointOn(game, Island.Jungle, "lock-sub1");
        // The creature starts five units on one side of the gate and must get more than two beyond
        // it: with the gate at z = 40, from 45 to below 38.
        game.Player.Place.Position = gate + new Vector3(0, 0, 5);
        game.Run(1);
        game.Press(HomeRun.PointOfGround(game.Player.Position));
        // The finger is pressed on the creature and drawn away without being lifted, so the
        // creature is steered for the whole run.
        game.Move(new Vector2(900, 160));
        game.RunUntil(() => game.Player.Position.Z < gate.Z - 2, atMost: 5);
    }

    [Fact]
    public void Whoever_was_last_seen_in_a_bay_comes_by_ship()
    {
        game.Settle(Vector3.Zero, diamonds: 0);
        GameData.GetPlayerData().lastScene = nameof(Scenes.Desert);
        BareIsland.AddTo(game, Island.Desert);
        game.StartPlaying(Scenes.Desert);
        game.WaitForFreedom();
        Assert.InRange(Vector3.Distance(game.Player.Position, BareIsland.PointOn(game, Island.Desert, "ship-exit")), 0, .1f);
    }

    [Theory]
    [InlineData(Island.Ice, "snow-fort")]
    [InlineData(Island.Ice, "ice-fisher")]
    [InlineData(Island.Fairytale, "snail")]
    public void What_looks_alive_answers_a_finger_and_is_met_from_beside(Island island, string name)
    {
        BareIsland.AddTo(game, island);
        game.Visit(island, "start", Vector3.Zero);
        var thing = game.Find("Scenery").Children.First(thing => thing.Name == name);
        // Three units aside and seven in front, so stopping where it stands doesn't pass: the
        // creature has to cover more than six units in z to end beside the thing.
        game.Player.Place.Position = thing.Place.Position + new Vector3(3, 0, -7);
        game.Run(2);
        var leaves = thing.Children[0].Place;
        var rest = (leaves.LocalScale, leaves.LocalAngle);
        game.Tap(thing);
        game.Run(.1f);
        // Scale and angle are compared as a pair, so a change in either one counts as an answer.
        Assert.NotEqual(rest, (leaves.LocalScale, leaves.LocalAngle));
        game.Run(2);
        var beside = game.Player.Position - thing.Place.Position;
        Assert.True(MathF.Abs(beside.X) > 3 && MathF.Abs(beside.Z) < 1, $"The creature stops {beside} from the {name}");
    }

    [Theory]
    [InlineData(Island.Jungle, Scenes.Home)]
    [InlineData(Island.Home, Scenes.Intro)]
    public void An_island_that_cannot_begin_lets_the_player_go_on_elsewhere(Island island, Scenes refuge)
    {
        game.Expect("nothing grows here");
        var scene = Islands.All[island].Scene;
        // Goes by the island's own scene name, so StartPlaying runs into the barren island by the
        // usual way.
        game.App.Scenes.Add(scene.ToString(), () => new BarrenIsland(island));
        game.Settle(Vector3.Zero, diamonds: 0);
        GameData.SetPlayerData(new() { lastScene = scene.ToString() });

        game.StartPlaying(scene);
        game.RunUntil(() => game.App.Scenes.Active?.Name == refuge.ToString());
        game.RunUntil(() => !LoadingCanvas.Instance!.IsOverlayPresent);
        game.Run(2);
        // Shows that the refuge can really be used: the intro must offer its Play button, and any
        // other scene must set the creature free.
        if (refuge == Scenes.Intro)
            game.Tap("Play");
        else
            game.WaitForFreedom();
    }

    /// <summary>
    /// Gets through composing like any other island and fails only when its start is set up, with
    /// the very text that the test expects.
    /// </summary>
    sealed class BarrenIsland(Island island) : IslandScene(island)
    {
        protected override IslandStart AddSpecials(World world, Map map, EntrancesController entrances) => new Start { Entrances = entrances };

        sealed class Start : IslandStart
        {
            protected override void SetUp() => throw new InvalidOperationException("nothing grows here");
        }
    }
}
