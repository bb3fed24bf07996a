/*
 * Plays hatching and growing up as a chain of routines. StartHatchingSequence puts the baby to bed
 * with the camera on it. GrowUp plays the change, ShowHouse or RunHome brings it to its house, and
 * once the new status is saved, StopFocusingOnHome or BringMainCharacter hands control back to the
 * player. Movement locks are taken under a type, BabyPomble or Home, and have to be released under
 * the same one.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

// How it hatches, and how it grows and moves into its house.
public sealed partial class BabyPomble
{
    /// <summary>With more creatures than this about, a grown baby runs home alone.</summary>
    const int MIN_BABIES_COUNT = 2;
    /// <summary>
    /// With WalkSpeed 4 the factor makes 12, so the run lasts 30 / 12 = 2.5 in the unit of
    /// Time.Delta.
    /// </summary>
    const float RunHomeDistance = 30, RunHomeFactor = 3;

    /// <summary>
    /// isFocusing holds from FocusOnBaby until StopFocusingOnHome, across the camera's move from
    /// baby to house. isTutorialEnabled keeps the buttons off and the player's creature locked even
    /// after that.
    /// </summary>
    bool isTutorialEnabled, isFocusing;

    public void StartHatchingSequence(bool tutorialEnabled)
    {
        // Halved first, so that the tween to 1 below has something to grow from.
        Place.LocalScale *= .5f;
        isTutorialEnabled = tutorialEnabled;
        activeAction = BabyPombleAction.Busy;
        FocusOnBaby();
        Owner.TweenScale(1, .1f).Ease(Ease.InSine);
        Effects.Shells.PlayOnce(null, Place.Position + Vector3.UnitY);
        SoundInterface.PlaySoundInterrupt(ActionSounds.HatchingPombleBorn, Owner);
        // Starts the infancy routine by way of LieInBed, so the focus and the Busy action are set
        // up before it.
        SetGrowState(ResidentStatus.BABY);
        GameData.SaveHomeIsland();
    }

    void FocusOnBaby()
    {
        isFocusing = true;
        UIButtonsController.DisableButtons();
        HomeCaretaker.DisableHomeInteraction();
        CameraController.Instance?.FocusOnTarget(Owner, false, float.PositiveInfinity, ZoomFactors.Close, lockMovement: false);
        Character.Instance?.LockMovementStrict<BabyPomble>();
    }

    /// <summary>
    /// Leaves isFocusing set on purpose: StopFocusingOnHome tests the same flag, and would return
    /// without giving the buttons back if it were cleared here.
    /// </summary>
    void StopFocusingOnBaby()
    {
        if (!isFocusing)
            return;
        CameraController.Instance?.TryStopFocusing(Owner, unlockMovement: false);
        Character.Instance?.UnlockMovementStrict<BabyPomble>();
    }

    /// <summary>
    /// With unlockMovement false the lock under Home is left to the caller. BringMainCharacter uses
    /// this and opens it once the player's creature stands still.
    /// </summary>
    void StopFocusingOnHome(bool unlockMovement)
    {
        if (!isFocusing)
            return;
        isFocusing = false;
        if (unlockMovement)
            home.OrNull()?.HidePriceTag();
        // Before the buttons come back: foods are shown only to a creature that is free.
        if (unlockMovement && !isTutorialEnabled)
            Character.Instance?.UnlockMovementStrict<Home>();
        if (!isTutorialEnabled)
            UIButtonsController.EnableButtons();
        HomeCaretaker.EnableHomeInteraction();
        if (home.OrNull() is { } house)
            CameraController.Instance?.TryStopFocusing(house.Owner, unlockMovement: false);
        HomeGiftsManager.Instance?.EnableInputEvents();
    }

    IEnumerator<Wait?> GrowUp()
    {
        hasInfantFinishedEating = false;
        canSpawnHearts = true;
        SoundInterface.PlaySoundInterrupt(ActionSounds.FeedingCharacterGrow, Owner);
        OnGrew.Raise();
        var hasGrown = false;
        Animator.BabyAnimator.PlayAnimation(BabyAnimations.Hatch, 1, () => hasGrown = true);
        // The animation's callback sets the local, and until then the routine gives each frame
        // back.
        while (!hasGrown)
            yield return null;

        HomeCaretaker.Instance?.ToggleResidentsVisibility(Type, false);
        home.OrNull()?.EnableVisuals(isAnimated: true);
        // With 2 hatched the house is always shown. With 3 it is shown only if no box is left and
        // no other creature is still in its egg or bed; otherwise the baby runs off, so that the
        // player can turn to the next one.
        if (IsNobodyWaiting() || GameData.GetHatchedBabiesCount() <= MIN_BABIES_COUNT)
            yield return StartRoutine(ShowHouse());
        else
            yield return StartRoutine(RunHome());

        // Must wait until the run is over. GROWN calls Think, which would turn Walking into
        // Thinking and end the run, and from then on UpdateBehaviour moves the creature too.
        SetGrowState(ResidentStatus.GROWN);
        GameData.SaveHomeIsland();
        AchievementsTracker.TrackAfterHatched(Type.ToString());
        HomeCaretaker.Instance?.ToggleResidentsVisibility(Type, true);
        OnInteractionEnded.Raise();
        // Goes by the count alone. With 3 hatched and nobody waiting, ShowHouse has run, yet the
        // player's creature isn't brought over.
        if (GameData.GetHatchedBabiesCount() > MIN_BABIES_COUNT)
        {
            StopFocusingOnHome(unlockMovement: true);
            yield return Yielder.Wait(2);
        }
        else
            yield return StartRoutine(BringMainCharacter());
        Bubble.Disappear();
        (state, canSpawnHearts) = (BabyPombleState.Default, false);
    }

    /// <summary>
    /// Its own record is left out, as it becomes GROWN only later in GrowUp. The three statuses
    /// form one pattern, so the type test applies to all of them.
    /// </summary>
    bool IsNobodyWaiting() =>
        GameData.GetHomeIslandBoxes().Count == 0
        && !GameData.GetHomeIslandData().GetAllResidentData().Exists(other =>
            other.ResidentType != Type && other.Status is ResidentStatus.HATCHING or ResidentStatus.WAITING_TO_HATCH or ResidentStatus.BABY);

    /// <summary>The camera goes to the house, and the creature is there already and points at it.</summary>
    IEnumerator<Wait?> ShowHouse()
    {
        // Gives up the lock under BabyPomble before the one under Home is taken.
        StopFocusingOnBaby();
        if (home.OrNull() is { } house)
        {
            CameraController.Instance?.FocusOnTarget(house.Owner, false, float.PositiveInfinity, ZoomFactors.Close, lockMovement: false);
            Character.Instance?.LockMovementStrict<Home>();
        }
        yield return Yielder.Wait(.25f);
        ArriveAtHome();
        yield return Yielder.Wait(3);
        FirstTimeVisitBehaviour.Instance?.ShowTutorialHouseHint(home);
        // Ends the sad animation that ArriveAtHome laid over the pointing.
        Animator.BabyAnimator.StopAdditionalAnimation();
    }

    void ArriveAtHome()
    {
        if (home.OrNull() is not { } house)
            return;
        Place.Position = house.InitBabyPosition;
        Bubble.Appear(BabyPombleWish.House);
        // DirectionTo can also give Straight, but pointing needs a side, so that case becomes
        // Left.
        Animator.BabyAnimator.PlayPointAnimation(DirectionTo(house.Place.Position) == FacingDirection.Right ? FacingDirection.Right : FacingDirection.Left, 3, null);
        Animator.BabyAnimator.PlayAdditionalAnimation(BabyAnimations.Sad);
    }

    /// <summary>It runs off towards its house while the player's creature waves after it.</summary>
    IEnumerator<Wait?> RunHome()
    {
        // Without a house the target is its own place and the way is zero. Normalizing that would
        // give NaN, so it is tested below, and the run ends with its first step.
        var target = home.OrNull()?.InitBabyPosition ?? Place.Position;
        var way = target - Place.Position;
        // Only the direction comes from the house. A way of (6, 0, 8) becomes (.6, 0, .8) and then
        // (18, 0, 24), so it may stop short of the house or run past it; ArriveAtHome then puts it
        // in place.
        SetWalk(Place.Position + (way == default ? default : Vector3.Normalize(way)) * RunHomeDistance, null);
        // SetWalk sets the speed back to WalkSpeed, so the factor has to come after it.
        moveVelocity *= RunHomeFactor;
        // The legs keep up with it.
        Animator.PlayWalkAnimation(DirectionTo(targetMovePosition), moveVelocity);
        if (Character.Instance is { } character)
        {
            OnBabyLeft.Raise(target.X > character.Position.X ? FacingDirection.Right : FacingDirection.Left);
            CameraController.Instance?.FocusOnTarget(character.Owner, false, float.PositiveInfinity, ZoomFactors.Close, lockMovement: false);
        }
        // UpdateBehaviour passes over a BABY, which it still is, so the steps are made here, one a
        // frame.
        while (activeAction == BabyPombleAction.Walking)
        {
            WalkStep();
            yield return null;
        }
        Character.Instance?.SetToIdle();
        Character.Instance?.UnlockMovementStrict<BabyPomble>();
        CameraController.Instance?.ResetFocusValues();
        ArriveAtHome();
    }

    IEnumerator<Wait?> BringMainCharacter()
    {
        if (Character.Instance is not { } character)
            yield break;
        MoveMainCharToBaby(teleport: false);
        CameraController.Instance?.ResetFocusValues(keepTarget: true);
        character.OnCharacterInPosition.Add(Arrived);
        // Also ends when the character is gone, which would otherwise never become idle.
        while (character.IsAlive() && character.CurrentState != Character.CharacterState.STATE_IDLE)
            yield return null;
        if (!isTutorialEnabled)
            character.UnlockMovementStrict<Home>();

        void Arrived()
        {
            // Takes itself off the signal, so a later walk of the character doesn't end the focus
            // again.
            character.OnCharacterInPosition.Remove(Arrived);
            StopFocusingOnHome(unlockMovement: false);
        }
    }

    /// <summary>Brings the player's creature next to the house.</summary>
    public void MoveMainCharToBaby(bool teleport)
    {
        if (Character.Instance is not { } character || home.OrNull() is not { } house)
            return;
        // A house position of (10, 0, 5) gives (6.6, 0, 3).
        var target = house.InitBabyPosition + mainCharPosOffset;
        if (teleport)
            character.Place.Position = target;
        else
        {
            character.MoveOutOfScreen(Place.Position);
            character.GoToPosition(target);
        }
    }
}
