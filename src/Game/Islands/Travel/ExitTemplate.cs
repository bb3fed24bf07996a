using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A ring of lights on the ground that leads out of the scene, as its loader says.</summary>
public sealed class ExitTemplate : Template
{
    /// <summary>The radius of the ring of lights.</summary>
    const float Radius = 2.6f;

    /// <summary>All its stars come at once: before the raft leaves, it is seen for a moment only.</summary>
    static readonly ParticleStyle Ring = Effects.Ring with { Burst = 24, Duration = 60 };

    public override string Name => "Exit";

    public required Vector3 Position { get; init; }
    public required TriggerAreaSceneLoader Loader { get; init; }

    public override void Compose(SceneObject root)
    {
        root.Place.Position = Position;
        // Taps go through the others to the ground, and send the creature there.
        root.Layer = Loader.IsTapped ? ObjectLayers.Default : ObjectLayers.Area;
        // The creature is in the ring when its middle is.
        root.Add(new SphereCollider { Radius = Loader.IsTapped ? Radius : Radius - Player.Radius, IsTrigger = true });
        // Whoever lands stands in it, and shows his face.
        root.Add(new ParticleView { Style = Ring, SortingLayer = SortingLayers.Shadows });
        root.Add(new ActiveArea { CatchesWalkers = Loader.TriggerType == TriggerAreaSceneLoader.LoaderTriggerType.Click });
        root.Add(Loader);
    }
}
