using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>An activity with things in a row. The creature stands in front of them while it plays.</summary>
public abstract class RowTemplate : Template
{
    /// <summary>How much the camera shows, as a multiple of its usual view.</summary>
    protected const float Zoom = .74f;

    /// <summary>The light behind a thing that the player should touch.</summary>
    protected static readonly ParticleStyle Invitation = Effects.Glow with { Size = (5.4f, 6.8f), Alpha = [0, .8f, .65f, 0], Tints = [Tint.Hex("ffd95e"), Tint.Hex("fff0a8")] };

    /// <summary>Where the creature stands, from the middle of the row. Nearer to the row, it would hide what it plays with.</summary>
    static readonly Vector3 InFrontOfRow = new(0, 0, -7.5f);
    static readonly Vector3 AreaPlace = new(0, 0, -4), HandPlace = new(0, 1, -.5f), RewardPlace = new(0, 0, -3);

    /// <summary>What all rows have around them: the ring that notices the creature, and the places of creature, hand and diamonds.</summary>
    /// <param name="root">The middle of the row.</param>
    /// <param name="length">From the first thing to the last.</param>
    /// <param name="reach">How far each thing reaches to both sides of its middle.</param>
    protected static (SceneObject Rendezvous, SceneObject Hand, SceneObject Reward) AddSurroundings(SceneObject root, float length, float reach = 1.5f)
    {
        root.App.World.Spawn(new ActiveAreaTemplate { Particles = Effects.Ring }, root).Place.LocalPosition = AreaPlace;
        var rendezvous = root.AddChild("Rendezvous", InFrontOfRow);
        var front = root.AddChild("Front");
        front.Layer = ObjectLayers.Area;
        front.Add(new BoxCollider { Size = new(length + 2 * reach, 4.4f, 1), Centre = new(0, 2.2f, 0), IsTrigger = true });
        front.Add(new LeadsTo { Goal = rendezvous, IsIdle = () => root.Get<Activity>() is { IsActivityWaiting: false } });
        return (rendezvous, root.AddChild("Hand", HandPlace), root.AddChild("Reward", RewardPlace));
    }
}
