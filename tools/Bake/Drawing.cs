using System.IO.Compression;
using System.Numerics;

namespace Zindlewood.Bake;

/// <summary>
/// A drawn picture without its empty edges. Its pixels stay packed until a page is painted with them: from one build to the
/// next most pages stay as they are.
/// </summary>
sealed class Drawing
{
    readonly int pixelsFrom;

    /// <summary>Takes a drawing that was packed before.</summary>
    public Drawing(byte[] packed)
    {
        Packed = packed;
        using var reader = new BinaryReader(new MemoryStream(packed));
        Size = new(reader.ReadSingle(), reader.ReadSingle());
        (Left, Top, Width, Height) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());
        pixelsFrom = (int)reader.BaseStream.Position;
    }

    /// <param name="size">The whole picture in design pixels.</param>
    /// <param name="left">Pixels cut off at the left.</param>
    /// <param name="top">Pixels cut off at the top.</param>
    /// <param name="width">Of what is left, in pixels.</param>
    /// <param name="height">Of what is left, in pixels.</param>
    /// <param name="pixels">Rows of red, green, blue and alpha, premultiplied.</param>
    public Drawing(Vector2 size, int left, int top, int width, int height, ReadOnlySpan<byte> pixels) : this(Pack(size, left, top, width, height, pixels)) { }

    public byte[] Packed { get; }
    public Vector2 Size { get; }
    public int Left { get; }
    public int Top { get; }
    public int Width { get; }
    public int Height { get; }

    static byte[] Pack(Vector2 size, int left, int top, int width, int height, ReadOnlySpan<byte> pixels)
    {
        var packed = new MemoryStream();
        using (var writer = new BinaryWriter(packed))
        {
            writer.Write(size.X);
            writer.Write(size.Y);
            writer.Write(left);
            writer.Write(top);
            writer.Write(width);
            writer.Write(height);
            using var packer = new DeflateStream(packed, CompressionLevel.Fastest);
            packer.Write(pixels);
        }
        return packed.ToArray();
    }

    public byte[] UnpackPixels()
    {
        var pixels = new byte[Width * Height * 4];
        using var unpacker = new DeflateStream(new MemoryStream(Packed, pixelsFrom, Packed.Length - pixelsFrom), CompressionMode.Decompress);
        unpacker.ReadExactly(pixels);
        return pixels;
    }
}
