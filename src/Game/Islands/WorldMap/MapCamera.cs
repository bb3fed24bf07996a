using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A part of the sea map: the point in the middle, and how many degrees around it are seen from top to bottom.</summary>
public readonly record struct MapView(Vector3 Middle, float FieldOfView)
{
    /// <summary>Shows a place from side to side, even on the narrowest of the usual screens.</summary>
    public static MapView Of(MapPlace place) =>
        new(place.Centre, 2 * float.RadiansToDegrees(MathF.Atan(place.Size.X / 2 / MapCamera.NarrowestScreen / MapCamera.Distance)));
}

/// <summary>
/// Looks down on the sea map. So that nothing is missing at the sides of a high screen, it sees more above and below, and
/// looks from higher up: the islands then spread over the height.
/// </summary>
public sealed class MapCamera : Component, IUpdate
{
    internal const float Distance = 96.4f;

    /// <summary>Width divided by height; a narrower screen would cut islands off.</summary>
    internal const float NarrowestScreen = 4 / 3f;

    /// <summary>Sines of the angles at which it looks down: on usual screens, and at most.</summary>
    static readonly float UsualSlope = MathF.Sin(float.DegreesToRadians(37)), SteepestSlope = MathF.Sin(float.DegreesToRadians(70));

    /// <summary>The rotation that turns things towards the camera, so that their parts can be laid out as on the screen.</summary>
    public static Quaternion Tilt => Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.Asin(Math.Min(UsualSlope * Height, SteepestSlope)));

    /// <summary>The height of the screen, as a multiple of the highest one that shows all islands in the usual view.</summary>
    static float Height => Math.Max(1, NarrowestScreen / App.Current.Screen.Aspect);

    public required MapView View { get; set; }

    protected override void OnCreated() => Update();

    public void Update()
    {
        Place.Rotation = Tilt;
        Place.Position = View.Middle - Place.Forward * Distance;
        var half = MathF.Tan(float.DegreesToRadians(View.FieldOfView / 2)) * Height;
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
