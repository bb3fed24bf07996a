/*
 * Takes one resident through a birthday party and back. Come marks it as host or guest, TakePlace
 * runs it to its spot and puts a hat on it there, BlowCandles and EatCake play their scenes, and
 * GoHome is a routine that walks it to its yard. They share the resident's animator and its
 * CurrentBehaviourAction, which Come sets to the party and GoHome takes over for the walk.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A resident at a birthday party, its own or another one's. The <see cref="IslandBirthdayController"/> tells it what to do.</summary>
sealed class PartyGuest(BabyPomble resident) : LifeStage(resident)
{
    const float RunSpeed = 5.5f;

    PartyHat? hat;

    public bool IsHost { get; private set; }

    public void Come(bool isOwner)
    {
        IsHost = isOwner;
        Resident.CurrentBehaviourAction = BabyPombleAction.InBirthdayParty;
        Resident.Bubble.Disappear();
        Animator.ResetTracks();
        if (!isOwner)
            return;
        Animator.PlayIdleAnimation();
        Resident.OnBirthdayStarted.Raise();
    }

    public void TakePlace(FacingDirection direction, Vector3 position)
    {
        Resident.StopAllRoutines();
        var distance = Vector3.Distance(Resident.Place.Position, position);
        // The run lasts from 1.5 to 1.98 seconds whatever the distance, so the pace varies: 11
        // units give 11 / 5.5 - .75 = 1.25, raised to 1.5, and the legs are animated for 11 / 1.5,
        // about 7.3 units a second.
        var seconds = Math.Clamp(distance / RunSpeed - .75f, 1.5f, 1.98f);
        Animator.PlayRunAnimation(direction, distance / seconds);
        Resident.Owner.TweenMove(position, seconds).OnComplete(() =>
        {
            hat ??= new(Resident.SkeletonAnimation);
            Animator.SetTimeScale(1);
            Animator.PlayIdleAnimation();
            if (Resident.Status == ResidentStatus.GROWN)
                Animator.SetTimeScale(1.5f);
            Animator.PlayBirthdaySequnce();
        });
    }

    public void TakeOffHat() => hat?.Dispose();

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

    public IEnumerator<Wait?> GoHome()
    {
        Animator.ResetTracks();
        yield return Wait.Seconds(App.Random.Range(0, .15f));
        Resident.Stroll.Begin(Resident.House?.GetRandomPositionInsideYard() ?? Resident.Place.Position, null);
        // Must come after Begin, which sets Walking. The loop below steps the walk itself until
        // Stroll.Step sets Busy on arrival, or something else changes the action.
        Resident.CurrentBehaviourAction = BabyPombleAction.ManualControl;
        Resident.OnBirthdayEnded.Raise();
        for (; Resident.CurrentBehaviourAction == BabyPombleAction.ManualControl; Resident.Stroll.Step())
        {
            yield return null;
            Resident.Stroll.TrySkipWay();
        }
    }
}
