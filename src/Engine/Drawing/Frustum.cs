using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>The four side planes of what a camera sees. They are enough: what is behind the camera lies outside of two of them.</summary>
readonly struct Frustum
{
    readonly Vector4 left, right, bottom, top;

    public Frustum(in Matrix4x4 m)
    {
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        (left, right, bottom, top) = (Normal(w + x), Normal(w - x), Normal(w + y), Normal(w - y));
    }

    static Vector4 Normal(Vector4 plane) => plane / new Vector3(plane.X, plane.Y, plane.Z).Length();

    public bool Sees(Vector3 centre, float radius)
    {
        var point = new Vector4(centre, 1);
        return Vector4.Dot(left, point) > -radius && Vector4.Dot(right, point) > -radius
            && Vector4.Dot(bottom, point) > -radius && Vector4.Dot(top, point) > -radius;
    }

    /// <summary>Whether a box is in sight. For a flat box that lies far away, this is much more exact than the ball around it.</summary>
    public bool Sees(Vector3 centre, Vector3 halfSize)
    {
        var (point, reach) = (new Vector4(centre, 1), new Vector4(halfSize, 0));
        return Reaches(left) && Reaches(right) && Reaches(bottom) && Reaches(top);

        bool Reaches(Vector4 plane) => Vector4.Dot(plane, point) > -Vector4.Dot(Vector4.Abs(plane), reach);
    }
}
