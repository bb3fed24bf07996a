using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>The texture pages on the graphics card: loaded when first drawn, dropped when unused for a while.</summary>
sealed unsafe class TextureStore(Resources resources) : IDisposable
{
    const int FramesToKeep = 60 * 60;

    const int MagnifyFilter = 0x2800, MinifyFilter = 0x2801, WrapX = 0x2802, WrapY = 0x2803;
    const int Linear = 0x2601, LinearBetweenVersions = 0x2703, ClampToEdge = 0x812F, Repeat = 0x2901;

    readonly Dictionary<TexturePage, Entry> loaded = [];
    int frame;

    /// <summary>One white pixel, for what has no picture.</summary>
    public uint White { get; } = LoadWhite();

    /// <summary>Says whether a page is loaded, and keeps it for a while longer.</summary>
    public bool Has(TexturePage page)
    {
        if (!loaded.TryGetValue(page, out var entry))
            return false;
        entry.LastFrame = frame;
        return true;
    }

    public uint Get(TexturePage page)
    {
        if (!loaded.TryGetValue(page, out var entry))
            loaded[page] = entry = new(Load(page));
        entry.LastFrame = frame;
        return entry.Id;
    }

    uint Load(TexturePage page)
    {
        try
        {
            using var pixels = resources.OpenPage(page);
            return Load(page, pixels);
        }
        catch (Exception exception)
        {
            Log.Error(exception, $"the page \"{page.Name}\"");
            return White;
        }
    }

    static uint Load(TexturePage page, PagePixels pixels)
    {
        fixed (byte* data = pixels.Bytes)
        {
            // The smaller versions that come with a page go down to a single pixel.
            var versions = 1 + int.Log2(Math.Max(page.Width, page.Height));
            var id = Rlgl.LoadTexture(data, page.Width, page.Height, PixelFormat.UncompressedR8G8B8A8, versions);
            Rlgl.TextureParameters(id, MinifyFilter, LinearBetweenVersions);
            Rlgl.TextureParameters(id, MagnifyFilter, Linear);
            Rlgl.TextureParameters(id, WrapX, page.IsTile ? Repeat : ClampToEdge);
            Rlgl.TextureParameters(id, WrapY, page.IsTile ? Repeat : ClampToEdge);
            return id;
        }
    }

    static uint LoadWhite()
    {
        var white = uint.MaxValue;
        return Rlgl.LoadTexture(&white, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
    }

    /// <summary>Ends a frame: what nobody drew or holds for a minute goes.</summary>
    public void DropUnused()
    {
        if (++frame % 60 != 0)
            return;
        foreach (var (page, entry) in loaded)
            if (page.Users <= 0 && frame - entry.LastFrame > FramesToKeep)
            {
                Unload(entry);
                loaded.Remove(page);
            }
    }

    void Unload(Entry entry)
    {
        if (entry.Id != White)
            Rlgl.UnloadTexture(entry.Id);
    }

    public void Dispose()
    {
        foreach (var entry in loaded.Values)
            Unload(entry);
        Rlgl.UnloadTexture(White);
    }

    sealed class Entry(uint id)
    {
        public uint Id { get; } = id;
        public int LastFrame;
    }
}
