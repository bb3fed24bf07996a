/*
 * Moves the bodies, finds which colliders touch, and answers ray, ball and overlap questions. Step
 * sets the order: bodies move, the index takes in the new places, changed colliders are checked
 * for pairs, the index settles, and only then are the contacts told. Checks and questions alike
 * first gather candidates by their boxes from the index and then test the shape itself. They share
 * the list of candidates, so one must be done with it before the next begins; handlers may ask
 * questions because they run after the checks.
 */
using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>What a ray or a moving ball met.</summary>
public readonly record struct Hit(Collider Collider, float Distance, Vector3 Point, Vector3 Normal)
{
    public SceneObject Object => Collider.Owner;
}

/// <summary>Colliders, their contacts and questions about them.</summary>
public sealed class Physics(App app)
{
    /// <summary>Units per second, each second.</summary>
    public const float Gravity = 9.81f;

    readonly ColliderIndex index = new();
    readonly ContactSet contacts = new();
    readonly List<Body> bodies = [];
    readonly List<Collider> near = [];
    /// <summary>
    /// Used by Move alone. Triggers and the body's own collider take up places here too, before its
    /// loop skips them.
    /// </summary>
    readonly Hit[] blocks = new Hit[16];

    internal void Add(Component component)
    {
        if (component is Collider collider)
        {
            collider.FindBody();
            index.Add(collider);
        }
        else if (component is Body body)
        {
            bodies.Add(body);
            FindBodies(body.Owner);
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
        {
            bodies.Remove(body);
            FindBodies(body.Owner);
        }
    }

    /// <summary>Lets all colliders from an object down find out anew what body carries them.</summary>
    internal void FindBodies(SceneObject from)
    {
        for (var i = 0; i < from.Components.Count; i++)
            if (from.Components[i] is Collider { IsRunning: true } collider)
            {
                collider.FindBody();
                // MayTouch depends on the body, so the contacts need a new check even if the
                // collider stood still.
                collider.isChanged = true;
            }
        for (var i = 0; i < from.Children.Count; i++)
            FindBodies(from.Children[i]);
    }

    internal void Step()
    {
        foreach (var body in bodies)
            if (!body.IsKinematic)
                Move(body);
        // Sweeps in Move may have refreshed the index already. Nothing is lost by that, as
        // isChanged stays set until Settle.
        index.Refresh();
        foreach (var collider in index.All)
            if (collider.isChanged)
                Check(collider);
        // Comes after all checks, because Passed needs the old places that this overwrites, and
        // before Tell, so that what handlers move counts for the next step.
        index.Settle();
        contacts.Tell();
    }

    void Move(Body body)
    {
        var step = app.Time.Delta;
        if (body.HasGravity)
            body.Velocity -= Vector3.UnitY * Gravity * step;
        var way = body.Velocity * step;
        var distance = way.Length();
        // Without a way there is no direction, and the division below would fail.
        if (distance == 0)
            return;
        if (body.Get<Collider>() is { IsTrigger: false, IsRunning: true } own)
        {
            var (min, max) = own.Extent;
            // A ball stands in for the collider, with 95% of half its height as radius: .95 for
            // one that is 2 high.
            var count = SweepSphere(own.WorldCentre, (max.Y - min.Y) / 2 * .95f, way / distance, distance, blocks);
            // Hits come nearest first, so the first solid one that the body moves against decides.
            // A surface that it leaves or slides along has a product of 0 or more and doesn't stop
            // it.
            for (var i = 0; i < count; i++)
                if (!blocks[i].Collider.IsTrigger && MayTouch(own, blocks[i].Collider) && Vector3.Dot(blocks[i].Normal, way) < 0)
                {
                    // A hit at .3 on a way of .5 leaves .6 of the way; one at distance 0 leaves
                    // nothing.
                    way *= Math.Min(1, blocks[i].Distance / distance);
                    body.Velocity = Vector3.Zero;
                    break;
                }
        }
        body.Place.Position += way;
    }

    void Check(Collider collider)
    {
        // Must come before the search: Begin then revives the contacts that are found again, and
        // the rest end in Tell.
        contacts.Recheck(collider);
        near.Clear();
        index.Find(collider.min, collider.max, near);
        foreach (var other in near)
            if (MayTouch(collider, other) && (collider.Touches(other) || Passed(collider, other)))
                contacts.Begin(collider, other);
    }

    /// <summary>
    /// At least one of the two needs a body, and they mustn't share it. A collider without a body
    /// stands for itself in the comparison.
    /// </summary>
    static bool MayTouch(Collider a, Collider b) =>
        a != b && (a.body ?? b.body) is not null && !ReferenceEquals(a.body ?? (object)a, b.body ?? (object)b);

    // Fast things cover more than their own size in a step; the box around the collider holds its whole way.
    static bool Passed(Collider a, Collider b) => PassedThrough(a, b) || PassedThrough(b, a);

    static bool PassedThrough(Collider mover, Collider other)
    {
        var way = mover.middle - mover.before;
        var distance = way.Length();
        // Measure has stretched a body's box back over the way. Taking the way off leaves the
        // collider's own size: a box 4 wide after a move of 3 gives 1.
        var size = mover.max - mover.min - Vector3.Abs(way);
        var radius = Math.Min(size.X, Math.Min(size.Y, size.Z)) / 2;
        // Shorter ways are left to Touches. A way of 0 ends here too, before it is divided by.
        return distance > radius && Sweep(other, mover.before, way / distance, distance, radius) is not null;
    }

    /// <summary>All colliders that a ray meets, nearest first. Answers how many fitted into the buffer.</summary>
    public int Raycast(in Ray ray, float length, Span<Hit> hits, uint layers = uint.MaxValue) =>
        SweepSphere(ray.Origin, 0, ray.Direction, length, hits, layers);

    /// <summary>What a ball meets on its way, nearest first. What it touches at the start has distance 0.</summary>
    public int SweepSphere(Vector3 origin, float radius, Vector3 direction, float length, Span<Hit> hits, uint layers = uint.MaxValue)
    {
        // Takes in what has moved since the last step, so the answer fits the present places.
        index.Refresh();
        near.Clear();
        var end = origin + direction * length;
        index.Find(Vector3.Min(origin, end) - new Vector3(radius), Vector3.Max(origin, end) + new Vector3(radius), near);
        var count = 0;
        foreach (var collider in near)
        {
            // The cheap tests come first; Sweep, which may take many steps, runs only for what is
            // left.
            if ((layers & 1u << collider.Owner.Layer) == 0 || !PassesBox(collider, origin, direction, length, radius) || Sweep(collider, origin, direction, length, radius) is not { } hit)
                continue;
            // Kept in order; when the buffer is full, the farthest falls out.
            var at = count;
            // Of two hits at the same distance, the one found first stays in front.
            while (at > 0 && hits[at - 1].Distance > hit.Distance)
                at--;
            // Farther than all in a full buffer, or the buffer has no room at all.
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
        // Finds are added to the caller's list, which isn't cleared here.
        index.Refresh();
        near.Clear();
        index.Find(centre - new Vector3(radius), centre + new Vector3(radius), near);
        foreach (var collider in near)
            if ((layers & 1u << collider.Owner.Layer) != 0 && Vector3.DistanceSquared(collider.ClosestPoint(centre), centre) <= radius * radius)
                found.Add(collider);
    }

    /// <summary>
    /// Cuts out, axis by axis, the stretch of the way that lies within the box grown by the radius.
    /// The way passes if the three stretches have a part in common. This is only a rough test, as
    /// the grown box has corners that the ball doesn't reach.
    /// </summary>
    static bool PassesBox(Collider collider, Vector3 origin, Vector3 direction, float length, float radius)
    {
        var (near, far) = (0f, length);
        for (var axis = 0; axis < 3; axis++)
        {
            var (min, max) = (collider.min[axis] - radius - origin[axis], collider.max[axis] + radius - origin[axis]);
            // Nearly parallel to these two sides: instead of dividing by almost 0, it is enough
            // that the start lies between them.
            if (MathF.Abs(direction[axis]) < 1e-6f)
            {
                if (min > 0 || max < 0)
                    return false;
                continue;
            }
            var (enter, leave) = (min / direction[axis], max / direction[axis]);
            // Against the axis, the far side is met first, so the smaller of the two is the entry.
            near = Math.Max(near, Math.Min(enter, leave));
            far = Math.Min(far, Math.Max(enter, leave));
        }
        return near <= far + Skin;
    }

    /// <summary>Closer than this counts as touching.</summary>
    const float Skin = 1e-3f;

    /// <summary>Where a ball first meets a collider.</summary>
    static Hit? Sweep(Collider collider, Vector3 origin, Vector3 direction, float length, float radius)
    {
        const int MostSteps = 40;
        // The direction must have length 1, since travelled is counted in units. The first normal
        // points back along the way and stays if the centre starts inside the collider, where no
        // direction away can be measured.
        var (travelled, normal) = (0f, -direction);
        for (var step = 0; step < MostSteps && travelled <= length; step++)
        {
            var point = origin + direction * travelled;
            var nearest = collider.ClosestPoint(point);
            var away = point - nearest;
            var distance = away.Length();
            if (distance > 1e-5f)
                normal = away / distance;
            if (distance - radius < Skin)
                return new(collider, travelled, nearest, normal);
            // Along a line, the distance to a convex shape never falls faster than now: following its slope can't overshoot.
            var approach = -Vector3.Dot(direction, normal);
            // The ball moves along the surface or away from it, and can't come nearer to a convex
            // shape.
            if (approach < 1e-5f)
                return null;
            // With radius 1 and distance 3, a straight approach steps 2; an approach of .5 steps
            // 4.
            travelled += (distance - radius) / approach;
        }
        // The way ended without a touch, or the steps ran out; both count as a miss.
        return null;
    }
}
