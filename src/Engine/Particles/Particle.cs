using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>One of many small pictures.</summary>
public struct Particle
{
    /// <summary>In the world, or in the object's own space when the particles move with it.</summary>
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>In seconds.</summary>
    public float Age, Life;
    public float Size;

    /// <summary>In degrees, and degrees for each second.</summary>
    public float Turn, Spin;
    public Tint Tint;
    internal int Picture;
}
