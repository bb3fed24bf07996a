using System.Numerics;

namespace Zindlewood.Game.Tests.Activities;

/// <summary>Looks at the picture that was painted last as the player does: how much of a figure is to be seen?</summary>
sealed class Sight(GameRun game) : IDisposable
{
    /// <summary>Screen pixels from one look to the next.</summary>
    const int Step = 6;

    /// <summary>What lets more through than this, such as a faded tree, hides nothing.</summary>
    const float Opaque = .5f;

    readonly Dictionary<TexturePage, PagePixels> pages = [];

    public void Dispose()
    {
        foreach (var pixels in pages.Values)
            pixels.Dispose();
    }

    /// <summary>The share of a figure that is hidden, and where on the ground the things stand that hide most of it.</summary>
    public (float Share, string By) HiddenOf(SkeletonView figure)
    {
        game.Frames(1);
        var list = game.App.Painter.List;
        var own = new DrawList();
        own.BeginView(Camera.Main!.ToScreen);
        figure.Draw(own, Camera.Main.Axes);
        var first = FindQuad(list.Vertices, own.Vertices[0]);
        var end = first + own.Vertices.Length / 4;
        HashSet<(int, int)> body = [], hidden = [];
        var by = new Dictionary<string, int>();
        foreach (var call in list.Calls)
            for (var quad = Math.Max(first, call.FirstQuad); quad < call.FirstQuad + call.QuadCount; quad++)
            {
                if (call.Material != Material.Picture || call.Page is not { } page || call.View != 0)
                    continue;
                foreach (var point in PointsOf(list.Vertices.Slice(quad * 4, 4), page))
                    if (quad < end)
                        body.Add(point);
                    else if (body.Contains(point) && hidden.Add(point))
                    {
                        var name = $"{page.Name} at {list.Vertices[quad * 4].Position:0}";
                        by[name] = by.GetValueOrDefault(name) + 1;
                    }
            }
        return (hidden.Count / (float)body.Count, by.Count > 0 ? by.MaxBy(static pair => pair.Value).Key : "");
    }

    int FindQuad(ReadOnlySpan<Vertex> painted, in Vertex corner)
    {
        for (var i = 0; i < painted.Length; i += 4)
            if (painted[i].Position == corner.Position && painted[i].Uv == corner.Uv)
                return i / 4;
        throw game.Failed("The figure isn't in the picture");
    }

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
