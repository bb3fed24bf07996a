using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Where a film plays. Points are design pixels from the middle of its background.</summary>
/// <param name="Background">The name of a picture in "practice". In a tall window, the two colours continue its sky and its ground.</param>
/// <param name="Friend">The animal or plant beside the creature. It sleeps until the film may end.</param>
/// <param name="Play">The creature's movements until the film may end. It repeats them in this order.</param>
sealed record FilmPlace(string Background, Tint Sky, Tint Ground, FilmFriend Friend, params IReadOnlyList<string> Play)
{
    static readonly Vector2 AtHouse = new(-335, -50);

    /// <summary>Pictures behind the creature, from the back to the front. A rainbow grows from the first to the second.</summary>
    public required IReadOnlyList<FilmThing> Things { get; init; }

    /// <summary>Pictures on the ground in front of the creature. Only tall windows show that part.</summary>
    public required IReadOnlyList<FilmThing> Foreground { get; init; }

    /// <summary>A skeleton that moves in the background, or null.</summary>
    public string? Life { get; init; }

    public static readonly IReadOnlyList<FilmPlace> All =
    [
        new("bay", Tint.Hex("ffc9b8"), Tint.Hex("84cb58"), new("monkey", "4_monkey_orange"), "waveRight", "playIdle")
        {
            Things =
            [
                new("world/house-mushroom", AtHouse, .68f), new("world/ship", new(180, 40), .45f) { Sails = true }, new("world/palm", new(-545, -40), .95f),
                new("world/flower", new(-450, -235)), new("world/flower", new(-205, -180), .8f),
                new("world/bush", new(560, -165), .85f), new("world/flower", new(480, -240), .9f),
            ],
            Foreground =
            [
                new("home/daisies", new(190, -450), 1.3f), new("home/tulips", new(-290, -500), 1.7f),
                new("world/hibiscus", new(250, -620), 1.3f), new("world/flower", new(-60, -690), 1.8f),
            ],
            Life = "living-bay",
        },
        new("snow", Tint.Hex("a9c8f8"), Tint.Hex("d3e2f8"), new("seal", "4_seal_blue"), "eatIcecream", "inLove")
        {
            Things =
            [
                new("islands/house-igloo", AtHouse, .72f), new("islands/iceberg", new(330, 10), .5f), new("world/snowy-fir", new(-560, -40), .85f),
                new("islands/penguin", new(500, -130), .8f), new("world/snowy-fir", new(600, -60), .7f),
            ],
            Foreground =
            [
                new("islands/crocus", new(200, -440), 1.3f), new("world/snow-heap", new(-270, -520), 1.2f),
                new("islands/crocus", new(-30, -640), 1.7f), new("islands/ice-fox", new(270, -640), 1.2f),
            ],
        },
        new("dunes", Tint.Hex("8fd8f2"), Tint.Hex("f4cd88"), new("camel", "4_camel"), "dance01")
        {
            Things =
            [
                new("islands/house-adobe", AtHouse, .68f), new("world/pyramid", new(350, 30), .5f), new("islands/palm-sand", new(-560, -40), .9f),
                new("world/cactus", new(560, -130), .75f),
            ],
            Foreground =
            [
                new("islands/aloe", new(210, -465)), new("islands/prickly-pear", new(-270, -520), 1.2f),
                new("islands/clay-pots", new(240, -640), 1.2f), new("islands/aloe", new(-80, -690), 1.5f),
            ],
        },
        new("sweets", Tint.Hex("c7b4f6"), Tint.Hex("f9b4cd"), new("toadstool", "4_toadstool_blue"), "eatLollipop", "dance02")
        {
            Things =
            [
                new("islands/house-cupcake", AtHouse, .68f), new("world/castle", new(345, 60), .5f), new("world/candy-tree", new(-560, -40), .85f),
                new("islands/lollipop", new(520, -140), .9f), new("world/candy-tree", new(610, -70), .65f),
            ],
            Foreground =
            [
                new("islands/gumdrops", new(200, -460), 1.2f), new("islands/candy-cane", new(-290, -570), 1.3f),
                new("islands/lollipop", new(280, -620), 1.4f), new("islands/gumdrops", new(-60, -680), 1.7f),
            ],
        },
    ];
}

/// <summary>A picture at a point of the film's background.</summary>
sealed record FilmThing(string Picture, Vector2 At, float Scale = 1)
{
    /// <summary>True for a ship, which slowly sails away.</summary>
    public bool Sails { get; init; }
}

/// <summary>One of the animals and plants that laugh on the islands.</summary>
sealed record FilmFriend(string Skeleton, string Skin);
