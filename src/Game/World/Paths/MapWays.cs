using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lays the ways that are drawn on a map as points a few steps apart.</summary>
public static class MapWays
{
    /// <summary>Units between two points, about the same everywhere: the way with the fewest points counts as the shortest.</summary>
    const float Spacing = 3;

    /// <summary>How often bends are softened.</summary>
    const int Rounds = 4;

    public static NavPointEditor Lay(Map map, SceneObject root)
    {
        var ways = root.Add(new NavPointEditor { Map = map });
        // Ways that end at the same place meet there.
        var ends = new Dictionary<Vector3, PathNode>();
        foreach (var way in map.Places("way"))
        {
            var steps = Math.Max(1, (int)MathF.Round(Vector3.Distance(way.From, way.To) / Spacing));
            var last = End(way.From);
            for (var step = 1; step <= steps; step++)
            {
                var node = step == steps ? End(way.To) : ways.AddPoint(Vector3.Lerp(way.From, way.To, step / (float)steps));
                last.AddConnection(node);
                node.AddConnection(last);
                last = node;
            }
        }
        for (var round = 0; round < Rounds; round++)
            SoftenBends(ways.NavPoints);
        return ways;

        PathNode End(Vector3 place) => ends.TryGetValue(place, out var known) ? known : ends[place] = ways.AddPoint(place);
    }

    /// <summary>Moves each point between two others a little towards their middle.</summary>
    static void SoftenBends(IReadOnlyList<PathNode> points)
    {
        var places = points.Select(static point => point.Place.Position).ToArray();
        for (var i = 0; i < places.Length; i++)
            if (points[i].Connections is [var before, var after])
                places[i] = places[i] / 2 + (before.Place.Position + after.Place.Position) / 4;
        for (var i = 0; i < places.Length; i++)
            points[i].Place.Position = places[i];
    }
}
