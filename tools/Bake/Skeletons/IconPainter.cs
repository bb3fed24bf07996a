using SkiaSharp;
using Svg.Skia;

namespace Zindlewood.Bake;

/// <summary>Paints the icon of the program and its window, in every size that systems ask for.</summary>
static class IconPainter
{
    /// <summary>Counts up when the icon comes out differently.</summary>
    public const int Version = 1;

    /// <summary>Up to this many pixels, the icon is sharpened: otherwise its eyes would be grey spots.</summary>
    const int LargestSharpened = 24;
    const float Sharpness = .1f;

    static readonly int[] sizes = [16, 24, 32, 48, 64, 128, 256];

    /// <summary>Lays drawings on a common sheet over each other and packs what is on it like an .ico file: a table of contents, then a PNG for each size.</summary>
    public static byte[] Paint(IEnumerable<string> drawings)
    {
        var layers = drawings.Select(SKSvg.CreateFromSvg).ToList();
        var pictures = layers.ConvertAll(layer => layer.Picture!);
        var bounds = BoundsOf(pictures);
        var images = Array.ConvertAll(sizes, size => Paint(pictures, bounds, size));
        layers.ForEach(layer => layer.Dispose());

        var packed = new MemoryStream();
        using var writer = new BinaryWriter(packed);
        const int Head = 6, Entry = 16;
        const short Icon = 1, Planes = 1, BitsOfPixel = 32;
        writer.Write((short)0);
        writer.Write(Icon);
        writer.Write((short)sizes.Length);
        var start = Head + Entry * sizes.Length;
        for (var i = 0; i < sizes.Length; i++)
        {
            // The largest size doesn't fit into a byte and is written as 0.
            writer.Write((byte)sizes[i]);
            writer.Write((byte)sizes[i]);
            writer.Write((short)0);
            writer.Write(Planes);
            writer.Write(BitsOfPixel);
            writer.Write(images[i].Length);
            writer.Write(start);
            start += images[i].Length;
        }
        foreach (var image in images)
            writer.Write(image);
        return packed.ToArray();
    }

    /// <summary>The smallest square around everything that is drawn.</summary>
    static SKRect BoundsOf(List<SKPicture> pictures)
    {
        var sheet = pictures[0].CullRect;
        using var surface = Draw(pictures, sheet, (int)sheet.Width, (int)sheet.Height);
        using var pixels = surface.PeekPixels();
        var drawn = SKRectI.Empty;
        for (var y = 0; y < pixels.Height; y++)
            for (var x = 0; x < pixels.Width; x++)
                if (pixels.GetPixelColor(x, y).Alpha > 0)
                    drawn = drawn.IsEmpty ? SKRectI.Create(x, y, 1, 1) : SKRectI.Union(drawn, SKRectI.Create(x, y, 1, 1));
        var side = Math.Max(drawn.Width, drawn.Height);
        return SKRect.Create(sheet.Left + drawn.Left - (side - drawn.Width) / 2f, sheet.Top + drawn.Top - (side - drawn.Height) / 2f, side, side);
    }

    static byte[] Paint(List<SKPicture> pictures, SKRect bounds, int size)
    {
        using var surface = Draw(pictures, bounds, size, size);
        if (size <= LargestSharpened)
            Sharpen(surface);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    static void Sharpen(SKSurface surface)
    {
        float[] kernel = [-.5f, -1, -.5f, -1, 6 + 1 / Sharpness, -1, -.5f, -1, -.5f];
        using var soft = surface.Snapshot();
        using var filter = SKImageFilter.CreateMatrixConvolution(new(3, 3), kernel, Sharpness, 0, new(1, 1), SKShaderTileMode.Decal, convolveAlpha: false);
        using var paint = new SKPaint { ImageFilter = filter };
        surface.Canvas.Clear();
        surface.Canvas.ResetMatrix();
        surface.Canvas.DrawImage(soft, 0, 0, SKSamplingOptions.Default, paint);
    }

    static SKSurface Draw(List<SKPicture> pictures, SKRect area, int width, int height)
    {
        var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(width / area.Width, height / area.Height);
        surface.Canvas.Translate(-area.Left, -area.Top);
        foreach (var picture in pictures)
            surface.Canvas.DrawPicture(picture);
        return surface;
    }
}
