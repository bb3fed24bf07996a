using System.Collections.Immutable;
using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Where a chest may stand.</summary>
public sealed record DiamondChestLocation(string Name, Vector3 Position, IslandZoneId Zone);

/// <summary>Sets a chest of diamonds on an island when there is an ad that opens it, in a zone that the player can reach.</summary>
public sealed class DiamondChestSpawner : Component
{
    public required Island Island { get; init; }
    public required ImmutableArray<DiamondChestLocation> PossibleChestLocations { get; init; }

    public static ImmutableArray<DiamondChestLocation> FindLocations(IslandSetup island, Map map) =>
        [.. from zone in island.Zones from place in map.Places($"chest-{zone.Id.ToString().ToLowerInvariant()}") select new DiamondChestLocation(place.Name, place.Centre, zone.Id)];

    public void Initialize()
    {
        var reachable = PossibleChestLocations.RemoveAll(location => !GameData.IsZoneOpen(Island, location.Zone));
        if (reachable.IsEmpty || !AdServices.CanShowAd(Config.AD_LOCATION_DIAMOND_CHEST))
            return;
        var location = App.Random.Pick(reachable);
        var chest = App.World.Spawn(new DiamondChestTemplate(), Owner);
        chest.Place.Position = location.Position;
        chest.Name += $"_{Island}_{location.Name}";
    }
}
