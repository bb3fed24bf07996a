using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Leads a walker out of a corner and around what stands before its goal.</summary>
/// <param name="walker">Never in its own way.</param>
/// <param name="radius">How near its middle comes to a wall.</param>
sealed class Detour(Component walker, float radius)
{
    /// <summary>Units between the places that are looked at.</summary>
    const float Grid = .5f;

    /// <summary>Looked at before the best of them has to do.</summary>
    const int MostPlaces = 2000;

    /// <summary>How many units nearer to a goal that can't be reached are worth a unit of the way.</summary>
    const float Patience = .1f;

    static readonly (int X, int Z)[] sides = [(1, 0), (0, 1), (-1, 0), (0, -1), (1, 1), (-1, 1), (-1, -1), (1, -1)];

    readonly Dictionary<(int X, int Z), (float Way, (int X, int Z) From)> reached = [];
    readonly PriorityQueue<(int X, int Z), float> next = new();
    readonly List<Collider> touched = [], exits = [];
    readonly Hit[] hits = new Hit[16];
    Vector3 start;

    /// <summary>The corners of the way to the goal, or to a place near it; empty when there is none better than the start.</summary>
    public Queue<Vector3> Find(Vector3 from, Vector3 goal)
    {
        start = from;
        RememberExits(from, goal);
        var places = new List<Vector3>();
        for (var at = Explore(goal); at != default; at = reached[at].From)
            places.Add(PlaceOf(at));
        places.Add(from);
        places.Reverse();
        if (places.Count > 1 && Vector3.Distance(places[^1], goal) < Grid && IsFree(goal))
            places[^1] = goal;
        return Straighten(places);
    }

    /// <summary>Answers the best place; the default is the start.</summary>
    (int X, int Z) Explore(Vector3 goal)
    {
        reached.Clear();
        next.Clear();
        reached[default] = default;
        next.Enqueue(default, 0);
        var (best, least) = (default((int X, int Z)), Vector3.Distance(start, goal) - Grid);
        while (next.TryDequeue(out var at, out _) && reached.Count < MostPlaces)
        {
            var (way, rest) = (reached[at].Way, Vector3.Distance(PlaceOf(at), goal));
            if (rest < Grid)
                return at;
            if (rest + way * Patience < least)
                (best, least) = (at, rest + way * Patience);
            foreach (var (x, z) in sides)
            {
                var (side, length) = ((at.X + x, at.Z + z), way + Grid * MathF.Sqrt(x * x + z * z));
                if (reached.TryGetValue(side, out var known) ? known.Way <= length : !IsFree(PlaceOf(side)))
                    continue;
                reached[side] = (length, at);
                next.Enqueue(side, length + Vector3.Distance(PlaceOf(side), goal));
            }
        }
        return best;
    }

    Vector3 PlaceOf((int X, int Z) at) => start + new Vector3(at.X, 0, at.Z) * Grid;

    bool IsFree(Vector3 place)
    {
        touched.Clear();
        walker.App.Physics.OverlapSphere(place, radius, touched);
        return !touched.Exists(IsClosed);
    }

    bool IsClosed(Collider thing) => Sliding.IsSolid(thing, walker) || thing.Owner.Get<ActiveArea>() is not null && !exits.Contains(thing);

    /// <summary>Nobody who wants to go elsewhere may be led out of the island on the way.</summary>
    void RememberExits(Vector3 from, Vector3 goal)
    {
        exits.Clear();
        walker.App.Physics.OverlapSphere(from, radius, exits);
        walker.App.Physics.OverlapSphere(goal, radius, exits);
    }

    Queue<Vector3> Straighten(List<Vector3> places)
    {
        var corners = new Queue<Vector3>();
        for (var (from, to) = (0, 1); to < places.Count; to++)
            if (to == places.Count - 1 || !IsFree(places[from], places[to + 1]))
            {
                corners.Enqueue(places[to]);
                from = to;
            }
        return corners;
    }

    bool IsFree(Vector3 from, Vector3 to)
    {
        var way = to - from;
        var count = walker.App.Physics.SweepSphere(from, radius, Vector3.Normalize(way), way.Length(), hits);
        foreach (var hit in hits.AsSpan(0, count))
            if (IsClosed(hit.Collider))
                return false;
        return true;
    }
}
