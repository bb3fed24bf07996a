using System.Runtime.InteropServices;
using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>The textures that a game has on the graphics card. They go with the game: the next one in the same window loads its own.</summary>
sealed unsafe class GraphicsCard : IGraphicsCard, IDisposable
{
    const int MagnifyFilter = 0x2800, MinifyFilter = 0x2801, WrapX = 0x2802, WrapY = 0x2803;
    const int Linear = 0x2601, LinearBetweenVersions = 0x2703, ClampToEdge = 0x812F, Repeat = 0x2901;

    readonly HashSet<uint> loaded = [];

    /// <summary>Textures that nothing was drawn with so far.</summary>
    public List<uint> New { get; } = [];

    /// <summary>A texture of one white pixel, for quads that have no picture.</summary>
    public uint White { get; } = LoadWhite();

    public GraphicsCard() => GiveMemoryBack();

    /// <summary>
    /// Lets Linux's C library give the memory of unloaded textures back to the system: where the processor does the card's
    /// work, they lie in the game's own memory. The library gives large blocks back at once if it is told from which size on a
    /// block is large. The small ones that each frame takes anew must stay: getting them again would take longer than drawing.
    /// </summary>
    static void GiveMemoryBack()
    {
        const int SmallestLargeBlock = -3, LargestRest = -1;
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libc.so.6", out var library) || !NativeLibrary.TryGetExport(library, "mallopt", out var address))
            return;
        var set = (delegate* unmanaged[Cdecl]<int, int, int>)address;
        set(SmallestLargeBlock, 1 << 20);
        set(LargestRest, 1 << 24);
    }

    static uint LoadWhite()
    {
        var white = uint.MaxValue;
        return Rlgl.LoadTexture(&white, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
    }

    public uint Load(TexturePage page, ReadOnlySpan<byte> pixels)
    {
        fixed (byte* data = pixels)
        {
            // The smaller versions that come with a page go down to a single pixel.
            var versions = 1 + int.Log2(Math.Max(page.Width, page.Height));
            var id = Rlgl.LoadTexture(data, page.Width, page.Height, PixelFormat.UncompressedR8G8B8A8, versions);
            Rlgl.TextureParameters(id, MinifyFilter, LinearBetweenVersions);
            Rlgl.TextureParameters(id, MagnifyFilter, Linear);
            Rlgl.TextureParameters(id, WrapX, page.IsTile ? Repeat : ClampToEdge);
            Rlgl.TextureParameters(id, WrapY, page.IsTile ? Repeat : ClampToEdge);
            New.Add(id);
            loaded.Add(id);
            return id;
        }
    }

    public void Unload(uint texture)
    {
        New.Remove(texture);
        loaded.Remove(texture);
        Rlgl.UnloadTexture(texture);
    }

    public void Dispose()
    {
        foreach (var texture in loaded)
            Rlgl.UnloadTexture(texture);
        Rlgl.UnloadTexture(White);
    }
}
