/*
 * Switches a portal on, plays its opening and glow, and switches it off again when closing has
 * ended. The animator owns the movements and the delay before closing, and calls back here for the
 * smoke and for the end.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A ring of stones that leads home, and back again.</summary>
public sealed class Portal : TransitionObjectBase
{
    const float BounceAnimDuration = .2f, SmokeFxSpawnDelay = 1, BounceScale = 1.2f;

    static readonly Vector3 SmokeOffset = new(0, 1.25f, -2);

    Routine? smokeFXRoutine;

    public required PortalAnimator Animator { get; init; }
    public required ParticleView GlowFX { get; init; }
    public required SceneObject FocusPoint { get; init; }
    public required SceneObject EnterPoint { get; init; }
    public required SceneObject ExitPoint { get; init; }

    public float OpenAnimationDuration => Animator.OpenAnimationDuration;
    public override Vector3 JumpInPosition => EnterPoint.Place.Position;
    public override Vector3 JumpOutPosition => ExitPoint.Place.Position;

    /// <param name="updateWhenInvisible">True when the portal goes on moving while no camera sees it.</param>
    public void Init(bool updateWhenInvisible) => Animator.Init(updateWhenInvisible);

    public void Open()
    {
        Owner.SetActive(true);
        Animator.Open();
        GlowFX.Play();
        StopSmokeFX();
    }

    public void OpenAndClose(Action? callback = null)
    {
        Open();
        // Closing is only scheduled here: it begins 1.2 seconds after the opening's length has
        // passed. An Open before then cancels it, and the callback with it.
        Animator.Close(() =>
        {
            Owner.SetActive(false);
            callback?.Invoke();
        }, PlaySmokeFX);
        GlowFX.Stop();
    }

    public void PlaySmokeFX()
    {
        StopSmokeFX();
        smokeFXRoutine = StartRoutine(Smoke());
    }

    public void StopSmokeFX() => StopRoutine(smokeFXRoutine);

    IEnumerator<Wait?> Smoke()
    {
        yield return Yielder.Wait(SmokeFxSpawnDelay);
        // The puff hangs on the parent, because the end of closing switches the portal's own
        // object off.
        Effects.Puff.PlayOnce(Owner.Parent, Place.Position + SmokeOffset);
    }

    /// <summary>Shows that something passes through the portal.</summary>
    public void PlayBounceOnceAnimation()
    {
        // A bounce that interrupts another starts from full size, not from a scale between 1 and
        // 1.2.
        Place.LocalScale = Vector3.One;
        Owner.TweenScale(BounceScale, BounceAnimDuration).Ease(Ease.InOutSine).PingPong(2);
        Effects.Burst.PlayOnce(Owner, FocusPoint.Place.Position);
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftItemClick);
    }
}
