using System.Collections.Immutable;
using static Zindle.NonIslandActivityType;

namespace Zindle;

/// <summary>What there is to do and to win in a zone of an island. The island's map has the places, and also the fruit, thirsty plants and tent of the zone.</summary>
public sealed record ZoneStations(IslandZoneId Zone)
{
    /// <summary>The buildings with the names of their places.</summary>
    public ImmutableArray<(string Place, string Building)> Buildings { get; init; } = [];

    /// <summary>Rows of animals or flowers with the names of their places.</summary>
    public ImmutableArray<(string Place, MatchingSetup Animals)> Rows { get; init; } = [];

    /// <summary>The egg in the cage, and how many raccoons hold it.</summary>
    public (PombyType Egg, int Raccoons)? Rescue { get; init; }

    /// <summary>The places where games in other scenes begin.</summary>
    public ImmutableArray<GamePlace> Games { get; init; } = [];

    /// <summary>The end of the names that its places have on the map.</summary>
    public string Suffix => Zone.OnMap();
}

/// <summary>A place where a game in another scene begins. Some games have a gift box with an egg, which can be won once.</summary>
/// <param name="Game">Its place on the map has the same name.</param>
/// <param name="Egg">It hatches at once, since the player has already waited for the box.</param>
/// <param name="BoxSeconds">Until the box can be opened at home.</param>
public readonly record struct GamePlace(NonIslandActivityType Game, PombyType Egg = PombyType.None, int BoxSeconds = 0);

/// <summary>What there is to do and to win on each exploration island.</summary>
public static class Stations
{
    public static ImmutableArray<ZoneStations> On(Island island) => island switch
    {
        Island.Jungle =>
        [
            new(IslandZoneId.Main)
            {
                Buildings = [("build-main", "tree-hut"), ("build-bridge", "rope-bridge")],
                Rows =
                [
                    ("match-main", new(MatchingKind.Flower, "4_flower", "4_flower_blue", "4_flower_red", "4_flower_lilac") { IsEasy = true }),
                    ("match-monkeys", new(MatchingKind.Monkey, "4_monkey", "4_monkey_orange", "4_monkey_lilac", "4_monkey_rose") { IsEasy = true }),
                ],
                Rescue = (PombyType.Zebra, 1),
                Games =
                [
                    new(Fish_JungleJumper_1, PombyType.Giraffe, 60),
                    new(SpotCorrectHouse_1, PombyType.Koala, 180),
                    new(SpotCorrectHouse_2),
                    new(Tree_JungleJumper),
                ],
            },
            new(IslandZoneId.Sub1)
            {
                Buildings = [("build-sub1", "canoe")],
                Rows = [("match-sub1", new(MatchingKind.Parrot, "4_parrot", "4_parrot_blue", "4_parrot_yellow", "4_parrot_green") { IsEasy = true })],
                Rescue = (PombyType.JungleFlower, 1),
                Games = [new(SpotCorrectHouse_4), new(Tree_JungleJumper_2, PombyType.Elephant, 300)],
            },
        ],
        Island.Desert =>
        [
            new(IslandZoneId.Main)
            {
                Buildings = [("build-main", "well")],
                Rows = [("match-main", new(MatchingKind.Crab, "4_crab", "4_crab_blue", "4_crab_orange"))],
                Rescue = (PombyType.CactusFluff, 2),
                Games =
                [
                    new(DesertJumper_1_Pyramid, PombyType.Rhino, 600),
                    new(DesertJumper_2_Baobab),
                    new(SpotCorrect_1),
                    new(SpotCorrect_2),
                ],
            },
            new(IslandZoneId.Sub1)
            {
                Buildings = [("build-sub1", "clay-tower")],
                Rows = [("match-sub1", new(MatchingKind.Camel, "4_camel", "4_camel_red", "4_camel_teal"))],
                Rescue = (PombyType.PinkyHeart, 2),
                Games = [new(Jumper_Sub1_1_Baobab), new(SpotCorrect_Sub1_1, PombyType.DesertFox, 900)],
            },
            new(IslandZoneId.Sub2)
            {
                Buildings = [("build-sub2", "carpet-tent")],
                Rows = [("match-sub2", new(MatchingKind.Crab, "4_crab", "4_crab_blue", "4_crab_orange"))],
                Rescue = (PombyType.FluffyCloudybear, 2),
                Games = [new(SpotCorrect_Sub2_1, PombyType.Leopard, 1200)],
            },
        ],
        Island.Ice =>
        [
            new(IslandZoneId.Main)
            {
                Buildings = [("build-main", "igloo")],
                Rows = [("match-main", new(MatchingKind.Seal, "4_seal", "4_seal_blue", "4_seal_lilac"))],
                Rescue = (PombyType.FluffyFrost, 2),
                Games =
                [
                    new(IceJumper_1_Goat, PombyType.NatureFluffyElf, 1800),
                    new(IceJumper_1_Squirrel),
                    new(IceJumper_2_Goat),
                    new(SpotCorrect_Ice_Main1),
                    new(SpotCorrect_Ice_Main2),
                ],
            },
            new(IslandZoneId.Sub1)
            {
                Buildings = [("build-sub1", "big-snowman")],
                Rows = [("match-sub1", new(MatchingKind.Seal, "4_seal", "4_seal_blue", "4_seal_lilac"))],
                Rescue = (PombyType.CottonCandyfluff, 2),
                Games = [new(SpotCorrect_Sub1, PombyType.Lynx, 2700)],
            },
            new(IslandZoneId.Sub2)
            {
                Buildings = [("build-sub2", "sled")],
                Rows = [("match-sub2", new(MatchingKind.Seal, "4_seal", "4_seal_blue", "4_seal_lilac"))],
                Rescue = (PombyType.FluffyDeer, 3),
                Games = [new(IceJumper_Sub2_Squirrel, PombyType.GoldenSparkle, 3600)],
            },
        ],
        Island.Fairytale =>
        [
            new(IslandZoneId.Main)
            {
                Buildings = [("build-main", "castle-gate")],
                Rows = [("match-main", new(MatchingKind.Toadstool, "4_toadstool", "4_toadstool_blue", "4_toadstool_yellow"))],
                Rescue = (PombyType.RainbowFairyPrismkit, 3),
                Games =
                [
                    new(FairytaleJumper_Dragon_1),
                    new(FairytaleJumper_Dragon_2),
                    new(SpotCorrect_Fairytale_1, PombyType.PrincessFluffycrown, 3600),
                    new(SpotCorrect_Fairytale_2),
                    new(SpotCorrect_Fairytale_3),
                ],
            },
            new(IslandZoneId.Sub1)
            {
                Buildings = [("build-sub1", "carousel")],
                Rows = [("match-sub1", new(MatchingKind.Flower, "4_flower", "4_flower_blue", "4_flower_red"))],
                Rescue = (PombyType.PrismkitStarlight, 3),
                Games = [new(FairytaleJumper_Mouse_Sub1, PombyType.FluffyDragonfly, 5400)],
            },
            new(IslandZoneId.Sub2)
            {
                Buildings = [("build-sub2", "mushroom-house")],
                Rows = [("match-sub2", new(MatchingKind.Toadstool, "4_toadstool", "4_toadstool_blue", "4_toadstool_yellow"))],
                Rescue = (PombyType.Butterfly, 3),
                Games = [new(FairytaleJumper_Mouse_Sub2, PombyType.AngelBear, 7200)],
            },
        ],
        Island.Home or Island.Transition => [],
    };
}
