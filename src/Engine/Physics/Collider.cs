using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A shape that others can touch, enter or tap. All shapes are convex.</summary>
public abstract class Collider : Component
{
    internal readonly List<Contact> contacts = [];
    [SuppressMessage("Life", "KeptObjects", Justification = "When a body ends, its colliders look for another one")]
    internal Body? body;
    internal int seenPlace, seenShape;
    internal bool isChanged;

    /// <summary>A box around the shape and around its way since the last step.</summary>
    internal Vector3 min, max;

    /// <summary>The largest x that is reached by this collider, or by any before it in the index.</summary>
    internal float reach;

    /// <summary>The middle of the shape in the world: where it was after the last step, and where it was measured last.</summary>
    internal Vector3 before, middle;

    /// <summary>True when other colliders pass through it. Both sides are told when one enters and leaves.</summary>
    public bool IsTrigger { get; set => Set(ref field, value); }

    /// <summary>The middle of the shape in the object's own space.</summary>
    public Vector3 Centre { get; set => Set(ref field, value); }

    internal int ShapeVersion { get; private set; }

    /// <summary>The middle of the shape in the world.</summary>
    public Vector3 WorldCentre => Place.ToWorld(Centre);

    /// <summary>The nearest point of the shape, or the point itself when it lies inside.</summary>
    public Vector3 ClosestPoint(Vector3 to)
    {
        var nearest = ClosestInCore(to);
        var way = to - nearest;
        var distance = way.Length();
        return distance <= Rounding ? to : nearest + way * (Rounding / distance);
    }

    /// <summary>A box around the shape, along the world's axes.</summary>
    public abstract (Vector3 Min, Vector3 Max) Extent { get; }

    /// <summary>How far the shape reaches out around its core, in units. The core of a ball is a point, that of a post a line; other shapes are all core.</summary>
    private protected virtual float Rounding => 0;

    private protected abstract Vector3 ClosestInCore(Vector3 to);

    private protected float LargestScale
    {
        get
        {
            var scale = Vector3.Abs(Place.WorldScale);
            return Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
        }
    }

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        ShapeVersion++;
    }

    internal void FindBody()
    {
        body = null;
        for (var at = Owner; at is not null && body is null; at = at.Parent)
            body = at.Get<Body>() is { IsRunning: true } found ? found : null;
    }

    /// <summary>Whether two shapes touch: each core in turn names its point nearest to the other's until they meet or stay apart.</summary>
    internal bool Touches(Collider other)
    {
        const int MostTurns = 24;
        const float Contact = 1e-3f;
        var reach = Rounding + other.Rounding + Contact;
        var theirs = other.WorldCentre;
        var before = float.MaxValue;
        for (var turn = 0; turn < MostTurns; turn++)
        {
            var mine = ClosestInCore(theirs);
            theirs = other.ClosestInCore(mine);
            var distance = Vector3.DistanceSquared(mine, theirs);
            if (distance <= reach * reach)
                return true;
            if (distance > before * .9999f)
                return false;
            before = distance;
        }
        return false;
    }
}

public sealed class SphereCollider : Collider
{
    public float Radius { get; set => Set(ref field, value); } = .5f;

    private protected override float Rounding => Radius * LargestScale;

    public override (Vector3 Min, Vector3 Max) Extent => (WorldCentre - new Vector3(Rounding), WorldCentre + new Vector3(Rounding));

    private protected override Vector3 ClosestInCore(Vector3 to) => WorldCentre;
}

/// <summary>A round post that stands upright.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set => Set(ref field, value); } = .5f;

    /// <summary>From the lowest to the highest point.</summary>
    public float Height { get; set => Set(ref field, value); } = 2;

    private protected override float Rounding => Radius * LargestScale;

    float HalfCore => Math.Max(0, Height * MathF.Abs(Place.WorldScale.Y) / 2 - Rounding);

    public override (Vector3 Min, Vector3 Max) Extent
    {
        get
        {
            var reach = new Vector3(Rounding) with { Y = HalfCore + Rounding };
            return (WorldCentre - reach, WorldCentre + reach);
        }
    }

    private protected override Vector3 ClosestInCore(Vector3 to)
    {
        var (centre, half) = (WorldCentre, HalfCore);
        return centre with { Y = Math.Clamp(to.Y, centre.Y - half, centre.Y + half) };
    }
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set => Set(ref field, value); } = Vector3.One;

    public override (Vector3 Min, Vector3 Max) Extent
    {
        get
        {
            var (x, y, z) = HalfSides;
            var reach = Vector3.Abs(x) + Vector3.Abs(y) + Vector3.Abs(z);
            return (WorldCentre - reach, WorldCentre + reach);
        }
    }

    (Vector3 X, Vector3 Y, Vector3 Z) HalfSides
    {
        get
        {
            ref readonly var world = ref Place.World;
            var x = new Vector3(world.M11, world.M12, world.M13) * Size.X / 2;
            var y = Upright(new Vector3(world.M21, world.M22, world.M23) * Size.Y / 2, x);
            return (x, y, Upright(Upright(new Vector3(world.M31, world.M32, world.M33) * Size.Z / 2, x), y));
        }
    }

    /// <summary>Makes a side perpendicular to another one. In a squashed object, a turned box would become oblique; this way it stays a box.</summary>
    static Vector3 Upright(Vector3 side, Vector3 on) => side - Along(on, side, float.MaxValue);

    private protected override Vector3 ClosestInCore(Vector3 to)
    {
        var (x, y, z) = HalfSides;
        var centre = WorldCentre;
        var way = to - centre;
        return centre + Along(x, way, 1) + Along(y, way, 1) + Along(z, way, 1);
    }

    // A side may have no length: things grow from nothing.
    static Vector3 Along(Vector3 side, Vector3 way, float most) =>
        side.LengthSquared() is > 0 and var length ? side * Math.Clamp(Vector3.Dot(way, side) / length, -most, most) : default;
}

/// <summary>A convex patch of ground, flat at one height.</summary>
public sealed class FlatCollider : Collider
{
    /// <summary>The corners in order, as x and z around the centre.</summary>
    public required IReadOnlyList<Vector2> Corners { get; init; }

    public override (Vector3 Min, Vector3 Max) Extent
    {
        get
        {
            var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            foreach (var corner in Corners)
            {
                var at = Place.ToWorld(Centre + new Vector3(corner.X, 0, corner.Y));
                (min, max) = (Vector3.Min(min, at), Vector3.Max(max, at));
            }
            return (min, max);
        }
    }

    private protected override Vector3 ClosestInCore(Vector3 to)
    {
        var local = Place.ToLocal(to) - Centre;
        var point = new Vector2(local.X, local.Z);
        var nearest = Geometry.IsInside(Corners, point) ? point : Geometry.NearestOnEdge(Corners, point);
        return Place.ToWorld(Centre + new Vector3(nearest.X, 0, nearest.Y));
    }
}
