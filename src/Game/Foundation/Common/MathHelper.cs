/*
 * Gives stateless helpers for positions and numbers: arcs, splines, limited steps, turns, range
 * conversion and the crossing of a line with a circle. Nothing is kept between calls, so a caller
 * that moves something step by step has to pass the last result back in. Y is height, and the
 * ground is the plane of X and Z.
 */
using System.Numerics;

public static class MathHelper
{
    public const float DEFAULT_FLOAT_PRECISION = .001f;

    /// <summary>A point on an arc that rises to <paramref name="height"/> above the straight line halfway.</summary>
    public static Vector3 Parabola(Vector3 start, Vector3 end, float height, float t) =>
        Vector3.Lerp(start, end, Math.Clamp(t, 0, 1)) + Vector3.UnitY * (4 * height * t - 4 * height * t * t);

    /// <summary>A smooth line through the points; each inner point comes twice, as the end of one curve and the start of the next.</summary>
    public static List<Vector3> GenerateSpline(IReadOnlyList<Vector3> points, int stepsPerCurve = 5, float tension = 1)
    {
        // Fewer than two points give an empty list. Otherwise each pair of neighbours adds
        // stepsPerCurve + 1 points, so 3 points with 5 steps give 2 * 6 = 12.
        var spline = new List<Vector3>();
        var s = tension / 2;
        for (var i = 0; i < points.Count - 1; i++)
        {
            // The first and last curves lack an outer neighbour, so the end point stands in for
            // it.
            var before = points[Math.Max(i - 1, 0)];
            var after = points[Math.Min(i + 2, points.Count - 1)];
            for (var step = 0; step <= stepsPerCurve; step++)
            {
                var u = step / (float)stepsPerCurve;
                var (u2, u3) = (u * u, u * u * u);
                // The four weights add up to 1. At u = 0 only points[i] counts and at u = 1 only
                // points[i + 1], so the line passes through the given points. With tension 1 and u
                // = .5 they are -.0625, .5625, .5625 and -.0625.
                spline.Add(
                    before * (tension * u2 - s * u3 - s * u) +
                    points[i] * (1 + (tension - 6) * u2 / 2 + (4 - tension) * u3 / 2) +
                    points[i + 1] * (s * u + (tension - 4) * u3 / 2 - (tension - 3) * u2) +
                    after * (s * u3 - s * u2));
            }
        }
        return spline;
    }

    public static bool IsInAreaBounds(Vector2 areaBounds, float pos) => areaBounds.X <= pos && pos <= areaBounds.Y;

    /// <summary>One step nearer to a target, never past it.</summary>
    public static float MoveTowards(float current, float target, float step) =>
        MathF.Abs(target - current) <= step ? target : current + MathF.CopySign(step, target - current);

    public static Vector2 MoveTowards(Vector2 current, Vector2 target, float step)
    {
        var next = MoveTowards(new Vector3(current, 0), new(target, 0), step);
        return new(next.X, next.Y);
    }

    public static Vector3 MoveTowards(Vector3 current, Vector3 target, float step)
    {
        var way = target - current;
        var length = way.Length();
        // The zero check keeps a negative step from dividing by zero when the target is already
        // reached. From (0, 0, 0) to (3, 0, 4) with step 1, the length is 5 and the result (.6, 0,
        // .8).
        return length <= step || length == 0 ? target : current + way * (step / length);
    }

    /// <summary>A turn by three angles in degrees.</summary>
    public static Quaternion Turn(Vector3 degrees)
    {
        var turn = degrees * (MathF.PI / 180);
        // The roll about Z applies first, then the pitch about X, then the yaw about Y.
        return Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
    }

    /// <summary>
    /// Not clamped: from 0..10 to 100..200, 5 gives 150 and 15 gives 250. The source range must not
    /// be empty, as its width is the divisor.
    /// </summary>
    public static float Remap(float value, float from1, float to1, float from2, float to2) => (value - from1) / (to1 - from1) * (to2 - from2) + from2;

    public static double Remap(double value, double from1, double to1, double from2, double to2) => (value - from1) / (to1 - from1) * (to2 - from2) + from2;

    public static double LerpDouble(double a, double b, double t) => a + (b - a) * Clamp01Double(t);

    public static double Clamp01Double(double value) => Math.Clamp(value, 0, 1);

    public static double AbsDouble(double value) => Math.Abs(value);

    public static bool EqualsFloat(float value, float compareValue, float precision = DEFAULT_FLOAT_PRECISION) => MathF.Abs(value - compareValue) < precision;

    /// <summary>Where the endless line through two points crosses a circle on the ground; two zero points when it doesn't.</summary>
    public static Vector3[] CircleLineIntersectionPoints(Vector3 p1, Vector3 p2, Vector3 center, float radius)
    {
        var (dx, dz) = (p2.X - p1.X, p2.Z - p1.Z);
        var (fromX, fromZ) = (p1.X - center.X, p1.Z - center.Z);
        // Puts the line p1 + t * (p2 - p1) into the circle's equation and solves a * t² + b * t +
        // c = 0. For a line from x = -2 to x = 2 through the centre of a circle of radius 1, a =
        // 16, b = -16 and the discriminant is 64, so t is .75 and .25, which gives x = 1 and x =
        // -1.
        var a = dx * dx + dz * dz;
        var b = 2 * (dx * fromX + dz * fromZ);
        var discriminant = b * b - 4 * a * (fromX * fromX + fromZ * fromZ - radius * radius);
        if (a < float.Epsilon || discriminant < 0)
            return [default, default];
        var root = MathF.Sqrt(discriminant);
        // The crossing farther along from p1 to p2 comes first; a line that only touches the
        // circle gives the same point twice.
        return [At((-b + root) / (2 * a)), At((-b - root) / (2 * a))];

        Vector3 At(float t) => new(p1.X + t * dx, 0, p1.Z + t * dz);
    }
}
