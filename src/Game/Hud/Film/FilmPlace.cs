using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Where a film plays. Points are design pixels from the middle of its background.</summary>
/// <param name="Background">A picture of "practice"; its sky and its ground go on in the two colours.</param>
/// <param name="Things">From the back to the front.</param>
/// <param name="Friend">Sleeps beside the creature until there is something to be glad about.</param>
/// <param name="Play">What the creature does meanwhile.</param>
sealed record FilmPlace(string Background, Tint Sky, Tint Ground, IReadOnlyList<FilmThing> Things, FilmFriend Friend, IReadOnlyList<string> Play)
{
    /// <summary>More that lives there, if there is any.</summary>
    public string? Life { get; init; }

    // A rainbow grows from the first thing to the second one.
    public static readonly IReadOnlyList<FilmPlace> All =
    [
        new("bay", Tint.Hex("ffc9b8"), Tint.Hex("84cb58"),
        [
            new("world/house-mushroom", new(-335, -50), .68f), new("world/ship", new(180, 40), .45f) { Sails = true }, new("world/palm", new(-545, -40), .95f),
            new("world/flower", new(-450, -235)), new("world/flower", new(-205, -180), .8f), new("world/bush", new(560, -165), .85f), new("world/flower", new(480, -240), .9f),
        ], new("monkey", "4_monkey_orange", new(-308, -306)), ["waveRight", "playIdle"]) { Life = "living-bay" },
        new("snow", Tint.Hex("a9c8f8"), Tint.Hex("d3e2f8"),
        [
            new("islands/house-igloo", new(-335, -60), .72f), new("islands/iceberg", new(330, 10), .5f), new("world/snowy-fir", new(-560, -40), .85f),
            new("islands/penguin", new(500, -130), .8f), new("world/snowy-fir", new(600, -60), .7f),
        ], new("seal", "4_seal_blue", new(-308, -306)), ["eatIcecream", "inLove"]),
        new("dunes", Tint.Hex("8fd8f2"), Tint.Hex("f4cd88"),
        [
            new("islands/house-adobe", new(-335, -50), .68f), new("world/pyramid", new(350, 30), .5f), new("islands/palm-sand", new(-560, -40), .9f),
            new("world/cactus", new(560, -130), .75f),
        ], new("camel", "4_camel", new(-308, -306)), ["dance01"]),
        new("sweets", Tint.Hex("c7b4f6"), Tint.Hex("f9b4cd"),
        [
            new("islands/house-cupcake", new(-335, -50), .68f), new("world/castle", new(345, 60), .5f), new("world/candy-tree", new(-560, -40), .85f),
            new("islands/lollipop", new(520, -140), .9f), new("world/candy-tree", new(610, -70), .65f),
        ], new("toadstool", "4_toadstool_blue", new(-308, -306)), ["eatLollipop", "dance02"]),
    ];
}

/// <summary>A picture that stands somewhere.</summary>
sealed record FilmThing(string Picture, Vector2 At, float Scale = 1)
{
    /// <summary>It goes away slowly, over the waves.</summary>
    public bool Sails { get; init; }
}

/// <summary>One of the animals and plants that laugh on the islands.</summary>
sealed record FilmFriend(string Skeleton, string Skin, Vector2 At);
