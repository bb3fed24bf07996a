using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A solid thing on the river: it gathers speed, pushes others aside, and a blast throws it out of its way.</summary>
public sealed class FloatingBody : Component
{
    const float Acceleration = 2;

    /// <summary>The river is seen aslant: things are wider than they are deep.</summary>
    const float Width = 2, Depth = 1.1f;

    /// <summary>The speed that a blast gives to things beside the bomb, in units a second; at the rim of its reach, they get half as much.</summary>
    const float Blast = 7;
    const float BlastReach = 4.5f;

    /// <summary>By how many degrees a thing that a blast has thrown leans over, for each unit a second.</summary>
    const float Lean = 4;

    /// <summary>Heights of the shores.</summary>
    const float NearShore = -4.7f, FarShore = 3.4f;

    Vector3 velocity;

    /// <summary>Units a second, once it has gathered speed.</summary>
    public float TargetVelocity { get; set; }

    /// <summary>True once a blast has thrown this thing; no shore stops it then.</summary>
    public bool IsThrown { get; private set; }

    public bool IsOverLand => Place.Position.Y is < NearShore - Depth / 2 or > FarShore + Depth / 2;
    public Vector3 Velocity => velocity;

    public void Drift()
    {
        velocity = MathHelper.MoveTowards(velocity, new(-TargetVelocity, 0, 0), Acceleration * Time.Delta);
        MoveTo(Place.Position + velocity * Time.Delta);
        if (IsThrown)
            Place.LocalAngle = -Lean * (velocity.X + TargetVelocity);
    }

    void MoveTo(Vector3 place)
    {
        if (!IsThrown && place.Y is < NearShore or > FarShore)
        {
            place.Y = Math.Clamp(place.Y, NearShore, FarShore);
            velocity.Y = 0;
        }
        Place.Position = place;
    }

    /// <summary>The way from another thing's place, as a share of the distance at which the two touch.</summary>
    static Vector3 WayFrom(Vector3 other, Vector3 place) => (place - other) / new Vector3(Width, Depth, 1);

    public bool Touches(Vector3 place) => WayFrom(place, Place.Position).LengthSquared() < 1;

    /// <summary>Pushes this thing and another apart if they touch, and evens out the speed with which they met.</summary>
    public void KeepApart(FloatingBody other)
    {
        var way = WayFrom(other.Place.Position, Place.Position);
        var distance = way.Length();
        if (distance is >= 1 or 0)
            return;
        var (side, size) = (way / distance, new Vector3(Width, Depth, 1));
        var push = side * size * ((1 - distance) / 2);
        MoveTo(Place.Position + push);
        other.MoveTo(other.Place.Position - push);
        var approach = Vector3.Dot((velocity - other.velocity) / size, side);
        if (approach >= 0)
            return;
        velocity -= side * size * (approach / 2);
        other.velocity += side * size * (approach / 2);
    }

    /// <summary>Throws this thing away from a bomb that has burst, if it is within the blast's reach.</summary>
    public void BeThrown(Vector3 from)
    {
        var way = Place.Position - from;
        var distance = way.Length();
        if (distance is >= BlastReach or 0)
            return;
        velocity += way / distance * float.Lerp(Blast, Blast / 2, distance / BlastReach);
        IsThrown = true;
        Effects.Drops.PlayOnce(null, Place.Position);
    }
}
