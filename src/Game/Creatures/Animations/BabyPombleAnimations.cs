/*
 * Plays a baby's movements, picked by a BabyAnimations key or drawn from reaction lists, through
 * the timed PlayAnimation of the base class. Single plays take a duration multiplier and a
 * completion callback; loops run at multiplier 1 with no callback. A second movement can lie on
 * MainTrack over the running one, and its removal hangs on that play's callback, so the lower
 * movement has to be started first.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Moves a baby.</summary>
public sealed class BabyPombleAnimations : SpineAnimationBase
{
    public BabyCharAnimationsData AnimationData { get; init; } = BabyCharAnimationsData.Shared;

    public string Skin => SkeletonAnimation.Puppet.Skin.Name;
    public SkeletonData SpineData => SkeletonAnimation.Puppet.Data;
    public override Animation? IdleAnimation => Of(BabyAnimations.Idle);

    Animation? Of(BabyAnimations animation) => AnimationData.BabyAnimationDict[animation].RefAsset;

    public void PlayAnimation(BabyAnimations animation, float durationMultiplier = 1, Action? onComplete = null) =>
        PlayAnimation(Of(animation), false, durationMultiplier, onComplete);

    public Animation? PlayAnimationLoop(BabyAnimations animation)
    {
        PlayAnimation(Of(animation), true, 1, null);
        return Of(animation);
    }

    /// <summary>Lays a movement over the one that plays; it ends with that one.</summary>
    public void PlayAdditionalAnimation(BabyAnimations animation, bool loop = true)
    {
        // The stop joins the callback of the play that is running now; the overlay itself then
        // starts without a callback.
        AddToCallback(StopAdditionalAnimation);
        PlayAnimation(Of(animation), true);
    }

    /// <summary>
    /// Empties MainTrack alone, so the timed movement below it goes on.
    /// </summary>
    public void StopAdditionalAnimation() => SkeletonAnimation.Puppet.Empty(MainTrack);

    public void PlayRandomOneShot(float durationMultiplier, Action? onComplete)
    {
        // Nothing is drawn by chance here: Idle plays once with Love over it. In the other order,
        // Love's removal would hang on whatever played before.
        PlayAnimation(BabyAnimations.Idle, durationMultiplier, onComplete);
        PlayAdditionalAnimation(BabyAnimations.Love);
    }

    /// <summary>
    /// Right alone gives PointRight; Straight falls to PointLeft together with Left.
    /// </summary>
    public void PlayPointAnimation(FacingDirection direction, float durationMultiplier, Action? onComplete) =>
        PlayAnimation(direction is FacingDirection.Right ? BabyAnimations.PointRight : BabyAnimations.PointLeft, durationMultiplier, onComplete);

    public void PlayRandomEatHappyAnim(float durationMultiplier, Action? onComplete) => PlayOneOf(AnimationData.GoodEatReactions, durationMultiplier, onComplete);
    public void PlayRandomEatSadAnim(float durationMultiplier, Action? onComplete) => PlayOneOf(AnimationData.BadEatReactions, durationMultiplier, onComplete);
    public void PlayRandomEatHappyWithBedAnim(float durationMultiplier, Action? onComplete) => PlayOneOf(AnimationData.GoodEatReactionsBed, durationMultiplier, onComplete);
    public void PlayRandomEatSadWithBedAnim(float durationMultiplier, Action? onComplete) => PlayOneOf(AnimationData.BadEatReactionsBed, durationMultiplier, onComplete);

    void PlayOneOf(IReadOnlyList<Animation?> list, float durationMultiplier, Action? onComplete) =>
        PlayAnimation(list.GetRandomItemFromList(), false, durationMultiplier, onComplete);

    /// <summary>Plays one movement and loops another one after it.</summary>
    public void PlayAnimationOneShot(Animation? animation, Animation? loopAfterwards, float durationMultiplier, Action? onComplete) =>
        PlayAnimation(animation, false, durationMultiplier, () =>
        {
            // Runs before the loop starts, so a timed movement that onComplete plays gives way to
            // loopAfterwards at once.
            onComplete?.Invoke();
            PlayAnimation(loopAfterwards, true, 1, null);
        });
}
