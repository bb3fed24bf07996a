using System.Numerics;

namespace Zindlewood.Bake.Maps;

/// <summary>A square of one ground layer: quads that fill it, and the pieces of edge that lie in it. Map pixels, y down.</summary>
sealed class GroundCell
{
    /// <summary>Four corners each: lower left, lower right, upper right, upper left, as the viewer sees them.</summary>
    public List<Vector2> Quads { get; init; } = [];

    /// <summary>Four for each piece of edge: from, to, and the way outward at both.</summary>
    public List<Vector2> Edges { get; } = [];
}

/// <summary>
/// Cuts a shape into squares, and each square into quads that lie side by side. A quad that is long and thin costs many times
/// what it shows, since pixels are painted in blocks; so squares on an edge are halved again, as long as that pays.
/// </summary>
static class GroundCutter
{
    /// <summary>Side of a square; what is out of sight is left out square by square.</summary>
    const float Side = 240;

    /// <summary>Squares reach a little into each other, so that no gap can show between them.</summary>
    const float Overlap = .2f;

    /// <summary>Nothing is halved below this length.</summary>
    const float Shortest = 24;

    /// <summary>A quad costs its area with both sides longer by BlockSide, and CostOfQuad on top. In map pixels.</summary>
    const float BlockSide = 2, CostOfQuad = 24;

    /// <param name="outline">What is filled; an empty one leaves only the edges.</param>
    /// <param name="edges">The lines along which the shape fades.</param>
    /// <param name="isSeen">True for a point on an edge that no layer above covers.</param>
    /// <param name="overlap">Lets the squares reach into each other; see-through ones would show it.</param>
    public static List<GroundCell> Cut(List<Vector2[]> outline, List<Vector2[]> edges, Func<Vector2, bool> isSeen, bool overlap)
    {
        var cells = new Dictionary<(int X, int Y), GroundCell>();
        if (outline.Count > 0)
        {
            var points = outline.SelectMany(contour => contour);
            var (min, max) = (points.Aggregate(Vector2.Min) / Side, points.Aggregate(Vector2.Max) / Side);
            for (var y = (int)MathF.Floor(min.Y); y < max.Y; y++)
                for (var x = (int)MathF.Floor(min.X); x < max.X; x++)
                {
                    var corner = new Vector2(x, y) * Side;
                    var quads = Fill(outline, corner, corner + new Vector2(Side), overlap);
                    if (quads.Count > 0)
                        cells[(x, y)] = new() { Quads = quads };
                }
        }
        foreach (var contour in edges)
            AddEdges(contour, isSeen, cells);
        return [.. cells.OrderBy(pair => pair.Key.Y).ThenBy(pair => pair.Key.X).Select(pair => pair.Value)];
    }

    static void AddEdges(Vector2[] contour, Func<Vector2, bool> isSeen, Dictionary<(int, int), GroundCell> cells)
    {
        var outward = new Vector2[contour.Length];
        for (var i = 0; i < contour.Length; i++)
        {
            var before = Outward(contour[(i + contour.Length - 1) % contour.Length], contour[i]);
            var after = Outward(contour[i], contour[(i + 1) % contour.Length]);
            // At a corner the way outward is longer, so that the rim keeps its width; a sharp one is cut short.
            var middle = before + after;
            outward[i] = middle.LengthSquared() < .1f ? after : middle * Math.Min(2 / middle.LengthSquared(), 1);
        }
        for (var i = 0; i < contour.Length; i++)
        {
            var next = (i + 1) % contour.Length;
            if (!isSeen(contour[i]) && !isSeen(contour[next]))
                continue;
            var middle = (contour[i] + contour[next]) / 2 / Side;
            var at = ((int)MathF.Floor(middle.X), (int)MathF.Floor(middle.Y));
            if (!cells.TryGetValue(at, out var cell))
                cells[at] = cell = new();
            cell.Edges.AddRange([contour[i], contour[next], outward[i], outward[next]]);
        }
    }

    static Vector2 Outward(Vector2 from, Vector2 to) => Vector2.Normalize(new(to.Y - from.Y, from.X - to.X));

    static List<Vector2> Fill(IReadOnlyList<IReadOnlyList<Vector2>> shape, Vector2 min, Vector2 max, bool overlap)
    {
        var margin = new Vector2(overlap ? Overlap : 0);
        var kept = shape.Select(contour => KeepBetween(contour, min - margin, max + margin)).Where(contour => contour.Count > 2).ToList();
        var quads = FillRows(kept);
        var size = max - min;
        // Where halves may not reach into each other, gaps could show between them.
        if (!overlap || quads.Count <= 4 || Math.Max(size.X, size.Y) < 2 * Shortest)
            return quads;
        var step = size.X >= size.Y ? new Vector2(size.X / 2, 0) : new(0, size.Y / 2);
        List<Vector2> halves = [.. Fill(kept, min, max - step, overlap), .. Fill(kept, min + step, max, overlap)];
        return CostOf(halves) < CostOf(quads) ? halves : quads;
    }

    static float CostOf(List<Vector2> quads)
    {
        var cost = 0f;
        for (var i = 0; i < quads.Count; i += 4)
        {
            var width = (quads[i + 1].X - quads[i].X + quads[i + 2].X - quads[i + 3].X) / 2;
            cost += CostOfQuad + (width + BlockSide) * (quads[i].Y - quads[i + 3].Y + BlockSide);
        }
        return cost;
    }

    static IReadOnlyList<Vector2> KeepBetween(IReadOnlyList<Vector2> contour, Vector2 min, Vector2 max)
    {
        contour = Keep(contour, point => point.X - min.X);
        contour = Keep(contour, point => max.X - point.X);
        contour = Keep(contour, point => point.Y - min.Y);
        return Keep(contour, point => max.Y - point.Y);
    }

    /// <summary>The part of a closed line on the side where the distance is positive. It may run to and fro along the cut; that does no harm.</summary>
    static List<Vector2> Keep(IReadOnlyList<Vector2> contour, Func<Vector2, float> distance)
    {
        var kept = new List<Vector2>(contour.Count + 4);
        for (var i = 0; i < contour.Count; i++)
        {
            var (a, b) = (contour[i], contour[(i + 1) % contour.Count]);
            var (da, db) = (distance(a), distance(b));
            if (da >= 0)
                kept.Add(a);
            if (da >= 0 != db >= 0)
                kept.Add(a + (b - a) * (da / (da - db)));
        }
        return kept;
    }

    /// <summary>Fills a shape row by row. Between two neighbouring corner heights all edges run straight, and quads fill the row from the first edge to the second, from the third to the fourth …</summary>
    static List<Vector2> FillRows(IReadOnlyList<IReadOnlyList<Vector2>> shape)
    {
        var (edges, quads) = (new List<Edge>(), new List<Vector2>());
        foreach (var contour in shape)
            for (var i = 0; i < contour.Count; i++)
            {
                var (a, b) = (contour[i], contour[(i + 1) % contour.Count]);
                if (a.Y != b.Y)
                    edges.Add(a.Y < b.Y ? new(a, b) : new(b, a));
            }
        var heights = edges.SelectMany(edge => new[] { edge.Top.Y, edge.Bottom.Y }).Distinct().Order().ToList();
        var open = new Dictionary<(Edge, Edge), float>();
        for (var row = 0; row + 1 < heights.Count; row++)
        {
            var (top, bottom) = (heights[row], heights[row + 1]);
            var middle = (top + bottom) / 2;
            var crossing = edges.Where(edge => edge.Top.Y <= top && edge.Bottom.Y >= bottom).OrderBy(edge => edge.At(middle)).ToList();
            var still = new Dictionary<(Edge, Edge), float>();
            for (var i = 0; i + 1 < crossing.Count; i += 2)
                if (crossing[i + 1].At(middle) - crossing[i].At(middle) > 1e-3f)
                {
                    var pair = (crossing[i], crossing[i + 1]);
                    still[pair] = open.Remove(pair, out var since) ? since : top;
                }
            foreach (var (pair, since) in open)
                Close(pair, since, top);
            open = still;
        }
        foreach (var (pair, since) in open)
            Close(pair, since, heights[^1]);
        return quads;

        void Close((Edge Left, Edge Right) pair, float top, float bottom) => quads.AddRange(
            [new(pair.Left.At(bottom), bottom), new(pair.Right.At(bottom), bottom), new(pair.Right.At(top), top), new(pair.Left.At(top), top)]);
    }

    sealed class Edge(Vector2 top, Vector2 bottom)
    {
        public Vector2 Top { get; } = top;
        public Vector2 Bottom { get; } = bottom;

        public float At(float y) => y <= Top.Y ? Top.X : y >= Bottom.Y ? Bottom.X : Top.X + (Bottom.X - Top.X) * ((y - Top.Y) / (Bottom.Y - Top.Y));
    }
}
