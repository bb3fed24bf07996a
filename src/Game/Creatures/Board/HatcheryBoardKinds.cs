/*
 * Keeps a fixed table of creature kinds with their fur colours and turns it into board entries
 * whenever All is called.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The kinds on the hatchery board, in their order, with the colour of their fur. Those of the bonus area have no place.</summary>
public static class HatcheryBoardKinds
{
    /// <summary>
    /// The order of the rows is the order of the list that All returns, so moving a row moves that
    /// kind on the board. Colours are six hex digits, as handed to Tint.Hex.
    /// </summary>
    static readonly (PombyType Type, string Colour)[] kinds =
    [
        (PombyType.Black, "5b5870"),
        (PombyType.Tiger, "ffae45"),
        (PombyType.Zebra, "f4f1f7"),
        (PombyType.JungleFlower, "9fe07a"),
        (PombyType.Giraffe, "ffd75e"),
        (PombyType.Koala, "b9bfd0"),
        (PombyType.Elephant, "a3cdf5"),
        (PombyType.CactusFluff, "7fd486"),
        (PombyType.PinkyHeart, "ffa6c4"),
        (PombyType.FluffyCloudybear, "d9edff"),
        (PombyType.Rhino, "c6b0cf"),
        (PombyType.DesertFox, "ffcf86"),
        (PombyType.Leopard, "ffd069"),
        (PombyType.FluffyFrost, "93d9f7"),
        (PombyType.CottonCandyfluff, "ffc9ea"),
        (PombyType.FluffyDeer, "d99a66"),
        (PombyType.NatureFluffyElf, "f3c797"),
        (PombyType.Lynx, "d6b89a"),
        (PombyType.GoldenSparkle, "ffe066"),
        (PombyType.RainbowFairyPrismkit, "f6efff"),
        (PombyType.PrismkitStarlight, "5a5fc4"),
        (PombyType.Butterfly, "b79bf2"),
        (PombyType.PrincessFluffycrown, "d2aaf5"),
        (PombyType.FluffyDragonfly, "6fe0d0"),
        (PombyType.AngelBear, "fff1e2"),
    ];

    /// <summary>
    /// Each call parses the colours again and builds a new list, so a caller can sort or shorten
    /// its own without changing the table.
    /// </summary>
    public static List<HatcheryBoardAnimalData> All() => [.. kinds.Select(kind => new HatcheryBoardAnimalData(kind.Type, Tint.Hex(kind.Colour)))];
}
