using System.Numerics;

namespace Zindle;

/// <summary>Finds the way from one place of an island to another.</summary>
public sealed class PathFinder(NavPointEditor ways)
{
    /// <summary>Units from its start and its end in which a line needn't follow the ways.</summary>
    const float Swing = 5.5f;

    readonly Queue<PathNode> next = new();

    /// <summary>Few points from the start to the target, for a smooth line to go through.</summary>
    public List<Vector3> GetClosestPathPoints(Vector3 start, Vector3 target)
    {
        var (first, last) = (ClosestPathPointToPos(start), ClosestPathPointToPos(target));
        if (first == last || Vector3.DistanceSquared(start, target) < Vector3.DistanceSquared(start, first.Place.Position))
            return Straight(start, target);
        var path = GetShortestPath(last, first).ConvertAll(static node => node.Place.Position);
        if (path.Count < 2)
            return Straight(start, target);
        // The line swings in and out of the ways instead of turning there at a corner, unless the corner is a shore.
        while (path.Count > 1 && Vector3.Distance(path[0], start) < Swing && !ways.IsAcrossWater(start, path[1]))
            path.RemoveAt(0);
        while (path.Count > 1 && Vector3.Distance(path[^1], target) < Swing && !ways.IsAcrossWater(path[^2], target))
            path.RemoveAt(path.Count - 1);
        path.Insert(0, start);
        path.Insert(1, (path[0] + path[1]) / 2);
        path.Add((path[^1] + target) / 2);
        path.Add(target);
        return path;
    }

    static List<Vector3> Straight(Vector3 start, Vector3 target) => [start, Vector3.Lerp(start, target, .33f), Vector3.Lerp(start, target, .66f), target];

    /// <summary>The nearest point on this side of the water; the nearest of all when there is none.</summary>
    public PathNode ClosestPathPointToPos(Vector3 position)
    {
        var byDistance = ways.NavPoints.Reverse().OrderBy(node => Vector3.DistanceSquared(node.Place.Position, position)).ToList();
        return byDistance.Find(node => !ways.IsAcrossWater(position, node.Place.Position)) ?? byDistance[0];
    }

    /// <summary>The nodes from the end back to the start, with the fewest steps between them; empty when no way leads there.</summary>
    public List<PathNode> GetShortestPath(PathNode start, PathNode end)
    {
        Explore(start, end);
        var path = new List<PathNode>();
        if (end.Explored)
            for (var node = end; node is not null; node = node.ParentNode)
                path.Add(node);
        foreach (var node in ways.NavPoints)
            (node.Explored, node.ParentNode) = (false, null);
        return path;
    }

    void Explore(PathNode start, PathNode end)
    {
        next.Clear();
        next.Enqueue(start);
        start.Explored = true;
        while (next.TryDequeue(out var node) && node != end)
            foreach (var neighbour in node.Connections)
            {
                if (neighbour.Explored)
                    continue;
                (neighbour.Explored, neighbour.ParentNode) = (true, node);
                next.Enqueue(neighbour);
            }
    }
}
