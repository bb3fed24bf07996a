using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The place beside a thing where the player's creature stops after a tap on that thing, so as not to hide it. It is on the side
/// from which the creature comes, unless only the other side has room.
/// </summary>
public sealed class Beside : Component, IUpdate
{
    /// <summary>Units from the middle of the creature to the middle of what it stands beside.</summary>
    public const float Distance = 3.2f;

    /// <summary>Units. While the creature is no farther than this to the left or right of the thing, the place doesn't change sides.</summary>
    const float Middle = 1;

    const uint InTheWay = 1u << ObjectLayers.Default | 1u << ObjectLayers.Wall;

    float side;

    /// <summary>How far the place is to the side of the thing's middle, in the thing's own scale.</summary>
    public required float Away { get; init; }

    /// <param name="thing">What is tapped.</param>
    /// <param name="back">Units from there away from the viewer.</param>
    /// <param name="distance">Units to the side.</param>
    public static void LeadTo(SceneObject thing, float back = 0, float distance = Distance)
    {
        var size = thing.Place.LocalScale.X;
        var place = thing.AddChild("Beside", new Vector3(distance, 0, back) / size);
        place.Add(new Beside { Away = distance / size });
        thing.Add(new LeadsTo { Goal = place });
    }

    public void Update()
    {
        if (Player.Creature is not { } creature || Owner.Parent is not { } thing)
            return;
        var way = creature.Place.Position.X - thing.Place.Position.X;
        if (MathF.Abs(way) <= Middle || MathF.Sign(way) == side)
            return;
        side = MathF.Sign(way);
        var (near, far) = (Place.LocalPosition with { X = Away * side }, Place.LocalPosition with { X = -Away * side });
        Place.LocalPosition = HasRoom(thing.Place.ToWorld(near)) || !HasRoom(thing.Place.ToWorld(far)) ? near : far;
    }

    /// <summary>Whether the player's creature, or something larger, could stand at a place.</summary>
    public static bool HasRoom(Vector3 place, float radius = Player.Radius)
    {
        var met = new List<Collider>();
        App.Current.Physics.OverlapSphere(place + Vector3.UnitY * radius, radius, met, InTheWay);
        return !met.Exists(static thing => !thing.IsTrigger && thing.Owner != Player.Creature);
    }
}
