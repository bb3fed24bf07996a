using Zindlewood.Engine;

namespace Zindle;

/// <summary>An island to explore: its zones with all that is to do there.</summary>
public class ExplorationScene(Island island) : IslandScene(island)
{
    protected override IslandStart AddSpecials(World world, Map map, EntrancesController entrances)
    {
        IslandAir.Spread(world, Island);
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
            Tour = Island == Island.Jungle ? [.. FirstTour(zones[0])] : [],
        });
        return new IslandManager { Entrances = entrances, ActivityManager = manager };
    }

    /// <summary>Along what the first visit offers, to the tent where there is one, and then to the egg. Games in other scenes come later.</summary>
    static IEnumerable<ExplorationPoint> FirstTour(IslandZone zone) =>
        from name in (string[])[.. zone.Visits[0].MainActivities, "tent-main", "rescue-main"]
        let activity = zone.Owner.Find(name)?.Get<Activity>()
        where activity is not null and not Minigame
        select new ExplorationPoint { Name = name, Point = activity.Owner, Activity = activity };
}
