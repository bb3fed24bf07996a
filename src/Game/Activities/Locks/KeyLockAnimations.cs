using Zindlewood.Engine;

namespace Zindle;

public enum KeyLockAnimation { None = 0, Idle = 1, NotEnough = 2, Unlock = 3, Leave = 4 }

/// <summary>Moves a gate and the padlock on it.</summary>
public sealed class KeyLockAnimations : SpineAnimationBase
{
    const string Idle = "idle", NotEnough = "notEnough", Unlock = "unlock", Leave = "leave";

    protected override void OnCreated() => PlayAnimationLoop(KeyLockAnimation.Idle);

    /// <summary>Plays a movement once, and then tells it.</summary>
    /// <param name="target">What it does now.</param>
    /// <param name="onCompleteAnimation">What it goes on with; none leaves it as the movement ended.</param>
    /// <param name="callback">Takes the place of those that still wait.</param>
    public void PlayAnimationOneShot(KeyLockAnimation target, KeyLockAnimation onCompleteAnimation = KeyLockAnimation.None, Action? callback = null)
    {
        PlayAnimation(Find(target), false, 1, callback);
        if (onCompleteAnimation != KeyLockAnimation.None)
            AddToCallback(() => PlayAnimationLoop(onCompleteAnimation));
    }

    public void PlayAnimationLoop(KeyLockAnimation animation) => SkeletonAnimation.Puppet.Play(TimedTrack, Find(animation), true);

    Animation? Find(KeyLockAnimation animation)
    {
        var name = animation switch
        {
            KeyLockAnimation.Idle => Idle,
            KeyLockAnimation.NotEnough => NotEnough,
            KeyLockAnimation.Unlock => Unlock,
            KeyLockAnimation.Leave => Leave,
            _ => null,
        };
        return name is null ? null : SkeletonAnimation.Puppet.Data.FindAnimation(name);
    }
}
