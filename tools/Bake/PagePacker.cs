namespace Zindlewood.Bake;

/// <summary>Lays the pictures of one group out on as few texture pages as it can.</summary>
sealed class PagePacker
{
    const int LargestSide = 2048;

    /// <summary>A page with several pictures isn't larger than this: the graphics card takes a whole page between two frames, and the player mustn't notice.</summary>
    const int MostPixels = 1 << 20;

    /// <summary>Empty room around each picture, filled with its own edge, so that smaller versions of the page don't mix neighbours.</summary>
    const int Border = 4;

    /// <summary>The widest and highest picture that a page has room for.</summary>
    public const int LargestPicture = LargestSide - 2 * Border;

    /// <summary>Pixels between the widths that are tried.</summary>
    const int Step = 64;

    /// <summary>Each page counts as larger by this many pixels, because the graphics card needs a call of its own for it.</summary>
    const int CostOfPage = 250_000;

    readonly int pageWidth;
    readonly List<Page> pages = [];

    PagePacker(IEnumerable<Picture> pictures, int pageWidth)
    {
        this.pageWidth = pageWidth;
        foreach (var picture in pictures)
            Place(picture);
    }

    public IReadOnlyList<(int Width, int Height)> Sizes => pages.ConvertAll(page => (page.Width, page.Height));

    /// <summary>Tries pages of many widths and takes the ones that leave the least room empty.</summary>
    public static PagePacker Pack(IEnumerable<Picture> pictures)
    {
        var ordered = pictures.OrderByDescending(picture => picture.Drawing.Height).ThenBy(picture => picture.Name, StringComparer.Ordinal).ToList();
        var narrowest = ordered.Max(picture => picture.Drawing.Width) + 2 * Border;
        var best = Enumerable.Range(0, (LargestSide - narrowest) / Step + 1).Select(step => LargestSide - step * Step)
            .MinBy(width => new PagePacker(ordered, width).Cost);
        return new(ordered, best);
    }

    int Cost => pages.Sum(page => page.Width * page.Height + CostOfPage);

    void Place(Picture picture)
    {
        var (width, height) = (picture.Drawing.Width + 2 * Border, picture.Drawing.Height + 2 * Border);
        for (var i = 0; ; i++)
        {
            if (i == pages.Count)
                pages.Add(new(pageWidth));
            if (pages[i].TryPlace(width, height, out var x, out var y))
            {
                (picture.Page, picture.X, picture.Y) = (i, x + Border, y + Border);
                return;
            }
        }
    }

    /// <summary>The pixels of one page, with the pictures' edges drawn out into their borders.</summary>
    public static byte[] Paint(int width, int height, IEnumerable<Picture> pictures)
    {
        var pixels = new byte[width * height * 4];
        foreach (var picture in pictures)
        {
            var drawing = picture.Drawing;
            var drawn = drawing.UnpackPixels();
            for (var y = -Border; y < drawing.Height + Border; y++)
            {
                var row = drawn.AsSpan(Math.Clamp(y, 0, drawing.Height - 1) * drawing.Width * 4, drawing.Width * 4);
                var target = pixels.AsSpan(((picture.Y + y) * width + picture.X - Border) * 4, (drawing.Width + 2 * Border) * 4);
                row.CopyTo(target[(Border * 4)..]);
                for (var x = 0; x < Border; x++)
                {
                    row[..4].CopyTo(target[(x * 4)..]);
                    row[^4..].CopyTo(target[^((x + 1) * 4)..]);
                }
            }
        }
        return pixels;
    }

    /// <summary>Keeps the outline of what lies on the page so far and puts each picture where it rises least.</summary>
    sealed class Page(int side)
    {
        readonly List<(int X, int Y, int Width)> skyline = [(0, 0, side)];

        public int Width { get; private set; }
        public int Height { get; private set; }

        public bool TryPlace(int width, int height, out int x, out int y)
        {
            var best = -1;
            (x, y) = (0, int.MaxValue);
            for (var i = 0; i < skyline.Count; i++)
            {
                var top = Rise(i, width);
                if (top >= 0 && top + height <= LargestSide && top < y)
                    (best, x, y) = (i, skyline[i].X, top);
            }
            if (best < 0)
                return false;
            // Whole multiples of four, so that the smaller versions of the page fit exactly.
            var (newWidth, newHeight) = (Math.Max(Width, x + width + 3 & ~3), Math.Max(Height, y + height + 3 & ~3));
            if (Height > 0 && newWidth * newHeight > MostPixels)
                return false;
            Cover(best, x, y + height, width);
            (Width, Height) = (newWidth, newHeight);
            return true;
        }

        int Rise(int from, int width)
        {
            if (skyline[from].X + width > side)
                return -1;
            var top = 0;
            for (var i = from; width > 0; width -= skyline[i++].Width)
                top = Math.Max(top, skyline[i].Y);
            return top;
        }

        void Cover(int at, int x, int top, int width)
        {
            skyline.Insert(at, (x, top, width));
            for (var i = at + 1; i < skyline.Count;)
            {
                var covered = x + width - skyline[i].X;
                if (covered <= 0)
                    break;
                var (oldX, oldY, oldWidth) = skyline[i];
                if (covered < oldWidth)
                {
                    skyline[i] = (oldX + covered, oldY, oldWidth - covered);
                    break;
                }
                skyline.RemoveAt(i);
            }
        }
    }
}
