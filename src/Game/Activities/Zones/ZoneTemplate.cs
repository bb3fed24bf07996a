using Zindlewood.Engine;

namespace Zindle;

/// <summary>A zone of an island with all that is to do there. Each station stands at the place on the map that has its name.</summary>
public sealed class ZoneTemplate : Template
{
    const int VisitCount = 3;

    public required IslandSetup Island { get; init; }
    public required Map Map { get; init; }
    public required ZoneStations Stations { get; init; }

    public override string Name => Stations.Zone.ToString();

    string Water => "water-" + Stations.Suffix;
    string Rescue => "rescue-" + Stations.Suffix;
    string Tent => "tent-" + Stations.Suffix;

    /// <summary>A fight on later visits, with raccoons that have come back to where the egg was.</summary>
    string Raid => "raid-" + Stations.Suffix;

    public override void Compose(SceneObject root)
    {
        // The stations: a line for each kind. Most of them wait until a visit offers them, see below.
        if (Stations.Rescue is var (egg, raccoons))
        {
            Stand(root, Rescue, new EggBailoutTemplate { Reward = new() { EggType = egg, Zone = Stations.Zone }, Raccoons = raccoons, Island = Island });
            Stand(root, Rescue, new FightTemplate { Raccoons = raccoons, Island = Island }).Name = Raid;
        }
        foreach (var (game, _, _) in Stations.Games)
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
        if (Map.Has(Water))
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

    /// <summary>What a visit offers; the first one is number 0. Each begins with another kind of play.</summary>
    IslandZone.Visit Visit(int number)
    {
        string[] buildings = [.. Stations.Buildings.Select(static building => building.Place)], rows = [.. Stations.Rows.Select(static row => row.Place)];
        string[] water = Map.Has(Water) ? [Water] : [], raid = Stations.Rescue is null ? [] : [Raid];
        string[] play = number switch
        {
            0 => [.. buildings.Take(1), .. rows.Take(1)],
            1 => [.. water, .. rows.Take(1), .. raid, .. buildings.Skip(1), .. rows.Skip(1)],
            _ => [.. rows, .. water, .. raid],
        };
        var fruits = Map.Places("fruit-" + Stations.Suffix);
        return new(
            [.. play, .. Stations.Games.Select(static place => place.Game.ToString())],
            [.. fruits.Where((_, i) => i != number).Select(static place => place.Name)]);
    }
}
