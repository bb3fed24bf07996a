using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A shape that others can touch, enter or tap. All shapes are convex.</summary>
public abstract class Collider : Component
{
    internal int seenPlace = -1;
    int shapeVersion;
    internal int seenShape = -1;
    internal bool isChanged;
    internal Vector3 min, max;

    // The middle at the last look and at the one before.
    internal Vector3 before, after;
    internal Body? body;

    /// <summary>Others pass through it, and both sides hear of it.</summary>
    public bool IsTrigger { get; set => Set(ref field, value); }

    /// <summary>The middle of the shape, as the object sees it.</summary>
    public Vector3 Centre { get; set => Set(ref field, value); }

    internal int ShapeVersion => shapeVersion;

    /// <summary>The middle of the shape in the world.</summary>
    public Vector3 WorldCentre => Place.ToWorld(Centre);

    /// <summary>The nearest point of the shape, or the point itself when it lies inside.</summary>
    public abstract Vector3 ClosestPoint(Vector3 to);

    /// <summary>A box around the shape, along the world's axes.</summary>
    public abstract (Vector3 Min, Vector3 Max) Extent { get; }

    protected float LargestScale
    {
        get
        {
            var scale = Vector3.Abs(Place.WorldScale);
            return Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
        }
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        shapeVersion++;
    }

    /// <summary>Whether two shapes touch: each in turn names its point nearest to the other's until they meet or stay apart.</summary>
    internal bool Touches(Collider other)
    {
        const int MostTurns = 24;
        const float Contact = 1e-4f;
        var point = other.WorldCentre;
        var before = float.MaxValue;
        for (var turn = 0; turn < MostTurns; turn++)
        {
            var mine = ClosestPoint(point);
            point = other.ClosestPoint(mine);
            var distance = Vector3.DistanceSquared(mine, point);
            if (distance < Contact * Contact)
                return true;
            if (before - distance < 1e-6f)
                return false;
            before = distance;
        }
        return false;
    }
}

public sealed class SphereCollider : Collider
{
    public float Radius { get; set => Set(ref field, value); } = .5f;

    float WorldRadius => Radius * LargestScale;

    public override (Vector3 Min, Vector3 Max) Extent => (WorldCentre - new Vector3(WorldRadius), WorldCentre + new Vector3(WorldRadius));

    public override Vector3 ClosestPoint(Vector3 to) => Nearest(WorldCentre, WorldRadius, to);

    internal static Vector3 Nearest(Vector3 centre, float radius, Vector3 to)
    {
        var way = to - centre;
        var distance = way.Length();
        return distance <= radius ? to : centre + way * (radius / distance);
    }
}

/// <summary>A round post that stands upright.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set => Set(ref field, value); } = .5f;

    /// <summary>From the lowest to the highest point.</summary>
    public float Height { get; set => Set(ref field, value); } = 2;

    (Vector3 Low, Vector3 High, float Radius) World
    {
        get
        {
            var radius = Radius * LargestScale;
            var half = Vector3.UnitY * Math.Max(0, Height * MathF.Abs(Place.WorldScale.Y) / 2 - radius);
            return (WorldCentre - half, WorldCentre + half, radius);
        }
    }

    public override (Vector3 Min, Vector3 Max) Extent
    {
        get
        {
            var (low, high, radius) = World;
            return (low - new Vector3(radius), high + new Vector3(radius));
        }
    }

    public override Vector3 ClosestPoint(Vector3 to)
    {
        var (low, high, radius) = World;
        return SphereCollider.Nearest(low with { Y = Math.Clamp(to.Y, low.Y, high.Y) }, radius, to);
    }
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set => Set(ref field, value); } = Vector3.One;

    public override (Vector3 Min, Vector3 Max) Extent
    {
        get
        {
            var half = Size / 2;
            ref readonly var world = ref Place.World;
            var reach = Vector3.Abs(new Vector3(world.M11, world.M12, world.M13)) * half.X
                + Vector3.Abs(new Vector3(world.M21, world.M22, world.M23)) * half.Y
                + Vector3.Abs(new Vector3(world.M31, world.M32, world.M33)) * half.Z;
            return (WorldCentre - reach, WorldCentre + reach);
        }
    }

    public override Vector3 ClosestPoint(Vector3 to)
    {
        var local = Place.ToLocal(to);
        var nearest = Vector3.Clamp(local, Centre - Size / 2, Centre + Size / 2);
        return nearest == local ? to : Place.ToWorld(nearest);
    }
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

    public override Vector3 ClosestPoint(Vector3 to)
    {
        var local = Place.ToLocal(to) - Centre;
        var point = new Vector2(local.X, local.Z);
        var nearest = Geometry.IsInside(Corners, point) ? point : Geometry.NearestOnEdge(Corners, point);
        var flat = new Vector3(nearest.X, 0, nearest.Y);
        return flat == local ? to : Place.ToWorld(Centre + flat);
    }
}
