/*
 * Holds the table of houses and answers questions about it by house number, creature kind or skin
 * name. HouseOf describes the house of one kind, and Assignments gathers these rows once, sorted
 * by number. The lookups go through FindIndex, the two Find methods or a loop over that table, and
 * turn a missing house into a fallback such as 0, -1, None or Any. The methods for residents work
 * like those for kinds but also log or use a fallback of their own.
 */
using System.Collections.Immutable;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>One house of the home island and the creature that lives there; durations in seconds, prices in diamonds.</summary>
/// <param name="HatchDuration">0 for eggs that hatch at once. Those lie in gift boxes; raccoons keep the others.</param>
/// <param name="Picture">Null while the house has no place on the map.</param>
public readonly record struct HomeAssignments(
    int HouseNumber, HomeType Type, PombyType BabyType, int Price, float HatchDuration, int HouseSpawnsKeys, float HouseBuildDuration, string? Picture)
{
    /// <summary>Seconds that a fed creature stays full.</summary>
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

    /// <summary>
    /// HouseOf returns null for kinds without a house, and OfType drops those. The sort makes the
    /// table follow the house numbers, whatever the order of the enum.
    /// </summary>
    public static readonly ImmutableArray<HomeAssignments> Assignments =
        [.. Enum.GetValues<PombyType>().Select(HouseOf).OfType<HomeAssignments>().OrderBy(house => house.HouseNumber)];

    /// <summary>
    /// There is no catch-all arm, so the compiler can warn about a kind that was forgotten. At run
    /// time such a kind would throw while Assignments is being built, and the whole class would be
    /// unusable. A kind without a house must be listed in the null arm.
    /// </summary>
    static HomeAssignments? HouseOf(PombyType kind) => kind switch
    {
        // Number, area, kind, price, seconds to hatch, keys, seconds to build, picture.
        PombyType.Tiger => new(1, HomeType.Jungle, kind, 1, 5, 1, 5, "world/house-flowerpot"),
        PombyType.Zebra => new(2, HomeType.Jungle, kind, 7, 60, 1, 10, "world/house-shell"),
        PombyType.JungleFlower => new(3, HomeType.Jungle, kind, 7, 300, 1, 30, "islands/house-tree"),
        PombyType.Giraffe => new(4, HomeType.Jungle, kind, 7, 0, 1, 60, "islands/house-coconut"),
        PombyType.Koala => new(5, HomeType.Jungle, kind, 7, 0, 1, 120, "islands/house-bamboo"),
        PombyType.Elephant => new(6, HomeType.Jungle, kind, 7, 0, 1, 180, "islands/house-melon"),
        PombyType.CactusFluff => new(7, HomeType.Desert, kind, 9, 600, 1, 300, "islands/house-adobe"),
        PombyType.PinkyHeart => new(8, HomeType.Desert, kind, 9, 900, 1, 600, "islands/house-clay-dome"),
        PombyType.FluffyCloudybear => new(9, HomeType.Desert, kind, 9, 1500, 1, 1200, "islands/house-cloth"),
        PombyType.Rhino => new(10, HomeType.Desert, kind, 9, 0, 1, 1800, "islands/house-jug"),
        PombyType.DesertFox => new(11, HomeType.Desert, kind, 9, 0, 1, 2400, "islands/house-cactus"),
        PombyType.Leopard => new(12, HomeType.Desert, kind, 9, 0, 1, 3000, "islands/house-teapot"),
        PombyType.FluffyFrost => new(13, HomeType.Ice, kind, 12, 7200, 1, 6000, "islands/house-igloo"),
        PombyType.CottonCandyfluff => new(14, HomeType.Ice, kind, 12, 9000, 1, 6600, "islands/house-hat"),
        PombyType.FluffyDeer => new(15, HomeType.Ice, kind, 12, 10800, 1, 7200, "islands/house-snow-globe"),
        PombyType.NatureFluffyElf => new(16, HomeType.Ice, kind, 12, 0, 1, 7800, "islands/house-crystal"),
        PombyType.Lynx => new(17, HomeType.Ice, kind, 12, 0, 1, 8400, "islands/house-mitten"),
        PombyType.GoldenSparkle => new(18, HomeType.Ice, kind, 12, 0, 1, 9000, "islands/house-bauble"),
        PombyType.RainbowFairyPrismkit => new(19, HomeType.FairyTale, kind, 17, 12600, 1, 12000, "islands/house-cake"),
        PombyType.PrismkitStarlight => new(20, HomeType.FairyTale, kind, 17, 14400, 1, 12600, "islands/house-cupcake"),
        PombyType.Butterfly => new(21, HomeType.FairyTale, kind, 17, 21600, 1, 13200, "islands/house-rose-tower"),
        PombyType.PrincessFluffycrown => new(22, HomeType.FairyTale, kind, 17, 0, 1, 13800, "islands/house-star-tower"),
        PombyType.FluffyDragonfly => new(23, HomeType.FairyTale, kind, 17, 0, 1, 14400, "islands/house-tulip"),
        PombyType.AngelBear => new(24, HomeType.FairyTale, kind, 17, 0, 1, 15000, "islands/house-cloud"),
        PombyType.Skunk => new(37, HomeType.DailyBonus, kind, 15, 0, 1, 600, null),
        PombyType.Panda => new(38, HomeType.DailyBonus, kind, 15, 0, 1, 1500, null),
        PombyType.Bee => new(39, HomeType.DailyBonus, kind, 15, 0, 1, 3000, null),
        PombyType.Coral => new(40, HomeType.DailyBonus, kind, 15, 0, 1, 6000, null),
        PombyType.Mermaid => new(41, HomeType.DailyBonus, kind, 15, 0, 1, 12000, null),
        PombyType.Ladybug => new(42, HomeType.DailyBonus, kind, 15, 0, 1, 18000, null),
        PombyType.Black => new(43, HomeType.Main, kind, 15, 0, 0, 600, "world/house-mushroom"),
        // These kinds don't appear in the game, so they have no house.
        PombyType.None or PombyType.EmeraldSparkle or PombyType.StrawberryFluff
            or PombyType.FireFox or PombyType.SunnyBear or PombyType.DragonFluff or PombyType.CandyFluff or PombyType.FluffyLightning => null,
    };

    /// <summary>Kinds of earlier versions that no house has any more.</summary>
    public static readonly ImmutableArray<string> ReplacedDailyPombles = ["FireFox", "SunnyBear", "DragonFluff", "CandyFluff", "FluffyLightning"];

    [Asleep] public static int GetHousesCount() => Assignments.Length;

    /// <summary>
    /// Each house has one creature, so houses and babies are equally many: 31. GetPlacesCount gives
    /// 25, because the six DailyBonus houses have no picture.
    /// </summary>
    public static int GetTotalBabiesCount() => Assignments.Length;

    /// <summary>The number of houses that have a place on the map, and so of the creatures that the player can meet.</summary>
    public static int GetPlacesCount() => Assignments.Count(static house => house.Picture is not null);

    /// <summary>
    /// Turns a house number into an index of Assignments, or -1 when no house has it. The two
    /// aren't interchangeable, not even with an offset: house 1 is at index 0, but house 37 comes
    /// right after house 24, at index 24.
    /// </summary>
    public static int FindIndex(int houseNumber)
    {
        for (var i = 0; i < Assignments.Length; i++)
            if (Assignments[i].HouseNumber == houseNumber)
                return i;
        return -1;
    }

    /// <summary>
    /// 0 means an unknown house, since every row has one upgrade price.
    /// </summary>
    public static int GetUpgradesCountForHouse(int houseID) => Find(houseID)?.HouseUpgradePrices.Length ?? 0;

    public static int GetFirstHousePrice(int houseID) => GetHousePrice(houseID, 0);

    /// <summary>
    /// Tiers count from 0. House 2 costs 7 at tier 0; tier 1, a negative tier or an unknown house
    /// gives 0, so 0 means that there is no such step, not that it is free.
    /// </summary>
    public static int GetHousePrice(int houseID, int tierIndex) =>
        Find(houseID) is { } house && tierIndex >= 0 && tierIndex < house.HouseUpgradePrices.Length ? house.HouseUpgradePrices[tierIndex] : 0;

    /// <summary>
    /// 0 is also a real value here: house 43 spawns no keys.
    /// </summary>
    [Asleep] public static int GetKeySpawnCount(int houseID) => Find(houseID)?.HouseSpawnsKeys ?? 0;

    /// <summary>
    /// Every row has a duration above 0, so 0 can only come from an unknown house.
    /// </summary>
    public static float GetHouseBuildDuration(int houseID) => Find(houseID)?.HouseBuildDuration ?? 0;

    /// <summary>
    /// No house belongs to None, so callers can tell by it that the number was unknown.
    /// </summary>
    public static PombyType GetBabyType(int houseID)
    {
        if (Find(houseID) is { } house)
            return house.BabyType;
        Log.Error($"{houseID} pomby not found!");
        return PombyType.None;
    }

    /// <summary>
    /// House numbers start at 1, which leaves 0 to mean that the kind has no house.
    /// </summary>
    public static int GetHouseNumber(PombyType type) => Find(type)?.HouseNumber ?? 0;

    /// <summary>
    /// Gives Any without logging for a kind that has no house; GetResidentHomeType gives the same
    /// answer but logs an error.
    /// </summary>
    public static HomeType GetHomeTypeFromPombyType(PombyType type) => Find(type)?.Type ?? HomeType.Any;

    public static HomeType GetResidentHomeType(PombyType type) => FindResident(type)?.Type ?? HomeType.Any;

    /// <summary>
    /// -1 marks a kind without a house; every other kind gives 600.
    /// </summary>
    public static int GetResidentSatedDuration(PombyType type) => FindResident(type)?.SatedDuration ?? -1;

    /// <summary>
    /// Compares with the kind's enum name, including upper and lower case: "Zebra" gives 60,
    /// "zebra" gives -1. Unknown skins can't give 0, because that is the real duration of eggs that
    /// hatch at once, such as "Giraffe".
    /// </summary>
    public static float GetResidentHatchDuration(string skinName)
    {
        foreach (var house in Assignments)
            if (house.BabySpineSkinName == skinName)
                return house.HatchDuration;
        return -1;
    }

    /// <summary>
    /// DailyBonus and Any are the area of no island, so they end up as Home, just as Main does
    /// through its own row. The first match wins, so two islands shouldn't share an area.
    /// </summary>
    public static Island ConvertHomeToIslandType(HomeType type) =>
        Islands.All.Values.FirstOrDefault(island => island.HomeArea == type)?.Island ?? Island.Home;

    public static bool IsPombyTypeWasReplaced(string skinName) => ReplacedDailyPombles.Contains(skinName);

    /// <summary>
    /// HomeAssignments is a struct, so the nullable result is what tells a missing house from a row
    /// full of zeros. The pattern tests the index and names it in one step.
    /// </summary>
    static HomeAssignments? Find(int houseNumber) => FindIndex(houseNumber) is >= 0 and var index ? Assignments[index] : null;

    static HomeAssignments? Find(PombyType type)
    {
        foreach (var house in Assignments)
            if (house.BabyType == type)
                return house;
        return null;
    }

    /// <summary>
    /// For callers that expect the kind to have a house: a miss is logged, but null still comes
    /// back and the caller's own fallback applies.
    /// </summary>
    static HomeAssignments? FindResident(PombyType type)
    {
        var house = Find(type);
        if (house is null)
            Log.Error($"{type} baby pomble not found");
        return house;
    }
}
