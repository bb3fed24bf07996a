using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A stroke through points in the world, flat on the ground or upright, with a picture that repeats along it.</summary>
public sealed class LineView : Drawn
{
    readonly List<Vector3> points = [];
    (Vector3 Centre, float Radius) bounds;

    public LineView() => SortingLayer = SortingLayers.Flat;

    public Sprite? Sprite { get; set; }

    /// <summary>In units.</summary>
    public float Width { get; set; } = 1;

    /// <summary>Length of one repetition of the picture, in units.</summary>
    public float RepeatLength { get; set; } = 1;

    /// <summary>How far the pattern has moved along the line, in units.</summary>
    public float Offset { get; set; }

    public bool IsFlat { get; set; } = true;

    public IReadOnlyList<Vector3> Points => points;

    /// <summary>Sets the points of the line. Of equal points in a row, only the first counts: the piece between them would have no direction.</summary>
    public void SetPoints(params ReadOnlySpan<Vector3> line)
    {
        points.Clear();
        foreach (var point in line)
            if (points.Count == 0 || point != points[^1])
                points.Add(point);
        if (points.Count == 0)
            return;
        var (min, max) = (points[0], points[0]);
        foreach (var point in points)
            (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        bounds = ((min + max) / 2, (max - min).Length() / 2 + Width);
    }

    public override (Vector3 Centre, float Radius) Bounds => bounds;
    public override Vector3 DepthPoint => bounds.Centre;

    public override void Draw(DrawList list, in ViewAxes view)
    {
        if (points.Count < 2)
            return;
        var facing = IsFlat ? Vector3.UnitY : view.Forward;
        var along = Offset % RepeatLength;
        if (along < 0)
            along += RepeatLength;
        var sideFrom = SideAt(0, facing);
        for (var i = 1; i < points.Count; i++)
        {
            var (from, to, sideTo) = (points[i - 1], points[i], SideAt(i, facing));
            var length = Vector3.Distance(from, to);
            // Each piece ends where the picture does. So the picture can share its page with others, where the graphics card couldn't repeat it.
            for (var done = 0f; done < length - 1e-4f;)
            {
                var piece = Math.Min(length - done, RepeatLength - along);
                var (first, last) = (done / length, (done + piece) / length);
                var start = (Vector3.Lerp(from, to, first), Vector3.Lerp(sideFrom, sideTo, first), along / RepeatLength);
                DrawPiece(list, start, (Vector3.Lerp(from, to, last), Vector3.Lerp(sideFrom, sideTo, last), (along + piece) / RepeatLength));
                done += piece;
                along += piece;
                if (along >= RepeatLength - 1e-4f)
                    along = 0;
            }
            sideFrom = sideTo;
        }
    }

    /// <summary>The way from the line's middle to its edge at a point. Neighbouring pieces share it, so a bend has no gap.</summary>
    Vector3 SideAt(int index, Vector3 facing)
    {
        var before = Direction(Math.Max(index, 1));
        var after = Direction(Math.Min(index + 1, points.Count - 1));
        var side = Vector3.Normalize(Vector3.Cross(before + after == Vector3.Zero ? after : before + after, facing));
        var slant = Vector3.Dot(side, Vector3.Normalize(Vector3.Cross(after, facing)));
        return side * (Width / 2 / Math.Max(slant, .5f));
    }

    /// <summary>The direction of the piece that ends at a point.</summary>
    Vector3 Direction(int index)
    {
        var way = points[index] - points[index - 1];
        return way == Vector3.Zero ? Vector3.UnitX : Vector3.Normalize(way);
    }

    void DrawPiece(DrawList list, (Vector3 At, Vector3 Side, float Share) start, (Vector3 At, Vector3 Side, float Share) end)
    {
        var (uvMin, uvMax) = (Vector2.Zero, Vector2.Zero);
        var (low, high) = (-1f, 1f);
        if (Sprite is { } sprite)
        {
            // The page holds the picture without its empty edges. They still take their room on the line, as gaps between its strokes.
            var (trimMin, trimMax) = (sprite.TrimMin / sprite.Size, sprite.TrimMax / sprite.Size);
            (low, high) = (trimMin.Y * 2 - 1, trimMax.Y * 2 - 1);
            var (from, to) = (Math.Max(start.Share, trimMin.X), Math.Min(end.Share, trimMax.X));
            if (from >= to)
                return;
            (start, end) = (Between(start, end, from), Between(start, end, to));
            uvMin = new(float.Lerp(sprite.UvMin.X, sprite.UvMax.X, (from - trimMin.X) / (trimMax.X - trimMin.X)), sprite.UvMin.Y);
            uvMax = new(float.Lerp(sprite.UvMin.X, sprite.UvMax.X, (to - trimMin.X) / (trimMax.X - trimMin.X)), sprite.UvMax.Y);
        }
        var (tint, effect) = (PackedTint, Effect);
        var quad = list.Quads(Sprite?.Page, 1, Sprite is null ? Material.Solid : Material.Picture);
        quad[0] = new(start.At - start.Side * low, new(uvMin.X, uvMax.Y), tint, effect);
        quad[1] = new(end.At - end.Side * low, uvMax, tint, effect);
        quad[2] = new(end.At - end.Side * high, new(uvMax.X, uvMin.Y), tint, effect);
        quad[3] = new(start.At - start.Side * high, uvMin, tint, effect);
    }

    static (Vector3 At, Vector3 Side, float Share) Between((Vector3 At, Vector3 Side, float Share) start, (Vector3 At, Vector3 Side, float Share) end, float share)
    {
        var way = (share - start.Share) / (end.Share - start.Share);
        return (Vector3.Lerp(start.At, end.At, way), Vector3.Lerp(start.Side, end.Side, way), share);
    }
}
