using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>How letters are drawn.</summary>
public record struct TextStyle()
{
    /// <summary>Height of an em.</summary>
    public float Size = 32;

    /// <summary>Width of the pen in letter units: 110 from 24 px up, 90 below.</summary>
    public float Weight = 110;
    public Tint Tint = Tint.White;

    /// <summary>Width of the outline in letter units; 0 for none.</summary>
    public float Outline = 0;
    public Tint OutlineTint = Tint.Hex("7a3f17");

    /// <summary>Writes a laid out text, its upper left corner at a point.</summary>
    public readonly void Paint(DrawList list, TextLayout layout, Vector3 corner, Vector3 right, Vector3 up, float alpha = 1)
    {
        // The outline of the whole text lies below all of its letters.
        if (Outline > 0)
            PaintPass(list, layout, corner, right, up, Weight / 2 + Outline, OutlineTint.WithAlpha(OutlineTint.A * alpha), isOutline: true);
        PaintPass(list, layout, corner, right, up, Weight / 2, Tint.WithAlpha(Tint.A * alpha), isOutline: false);
    }

    readonly void PaintPass(DrawList list, TextLayout layout, Vector3 corner, Vector3 right, Vector3 up, float halfWidth, Tint tint, bool isOutline)
    {
        var scale = Size / 1000;
        var effect = (uint)Math.Clamp(halfWidth / Font.Default.Reach * 255, 1, 254) << 8;
        foreach (ref readonly var letter in layout.Letters)
        {
            if (letter.Glyph.Sprite is not { } sprite)
                continue;
            var own = !isOutline && (letter.EffectTint ?? letter.Tint) is { } special ? special.WithAlpha(special.A * tint.A) : tint;
            var min = letter.Place + letter.Offset + letter.Glyph.Corner * scale;
            var size = sprite.Size * scale;
            var at = corner + right * min.X + up * min.Y;
            var (across, down) = (right * size.X, up * -size.Y);
            var packed = own.Packed;
            var quad = list.Quads(sprite.Page, 1, Material.Letters);
            quad[0] = new(at + down, new(sprite.UvMin.X, sprite.UvMax.Y), packed, effect);
            quad[1] = new(at + across + down, sprite.UvMax, packed, effect);
            quad[2] = new(at + across, new(sprite.UvMax.X, sprite.UvMin.Y), packed, effect);
            quad[3] = new(at, sprite.UvMin, packed, effect);
        }
    }
}
