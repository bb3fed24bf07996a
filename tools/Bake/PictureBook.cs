/*
 * Lays the pictures out on pages, writes each page's packed pixels, and then one index of pages
 * and pictures. Write numbers the pages first, tiles before groups, then makes pixels and shapes
 * side by side, and writes the index last because it holds the shapes. A page's number is its
 * position in the list of pages, and the index refers to it by that number, so pages and placed
 * pictures must be filled in step.
 */
using System.IO.Compression;
using System.Numerics;
using Zindlewood.Engine;

namespace Zindlewood.Bake;

/// <summary>Writes the texture pages and the index that says which picture is where.</summary>
sealed class PictureBook(Baker bake)
{
    public void Write(ICollection<Picture> pictures)
    {
        var pages = new List<PageEntry>();
        var placed = new List<(Picture Picture, int Page)>();
        // Ordinal order keeps the page numbers the same, whatever order the pictures come in.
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
                // picture.Page counts within the group, pages.Count across the book: with three
                // pages already there, the group's page 0 becomes 3. AddRange runs the query at
                // once, so it must stay before the Add below.
                placed.AddRange(onPage.Select(picture => (picture, pages.Count)));
                pages.Add(new($"{group.Key}-{i}", width, height, false));
            }
        }
        var shapes = new byte[pages.Count][];
        Parallel.For(0, pages.Count, i =>
        {
            var page = pages[i];
            var onPage = placed.Where(entry => entry.Page == i).Select(entry => entry.Picture).ToList();
            var madeFrom = Describe(page, onPage);
            // Made at most once, and only if one of the two callbacks below asks for it.
            var pixels = new Lazy<byte[]>(() => page.IsTile ? onPage.Single().Drawing.UnpackPixels() : PagePacker.Paint(page.Width, page.Height, onPage));
            bake.Write($"pages/{page.Name}", madeFrom, () => Pack(pixels.Value));
            // Each round fills only its own place, which keeps the shapes in page order.
            shapes[i] = bake.Make("shape", $"{PageShape.Version} {madeFrom}", () => PageShape.Find(pixels.Value, page.Width, page.Height));
        });
        bake.Write("pictures", writer => WriteIndex(writer, pages, shapes, placed));
    }

    static void WriteIndex(BinaryWriter writer, List<PageEntry> pages, byte[][] shapes, List<(Picture Picture, int Page)> placed)
    {
        writer.Write(pages.Count);
        foreach (var ((name, width, height, isTile), shape) in pages.Zip(shapes))
        {
            writer.Write(name);
            writer.Write(width);
            writer.Write(height);
            writer.Write(isTile);
            // BinaryWriter puts no length before a byte array, so the reader must know the shape's
            // size by other means.
            writer.Write(shape);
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
            // Top counts pixels downwards, but y goes up: with scale 2, size 50, top 10 and height
            // 60, min is 50 - 5 - 30 = 15 and max 45.
            var min = new Vector2(drawing.Left / options.Scale, drawing.Size.Y - drawing.Top / options.Scale - trimmed.Y);
            writer.Write(min);
            writer.Write(min + trimmed);
            writer.Write(options.Anchor);
            writer.Write(new Vector2(options.Slices.X, options.Slices.Y));
            writer.Write(new Vector2(options.Slices.Z, options.Slices.W));
        }
    }

    /// <summary>Everything that decides how a page looks and how it is packed, as one text.</summary>
    static string Describe(PageEntry page, List<Picture> pictures) =>
        $"{PagePixels.Version} {page.Width} {page.Height}\n{string.Join('\n', pictures.Select(picture => $"{picture.X} {picture.Y} {Cache.HashOf(picture.Drawing.Packed)}"))}";

    static byte[] Pack(byte[] pixels)
    {
        var packed = new MemoryStream();
        // Closing the stream writes its last bytes, so ToArray must come after it.
        using (var packer = new ZLibStream(packed, CompressionLevel.Optimal))
            packer.Write(pixels);
        return packed.ToArray();
    }

    readonly record struct PageEntry(string Name, int Width, int Height, bool IsTile);
}
