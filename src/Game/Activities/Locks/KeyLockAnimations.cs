using Zindlewood.Engine;

namespace Zindle;

public enum KeyLockAnimation { None = 0, Idle = 1, NotEnough = 2, Unlock = 3, Leave = 4 }

/// <summary>Moves a gate and the padlock on it.</summary>
public sealed class KeyLockAnimations : SpineAnimationBase
{
    const string Idle = "idle", NotEnough = "notEnough", Unlock = "unlock", Leave = "leave";

    protected override void OnCreated() => PlayAnimationLoop(KeyLockAnimation.Idle);

    /// <summary>Plays a movement once, and calls back at its end.</summary>
    /// <param name="target">The movement to play once.</param>
    /// <param name="onCompleteAnimation">The movement that it repeats after that. With None, the gate stays as the first movement has left it.</param>
    /// <param name="callback">Called at the end of the first movement. A callback that still waits for an earlier one is dropped.</param>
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
