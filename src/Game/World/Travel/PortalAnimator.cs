using Zindlewood.Engine;

namespace Zindle;

/// <summary>Opens and closes a portal.</summary>
public sealed class PortalAnimator : SpineAnimationBase
{
    /// <summary>Seconds that a portal stays open for the creature to come out.</summary>
    const float PassageSeconds = 1.2f;

    bool updateWhenInvisible;
    DelayedCall? closing;

    public override bool UpdateWhenInvisible => updateWhenInvisible;
    public override Animation? IdleAnimation => Of("idle");
    public float OpenAnimationDuration => Of("open")?.Length ?? 0;

    Animation? Of(string name) => SkeletonAnimation.Puppet.Data.FindAnimation(name);

    public void Init(bool updateWhenInvisible) => SkeletonAnimation.MovesUnseen = this.updateWhenInvisible = updateWhenInvisible;

    public void Open()
    {
        // A one-shot sound, so that it rings on when the portal is open and begins to hum.
        SoundInterface.PlaySoundOneShot(ActionSounds.PortalOpen, Owner);
        closing?.Cancel();
        SkeletonAnimation.Puppet.Clear(TimedTrack);
        PlayAnimation(Of("open"), false);
        QueueAnimation(IdleAnimation, true, onStart: () => SoundInterface.PlaySoundInterrupt(ActionSounds.PortalIdle, Owner, loop: true));
    }

    public void Close(Action? onAnimComplete, Action? onAnimStart) => closing = CallLater(OpenAnimationDuration + PassageSeconds, () =>
    {
        onAnimStart?.Invoke();
        SoundInterface.PlaySoundInterrupt(ActionSounds.PortalClose, Owner);
        PlayAnimationWithCallback(Of("close"), false, onAnimComplete);
    });
}
