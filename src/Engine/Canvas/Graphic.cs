using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Something that paints in a canvas rectangle.</summary>
public abstract class Graphic : Component
{
    public Tint Tint { get; set; } = Tint.White;

    /// <summary>Whether it stops taps from reaching what lies below.</summary>
    public bool CatchesTaps { get; set; } = true;

    /// <summary>True when it catches taps only in the oval that fits into its rectangle, and not at the corners.</summary>
    public bool IsRound { get; set; }
    public float Greyness { get; set; }

    public RectPlacement Rect => Owner.Rect;

    protected uint Effect => (uint)(Math.Clamp(Greyness, 0, 1) * 255);

    /// <summary>Writes its quads in canvas points.</summary>
    public abstract void Paint(DrawList list, float alpha);

    /// <summary>Tells the draw list that this graphic fills its rectangle without a gap. If it covers the whole screen, nothing behind it is drawn.</summary>
    protected void Cover(DrawList list)
    {
        var (min, size) = (Rect.Min, Rect.Size);
        list.Cover(Vector3.Transform(new Vector3(min, 0), Place.World), Vector3.Transform(new Vector3(min + size, 0), Place.World));
    }

    /// <summary>Paints a quad between two corners in the object's own space, which may be turned and scaled. The caller can still change its corners.</summary>
    protected Span<Vertex> PaintQuad(DrawList list, TexturePage? page, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, uint tint, Material how = Material.Picture)
    {
        ref readonly var world = ref Place.World;
        var effect = Effect;
        var quad = list.Quads(page, 1, how);
        quad[0] = new(Vector3.Transform(new Vector3(min, 0), world), new(uvMin.X, uvMax.Y), tint, effect);
        quad[1] = new(Vector3.Transform(new Vector3(max.X, min.Y, 0), world), uvMax, tint, effect);
        quad[2] = new(Vector3.Transform(new Vector3(max, 0), world), new(uvMax.X, uvMin.Y), tint, effect);
        quad[3] = new(Vector3.Transform(new Vector3(min.X, max.Y, 0), world), uvMin, tint, effect);
        return quad;
    }
}

/// <summary>Fades its object and everything below it together, and can keep taps from all of them.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>Whether taps can meet anything in the group.</summary>
    public bool CatchesTaps { get; set; } = true;
}

/// <summary>Cuts off everything below its object that reaches out of its rectangle.</summary>
public sealed class RectMask : Component;
