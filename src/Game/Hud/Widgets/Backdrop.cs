using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The background of a canvas, or of a scene that is seen from the front. It answers taps that hit nothing else with a few stars.</summary>
public sealed class Backdrop : Component, IPointerDown
{
    /// <summary>Larger than any window, and behind whatever else can be touched.</summary>
    static readonly Vector3 Size = new(100, 100, .1f), Behind = new(0, 0, 15);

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
            FingerStars.Show(finger, canvas);
        else
            FingerStars.Show(finger.WorldPoint - Behind);
    }
}
