using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A dotted line on the sea map from one island's mooring to another's, or from a mooring to its own jetty.</summary>
public sealed class SeaRoute : Component
{
    public required IslandSelectionButton From { get; init; }
    public required IslandSelectionButton To { get; init; }

    /// <summary>A line to an island that isn't there yet would lead nowhere.</summary>
    public void ShowBetweenIslands() => Owner.SetActive(From.Owner.IsActive && To.Owner.IsActive);
}

public sealed class SeaRouteTemplate : Template
{
    /// <summary>Units.</summary>
    const float DotsApart = .8f, DotSize = .5f;

    static readonly Tint Foam = Tint.White.WithAlpha(.69f);

    /// <summary>The islands in the order in which a ship would go round them.</summary>
    static readonly Island[] Round = [Island.Home, Island.Jungle, Island.Ice, Island.Fairytale, Island.Desert];

    public required IslandSelectionButton From { get; init; }
    public required IslandSelectionButton To { get; init; }

    public override string Name => "Route";

    public static List<SeaRoute> JoinAll(World world, IReadOnlyList<IslandSelectionButton> islands)
    {
        var routes = new List<SeaRoute>();
        for (var i = 0; i < Round.Length; i++)
        {
            var (from, to) = (Find(Round[i]), Find(Round[(i + 1) % Round.Length]));
            routes.Add(world.Spawn(new SeaRouteTemplate { From = from, To = to }).Need<SeaRoute>());
            routes.Add(world.Spawn(new SeaRouteTemplate { From = from, To = from }).Need<SeaRoute>());
        }
        return routes;

        IslandSelectionButton Find(Island island) => islands.First(button => button.IslandType == island);
    }

    public override void Compose(SceneObject root)
    {
        root.Add(new SeaRoute { From = From, To = To });
        var (start, end) = (From.DockPosition, From == To ? From.JettyPosition : To.DockPosition);
        var length = Vector3.Distance(start, end);
        var line = root.Add(new LineView
        {
            Sprite = root.App.Resources.Sprite("sea/flat-route"),
            Width = DotSize,
            RepeatLength = length / MathF.Round(length / DotsApart),
            Tint = Foam,
        });
        line.SetPoints(start, end);
    }
}
