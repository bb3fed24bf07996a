using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A smooth line through four points.</summary>
[Asleep]
public static class CatmullRom
{
    /// <summary>The point between <paramref name="p1"/> at 0 and <paramref name="p2"/> at 1.</summary>
    public static Vector3 GetCatmullRomPosition(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) => Curves.Between(p0, p1, p2, p3, t);
}
