using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A cloud of the sea map. It floats over its shade and drifts to and fro.</summary>
public sealed class Cloud : Component, IUpdate
{
    /// <summary>Units to both sides.</summary>
    const float Drift = 1.3f;

    /// <summary>Units by which the cloud is nearer to the camera than its shade. It is lifted straight towards the camera, so it is still seen where the map has it.</summary>
    const float Lift = 3.6f;

    Vector3 rest;
    float pace, phase;

    /// <summary>Lets all clouds of the scenery float.</summary>
    public static void Spread(World world)
    {
        foreach (var thing in world.Find("Scenery")!.Children)
            if (thing.Name.StartsWith("cloud-"))
                thing.Add(new Cloud());
    }

    protected override void OnCreated()
    {
        rest = Place.Position - Vector3.Transform(Vector3.UnitZ, MapCamera.Tilt) * Lift;
        (pace, phase) = (App.Random.Range(.12f, .22f), App.Random.Range(0, MathF.Tau));
        Get<SceneryView>()?.SortingLayer = SortingLayers.Above;
        Update();
    }

    public void Update() => Place.Position = rest + new Vector3(Drift * MathF.Sin(phase + pace * (float)Time.Now), 0, 0);
}
