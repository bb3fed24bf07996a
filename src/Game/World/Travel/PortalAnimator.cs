using Zindlewood.Engine;

namespace Zindle;

/// <summary>Opens and closes a portal.</summary>
public sealed class PortalAnimator : SpineAnimationBase
{
    bool updateWhenInvisible;

    public override bool UpdateWhenInvisible => updateWhenInvisible;
    public override Animation? IdleAnimation => Of("idle");
    public float OpenAnimationDuration => Of("open")?.Length ?? 0;

    Animation? Of(string name) => SkeletonAnimation.Puppet.Data.FindAnimation(name);

    public void Init(bool updateWhenInvisible) => SkeletonAnimation.MovesUnseen = this.updateWhenInvisible = updateWhenInvisible;

    public void Open()
    {
        SoundInterface.PlaySoundInterrupt(ActionSounds.PortalOpen, Owner);
        SkeletonAnimation.Puppet.Clear(TimedTrack);
        PlayAnimation(Of("open"), false);
        QueueAnimation(IdleAnimation, true, onStart: () => SoundInterface.PlaySoundInterrupt(ActionSounds.PortalIdle, Owner, loop: true));
    }

    public void Close(Action? onAnimComplete, Action? onAnimStart) => QueueAnimation(Of("close"), false, onAnimComplete, () =>
    {
        onAnimStart?.Invoke();
        SoundInterface.PlaySoundInterrupt(ActionSounds.PortalClose, Owner);
    });
}
