using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Something that paints in a canvas rectangle.</summary>
public abstract class Graphic : Component
{
    public Tint Tint { get; set; } = Tint.White;

    /// <summary>Whether it stops taps from reaching what lies below.</summary>
    public bool CatchesTaps { get; set; } = true;

    /// <summary>Whether taps pass by its corners.</summary>
    public bool IsRound { get; set; }
    public float Greyness { get; set; }

    public RectPlacement Rect => Owner.Rect;

    protected uint Effect => (uint)(Math.Clamp(Greyness, 0, 1) * 255);

    /// <summary>Writes its quads in canvas points.</summary>
    public abstract void Paint(DrawList list, float alpha);

    /// <summary>Tells that it fills its rectangle without a gap.</summary>
    protected void Cover(DrawList list)
    {
        var (min, size) = (Rect.Min, Rect.Size);
        list.Cover(Vector3.Transform(new Vector3(min, 0), Place.World), Vector3.Transform(new Vector3(min + size, 0), Place.World));
    }

    /// <summary>A quad between two corners of the object's own space, which may be turned and scaled. Its corners can still be changed.</summary>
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

/// <summary>Fades and blocks everything below its object together.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>Whether taps can meet anything in the group.</summary>
    public bool CatchesTaps { get; set; } = true;
}

/// <summary>Cuts off everything below its object that reaches out of its rectangle.</summary>
public sealed class RectMask : Component;
