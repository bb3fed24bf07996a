using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Paints a map's ground: layer upon layer, only the squares in sight, with edges that stay sharp at any distance.</summary>
public sealed class GroundView : Drawn
{
    /// <summary>Pixels over which an edge fades that should look sharp.</summary>
    const float SharpEdge = 1.3f;

    /// <summary>Radians by which a wave goes on in a second, and from one unit along the shore to the next.</summary>
    const float WavePace = .9f, WaveLength = .16f;

    public GroundView() => SortingLayer = SortingLayers.Ground;

    public required Map Map { get; init; }

    public override (Vector3 Centre, float Radius) Bounds => (Place.Position, float.MaxValue);

    internal override void AskForPages(PageStore pages)
    {
        foreach (var layer in Map.Ground)
            if (layer.Sprite is { } picture)
                pages.Ask(picture.Page);
    }

    public override void Draw(DrawList list, in ViewAxes view)
    {
        var toScreen = list.Views[^1];
        var frustum = new Frustum(toScreen);
        var pixel = SharpEdge * 2 / (App.Screen.Height * new Vector3(toScreen.M12, toScreen.M22, toScreen.M32).Length());
        var pen = new Pen(view, pixel, list.Time);
        for (var i = 0; i < Map.Ground.Count; i++)
        {
            var layer = Map.Ground[i];
            pen.Take(layer, Tint);
            foreach (var cell in layer.Cells)
                if (frustum.Sees(cell.Centre, cell.HalfSize))
                    pen.Fill(list, cell.Quads);
            foreach (var cell in layer.Cells)
                if (frustum.Sees(cell.Centre, cell.HalfSize))
                    if (layer.Band > 0)
                        pen.DrawBand(list, cell.Edges);
                    else
                        pen.DrawRim(list, cell.Edges);
        }
    }

    /// <summary>Writes the corners of one layer after the other.</summary>
    ref struct Pen(in ViewAxes view, float pixel, float time)
    {
        readonly Vector3 eye = view.Position, forward = view.Forward;

        // Seen at a slant, a pixel covers more ground from front to back than from side to side.
        readonly Vector2 pixelOnGround = new(pixel, pixel / Math.Max(MathF.Abs(view.Forward.Y), .1f));

        GroundLayer layer = null!;
        uint tint, clear;
        float placeScale;

        public void Take(GroundLayer next, Tint extra)
        {
            layer = next;
            var colour = next.Tint * extra;
            (tint, clear) = (colour.Packed, colour.WithAlpha(0).Packed);
            placeScale = next.Sprite is { } sprite ? SpriteView.PixelsPerUnit / (sprite.Size.X * next.Scale) : 0;
        }

        readonly Vertex Corner(Vector2 at, uint colour)
        {
            var place = layer.IsTurned ? new Vector2(at.Y, at.X) : new Vector2(at.X, -at.Y);
            return new(new(at.X, 0, at.Y), place * placeScale, colour);
        }

        readonly Span<Vertex> Room(DrawList list, int quads, Material picture = Material.Picture) =>
            list.Quads(layer.Sprite?.Page, quads, layer.Sprite is null ? Material.Solid : picture);

        public readonly void Fill(DrawList list, Vector2[] corners)
        {
            if (corners.Length == 0)
                return;
            var room = Room(list, corners.Length / 4, tint >> 24 == 255 ? Material.Ground : Material.Picture);
            for (var i = 0; i < corners.Length; i++)
                room[i] = Corner(corners[i], tint);
        }

        public readonly void DrawRim(DrawList list, Vector2[] edges)
        {
            if (edges.Length == 0)
                return;
            var room = Room(list, edges.Length / 4);
            // The rim begins a little inside the fill, where it can't be seen. Otherwise, some pixels between the two would be painted by neither.
            var inside = tint >> 24 == 255 ? -.05f : 0;
            for (var i = 0; i < edges.Length; i += 4)
            {
                var (from, to) = (Rim(edges[i], edges[i + 2]), Rim(edges[i + 1], edges[i + 3]));
                Strip(room.Slice(i, 4), edges[i] + from * inside, edges[i + 1] + to * inside, edges[i] + from, edges[i + 1] + to, tint, clear);
            }
        }

        public readonly void DrawBand(DrawList list, Vector2[] edges)
        {
            if (edges.Length == 0)
                return;
            var room = Room(list, edges.Length / 4 * 3);
            for (var i = 0; i < edges.Length; i += 4)
            {
                var (fromOut, toOut) = (edges[i + 2], edges[i + 3]);
                var (from, to) = (edges[i] + fromOut * Swell(edges[i]), edges[i + 1] + toOut * Swell(edges[i + 1]));
                var (fromIn, toIn) = (from - fromOut * layer.Band, to - toOut * layer.Band);
                Strip(room.Slice(i * 3, 4), fromIn, toIn, from, to, tint, tint);
                Strip(room.Slice(i * 3 + 4, 4), from, to, from + Rim(from, fromOut), to + Rim(to, toOut), tint, clear);
                Strip(room.Slice(i * 3 + 8, 4), fromIn, toIn, fromIn - Rim(fromIn, fromOut), toIn - Rim(toIn, toOut), tint, clear);
            }
        }

        readonly void Strip(Span<Vertex> quad, Vector2 a, Vector2 b, Vector2 c, Vector2 d, uint near, uint far)
        {
            quad[0] = Corner(a, near);
            quad[1] = Corner(b, near);
            quad[2] = Corner(d, far);
            quad[3] = Corner(c, far);
        }

        /// <summary>From the edge at a point to where it has faded away.</summary>
        readonly Vector2 Rim(Vector2 at, Vector2 outward) => layer.Soft > 0
            ? outward * layer.Soft
            : outward * pixelOnGround * Math.Max(Vector3.Dot(new Vector3(at.X, 0, at.Y) - eye, forward), 0);

        readonly float Swell(Vector2 at) =>
            layer.Wash == 0 ? 0 : layer.Wash * MathF.Sin(time * WavePace + 2 * MathF.Sin(at.X * WaveLength) + 2 * MathF.Sin(at.Y * WaveLength * 1.3f));
    }
}
