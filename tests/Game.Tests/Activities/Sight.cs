using System.Numerics;

namespace Zindlewood.Game.Tests;

/// <summary>Looks at the picture that was painted last as the player does: how much of a figure is to be seen?</summary>
sealed class Sight(GameRun game) : IDisposable
{
    /// <summary>Screen pixels from one look to the next.</summary>
    const int Step = 6;

    /// <summary>What lets more through than this, such as a faded tree, hides nothing.</summary>
    const float Opaque = .5f;

    readonly Dictionary<TexturePage, PagePixels> pages = [];
    readonly DrawList alone = new();

    public void Dispose()
    {
        foreach (var pixels in pages.Values)
            pixels.Dispose();
    }

    /// <summary>The share of a figure that is hidden, and what hides most of it.</summary>
    public (float Share, Drawn? By) HiddenOf(SkeletonView figure)
    {
        game.Frames(1);
        var list = game.App.Painter.List;
        var (first, end) = PlaceOf(figure);
        HashSet<(int, int)> body = [], hidden = [];
        var by = new Dictionary<int, int>();
        foreach (var call in list.Calls)
            for (var quad = Math.Max(first, call.FirstQuad); quad < call.FirstQuad + call.QuadCount; quad++)
            {
                if (call.Material != Material.Picture || call.Page is not { } page || call.View != 0)
                    continue;
                foreach (var point in PointsOf(list.Vertices.Slice(quad * 4, 4), page))
                    if (quad < end)
                        body.Add(point);
                    else if (body.Contains(point) && hidden.Add(point))
                        by[quad] = by.GetValueOrDefault(quad) + 1;
            }
        return (hidden.Count / (float)body.Count, by.Count > 0 ? FindThing(list.Vertices[by.MaxBy(static pair => pair.Value).Key * 4]) : null);
    }

    /// <summary>The share of a figure in the last picture that something would hide if it weren't faint.</summary>
    public float HiddenBehind(Drawn thing, SkeletonView figure)
    {
        if (!thing.IsVisible || PlaceOf(thing).First < PlaceOf(figure).First)
            return 0;
        var body = PointsOf(figure);
        return PointsOf(thing).Count(body.Contains) / (float)body.Count;
    }

    /// <summary>The share of a figure that lies under others on the screen.</summary>
    public float SharedWith(IEnumerable<Drawn> others, Drawn figure)
    {
        var body = PointsOf(figure);
        return others.SelectMany(PointsOf).Where(body.Contains).Distinct().Count() / (float)body.Count;
    }

    HashSet<(int X, int Y)> PointsOf(Drawn thing)
    {
        var points = new HashSet<(int, int)>();
        DrawAlone(thing);
        foreach (var call in alone.Calls)
            for (var quad = call.FirstQuad; quad < call.FirstQuad + call.QuadCount; quad++)
                if (call.Page is { } page)
                    points.UnionWith(PointsOf(alone.Vertices.Slice(quad * 4, 4), page));
        return points;
    }

    void DrawAlone(Drawn thing)
    {
        alone.Clear();
        alone.Time = game.App.Painter.List.Time;
        alone.BeginView(Camera.Main!.ToScreen);
        thing.Draw(alone, Camera.Main.Axes);
    }

    /// <summary>Where something begins and ends among the painted quads.</summary>
    (int First, int End) PlaceOf(Drawn thing)
    {
        DrawAlone(thing);
        var painted = game.App.Painter.List.Vertices;
        for (var i = 0; i < painted.Length; i += 4)
            if (AreSame(painted[i], alone.Vertices[0]))
                return (i / 4, (i + alone.Vertices.Length) / 4);
        throw game.Failed($"{thing} isn't in the picture");
    }

    Drawn? FindThing(in Vertex corner)
    {
        foreach (var thing in game.App.World.FindAll<Drawn>())
        {
            if (!thing.IsVisible)
                continue;
            DrawAlone(thing);
            for (var i = 0; i < alone.Vertices.Length; i += 4)
                if (AreSame(alone.Vertices[i], corner))
                    return thing;
        }
        return null;
    }

    /// <summary>Faded or not.</summary>
    static bool AreSame(in Vertex corner, in Vertex other) => corner.Position == other.Position && corner.Uv == other.Uv;

    /// <summary>The looked-at points of the screen that a quad fills.</summary>
    List<(int X, int Y)> PointsOf(ReadOnlySpan<Vertex> quad, TexturePage page)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var i = 0; i < 4; i++)
            corners[i] = HomeRun.PointOfGround(quad[i].Position) / Step;
        var (min, max) = (Vector2.Min(Vector2.Min(corners[0], corners[1]), Vector2.Min(corners[2], corners[3])),
            Vector2.Max(Vector2.Max(corners[0], corners[1]), Vector2.Max(corners[2], corners[3])));
        var size = new Vector2(game.App.Screen.Width, game.App.Screen.Height) / Step;
        (min, max) = (Vector2.Max(min, Vector2.Zero), Vector2.Min(max, size));
        var points = new List<(int, int)>();
        for (var y = (int)MathF.Ceiling(min.Y); y <= max.Y; y++)
            for (var x = (int)MathF.Ceiling(min.X); x <= max.X; x++)
                if ((Look(quad, corners, new(x, y), 1, 2) ?? Look(quad, corners, new(x, y), 2, 3)) is { } place
                    && AlphaAt(page, place) * (quad[0].Tint >> 24) / 255f > Opaque)
                    points.Add((x, y));
        return points;
    }

    /// <summary>The place on the page that is seen at a point, or null when the triangle of the quad's first corner and two others doesn't reach there.</summary>
    static Vector2? Look(ReadOnlySpan<Vertex> quad, ReadOnlySpan<Vector2> corners, Vector2 point, int b, int c)
    {
        var (ab, ac, way) = (corners[b] - corners[0], corners[c] - corners[0], point - corners[0]);
        var area = ab.X * ac.Y - ab.Y * ac.X;
        var (v, w) = ((way.X * ac.Y - way.Y * ac.X) / area, (ab.X * way.Y - ab.Y * way.X) / area);
        return v >= 0 && w >= 0 && v + w <= 1 ? quad[0].Uv + (quad[b].Uv - quad[0].Uv) * v + (quad[c].Uv - quad[0].Uv) * w : null;
    }

    float AlphaAt(TexturePage page, Vector2 place)
    {
        if (!pages.TryGetValue(page, out var pixels))
            pages[page] = pixels = game.App.Resources.OpenPage(page);
        var (x, y) = (Math.Clamp((int)(place.X * page.Width), 0, page.Width - 1), Math.Clamp((int)(place.Y * page.Height), 0, page.Height - 1));
        return pixels.Bytes[(y * page.Width + x) * 4 + 3] / 255f;
    }
}
