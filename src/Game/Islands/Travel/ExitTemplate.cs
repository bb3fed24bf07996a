using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A ring of lights on the ground that leads out of the scene, as its loader says.</summary>
public sealed class ExitTemplate : Template
{
    public override string Name => "Exit";

    public required Vector3 Position { get; init; }
    public float Radius { get; init; } = 2.6f;
    public required TriggerAreaSceneLoader Loader { get; init; }

    public override void Compose(SceneObject root)
    {
        root.Place.Position = Position;
        // Taps go through the others to the ground, and send the creature there.
        root.Layer = Loader.IsTapped ? ObjectLayers.Default : ObjectLayers.Area;
        root.Add(new SphereCollider { Radius = Radius, IsTrigger = true });
        root.Add(new ParticleView { Style = Effects.Ring });
        root.Add(new ActiveArea());
        root.Add(Loader);
    }
}
