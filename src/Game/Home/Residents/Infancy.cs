using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The first minutes of a creature: it comes out of its egg, gets hungry and eats, grows at a tap, and moves to its house.
/// The player who has hatched it looks on until then, and can do nothing else.
/// </summary>
sealed class Infancy(BabyPomble baby) : LifeStage(baby)
{
    /// <summary>With more creatures than this about, a grown baby runs home alone.</summary>
    const int MinBabiesCount = 2;
    const float RunHomeDistance = 30, RunHomeFactor = 3;

    FoodType? meal;

    static bool IsCrowded => GameData.GetHatchedBabiesCount() > MinBabiesCount;

    BabyPombleAnimations Figure => Animator.BabyAnimator;

    public bool HasMealAhead => meal is null && Resident.Status == ResidentStatus.BABY;
    public bool IsWaitingForMeal => HasMealAhead && Resident.IsHungry;

    /// <summary>True while the baby waits for the tap that lets it grow.</summary>
    public bool WantsToGrow { get; private set; }

    /// <summary>True while the player, who has just hatched it, looks on. It then shows and hides the foods itself; else they depend on all residents near.</summary>
    bool IsWatched => Hold.IsIslandKeptBy(Resident);

    /// <param name="isHatching">False for a baby that was here before.</param>
    /// <param name="isFirst">The player is on the first visit and will be shown the house.</param>
    public IEnumerator<Wait?> Live(bool isHatching, bool isFirst)
    {
        // Takes over the player from the egg, whose hold ends with this frame.
        using var hold = isHatching ? new Hold(Resident) : null;
        using var bedside = isHatching ? LookAt(Resident.Owner) : null;
        if (Resident.Status == ResidentStatus.BABY)
        {
            yield return Run(GetHungry());
            yield return Wait.Until(() => meal is not null);
            yield return Run(Eat(meal!.Value));
        }
        yield return Run(AskToGrow());
        // A baby that was here before holds the player only from now on: the camera leaves the nests, so no egg may be tapped open there.
        using var move = new Hold(Resident);
        hold?.Dispose();
        var wasCrowded = BabyPomble.HatchedBefore > MinBabiesCount;
        yield return Run(Grow());
        bedside?.Dispose();
        var runsHome = wasCrowded && !IsNobodyWaiting();
        using (var look = LookAt(runsHome ? Character.Instance?.Owner : Resident.House?.Owner))
        {
            HomeCaretaker.Instance?.ToggleResidentsVisibility(Resident.Type, false);
            try
            {
                Resident.House?.EnableVisuals(isAnimated: true);
                yield return Run(runsHome ? RunHome() : ShowHouse());
            }
            finally
            {
                HomeCaretaker.Instance?.ToggleResidentsVisibility(Resident.Type, true);
            }
            Resident.BecomeGrown();
            if (!IsCrowded)
            {
                // From here on the whole house is in the picture, and the player's creature comes into it.
                look?.StepBack();
                yield return Resident.MoveMainCharToBaby(teleport: false);
            }
        }
        if (isFirst)
            FirstTimeVisitBehaviour.Instance?.ShowTutorialHouseHint(Resident.House);
        else if (IsCrowded)
            Resident.House?.Price.HidePriceTag();
        move.Dispose();
        if (IsCrowded)
            yield return Yielder.Wait(2);
        Resident.Bubble.Disappear();
    }

    Routine Run(IEnumerator<Wait?> steps) => Resident.StartRoutine(steps);

    static CameraController.Look? LookAt(SceneObject? target) =>
        target is null ? null : CameraController.Instance?.LookAt(target, ZoomFactors.Close);

    /// <summary>It is happy, then shows its love, and then wants to eat.</summary>
    IEnumerator<Wait?> GetHungry()
    {
        Figure.PlayAnimationLoop(BabyAnimations.IdleWithBed);
        yield return Yielder.Wait(1);
        Resident.Bubble.Appear(BabyPombleWish.Love);
        yield return Yielder.Wait(2);
        Resident.Bubble.Disappear();
        yield return Yielder.Wait(1);
        var area = Resident.House?.HomeType ?? HomeType.Any;
        Resident.Meals.GetHungryFor(Resident.Bubble.ShowFoodByAreaBaby(area));
        if (IsWatched)
            HomeCaretaker.Instance?.TryShowFoodItems(area);
        FirstTimeVisitBehaviour.Instance?.DisableFoodAdLocksForTutorial();
    }

    public override void OnPressed()
    {
        Hold.WhilePressed(Resident);
        Effects.Hearts.PlayOnce(Resident.Owner, Resident.Place.Position + Vector3.UnitY);
    }

    public override bool Takes(FoodType food) => IsWaitingForMeal && Appetite.Eats(Resident.Type, food);

    public override bool TryFeed(FoodType food)
    {
        if (!IsWaitingForMeal)
            return false;
        if (!Takes(food))
        {
            SoundInterface.PlaySoundInterrupt(ActionSounds.BabyEatUnhappy, Resident.Owner);
            Figure.PlayRandomEatSadWithBedAnim(1, () => Figure.PlayAnimationLoop(BabyAnimations.IdleWithBed));
            return false;
        }
        meal = food;
        return true;
    }

    IEnumerator<Wait?> Eat(FoodType food)
    {
        var isWelcome = Appetite.IsWelcome(food, Resident.Meals.Wish);
        BabyPomble.OnInfantFeeding.Raise(isWelcome);
        Resident.RememberFirstMeal();
        Resident.Meals.Take(growProgress: 0, isWelcome);
        Resident.Meals.BeSated();
        var eaten = new Callback();
        Animator.PlayEatAnimation(food, isInfant: true, eaten.Call);
        yield return eaten;

        Resident.Meals.ShowTaste(isWelcome);
        BabyPomble.OnInfantFed.Raise(isWelcome);
        var digested = new Callback();
        if (isWelcome)
            Figure.PlayRandomEatHappyWithBedAnim(1, digested.Call);
        else
            Figure.PlayRandomEatSadWithBedAnim(1, digested.Call);
        yield return digested;
    }

    /// <summary>Asks for the tap that lets it grow, and waits for it. It doesn't ask while another creature hatches: the player couldn't answer, and the hand is needed there.</summary>
    IEnumerator<Wait?> AskToGrow()
    {
        Figure.PlayAnimationLoop(BabyAnimations.IdleWithBed);
        yield return Wait.Until(() => !Hold.Silences(Resident));
        Resident.Bubble.Appear(BabyPombleWish.Grow);
        WantsToGrow = true;
        if (IsWatched)
            UIHomeCanvas.HideAllFoods();
        yield return Wait.Until(() => App.Pointer.HasTapped(Resident.Owner) && !Hold.Silences(Resident));
        WantsToGrow = false;
    }

    IEnumerator<Wait?> Grow()
    {
        Resident.Bubble.Disappear();
        Effects.Burst.PlayOnce(null, Resident.Place.Position + Vector3.UnitY);
        SoundInterface.PlaySoundInterrupt(ActionSounds.FeedingCharacterGrow, Resident.Owner);
        BabyPomble.OnGrew.Raise();
        var grown = new Callback();
        Figure.PlayAnimation(BabyAnimations.Hatch, 1, grown.Call);
        yield return grown;
    }

    bool IsNobodyWaiting() =>
        GameData.GetHomeIslandBoxes().Count == 0
        && !GameData.GetHomeIslandData().GetAllResidentData().Exists(other =>
            other.ResidentType != Resident.Type && other.Status is ResidentStatus.HATCHING or ResidentStatus.WAITING_TO_HATCH or ResidentStatus.BABY);

    /// <summary>The camera goes to the house, and the creature is there already and points at it.</summary>
    IEnumerator<Wait?> ShowHouse()
    {
        yield return Yielder.Wait(.25f);
        ArriveAtHome();
        yield return Yielder.Wait(3);
        Figure.StopAdditionalAnimation();
    }

    /// <summary>It runs off towards its house while the player's creature waves after it.</summary>
    IEnumerator<Wait?> RunHome()
    {
        var home = Resident.House?.InitBabyPosition ?? Resident.Place.Position;
        var way = home - Resident.Place.Position;
        if (Character.Instance is { } character)
            BabyPomble.OnBabyLeft.Raise(home.X > character.Position.X ? FacingDirection.Right : FacingDirection.Left);
        yield return Run(Resident.Stroll.Go(Resident.Place.Position + (way == default ? default : Vector3.Normalize(way)) * RunHomeDistance, RunHomeFactor));
        Character.Instance?.SetToIdle();
        ArriveAtHome();
    }

    void ArriveAtHome()
    {
        if (Resident.House is not { } house)
            return;
        Resident.Place.Position = house.InitBabyPosition;
        Resident.Bubble.Appear(BabyPombleWish.House);
        Figure.PlayPointAnimation(Resident.DirectionTo(house.Place.Position), 3, null);
        Figure.PlayAdditionalAnimation(BabyAnimations.Sad);
    }
}
