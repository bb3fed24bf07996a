using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Points on curved lines.</summary>
public static class Curves
{
    /// <summary>A point between the second and the third of four points, on a smooth line through them all (Catmull-Rom).</summary>
    public static Vector3 Between(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float share) =>
        .5f * (2 * b + (c - a) * share + (2 * a - 5 * b + 4 * c - d) * share * share + (3 * b - a - 3 * c + d) * share * share * share);

    public static Vector3 Bezier(Vector3 start, Vector3 firstPull, Vector3 secondPull, Vector3 end, float share)
    {
        var rest = 1 - share;
        return rest * rest * rest * start + 3 * rest * rest * share * firstPull + 3 * rest * share * share * secondPull + share * share * share * end;
    }

    /// <summary>The point at a share of the curve's length, so that what moves along it keeps its pace.</summary>
    public static Vector3 BezierAtLength(Vector3 start, Vector3 firstPull, Vector3 secondPull, Vector3 end, float share)
    {
        const int Pieces = 16;
        Span<float> lengths = stackalloc float[Pieces + 1];
        lengths[0] = 0;
        var before = start;
        for (var i = 1; i <= Pieces; i++)
        {
            var point = Bezier(start, firstPull, secondPull, end, i / (float)Pieces);
            lengths[i] = lengths[i - 1] + Vector3.Distance(before, point);
            before = point;
        }
        var wanted = Math.Clamp(share, 0, 1) * lengths[Pieces];
        var piece = 1;
        while (piece < Pieces && lengths[piece] < wanted)
            piece++;
        var length = lengths[piece] - lengths[piece - 1];
        return Bezier(start, firstPull, secondPull, end, (piece - 1 + (length > 0 ? (wanted - lengths[piece - 1]) / length : 1)) / Pieces);
    }
}
