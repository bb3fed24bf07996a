/*
 * Follows the raft from the jungle's jetty through the ride to its end at home or back in the
 * jungle. The constructor settles a player with 5 diamonds, against which the later balances are
 * compared. Tests of the whole way use GoAboard, ComeNearJetty or TapRaft to get to the ride and
 * GiveUp to leave it, while those of single rules open the raft scene directly and act on Ride.
 * Ride and Shown are read anew at each use, because every opened raft scene brings another
 * controller.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>The way home on a raft.</summary>
public sealed class RaftTests : IDisposable
{
    readonly HomeRun game = new();

    public RaftTests() => game.Settle(1, diamonds: 5);

    public void Dispose() => game.Dispose();

    static RaftGameController Ride => RaftGameController.GetInstance!;
    /// <summary>
    /// The obstacle at which the hand points, or null while there is no hand.
    /// </summary>
    static RigidObstacle? Shown => (RigidObstacle?)Ride.Shown;

    /// <summary>Walks to the jungle's jetty, where the ride begins.</summary>
    void GoAboard()
    {
        var jetty = game.App.Resources.Get<Map>("maps/jungle")!.Point("raft");
        // Seven units away is too far for a ride to begin by itself, so it's the walk that starts
        // it.
        GameData.SetPlayerData(new() { lastScene = nameof(Scenes.Jungle), lastSeenPosition = jetty - new Vector3(7, 0, 1) });
        game.Teach(TutorialTypes.TreasureMap);
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
        game.Run(3);
        game.Walk(jetty, near: 4);
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Raft), atMost: 10);
    }

    /// <summary>Leaves the ride, which takes the creature back to the jungle.</summary>
    void GiveUp()
    {
        game.Tap("Pause");
        game.Run(1);
        game.Tap("Leave");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Jungle), atMost: 15);
        game.WaitForFreedom();
    }

    [Fact]
    public void Who_clears_the_river_rides_home_with_a_diamond()
    {
        GoAboard();
        // Only the end of the ride is awaited here, whether won or lost; the diamond counted below
        // proves the win.
        RaftRideTests.Steer(game, Child.Seven, seed: 1, static () => Ride.IsOver);
        game.RunUntil(static () => LoadingCanvas.Instance is { IsOverlayPresent: true }, atMost: 5);
        // The raft is checked as soon as the loading picture covers the screen, while the ride's
        // scene is still there. It must not have passed the middle, which is at 0.
        Assert.True(Ride.PlayerRef.Place.Position.X < 0, "An empty river is nothing to look at");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Home), atMost: 15);
        game.WaitForFreedom();
        // The ride home ends the visit to the jungle, as the ship would.
        Assert.Equal((6, 1), (game.Diamonds, GameData.GetIslandData(Island.Jungle)!.GetIslandZoneData(IslandZoneId.Main).visitCount));
    }

    [Fact]
    public void Hasty_taps_on_the_raft_begin_a_ride_also_for_who_has_just_had_one()
    {
        GameData.SetPlayerData(new() { lastScene = nameof(Scenes.Jungle), lastSeenPosition = new(60, 0, -5), worldSceneVisitCount = 2 });
        game.Teach(TutorialTypes.TreasureMap);
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
        TapRaft();
        GiveUp();
        // For two seconds after the return, none of the earlier taps may start another ride. Then
        // new taps must.
        game.Run(2);
        Assert.Equal(nameof(Scenes.Jungle), game.App.Scenes.Active?.Name);
        TapRaft();
    }

    /// <summary>Opens the jungle with the creature this far from the jetty, and answers where the jetty is.</summary>
    Vector3 ComeNearJetty(Vector3 away)
    {
        var jetty = game.App.Resources.Get<Map>("maps/jungle")!.Point("raft");
        // The offset is subtracted, so a positive X puts the creature to the left of the jetty.
        GameData.SetPlayerData(new() { lastScene = nameof(Scenes.Jungle), lastSeenPosition = jetty - away, worldSceneVisitCount = 2 });
        game.Teach(TutorialTypes.TreasureMap);
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
        return jetty;
    }

    [Fact]
    public void Whoever_taps_the_jetty_from_afar_sees_the_creature_go_there_first()
    {
        var jetty = ComeNearJetty(new(14, 0, 0));
        // The watch has to begin before the tap, or it would miss the star that the tap brings up.
        using var watch = game.Watch();
        game.Tap(HomeRun.PointOfGround(jetty));
        var nearest = float.PositiveInfinity;
        game.RunUntil(() =>
        {
            // The creature may be gone while the scenes change, so the distance is taken only
            // while it exists. It starts at 14 and has to fall to .1 before the raft scene is
            // there.
            if (Character.Instance is { } creature)
                nearest = Math.Min(nearest, Vector3.Distance(creature.Position, jetty));
            return game.App.Scenes.Active?.Name == nameof(Scenes.Raft);
        }, atMost: 10);
        Assert.InRange(nearest, 0, .1f);
        watch.Saw("Exit/effects/star", atLeast: .5f, size: 60);
    }

    [Fact]
    public void Whoever_still_taps_the_map_when_the_raft_takes_him_is_free_after_the_ride()
    {
        var jetty = ComeNearJetty(new(7, 0, 1));
        game.Tap(HomeRun.PointOfGround(jetty));
        // Waits for the moment at which the creature is no longer the player's to steer, then taps
        // the map into the beginning departure.
        game.RunUntil(static () => Hold.Keeps(Control.Creature), atMost: 8);
        game.Tap("Buttons/Map");
        game.RunUntil(() => RaftGameController.GetInstance is not null && game.IsThere("Pause"), atMost: 8);
        game.Run(2);
        // The check is in here: GiveUp waits for freedom, which wouldn't come if the tap on the
        // map still held something.
        GiveUp();
    }

    /// <summary>Taps the raft six times at the same point of the screen, even if the picture moves meanwhile, and waits for the ride.</summary>
    void TapRaft()
    {
        var at = game.PointOn(game.Find("Raft"));
        for (var taps = 0; taps < 6; taps++)
        {
            game.Tap(at);
            game.Run(.1f);
        }
        // A controller alone isn't enough, as the tests go on to tap the Pause button.
        game.RunUntil(() => RaftGameController.GetInstance is not null && game.IsThere("Pause"), atMost: 5);
        game.Run(2);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(720, 1280)]
    [InlineData(1600, 700)]
    public void A_ride_can_be_ended_in_any_window(int width, int height)
    {
        game.Open(Scenes.Raft);
        game.App.Screen.Resize(width, height);
        // The child plays only until the diamond appears, so that the test itself can tap it.
        RaftRideTests.Steer(game, Child.Seven, seed: 1, static () => FindDiamond() is not null);
        // Gives the diamond time to drift in. In a window 1280 wide, the raft then has to be
        // between 230 and 512 pixels, and the diamond between 704 and 1024.
        game.Run(8);
        var diamond = FindDiamond()!;
        Assert.InRange(game.PointOn(Ride.PlayerRef.Owner).X, width * .18f, width * .4f);
        Assert.InRange(game.PointOn(diamond.Owner).X, width * .55f, width * .8f);
        game.Tap(diamond.Owner);
        Assert.True(Ride.IsOver);

        // The raft stays in the picture while it cheers, also when the window gets narrow at that moment.
        game.App.Screen.Resize(640, 960);
        game.Run(.1f);
        Assert.InRange(game.PointOn(Ride.PlayerRef.Owner).X, 640 * .18f, 640 * .4f);
    }

    static RigidObstacle? FindDiamond() => Ride.Obstacles.Find(static thing => thing.Type.ObstacleEffects == ObstacleClickEffect.AddDiamond);

    [Fact]
    public void What_was_tapped_just_before_a_pause_leaves_after_it()
    {
        // Asks for a place two units inside the edge, so that the tap surely finds it in the
        // picture.
        static RigidObstacle? FindCrocodile() => Ride.Obstacles.Find(static thing => thing.Type.Type == OptionalObstacleTypes.ObstacleEnemy && thing.Place.Position.X < Ride.HalfWidth - 2);
        game.Open(Scenes.Raft);
        game.RunUntil(static () => FindCrocodile() is not null, atMost: 30);
        var crocodile = FindCrocodile()!;
        game.Tap(crocodile.Owner);
        // No time passes between the two taps, so the crocodile has only begun to leave when the
        // pause stops it. It must still be there two seconds later, and go once the ride
        // continues.
        game.Tap("Pause");
        game.Run(2);
        Assert.True(crocodile.IsAlive());
        game.Tap("Stay");
        game.RunUntil(() => !crocodile.IsAlive(), atMost: 2);
    }

    [Fact]
    public void After_each_hit_the_raft_is_safe_for_a_while()
    {
        game.Open(Scenes.Raft);
        var raft = Ride.PlayerRef;
        raft.ApplyHealthChanges(-1);
        game.Run(1.5f);
        raft.ApplyHealthChanges(-1);
        game.Run(1.5f);
        // It's 1.5 seconds after the second loss, and the protection still holds; a second later,
        // after 2.5 in all, it must be over.
        Assert.True(raft.IsInvincible && !raft.TryHit());
        game.Run(1);
        Assert.False(raft.IsInvincible);
    }

    [Fact]
    public void Who_does_nothing_sinks_may_try_again_and_finds_the_island_as_it_was()
    {
        GoAboard();
        game.RunUntil(() => game.IsThere("PopupLose"), atMost: 120);
        game.Run(1);
        game.Tap("Retry");
        // The lost ride may still be the current one for a moment, and only a new one isn't over.
        game.RunUntil(() => RaftGameController.GetInstance is { IsOver: false }, atMost: 10);
        game.Run(2);
        GiveUp();
        Assert.Equal(5, game.Diamonds);

        // After giving up, the creature can walk away from the jetty, and begin another ride whenever it comes back.
        game.Run(4);
        var jetty = game.App.Resources.Get<Map>("maps/jungle")!.Point("raft");
        game.Walk(jetty - new Vector3(7, 0, 1));
        game.Run(2);
        Assert.Equal(nameof(Scenes.Jungle), game.App.Scenes.Active?.Name);
        game.Walk(jetty, near: 4);
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Raft), atMost: 10);
    }

    [Fact]
    public void On_a_first_ride_a_hand_shows_one_danger_after_the_other_until_such_a_thing_was_tapped()
    {
        GoAboard();
        game.RunUntil(() => Shown is not null, atMost: 15);
        var first = Shown!;
        // Without any tap, the hand has to move on to another obstacle before the raft sinks.
        game.RunUntil(() => Shown is { } next && next != first, atMost: 30);
        Assert.False(Ride.IsOver);

        // Noted before the tap, because the hand may be gone right after it.
        var kind = Shown!.Type;
        game.Tap(game.PointOn(Shown.Owner));
        // The hand shows this kind of obstacle again only when the raft is hit, or after ten seconds without a tap.
        for (var i = 0; i < 98 && !Ride.PlayerRef.IsHurt; i++)
        {
            Assert.False(Shown?.Type == kind);
            game.Run(.1f);
        }
    }

    [Fact]
    public void Who_pulls_at_the_raft_is_shown_again_what_to_tap()
    {
        game.Open(Scenes.Raft);
        // When all kinds are known, the hand has no reason to come by itself, which the empty
        // Shown after six seconds confirms.
        foreach (var kind in ObstacleType.All)
            RaftData.Instance.Known.Add(kind.Type);
        game.Run(6);
        Assert.Null(Shown);
        var raft = game.PointOn(Ride.PlayerRef.Owner);
        game.Press(raft);
        // A pull of 150 pixels that begins on the raft is no tap on an obstacle, and brings the
        // hand back within four seconds.
        game.Move(raft + new Vector2(0, 150));
        game.Release();
        game.RunUntil(() => Shown is { Type.Hurts: true }, atMost: 4);
        using var watch = game.Watch();
        game.Tap(Shown!.Owner);
        game.Run(1);
        Assert.Null(Shown);
        watch.Saw("effects/drop", size: 45);
    }

    [Fact]
    public void Things_can_be_ordered_by_kind_and_hearts_and_speed_changed()
    {
        game.Open(Scenes.Raft);
        game.Run(.5f);
        // A second spawner with its own owner keeps its obstacles apart from those of the ride. No
        // frame runs until they are counted, so its timer moves only by the calls below.
        var more = game.App.World.Create("More").Add(new RaftObstacleSpawner { Ride = RaftRide.All[0] });
        more.SpawnObstacles(2, OptionalObstacleTypes.ObstacleBomb, 0, 0);
        more.SpawnObstacles(5, OptionalObstacleTypes.ObstacleHeart, 0, 0);
        for (var i = 0; i < 4; i++)
            more.UpdateTimer(1);
        more.SetSpawnObstacles(1, 0, 0);
        more.UpdateTimer(1);
        var kinds = more.Owner.GetAllInChildren<RigidObstacle>().Select(static thing => thing.Type.Type).ToArray();
        // The five steps of the timer bring three things: the two ordered bombs, then one of
        // another kind.
        Assert.Equal([true, true, false], kinds.Select(static kind => kind == OptionalObstacleTypes.ObstacleBomb));

        List<int> hearts = [];
        List<float> speeds = [];
        RaftPlayer.OnHealthChanged.Add(hearts.Add);
        Ride.OnGameSpeedChanged.Add(speeds.Add);
        Ride.AddPlayerHealth(-2);
        Ride.AddPlayerHealth(9);
        // A loss of 2 costs a single heart, from 3 to 2, and a gain of 9 stops at 3. Each change
        // is reported once, with the new number.
        Assert.Equal([2, 3], hearts);
        game.Run(1);
        var usual = Ride.CurrentGameSpeed;
        Ride.ChangeGameSpeedTemp(2, 1);
        game.Run(.9f);
        // The double speed is ordered for one second: after .9 it still holds and was the last one
        // reported, after 1.9 the usual speed is back.
        Assert.Equal((usual * 2, usual * 2), (Ride.CurrentGameSpeed, speeds[^1]));
        game.Run(1);
        Assert.Equal(usual, Ride.CurrentGameSpeed);
    }

    [Fact]
    public void The_raft_also_waits_in_a_pause_on_its_way_home()
    {
        game.Open(Scenes.Raft);
        game.Run(.5f);
        var wins = 0;
        Ride.OnGameCompleted.Add(() => wins++);
        // The diamond wins the ride, so the raft is already on its way home when the pause comes.
        Ride.AddCurrency();
        game.Run(2.5f);
        Ride.Pause(showPausePopup: false);
        var x = Ride.PlayerRef.Place.Position.X;
        game.Run(1);
        // The place has to be exactly the same after a second of pause, and the win must not be
        // reported again.
        Assert.Equal((1, x), (wins, Ride.PlayerRef.Place.Position.X));
        Ride.Unpause();
        game.Run(.5f);
        Assert.True(Ride.PlayerRef.Place.Position.X > x);
    }

    [Fact]
    public void Each_ride_is_another_one_whether_the_last_one_was_won_or_lost()
    {
        var rides = new List<RaftRide>();
        for (var ride = 0; ride < 9; ride++)
        {
            game.Open(Scenes.Raft);
            rides.Add(Ride.Spawner.Ride);
            // Wins and losses take turns, to show that both count as a ride.
            if (ride % 2 == 0)
                Ride.AddCurrency();
            else
                Ride.LoseGame();
        }
        // The first five rides go through the list once, then the rides 2, 3 and 4 repeat. The
        // ninth is therefore number 2 again.
        Assert.Equal([0, 1, 2, 3, 4, 2, 3, 4, 2], rides.Select(static ride => RaftRide.All.IndexOf(ride)));
    }

    [Fact]
    public void A_bomb_costs_a_heart_and_clears_the_way()
    {
        game.Open(Scenes.Raft);
        game.Run(1);
        var (bomb, rock) = (Add(OptionalObstacleTypes.ObstacleBomb, -1), Add(OptionalObstacleTypes.ObstacleRock, -.5f));
        var hearts = new List<int>();
        RaftPlayer.OnHealthChanged.Add(hearts.Add);
        game.Tap(bomb.Owner);
        game.RunUntil(() => rock.IsGone, atMost: 20);
        // A single report of 2 means that the bomb took one heart and that nothing else hurt the
        // raft until the rock was gone.
        Assert.Equal([2], hearts);
    }

    [Fact]
    public void Only_a_bomb_in_the_rafts_way_frightens_who_rides_on_it()
    {
        game.Open(Scenes.Raft);
        game.Run(1);
        var besides = Add(OptionalObstacleTypes.ObstacleBomb, 3.1f);
        // Ends either with fear or when the bomb has passed the bow, so the check that follows can
        // tell which of them it was.
        game.RunUntil(() => IsAfraid() || besides.Place.Position.X < Ride.PlayerRef.Bow);
        Assert.False(IsAfraid());
        Add(OptionalObstacleTypes.ObstacleBomb, -1);
        // This wait is the check itself, as it fails if the fear doesn't come.
        game.RunUntil(IsAfraid);

        static bool IsAfraid() => Ride.PlayerRef.Rider.Puppet.Current(0)?.Animation?.Name == "preparingToFall";
    }

    /// <summary>
    /// Puts an obstacle three units right of the middle, ahead of the raft, and under the ride's
    /// own spawner like those that come by themselves. The height decides whether it's in the
    /// raft's way: -1 is, 3.1 isn't.
    /// </summary>
    RigidObstacle Add(OptionalObstacleTypes kind, float height)
    {
        var thing = game.App.World.Spawn(new RigidObstacleTemplate { Type = ObstacleType.Of(kind) }, Ride.Spawner.Owner);
        thing.Place.Position = new(3, height, 0);
        return thing.Need<RigidObstacle>();
    }
}
