using Zindlewood.Engine;

namespace Zindle;

/// <summary>A zone of an island with all that is to do there, each station at its place on the map and called like it.</summary>
public sealed class ZoneTemplate : Template
{
    const int VisitCount = 3;

    public required IslandSetup Island { get; init; }
    public required Map Map { get; init; }
    public required ZoneStations Stations { get; init; }

    public override string Name => Stations.Zone.ToString();

    string Build => Stations.Buildings[0].Place;
    string Match => Stations.Rows[0].Place;
    string Water => "water-" + Stations.Suffix;
    string Rescue => "rescue-" + Stations.Suffix;
    string Tent => "tent-" + Stations.Suffix;

    /// <summary>The raccoons come back to where the egg was.</summary>
    string Raid => "raid-" + Stations.Suffix;

    public override void Compose(SceneObject root)
    {
        // The stations: a line for each kind.
        var egg = IslandRewardsConfig.All[Island.Island].Bailouts.Single(egg => egg.Zone == Stations.Zone);
        Stand(root, Rescue, new EggBailoutTemplate { Reward = egg, Raccoons = Stations.Raccoons, Island = Island });
        Stand(root, Rescue, new FightTemplate { Raccoons = Stations.Raccoons, Island = Island }).Name = Raid;
        foreach (var game in Stations.Games)
            Stand(root, game.ToString(), MinigameSpots.TowerOf(game) is null ? new PlayhouseTemplate { Type = game, Island = Island } : new JumperTemplate { Type = game, Island = Island });
        foreach (var fruit in Map.Places("fruit-" + Stations.Suffix))
            Stand(root, fruit.Name, new FruitPlantTemplate { Island = Island });
        if (Map.Has("lock-" + Stations.Suffix))
            root.App.World.Spawn(new ZoneLockTemplate { Island = Island, Zone = Stations.Zone, Map = Map, Suffix = Stations.Suffix }, root);
        if (Map.Has(Tent))
            Stand(root, Tent, new TentTemplate { Island = Island });
        foreach (var (place, building) in Stations.Buildings)
            Stand(root, place, new BuildingTemplate { Building = building, Island = Island });
        foreach (var (place, animals) in Stations.Rows)
            Stand(root, place, new MatchingTemplate { Creatures = animals });
        Stand(root, Water, new WateringTemplate { Island = Island });

        root.App.World.Spawn(new ExplorationZoneTemplate { Zone = Stations.Zone, Map = Map }, root);
        root.Add(new IslandZone { ZoneID = Stations.Zone, Visits = [.. Enumerable.Range(0, VisitCount).Select(number => Visit(number))] });
    }

    /// <summary>Sets a station at its place.</summary>
    SceneObject Stand(SceneObject root, string place, Template station)
    {
        var thing = root.App.World.Spawn(station, root);
        thing.Name = place;
        thing.Place.Position = Map.Point(place);
        return thing;
    }

    /// <summary>Each visit begins with another kind of play. The first one has most to show.</summary>
    IslandZone.Visit Visit(int number)
    {
        string[] play = number switch
        {
            0 => [Build, Match],
            1 => [Water, Match, Raid, .. Stations.Buildings.Skip(1).Select(static building => building.Place), .. Stations.Rows.Skip(1).Select(static row => row.Place)],
            _ => [.. Stations.Rows.Select(static row => row.Place), Water, Raid],
        };
        var fruits = Map.Places("fruit-" + Stations.Suffix);
        return new(
            [.. play, .. Stations.Games.Select(static game => game.ToString())],
            [.. fruits.Where((_, i) => i != number).Select(static place => place.Name)]);
    }
}
