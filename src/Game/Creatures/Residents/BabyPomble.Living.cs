/*
 * Runs the daily loop of a creature that has left its bed. UpdateBehaviour advances it by
 * activeAction: Think starts a pause, StayThinking ends it by choosing a walk and an action for
 * the arrival, and WalkStep runs that action, whose animation leads back to Think. Busy stands
 * outside the loop, so whoever sets it must see that Think is called again, or the creature stays
 * where it is. Hunger runs beside this in state and currentWish, which TryFeed compares with the
 * food.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

// How it spends its days: it stands about, walks in its yard, shows its house, and gets hungry.
public sealed partial class BabyPomble
{
    /// <summary>A squared distance.</summary>
    const float ARRIVE_TOLERANCE_SQR = .01f;
    /// <summary>
    /// Without a finished house a pause lasts from .2 up to 7 instead of 2, so it goes back to
    /// pointing at the house less often.
    /// </summary>
    const float WalkSpeed = 4, MIN_IDLE_TIME = .2f, MAX_IDLE_TIME = 2, MaxIdleTimeWithoutHouse = 7;

    Vector3 targetMovePosition;
    /// <summary>
    /// Good for one arrival. With null the creature is left Busy, and the caller has to go on from
    /// there.
    /// </summary>
    Action? onTargetReached;
    float moveVelocity, targetIdleTime;
    /// <summary>
    /// Stays set after the bubble is gone. TryFeed matches its name against the names of the foods.
    /// </summary>
    BabyPombleWish currentWish;

    /// <summary>The caretaker calls it each frame.</summary>
    public void UpdateBehaviour()
    {
        // A baby in bed is moved by its infancy routine and by RunTo instead.
        if (currentStatus == ResidentStatus.BABY)
            return;
        if (activeAction == BabyPombleAction.Walking)
            WalkStep();
        else if (activeAction == BabyPombleAction.Thinking)
            StayThinking();
        // The timer isn't advanced while it is Hungry. It goes on once a finished meal or birthday
        // has set Default again.
        if (state == BabyPombleState.Default)
            FeedingTimer.UpdateTimer();
    }

    FacingDirection DirectionTo(Vector3 point)
    {
        var way = point - Place.Position;
        // X comes first, so 0 degrees is along +Z and 90 along +X. (1, 0, 0) gives 90 and Right,
        // (-1, 0, 1) gives -45 and Left, and (1, 0, 10) gives about 6 and Straight, as do 180 and
        // a zero way.
        var angle = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        return MathF.Abs(angle) is >= 10 and <= 170 ? angle > 0 ? FacingDirection.Right : FacingDirection.Left : FacingDirection.Straight;
    }

    /// <summary>
    /// The way back into the loop, and the callback of most animations here. A party or manual
    /// control keeps hold of the creature, so a late callback can't pull it out.
    /// </summary>
    public void Think()
    {
        if (activeAction is BabyPombleAction.InBirthdayParty or BabyPombleAction.ManualControl)
            return;
        Animator.PlayIdleAnimation();
        activeAction = BabyPombleAction.Thinking;
        targetIdleTime = App.Random.Range(MIN_IDLE_TIME, IsHomeCompleted ? MAX_IDLE_TIME : MaxIdleTimeWithoutHouse);
    }

    void StayThinking()
    {
        if (targetIdleTime > 0)
        {
            targetIdleTime -= Time.Delta;
            return;
        }
        if (home.OrNull() is not { } house)
        {
            Grieve();
            return;
        }
        // Chosen before the walk, to be handed over as its callback. The directions inside are
        // still worked out on arrival, from the place it has reached.
        var arrival = DrawArrivalAction(house);
        if (house.IsCompleted)
            SetWalk(house.GetRandomPositionInsideYard(), arrival);
        else if (Vector3.DistanceSquared(Place.Position, house.InitBabyPosition) > ARRIVE_TOLERANCE_SQR)
            SetWalk(house.InitBabyPosition, arrival);
        else
        {
            // It already stands within .1 of the spot, so there is no walk. Busy is set as
            // WalkStep would do before the same callback.
            activeAction = BabyPombleAction.Busy;
            arrival();
        }
    }

    // Nobody should ever be without a house.
    void Grieve()
    {
        Log.Error($"Baby pomble \"{Type}\" doesn't have home!", this);
        // Leaves Thinking, or StayThinking would log the error again each frame.
        activeAction = BabyPombleAction.Busy;
        Animator.BabyAnimator.PlayAnimationLoop(BabyAnimations.Sad);
    }

    Action DrawArrivalAction(Home house)
    {
        if (!house.IsCompleted)
            return () => PointAtUnfinishedHouse(house);
        if (App.Random.Value > .5f)
            return () =>
            {
                // Undoes the time scale of 2 that SetWalk gives to a creature that isn't ADULT.
                Animator.SetTimeScale(1);
                Animator.PlayPointAnimation(DirectionTo(house.Place.Position), 3, Think);
            };
        var duration = App.Random.Range(1, 3);
        return () =>
        {
            Animator.SetTimeScale(1);
            Animator.PlayRandomReactionAnimation(duration, Think);
        };
    }

    void PointAtUnfinishedHouse(Home house)
    {
        Animator.SetTimeScale(1);
        // Only the bubble depends on this. It points at the house either way.
        if (TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.HubToExplotation) || house.CurrentStatus == HouseStatus.Uncomplete)
            Bubble.Appear(BabyPombleWish.House);
        Animator.PlayPointAnimation(DirectionTo(house.Place.Position), 3, OnHouseWishComplete);
        if (Status != ResidentStatus.ADULT)
            Animator.BabyAnimator.PlayAdditionalAnimation(BabyAnimations.Sad);
    }

    public void OnHouseWishComplete()
    {
        // The pointing may end after a party has begun, and the bubble and the animation are then
        // no longer its own.
        if (activeAction is BabyPombleAction.InBirthdayParty or BabyPombleAction.ManualControl)
            return;
        Bubble.Disappear();
        Think();
    }

    /// <summary>
    /// Sets the speed afresh each time, so RunTo and RunHome multiply it only afterwards and start
    /// the walk animation again. The target is put on the ground, at height 0.
    /// </summary>
    void SetWalk(Vector3 target, Action? onArrived)
    {
        targetMovePosition = target with { Y = 0 };
        moveVelocity = WalkSpeed;
        Animator.SetTimeScale(Status == ResidentStatus.ADULT ? 1 : 2);
        Animator.PlayWalkAnimation(DirectionTo(targetMovePosition), moveVelocity);
        if (!IsHomeCompleted && Status != ResidentStatus.ADULT)
            Animator.BabyAnimator.PlayAdditionalAnimation(BabyAnimations.Sad);
        onTargetReached = onArrived;
        activeAction = BabyPombleAction.Walking;
    }

    void WalkStep()
    {
        // At speed 4 and a frame of .05 a step is .2 long. The walk counts as over within .1 of
        // the target, since the tolerance is squared.
        Place.Position = MathHelper.MoveTowards(Place.Position, targetMovePosition, moveVelocity * Time.Delta);
        if (Vector3.DistanceSquared(Place.Position, targetMovePosition) > ARRIVE_TOLERANCE_SQR)
            return;
        activeAction = BabyPombleAction.Busy;
        Animator.PlayIdleAnimation();
        var reached = onTargetReached;
        // Cleared before the call, as the action may start another walk, whose own callback would
        // be lost if this came after.
        onTargetReached = null;
        reached?.Invoke();
    }

    /// <summary>Runs while nobody else moves it, as in a sequence.</summary>
    internal Routine RunTo(Vector3 target, float speedFactor)
    {
        // Meant for a BABY. For any other status UpdateBehaviour would step the walk as well,
        // twice a frame in all. It ends in Busy, with nothing to call Think.
        SetWalk(target, null);
        moveVelocity *= speedFactor;
        // The legs keep up with it.
        Animator.PlayWalkAnimation(DirectionTo(targetMovePosition), moveVelocity);
        return StartRoutine(Run());

        IEnumerator<Wait?> Run()
        {
            // Ends too when something else changes activeAction on the way.
            for (; activeAction == BabyPombleAction.Walking; WalkStep())
                yield return null;
        }
    }

    /// <summary>Stands before its house at once, and points at it.</summary>
    internal void ArriveAtHome()
    {
        if (House is not { } house)
            return;
        Place.Position = house.InitBabyPosition;
        Bubble.Appear(BabyPombleWish.House);
        Animator.BabyAnimator.PlayPointAnimation(DirectionTo(house.Place.Position) == FacingDirection.Right ? FacingDirection.Right : FacingDirection.Left, 3, null);
        Animator.BabyAnimator.PlayAdditionalAnimation(BabyAnimations.Sad);
    }

    /// <summary>Wishes for something to eat.</summary>
    public void TryShowHungry()
    {
        if (state == BabyPombleState.Hungry || activeAction == BabyPombleAction.Busy || !IsHomeCompleted)
            return;
        // home can't be null here, because IsHomeCompleted has been tested above.
        if (Type != PombyType.Black)
            currentWish = Bubble.ShowFoodByAreaGrown(home!.HomeType);
        else if (HomeCaretaker.Instance is { ActiveAreaType: HomeType.Main })
            currentWish = Bubble.ShowFoodWishForMainChar(UIHomeCanvas.Instance?.GetVisibleFoodTypes() ?? []);
        else
            return;
        // Set only when a wish is shown. Outside the Main area the Black one returns before this
        // and stays in Default, so its timer keeps running.
        state = BabyPombleState.Hungry;
    }

    internal void WishForFirstMeal()
    {
        // Needed for the bottle, which TryFeed refuses in Default.
        state = BabyPombleState.Hungry;
        var area = House?.HomeType ?? HomeType.Any;
        currentWish = Bubble.ShowFoodByAreaBaby(area);
        UIHomeCanvas.ShowFoodByHomeType(area, true);
        FirstTimeVisitBehaviour.Instance?.DisableFoodAdLocksForTutorial();
    }

    /// <summary>Its house is finished.</summary>
    public void BeAstonished(HomeType area)
    {
        Bubble.Disappear();
        if (Status != ResidentStatus.ADULT)
        {
            // The sadness belonged to the unfinished house; SetWalk and PointAtUnfinishedHouse had
            // laid it over the other animations.
            Animator.BabyAnimator.StopAdditionalAnimation();
            Animator.BabyAnimator.PlayAnimation(BabyAnimations.HappyJump, 3, Think);
        }
        else
            Animator.PlayRandomReactionAnimation(1, Think);
        // Breaks off a walk or a pause until Think is called back. The arrival action of a broken
        // walk isn't run, and the next SetWalk replaces it.
        activeAction = BabyPombleAction.Busy;
        SoundInterface.PlayRandomPombleVoice(Owner, isBaby: true);
    }
}
