using System.Numerics;

namespace Zindlewood.Bake;

/// <summary>Writes the texture pages and the index that says which picture is where.</summary>
sealed class PictureBook(Baker bake)
{
    public void Write(ICollection<Picture> pictures)
    {
        var pages = new List<PageEntry>();
        var placed = new List<(Picture Picture, int Page)>();
        foreach (var tile in pictures.Where(picture => picture.Options.IsTile).OrderBy(picture => picture.Name, StringComparer.Ordinal))
        {
            placed.Add((tile, pages.Count));
            pages.Add(new(tile.Name.Replace('/', '-'), tile.Drawing.Width, tile.Drawing.Height, true));
        }
        foreach (var group in pictures.Where(picture => !picture.Options.IsTile).GroupBy(picture => picture.Options.Page).OrderBy(group => group.Key, StringComparer.Ordinal))
        {
            var packer = PagePacker.Pack(group);
            for (var i = 0; i < packer.Sizes.Count; i++)
            {
                var (width, height) = packer.Sizes[i];
                var onPage = group.Where(picture => picture.Page == i).OrderBy(picture => picture.Name, StringComparer.Ordinal).ToList();
                placed.AddRange(onPage.Select(picture => (picture, pages.Count)));
                pages.Add(new($"{group.Key}-{i}", width, height, false));
            }
        }
        Parallel.For(0, pages.Count, i =>
        {
            var (name, width, height, isTile) = pages[i];
            var onPage = placed.Where(entry => entry.Page == i).Select(entry => entry.Picture);
            var pixels = isTile ? onPage.Single().Drawing.Pixels : PagePacker.Paint(width, height, onPage);
            bake.WriteIfChanged($"pages/{name}", WithSmallerVersions(pixels, width, height));
        });
        bake.Write("pictures", writer => WriteIndex(writer, pages, placed));
    }

    static void WriteIndex(BinaryWriter writer, List<PageEntry> pages, List<(Picture Picture, int Page)> placed)
    {
        writer.Write(pages.Count);
        foreach (var (name, width, height, isTile) in pages)
        {
            writer.Write(name);
            writer.Write(width);
            writer.Write(height);
            writer.Write(isTile);
        }
        writer.Write(placed.Count);
        foreach (var (picture, page) in placed)
        {
            var (drawing, options) = (picture.Drawing, picture.Options);
            writer.Write(picture.Name);
            writer.Write(page);
            writer.Write(picture.X);
            writer.Write(picture.Y);
            writer.Write(drawing.Width);
            writer.Write(drawing.Height);
            writer.Write(drawing.Size);
            var trimmed = new Vector2(drawing.Width, drawing.Height) / options.Scale;
            var min = new Vector2(drawing.Left / options.Scale, drawing.Size.Y - drawing.Top / options.Scale - trimmed.Y);
            writer.Write(min);
            writer.Write(min + trimmed);
            writer.Write(options.Anchor);
            writer.Write(new Vector2(options.Slices.X, options.Slices.Y));
            writer.Write(new Vector2(options.Slices.Z, options.Slices.W));
        }
    }

    /// <summary>Each page comes with smaller versions of itself, down to one pixel, for pictures seen from afar.</summary>
    static byte[] WithSmallerVersions(byte[] pixels, int width, int height)
    {
        var all = new MemoryStream(pixels.Length * 4 / 3 + 64);
        all.Write(pixels);
        while (width > 1 || height > 1)
        {
            pixels = Halve(pixels, width, height);
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            all.Write(pixels);
        }
        return all.ToArray();
    }

    static byte[] Halve(byte[] pixels, int width, int height)
    {
        var (halfWidth, halfHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        var half = new byte[halfWidth * halfHeight * 4];
        var right = width > 1 ? 4 : 0;
        var below = height > 1 ? width * 4 : 0;
        var target = 0;
        for (var y = 0; y < halfHeight; y++)
            for (var x = 0; x < halfWidth; x++)
                for (var channel = 0; channel < 4; channel++)
                {
                    var at = (y * 2 * width + x * 2) * 4 + channel;
                    half[target++] = (byte)((pixels[at] + pixels[at + right] + pixels[at + below] + pixels[at + right + below] + 2) / 4);
                }
        return half;
    }

    readonly record struct PageEntry(string Name, int Width, int Height, bool IsTile);
}
