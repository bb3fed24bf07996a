/*
 * Turns the creature's movements into calls on its skeleton's puppet: each play method looks up a
 * movement's name through GetAnimString and starts it on track 0.
 */
using Zindlewood.Engine;

namespace Zindle;

public enum JumperCharacterAnimation
{
    Idle = 0, JumpLeft = 1, JumpRight = 2, JumpStraight = 3, Happy = 4, PrepareToFall = 5, Falling = 6, FallingFull = 7, Surprised = 8,
    TeeterLeft = 9, TeeterRight = 10,
}

/// <summary>The creature's movements on a tower.</summary>
public sealed class JumperCharacterAnimations : Component
{
    public required SkeletonView Skeleton { get; init; }

    /// <summary>
    /// These strings are what the puppet is asked for, so they must match the skeleton's own names.
    /// There is no default arm: a value without one throws, so a new movement needs its arm here
    /// too.
    /// </summary>
    public static string GetAnimString(JumperCharacterAnimation animation) => animation switch
    {
        JumperCharacterAnimation.Idle => "idle",
        JumperCharacterAnimation.JumpLeft => "hopLeft",
        JumperCharacterAnimation.JumpRight => "hopRight",
        JumperCharacterAnimation.JumpStraight => "hopStraight",
        JumperCharacterAnimation.Happy => "happy",
        JumperCharacterAnimation.PrepareToFall => "preparingToFall",
        JumperCharacterAnimation.Falling => "falling",
        JumperCharacterAnimation.FallingFull => "fallingFull",
        JumperCharacterAnimation.Surprised => "surprised",
        JumperCharacterAnimation.TeeterLeft => "teeterLeft",
        JumperCharacterAnimation.TeeterRight => "teeterRight",
    };

    /// <summary>Plays a movement once, and another one from then on.</summary>
    public void PlayAnimationOneShot(JumperCharacterAnimation animation, JumperCharacterAnimation afterAnim)
    {
        PlayAnim(animation);
        // Queued on track 0, behind what PlayAnim has just started there, so it must come second;
        // the true makes it loop, as in PlayAnimationLoop.
        Skeleton.Puppet.Queue(0, GetAnimString(afterAnim), true);
    }

    public void PlayAnimationLoop(JumperCharacterAnimation animation) => Skeleton.Puppet.Play(0, GetAnimString(animation), true);

    public void PlayAnim(JumperCharacterAnimation animation) => Skeleton.Puppet.Play(0, GetAnimString(animation));

    /// <summary>
    /// Set on the whole skeleton, not on one movement; no play method here resets it.
    /// </summary>
    public void SetTimeScale(float timeScale) => Skeleton.TimeScale = timeScale;
}
