/*
 * Answers what opens a zone of an island, and which island a scene shows. The price list is
 * flattened once from the zones in Islands, so prices are changed there and not here.
 */
using System.Collections.Immutable;
using Zindlewood.Engine;

namespace Zindle;

public enum IslandLockTypes { Diamonds = 0 }

/// <summary>What opens an island or one of its zones. A price of -1 means open from the start.</summary>
public readonly record struct EntranceData(Island TargetIsland, IslandZoneId IslandZoneId, int KeysPrice, IslandLockTypes LockType = IslandLockTypes.Diamonds);

public static class EntrancesConfig
{
    static readonly ImmutableArray<EntranceData> Entrances =
        [.. from island in Islands.All from zone in island.Value.Zones select new EntranceData(island.Key, zone.Id, zone.Price)];

    public static (IslandLockTypes LockType, int Price) GetEntranceLock(Island island, IslandZoneId zone)
    {
        // An island without the requested zone, such as Home with Sub1, falls through to the log
        // and gets price 0, which differs from the -1 of a zone that is open from the start.
        foreach (var entrance in Entrances)
            if (entrance.TargetIsland == island && entrance.IslandZoneId == zone)
                return (entrance.LockType, entrance.KeysPrice);
        Log.Info($"Price for \"{island}\" entrance was not found... Check your config {nameof(EntrancesConfig)}!");
        return (IslandLockTypes.Diamonds, 0);
    }

    /// <summary>
    /// Scenes that show no island count as Home.
    /// </summary>
    public static Island GetIslandByScene(Scenes scene) => Islands.Find(scene)?.Island ?? Island.Home;
}
