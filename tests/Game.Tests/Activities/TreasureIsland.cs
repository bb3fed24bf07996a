/*
 * Builds a small island for tests, whose eggs take both their names and their positions from
 * places of the map. AddTo registers it under the scene name of the real island, so it must be
 * called before that island is opened. One zone, one manager and the guide along the tour are then
 * set up over the same eggs.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>An island with nothing but eggs to be won, each at a place of the map and called like it.</summary>
sealed class TreasureIsland(Island island, string[] eggs, string[] tour) : IslandScene(island)
{
    public static void AddTo(GameRun game, Island island, string[] eggs, params string[] tour) =>
        game.App.Scenes.Add(Islands.All[island].Scene.ToString(), () => new TreasureIsland(island, eggs, tour));

    protected override IslandStart AddSpecials(World world, Map map, EntrancesController entrances)
    {
        var stations = world.Create("Stations");
        foreach (var place in eggs)
        {
            var egg = stations.AddChild(place);
            egg.Place.Position = map.Point(place);
            egg.Add(new EggBailout { RewardData = new() { EggType = PombyType.Zebra, Zone = IslandZoneId.Main } });
        }
        var zone = stations.Add(new IslandZone { ZoneID = IslandZoneId.Main, Visits = [] });
        var manager = stations.Add(new ActivityManager { Island = Island, IslandZones = [zone] });
        // Each name in the tour must also be among the eggs, because its point and activity are
        // looked up under the stations.
        world.Spawn(new GuidePathTemplate
        {
            Map = map,
            ActivityManager = manager,
            MainChar = entrances.MainChar,
            Tour = [.. tour.Select(name => new ExplorationPoint { Name = name, Point = stations.Find(name)!, Activity = stations.Find(name)!.Get<Activity>() })],
        });
        return new IslandManager { Entrances = entrances, ActivityManager = manager };
    }
}
