using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Keeps its object turned to a target, wherever either of them goes.</summary>
public sealed class RotatorTowardsTarget : Component, IUpdate
{
    SceneObject? Target { get => field.OrNull(); set; }

    public void StartRotating(SceneObject targetTransform)
    {
        Target = targetTransform;
        Update();
    }

    public void StopRotating() => Target = null;

    public void Update()
    {
        if (Target is not { } target)
            return;
        var way = target.Place.Position - Place.Position;
        // Standing on the target, it looks where it looked before.
        if (way.LengthSquared() > 1e-6f)
            Place.Rotation = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Asin(way.Y / way.Length()), 0);
    }
}
