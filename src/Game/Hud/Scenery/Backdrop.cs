using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What lies behind everything on a canvas, or in a scene that is seen from the front. Stars fly where nothing else answers a finger.</summary>
public sealed class Backdrop : Component, IPointerDown
{
    /// <summary>Larger than any window, and behind whatever else can be touched.</summary>
    static readonly Vector3 Size = new(100, 100, .1f), Behind = new(0, 0, 15);

    static readonly ParticleStyle Stars = Effects.Burst with { Burst = 7, Speed = (2, 5), Size = (.22f, .42f) };

    /// <summary>So much of a scene is usually seen.</summary>
    const float UnitsHigh = 10;

    /// <param name="scene">The middle of what is seen.</param>
    public static void AddTo(SceneObject scene)
    {
        var plane = scene.AddChild("Backdrop", Behind);
        plane.Add(new BoxCollider { Size = Size, IsTrigger = true });
        plane.Add(new Backdrop());
    }

    public void OnPointerDown(PointerEvent finger)
    {
        if (Canvas.Of(Owner) is { } canvas)
            Answer(finger, canvas);
        else
            Answer(finger.WorldPoint - Behind);
    }

    public static void Answer(PointerEvent finger, Canvas canvas) => Answer(new(canvas.FromScreenPoint(finger.Position), 0), canvas.Owner);

    /// <summary>The least that a finger gets for a tap.</summary>
    public static void Answer(Vector3 at, SceneObject? canvas = null)
    {
        if (Stars.PlayOnce(canvas, at) is ParticleView stars)
        {
            stars.SortingLayer = SortingLayers.Above;
            stars.Place.LocalScale = new(SizeAt(at));
        }
        SoundInterface.PlayCustomSound("rooms/Touch", null, 1, App.Current.Random.Range(.9f, 1.15f));
    }

    /// <summary>Stars look the same however far away the camera is.</summary>
    static float SizeAt(Vector3 at)
    {
        if (Camera.Main is not { } camera)
            return 1;
        var unit = camera.WorldToScreen(at + camera.Place.Up) - camera.WorldToScreen(at);
        return App.Current.Screen.Height / (UnitsHigh * new Vector2(unit.X, unit.Y).Length());
    }
}
