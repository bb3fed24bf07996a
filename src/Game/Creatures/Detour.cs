using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Leads a walker out of a corner and around what stands in front of its goal, if need be all around the island.</summary>
/// <param name="walker">The figure that walks. Its own collider is no obstacle.</param>
sealed class Detour(Component walker)
{
    /// <summary>Least distance from the walker's middle to a wall. Ways are found for a slimmer creature, so that there is one out of every gap that the walker has slid into.</summary>
    const float Radius = Player.Radius * .7f;

    /// <summary>Units between the places that are looked at.</summary>
    const float Grid = .5f;

    /// <summary>Places to each side of the start, and in a row of the map. Its rim is closed.</summary>
    const int Farthest = 140, Row = 2 * Farthest + 1, Start = Farthest * Row + Farthest;

    /// <summary>From a place to those beside it, in tenths of a unit like all ways here.</summary>
    const int Straight = 5, Slanted = 7;

    /// <summary>For a goal that can't be reached: how many units of way it is worth to end one unit nearer to it.</summary>
    const int Patience = 10;

    static readonly (int Step, int Length)[] Sides =
        [(1, Straight), (Row, Straight), (-1, Straight), (-Row, Straight), (Row + 1, Slanted), (Row - 1, Slanted), (1 - Row, Slanted), (-1 - Row, Slanted)];

    /// <summary>The map: the shortest way to each place so far, and the place before it. Closed ones have a way of 0, which nothing shortens.</summary>
    readonly (int Way, int Before)[] reached = new (int, int)[Row * Row];

    /// <summary>
    /// The places to go on from, in a stack for each tenth of a unit by which the way through them is at least longer than the straight
    /// one. The stacks are used in turn, since one step makes the way longer by two slanted steps at most. An ordinary queue takes four
    /// times as long, which the player could see.
    /// </summary>
    readonly Stack<int>[] next = [.. Enumerable.Range(0, 2 * Slanted + 1).Select(static _ => new Stack<int>())];

    readonly List<Collider> touched = [], exits = [];
    readonly Hit[] hits = new Hit[50];
    Vector3 start;
    int goalX, goalZ;

    /// <summary>The corners of the way to the goal, or to a place near it; empty when there is none better than the start.</summary>
    public Queue<Vector3> Find(Vector3 from, Vector3 goal)
    {
        start = from;
        (goalX, goalZ) = (Farthest + (int)MathF.Round((goal.X - from.X) / Grid), Farthest + (int)MathF.Round((goal.Z - from.Z) / Grid));
        DrawMap(goal);
        var places = new List<Vector3>();
        for (var at = Explore(); at != Start; at = reached[at].Before)
            places.Add(PlaceOf(at));
        places.Add(from);
        places.Reverse();
        if (places.Count > 1 && Vector3.Distance(places[^1], goal) < 2 * Grid && IsFree(goal))
            places[^1] = goal;
        return Straighten(places);
    }

    void DrawMap(Vector3 goal)
    {
        Array.Fill(reached, (int.MaxValue, 0));
        for (var i = 0; i < Row; i++)
            reached[i].Way = reached[^(i + 1)].Way = reached[i * Row].Way = reached[i * Row + Row - 1].Way = 0;
        touched.Clear();
        walker.App.Physics.OverlapSphere(start, Farthest * Grid * MathF.Sqrt(2), touched);
        exits.Clear();
        foreach (var thing in touched)
            if (thing.Owner.Get<ActiveArea>() is not null && !Reaches(thing, start) && !Reaches(thing, goal))
                exits.Add(thing);
        foreach (var thing in touched)
            if (IsClosed(thing))
                Draw(thing);
    }

    void Draw(Collider thing)
    {
        var (min, max) = thing.Extent;
        var (low, high) = ((min - start - new Vector3(Radius)) / Grid, (max - start + new Vector3(Radius)) / Grid);
        for (var x = Math.Max(-Farthest, (int)MathF.Ceiling(low.X)); x <= Math.Min(Farthest, high.X); x++)
            for (var z = Math.Max(-Farthest, (int)MathF.Ceiling(low.Z)); z <= Math.Min(Farthest, high.Z); z++)
                if (Start + x * Row + z is var at && Reaches(thing, PlaceOf(at)))
                    reached[at].Way = 0;
    }

    /// <summary>Fills the map with ways from the start; answers the goal's place, or else the best one to end at.</summary>
    int Explore()
    {
        foreach (var places in next)
            places.Clear();
        reached[Start].Way = 0;
        next[0].Push(Start);
        var (best, least, waiting) = (Start, (RestFrom(Start) - Straight) * Patience, 1);
        for (var longer = 0; waiting > 0; longer++)
            while (next[longer % next.Length].TryPop(out var at))
            {
                waiting--;
                var (way, rest) = (reached[at].Way, RestFrom(at));
                if (rest == 0)
                    return at;
                if (way + rest * Patience < least && !IsInExit(PlaceOf(at)))
                    (best, least) = (at, way + rest * Patience);
                foreach (var (step, length) in Sides)
                {
                    var side = at + step;
                    if (reached[side].Way <= way + length)
                        continue;
                    reached[side] = (way + length, at);
                    next[(longer + length + RestFrom(side) - rest) % next.Length].Push(side);
                    waiting++;
                }
            }
        return best;
    }

    /// <summary>The way to the goal if nothing were in between.</summary>
    int RestFrom(int at)
    {
        var (x, z) = (Math.Abs(at / Row - goalX), Math.Abs(at % Row - goalZ));
        return Straight * Math.Max(x, z) + (Slanted - Straight) * Math.Min(x, z);
    }

    Vector3 PlaceOf(int at) => start + new Vector3(at / Row - Farthest, 0, at % Row - Farthest) * Grid;

    bool Reaches(Collider thing, Vector3 place) => Vector3.DistanceSquared(thing.ClosestPoint(place), place) <= Radius * Radius;

    /// <summary>A way to somewhere else must not lead off the island: most exits take along a creature that stops in them, some also one that passes.</summary>
    bool IsInExit(Vector3 place) => exits.Exists(exit => Reaches(exit, place));

    bool IsClosed(Collider thing) => Sliding.IsSolid(thing, walker) || exits.Contains(thing) && thing.Owner.Need<ActiveArea>().CatchesWalkers;

    bool IsFree(Vector3 place)
    {
        touched.Clear();
        walker.App.Physics.OverlapSphere(place, Radius, touched);
        return !touched.Exists(IsClosed);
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
        var count = walker.App.Physics.SweepSphere(from, Radius, Vector3.Normalize(way), way.Length(), hits);
        foreach (var hit in hits.AsSpan(0, count))
            if (IsClosed(hit.Collider))
                return false;
        return true;
    }
}
