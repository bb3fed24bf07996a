/*
 * Gives a grown friend its movements, sounds and pace on top of FakeAnimal, reading the animations
 * from AnimationData. For a meal, AskForFood picks the wish, BeginToEat starts the bite, and
 * SayToFood voices the reaction that was drawn from Delights. The Play methods share one pattern:
 * PlayAnimation starts a movement, QueueAnimation lines up what follows, and a looped entry at the
 * end holds the pose until something else is played. The party methods work in the same way for
 * the whistle, the candles and the cake.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A grown friend in a room, who can also have a birthday there.</summary>
public sealed class FakeAnimalAdult : FakeAnimal
{
    /// <summary>Seconds until the food is in its mouth.</summary>
    const float BitesAfter = .35f;

    public CharAnimationData AnimationData { get; init; } = CharAnimationData.Shared;

    public Animation? CoolAnim => AnimationData.DressUpCool.AnimRef;
    public Animation? IdleLeftAnimation => AnimationData.IdleLeft;
    public Animation? IdleRightAnimation => AnimationData.IdleRight;

    public override Animation? RunLeftAnimation => AnimationData.RunLeft;
    public override Animation? RunRightAnimation => AnimationData.RunRight;
    public override Animation? WalkLeftAnimation => AnimationData.WalkLeft;
    public override Animation? WalkRightAnimation => AnimationData.WalkRight;
    public override Animation? JumpUpAnimation => AnimationData.ChargeJump;
    public override Animation? JumpDownAnimation => AnimationData.PlayIdle;
    public override Animation? InAirAnimation => AnimationData.InAir;
    /// <summary>
    /// Each read draws again, so a caller has to keep the result and hand that same animation to
    /// SayToFood, or sound and movement won't match.
    /// </summary>
    public override Animation? ReactionToFoodAnim => Delights.Select(static delight => delight.AnimRef).ToArray().GetRandomItemFromList(LastReactionAnim);
    public override Animation? PreGrowUpAnimation => null;
    public override Animation? TalkLeftAnimation => AnimationData.Talk;
    public override Animation? TalkRightAnimation => AnimationData.Talk;
    public override IReadOnlyList<Animation?> ReactionAnimations => AnimationData.HouseInteriorReactionAnimations;
    public override IReadOnlyList<Animation?> BirthdayAnimations => AnimationData.DanceAnimations;
    public override IReadOnlyList<Animation?> IdleAnimations => AnimationData.IdleLoopAnimations;

    IReadOnlyList<CharAnimAndSound> Delights => AnimationData.TargetHitAnimations;

    /// <summary>A friend from the middle of the island has no food of its own, and asks for one of those that are shown.</summary>
    protected override BabyPombleWish AskForFood(HomeType area) => area == HomeType.Main
        ? ThoughtBubble.ShowFoodWishForMainChar(UIHomeCanvas.Instance?.GetVisibleFoodTypes() ?? [])
        : ThoughtBubble.ShowFoodByAreaGrown(area);

    // Grown friends have no use for the bottle.
    protected override Animation? BeginToEat(FoodType food)
    {
        // Ends here both for a food without an entry and for an entry that holds no animation; no
        // sound is planned then.
        if (AnimationData.EatAnimations.GetValueOrDefault(food) is not { } movement)
            return null;
        // The movement is returned at once, while its sound waits .35 seconds for the food to
        // arrive.
        CallLater(BitesAfter, () => SoundInterface.PlaySoundInterrupt(ActionSounds.AdultEat, Owner));
        return movement;
    }

    protected override void SayToFood(Animation? reaction) => SoundInterface.PlaySoundInterrupt(GetSoundFromReactionAnim(reaction), Owner);

    /// <summary>
    /// Finds the sound by the animation it is paired with. First throws when nothing matches, so
    /// the reaction must come from Delights; if two entries share an animation, the earlier one
    /// gives the sound.
    /// </summary>
    VoiceSounds GetSoundFromReactionAnim(Animation? reaction) => Delights.First(delight => delight.AnimRef == reaction).Sound;

    protected override float PaceOf(bool isWalking) => isWalking ? CharacterAnimations.WalkPace : CharacterAnimations.RunPace;

    public override void PlayJumpUpAnim()
    {
        base.PlayJumpUpAnim();
        // Loops without an end of its own, until PlayJumpDownAnim or another movement takes over.
        QueueAnimation(InAirAnimation, loop: true);
    }

    public override void PlayJumpDownAnim()
    {
        base.PlayJumpDownAnim();
        PlayAnimation(JumpDownAnimation);
        QueueIdle();
    }

    public override void PlayTalkAnimation(FacingDirection direction)
    {
        base.PlayTalkAnimation(direction);
        PlayAnimation(IdleTowards(direction), loop: true);
        // Runs on a second track above the idle loop. Both talk animations are the same one, so
        // only the idle below shows which way the friend faces.
        PlayAnimation(direction == FacingDirection.Left ? TalkLeftAnimation : TalkRightAnimation, AdditionalTrack, loop: true);
    }

    public override void PlayListenAnimation(FacingDirection direction)
    {
        // The talk loop on this track would otherwise go on while the friend listens.
        ResetAdditionalTrack();
        base.PlayListenAnimation(direction);
        PlayAnimation(ReactionAnimations.GetRandomItemFromList());
        QueueAnimation(IdleTowards(direction), loop: true);
    }

    Animation? IdleTowards(FacingDirection direction) => direction == FacingDirection.Left ? IdleLeftAnimation : IdleRightAnimation;

    public override void PlayBirthdayPartyAnimations()
    {
        PlayAnimation(AnimationData.WhistleStart);
        // Tied to the start of this step, so that the horns wait until the whistle's first
        // movement is over.
        QueueAnimation(AnimationData.WhistleUse, onStart: () => SoundController?.PlaySound(CelebrationSounds.PartyHorns, Owner));
        QueueAnimation(AnimationData.WhistleEnd);
        QueueBirthdayAnimation();
    }

    /// <summary>Is glad that its own party begins.</summary>
    public void OnBirthdayStart()
    {
        PlayCoolAnim();
        QueueAnimation(AnimationData.Happy);
        QueueAnimation(AnimationData.Idle, loop: true);
    }

    public void PlayCoolAnim()
    {
        PlayAnimation(CoolAnim);
        SoundInterface.PlaySoundOneShot(VoiceSounds.PombleHappy04);
    }

    public void BlowCandles()
    {
        PlayAnimation(AnimationData.BlowOutCandles);
        QueueAnimation(AnimationData.Idle, loop: true);
    }

    public void EatCake()
    {
        // Goes on to a birthday animation after the cake, where BlowCandles settles into the idle
        // loop.
        PlayAnimation(AnimationData.EatBirthdayCake);
        QueueAnimation(AnimationData.Happy);
        QueueBirthdayAnimation();
    }
}
