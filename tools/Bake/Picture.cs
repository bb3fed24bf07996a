using System.Numerics;

namespace Zindlewood.Bake;

public sealed record PictureOptions
{
    /// <summary>Pixels drawn for each design pixel.</summary>
    public float Scale { get; init; } = 2;

    /// <summary>The name of a group of pictures that share texture pages. What a scene shows together should be in one group.</summary>
    public string Page { get; init; } = "";

    /// <summary>The point that is put where the picture stands, as a share of its size; y up.</summary>
    public Vector2 Anchor { get; init; } = new(.5f, 0);

    /// <summary>Margins that keep their size when the picture is stretched: left, top, right, bottom, in design pixels.</summary>
    public Vector4 Slices { get; init; }

    /// <summary>True for a picture that repeats without a seam. It gets a page of its own, so that texture coordinates may go past the edge.</summary>
    public bool IsTile { get; init; }
}

/// <summary>A picture that an importer has added, and its place on the texture pages.</summary>
sealed class Picture(string name, Drawing drawing, PictureOptions options)
{
    public string Name { get; } = name;
    public Drawing Drawing { get; } = drawing;
    public PictureOptions Options { get; } = options;

    // The place on its page, without the border.
    public int Page, X, Y;
}
