/*
 * Turns the engine's draw lists into Skia triangles on a surface in memory. Draw lets the caller
 * write into one reused list, then converts each call's corners, texture places and tints and
 * paints them at once. ShaderOf makes a shader for a texture page at its first use and keeps it
 * until Dispose. Save can be called once everything is painted, and must come before Dispose.
 */
using System.Numerics;
using SkiaSharp;
using Zindlewood.Engine;

namespace Zindlewood.Film;

/// <summary>Paints draw lists on a picture, without a window.</summary>
sealed class Sheet(Resources resources, int width, int height) : IDisposable
{
    readonly SKSurface surface = CreateSurface(width, height);
    readonly Dictionary<TexturePage, SKShader> pages = [];
    readonly DrawList list = new();

    static SKSurface CreateSurface(int width, int height)
    {
        var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(new(0xff9fdc7a));
        return surface;
    }

    /// <summary>The ground with a mark at every unit, so that feet can be seen to stand or slide.</summary>
    public void DrawGround(Vector2 at, float size, float pixelsPerUnit, float walked)
    {
        using var paint = new SKPaint { Color = new(0x30000000), IsAntialias = true };
        var canvas = surface.Canvas;
        canvas.DrawRect(at.X - size / 2, at.Y, size, 1, paint);
        // Only the fraction of the way matters, because the marks look the same at every unit.
        // After .96 units they stand .96 to the left, and those outside the cell are left out.
        for (var mark = -6; mark <= 6; mark++)
            if (at.X + (mark - walked % 1) * pixelsPerUnit is var x && MathF.Abs(x - at.X) < size / 2)
                canvas.DrawRect(x, at.Y, 1.5f, 5, paint);
    }

    /// <summary>Paints what an action writes in units, y up, around a point of the picture.</summary>
    public void Draw(Action<DrawList> write, Vector2 origin, float pixelsPerUnit)
    {
        // The list still holds what the last call wrote.
        list.Clear();
        write(list);
        foreach (var call in list.Calls)
        {
            var corners = list.Vertices.Slice(call.FirstQuad * 4, call.QuadCount * 4);
            var (points, places, colours) = (new SKPoint[corners.Length], new SKPoint[corners.Length], new SKColor[corners.Length]);
            var indexes = new ushort[call.QuadCount * 6];
            for (var i = 0; i < corners.Length; i++)
            {
                // Units count upwards and pixels downwards, hence the minus for y.
                points[i] = new(origin.X + corners[i].Position.X * pixelsPerUnit, origin.Y - corners[i].Position.Y * pixelsPerUnit);
                // Skia wants texture places in pixels, so the shares from 0 to 1 are multiplied by
                // the page's size.
                places[i] = new(corners[i].Uv.X * (call.Page?.Width ?? 1), corners[i].Uv.Y * (call.Page?.Height ?? 1));
                var tint = corners[i].Tint;
                // The lowest byte of the tint is red, then come green, blue and alpha.
                colours[i] = new((byte)tint, (byte)(tint >> 8), (byte)(tint >> 16), (byte)(tint >> 24));
            }
            ReadOnlySpan<ushort> quad = [0, 1, 2, 0, 2, 3];
            // Two triangles share the four corners of a quad: the second quad gets 4, 5, 6, 4, 6,
            // 7. A ushort reaches as far as 16384 quads in one call.
            for (var i = 0; i < indexes.Length; i++)
                indexes[i] = (ushort)(i / 6 * 4 + quad[i % 6]);
            using var paint = new SKPaint { IsAntialias = true, Shader = call.Page is null ? null : ShaderOf(call.Page) };
            using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, points, places, colours, indexes);
            surface.Canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
        }
    }

    SKShader ShaderOf(TexturePage page)
    {
        if (pages.TryGetValue(page, out var shader))
            return shader;
        using var pixels = resources.OpenPage(page);
        // The image gets a copy of the pixels, so the opened page can be closed when this method
        // ends.
        using var image = SKImage.FromPixelCopy(new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels.Bytes);
        return pages[page] = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    public void Save(string path)
    {
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        png.SaveTo(file);
    }

    /// <summary>
    /// The resources belong to the caller and stay open.
    /// </summary>
    public void Dispose()
    {
        foreach (var shader in pages.Values)
            shader.Dispose();
        surface.Dispose();
    }
}
