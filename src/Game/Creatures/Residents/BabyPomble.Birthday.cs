/*
 * Takes a resident through a birthday party by setting activeAction to InBirthdayParty and later
 * handing it back to Thinking. In between, callers trigger the steps: the run to a place, growing
 * up, the candles and the cake. Movement and growth run on tweens whose completion callbacks start
 * the next animation, while the way home is a routine that calls WalkStep once per frame.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

// Its part in birthday parties, its own and others'.
public sealed partial class BabyPomble
{
    const float PartyRunSpeed = 5.5f;

    public void SetInBirthday(bool isOwner)
    {
        activeAction = BabyPombleAction.InBirthdayParty;
        Bubble.Disappear();
        Animator.ResetTracks();
        if (!isOwner)
            return;
        Animator.PlayIdleAnimation();
        OnBirthdayStarted.Raise();
    }

    /// <summary>The baby's figure gives way to the grown one; true when there was something to change.</summary>
    public bool TryGrowUp()
    {
        // The flag is used up here, so a second call returns false and the change plays once per
        // growth.
        if (!grewUpAfterFeeding || data is not { } resident)
            return false;
        grewUpAfterFeeding = false;
        SoundInterface.PlaySoundOneShot(ActionSounds.FeedingCharacterGrow, Owner, .95f);
        Effects.Burst.PlayOnce(null, Place.Position + Vector3.UnitY);
        var baby = Animator.BabyAnimator.Owner;
        var scale = baby.Place.LocalScale;
        baby.TweenScale(scale * 1.2f, .25f).Ease(Ease.OutBack).OnComplete(() =>
        {
            // Undoes the 1.2-fold swelling, so that the baby's figure keeps its own size.
            baby.Place.LocalScale = scale;
            SetUpAnimators(resident);
            Animator.PlayIdleAnimation();
            // The new figure begins as tall as the old one ended.
            var adult = Animator.AdultAnimator.Owner;
            var grown = adult.Place.LocalScale;
            adult.Place.LocalScale = grown * .78f;
            adult.TweenScale(grown, .35f).Ease(Ease.OutBack);
        });
        return true;
    }

    public void GoToBirthdayPos(FacingDirection direction, Vector3 position)
    {
        StopAllRoutines();
        var distance = Vector3.Distance(Place.Position, position);
        // The run lasts 1.5 to 1.98 seconds, however long the way. For 13.75 units: 13.75 / 5.5 -
        // .75 = 1.75 seconds, thus about 7.9 units per second for the animation. At distance 0 the
        // lower bound still gives 1.5, so the speed is 0.
        var seconds = Math.Clamp(distance / PartyRunSpeed - .75f, 1.5f, 1.98f);
        Animator.PlayRunAnimation(direction, distance / seconds);
        Owner.TweenMove(position, seconds).OnComplete(() =>
        {
            Animator.SetTimeScale(1);
            Animator.PlayIdleAnimation();
            if (Status == ResidentStatus.GROWN)
                Animator.SetTimeScale(1.5f);
            Animator.PlayBirthdaySequnce();
        });
    }

    public void BlowCandles()
    {
        var adult = Animator.AdultAnimator;
        adult.PlayAnimation(adult.AnimationData.BlowOutCandles, false);
        adult.QueueAnimation(adult.AnimationData.Idle, true);
    }

    public void EatCake()
    {
        var adult = Animator.AdultAnimator;
        adult.PlayAnimation(adult.AnimationData.EatBirthdayCake, false);
        adult.QueueAnimation(adult.AnimationData.Happy, true);
        Animator.QueueBirthdayAnimation();
    }

    public void OnBirthdayEnd()
    {
        Animator.ResetTracks();
        StartRoutine(ReturnFromParty());
    }

    IEnumerator<Wait?> ReturnFromParty()
    {
        yield return Wait.Seconds(App.Random.Range(0, .15f));
        // Without a home, the resident's goal is the spot where it stands.
        SetWalk(home.OrNull()?.GetRandomPositionInsideYard() ?? Place.Position, null);
        activeAction = BabyPombleAction.ManualControl;
        OnBirthdayEnded.Raise();
        // Lasts until activeAction changes; whatever it changed to, Thinking replaces it below.
        while (activeAction == BabyPombleAction.ManualControl)
        {
            WalkStep();
            yield return null;
        }
        // Ends the faster pace that a grown resident got on reaching its party place.
        Animator.SetTimeScale(1);
        (state, activeAction) = (BabyPombleState.Default, BabyPombleAction.Thinking);
    }
}
