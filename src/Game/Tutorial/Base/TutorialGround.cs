using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The ground of the first island. It tells where a finger rests on it, unless a step leads the creature.</summary>
public sealed class TutorialGround : Component, IPointerDown, IPointerUp, IUpdate
{
    PointerEvent? held;
    bool isWalkable = true;

    public readonly Signal<Vector3, bool> OnGroundTapDown = new();
    public readonly Signal<Vector3> OnGroundTapUp = new();

    /// <summary>True while a finger rests on the ground, or has gone down on the standing creature.</summary>
    public bool HasInput => held is { IsHeld: true };

    /// <summary>Where a finger was last on the ground.</summary>
    public Vector3 TapWorldPosition { get; private set; }

    public void OnPointerDown(PointerEvent finger)
    {
        if (!isWalkable || !OnGroundTapDown.HasListeners)
            FingerStars.Show(finger.WorldPoint);
        if (!isWalkable)
            return;
        Hold(finger);
        OnGroundTapDown.Raise(TapWorldPosition, true);
    }

    /// <summary>Lets the creature follow a finger from now on, unless a step leads it.</summary>
    public void Hold(PointerEvent finger)
    {
        if (isWalkable)
            (held, TapWorldPosition) = (finger, finger.WorldPoint with { Y = 0 });
    }

    public void OnPointerUp(PointerEvent finger)
    {
        if (!isWalkable)
            return;
        Follow(finger);
        held = null;
        OnGroundTapUp.Raise(TapWorldPosition);
    }

    public void Update()
    {
        // The finger is on a rock, or another thing that doesn't answer taps.
        if (App.Pointer.WentDown && App.Pointer.Finger is { Pressed: null } finger && App.Canvases.FindAt(finger.Position) is null)
            FingerStars.Show(finger.WorldPoint);
        if (isWalkable && held is not null)
            Follow(held);
    }

    // While the finger is over something else, its last place on the ground counts.
    void Follow(PointerEvent finger)
    {
        if (finger.Target == Owner)
            TapWorldPosition = finger.WorldPoint with { Y = 0 };
    }

    public void SetWalkable(bool val) => isWalkable = val;

    /// <summary>Forgets the finger that rests on the ground, so that the creature doesn't follow it any more.</summary>
    public void RemoveTap() => held = null;
}
