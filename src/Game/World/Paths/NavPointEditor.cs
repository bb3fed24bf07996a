using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The points on the ways over an island. Its children are the points; a way that is drawn as one row can be refined here.</summary>
public sealed class NavPointEditor : Component
{
    /// <summary>Units between the places at which a line is checked for water. Narrower water doesn't count.</summary>
    const float Look = 1;

    readonly List<PathNode> navPoints = [];

    /// <summary>Tells where there is water; without it, all is land.</summary>
    public Map? Map { get; init; }

    public IReadOnlyList<PathNode> NavPoints => navPoints;

    /// <summary>Shows the connections as lines on the ground, as an aid for laying ways.</summary>
    public bool Draw
    {
        get;
        set
        {
            field = value;
            DrawConnections();
        }
    }

    /// <summary>Whether the straight line between two places crosses water. Its ends don't count: they may lie on the beach or on a jetty.</summary>
    public bool IsAcrossWater(Vector3 from, Vector3 to)
    {
        if (Map is null)
            return false;
        var length = Vector3.Distance(from, to);
        for (var gone = Look; gone < length - Look; gone += Look)
            if (Map.IsSea(Vector3.Lerp(from, to, gone / length)))
                return true;
        return false;
    }

    public PathNode AddPoint(Vector3 position)
    {
        var point = Owner.AddChild($"Point_{navPoints.Count}").Add(new PathNode());
        point.Place.Position = position;
        navPoints.Add(point);
        return point;
    }

    /// <summary>Reads the points anew from the child objects, in their order.</summary>
    public void SetPointRefs()
    {
        navPoints.Clear();
        foreach (var child in Owner.Children)
            child.GetAllInChildren(navPoints, includeInactive: true);
    }

    /// <summary>Joins the points that have no connection yet to their neighbours in the row; its ends are joined by hand.</summary>
    public void SetConnections()
    {
        for (var i = 1; i < navPoints.Count - 1; i++)
            if (navPoints[i].Connections.Count == 0)
            {
                navPoints[i].AddConnection(navPoints[i - 1]);
                navPoints[i].AddConnection(navPoints[i + 1]);
            }
    }

    /// <summary>Puts a point halfway between all neighbours.</summary>
    public void AddMorePoints()
    {
        foreach (var point in navPoints.SkipLast(1).ToArray())
            InsertNodeAfter(point);
    }

    /// <summary>Puts a point halfway to the next one.</summary>
    public void InsertNodeAfter(PathNode node)
    {
        var next = navPoints[navPoints.IndexOf(node) + 1];
        var point = AddPoint((node.Place.Position + next.Place.Position) / 2);
        point.Owner.SiblingIndex = next.Owner.SiblingIndex;
        point.AddConnection(node);
        point.AddConnection(next);
        node.Replace(next, point);
        next.Replace(node, point);
        Renew();
    }

    /// <summary>Takes a point out of the row; its neighbours are joined in its place.</summary>
    public void RemovePoint(PathNode node)
    {
        var place = navPoints.IndexOf(node);
        var (previous, next) = (navPoints.ElementAtOrDefault(place - 1), navPoints.ElementAtOrDefault(place + 1));
        previous?.RemoveConnection(node);
        next?.RemoveConnection(node);
        if (previous is not null && next is not null)
        {
            previous.AddConnection(next);
            next.AddConnection(previous);
        }
        node.Owner.DestroyNow();
        Renew();
    }

    void Renew()
    {
        SetPointRefs();
        RenamePoints();
    }

    public void RenamePoints()
    {
        for (var i = 0; i < navPoints.Count; i++)
            navPoints[i].Owner.Name = $"Point_{i}";
    }

    void DrawConnections()
    {
        foreach (var line in Owner.GetAllInChildren<LineView>())
            line.Destroy();
        if (!Draw)
            return;
        foreach (var point in navPoints.SkipLast(1))
            foreach (var other in point.Connections)
            {
                var line = point.Owner.Add(new LineView { Width = .2f });
                line.SetPoints(point.Place.Position, other.Place.Position);
            }
    }
}
