/*
 * Renders SVG text at a given scale into premultiplied RGBA bytes. Draw paints the picture on a
 * surface of its own and hands the pixels to Trim, which finds the filled part, widens it by the
 * rim and copies it out. The copy is needed because the surface is gone when Draw returns. The
 * result keeps the uncut size in the drawing's units, but the offset and extent of the cut in
 * pixels.
 */
using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace Zindlewood.Bake;

/// <summary>Draws SVG text to pixels and cuts off the empty edges.</summary>
static class SvgDrawer
{
    /// <summary>Counts up when drawings come out differently, so that none from before is kept.</summary>
    public const int Version = 2;

    /// <summary>Clear pixels left around a drawing where it has room for them: a turned picture needs them for soft edges.</summary>
    const int Rim = 1;

    public static Drawing Draw(string svg, float scale)
    {
        using var source = new SKSvg();
        source.FromSvg(svg);
        var picture = source.Picture ?? throw new FormatException("This SVG can't be drawn");
        var bounds = picture.CullRect;
        // Rounding up keeps the last, partly covered column: 10.2 units at scale 2 need 21 pixels.
        var (width, height) = ((int)MathF.Ceiling(bounds.Width * scale), (int)MathF.Ceiling(bounds.Height * scale));
        if (width <= 0 || height <= 0)
            throw new FormatException("This SVG has no size");

        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        // The call made last acts first on a point, so the shift is in the drawing's units and
        // comes before the scaling.
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(-bounds.Left, -bounds.Top);
        surface.Canvas.DrawPicture(picture);
        using var pixels = surface.PeekPixels();
        return Trim(new(bounds.Width, bounds.Height), width, height, pixels.GetPixelSpan(), pixels.RowBytes);
    }

    static Drawing Trim(Vector2 size, int width, int height, ReadOnlySpan<byte> pixels, int rowBytes)
    {
        // These start inside out, so the first filled row sets all four; right stays -1 if nothing
        // is filled.
        var (left, top, right, bottom) = (width, height, -1, -1);
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * rowBytes, width * 4);
            // Premultiplied clear pixels are four zero bytes, so any other byte marks content;
            // byte 13 belongs to column 3.
            var first = row.IndexOfAnyExcept((byte)0);
            if (first < 0)
                continue;
            left = Math.Min(left, first / 4);
            right = Math.Max(right, row.LastIndexOfAnyExcept((byte)0) / 4);
            top = Math.Min(top, y);
            bottom = y;
        }
        if (right < 0)
            return new(size, 0, 0, 1, 1, new byte[4]);
        (left, top) = (Math.Max(0, left - Rim), Math.Max(0, top - Rim));
        (right, bottom) = (Math.Min(width - 1, right + Rim), Math.Min(height - 1, bottom + Rim));
        var (w, h) = (right - left + 1, bottom - top + 1);
        var kept = new byte[w * h * 4];
        for (var y = 0; y < h; y++)
            pixels.Slice((top + y) * rowBytes + left * 4, w * 4).CopyTo(kept.AsSpan(y * w * 4));
        return new(size, left, top, w, h, kept);
    }
}
