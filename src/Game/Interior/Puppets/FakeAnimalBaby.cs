/*
 * Gives a friend who isn't grown up its movements, sounds and pace on top of FakeAnimal. Single
 * movements are looked up through Of by their BabyAnimations key, while talking, reactions and
 * idling come straight from lists and fields of AnimationData. Unlike the grown friend, it talks
 * and listens on the main track alone, with one looped movement for each side.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A friend in a room who isn't grown up yet.</summary>
public sealed class FakeAnimalBaby : FakeAnimal
{
    public BabyCharAnimationsData AnimationData { get; init; } = BabyCharAnimationsData.Shared;

    public Animation? PointLeftAnimation => Of(BabyAnimations.PointLeft);
    public Animation? PointRightAnimtion => Of(BabyAnimations.PointRight);

    /// <summary>
    /// Running borrows the walk movements, and the walk properties below point back here, so a
    /// change to these two alters both gaits.
    /// </summary>
    public override Animation? RunLeftAnimation => Of(BabyAnimations.WalkLeft);
    public override Animation? RunRightAnimation => Of(BabyAnimations.WalkRight);
    public override Animation? WalkLeftAnimation => RunLeftAnimation;
    public override Animation? WalkRightAnimation => RunRightAnimation;
    public override Animation? JumpUpAnimation => Of(BabyAnimations.JumpStart);
    public override Animation? JumpDownAnimation => Of(BabyAnimations.LandOnGround);
    public override Animation? InAirAnimation => null;
    /// <summary>
    /// A bottle gets a laugh; for other food each read draws a new reaction.
    /// </summary>
    public override Animation? ReactionToFoodAnim =>
        LastFoodType == FoodType.Bottle ? Of(BabyAnimations.HappyLaugh) : AnimationData.GoodEatReactions.GetRandomItemFromList();
    public override Animation? PreGrowUpAnimation => Of(BabyAnimations.HappyLaugh);
    public override Animation? TalkLeftAnimation => AnimationData.TalkLeft;
    public override Animation? TalkRightAnimation => AnimationData.TalkRight;
    public override IReadOnlyList<Animation?> ReactionAnimations => AnimationData.HouseInteriorReactionAnimations;
    public override IReadOnlyList<Animation?> BirthdayAnimations => AnimationData.BirthdayAnimations;
    public override IReadOnlyList<Animation?> IdleAnimations => AnimationData.IdleLoopAnimations;

    Animation? Of(BabyAnimations animation) => AnimationData.BabyAnimationDict[animation].RefAsset;

    protected override BabyPombleWish AskForFood(HomeType area) => ThoughtBubble.ShowFoodByAreaBaby(area);

    protected override Animation? BeginToEat(FoodType food)
    {
        var (animation, sound) = (BabyAnimations.Eat, ActionSounds.BabyEat);
        // Eat and BabyEat are only the starting values: the call gets both by reference and may
        // replace them to suit the food, so they are used only after it.
        BabyPomble.SetEatingEffects(isInfant: false, food, ref animation, ref sound);
        SoundInterface.PlaySoundInterrupt(sound, Owner);
        return Of(animation);
    }

    /// <summary>
    /// The pace is the same whether it walks or runs, as are the movements.
    /// </summary>
    protected override float PaceOf(bool isWalking) => AnimationWrapper.BabyWalkPace;

    public override void PlayJumpUpAnim()
    {
        base.PlayJumpUpAnim();
        // There is no animation for being in the air, so idling follows the jump directly.
        QueueIdle();
    }

    public override void PlayJumpDownAnim()
    {
        base.PlayJumpDownAnim();
        // Coming down begins with the jump movement again, and the landing and the idling wait
        // behind it.
        PlayAnimation(JumpUpAnimation);
        QueueAnimation(JumpDownAnimation);
        QueueIdle();
    }

    public override void PlayTalkAnimation(FacingDirection direction)
    {
        base.PlayTalkAnimation(direction);
        PlayAnimation(direction == FacingDirection.Left ? TalkLeftAnimation : TalkRightAnimation, loop: true);
    }

    public override void PlayListenAnimation(FacingDirection direction)
    {
        base.PlayListenAnimation(direction);
        PlayAnimation(direction == FacingDirection.Left ? PointLeftAnimation : PointRightAnimtion, loop: true);
    }

    public override void PlayBirthdayPartyAnimations() => PlayBirthdayAnimation();
}
