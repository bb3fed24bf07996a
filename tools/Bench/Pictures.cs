/*
 * Compares the engine's painting of many sprites with a bare version that culls, sorts and writes
 * quads. PlaceOf gives both sides the same places. FlatPictures gets the camera's matrix once,
 * after the first run, and uses it for each round, so the camera has to stand still.
 */
using System.Numerics;
using Zindlewood.Engine;
using Zindlewood.Tests;

namespace Zindlewood.Bench;

/// <summary>Many standing pictures, ordered from far to near and written to one batch.</summary>
static class Pictures
{
    const int Count = 10000;

    /// <summary>
    /// 7919 shares no factor with Count, so each picture gets a depth of its own, in scattered
    /// order: 0, 79.19, 58.38 and so on. The sort thus has real work to do.
    /// </summary>
    static Vector3 PlaceOf(int i) => new(i % 100 - 50, 0, i * 7919 % Count / 100f);

    public static void Measure()
    {
        using var game = new GameRun();
        var app = game.App;
        var sprite = new Sprite { Name = "picture", Page = new("bench", 1024, 1024), UvMin = Vector2.Zero, UvMax = Vector2.One, Size = new(50), TrimMin = Vector2.Zero, TrimMax = new(50) };
        var camera = app.World.Create("camera").Add(new Camera { IsOrthographic = true, OrthographicSize = 100 });
        camera.Place.Position = new(0, 0, -20);
        for (var i = 0; i < Count; i++)
        {
            var picture = app.World.Create("picture");
            picture.Place.Position = PlaceOf(i);
            picture.Add(new SpriteView { Sprite = sprite });
        }
        game.Run(1);

        var flat = new FlatPictures(camera.ToScreen);
        Comparison.Print($"{Count:n0} pictures ordered and written to one batch", () => app.Painter.Paint(isShown: true), flat.Run);
    }

    /// <summary>The same pictures as arrays of numbers.</summary>
    sealed class FlatPictures(Matrix4x4 toScreen)
    {
        readonly Vector3[] places = [.. Enumerable.Range(0, Count).Select(PlaceOf)];
        readonly Vector2[] sizes = [.. Enumerable.Repeat(Vector2.One, Count)];
        readonly uint[] tints = [.. Enumerable.Repeat(uint.MaxValue, Count)];
        readonly ulong[] keys = new ulong[Count];
        readonly int[] order = new int[Count];
        readonly Vertex[] vertices = new Vertex[Count * 4];

        public void Run()
        {
            var frustum = new Frustum(toScreen);
            var count = 0;
            for (var i = 0; i < Count; i++)
            {
                // The length of the size is a generous radius around the place, which lies at the
                // foot of the picture.
                if (!frustum.Sees(places[i], sizes[i].Length()))
                    continue;
                // The camera stands at -20, so Z + 20 is the distance, and a farther picture gets
                // a smaller key and is drawn first. The low 16 bits hold the index, which settles
                // ties and has room for Count.
                keys[count] = (ulong)(0x7FFFFF - (places[i].Z + 20) * 8192) << 16 | (ushort)i;
                order[count++] = i;
            }
            // The indices are moved along with their keys, and only the pictures that were seen
            // take part.
            keys.AsSpan(0, count).Sort(order.AsSpan(0, count));
            for (var i = 0; i < count; i++)
            {
                ref var place = ref places[order[i]];
                // The place is the middle of the lower edge: half the width goes to either side,
                // the height only upwards.
                var (half, height, tint) = (Vector3.UnitX * sizes[order[i]].X / 2, Vector3.UnitY * sizes[order[i]].Y, tints[order[i]]);
                var quad = vertices.AsSpan(i * 4, 4);
                quad[0] = new(place - half, new(0, 1), tint);
                quad[1] = new(place + half, new(1, 1), tint);
                quad[2] = new(place + half + height, new(1, 0), tint);
                quad[3] = new(place - half + height, new(0, 0), tint);
            }
        }
    }
}
