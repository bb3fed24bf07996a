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

    public void SetPoints(IEnumerable<Vector3> line)
    {
        points.Clear();
        points.AddRange(line);
        Measure();
    }

    /// <summary>A straight line between two points.</summary>
    public void SetEnds(Vector3 from, Vector3 to)
    {
        points.Clear();
        points.Add(from);
        points.Add(to);
        Measure();
    }

    void Measure()
    {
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
        // Each piece of the line ends where the picture does, so the picture needs no room of its own to repeat in.
        var along = Offset % RepeatLength;
        if (along < 0)
            along += RepeatLength;
        for (var i = 1; i < points.Count; i++)
        {
            var (from, to) = (points[i - 1], points[i]);
            var length = (to - from).Length();
            if (length < 1e-4f)
                continue;
            var direction = (to - from) / length;
            var side = Vector3.Normalize(Vector3.Cross(direction, IsFlat ? Vector3.UnitY : view.Forward)) * (Width / 2);
            for (var done = 0f; done < length;)
            {
                var piece = Math.Min(length - done, RepeatLength - along);
                DrawPiece(list, from + direction * done, from + direction * (done + piece), side, along / RepeatLength, (along + piece) / RepeatLength);
                done += piece;
                along += piece;
                if (along >= RepeatLength - 1e-4f)
                    along = 0;
            }
        }
    }

    void DrawPiece(DrawList list, Vector3 from, Vector3 to, Vector3 side, float start, float end)
    {
        var (uvMin, uvMax) = Sprite is null ? (Vector2.Zero, Vector2.Zero) : (Sprite.UvMin, Sprite.UvMax);
        var (left, right) = (float.Lerp(uvMin.X, uvMax.X, start), float.Lerp(uvMin.X, uvMax.X, end));
        var (tint, effect) = (Tint.Packed, Effect);
        var quad = list.Quads(Sprite?.Page, 1, Sprite is null ? Material.Solid : Material.Picture);
        quad[0] = new(from + side, new(left, uvMax.Y), tint, effect);
        quad[1] = new(to + side, new(right, uvMax.Y), tint, effect);
        quad[2] = new(to - side, new(right, uvMin.Y), tint, effect);
        quad[3] = new(from - side, new(left, uvMin.Y), tint, effect);
    }
}
