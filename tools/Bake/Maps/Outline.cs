using System.Numerics;
using SkiaSharp;

namespace Zindlewood.Bake.Maps;

/// <summary>What can be done to the outline of a piece of ground before it is cut into quads. All lengths are map pixels.</summary>
static class Outline
{
    /// <summary>How far a straight piece may stray from the curve it stands for: half a pixel on a usual screen.</summary>
    const float Error = .3f;

    /// <summary>The ribbon that a line of some width covers, with round ends.</summary>
    public static SKPath OfLine(SKPath line, float width)
    {
        using var pen = Pen(width);
        return pen.GetFillPath(line, 4f) ?? new();
    }

    public static SKPath Join(IEnumerable<SKPath> shapes) =>
        shapes.Aggregate(new SKPath(), (all, shape) => all.Op(shape, SKPathOp.Union) ?? all);

    /// <summary>Moves the edge outward, or inward with a negative length.</summary>
    public static SKPath Grow(SKPath shape, float by)
    {
        if (by == 0)
            return shape;
        using var pen = Pen(MathF.Abs(by) * 2);
        using var rim = pen.GetFillPath(shape, 4f)!;
        return shape.Op(rim, by > 0 ? SKPathOp.Union : SKPathOp.Difference) ?? shape;
    }

    /// <summary>
    /// A shape without what surely hides it. Where points of both coincide, Skia may give no answer. Then it helps to move the
    /// cover a little, or else to cut the upper and the lower half of the shape separately.
    /// </summary>
    public static SKPath Without(SKPath shape, SKPath cover)
    {
        const float Least = 100, Nudge = .23f;
        for (var i = 0; i < 4; i++)
            if (shape.Op(Move(cover, i * Nudge), SKPathOp.Difference) is { } rest)
                return rest;
        var (bounds, middle) = (shape.Bounds, MathF.Round(shape.Bounds.MidY));
        if (bounds.Height < Least)
            return shape;
        using var both = new SKPathBuilder();
        foreach (var half in new[] { bounds with { Bottom = middle }, bounds with { Top = middle } })
        {
            using var frame = new SKPathBuilder();
            frame.AddRect(half);
            if (shape.Op(frame.Detach(), SKPathOp.Intersect) is not { } part)
                return shape;
            both.AddPath(Without(part, cover));
        }
        return both.Detach();
    }

    public static SKPath Move(SKPath shape, float down)
    {
        using var moved = new SKPathBuilder();
        moved.AddPath(shape, 0, down);
        return moved.Detach();
    }

    static SKPaint Pen(float width) => new() { Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>Turns the edge into a row of small round leaves of about the given width.</summary>
    public static SKPath Scallop(SKPath shape, float width)
    {
        using var leaves = new SKPathBuilder();
        foreach (var contour in Flatten(shape))
        {
            var points = Spread(contour, width);
            leaves.MoveTo(Point(points[0]));
            for (var i = 0; i < points.Count; i++)
            {
                var (from, to) = (points[i], points[(i + 1) % points.Count]);
                var along = to - from;
                var out_ = new Vector2(along.Y, -along.X) * .34f;
                leaves.CubicTo(Point(from + along * .08f + out_), Point(to - along * .08f + out_), Point(to));
            }
            leaves.Close();
        }
        return Plain(leaves);
    }

    /// <summary>Lets the edge stray a little, as if drawn by hand.</summary>
    public static SKPath Wobble(SKPath shape, float by)
    {
        const float Step = 10;
        using var drawn = new SKPathBuilder();
        foreach (var contour in Flatten(shape))
        {
            var points = Spread(contour, Step).ConvertAll(point => Point(point + by * Stray(point)));
            drawn.AddPoly([.. points], true);
        }
        return Plain(drawn);
    }

    /// <summary>The same shape without lines that cross.</summary>
    static SKPath Plain(SKPathBuilder drawn)
    {
        var path = drawn.Detach();
        return path.Simplify() ?? path;
    }

    static Vector2 Stray(Vector2 at) => new(
        .6f * MathF.Sin(at.X * .031f + at.Y * .047f) + .4f * MathF.Sin(at.X * .083f - at.Y * .071f + 1),
        .6f * MathF.Sin(at.Y * .037f - at.X * .043f + 2) + .4f * MathF.Sin(at.Y * .079f + at.X * .067f + 3));

    /// <summary>The same shape with straight edges only.</summary>
    public static SKPath Straighten(SKPath shape, float error = Error)
    {
        using var drawn = new SKPathBuilder();
        foreach (var contour in Flatten(shape, error))
            drawn.AddPoly([.. contour.Select(Point)], true);
        return drawn.Detach();
    }

    /// <summary>The same closed line, with more points where two were farther apart than this.</summary>
    public static Vector2[] Divide(Vector2[] contour, float longest)
    {
        var points = new List<Vector2>();
        for (var i = 0; i < contour.Length; i++)
        {
            var (from, to) = (contour[i], contour[(i + 1) % contour.Length]);
            var parts = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(from, to) / longest));
            for (var part = 0; part < parts; part++)
                points.Add(Vector2.Lerp(from, to, part / (float)parts));
        }
        return [.. points];
    }

    /// <summary>Points at even distances along a closed line.</summary>
    public static List<Vector2> Spread(Vector2[] contour, float distance)
    {
        var length = 0f;
        for (var i = 0; i < contour.Length; i++)
            length += Vector2.Distance(contour[i], contour[(i + 1) % contour.Length]);
        var count = Math.Max(6, (int)MathF.Round(length / distance));
        var step = length / count;
        var points = new List<Vector2>(count);
        var left = 0f;
        for (var i = 0; i < contour.Length; i++)
        {
            var (from, to) = (contour[i], contour[(i + 1) % contour.Length]);
            var piece = Vector2.Distance(from, to);
            for (; left < piece && points.Count < count; left += step)
                points.Add(Vector2.Lerp(from, to, left / piece));
            left -= piece;
        }
        return points;
    }

    /// <summary>The closed lines around a shape, straight piece by straight piece, with the shape always on the same side: outward is (y, -x) of the way.</summary>
    public static List<Vector2[]> Flatten(SKPath shape, float error = Error)
    {
        var contours = new List<Vector2[]>();
        var line = new List<Vector2>();
        var points = new SKPoint[4];
        using var pieces = shape.CreateRawIterator();
        for (var verb = pieces.Next(points); verb != SKPathVerb.Done; verb = pieces.Next(points))
            switch (verb)
            {
                case SKPathVerb.Move:
                    End();
                    line.Add(Vector(points[0]));
                    break;
                case SKPathVerb.Line:
                    line.Add(Vector(points[1]));
                    break;
                case SKPathVerb.Quad:
                    Curve(Vector(points[0]), Vector(points[1]), Vector(points[1]), Vector(points[2]), 2f / 3);
                    break;
                case SKPathVerb.Conic:
                    var quads = SKPath.ConvertConicToQuads(points[0], points[1], points[2], pieces.ConicWeight(), 2);
                    for (var i = 0; i + 2 < quads.Length; i += 2)
                        Curve(Vector(quads[i]), Vector(quads[i + 1]), Vector(quads[i + 1]), Vector(quads[i + 2]), 2f / 3);
                    break;
                case SKPathVerb.Cubic:
                    Curve(Vector(points[0]), Vector(points[1]), Vector(points[2]), Vector(points[3]), 1);
                    break;
            }
        End();
        return Turned(error == 0 ? contours : contours.ConvertAll(contour => Simpler(contour, error)));

        // A curve with one control point is one with two, both at a share of the way to it.
        void Curve(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float share)
        {
            (b, c) = (Vector2.Lerp(a, b, share), Vector2.Lerp(d, c, share));
            var bend = Math.Max((a - 2 * b + c).Length(), (b - 2 * c + d).Length());
            var count = Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(.75f * bend / Error)), 1, 64);
            for (var i = 1; i <= count; i++)
            {
                var t = i / (float)count;
                var u = 1 - t;
                line.Add(u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d);
            }
        }

        void End()
        {
            for (var i = line.Count - 1; i >= 0 && line.Count > 1; i--)
                if (Vector2.DistanceSquared(line[i], line[(i + 1) % line.Count]) < 1e-4f)
                    line.RemoveAt(i);
            if (line.Count > 2)
                contours.Add([.. line]);
            line.Clear();
        }
    }

    /// <summary>Leaves out the points that a straight piece can stand for.</summary>
    static Vector2[] Simpler(Vector2[] closed, float error)
    {
        var half = closed.Length / 2;
        return closed.Length < 5 ? closed : [.. Simpler(closed.AsSpan(0, half + 1), error)[..^1], .. Simpler([.. closed[half..], closed[0]], error)[..^1]];
    }

    static List<Vector2> Simpler(ReadOnlySpan<Vector2> line, float error)
    {
        var (farthest, at) = (0f, 0);
        var way = Vector2.Normalize(line[^1] - line[0]);
        for (var i = 1; i < line.Length - 1; i++)
        {
            var from = line[i] - line[0];
            var distance = MathF.Abs(from.X * way.Y - from.Y * way.X);
            if (distance > farthest)
                (farthest, at) = (distance, i);
        }
        return farthest <= error ? [line[0], line[^1]] : [.. Simpler(line[..(at + 1)], error)[..^1], .. Simpler(line[at..], error)];
    }

    /// <summary>Turns the closed lines so that holes run the other way round than outer edges. A line inside an odd number of others is a hole.</summary>
    static List<Vector2[]> Turned(List<Vector2[]> contours)
    {
        for (var i = 0; i < contours.Count; i++)
        {
            var isHole = contours.Where((other, j) => j != i && IsInside(other, contours[i][0])).Count() % 2 == 1;
            if (Area(contours[i]) > 0 == isHole)
                Array.Reverse(contours[i]);
        }
        return contours;
    }

    /// <summary>Positive when the line runs clockwise on the screen, where y points down.</summary>
    static float Area(Vector2[] contour)
    {
        var sum = 0f;
        for (var i = 0; i < contour.Length; i++)
        {
            var (a, b) = (contour[i], contour[(i + 1) % contour.Length]);
            sum += a.X * b.Y - b.X * a.Y;
        }
        return sum / 2;
    }

    static bool IsInside(Vector2[] contour, Vector2 point)
    {
        var inside = false;
        for (var i = 0; i < contour.Length; i++)
        {
            var (a, b) = (contour[i], contour[(i + 1) % contour.Length]);
            if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X)
                inside = !inside;
        }
        return inside;
    }

    static SKPoint Point(Vector2 at) => new(at.X, at.Y);
    static Vector2 Vector(SKPoint at) => new(at.X, at.Y);
}
