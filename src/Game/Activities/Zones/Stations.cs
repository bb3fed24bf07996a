using System.Collections.Immutable;

namespace Zindle;

/// <summary>What stands in a zone of an island. Where it stands is drawn on the island's map.</summary>
public sealed record ZoneStations(IslandZoneId Zone)
{
    /// <summary>The buildings with the names of their places.</summary>
    public required ImmutableArray<(string Place, string Building)> Buildings { get; init; }

    /// <summary>Rows of animals or flowers with the names of their places.</summary>
    public required ImmutableArray<(string Place, MatchingSetup Animals)> Rows { get; init; }

    /// <summary>How many raccoons hold the egg.</summary>
    public required int Raccoons { get; init; }

    /// <summary>The places where games in other scenes begin.</summary>
    public required ImmutableArray<NonIslandActivityType> Games { get; init; }

    /// <summary>The end of its places' names.</summary>
    public string Suffix => Zone.OnMap();
}

/// <summary>What there is to do on each exploration island.</summary>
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
                Raccoons = 1,
                Games =
                [
                    NonIslandActivityType.Fish_JungleJumper_1, NonIslandActivityType.SpotCorrectHouse_1,
                    NonIslandActivityType.SpotCorrectHouse_2, NonIslandActivityType.Tree_JungleJumper,
                ],
            },
            new(IslandZoneId.Sub1)
            {
                Buildings = [("build-sub1", "canoe")],
                Rows = [("match-sub1", new(MatchingKind.Parrot, "4_parrot", "4_parrot_blue", "4_parrot_yellow", "4_parrot_green") { IsEasy = true })],
                Raccoons = 1,
                Games = [NonIslandActivityType.SpotCorrectHouse_4, NonIslandActivityType.Tree_JungleJumper_2],
            },
        ],
        Island.Desert =>
        [
            new(IslandZoneId.Main)
            {
                Buildings = [("build-main", "well")],
                Rows = [("match-main", new(MatchingKind.Crab, "4_crab", "4_crab_blue", "4_crab_orange"))],
                Raccoons = 2,
                Games =
                [
                    NonIslandActivityType.DesertJumper_1_Pyramid, NonIslandActivityType.DesertJumper_2_Baobab,
                    NonIslandActivityType.SpotCorrect_1, NonIslandActivityType.SpotCorrect_2,
                ],
            },
            new(IslandZoneId.Sub1)
            {
                Buildings = [("build-sub1", "clay-tower")],
                Rows = [("match-sub1", new(MatchingKind.Camel, "4_camel", "4_camel_red", "4_camel_teal"))],
                Raccoons = 2,
                Games = [NonIslandActivityType.Jumper_Sub1_1_Baobab, NonIslandActivityType.SpotCorrect_Sub1_1],
            },
            new(IslandZoneId.Sub2)
            {
                Buildings = [("build-sub2", "carpet-tent")],
                Rows = [("match-sub2", new(MatchingKind.Crab, "4_crab", "4_crab_blue", "4_crab_orange"))],
                Raccoons = 2,
                Games = [NonIslandActivityType.SpotCorrect_Sub2_1],
            },
        ],
        Island.Ice =>
        [
            new(IslandZoneId.Main)
            {
                Buildings = [("build-main", "igloo")],
                Rows = [("match-main", new(MatchingKind.Seal, "4_seal", "4_seal_blue", "4_seal_lilac"))],
                Raccoons = 2,
                Games =
                [
                    NonIslandActivityType.IceJumper_1_Goat, NonIslandActivityType.IceJumper_1_Squirrel, NonIslandActivityType.IceJumper_2_Goat,
                    NonIslandActivityType.SpotCorrect_Ice_Main1, NonIslandActivityType.SpotCorrect_Ice_Main2,
                ],
            },
            new(IslandZoneId.Sub1)
            {
                Buildings = [("build-sub1", "big-snowman")],
                Rows = [("match-sub1", new(MatchingKind.Seal, "4_seal", "4_seal_blue", "4_seal_lilac"))],
                Raccoons = 2,
                Games = [NonIslandActivityType.SpotCorrect_Sub1],
            },
            new(IslandZoneId.Sub2)
            {
                Buildings = [("build-sub2", "sled")],
                Rows = [("match-sub2", new(MatchingKind.Seal, "4_seal", "4_seal_blue", "4_seal_lilac"))],
                Raccoons = 3,
                Games = [NonIslandActivityType.IceJumper_Sub2_Squirrel],
            },
        ],
        Island.Fairytale =>
        [
            new(IslandZoneId.Main)
            {
                Buildings = [("build-main", "castle-gate")],
                Rows = [("match-main", new(MatchingKind.Toadstool, "4_toadstool", "4_toadstool_blue", "4_toadstool_yellow"))],
                Raccoons = 3,
                Games =
                [
                    NonIslandActivityType.FairytaleJumper_Dragon_1, NonIslandActivityType.FairytaleJumper_Dragon_2,
                    NonIslandActivityType.SpotCorrect_Fairytale_1, NonIslandActivityType.SpotCorrect_Fairytale_2, NonIslandActivityType.SpotCorrect_Fairytale_3,
                ],
            },
            new(IslandZoneId.Sub1)
            {
                Buildings = [("build-sub1", "carousel")],
                Rows = [("match-sub1", new(MatchingKind.Flower, "4_flower", "4_flower_blue", "4_flower_red"))],
                Raccoons = 3,
                Games = [NonIslandActivityType.FairytaleJumper_Mouse_Sub1],
            },
            new(IslandZoneId.Sub2)
            {
                Buildings = [("build-sub2", "mushroom-house")],
                Rows = [("match-sub2", new(MatchingKind.Toadstool, "4_toadstool", "4_toadstool_blue", "4_toadstool_yellow"))],
                Raccoons = 3,
                Games = [NonIslandActivityType.FairytaleJumper_Mouse_Sub2],
            },
        ],
        _ => [],
    };
}
