using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum ShipSwimDirection { None = 0, Left = 1, Right = 2 }

/// <summary>The ship at an island's dock.</summary>
public sealed class Ship : TransitionObjectBase
{
    // Units a second, and how much faster the ship gets in each second.
    const float TopSpeed = 100, Acceleration = 20;
    const float FastExitSeconds = 1;

    /// <summary>Seconds by which the camera's target is ahead of the ship. The camera lags behind by as much, so the ship stays in the picture.</summary>
    const float FocusAhead = .3f;

    /// <summary>Units up to the travellers' faces, on which the curtain closes.</summary>
    const float FocusHeight = 4;

    public required ShipAnimations Animations { get; init; }

    /// <summary>What the camera follows while it sails away.</summary>
    public required SceneObject CameraFocusTarget { get; init; }

    /// <summary>Where travellers go ashore. In world coordinates, because this place stays when the ship moves.</summary>
    public required Vector3 ExitPoint { get; init; }
    public ShipSwimDirection Direction { get; init; } = ShipSwimDirection.Right;
    public ActionSounds SwimSound { get; init; } = ActionSounds.SwimFromHomeToJungle;

    public override Vector3 JumpInPosition => Animations.TravellersHandle.Place.Position;
    public override Vector3 JumpOutPosition => ExitPoint;

    protected override void OnStarted() => Animations.PlayAnimationLoop(ShipAnimation.Idle);

    /// <summary>Leaves for another island; the next scene comes while it is still on its way.</summary>
    public void StartSailing()
    {
        Animations.PlayAnimationLoop(ShipAnimation.Swim);
        StartRoutine(SailAbroad());
    }

    /// <summary>Takes a traveller aboard, who moves with the ship from then on.</summary>
    public void AcceptTraveller(SceneObject traveller)
    {
        traveller.SetParent(Animations.TravellersHandle);
        traveller.Place.Position = JumpInPosition;
    }

    /// <summary>Sails to a place of this island; over when it is there.</summary>
    public Routine SwimToPosition(Vector3 target, float time, Action? callback = null) => StartRoutine(MoveToPosition(target, time, callback));

    /// <summary>The steps of <see cref="SwimToPosition"/>, for a sequence that runs them itself.</summary>
    public IEnumerator<Wait?> MoveToPosition(Vector3 target, float time, Action? callback)
    {
        Animations.PlayAnimationLoop(ShipAnimation.Swim);
        Owner.TweenMove(target, time).Ease(Ease.InOutSine);
        yield return Yielder.Wait(time);
        callback?.Invoke();
        Animations.PlayAnimationLoop(ShipAnimation.Idle);
    }

    IEnumerator<Wait?> SailAbroad()
    {
        var side = Direction == ShipSwimDirection.Left ? -1 : 1;
        var (velocity, sailed) = (0f, 0f);
        CameraController.Instance?.LookAt(CameraFocusTarget, ZoomFactors.Medium);
        SoundInterface.PlaySoundOneShot(SwimSound);
        while (IsVisible(side))
        {
            var way = Time.Delta * velocity;
            sailed += way;
            Place.Position += new Vector3(way * side, 0, 0);
            // At first the camera's target moves twice as fast as the ship, until it is far enough ahead.
            CameraFocusTarget.Place.Position = Place.Position + new Vector3(Math.Min(sailed, velocity * FocusAhead) * side, FocusHeight, 0);
            velocity = Math.Min(velocity + Acceleration * Time.Delta, TopSpeed);
            yield return null;
        }
        ExitScreenFast(Place.Position + new Vector3(TopSpeed * side, 0, 0));
    }

    /// <summary>Hurries out of sight while the camera stays behind.</summary>
    public void ExitScreenFast(Vector3 position)
    {
        CameraController.Instance?.LockCamera();
        Owner.TweenMove(position, FastExitSeconds).Ease(Ease.InSine);
    }

    bool IsVisible(int side)
    {
        if (Camera.Main is not { } camera)
            return false;
        var at = camera.WorldToScreen(Place.Position).X / App.Screen.Width;
        return side > 0 ? at > -.5f : at < 1.5f;
    }
}
