using System.Collections.Immutable;
using Zindlewood.Engine;

namespace Zindle;

public enum IslandLockTypes { Diamonds = 0 }

/// <summary>What opens an island or one of its zones. A price of -1 means open from the start.</summary>
public readonly record struct EntranceData(Island TargetIsland, IslandZoneId IslandZoneId, int KeysPrice, IslandLockTypes LockType = IslandLockTypes.Diamonds);

public static class EntrancesConfig
{
    static readonly ImmutableArray<EntranceData> Entrances =
    [
        new(Island.Home, IslandZoneId.Main, -1),
        new(Island.Jungle, IslandZoneId.Main, -1),
        new(Island.Desert, IslandZoneId.Main, 20),
        new(Island.Ice, IslandZoneId.Main, 50),
        new(Island.Fairytale, IslandZoneId.Main, 200),
        new(Island.Jungle, IslandZoneId.Sub1, 2),
        new(Island.Desert, IslandZoneId.Sub1, 15),
        new(Island.Desert, IslandZoneId.Sub2, 20),
        new(Island.Ice, IslandZoneId.Sub1, 25),
        new(Island.Ice, IslandZoneId.Sub2, 30),
        new(Island.Fairytale, IslandZoneId.Sub1, 35),
        new(Island.Fairytale, IslandZoneId.Sub2, 40),
    ];

    public static (IslandLockTypes LockType, int Price) GetEntranceLock(Island island, IslandZoneId zone)
    {
        foreach (var entrance in Entrances)
            if (entrance.TargetIsland == island && entrance.IslandZoneId == zone)
                return (entrance.LockType, entrance.KeysPrice);
        Log.Info($"Price for \"{island}\" entrance was not found... Check your config {nameof(EntrancesConfig)}!");
        return (IslandLockTypes.Diamonds, 0);
    }

    public static Island GetIslandByScene(Scenes scene) =>
        scene is >= Scenes.Jungle and <= Scenes.Fairytale ? (Island)(scene - Scenes.Jungle) : Island.Home;
}
