using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A large baked picture that holds many sprites. Its pixels are loaded on demand, and freed when they aren't needed any more.</summary>
public sealed class TexturePage(string name, int width, int height)
{
    public string Name { get; } = name;
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>True when the page holds a single picture that repeats without end; places beyond its edge are all right then.</summary>
    public bool IsTile { get; init; }

    /// <summary>Where the page is opaque. The pictures of a page without a shape count as hiding nothing.</summary>
    public PageShape? Shape { get; init; }

    /// <summary>How many users hold the page now.</summary>
    public int Users { get; private set; }

    public void Use() => Users++;
    public void Release() => Users--;
}

/// <summary>One picture on a page. Compared by identity: the same name always gives the same sprite.</summary>
public sealed class Sprite
{
    public required string Name { get; init; }
    public required TexturePage Page { get; init; }

    /// <summary>Upper left and lower right corner on the page, 0 to 1.</summary>
    public required Vector2 UvMin { get; init; }
    public required Vector2 UvMax { get; init; }

    /// <summary>The whole picture's size in design pixels, before empty edges were cut off.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>What is left after cutting off empty edges, in design pixels; y up, the picture's lower left is (0, 0).</summary>
    public required Vector2 TrimMin { get; init; }
    public required Vector2 TrimMax { get; init; }

    /// <summary>The point of the picture that lies at its object's position, as a share of the size; y up.</summary>
    public Vector2 Anchor { get; init; } = new(.5f, 0);

    /// <summary>Margins that keep their size when the picture is stretched, in design pixels: left, top, right, bottom.</summary>
    public Vector4 Slices { get; init; }

    /// <summary>The same picture with its anchor in the middle of what is left after cutting off empty edges.</summary>
    public Sprite Centred() => new()
    {
        Name = Name, Page = Page, UvMin = UvMin, UvMax = UvMax, Size = Size, TrimMin = TrimMin, TrimMax = TrimMax, Slices = Slices,
        Anchor = (TrimMin + TrimMax) / 2 / Size,
    };

    public override string ToString() => Name;
}
