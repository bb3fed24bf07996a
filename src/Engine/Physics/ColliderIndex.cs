using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Finds colliders by place. They are kept in the order of their left ends; the few large ones apart.</summary>
sealed class ColliderIndex
{
    /// <summary>Units. Wider colliders are checked in every search. So a search among the others can begin only a little to the left of its place.</summary>
    const float LargeWidth = 12;

    /// <summary>Units. A collider that moves farther in one step was put elsewhere, and touches nothing on the way.</summary>
    const float LongestWay = 5;

    readonly List<Collider> small = [], large = [];
    readonly List<Collider> all = [];
    bool isOrdered;

    public List<Collider> All => all;

    public void Add(Collider collider)
    {
        all.Add(collider);
        collider.before = collider.WorldCentre;
        Measure(collider);
        (IsLarge(collider) ? large : small).Add(collider);
        isOrdered = false;
    }

    public void Remove(Collider collider)
    {
        all.Remove(collider);
        if (!small.Remove(collider))
            large.Remove(collider);
    }

    static bool IsLarge(Collider collider) => collider.max.X - collider.min.X > LargeWidth;

    /// <summary>Takes in what moved or changed its shape since the last look.</summary>
    public void Refresh()
    {
        foreach (var collider in all)
        {
            if (collider.seenPlace == collider.Place.Version && collider.seenShape == collider.ShapeVersion)
                continue;
            var wasLarge = IsLarge(collider);
            Measure(collider);
            isOrdered = false;
            if (wasLarge == IsLarge(collider))
                continue;
            (wasLarge ? large : small).Remove(collider);
            (wasLarge ? small : large).Add(collider);
        }
        if (!isOrdered)
            Order();
    }

    void Order()
    {
        // Hardly any collider changes its place in the order from one step to the next, so an insertion sort is fast.
        for (var i = 1; i < small.Count; i++)
        {
            var collider = small[i];
            var at = i;
            while (at > 0 && small[at - 1].min.X > collider.min.X)
            {
                small[at] = small[at - 1];
                at--;
            }
            if (at < i)
                small[at] = collider;
        }
        var reach = float.MinValue;
        foreach (var collider in small)
            collider.reach = reach = Math.Max(reach, collider.max.X);
        isOrdered = true;
    }

    static void Measure(Collider collider)
    {
        collider.middle = collider.WorldCentre;
        (collider.min, collider.max) = collider.Extent;
        (collider.seenPlace, collider.seenShape) = (collider.Place.Version, collider.ShapeVersion);
        collider.isChanged = true;
        var way = collider.middle - collider.before;
        if (way.LengthSquared() > LongestWay * LongestWay)
            collider.before = collider.middle;
        else if (collider.body is not null)
        {
            collider.min = Vector3.Min(collider.min, collider.min - way);
            collider.max = Vector3.Max(collider.max, collider.max - way);
        }
    }

    /// <summary>Ends a step: how far colliders move is measured anew from here on.</summary>
    public void Settle()
    {
        foreach (var collider in all)
        {
            if (!collider.isChanged)
                continue;
            collider.isChanged = false;
            if (collider.before == collider.middle)
                continue;
            collider.before = collider.middle;
            // Until now its box reached back over the way of this step. The next look makes it smaller, even if the collider stands still.
            collider.seenPlace = -1;
        }
    }

    /// <summary>Everything whose box touches the given one.</summary>
    public void Find(Vector3 min, Vector3 max, List<Collider> found)
    {
        foreach (var collider in large)
            if (Overlaps(collider, min, max))
                found.Add(collider);
        for (var i = FirstThatReaches(min.X); i < small.Count && small[i].min.X <= max.X; i++)
            if (Overlaps(small[i], min, max))
                found.Add(small[i]);
    }

    int FirstThatReaches(float x)
    {
        var (low, high) = (0, small.Count);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (small[middle].reach < x)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }

    static bool Overlaps(Collider collider, Vector3 min, Vector3 max) =>
        collider.min.X <= max.X && collider.max.X >= min.X
        && collider.min.Z <= max.Z && collider.max.Z >= min.Z
        && collider.min.Y <= max.Y && collider.max.Y >= min.Y;
}
