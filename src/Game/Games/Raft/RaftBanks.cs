using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The land on both sides of the river. High windows show much of it: beyond the river up to hills and sky, in front of it down to large plants.</summary>
static class RaftBanks
{
    /// <summary>Drawing orders: what is farther away lies behind. Those of the things on the river are between those of the two banks.</summary>
    const int Sky = -20, FarLand = 1, NearLand = 300;

    /// <summary>Scroll speeds at the water's edge.</summary>
    const float FarSpeed = .8f, NearSpeed = 1.3f;

    /// <summary>Units from the middle of the scene to its left and right end, which lie outside of any window.</summary>
    public const float Reach = 26;

    const float EdgeLength = 1024 / Stage.PixelsPerUnit, EdgeHeight = 64 / Stage.PixelsPerUnit, GroundSize = 10.24f, Seam = .05f;

    /// <summary>Rows of plants: their height in the scene, their size, their scroll speed, and whether there are trees among them.</summary>
    static readonly (float Y, float Size, float Speed, bool HasTrees)[] Far =
    [
        (9.9f, .26f, .34f, true), (9, .32f, .42f, true), (8, .4f, .52f, true), (6.7f, .48f, .65f, true), (4.7f, .5f, FarSpeed, false),
    ];
    static readonly (float Y, float Size, float Speed, bool HasTrees)[] Near =
    [
        (-6.4f, .58f, NearSpeed, false), (-8.3f, .66f, 1.45f, false), (-10.4f, .74f, 1.6f, false), (-12.8f, .82f, 1.8f, false),
        (-15.6f, .9f, 2, true), (-18.8f, 1, 2.2f, true), (-22.4f, 1.1f, 2.4f, true),
    ];

    public static IEnumerable<BackgroundObject> Add(SceneObject river, RaftLook look)
    {
        yield return AddSky(river);
        yield return AddHills(river, "far", look.Hills.WithAlpha(.55f), 11.9f, .08f, Sky + 1);
        yield return AddHills(river, "near", look.Hills, 10.6f, .16f, Sky + 2);

        var far = Add(river, "Far bank", FarSpeed);
        AddGround(far, look, 8.2f, 5.2f, Sky + 3);
        AddEdges(far, look, "far", FarLand, 126, -1);
        yield return far;
        for (var row = 0; row < Far.Length; row++)
            yield return AddPlants(river, look, Far[row], FarLand + 5 + row);

        var near = Add(river, "Near bank", NearSpeed);
        AddEdges(near, look, "near", NearLand, 648, 1);
        for (var strip = 0; strip < 2; strip++)
            AddGround(near, look, -6.3f - (strip + .5f) * GroundSize, GroundSize + Seam, NearLand + 5);
        yield return near;
        for (var row = 0; row < Near.Length; row++)
            yield return AddPlants(river, look, Near[row], NearLand + 6 + row);
    }

    static BackgroundObject Add(SceneObject river, string name, float speed) => river.AddChild(name).Add(new BackgroundObject { ScrollSpeedMultiplier = speed });

    static BackgroundObject AddSky(SceneObject river)
    {
        var sky = Add(river, "Sky", .05f);
        for (var cloud = 0; cloud < 12; cloud++)
        {
            var y = 14.4f + cloud * 5 % 12 * .7f;
            Put(sky, $"sea/cloud-{1 + cloud % 3}", -Reach + cloud * Reach / 6, y, .7f + cloud % 4 * .2f, Sky);
        }
        return sky;
    }

    static BackgroundObject AddHills(SceneObject river, string name, Tint colour, float y, float speed, int order)
    {
        var hills = Add(river, $"Hills {name}", speed);
        hills.AddGround("minigames/raft-hills", y, 4.6f, 1.4f * EdgeLength, order).Tint = colour;
        return hills;
    }

    static void AddGround(BackgroundObject bank, RaftLook look, float y, float height, int order) => bank.AddGround(look.Ground, y, height, GroundSize, order);

    /// <summary>Adds the edge of a bank, from the foam to the land, each layer over the one before it.</summary>
    /// <param name="y">Of the foam's edge in the drawing of the screen.</param>
    /// <param name="side">Where the land is: -1 upwards, 1 downwards.</param>
    static void AddEdges(BackgroundObject bank, RaftLook look, string name, int order, float y, int side)
    {
        // The edge itself lies 8 px inside its picture, and 16 px where it has scallops.
        foreach (var (picture, inland, colour) in new[] { ("shore", 24, Tint.White), ("shore", 35, look.WetBeach), ("shore", 48, look.Beach), ("turf", 62, look.Rim), ("turf", 74, look.Land) })
            bank.AddGround($"minigames/raft-{picture}-{name}", Stage.At(0, y + side * inland).Y, EdgeHeight, EdgeLength, order++).Tint = colour;
    }

    static BackgroundObject AddPlants(SceneObject river, RaftLook look, (float Y, float Size, float Speed, bool HasTrees) row, int order)
    {
        const float Gap = 6.5f, Stray = .5f;
        var plants = Add(river, "Plants", row.Speed);
        var kinds = row.HasTrees ? look.Trees : look.Shrubs;
        var count = (int)(2 * Reach / (Gap * row.Size));
        for (var i = 0; i < count; i++)
        {
            // Looks random, but is the same each time.
            var chance = (i * .618f + row.Size * 7) % 1;
            Put(plants, kinds[(i + order) % kinds.Length], -Reach + (i + chance * Stray) * 2 * Reach / count, row.Y + (chance - .5f) * row.Size * .5f, row.Size * (.9f + .2f * chance), order);
        }
        return plants;
    }

    static void Put(BackgroundObject part, string picture, float x, float y, float size, int order)
    {
        var thing = part.Owner.AddChild(picture);
        thing.Place.Position = new(x, y, 0);
        thing.Place.LocalScale = new(Stage.SizeOf(size));
        part.AddPlant(thing.Add(new SpriteView { Sprite = thing.App.Resources.Sprite(picture), Order = order }));
    }
}
