using Zindlewood.Engine;

namespace Zindle;

/// <summary>An island to explore: its zones with all that is to do there.</summary>
public class ExplorationScene(Island island) : IslandScene(island)
{
    protected override IslandStart AddSpecials(World world, Map map, EntrancesController entrances)
    {
        var activities = world.Create("Activities");
        var zones = new List<IslandZone>();
        foreach (var stations in Stations.On(Island))
            zones.Add(world.Spawn(new ZoneTemplate { Island = Islands.All[Island], Map = map, Stations = stations }, activities).Need<IslandZone>());
        activities.Add(new IslandGiftsManager());
        activities.Add(new ExplorationTracker { Island = Island });
        return new IslandManager
        {
            Entrances = entrances,
            ActivityManager = activities.Add(new ActivityManager
            {
                Island = Island,
                IslandZones = zones,
                DiamondChestSpawner = world.Create("Chest").Add(new DiamondChestSpawner { Island = Island, Map = map }),
            }),
        };
    }
}
