using System.Numerics;

namespace Zindle;

/// <summary>Points on Bezier curves in a plane. The share of the way, t, is kept between 0 and 1.</summary>
public static class Bezier
{
    public static Vector2 EvaluateCubic(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t)
    {
        t = Math.Clamp(t, 0, 1);
        var (ab, bc, cd) = (Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), Vector2.Lerp(c, d, t));
        return Vector2.Lerp(Vector2.Lerp(ab, bc, t), Vector2.Lerp(bc, cd, t), t);
    }

    public static Vector2 EvaluateQuadratic(Vector2 a, Vector2 b, Vector2 c, float t)
    {
        t = Math.Clamp(t, 0, 1);
        var rest = 1 - t;
        return a * (rest * rest) + 2 * b * (rest * t) + c * (t * t);
    }
}
