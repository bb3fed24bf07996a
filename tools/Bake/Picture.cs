using System.Numerics;

namespace Zindlewood.Bake;

public sealed record PictureOptions
{
    /// <summary>Pixels drawn for each design pixel.</summary>
    public float Scale { get; init; } = 2;

    /// <summary>Pictures of one group share texture pages, so a scene should find what it shows together in one.</summary>
    public string Page { get; init; } = "";

    /// <summary>The point that is put where the picture stands, as a share of its size; y up.</summary>
    public Vector2 Anchor { get; init; } = new(.5f, 0);

    /// <summary>Margins that keep their size when the picture is stretched: left, top, right, bottom, in design pixels.</summary>
    public Vector4 Slices { get; init; }

    /// <summary>Repeats without a seam; it gets a page of its own, and its place on it may go past the edge.</summary>
    public bool IsTile { get; init; }
}

/// <summary>A picture asked for, and where it ended up.</summary>
sealed class Picture(string name, Drawing drawing, PictureOptions options)
{
    public string Name { get; } = name;
    public Drawing Drawing { get; } = drawing;
    public PictureOptions Options { get; } = options;

    // The place on its page, without the border.
    public int Page, X, Y;
}
