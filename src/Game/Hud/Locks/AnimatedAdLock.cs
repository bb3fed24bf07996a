/*
 * Ties the waiting times of an ad lock to the animations of its skeleton. The base class schedules
 * what follows an opening or a refusal, and the overrides here start the matching animation
 * straight after. So the lock goes, or takes taps again, about when the movement ends.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>An animated padlock. It springs open after an ad, and shakes when it has to stay closed.</summary>
public abstract class AnimatedAdLock : AdLockBase, IPointerDown
{
    const string IdleAnimation = "idle", CompleteAnim = "complete", NotAvailableAnim = "notAvailable";

    public required SkeletonGraphic SkeletonGraphic { get; init; }

    protected override float DestroyTimeout => LengthOf(CompleteAnim);
    protected override float UnavailableTimeout => LengthOf(NotAvailableAnim);

    /// <summary>
    /// A name that the skeleton lacks gives 0, and the lock then leaves or accepts taps without a
    /// wait.
    /// </summary>
    float LengthOf(string animation) => SkeletonGraphic.Puppet.Data.FindAnimation(animation)?.Length ?? 0;

    /// <summary>
    /// Hides the padlock unless Activate has already run.
    /// </summary>
    protected override void OnCreated() => SkeletonGraphic.Owner.SetActive(IsActive);

    public override void Activate(bool destroyAfterAd)
    {
        base.Activate(destroyAfterAd);
        SkeletonGraphic.Owner.SetActive(true);
        SkeletonGraphic.Puppet.Play(0, IdleAnimation, true);
    }

    public override void SetInactive()
    {
        base.SetInactive();
        SkeletonGraphic.Owner.SetActive(false);
    }

    protected override void PlayUnlock()
    {
        base.PlayUnlock();
        SkeletonGraphic.Puppet.Play(0, CompleteAnim);
    }

    protected override void PlayUnavailable()
    {
        base.PlayUnavailable();
        SkeletonGraphic.Puppet.Play(0, NotAvailableAnim);
    }

    public void OnPointerDown(PointerEvent finger) => Hold.WhilePressed(this);
}
