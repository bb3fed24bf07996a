/*
 * Forwards each movement, skin and sound of a resident to its baby or adult figure. Nearly every
 * call asks IsAdult afresh, which reads the active flag of the adult's object, so switching that
 * object redirects later calls, including callbacks that are still pending. Where a figure lacks a
 * movement, a substitute is played and the caller's callback is passed on. Birthday dances form a
 * chain: each finished dance calls PlayBirthdayAnimation again, and the last pick is remembered
 * between rounds.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Moves a resident. It has two figures, baby and adult, and each movement goes to the one that is shown.</summary>
public sealed class AnimationWrapper : Component
{
    /// <summary>The share of dances to which the dancer makes no sound.</summary>
    internal const float SilentDances = .7f;
    /// <summary>
    /// Scales a baby's walk in PlayBabyWalk: at speed 2, a walk lasting 1 second gets a time scale
    /// of 2 / 1 * .5 = 1.
    /// </summary>
    internal const float BabyWalkPace = .5f;

    static readonly ActionSounds[] Whistles = [ActionSounds.PartyWhistle01, ActionSounds.PartyWhistle02, ActionSounds.PartyWhistle03];

    /// <summary>
    /// Handed to the next random pick in NextDance and then overwritten by its result; both figures
    /// share it.
    /// </summary>
    Animation? lastBirthdayAnim;

    public required BabyPombleAnimations BabyAnimator { get; init; }
    public required CharacterAnimations AdultAnimator { get; init; }

    public bool IsAdult => AdultAnimator.Owner.ActiveSelf;
    public SpineAnimationBase BaseAnimator => IsAdult ? AdultAnimator : BabyAnimator;

    /// <summary>Only grown-ups wear clothes.</summary>
    public void SetSkin(PombyType type)
    {
        // Adult skins go through the customization manager, which must exist by then. A baby's
        // skin is looked up by the enum member's name, so renaming a PombyType member changes
        // which skin is asked for.
        if (IsAdult)
            CustomizationSkinsManager.Instance.SetCustomizationSkinOrDefault(type, AdultAnimator.SkeletonAnimation);
        else
            BabyAnimator.SetSkin(type.ToString());
    }

    public void SetSkin(Skin? skin) => BaseAnimator.SetSkin(skin);
    public void SetTimeScale(float timeScale) => BaseAnimator.SetTimeScale(timeScale);
    public void ResetTracks() => BaseAnimator.ResetTracks();

    public void PlayIdleAnimation()
    {
        if (IsAdult)
            AdultAnimator.PlayIdle(false);
        else
            BabyAnimator.PlayAnimationLoop(BabyAnimations.Idle);
    }

    [Asleep]
    public void QueueIdleAnimation()
    {
        var animator = BaseAnimator;
        animator.QueueAnimation(animator.IdleAnimation, true);
    }

    /// <summary>
    /// Babies have side walks for right and left; any other direction falls back to the front walk.
    /// </summary>
    public void PlayWalkAnimation(FacingDirection direction, float speed)
    {
        if (IsAdult)
            AdultAnimator.PlayWalk(direction, speed);
        else
            PlayBabyWalk(direction, speed);
    }

    /// <summary>
    /// A baby has no run of its own: it walks, and the higher speed only quickens the steps.
    /// </summary>
    public void PlayRunAnimation(FacingDirection direction, float speed)
    {
        if (IsAdult)
            AdultAnimator.PlayRun(direction, speed);
        else
            PlayBabyWalk(direction, speed);
    }

    void PlayBabyWalk(FacingDirection direction, float speed)
    {
        var walk = BabyAnimator.PlayAnimationLoop(direction switch
        {
            FacingDirection.Right => BabyAnimations.WalkRight,
            FacingDirection.Left => BabyAnimations.WalkLeft,
            _ => BabyAnimations.WalkFront,
        });
        // A longer animation is sped up less, since its length divides the speed. With a speed of
        // zero or less, or no animation returned, the previous time scale stays in force.
        if (speed > 0 && walk is not null)
            BabyAnimator.SetTimeScale(speed / walk.Length * BabyWalkPace);
    }

    public void PlayHeadShakeAnimation(Action? onComplete)
    {
        if (IsAdult)
        {
            AdultAnimator.PlayAnimationWithCallback(AdultAnimator.AnimationData.HeadShake, false, onComplete);
            return;
        }
        // The baby borrows a movement of disliking food as its head shake, after any additional
        // animation has been stopped.
        BabyAnimator.StopAdditionalAnimation();
        BabyAnimator.PlayAnimation(BabyAnimator.AnimationData.EatBad1, false, 1, onComplete);
    }

    /// <summary>
    /// The duration counts only for a baby; an adult plays one dress-up idle, and onComplete is
    /// tied to that animation instead.
    /// </summary>
    public void PlayRandomReactionAnimation(int duration, Action? onComplete)
    {
        if (IsAdult)
            PlayDressupIdle(onComplete);
        else
            BabyAnimator.PlayRandomOneShot(duration, onComplete);
    }

    /// <summary>
    /// An adult ignores both direction and duration here and plays a random dress-up idle.
    /// </summary>
    public void PlayPointAnimation(FacingDirection direction, float duration, Action? onComplete)
    {
        if (IsAdult)
            PlayDressupIdle(onComplete);
        else
            BabyAnimator.PlayPointAnimation(direction, duration, onComplete);
    }

    void PlayDressupIdle(Action? onComplete) =>
        AdultAnimator.PlayAnimationWithCallback(AdultAnimator.AnimationData.DressupIdleAnimations.GetRandomItemFromList()!.AnimRef, false, onComplete);

    /// <summary>Plays the movement and the sound of eating.</summary>
    /// <param name="isInfant">True while it still lies in its bed.</param>
    public void PlayEatAnimation(FoodType food, bool isInfant, Action onComplete)
    {
        // A baby's walk may have left another time scale behind, which would otherwise change the
        // pace of eating too.
        SetTimeScale(1);
        ResetTracks();
        Handover.Begin(this, BaseAnimator.SkeletonAnimation.Puppet);
        if (IsAdult)
        {
            SoundInterface.PlaySoundInterrupt(ActionSounds.AdultEat, Owner);
            // A food without an entry in the table yields the default value here, not an
            // exception.
            AdultAnimator.PlayAnimation(AdultAnimator.AnimationData.EatAnimations.GetValueOrDefault(food), false, 1, onComplete);
            return;
        }
        var (animation, sound) = (BabyAnimations.Eat, ActionSounds.BabyEat);
        // Both values are passed by reference and may be replaced for an infant or a certain food,
        // so this has to come before the sound and the animation are started.
        BabyPomble.SetEatingEffects(isInfant, food, ref animation, ref sound);
        SoundInterface.PlaySoundInterrupt(sound, Owner);
        BabyAnimator.PlayAnimation(animation, 1, onComplete);
    }

    public void PlayRandomEatHappyAnim(float durationMultiplier, Action? onComplete)
    {
        if (IsAdult)
            AdultAnimator.PlayRandomEatHappyAnim(durationMultiplier, onComplete);
        else
            BabyAnimator.PlayRandomEatHappyAnim(durationMultiplier, onComplete);
    }

    public void PlayRandomEatSadAnim(float durationMultiplier, Action? onComplete)
    {
        if (IsAdult)
            AdultAnimator.PlayRandomEatSadAnim(durationMultiplier, onComplete);
        else
            BabyAnimator.PlayRandomEatSadAnim(durationMultiplier, onComplete);
    }

    public void PlayPreGrowUpAnimation()
    {
        if (IsAdult)
        {
            AdultAnimator.ResetTracks();
            AdultAnimator.PlayAnimation(AdultAnimator.AnimationData.DressUpCool.AnimRef, false, queueIdle: true);
            SoundInterface.PlaySoundOneShot(VoiceSounds.DressupHappy04, Owner);
        }
        else
        {
            // PlayIdleAnimation checks the figure when the laugh ends, so if the adult is shown by
            // then, the adult idles.
            BabyAnimator.PlayAnimation(BabyAnimations.HappyLaugh, onComplete: PlayIdleAnimation);
            SoundInterface.PlayRandomPombleVoice(Owner, isBaby: true);
        }
    }

    /// <summary>A grown guest whistles before it dances.</summary>
    public void PlayBirthdaySequnce()
    {
        if (!IsAdult)
        {
            PlayBirthdayAnimation();
            return;
        }
        var movements = AdultAnimator.AnimationData;
        AdultAnimator.PlayAnimation(movements.WhistleStart, false);
        // The whistle is picked inside the callback, so the random choice and the sound come when
        // this movement starts, not when it is queued.
        AdultAnimator.QueueAnimation(movements.WhistleUse, true, onStart: () => SoundInterface.PlaySoundOneShot(App.Random.Pick(Whistles), Owner));
        AdultAnimator.QueueAnimation(movements.WhistleEnd, true);
        // Queued last, this leads from the whistle into the endless chain of dances.
        QueueBirthdayAnimation();
    }

    /// <summary>Dances follow one another until the tracks are reset.</summary>
    public void PlayBirthdayAnimation()
    {
        // A random value of .8 exceeds .7 and gives a voice, while .5 stays silent; the draw is
        // repeated for each dance.
        if (App.Random.Value > SilentDances)
            SoundInterface.PlayRandomPombleVoice(Owner, !IsAdult);
        // The method passes itself as the callback, so figure, dance and voice are chosen anew
        // each round.
        BaseAnimator.PlayAnimationWithCallback(NextDance(), false, PlayBirthdayAnimation);
    }

    /// <summary>
    /// The dance is picked at once, while earlier movements may still be playing, and no voice is
    /// drawn for it here.
    /// </summary>
    public void QueueBirthdayAnimation() => BaseAnimator.QueueAnimation(NextDance(), false, PlayBirthdayAnimation);

    Animation? NextDance()
    {
        var dances = IsAdult ? AdultAnimator.AnimationData.DanceAnimations : BabyAnimator.AnimationData.BirthdayAnimations;
        // Stores the pick and returns it in one step, so calling this just to look would already
        // change what the next pick is given.
        return lastBirthdayAnim = dances.GetRandomItemFromList(lastBirthdayAnim);
    }

    [Asleep]
    public void SetNeutral()
    {
        // An adult is left with empty tracks, whereas a baby goes straight into its idle movement.
        if (IsAdult)
            AdultAnimator.ResetTracks();
        else
            BabyAnimator.PlayAnimation(BabyAnimations.Idle);
    }

    [Asleep] public void SetSlotsToSetupPose() => BaseAnimator.SkeletonAnimation.Puppet.FreeSlots();

    protected override void OnDestroyed() => Owner.CancelTweens();
}
