/*
 * Takes a feeding from the offered food to the reward. TryFeed checks the food, notes in
 * wasFoodAppropriate whether it suits, and hands on to FeedAdult or FeedBaby. Both go through
 * OnFeed, which marks the creature as eating, adds growth and saves. The eating animation then
 * calls Award, which branches on currentStatus and IsAgeIncreasedAfterFeeding into the infant's
 * reaction, a birthday, or a plain happy or sad one. These three values carry the result across
 * the animation, so they must be settled before it starts.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

// What it does with food, and what becomes of it.
public sealed partial class BabyPomble
{
    bool wasFoodAppropriate, grewUpAfterFeeding;

    public void OnPointerDown(PointerEvent finger)
    {
        // BecomeGrown sets infancy to null and the pattern then fails, so a grown creature gives
        // no hearts.
        if (infancy is { SpawnsHearts: true })
            Effects.Hearts.PlayOnce(Owner, Place.Position + Vector3.UnitY);
    }

    public void OnPointerUp(PointerEvent finger) { }

    public void OnPointerClick(PointerEvent finger) { }

    public bool TryFeed(FoodType food)
    {
        // These cases are turned down silently, while a food that doesn't suit gets a visible
        // refusal through Refuse.
        if (data is null || activeAction is BabyPombleAction.Eating or BabyPombleAction.InBirthdayParty or BabyPombleAction.ManualControl)
            return false;
        // Three separate grounds, as && binds tighter than ||: a GROWN creature without a finished
        // house takes nothing, the food must fit the type, and the bottle is only for one that is
        // hungry and not yet ADULT.
        if (!IsHomeCompleted && currentStatus == ResidentStatus.GROWN
            || !UIFoodItem.FoodTypeCorrectForAnimal(food, Type)
            || food == FoodType.Bottle && (state == BabyPombleState.Default || currentStatus == ResidentStatus.ADULT))
        {
            Refuse();
            return false;
        }
        if (EnumExtensions.TryParseName(currentWish.ToString(), out FoodType wished))
            wasFoodAppropriate = wished == food;
        // Only the bottle can still miss the wish. Any other food that got this far counts as
        // appropriate, even where the comparison above gave false.
        wasFoodAppropriate |= food != FoodType.Bottle;
        Bubble.Disappear();
        FeedingTimer.OnFeedingComplete();
        if (currentStatus == ResidentStatus.BABY)
            OnInfantFeeding.Raise(wasFoodAppropriate);
        if (currentStatus == ResidentStatus.ADULT)
            FeedAdult(data, food);
        else
            FeedBaby(data, food, isInfant: currentStatus == ResidentStatus.BABY);
        return true;
    }

    /// <summary>
    /// A baby refuses in bed and falls back to its idle loop, with activeAction left alone. Any
    /// other creature is Busy until the head shake ends in Think.
    /// </summary>
    void Refuse()
    {
        if (currentStatus == ResidentStatus.BABY)
        {
            Animator.BabyAnimator.PlayRandomEatSadWithBedAnim(1, () => Animator.BabyAnimator.PlayAnimationLoop(BabyAnimations.IdleWithBed));
            return;
        }
        // It stands still for that, or it would glide on.
        activeAction = BabyPombleAction.Busy;
        Animator.PlayHeadShakeAnimation(Think);
    }

    void OnFeed(ResidentData resident, FoodType food)
    {
        // TryFeed turns food down while this holds, so a second meal can't start during the
        // animation.
        activeAction = BabyPombleAction.Eating;
        resident.RecordFeedingDate();
        if (resident.Status is ResidentStatus.GROWN or ResidentStatus.ADULT)
        {
            OnFeedingStarted.Raise(Type);
            // Read before AddGrowProgress, which can change the status on the record.
            var before = resident.Status;
            // currentStatus isn't touched here. After a step from GROWN to ADULT the record is
            // ahead of it until AwardBirthday.
            IsAgeIncreasedAfterFeeding = resident.AddGrowProgress(UIFoodItem.GetGrowProgress(food, wasFoodAppropriate));
            if (IsAgeIncreasedAfterFeeding)
                UIHomeCanvas.HideAllFoods();
            if (before == ResidentStatus.GROWN && resident.Status == ResidentStatus.ADULT)
                grewUpAfterFeeding = true;
        }
        // Saved before the animation, so the growth is kept even if the game is closed while it
        // eats.
        GameData.SaveHomeIsland();
        FeedingTimer.OnFeedingComplete();
        if (resident.Status is ResidentStatus.GROWN or ResidentStatus.ADULT)
            AgeDisplay.Show();
    }

    void FeedBaby(ResidentData resident, FoodType food, bool isInfant)
    {
        OnFeed(resident, food);
        // The fallback pair. SetEatingEffects replaces both or neither.
        var (animation, sound) = (BabyAnimations.Eat, ActionSounds.BabyEat);
        SetEatingEffects(isInfant, food, ref animation, ref sound);
        SoundInterface.PlaySoundInterrupt(sound, Owner);
        // SetWalk sets the time scale to 2 for a creature that isn't ADULT, so it is put back
        // before eating.
        Animator.BabyAnimator.SetTimeScale(1);
        Animator.BabyAnimator.ResetTracks();
        Animator.BabyAnimator.PlayAnimation(animation, 1, Award);
    }

    void FeedAdult(ResidentData resident, FoodType food)
    {
        OnFeed(resident, food);
        SoundInterface.PlaySoundInterrupt(ActionSounds.AdultEat, Owner);
        Animator.AdultAnimator.SetTimeScale(1);
        Animator.AdultAnimator.ResetTracks();
        Animator.AdultAnimator.PlayAnimation(Animator.AdultAnimator.AnimationData.EatAnimations.GetValueOrDefault(food), false, 1, Award);
    }

    /// <summary>How a food is eaten, and what is heard. Both movements are named after the food.</summary>
    public static void SetEatingEffects(bool isInfant, FoodType food, ref BabyAnimations animation, ref ActionSounds sound)
    {
        // The bottle gives "Eat", or "EatWithBed" for an infant; a food named Apple would give
        // "EatApple" or "EatAppleWithBed". If no animation has that name, the caller's animation
        // and sound both stay.
        var name = food == FoodType.Bottle ? "Eat" : "Eat" + food;
        if (!EnumExtensions.TryParseName(isInfant ? name + "WithBed" : name, out BabyAnimations found))
            return;
        animation = found;
        sound = Foods.Of(food).Sound;
    }

    void Award()
    {
        if (currentStatus == ResidentStatus.BABY)
            AwardInfant();
        else if (IsAgeIncreasedAfterFeeding)
            AwardBirthday();
        else
        {
            ShowTaste();
            if (wasFoodAppropriate)
                Animator.PlayRandomEatHappyAnim(1, Finish);
            else
                Animator.PlayRandomEatSadAnim(1, Finish);
            // Raised when the reaction has been started. Finish comes later, as its callback.
            OnFeedingEnded.Raise(Type);
        }

        void Finish()
        {
            state = BabyPombleState.Default;
            FeedingTimer.OnFeedingComplete();
            // Think gives up during a party or manual control, so Busy is set first to let it
            // through.
            activeAction = BabyPombleAction.Busy;
            Think();
        }
    }

    void AwardInfant()
    {
        ShowTaste();
        if (wasFoodAppropriate)
            Animator.BabyAnimator.PlayRandomEatHappyWithBedAnim(1, WaitToGrow);
        else
            Animator.BabyAnimator.PlayRandomEatSadWithBedAnim(1, WaitToGrow);
        OnInfantFed.Raise(wasFoodAppropriate);
    }

    /// <summary>
    /// An infant doesn't go back to Think. activeAction is still Eating, so TryFeed refuses more
    /// food while it waits to grow.
    /// </summary>
    void WaitToGrow()
    {
        Animator.BabyAnimator.PlayAnimationLoop(BabyAnimations.IdleWithBed);
        Bubble.Appear(BabyPombleWish.Grow);
        UIHomeCanvas.HideAllFoods();
        infancy?.FinishMeal();
    }

    /// <summary>
    /// Takes the place of the taste reaction, so ShowTaste gives no diamond here. Without a party
    /// they come from BirthdayReward instead.
    /// </summary>
    void AwardBirthday()
    {
        OnAgeIncreased.Raise(Type);
        IsAgeIncreasedAfterFeeding = false;
        Animator.PlayPreGrowUpAnimation();
        // Brings currentStatus up to the record. TryFeed and Award go by this field, while the
        // Status property reads the record.
        currentStatus = ResidentStatus.ADULT;
        GameData.SaveHomeIsland();
        // A listener of OnAgeIncreased may have begun a party by now, and then the party has to
        // see to the growing up.
        if (!IsInBirthday)
            CallLater(2, GrowUpWithoutParty);
    }

    // Nobody has come to the party, so it is glad by itself and goes on with its day.
    void GrowUpWithoutParty()
    {
        TryGrowUp();
        Effects.Confetti.PlayOnce(null, Place.Position + new Vector3(0, 3, -.2f));
        for (var i = 0; i < BirthdayReward; i++)
            GiveDiamond();
        (state, activeAction) = (BabyPombleState.Default, BabyPombleAction.Busy);
        Think();
        // The foods were put away for the birthday.
        HomeCaretaker.Instance?.ReenterCurrentArea();
    }

    void ShowTaste()
    {
        SoundInterface.PlaySoundInterrupt(wasFoodAppropriate ? ActionSounds.BabyEatHappy : ActionSounds.BabyEatUnhappy, Owner);
        if (wasFoodAppropriate)
            GiveDiamond();
    }

    void GiveDiamond()
    {
        var gem = App.World.Spawn(new GemTemplate());
        gem.Place.Position = Place.Position;
        gem.Need<Gem>().Scatter(Place.Position);
        gem.Need<Gem>().SetPreferredScatterDirection(Vector3.UnitZ);
    }
}
