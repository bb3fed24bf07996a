using System.Numerics;
using System.Runtime.InteropServices;

namespace Zindlewood.Engine;

/// <summary>One corner of a quad, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector3 position, Vector2 uv, uint tint, uint effect = 0)
{
    public Vector3 Position = position;
    public Vector2 Uv = uv;

    /// <summary>See <see cref="Engine.Tint.Packed"/>.</summary>
    public uint Tint = tint;

    /// <summary>Lowest byte: greyness, 0 to 255. The others belong to the material.</summary>
    public uint Effect = effect;

    /// <summary>A point between two corners of one picture.</summary>
    internal static Vertex Lerp(in Vertex from, in Vertex to, float share) =>
        new(Vector3.Lerp(from.Position, to.Position, share), Vector2.Lerp(from.Uv, to.Uv, share), from.Tint, from.Effect);
}

/// <summary>How the pixels of a batch are computed.</summary>
public enum Material : byte
{
    /// <summary>A picture, tinted and greyed.</summary>
    Picture,

    /// <summary>A picture that is opaque everywhere and never grey. It is painted without being mixed with what lies under it.</summary>
    Ground,

    /// <summary>The tint alone.</summary>
    Solid,

    /// <summary>Moving light on the sea; <see cref="Vertex.Uv"/> holds the world's x and z.</summary>
    Water,

    /// <summary>A round spot, soft at its rim; <see cref="Vertex.Uv"/> runs from -1 to 1.</summary>
    Shadow,

    /// <summary>Letters. Their page holds each pixel's distance from the line that the pen drew; the effect's second byte is half the stroke's width.</summary>
    Letters,
}

/// <summary>A run of quads that goes to the graphics card in one call.</summary>
public struct DrawCall
{
    public TexturePage? Page;
    public Material Material;
    public int View;
    public int FirstQuad;
    public int QuadCount;

    /// <summary>Pixels outside are left alone: x, y from the lower left, width, height; all 0 = no clipping.</summary>
    public (int X, int Y, int Width, int Height) Clip;
}

/// <summary>
/// The picture of one frame: quads in the order they are painted. Neighbours that share page, material, view and
/// clip go into one call. The arrays are kept from frame to frame.
/// </summary>
public sealed class DrawList
{
    Vertex[] vertices = new Vertex[4 * 4096];
    int quads;
    TexturePage? page;
    Material material;
    (int, int, int, int) clip;

    // False when the next quads can't join the last call, whatever they are.
    bool isOpen;

    public List<DrawCall> Calls { get; } = [];

    /// <summary>From world or canvas points to the screen, one for each camera that paints.</summary>
    public List<Matrix4x4> Views { get; } = [];

    /// <summary>The components that painted, in their order, each with the number of its first quad.</summary>
    public List<(Component Who, int FirstQuad)> Authors { get; } = [];

    /// <summary>Seconds for moving materials, such as water.</summary>
    public float Time { get; set; }

    /// <summary>The index of the first call that has to be drawn: something as large as the screen hides those before it.</summary>
    public int FirstVisible { get; private set; }

    public Tint Background { get; set; } = Tint.Hex("6bceef");

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, quads * 4);

    public void Clear()
    {
        quads = 0;
        Calls.Clear();
        Views.Clear();
        Authors.Clear();
        FirstVisible = 0;
        clip = default;
        isOpen = false;
    }

    /// <summary>Everything after this is seen through the given matrix.</summary>
    public void BeginView(in Matrix4x4 toScreen)
    {
        Views.Add(toScreen);
        isOpen = false;
    }

    /// <summary>Notes that this component paints everything from here on.</summary>
    internal void BeginWorkOf(Component who) => Authors.Add((who, quads));

    /// <summary>Tells that a rectangle without a gap follows. One that is as large as the screen hides everything before it.</summary>
    public void Cover(Vector3 lowerLeft, Vector3 upperRight)
    {
        var (from, to) = (Vector4.Transform(lowerLeft, Views[^1]), Vector4.Transform(upperRight, Views[^1]));
        if (clip != default || from.X > -from.W || from.Y > -from.W || to.X < to.W || to.Y < to.W)
            return;
        FirstVisible = Calls.Count;
        isOpen = false;
    }

    public void SetClip(int x, int y, int width, int height)
    {
        isOpen &= clip == (x, y, width, height);
        clip = (x, y, width, height);
    }

    public void ClearClip() => SetClip(0, 0, 0, 0);

    /// <summary>Makes everything fainter that was painted since the list had this many vertices; it keeps this share of its opacity.</summary>
    public void Fade(int since, float share)
    {
        foreach (ref var corner in vertices.AsSpan(since..(quads * 4)))
        {
            var tint = Engine.Tint.Unpack(corner.Tint);
            corner.Tint = tint.WithAlpha(tint.A * share).Packed;
        }
    }

    /// <summary>
    /// Room for some quads of four corners each, in the order lower left, lower right, upper right, upper left.
    /// A triangle repeats its last corner. Fill the span before the next call.
    /// </summary>
    public Span<Vertex> Quads(TexturePage? from, int count, Material how = Material.Picture)
    {
        if (!isOpen || page != from || material != how)
        {
            (page, material, isOpen) = (from, how, true);
            Calls.Add(new() { Page = from, Material = how, View = Views.Count - 1, FirstQuad = quads, Clip = clip });
        }
        if ((quads + count) * 4 > vertices.Length)
            Array.Resize(ref vertices, Math.Max((quads + count) * 4, vertices.Length * 2));
        var room = vertices.AsSpan(quads * 4, count * 4);
        quads += count;
        CollectionsMarshal.AsSpan(Calls)[^1].QuadCount += count;
        return room;
    }
}
