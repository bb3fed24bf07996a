using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>The size of the picture in pixels; the origin is at the lower left.</summary>
public sealed class Screen(int width, int height)
{
    public int Width { get; private set; } = width;
    public int Height { get; private set; } = height;
    public Vector2 Size => new(Width, Height);
    public float Aspect => Width / (float)Height;

    /// <summary>Raised after the size changed.</summary>
    public readonly Signal Resized = new();

    /// <summary>Changes the size; false when it stays the same.</summary>
    public bool Resize(int width, int height)
    {
        if (width <= 0 || height <= 0 || width == Width && height == Height)
            return false;
        (Width, Height) = (width, height);
        Resized.Raise();
        return true;
    }
}
