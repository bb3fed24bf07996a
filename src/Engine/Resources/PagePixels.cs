using System.IO.Compression;
using System.IO.MemoryMappedFiles;
using System.Runtime.CompilerServices;

namespace Zindlewood.Engine;

/// <summary>
/// The pixels of a texture page: the page itself, then smaller versions for pictures seen from afar, down to one pixel; red,
/// green, blue and alpha, premultiplied. They lie outside of the garbage collector's memory, which would keep their room long
/// after they are gone.
/// </summary>
public sealed unsafe class PagePixels : IDisposable
{
    /// <summary>Raise it when pages are packed in another way, so that the build packs them all anew.</summary>
    public const int Version = 1;

    readonly MemoryMappedFile memory;
    readonly MemoryMappedViewAccessor view;
    readonly byte* start;
    readonly int length;

    internal PagePixels(Stream packed, int width, int height)
    {
        length = LengthOf(width, height);
        memory = MemoryMappedFile.CreateNew(null, length);
        view = memory.CreateViewAccessor(0, length);
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
        try
        {
            using var unpacker = new ZLibStream(packed, CompressionMode.Decompress);
            unpacker.ReadExactly(new(start, width * height * 4));
        }
        catch
        {
            Dispose();
            throw;
        }
        AddSmallerVersions(width, height);
    }

    public ReadOnlySpan<byte> Bytes => new(start, length);

    static int LengthOf(int width, int height)
    {
        var pixels = width * height;
        while (width > 1 || height > 1)
        {
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            pixels += width * height;
        }
        return pixels * 4;
    }

    void AddSmallerVersions(int width, int height)
    {
        var larger = (uint*)start;
        while (width > 1 || height > 1)
        {
            var smaller = larger + width * height;
            Halve(larger, width, height, smaller);
            larger = smaller;
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
    }

    /// <summary>Each pixel becomes the mean of four. Two of its colours are added up at once, with room between them.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Halve(uint* from, int width, int height, uint* to)
    {
        const uint TwoColours = 0x00FF00FF, Half = 0x00020002;
        var (right, below) = (width > 1 ? 1 : 0, height > 1 ? width : 0);
        for (var y = 0; y < Math.Max(1, height / 2); y++)
            for (var x = 0; x < Math.Max(1, width / 2); x++)
            {
                var at = from + y * 2 * width + x * 2;
                var (a, b, c, d) = (at[0], at[right], at[below], at[right + below]);
                var even = (a & TwoColours) + (b & TwoColours) + (c & TwoColours) + (d & TwoColours) + Half;
                var odd = (a >> 8 & TwoColours) + (b >> 8 & TwoColours) + (c >> 8 & TwoColours) + (d >> 8 & TwoColours) + Half;
                *to++ = even >> 2 & TwoColours | (odd >> 2 & TwoColours) << 8;
            }
    }

    public void Dispose()
    {
        view.SafeMemoryMappedViewHandle.ReleasePointer();
        view.Dispose();
        memory.Dispose();
    }
}
