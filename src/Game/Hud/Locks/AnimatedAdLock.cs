using Zindlewood.Engine;

namespace Zindle;

/// <summary>A padlock that springs open, or shakes its head.</summary>
public abstract class AnimatedAdLock : AdLockBase, IPointerDown
{
    const string idleAnimation = "idle", completeAnim = "complete", notAvailableAnim = "notAvailable";

    public required SkeletonGraphic SkeletonGraphic { get; init; }

    protected override float UnavailableTimeout => SkeletonGraphic.Puppet.Data.FindAnimation(notAvailableAnim)?.Length ?? 0;

    protected override void OnCreated() => SkeletonGraphic.Owner.SetActive(IsActive);

    public override void Activate(bool destroyAfterAd)
    {
        base.Activate(destroyAfterAd);
        SkeletonGraphic.Owner.SetActive(true);
        SkeletonGraphic.Puppet.Play(0, idleAnimation, true);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        SkeletonGraphic.Owner.SetActive(false);
    }

    protected override void PlayUnlock()
    {
        SoundInterface.PlaySoundOneShot(UISounds.ClickUnlockedBaby);
        if (SkeletonGraphic.Puppet.Play(0, completeAnim) is { } entry)
            entry.Completed.Add(_ => Leave());
    }

    protected override void PlayUnavailable()
    {
        base.PlayUnavailable();
        SkeletonGraphic.Puppet.Play(0, notAvailableAnim);
    }

    public void OnPointerDown(PointerEvent finger) => Hold.WhilePressed(this);
}
