using System.Collections.Concurrent;
using System.Numerics;
using Zindlewood.Engine;

namespace Zindlewood.Tests;

/// <summary>Finds the places of the screen that painted quads fill; it looks at one point in each small square.</summary>
sealed class Stencil(App app)
{
    /// <summary>Screen pixels from one point to the next.</summary>
    public const int Step = 6;

    /// <summary>Fainter points count as empty, since a player doesn't notice them.</summary>
    const float Faintest = .25f;

    /// <summary>How many times the texture pages are halved before they are looked at.</summary>
    const int Halvings = 2;

    // All games that a test run plays have the same pages.
    static readonly ConcurrentDictionary<(string Folder, string Page), Opacity> pages = [];

    readonly Dictionary<TexturePage, Opacity> known = [];
    readonly Vector2 size = new(app.Screen.Width / Step, app.Screen.Height / Step);
    (int Point, float Alpha)[] filled = new (int, float)[256];
    int count;

    public int Points => (int)(size.X * size.Y);

    /// <summary>Where on the screen a point is, in pixels from the lower left.</summary>
    public Vector2 PlaceOf(int point) => new Vector2(point % (int)size.X + .5f, point / (int)size.X + .5f) * Step;

    /// <summary>The points that a quad fills and how opaque it is there. A point between its two triangles may come twice. Valid until the next call.</summary>
    public ReadOnlySpan<(int Point, float Alpha)> Fill(ReadOnlySpan<Vertex> quad, in DrawCall call, in Matrix4x4 view)
    {
        count = 0;
        Span<Vector2> at = stackalloc Vector2[4];
        for (var i = 0; i < 4; i++)
        {
            var corner = Vector4.Transform(quad[i].Position, view);
            if (corner.W <= 0)
                return default;
            at[i] = (new Vector2(corner.X, corner.Y) / corner.W + Vector2.One) / 2 * size - new Vector2(.5f);
        }
        var (min, max) = (Vector2.Zero, size - Vector2.One);
        if (call.Clip is var (x, y, width, height) && call.Clip != default)
            (min, max) = (Vector2.Max(min, new Vector2(x, y) / Step), Vector2.Min(max, new Vector2(x + width, y + height) / Step - Vector2.One));
        var opacity = call is { Material: Material.Picture, Page: { } page } ? OpacityOf(page) : null;
        for (var second = 1; second <= 2; second++)
            Fill(new(quad[0], quad[second], quad[second + 1], at[0], at[second], at[second + 1]), min, max, opacity, call.Material);
        return filled.AsSpan(0, count);
    }

    void Fill(in Triangle triangle, Vector2 min, Vector2 max, Opacity? opacity, Material material)
    {
        if (triangle.Area == 0 || triangle.Tint <= Faintest)
            return;
        var (low, high) = (MathF.Ceiling(Math.Max(min.Y, triangle.Min.Y)), Math.Min(max.Y, triangle.Max.Y));
        for (var y = low; y <= high; y++)
        {
            var (from, to) = triangle.Cut(y, Math.Max(min.X, triangle.Min.X), Math.Min(max.X, triangle.Max.X));
            for (var x = MathF.Ceiling(from); x <= to; x++)
            {
                var place = triangle.PlaceAt(new(x, y));
                var alpha = triangle.Tint * (material == Material.Shadow ? 1 - place.LengthSquared() : opacity?.At(place) ?? 1);
                if (alpha <= Faintest)
                    continue;
                if (count == filled.Length)
                    Array.Resize(ref filled, count * 2);
                filled[count++] = ((int)y * (int)size.X + (int)x, alpha);
            }
        }
    }

    Opacity OpacityOf(TexturePage page)
    {
        if (!known.TryGetValue(page, out var opacity))
            known[page] = opacity = pages.GetOrAdd((app.Setup.ContentFolder, page.Name), _ => new(app.Resources, page));
        return opacity;
    }

    readonly struct Triangle(in Vertex a, in Vertex b, in Vertex c, Vector2 atA, Vector2 atB, Vector2 atC)
    {
        readonly Vector2 ab = atB - atA, ac = atC - atA, uv = a.Uv, uvAb = b.Uv - a.Uv, uvAc = c.Uv - a.Uv;

        public readonly Vector2 Min = Vector2.Min(atA, Vector2.Min(atB, atC)), Max = Vector2.Max(atA, Vector2.Max(atB, atC));
        public readonly float Tint = ((a.Tint >> 24) + (b.Tint >> 24) + (c.Tint >> 24)) / (3 * 255f);
        public float Area => ab.X * ac.Y - ab.Y * ac.X;

        /// <summary>The part of a row that lies in the triangle.</summary>
        public (float From, float To) Cut(float y, float from, float to)
        {
            var (v, w) = Shares(new(0, y));
            var (stepV, stepW) = (ac.Y / Area, -ab.Y / Area);
            Keep(v, stepV, ref from, ref to);
            Keep(w, stepW, ref from, ref to);
            Keep(1 - v - w, -stepV - stepW, ref from, ref to);
            return (from, to);
        }

        /// <summary>Narrows a piece of a row to where a value that changes evenly along the row isn't below 0.</summary>
        static void Keep(float atZero, float step, ref float from, ref float to)
        {
            if (step > 0)
                from = Math.Max(from, -atZero / step);
            else if (step < 0)
                to = Math.Min(to, -atZero / step);
            else if (atZero < 0)
                to = float.MinValue;
        }

        (float V, float W) Shares(Vector2 point)
        {
            var way = point - atA;
            return ((way.X * ac.Y - way.Y * ac.X) / Area, (ab.X * way.Y - ab.Y * way.X) / Area);
        }

        /// <summary>The place on the page that is seen at a point.</summary>
        public Vector2 PlaceAt(Vector2 point)
        {
            var (v, w) = Shares(point);
            return uv + uvAb * v + uvAc * w;
        }
    }

    /// <summary>How much a texture page hides, place by place.</summary>
    sealed class Opacity
    {
        readonly int width, height;
        readonly byte[] alphas;
        readonly bool isTile;

        public Opacity(Resources resources, TexturePage page)
        {
            (width, height, isTile) = (page.Width, page.Height, page.IsTile);
            var start = 0;
            for (var i = 0; i < Halvings && width > 1 && height > 1; i++)
            {
                start += width * height;
                (width, height) = (width / 2, height / 2);
            }
            using var pixels = resources.OpenPage(page);
            alphas = new byte[width * height];
            for (var i = 0; i < alphas.Length; i++)
                alphas[i] = pixels.Bytes[(start + i) * 4 + 3];
        }

        public float At(Vector2 place)
        {
            if (isTile)
                place -= new Vector2(MathF.Floor(place.X), MathF.Floor(place.Y));
            var (x, y) = (Math.Clamp((int)(place.X * width), 0, width - 1), Math.Clamp((int)(place.Y * height), 0, height - 1));
            return alphas[y * width + x] / 255f;
        }
    }
}
