using Zindlewood.Engine;

namespace Zindle;

/// <summary>A point on the ways over an island, and the points that can be walked to from it.</summary>
public sealed class PathNode : Component
{
    readonly List<PathNode> connections = [];

    public IReadOnlyList<PathNode> Connections => connections;

    /// <summary>The point from which a search has reached this one; null between searches.</summary>
    public PathNode? ParentNode { get => field.OrNull(); set; }

    /// <summary>True when the present search has reached this point.</summary>
    public bool Explored { get; set; }

    public void AddConnection(PathNode node) => connections.Add(node);

    public void RemoveConnection(PathNode node) => connections.Remove(node);

    internal void Replace(PathNode old, PathNode next)
    {
        if (connections.IndexOf(old) is >= 0 and var place)
            connections[place] = next;
    }
}
