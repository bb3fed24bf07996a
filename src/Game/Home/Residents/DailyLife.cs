using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>How a creature spends its days at its house: it stands about, walks in its yard, points at its house, gets hungry and eats.</summary>
sealed class DailyLife(BabyPomble resident) : LifeStage(resident)
{
    const float MinIdleTime = .2f, MaxIdleTime = 2, MaxIdleTimeWithoutHouse = 7;

    float idleTime;
    bool isAtMeal, isRefusing;

    /// <summary>True from the meal that makes it an adult until its adult figure is in sight. The child's figure begins nothing new then: it would be gone before the end.</summary>
    bool IsGrowingUp => Resident.Status == ResidentStatus.ADULT && !Animator.IsAdult;

    /// <summary>True while it can neither take nor refuse a food.</summary>
    bool IsOccupied => Resident.CurrentBehaviourAction == BabyPombleAction.Eating || IsGrowingUp;

    public override void Update()
    {
        if (Resident.CurrentBehaviourAction == BabyPombleAction.Walking)
            Resident.Stroll.Step();
        else if (!IsGrowingUp && !TryMakeRoom() && Resident.CurrentBehaviourAction == BabyPombleAction.Thinking)
            StayThinking();
        if (!Resident.IsHungry)
            Resident.FeedingTimer.UpdateTimer();
    }

    /// <summary>Steps aside when it and the player's creature hide each other.</summary>
    bool TryMakeRoom()
    {
        if (isRefusing || Resident.CurrentBehaviourAction is not (BabyPombleAction.Thinking or BabyPombleAction.Busy) || Resident.House is not { } house)
            return false;
        var room = Courtesy.MakeRoom(Resident.Place.Position);
        if (room == Resident.Place.Position)
            return false;
        Resident.Stroll.Begin(room, DrawArrivalAction(house));
        return true;
    }

    public void Think()
    {
        isRefusing = false;
        // A movement that began before a party may end in the middle of it.
        if (Resident.CanNotBeInteractedWith)
            return;
        Animator.PlayIdleAnimation();
        Resident.CurrentBehaviourAction = BabyPombleAction.Thinking;
        idleTime = App.Random.Range(MinIdleTime, Resident.IsHomeCompleted ? MaxIdleTime : MaxIdleTimeWithoutHouse);
    }

    /// <summary>Goes on after its object was switched off, or after a party. A meal that this broke off counts as eaten.</summary>
    public void Resume()
    {
        if (Resident.IsAgeIncreasedAfterFeeding)
        {
            Resident.StartRoutine(GetOlder());
            return;
        }
        Resident.Meals.HandOutReward();
        if (isAtMeal || Resident.CurrentBehaviourAction == BabyPombleAction.Eating)
            Resident.Meals.BeSated();
        else if (Resident.IsHungry)
            Resident.Bubble.Appear(Resident.Meals.Wish);
        EndMeal();
        Resident.TryGrowUp();
        Think();
    }

    void StayThinking()
    {
        if (idleTime > 0)
        {
            idleTime -= Resident.Time.Delta;
            return;
        }
        if (Resident.House is not { } house)
        {
            Grieve();
            return;
        }
        var arrival = DrawArrivalAction(house);
        if (house.IsCompleted)
            Resident.Stroll.Begin(Courtesy.MakeRoom(house.GetRandomPositionInsideYard()), arrival);
        else if (Courtesy.MakeRoom(house.InitBabyPosition) is var place && Vector3.DistanceSquared(Resident.Place.Position, place) > Stroll.ARRIVE_TOLERANCE_SQR)
            Resident.Stroll.Begin(place, arrival);
        else
        {
            Resident.CurrentBehaviourAction = BabyPombleAction.Busy;
            arrival();
        }
    }

    // This should never happen: each resident has a house.
    void Grieve()
    {
        Log.Error($"Baby pomble \"{Resident.Type}\" doesn't have home!", Resident);
        Resident.CurrentBehaviourAction = BabyPombleAction.Busy;
        Animator.BabyAnimator.PlayAnimationLoop(BabyAnimations.Sad);
    }

    Action DrawArrivalAction(Home house)
    {
        if (!house.IsCompleted)
            return () => PointAtUnfinishedHouse(house);
        if (App.Random.Value > .5f)
            return () => Animator.PlayPointAnimation(Resident.DirectionTo(house.Place.Position), 3, Think);
        var duration = App.Random.Range(1, 3);
        return () => Animator.PlayRandomReactionAnimation(duration, Think);
    }

    void PointAtUnfinishedHouse(Home house)
    {
        Animator.SetTimeScale(1);
        if (house.CurrentStatus == HouseStatus.Uncomplete || house.CurrentStatus == HouseStatus.WaitingToBeUpgraded && HatcheryBoardController.IsHubLeft)
            Resident.Bubble.Appear(BabyPombleWish.House);
        Animator.PlayPointAnimation(Resident.DirectionTo(house.Place.Position), 3, Resident.OnHouseWishComplete);
        if (Resident.Status != ResidentStatus.ADULT)
            Animator.BabyAnimator.PlayAdditionalAnimation(BabyAnimations.Sad);
    }

    /// <summary>Marvels at its house, which has just been finished, unless a party keeps it.</summary>
    public void BeAstonished()
    {
        if (Resident.IsInBirthday)
            return;
        Animator.SetTimeScale(1);
        Resident.Bubble.Disappear();
        if (Resident.Status != ResidentStatus.ADULT)
        {
            Animator.BabyAnimator.StopAdditionalAnimation();
            Animator.BabyAnimator.PlayAnimation(BabyAnimations.HappyJump, 3, Think);
        }
        else
            Animator.PlayRandomReactionAnimation(1, Think);
        Resident.CurrentBehaviourAction = BabyPombleAction.Busy;
        SoundInterface.PlayRandomPombleVoice(Resident.Owner, isBaby: true);
    }

    public void TryShowHungry()
    {
        if (Resident.IsHungry || Resident.CurrentBehaviourAction == BabyPombleAction.Busy || Resident.House is not { IsCompleted: true } house)
            return;
        if (Resident.Type != PombyType.Black)
            Resident.Meals.GetHungryFor(Resident.Bubble.ShowFoodByAreaGrown(house.HomeType));
        else if (UIHomeCanvas.Instance is { ServedArea: HomeType.Main } tray)
            Resident.Meals.GetHungryFor(Resident.Bubble.ShowFoodWishForMainChar(tray.GetVisibleFoodTypes()));
    }

    public override bool Takes(FoodType food)
    {
        var isAdult = Resident.Status == ResidentStatus.ADULT;
        return !IsOccupied
            && (isAdult || Resident.IsHomeCompleted)
            && Appetite.Eats(Resident.Type, food)
            && (food != FoodType.Bottle || !isAdult && Resident.IsHungry);
    }

    public override bool TryFeed(FoodType food)
    {
        if (IsOccupied)
            return false;
        if (!Takes(food))
        {
            // It stops while it shakes its head, or it would glide on.
            (Resident.CurrentBehaviourAction, isRefusing) = (BabyPombleAction.Busy, true);
            SoundInterface.PlaySoundInterrupt(ActionSounds.BabyEatUnhappy, Resident.Owner);
            Animator.SetTimeScale(1);
            Animator.PlayHeadShakeAnimation(Think);
            return false;
        }
        Resident.StartRoutine(Eat(food, Appetite.IsWelcome(food, Resident.Meals.Wish)));
        return true;
    }

    IEnumerator<Wait?> Eat(FoodType food, bool isWelcome)
    {
        var eaten = new Callback();
        // A child that becomes an adult by this meal still eats with the child's figure: that changes only after the meal.
        Animator.PlayEatAnimation(food, isInfant: false, eaten.Call);
        isAtMeal = true;
        BabyPomble.OnFeedingStarted.Raise(Resident.Type);
        Resident.Meals.Take(Appetite.GrowProgress(food, isWelcome), isWelcome);
        yield return eaten;

        if (Resident.IsAgeIncreasedAfterFeeding)
        {
            Resident.StartRoutine(GetOlder());
            yield break;
        }
        Resident.Meals.ShowTaste(isWelcome);
        var digested = new Callback();
        if (isWelcome)
            Animator.PlayRandomEatHappyAnim(1, digested.Call);
        else
            Animator.PlayRandomEatSadAnim(1, digested.Call);
        EndMeal();
        yield return digested;
        Resident.Meals.BeSated();
        Think();
    }

    void EndMeal()
    {
        if (!isAtMeal)
            return;
        isAtMeal = false;
        BabyPomble.OnFeedingEnded.Raise(Resident.Type);
    }

    IEnumerator<Wait?> GetOlder()
    {
        Resident.Meals.CelebrateAge();
        if (Resident.IsInBirthday)
            yield break;
        // No party has begun, so it celebrates alone and goes on with its day.
        yield return Yielder.Wait(2);
        Resident.TryGrowUp();
        Effects.Hooray.PlayOnce(null, Resident.Place.Position + new Vector3(0, 3, -.2f));
        Resident.Meals.HandOutReward();
        EndMeal();
        // The foods were put away for the birthday.
        HomeCaretaker.Instance?.ReenterCurrentArea();
        Resident.Meals.BeSated();
        Think();
    }
}
