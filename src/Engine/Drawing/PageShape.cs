using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Where a texture page is opaque, in small squares: enough to tell whether a picture hides something, without its pixels.</summary>
public sealed class PageShape
{
    /// <summary>Raise it when <see cref="Find"/> changes, so that the build finds all shapes anew.</summary>
    public const int Version = 1;

    /// <summary>Pixels along a square's side.</summary>
    const int Side = 8;

    readonly int width, height;
    readonly byte[] squares;

    /// <param name="width">Of the page, in pixels.</param>
    /// <param name="height">Of the page, in pixels.</param>
    /// <param name="squares">What <see cref="Find"/> has found.</param>
    public PageShape(int width, int height, byte[] squares) => (this.width, this.height, this.squares) = (width, height, squares);

    static int SquaresAlong(int pixels) => (pixels + Side - 1) / Side;

    /// <summary>How many bytes the shape of a page takes.</summary>
    public static int LengthOf(int width, int height) => (SquaresAlong(width) * SquaresAlong(height) + 7) / 8;

    /// <summary>Finds the squares of a page that are more than half opaque. The pixels are red, green, blue and alpha.</summary>
    public static byte[] Find(ReadOnlySpan<byte> pixels, int width, int height)
    {
        var opacity = new int[SquaresAlong(width) * SquaresAlong(height)];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                opacity[y / Side * SquaresAlong(width) + x / Side] += pixels[(y * width + x) * 4 + 3];
        var squares = new byte[LengthOf(width, height)];
        for (var i = 0; i < opacity.Length; i++)
            if (opacity[i] > Side * Side * byte.MaxValue / 2)
                squares[i / 8] |= (byte)(1 << i % 8);
        return squares;
    }

    /// <param name="place">On the page, 0 to 1.</param>
    public bool IsOpaqueAt(Vector2 place)
    {
        var (x, y) = (Math.Clamp((int)(place.X * width), 0, width - 1), Math.Clamp((int)(place.Y * height), 0, height - 1));
        var square = y / Side * SquaresAlong(width) + x / Side;
        return (squares[square / 8] >> square % 8 & 1) != 0;
    }
}
