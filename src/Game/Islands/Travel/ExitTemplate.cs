using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A ring of lights on the ground that leads out of the scene, as its loader says.</summary>
public sealed class ExitTemplate : Template
{
    /// <summary>The radius of the ring of lights.</summary>
    const float Radius = 2.6f;

    /// <summary>The lights. All of them come at once, since the player sees them only for a moment before the raft leaves.</summary>
    static readonly ParticleStyle Ring = Effects.Ring with { Burst = 24, Duration = 60 };

    public override string Name => "Exit";

    public required Vector3 Position { get; init; }
    public required TriggerAreaSceneLoader Loader { get; init; }

    public override void Compose(SceneObject root)
    {
        root.Place.Position = Position;
        // Only an exit that is used with a tap catches taps. Through all others, a tap reaches the ground and sends the creature there.
        root.Layer = Loader.IsTapped ? ObjectLayers.Default : ObjectLayers.Area;
        // Physics notices the creature as soon as its side touches the ring. In exits without taps, only its middle should count.
        root.Add(new SphereCollider { Radius = Loader.IsTapped ? Radius : Radius - Player.Radius, IsTrigger = true });
        // The lights lie under all figures, so that they don't hide the face of a creature that has landed in the ring.
        root.Add(new ParticleView { Style = Ring, SortingLayer = SortingLayers.Shadows });
        root.Add(new ActiveArea { CatchesWalkers = Loader.TriggerType == TriggerAreaSceneLoader.LoaderTriggerType.Click });
        root.Add(Loader);
    }
}
