/*
 * Lets simulated children ride the raft and checks that looking wins and blind tapping mostly
 * doesn't. Play opens a ride, notes whether it's completed and leaves the tapping to Steer, which
 * gives the child FindWanted for its aims and FindMistake for its slips. All of them reach the
 * current ride through the static Ride, so a raft scene has to be open before they are called. The
 * other tests watch the hand that helps on a first ride, and the pace of the storm.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>Children of every age ride down the river.</summary>
public class RaftRideTests
{
    static RaftGameController Ride => RaftGameController.GetInstance!;

    /// <summary>What a careful player taps now: what will hit the raft, a heart that is missing, and the last diamond.</summary>
    static SceneObject? FindWanted() => Ride.Obstacles.Where(static thing => IsInSight(thing) && thing.Type.ObstacleEffects switch
    {
        ObstacleClickEffect.AddDiamond => true,
        ObstacleClickEffect.AddHealth => Ride.PlayerRef.IsHurt,
        _ => thing.Type.Hurts && Ride.PlayerRef.IsInWayOf(thing.Place.Position),
    }).MinBy(static thing => thing.Place.Position.X)?.Owner;

    /// <summary>
    /// Keeps one unit away from the edge, so that a thing is well inside the picture before it is
    /// tapped.
    /// </summary>
    static bool IsInSight(RigidObstacle thing) => !thing.IsClicked && MathF.Abs(thing.Place.Position.X) < Ride.HalfWidth - 1;

    /// <summary>Where a wrong tap goes: to any other thing on the river, or to the water.</summary>
    static Vector2 FindMistake(GameRun game, Random chance)
    {
        var things = Ride.Obstacles.Where(thing => IsInSight(thing) && thing.Owner != FindWanted()).ToArray();
        // There is one number more than there are things, and the last one stands for the water.
        // With three things, each of them and the water get a quarter of the wrong taps; with
        // none, the water gets them all.
        return chance.Next(things.Length + 1) is var at && at < things.Length ? game.PointOn(things[at].Owner) : game.App.Screen.Size * new Vector2(.5f, .2f);
    }

    [Theory]
    [MemberData(nameof(Players))]
    public void Every_ride_is_won_by_looking(int ride, Child child, float least, float most)
    {
        var share = Child.ShareWon(plays: 40, seed => Play(ride, child, seed));
        Assert.InRange(share, least, most);
    }

    public static TheoryData<int, Child, float, float> Players()
    {
        var players = new TheoryData<int, Child, float, float>();
        for (var ride = 0; ride < RaftRide.All.Length; ride++)
        {
            players.Add(ride, Child.Blind, 0, .25f);
            players.Add(ride, Child.Four, .6f, 1);
            players.Add(ride, Child.Seven, .9f, 1);
        }
        return players;
    }

    /// <summary>In a narrow window, the way to the raft is shorter, and everything is larger.</summary>
    [Theory]
    [InlineData(1024, 768)]
    [InlineData(720, 1280)]
    public void A_storm_is_no_worse_in_a_narrow_window(int width, int height)
    {
        // At least 20 of 40 rides are enough here, where the usual window asks for 24.
        var share = Child.ShareWon(plays: 40, seed => Play(ride: 2, Child.Four, seed, width, height));
        Assert.InRange(share, .5f, 1);
    }

    internal static void Steer(GameRun game, Child child, int seed, Func<bool> isOver, Func<SceneObject?>? see = null)
    {
        var chance = new Random(seed);
        child.Play(game, chance, isOver, see ?? FindWanted, () => FindMistake(game, chance));
    }

    static bool Play(int ride, Child child, int seed, int width = 1280, int height = 720, Func<SceneObject?>? see = null)
    {
        using var game = new GameRun(seed, width, height);
        Open(game, ride);
        var isWon = false;
        // The ride exists only once its scene is open, so the listener can't be added earlier. A
        // ride that ends without completion leaves isWon false.
        Ride.OnGameCompleted.Add(() => isWon = true);
        Steer(game, child, seed, static () => Ride.IsOver, see);
        return isWon;
    }

    static void Open(GameRun game, int ride)
    {
        // The number of earlier rides decides which one comes next, so counting two of them leads
        // to ride 2.
        for (var before = 0; before < ride; before++)
            RaftData.Instance.CountRide();
        game.Open(Scenes.Raft);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void On_a_first_ride_the_hand_comes_with_the_first_danger_wherever_that_drifts(int width, int height)
    {
        for (var seed = 1; seed <= 8; seed++)
        {
            using var game = new GameRun(seed, width, height);
            game.Open(Scenes.Raft);
            // Waits until a danger has come four units into the picture; by then the hand has to
            // point at one.
            game.RunUntil(static () => Ride.Obstacles.Exists(static thing => thing.Type.Hurts && thing.Place.Position.X < Ride.HalfWidth - 4), atMost: 15);
            Assert.True(Ride.Shown is RigidObstacle { Type.Hurts: true }, $"No hand with seed {seed}");
        }
    }

    [Fact]
    public void Who_only_taps_what_the_hand_shows_mostly_gets_home()
    {
        // Without slips and pauses, a loss can only come from what the hand didn't show in time.
        var child = Child.Four with { WrongShare = 0, LooksAwayAfter = float.PositiveInfinity };
        var share = Child.ShareWon(plays: 40, seed => Play(ride: 0, child, seed, see: static () => Ride.Shown?.Owner));
        Assert.InRange(share, .5f, 1);
    }

    [Fact]
    public void The_storm_has_it_all()
    {
        using var game = new GameRun(seed: 2);
        Open(game, ride: 2);
        var kinds = new HashSet<OptionalObstacleTypes>();
        var times = new List<double>();
        while (times.Count < Ride.Spawner.Ride.ObstaclesToComplete)
        {
            game.Frames(1);
            // Nobody taps here, so the hearts are filled up in each frame to keep the raft afloat
            // until the last obstacle.
            Ride.AddPlayerHealth(RaftPlayer.MaxHealth);
            // An unchanged count means that nothing new has come. Otherwise the newest obstacle is
            // the last of the list.
            if (Ride.Spawner.SpawnedCount == times.Count)
                continue;
            times.Add(game.App.Time.Now);
            kinds.Add(Ride.Obstacles[^1].Type.Type);
        }
        // Pairs each time with the one after it: 0, 1.5 and 2.7 would give the gaps 1.5 and 1.2.
        var gaps = times.Zip(times.Skip(1), static (one, next) => next - one).ToArray();
        Assert.All(gaps[..5], static gap => Assert.True(gap >= 1));
        Assert.All(gaps[^5..], static gap => Assert.True(gap < .33));
        Assert.Equal(6, kinds.Count);
    }
}
