using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>What a ray or a moving ball met.</summary>
public readonly record struct Hit(Collider Collider, float Distance, Vector3 Point, Vector3 Normal)
{
    public SceneObject Object => Collider.Owner;
}

/// <summary>Colliders, their contacts and questions about them. Flat games use it with everything at z = 0.</summary>
public sealed class Physics(App app)
{
    /// <summary>Units per second, each second.</summary>
    public const float Gravity = 9.81f;

    readonly ColliderIndex index = new();
    readonly ContactSet contacts = new();
    readonly List<Body> bodies = [];
    readonly List<Collider> near = [];
    readonly uint[] ignored = new uint[32];
    readonly Hit[] blocks = new Hit[16];

    internal void Add(Component component)
    {
        if (component is Collider collider)
        {
            collider.body = collider.GetInParents<Body>();
            collider.isChanged = true;
            collider.seenPlace = -1;
            index.Add(collider);
        }
        else if (component is Body body)
        {
            bodies.Add(body);
            foreach (var below in body.Owner.GetAllInChildren<Collider>())
                below.body = below.GetInParents<Body>();
        }
    }

    internal void Remove(Component component)
    {
        if (component is Collider collider)
        {
            index.Remove(collider);
            contacts.Drop(collider);
        }
        else if (component is Body body)
            bodies.Remove(body);
    }

    /// <summary>Lets two object layers pass each other unheard, or not.</summary>
    public void IgnoreLayers(int a, int b, bool ignore = true)
    {
        var (bitA, bitB) = (1u << a, 1u << b);
        ignored[a] = ignore ? ignored[a] | bitB : ignored[a] & ~bitB;
        ignored[b] = ignore ? ignored[b] | bitA : ignored[b] & ~bitA;
    }

    internal void Step()
    {
        foreach (var body in bodies)
            if (!body.IsKinematic)
                Move(body);
        index.Refresh();
        foreach (var collider in index.All)
            if (collider.isChanged)
                Check(collider);
        foreach (var collider in index.All)
            collider.isChanged = false;
        contacts.Tell();
    }

    void Move(Body body)
    {
        var step = app.Time.Delta;
        if (body.HasGravity)
            body.Velocity -= Vector3.UnitY * Gravity * step;
        var way = body.Velocity * step;
        var distance = way.Length();
        if (distance == 0)
            return;
        if (body.Get<Collider>() is { IsTrigger: false } own)
        {
            var (min, max) = own.Extent;
            var count = SweepSphere(own.WorldCentre, (max.Y - min.Y) / 2 * .95f, way / distance, distance, blocks);
            for (var i = 0; i < count; i++)
                if (!blocks[i].Collider.IsTrigger && blocks[i].Collider.body != body && Vector3.Dot(blocks[i].Normal, way) < 0)
                {
                    way *= Math.Min(1, blocks[i].Distance / distance);
                    body.Velocity = Vector3.Zero;
                    break;
                }
        }
        body.Place.Position += way;
    }

    void Check(Collider collider)
    {
        contacts.Recheck(collider);
        near.Clear();
        index.Find(collider.min, collider.max, near);
        foreach (var other in near)
            if (MayTouch(collider, other) && (collider.Touches(other) || Passed(collider, other)))
                contacts.Begin(collider, other);
    }

    bool MayTouch(Collider a, Collider b) =>
        a != b && (a.body ?? b.body) is not null && !ReferenceEquals(a.body ?? (object)a, b.body ?? (object)b)
        && (ignored[a.Owner.Layer] & 1u << b.Owner.Layer) == 0;

    // Fast things cover more than their own size in a step; the box around the collider holds its whole way.
    static bool Passed(Collider a, Collider b) => PassedThrough(a, b) || PassedThrough(b, a);

    static bool PassedThrough(Collider mover, Collider other)
    {
        var way = mover.WorldCentre - mover.before;
        if (way.LengthSquared() < 1)
            return false;
        var (min, max) = mover.Extent;
        var radius = Math.Min(max.X - min.X, max.Z - min.Z) / 2;
        var distance = way.Length();
        return Sweep(other, mover.before, way / distance, distance, radius) is not null;
    }

    /// <summary>All colliders that a ray meets, nearest first. Answers how many fitted into the buffer.</summary>
    public int Raycast(in Ray ray, float length, Span<Hit> hits, uint layers = uint.MaxValue) =>
        SweepSphere(ray.Origin, 0, ray.Direction, length, hits, layers);

    /// <summary>What a ball meets on its way, nearest first. What it touches at the start has distance 0.</summary>
    public int SweepSphere(Vector3 origin, float radius, Vector3 direction, float length, Span<Hit> hits, uint layers = uint.MaxValue)
    {
        index.Refresh();
        near.Clear();
        var end = origin + direction * length;
        index.Find(Vector3.Min(origin, end) - new Vector3(radius), Vector3.Max(origin, end) + new Vector3(radius), near);
        var count = 0;
        foreach (var collider in near)
        {
            if ((layers & 1u << collider.Owner.Layer) == 0 || Sweep(collider, origin, direction, length, radius) is not { } hit)
                continue;
            // Kept in order; when the buffer is full, the farthest falls out.
            var at = count;
            while (at > 0 && hits[at - 1].Distance > hit.Distance)
                at--;
            if (at == hits.Length)
                continue;
            count = Math.Min(count + 1, hits.Length);
            for (var i = count - 1; i > at; i--)
                hits[i] = hits[i - 1];
            hits[at] = hit;
        }
        return count;
    }

    /// <summary>Everything that touches a ball.</summary>
    public void OverlapSphere(Vector3 centre, float radius, List<Collider> found, uint layers = uint.MaxValue)
    {
        index.Refresh();
        near.Clear();
        index.Find(centre - new Vector3(radius), centre + new Vector3(radius), near);
        foreach (var collider in near)
            if ((layers & 1u << collider.Owner.Layer) != 0 && Vector3.DistanceSquared(collider.ClosestPoint(centre), centre) <= radius * radius)
                found.Add(collider);
    }

    /// <summary>What is inside a trigger now, or whose trigger it is in.</summary>
    public void GetContacts(Collider collider, List<Collider> found) => contacts.Of(collider, found);

    /// <summary>Walks along the way in steps that can't miss: never farther than the nearest point of the shape.</summary>
    static Hit? Sweep(Collider collider, Vector3 origin, Vector3 direction, float length, float radius)
    {
        const int MostSteps = 96;
        const float Contact = 1e-3f;
        var (travelled, point) = (0f, origin);
        for (var step = 0; step < MostSteps; step++)
        {
            var nearest = collider.ClosestPoint(point);
            var away = point - nearest;
            var distance = away.Length();
            if (distance - radius < Contact)
                return new(collider, travelled, nearest, distance > 1e-5f ? away / distance : -direction);
            travelled += distance - radius;
            if (travelled > length)
                return null;
            point = origin + direction * travelled;
        }
        return null;
    }
}
