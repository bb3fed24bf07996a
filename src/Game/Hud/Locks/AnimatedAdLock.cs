using Zindlewood.Engine;

namespace Zindle;

/// <summary>A padlock that springs open, or shakes its head.</summary>
public abstract class AnimatedAdLock : AdLockBase, IPointerDown
{
    const string idleAnimation = "idle", completeAnim = "complete", notAvailableAnim = "notAvailable";

    public required SkeletonGraphic SkeletonGraphic { get; init; }

    protected override float DestroyTimeout => LengthOf(completeAnim);
    protected override float UnavailableTimeout => LengthOf(notAvailableAnim);

    float LengthOf(string animation) => SkeletonGraphic.Puppet.Data.FindAnimation(animation)?.Length ?? 0;

    protected override void OnCreated() => SkeletonGraphic.Owner.SetActive(IsActive);

    public override void Activate(bool destroyAfterAd)
    {
        base.Activate(destroyAfterAd);
        SkeletonGraphic.Owner.SetActive(true);
        SkeletonGraphic.Puppet.Play(0, idleAnimation, true);
    }

    public override void SetInactive()
    {
        base.SetInactive();
        SkeletonGraphic.Owner.SetActive(false);
    }

    protected override void PlayUnlock()
    {
        base.PlayUnlock();
        SkeletonGraphic.Puppet.Play(0, completeAnim);
    }

    protected override void PlayUnavailable()
    {
        base.PlayUnavailable();
        SkeletonGraphic.Puppet.Play(0, notAvailableAnim);
    }

    public void OnPointerDown(PointerEvent finger) => Hold.WhilePressed(this);
}
