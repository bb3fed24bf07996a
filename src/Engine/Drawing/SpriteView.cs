using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Shows a picture in the world: upright on its lower edge, or flat on the ground.</summary>
public class SpriteView : Drawn
{
    /// <summary>Design pixels of world art for one unit.</summary>
    public const float PixelsPerUnit = 50;

    public Sprite? Sprite { get; set; }

    /// <summary>Lies on the ground instead of standing.</summary>
    public bool IsFlat { get; set; }

    /// <summary>Swaps the picture's left and right.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>How far a picture that repeats without end is moved inside its frame, as a share of its size. Other pictures don't move.</summary>
    public Vector2 TextureOffset { get; set; }

    /// <summary>How far the picture's top is pushed to the right, as a share of its height.</summary>
    public float Lean { get; set; }

    /// <summary>Width and height in units, with the object's scale.</summary>
    public Vector2 Size => Sprite is null ? default : Sprite.Size / PixelsPerUnit * new Vector2(MathF.Abs(Place.WorldScale.X), MathF.Abs(Place.WorldScale.Y));

    public override (Vector3 Centre, float Radius) Bounds
    {
        get
        {
            var place = Place;
            var scale = Vector3.Abs(place.WorldScale);
            return (place.Position, Sprite is null ? 0 : Sprite.Size.Length() / PixelsPerUnit * Math.Max(scale.X, scale.Y));
        }
    }

    internal override void AskForPages(PageStore pages)
    {
        if (Sprite is not null)
            pages.Ask(Sprite.Page);
    }

    public override void Draw(DrawList list, in ViewAxes view)
    {
        if (Sprite is { } sprite && Tint.A > 0)
            Write(list.Quads(sprite.Page, 1), sprite, view);
    }

    /// <summary>Fills in the four corners.</summary>
    protected void Write(Span<Vertex> quad, Sprite sprite, in ViewAxes view)
    {
        var place = Place;
        // Nearly all pictures stand straight. Calling Upright only for the others spares the processor a wait for its memory.
        var (right, up) = (view.Right, view.Up);
        if (IsFlat)
            (right, up) = (place.Right, place.Forward);
        else if (place.Rotation.Z != 0)
            (right, up) = Upright(view);
        var size = place.WorldScale;
        var scale = new Vector2(IsMirrored ? -size.X : size.X, size.Y) / PixelsPerUnit;
        var anchor = sprite.Anchor * sprite.Size;
        var (min, max) = ((sprite.TrimMin - anchor) * scale, (sprite.TrimMax - anchor) * scale);
        var shift = sprite.Page.IsTile ? TextureOffset * (sprite.UvMax - sprite.UvMin) : Vector2.Zero;
        var (uvMin, uvMax) = (sprite.UvMin + shift, sprite.UvMax + shift);
        var at = place.Position;
        var (low, high) = (min.Y * Lean, max.Y * Lean);
        var (tint, effect) = (PackedTint, Effect);
        quad[0] = new(at + right * (min.X + low) + up * min.Y, new(uvMin.X, uvMax.Y), tint, effect);
        quad[1] = new(at + right * (max.X + low) + up * min.Y, uvMax, tint, effect);
        quad[2] = new(at + right * (max.X + high) + up * max.Y, new(uvMax.X, uvMin.Y), tint, effect);
        quad[3] = new(at + right * (min.X + high) + up * max.Y, uvMin, tint, effect);
    }
}
