using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Sets a chest of diamonds on an island when there is an ad that opens it, in a zone that the player can reach.</summary>
public sealed class DiamondChestSpawner : Component
{
    public required Island Island { get; init; }
    public required Map Map { get; init; }

    public void Initialize()
    {
        if (!AdServices.CanShowAd(Config.AD_LOCATION_DIAMOND_CHEST) || FindLocations() is not { Count: > 0 } locations)
            return;
        var location = App.Random.Pick(locations);
        var chest = App.World.Spawn(new DiamondChestTemplate(), Owner);
        chest.Place.Position = location.Position;
        chest.Name += $"_{Island}_{location.Name}";
    }

    List<DiamondChestLocation> FindLocations() =>
    [
        .. from zone in Islands.All[Island].Zones
        where GameData.IsZoneOpen(Island, zone.Id)
        from place in Map.Places($"chest-{zone.Id.OnMap()}")
        select new DiamondChestLocation(place.Name, place.Centre),
    ];

    /// <summary>Where a chest may stand.</summary>
    readonly record struct DiamondChestLocation(string Name, Vector3 Position);
}
