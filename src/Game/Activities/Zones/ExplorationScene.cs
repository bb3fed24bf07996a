using Zindlewood.Engine;

namespace Zindle;

/// <summary>An island to explore: its zones with all that is to do there.</summary>
public class ExplorationScene(Island island) : IslandScene(island)
{
    protected override IslandStart AddSpecials(World world, Map map, EntrancesController entrances)
    {
        IslandAir.Spread(world, Islands.All[Island]);
        if (Island == Island.Desert)
            ShoreCrab.Release(world, map);
        var activities = world.Create("Activities");
        var zones = new List<IslandZone>();
        foreach (var stations in Stations.On(Island))
            zones.Add(world.Spawn(new ZoneTemplate { Island = Islands.All[Island], Map = map, Stations = stations }, activities).Need<IslandZone>());
        activities.Add(new IslandGiftsManager());
        activities.Add(new ExplorationTracker { Island = Island });
        var manager = activities.Add(new ActivityManager
        {
            Island = Island,
            IslandZones = zones,
            DiamondChestSpawner = world.Create("Chest").Add(new DiamondChestSpawner { Island = Island, Map = map }),
        });
        world.Spawn(new GuidePathTemplate
        {
            Map = map,
            ActivityManager = manager,
            MainChar = entrances.MainChar,
            Tour = Island == Island.Jungle ? [.. FirstTour(zones[0]), new() { Name = "ship", Point = entrances.Dock!.Owner }] : [],
        });
        return new IslandManager { Entrances = entrances, ActivityManager = manager };
    }

    /// <summary>
    /// The stops of the first tour: the egg's rescue, then the first visit's activities on the way back to the ship, except for
    /// mini-games, and last the tent. The egg comes first, so that a player who follows the line back to the ship has it.
    /// </summary>
    static IEnumerable<ExplorationPoint> FirstTour(IslandZone zone) =>
        from name in (string[])["rescue-main", .. zone.Visits[0].MainActivities.Reverse(), "tent-main"]
        let activity = zone.Owner.Find(name)?.Get<Activity>()
        where activity is not null and not Minigame
        select new ExplorationPoint { Name = name, Point = activity.Owner, Activity = activity };
}
