using System.Numerics;

namespace Zindlewood.Bake;

static class Points
{
    /// <summary>Writes a point as the game reads it: x, then y.</summary>
    public static void Write(this BinaryWriter writer, Vector2 point)
    {
        writer.Write(point.X);
        writer.Write(point.Y);
    }
}
