using System.Runtime.InteropServices;
using Zindlewood.Engine;

namespace Zindlewood.Tests;

/// <summary>How much of one thing is to be seen in a picture. Areas are counted in screen pixels.</summary>
public record struct Glimpse(Component Who)
{
    /// <summary>The area that would be seen if nothing lay over the thing.</summary>
    public int Whole { get; internal set; }

    public int Seen { get; internal set; }

    /// <summary>What hides most of the area that isn't seen, or null.</summary>
    public Component? HiddenBy { get; internal set; }

    internal int Votes { get; set; }
}

/// <summary>Looks at the picture that was painted last as the player does: what covers what, and how much of each thing is to be seen?</summary>
public sealed class Sight(GameRun game)
{
    /// <summary>Only what is more opaque than this hides what is behind it; a faded tree doesn't.</summary>
    const float Opaque = .5f;

    readonly DrawList alone = new();
    readonly List<Glimpse> glimpses = [];
    Stencil? stencil;
    (App App, int Width, int Height) stencilFor;

    // For each point of the screen, two indexes into the draw list's authors, or -1: of the thing that hides what is behind it, and of the one that was met there last.
    int[] covers = [], met = [];

    /// <summary>Everything that was painted, from the back to the front. The ground and the sea hide nothing and are never looked at.</summary>
    /// <param name="withCanvases">False looks at the world alone.</param>
    public IReadOnlyList<Glimpse> Look(bool withCanvases = true)
    {
        var list = game.App.Painter.List;
        var points = Stencil.Points;
        if (covers.Length != points)
            (covers, met) = (new int[points], new int[points]);
        Array.Fill(covers, -1);
        Array.Fill(met, -1);
        glimpses.Clear();
        foreach (var (who, _) in list.Authors)
            glimpses.Add(new(who));
        var author = list.Authors.Count - 1;
        for (var i = list.Calls.Count - 1; i >= 0; i--)
        {
            var call = list.Calls[i];
            for (var quad = call.FirstQuad + call.QuadCount - 1; quad >= call.FirstQuad; quad--)
            {
                while (list.Authors[author].FirstQuad > quad)
                    author--;
                if (list.Authors[author].Who is not (GroundView or SeaView) and var who && (withCanvases || who is Drawn))
                    Meet(author, Stencil.Fill(list.Vertices.Slice(quad * 4, 4), call, list.Views[call.View]), call.Material);
            }
        }
        return glimpses;
    }

    /// <summary>Counts a painted piece of a thing. Pieces come from the front to the back, so all that lies over this one was met before.</summary>
    void Meet(int author, ReadOnlySpan<(int Point, float Alpha)> piece, Material material)
    {
        const int Area = Stencil.Step * Stencil.Step;
        ref var glimpse = ref CollectionsMarshal.AsSpan(glimpses)[author];
        foreach (var (point, alpha) in piece)
        {
            var cover = covers[point];
            if (met[point] != author)
            {
                met[point] = author;
                glimpse.Whole += Area;
                if (cover < 0)
                    glimpse.Seen += Area;
                else
                    Blame(ref glimpse, glimpses[cover].Who);
            }
            // Between the lines of letters one sees what is behind.
            if (cover < 0 && alpha > Opaque && material != Material.Letters)
                covers[point] = author;
        }
    }

    /// <summary>Counts one more hidden point. Covers vote against each other, so one that hides more than half of all hidden points is left over in the end.</summary>
    static void Blame(ref Glimpse glimpse, Component cover)
    {
        if (glimpse.Votes == 0)
            glimpse.HiddenBy = cover;
        glimpse.Votes += ReferenceEquals(glimpse.HiddenBy, cover) ? 1 : -1;
    }

    Stencil Stencil
    {
        get
        {
            var wanted = (game.App, game.App.Screen.Width, game.App.Screen.Height);
            if (stencil is null || stencilFor != wanted)
                (stencil, stencilFor) = (new(game.App), wanted);
            return stencil;
        }
    }

    /// <summary>The share of a figure that other things in the world hide, and the thing that hides most of it.</summary>
    public (float Share, Component? By) HiddenOf(Drawn figure)
    {
        game.Frames(1);
        Look(withCanvases: false);
        var glimpse = glimpses[PlaceOf(figure)];
        if (glimpse.Whole == 0)
            throw game.Failed($"{figure} is outside of the picture");
        return (1 - glimpse.Seen / (float)glimpse.Whole, glimpse.HiddenBy);
    }

    /// <summary>The share of a figure in the last picture that a thing in front of it hides, or would hide if it weren't faded.</summary>
    public float HiddenBehind(Drawn thing, Drawn figure)
    {
        if (!thing.IsVisible || PlaceOf(thing) < PlaceOf(figure))
            return 0;
        return SharedWith([thing], figure);
    }

    /// <summary>The share of a figure's area on the screen that other things fill, too, whether they are in front of it or behind.</summary>
    public float SharedWith(IEnumerable<Drawn> others, Drawn figure)
    {
        var body = PointsOf(figure);
        return others.SelectMany(PointsOf).Where(body.Contains).Distinct().Count() / (float)body.Count;
    }

    /// <summary>The share of a figure's area on which a tap misses the thing that the figure belongs to.</summary>
    public float DeafShareOf(Drawn figure, SceneObject thing)
    {
        var body = PointsOf(figure);
        return body.Count(point => !game.App.Pointer.Reaches(thing, Stencil.PlaceOf(point))) / (float)body.Count;
    }

    HashSet<int> PointsOf(Drawn thing)
    {
        var points = new HashSet<int>();
        alone.Clear();
        alone.Time = game.App.Painter.List.Time;
        alone.BeginView(Camera.Main!.ToScreen);
        thing.Draw(alone, Camera.Main.Axes);
        foreach (var call in alone.Calls)
            for (var quad = call.FirstQuad; quad < call.FirstQuad + call.QuadCount; quad++)
                foreach (var (point, alpha) in Stencil.Fill(alone.Vertices.Slice(quad * 4, 4), call, alone.Views[0]))
                    if (alpha > Opaque)
                        points.Add(point);
        return points;
    }

    /// <summary>The number of a thing among all that was painted, from the back to the front.</summary>
    int PlaceOf(Drawn thing) =>
        game.App.Painter.List.Authors.FindIndex(author => ReferenceEquals(author.Who, thing)) is var place and >= 0
            ? place
            : throw game.Failed($"{thing} isn't in the picture");
}
