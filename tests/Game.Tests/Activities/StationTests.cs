using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Walks to everything that there is to do, as a player does who leaves nothing out.</summary>
public sealed class StationTests : IDisposable
{
    /// <summary>The share of the creature that may be hidden; the tip of a leaf may hang over its foot.</summary>
    const float MostHidden = .12f;

    /// <summary>Up to this distance, in units, the creature counts as standing at a station.</summary>
    const float Near = 2;

    const float SecondsToFade = 1.5f;

    static readonly Vector3 InFrontOfEgg = new(0, 0, -5);

    readonly HomeRun game = new(hasGames: false);
    readonly Sight sight;

    public StationTests() => sight = new(game);

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(IslandTests.AllButHome), MemberType = typeof(IslandTests))]
    public void The_creature_walks_to_all_of_them_and_is_seen_there(Island island)
    {
        game.Teach(Enum.GetValues<TutorialTypes>());
        game.Open(Islands.All[island].Scene);
        game.WaitForFreedom();
        game.StayAshore();
        foreach (var gate in game.App.World.FindAll<DiamondLock>())
            gate.Owner.Destroy();
        // Raccoons would shove the creature.
        foreach (var fight in game.App.World.FindAll<Fighting>())
            fight.ActiveArea!.Owner.SetActive(false);
        foreach (var raccoon in game.App.World.FindAll<Enemy>())
            raccoon.Owner.SetActive(false);
        // At a chest, the creature would stop to dig.
        foreach (var tent in game.App.World.FindAll<DressUpActivity>())
            tent.ActiveArea!.Owner.SetActive(false);
        game.Frames(2);
        var finder = new PathFinder(game.App.World.FindFirst<NavPointEditor>()!);
        foreach (var (name, place, activity) in StationsOn().ToList())
        {
            if (activity is QuitableActivity)
                activity.SetToWaiting();
            game.Walk([.. finder.GetClosestPathPoints(game.Player.Position, place).Skip(1)]);
            if (activity is QuitableActivity)
                game.RunUntil(() => activity.IsActivityInProgress);
            else
                game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE);
            Assert.True(Vector3.Distance(game.Player.Position, place) < Near, $"{name}: the creature stands at {game.Player.Position:0}");
            game.Run(SecondsToFade);
            var (hidden, by) = sight.HiddenOf(game.Player.Owner.Need<SkeletonView>());
            Assert.True(hidden < MostHidden, $"{name}: {hidden:P0} of the creature is hidden by {by}");
            if (activity is QuitableActivity)
                game.Abandon(activity);
        }
    }

    /// <summary>Where the creature stands at each station, whether something can be done there at present or not.</summary>
    IEnumerable<(string Name, Vector3 Place, Activity? Activity)> StationsOn()
    {
        foreach (var zone in game.App.World.FindAll<IslandZone>())
        {
            foreach (var activity in zone.Activities)
                yield return (activity.Owner.Name, activity.Rendezvous?.Place.Position ?? activity.Place.Position + InFrontOfEgg, activity);
            foreach (var plant in zone.Owner.GetAllInChildren<SideActivity>())
                yield return (plant.Owner.Name, plant.Place.Position, null);
        }
    }
}
