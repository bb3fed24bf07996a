using System.Numerics;
using Zindlewood.Engine;
using static Zindle.Character;

namespace Zindle;

/// <summary>Lets a walker slide along solid things.</summary>
/// <param name="walker">The figure that walks. Its own collider is no obstacle.</param>
/// <param name="radius">Least distance from the walker's middle to a wall.</param>
sealed class Sliding(Component walker, float radius)
{
    /// <summary>Kept free between the walker and a wall.</summary>
    const float ResolvePadding = .02f;

    /// <summary>Least speed along an obstacle, as a share of the walker's usual speed.</summary>
    const float SlowestSlide = .5f;

    readonly Hit[] collisionSphereHits = new Hit[50];

    /// <summary>Answers where a step ends. A step into a wall becomes a step along the wall's face, but never past the point that is nearest to the goal.</summary>
    public Vector3 Step(Vector3 current, Vector3 candidate, Vector3 goal)
    {
        var step = candidate - current;
        if (FindObstacle(current, step, step.Length() + ResolvePadding) is not { } wall)
            return candidate;
        var way = Along(wall, current, step, goal);
        if (FindObstacle(current, way, 0, wall.Collider) is not { } other)
            return current + way;
        // Where two walls meet, the first one's face leads into the second wall, but the second one's face may lead around the corner.
        way = Along(other, current, step, goal);
        return FindObstacle(current, way, 0, other.Collider) is null ? current + way : current;
    }

    Vector3 Along(Hit wall, Vector3 current, Vector3 step, Vector3 goal)
    {
        var normal = FaceOf(wall);
        var side = Vector3.Cross(normal, Vector3.UnitY);
        if (Vector3.Dot(side, step) < 0)
            side = -side;
        var distance = Math.Min(Math.Max(Vector3.Dot(side, step), step.Length() * SlowestSlide), Vector3.Dot(side, goal - current));
        // How far the walker's side would reach into the wall.
        var depth = Vector3.Dot(wall.Point - current, normal) + radius + ResolvePadding;
        return side * distance + normal * depth;
    }

    /// <summary>The nearest obstacle that the walker would meet on a step, or up to so many units beyond the step's end.</summary>
    Hit? FindObstacle(Vector3 current, Vector3 step, float beyond, Collider? except = null)
    {
        var direction = Direction(Vector3.Zero, step);
        if (direction == Vector3.Zero)
            return null;
        var count = walker.App.Physics.SweepSphere(current, radius, direction, step.Length() + beyond, collisionSphereHits);
        var (nearest, found) = (float.MaxValue, default(Hit?));
        foreach (var hit in collisionSphereHits.AsSpan(0, count))
            if (hit.Collider != except && IsInTheWay(hit, current, direction) && Vector3.DistanceSquared(current, hit.Point) is var distance && distance < nearest)
                (nearest, found) = (distance, hit);
        return found;
    }

    /// <summary>An obstacle only stops steps towards it, so a walker that stands too near can go away. One that was put halfway into an obstacle gets out on any side.</summary>
    bool IsInTheWay(Hit hit, Vector3 current, Vector3 direction) =>
        IsSolid(hit.Collider, walker) && FaceOf(hit) != Vector3.Zero && Vector3.Dot(hit.Normal, direction) < 0 && Vector3.Distance(hit.Point, current) > radius / 2;

    public static bool IsSolid(Collider thing, Component walker) =>
        !thing.IsTrigger && thing.Owner.Layer is not (ObjectLayers.Ground or ObjectLayers.Sea) && thing.Owner != walker.Owner;

    /// <summary>Where an obstacle faces, on the ground.</summary>
    static Vector3 FaceOf(Hit hit) => Direction(Vector3.Zero, hit.Normal with { Y = 0 });
}
