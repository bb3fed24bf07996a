using System.Collections.Immutable;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>How a river's banks look: with the ground and the plants of the island that it runs through.</summary>
/// <param name="Ground">The picture of its land, which has the colour of <paramref name="Land"/>.</param>
/// <param name="Rim">Where the land ends at the beach.</param>
/// <param name="Shrubs">Used in turn, on all of the land. They never hide the river.</param>
/// <param name="Trees">Only where there is room above them.</param>
public sealed record RaftLook(string Ground, Tint Land, Tint Rim, Tint Beach, Tint WetBeach, Tint Hills, ImmutableArray<string> Shrubs, ImmutableArray<string> Trees)
{
    public static readonly RaftLook Jungle = new(
        "world/ground-jungle-grass", Tint.Hex("8fd07a"), Tint.Hex("4f9f55"), Tint.Hex("ffe9b8"), Tint.Hex("f3d49c"), Tint.Hex("7cc98c"),
        ["world/bush", "world/hibiscus", "world/fern", "world/rock", "world/flower", "world/bush", "world/log", "world/fern", "world/hibiscus", "world/flower"],
        ["world/palm", "world/bush", "world/palm", "world/fern", "world/palm", "world/hibiscus"]);

    public static readonly RaftLook Desert = new(
        "world/ground-sand", Tint.Hex("ffe9b8"), Tint.Hex("e0b26a"), Tint.Hex("fff4da"), Tint.Hex("f3d49c"), Tint.Hex("f6cf8f"),
        ["world/dry-bush", "islands/aloe", "islands/clay-pots", "islands/aloe", "world/dry-bush", "islands/aloe"],
        ["islands/palm-sand", "world/cactus", "world/sandstone", "islands/palm-sand", "islands/aloe", "world/cactus"]);

    public static readonly RaftLook Fairytale = new(
        "world/ground-fairytale", Tint.Hex("c8f2de"), Tint.Hex("86d3b2"), Tint.Hex("ffeaf3"), Tint.Hex("f7c6dc"), Tint.Hex("d9c6f5"),
        ["islands/toadstool-pink", "islands/cloud-bush", "islands/toadstool-blue", "islands/gumdrops", "islands/toadstool-yellow", "islands/cloud-bush"],
        ["world/candy-tree", "world/giant-mushroom", "islands/candy-tree-mint", "islands/lollipop", "islands/candy-tree-lilac", "world/giant-mushroom"]);
}
