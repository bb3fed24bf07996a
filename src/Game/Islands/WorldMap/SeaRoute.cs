using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A dotted line on the sea map from one island's mooring to another's, or from a mooring to its own jetty.</summary>
public sealed class SeaRoute : Component
{
    public required IslandSelectionButton From { get; init; }
    public required IslandSelectionButton To { get; init; }

    /// <summary>Shows the line only when both islands are on the map.</summary>
    public void ShowBetweenIslands() => Owner.SetActive(From.Owner.IsActive && To.Owner.IsActive);
}

public sealed class SeaRouteTemplate : Template
{
    /// <summary>Units.</summary>
    const float DotsApart = .8f, DotSize = .5f;

    static readonly Tint Foam = Tint.White.WithAlpha(.69f);

    public required IslandSelectionButton From { get; init; }
    public required IslandSelectionButton To { get; init; }

    public override string Name => "Route";

    /// <summary>Joins each island with the next one, in the order in which a ship would go round them.</summary>
    public static List<SeaRoute> JoinAll(World world, IReadOnlyList<IslandSelectionButton> islands)
    {
        var middle = islands.Aggregate(Vector3.Zero, static (sum, island) => sum + island.Place.Position) / islands.Count;
        var round = islands.OrderBy(island => MathF.Atan2(island.Place.Position.X - middle.X, island.Place.Position.Z - middle.Z)).ToList();
        var routes = new List<SeaRoute>();
        for (var i = 0; i < round.Count; i++)
        {
            var (from, to) = (round[i], round[(i + 1) % round.Count]);
            routes.Add(world.Spawn(new SeaRouteTemplate { From = from, To = to }).Need<SeaRoute>());
            routes.Add(world.Spawn(new SeaRouteTemplate { From = from, To = from }).Need<SeaRoute>());
        }
        return routes;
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
