using System.Collections.Immutable;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>One house of the home island and the creature that lives there; durations in seconds, prices in diamonds.</summary>
public readonly record struct HomeAssignments(
    int HouseNumber, HomeType Type, PombyType BabyType, int Price, float HatchDuration, int HouseSpawnsKeys, float HouseBuildDuration)
{
    /// <summary>How long a fed creature stays full.</summary>
    public int SatedDuration => 600;

    /// <summary>The creature's skin, named like its kind.</summary>
    public string BabySpineSkinName { get; } = BabyType.ToString();

    /// <summary>The price of each upgrade step; every house has one.</summary>
    public ImmutableArray<int> HouseUpgradePrices { get; } = [Price];
}

/// <summary>The houses of the home island. Numbers 25 to 36 were never built.</summary>
public static class HomeConfig
{
    public const int SECONDS_IN_MINUTE = 60;

    public static readonly ImmutableArray<HomeAssignments> Assignments =
    [
        new(1, HomeType.Jungle, PombyType.Tiger, 1, 5, 1, 5),
        new(2, HomeType.Jungle, PombyType.Zebra, 7, 60, 1, 10),
        new(3, HomeType.Jungle, PombyType.JungleFlower, 7, 300, 1, 30),
        new(4, HomeType.Jungle, PombyType.Giraffe, 7, 0, 1, 60),
        new(5, HomeType.Jungle, PombyType.Koala, 7, 0, 1, 120),
        new(6, HomeType.Jungle, PombyType.Elephant, 7, 0, 1, 180),
        new(7, HomeType.Desert, PombyType.CactusFluff, 9, 600, 1, 300),
        new(8, HomeType.Desert, PombyType.PinkyHeart, 9, 900, 1, 600),
        new(9, HomeType.Desert, PombyType.FluffyCloudybear, 9, 1500, 1, 1200),
        new(10, HomeType.Desert, PombyType.Rhino, 9, 0, 1, 1800),
        new(11, HomeType.Desert, PombyType.DesertFox, 9, 0, 1, 2400),
        new(12, HomeType.Desert, PombyType.Leopard, 9, 0, 1, 3000),
        new(13, HomeType.Ice, PombyType.FluffyFrost, 12, 7200, 1, 6000),
        new(14, HomeType.Ice, PombyType.CottonCandyfluff, 12, 9000, 1, 6600),
        new(15, HomeType.Ice, PombyType.FluffyDeer, 12, 10800, 1, 7200),
        new(16, HomeType.Ice, PombyType.NatureFluffyElf, 12, 0, 1, 7800),
        new(17, HomeType.Ice, PombyType.Lynx, 12, 0, 1, 8400),
        new(18, HomeType.Ice, PombyType.GoldenSparkle, 12, 0, 1, 9000),
        new(19, HomeType.FairyTale, PombyType.RainbowFairyPrismkit, 17, 12600, 1, 12000),
        new(20, HomeType.FairyTale, PombyType.PrismkitStarlight, 17, 14400, 1, 12600),
        new(21, HomeType.FairyTale, PombyType.Butterfly, 17, 21600, 1, 13200),
        new(22, HomeType.FairyTale, PombyType.PrincessFluffycrown, 17, 0, 1, 13800),
        new(23, HomeType.FairyTale, PombyType.FluffyDragonfly, 17, 0, 1, 14400),
        new(24, HomeType.FairyTale, PombyType.AngelBear, 17, 0, 1, 15000),
        new(37, HomeType.DailyBonus, PombyType.Skunk, 15, 0, 1, 600),
        new(38, HomeType.DailyBonus, PombyType.Panda, 15, 0, 1, 1500),
        new(39, HomeType.DailyBonus, PombyType.Bee, 15, 0, 1, 3000),
        new(40, HomeType.DailyBonus, PombyType.Coral, 15, 0, 1, 6000),
        new(41, HomeType.DailyBonus, PombyType.Mermaid, 15, 0, 1, 12000),
        new(42, HomeType.DailyBonus, PombyType.Ladybug, 15, 0, 1, 18000),
        new(43, HomeType.Main, PombyType.Black, 15, 0, 0, 600),
    ];

    /// <summary>Kinds of earlier versions that no house has any more.</summary>
    public static readonly ImmutableArray<string> ReplacedDailyPombles = ["FireFox", "SunnyBear", "DragonFluff", "CandyFluff", "FluffyLightning"];

    public static int GetHousesCount() => Assignments.Length;

    public static int GetTotalBabiesCount() => Assignments.Length;

    public static int FindIndex(int houseNumber)
    {
        for (var i = 0; i < Assignments.Length; i++)
            if (Assignments[i].HouseNumber == houseNumber)
                return i;
        return -1;
    }

    public static int GetUpgradesCountForHouse(int houseID) => Find(houseID)?.HouseUpgradePrices.Length ?? 0;

    public static int GetFirstHousePrice(int houseID) => GetHousePrice(houseID, 0);

    public static int GetHousePrice(int houseID, int tierIndex) =>
        Find(houseID) is { } house && tierIndex >= 0 && tierIndex < house.HouseUpgradePrices.Length ? house.HouseUpgradePrices[tierIndex] : 0;

    public static int GetKeySpawnCount(int houseID) => Find(houseID)?.HouseSpawnsKeys ?? 0;

    public static float GetHouseBuildDuration(int houseID) => Find(houseID)?.HouseBuildDuration ?? 0;

    public static PombyType GetBabyType(int houseID)
    {
        if (Find(houseID) is { } house)
            return house.BabyType;
        Log.Error($"{houseID} pomby not found!");
        return PombyType.None;
    }

    public static int GetHouseNumber(PombyType type) => Find(type)?.HouseNumber ?? 0;

    public static HomeType GetHomeTypeFromPombyType(PombyType type) => Find(type)?.Type ?? HomeType.Any;

    public static HomeType GetResidentHomeType(PombyType type) => FindResident(type)?.Type ?? HomeType.Any;

    public static int GetResidentSatedDuration(PombyType type) => FindResident(type)?.SatedDuration ?? -1;

    public static float GetResidentHatchDuration(string skinName)
    {
        foreach (var house in Assignments)
            if (house.BabySpineSkinName == skinName)
                return house.HatchDuration;
        return -1;
    }

    public static Island ConvertHomeToIslandType(HomeType type) =>
        Islands.All.Values.FirstOrDefault(island => island.HomeArea == type)?.Island ?? Island.Home;

    public static bool IsPombyTypeWasReplaced(string skinName) => ReplacedDailyPombles.Contains(skinName);

    static HomeAssignments? Find(int houseNumber) => FindIndex(houseNumber) is >= 0 and var index ? Assignments[index] : null;

    static HomeAssignments? Find(PombyType type)
    {
        foreach (var house in Assignments)
            if (house.BabyType == type)
                return house;
        return null;
    }

    static HomeAssignments? FindResident(PombyType type)
    {
        var house = Find(type);
        if (house is null)
            Log.Error($"{type} baby pomble not found");
        return house;
    }
}
