using System.Numerics;

namespace Zindlewood.Engine;

public enum ImageType
{
    /// <summary>Stretched over the rectangle.</summary>
    Simple,

    /// <summary>Corners keep their size, edges and middle stretch.</summary>
    Sliced,

    /// <summary>Repeats from left to right.</summary>
    Tiled,
}

public enum FillDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>A picture on a canvas; without one, an even colour.</summary>
public class Image : Graphic
{
    public Sprite? Sprite { get; set; }
    public ImageType Type { get; set; }

    /// <summary>Fits the picture into the rectangle without changing its shape.</summary>
    public bool KeepsAspect { get; set; }

    /// <summary>The share of the picture that shows.</summary>
    public float FillAmount { get; set; } = 1;
    public FillDirection FillDirection { get; set; }

    /// <summary>Moves a tiled picture inside its frame, in design pixels.</summary>
    public float TileOffset { get; set; }

    /// <summary>Gives the rectangle the picture's own size.</summary>
    public Image FitSize(float scale = 1)
    {
        if (Sprite is not null)
            Rect.SizeDelta = Sprite.Size * scale;
        return this;
    }

    public override void Paint(DrawList list, float alpha)
    {
        var tint = Tint.WithAlpha(Tint.A * alpha).Packed;
        if (tint >> 24 == 0 || FillAmount <= 0)
            return;
        var (min, size) = (Rect.Min, Rect.Size);
        if (Sprite is null)
        {
            if (tint >> 24 == 255 && FillAmount >= 1)
                Cover(list);
            var (from, to) = Filled(size);
            PaintQuad(list, null, min + from, min + to, Vector2.Zero, Vector2.One, tint, Material.Solid);
        }
        else if (Type == ImageType.Sliced)
            PaintSliced(list, Sprite, min, size, tint);
        else if (Type == ImageType.Tiled)
            PaintTiled(list, Sprite, min, size, tint);
        else
            PaintSimple(list, Sprite, min, size, tint);
    }

    void PaintSimple(DrawList list, Sprite sprite, Vector2 min, Vector2 size, uint tint)
    {
        if (KeepsAspect)
        {
            var fitted = sprite.Size * Math.Min(size.X / sprite.Size.X, size.Y / sprite.Size.Y);
            min += (size - fitted) / 2;
            size = fitted;
        }
        var scale = size / sprite.Size;
        var (from, to) = Filled(sprite.Size);
        PaintPart(list, sprite, from, to, min + from * scale, scale, tint);
    }

    /// <summary>The lower left and upper right corner of the part that shows, in a picture of this size.</summary>
    (Vector2 From, Vector2 To) Filled(Vector2 size)
    {
        var (from, to) = (Vector2.Zero, size);
        switch (FillDirection)
        {
            case FillDirection.LeftToRight: to.X *= FillAmount; break;
            case FillDirection.RightToLeft: from.X = to.X * (1 - FillAmount); break;
            case FillDirection.BottomToTop: to.Y *= FillAmount; break;
            case FillDirection.TopToBottom: from.Y = to.Y * (1 - FillAmount); break;
        }
        return (from, to);
    }

    /// <summary>Paints the part of a picture between two of its own points. The first of them comes to <paramref name="at"/> in the rectangle.</summary>
    void PaintPart(DrawList list, Sprite sprite, Vector2 from, Vector2 to, Vector2 at, Vector2 scale, uint tint)
    {
        var (low, high) = (Vector2.Max(from, sprite.TrimMin), Vector2.Min(to, sprite.TrimMax));
        if (low.X >= high.X || low.Y >= high.Y)
            return;
        var (uvLow, uvHigh) = (UvOf(sprite, low), UvOf(sprite, high));
        PaintQuad(list, sprite.Page, at + (low - from) * scale, at + (high - from) * scale, new(uvLow.X, uvHigh.Y), new(uvHigh.X, uvLow.Y), tint);
    }

    static Vector2 UvOf(Sprite sprite, Vector2 point)
    {
        var share = (point - sprite.TrimMin) / (sprite.TrimMax - sprite.TrimMin);
        return new(float.Lerp(sprite.UvMin.X, sprite.UvMax.X, share.X), float.Lerp(sprite.UvMax.Y, sprite.UvMin.Y, share.Y));
    }

    void PaintSliced(DrawList list, Sprite sprite, Vector2 min, Vector2 size, uint tint)
    {
        var (left, top, right, bottom) = (sprite.Slices.X, sprite.Slices.Y, sprite.Slices.Z, sprite.Slices.W);
        // A picture without upper and lower margin is stretched sideways only and scaled to the height.
        var margin = top + bottom == 0 ? size.Y / sprite.Size.Y : Math.Min(1, Math.Min(size.X / (left + right), size.Y / (top + bottom)));
        if (top + bottom == 0)
            margin = Math.Min(margin, size.X / (left + right));
        ReadOnlySpan<float> sourceX = [0, left, sprite.Size.X - right, sprite.Size.X];
        ReadOnlySpan<float> sourceY = [0, bottom, sprite.Size.Y - top, sprite.Size.Y];
        ReadOnlySpan<float> targetX = [0, left * margin, size.X - right * margin, size.X];
        ReadOnlySpan<float> targetY = [0, bottom * margin, size.Y - top * margin, size.Y];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var from = new Vector2(sourceX[column], sourceY[row]);
                var to = new Vector2(sourceX[column + 1], sourceY[row + 1]);
                var extent = new Vector2(targetX[column + 1] - targetX[column], targetY[row + 1] - targetY[row]);
                if (to.X > from.X && to.Y > from.Y && extent.X > 0 && extent.Y > 0)
                    PaintPart(list, sprite, from, to, min + new Vector2(targetX[column], targetY[row]), extent / (to - from), tint);
            }
    }

    void PaintTiled(DrawList list, Sprite sprite, Vector2 min, Vector2 size, uint tint)
    {
        var scale = size.Y / sprite.Size.Y;
        var width = sprite.Size.X;
        var (done, shown) = (0f, size.X * FillAmount / scale);
        var from = (TileOffset % width + width) % width;
        while (done < shown)
        {
            var to = Math.Min(width, from + shown - done);
            PaintPart(list, sprite, new(from, 0), new(to, sprite.Size.Y), min + new Vector2(done * scale, 0), new(scale), tint);
            done += to - from;
            from = 0;
        }
    }
}
