/*
 * Plays the animations and sounds of a building site, with one animation track for them all.
 * Initialize shows a state without a transition, PlayConstructionAnimation leads from the start of
 * the work into its loop, and PlayConstructionCompleteAnimation ends it.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A house that is being built.</summary>
public sealed class ConstructionSite : SpineAnimationBase
{
    const float SoundAfter = .5f;

    Animation? Of(string name) => SkeletonAnimation.Puppet.Data.FindAnimation(name);

    public void Initialize(bool isConstructing)
    {
        var entry = SkeletonAnimation.Puppet.Play(TimedTrack, Of(isConstructing ? "constructingIdle" : "idle"), true);
        if (!isConstructing || entry is null)
            return;
        // Neighbours don't hammer in step.
        entry.Time = App.Random.Range(0, entry.Length);
        CallLater(SoundAfter, PlayIdleSound);
    }

    public void PlayConstructionAnimation()
    {
        SkeletonAnimation.Puppet.Play(TimedTrack, Of("startConstructing"));
        // The looping sound waits for the looping animation, and doesn't start if none could be
        // queued.
        if (SkeletonAnimation.Puppet.Queue(TimedTrack, Of("constructingIdle"), true) is { } building)
            building.Started.Add(_ => PlayIdleSound());
        SoundInterface.PlaySoundOneShot(ActionSounds.HouseConstruction, Owner);
    }

    public void PlayIdleSound() => SoundInterface.PlaySoundInterrupt(ActionSounds.HouseBuildingLoop, Owner, loop: true);

    /// <summary>Answers how many seconds it takes.</summary>
    public float PlayConstructionCompleteAnimation()
    {
        // Has to come first: the finishing sound plays at the same Owner.
        SoundInterface.StopSoundAt(Owner);
        SoundInterface.PlaySoundOneShot(ActionSounds.HouseConstruction, Owner);
        // Without an entry the answer is 0, so there is nothing to wait for.
        return SkeletonAnimation.Puppet.Play(TimedTrack, Of("finishConstructing"))?.Length ?? 0;
    }
}
