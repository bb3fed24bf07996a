using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Marks the ground that creatures walk on and tells where a finger rests on it.</summary>
public sealed class Ground : Component, IPointerDown, IPointerUp, IUpdate
{
    PointerEvent? finger;

    /// <summary>
    /// Raised in each frame in which a finger rests on the ground. Nothing in the game listens: the creature's walk begins at
    /// <see cref="InputManager"/>.
    /// </summary>
    public static readonly Signal<Vector3> OnGroundClicked = new(isStatic: true);

    public void OnPointerDown(PointerEvent finger)
    {
        this.finger = finger;
        OnGroundClicked.Raise(finger.WorldPoint);
    }

    public void OnPointerUp(PointerEvent finger) => this.finger = null;

    public void Update()
    {
        if (finger?.Target?.Layer == ObjectLayers.Ground)
            OnGroundClicked.Raise(finger.WorldPoint);
    }
}
