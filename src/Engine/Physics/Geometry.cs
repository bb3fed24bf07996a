/*
 * Tests whether a point lies inside a closed outline, and finds the nearest point on its edge or
 * on one segment. Both loops pair each corner with the one before it, starting from the last, so
 * the first needn't be repeated.
 */
using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Questions about outlines on a plane.</summary>
public static class Geometry
{
    public static bool IsInside(IReadOnlyList<Vector2> outline, Vector2 point)
    {
        var inside = false;
        for (int i = 0, j = outline.Count - 1; i < outline.Count; j = i++)
        {
            var (a, b) = (outline[i], outline[j]);
            // Flips for each edge crossed towards greater X; an odd count means inside. Level
            // edges fail the first test, so nothing is divided by zero.
            if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X)
                inside = !inside;
        }
        return inside;
    }

    public static Vector2 NearestOnEdge(IReadOnlyList<Vector2> outline, Vector2 point)
    {
        // An empty outline gives back the point itself.
        var (best, nearest) = (float.MaxValue, point);
        for (int i = 0, j = outline.Count - 1; i < outline.Count; j = i++)
        {
            var at = NearestOnSegment(outline[j], outline[i], point);
            var distance = Vector2.DistanceSquared(at, point);
            if (distance < best)
                (best, nearest) = (distance, at);
        }
        return nearest;
    }

    public static Vector2 NearestOnSegment(Vector2 from, Vector2 to, Vector2 point)
    {
        var way = to - from;
        var length = way.LengthSquared();
        // The clamp keeps the answer between the two ends.
        return length == 0 ? from : from + way * Math.Clamp(Vector2.Dot(point - from, way) / length, 0, 1);
    }
}
