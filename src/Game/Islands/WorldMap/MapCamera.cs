using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A part of the sea map: the point in the middle, and how many degrees around it are seen from top to bottom.</summary>
public readonly record struct MapView(Vector3 Middle, float FieldOfView);

/// <summary>Looks down on the sea map. High screens see more sea above and below, so that nothing is missing at the sides.</summary>
public sealed class MapCamera : Component, IUpdate
{
    const float Distance = 96.4f;

    /// <summary>Width against height; a narrower screen would cut islands off.</summary>
    const float NarrowestScreen = 4 / 3f;

    /// <summary>Turns things towards it: what lies on them is laid out as on the screen.</summary>
    public static readonly Quaternion Tilt = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(37));

    public required MapView View { get; set; }

    protected override void OnCreated()
    {
        Place.Rotation = Tilt;
        Update();
    }

    public void Update()
    {
        Place.Position = View.Middle - Place.Forward * Distance;
        var half = MathF.Tan(float.DegreesToRadians(View.FieldOfView / 2)) * Math.Max(1, NarrowestScreen / App.Screen.Aspect);
        Owner.Need<Camera>().FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(half));
    }

    /// <summary>Moves softly to another part of the map.</summary>
    public void Glide(MapView to, float seconds)
    {
        var from = View;
        Owner.TweenValue(0, 1, seconds, share => View = new(Vector3.Lerp(from.Middle, to.Middle, share), float.Lerp(from.FieldOfView, to.FieldOfView, share)))
            .Ease(Ease.InOutSine);
    }
}
