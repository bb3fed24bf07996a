/*
 * Turns the state of a place into its figure, sign, plate and answer to a tap. Update calls
 * ApplyState once currentState differs from previousState, and SetStateAccordingToData may call it
 * at once. Each state installs its own click method as the sole listener of OnClick; that method
 * plays the effects and raises the signal meant for the board. While an egg hatches, a routine
 * writes the time on the plate and at zero moves the place on to Ready.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>How each stage of life looks on the board, and what a tap on it does.</summary>
public sealed partial class HatcheryBoardChar
{
    const string Egg = "egg", Baby = "baby", Adult = "adult";
    const string UnlockedIdleNoBasket = "idleNoBasket", UnlockedReadyToHatch = "readyBasket";
    /// <summary>
    /// Greet returns babies and adults alike to IdlePomble, which works because both idle names are
    /// the same; if one changes, Greet has to choose between them.
    /// </summary>
    const string IdlePomble = "idle", HappyHatched = "happyJump", IdleAdultPomble = "idle", HappyAdultPomble = "happy";
    const string BuilderClothes = "BuilderClothes", UiBuilderSkin = "BuilderClothesUI";
    const float ScaleForBaby = .9f, ScaleForAdult = .7f;
    const float EggPulsateScaleMultiplier = 1.3f, EggPulsateTime = .15f;

    /// <summary>Eggs that are still to be found are pale.</summary>
    static readonly Tint LockedColor = Tint.Hex("8f9cc0").WithAlpha(.55f);

    Routine? timerRoutine;

    void ApplyState()
    {
        // Marks the state as drawn. Without this, Update would apply it again in each frame.
        previousState = currentState;
        // A countdown left over from the earlier state would otherwise run on and, at its end,
        // overwrite the new state with Ready.
        StopTimerRoutine();
        BlankEgg.SetActive(currentState == HatcheryBookSlotState.Locked);
        switch (currentState)
        {
            case HatcheryBookSlotState.Locked:
                ShowFigure(Egg, null, 1, LockedColor);
                // The zebra's egg is the first one to be looked for.
                ShowSign(Kind == PombyType.Zebra && !HatcheryBoardController.IsHubLeft);
                OnClick.Only(ClickLocked);
                break;
            case HatcheryBookSlotState.Obtained:
                ShowFigure(Egg, UnlockedIdleNoBasket, 1, Tint.White);
                ShowSign(false);
                OnClick.Only(ClickObtained);
                break;
            case HatcheryBookSlotState.Hatching:
                ShowFigure(Egg, UnlockedIdleNoBasket, 1, Tint.White);
                ShowSign(false);
                InitTimerRoutine();
                OnClick.Only(ClickHatching);
                break;
            case HatcheryBookSlotState.Ready:
                ShowFigure(Egg, UnlockedReadyToHatch, 1, Tint.White);
                // Has to follow ShowFigure, which loads the skeleton whose slots are changed here.
                LeaveNest();
                ShowSign(HatcheryBoardController.IsHubLeft);
                OnClick.Only(ClickReady);
                break;
            case HatcheryBookSlotState.Baby:
                ShowFigure(Baby, IdlePomble, ScaleForBaby, Tint.White);
                // Also after ShowFigure, because the builder's clothes are added to the skin set
                // there.
                ShowHouse();
                OnClick.Only(ClickBaby);
                break;
            case HatcheryBookSlotState.Adult:
                ShowFigure(Adult, IdleAdultPomble, ScaleForAdult, Tint.White);
                ShowSign(false);
                Crown.SwingIdly();
                OnClick.Only(ClickAdult);
                break;
        }
        // Hatching is left out of both branches: its countdown owns the plate, and hiding it here
        // would take the time away.
        if (currentState is HatcheryBookSlotState.Baby or HatcheryBookSlotState.Adult)
            ShowName();
        else if (currentState != HatcheryBookSlotState.Hatching)
            Plate.Hide();
    }

    /// <summary>
    /// Loads the skeleton with the skin named after the creature, then clears it before the new
    /// movement starts. Without an animation, as for a locked egg, none is started.
    /// </summary>
    void ShowFigure(string skeleton, string? animation, float scale, Tint tint)
    {
        SpineUI.ChangeSkeletonData(SkeletonData.Load(skeleton), Kind.ToString());
        SpineUI.Skeleton.ClearAll();
        if (animation is not null)
            SpineUI.PlayAnimationSimple(0, animation, true);
        // Being busy outweighs the tint of the state: an inactive locked egg gets inactiveColor,
        // not the pale LockedColor.
        SpineUI.SetColor(buttonData is { IsActive: true } ? tint : inactiveColor);
        Pivot.Place.LocalScale = new(scale);
    }

    /// <summary>Shows the egg without its nest, as it stands on a shelf, and with the cracks of one that is ready.</summary>
    void LeaveNest()
    {
        SpineUI.Skeleton.FixSlot("basket-back", "none");
        SpineUI.Skeleton.FixSlot("basket-front", "none");
        SpineUI.Skeleton.FixSlot("cracks", "crack2");
    }

    void ShowSign(bool show)
    {
        if (show)
        {
            NotificationSign.Appear();
            NotificationSign.BeginPulsating();
        }
        else
        {
            NotificationSign.StopPulsating();
            NotificationSign.Disappear();
        }
    }

    /// <summary>A baby whose house is being built wears a helmet; a sign calls when there is something to do.</summary>
    void ShowHouse()
    {
        if (!GameData.GetHouseData(Kind, out var house))
        {
            ShowSign(false);
            return;
        }
        // Before the hub has been left no sign shows, whatever the house needs. After that, a free
        // plot, a house waiting for its upgrade or a finished building time is enough.
        ShowSign(HatcheryBoardController.IsHubLeft && (HatcheryBoardController.IsPlotFree(house) || house.Status == HouseStatus.WaitingToBeUpgraded || HatcheryBoardController.IsBuildingOver(house)));
        // Combines the creature's present skin with the clothes in a new one, since setting the
        // clothes alone would lose the creature's own look.
        if (house.Status is HouseStatus.BeingBuilt or HouseStatus.WaitingToBeUpgraded)
            SpineUI.SetSkin(new Skin(UiBuilderSkin).Add(SpineUI.Skeleton.Skin).Add(SpineUI.Skeleton.Data.FindSkin(BuilderClothes)));
    }

    void ShowName()
    {
        // A missing creature, an empty name and the default name all count as unnamed and hide the
        // plate.
        var name = Data?.GetTrait(TraitTypes.Name);
        if (string.IsNullOrEmpty(name) || name == Config.DEFAULT_CHAR_NAME)
            Plate.Hide();
        else
            Plate.ShowName(name);
    }

    /// <summary>Begins the countdown again, for example after the wait was shortened.</summary>
    public void InitTimerRoutine()
    {
        // Callers from outside may come at any time, so this does nothing for another state or an
        // inactive object.
        if (currentState != HatcheryBookSlotState.Hatching || !Owner.IsActive)
            return;
        // Two countdowns at once would both write on the plate and both finish the egg.
        StopTimerRoutine();
        timerRoutine = StartRoutine(CountDown());
    }

    public void StopTimerRoutine()
    {
        StopRoutine(timerRoutine);
        timerRoutine = null;
    }

    /// <inheritdoc cref="CountingTimer.GetTimeString"/>
    public static string GetTimeString(int seconds) => CountingTimer.GetTimeString(seconds);

    /// <summary>
    /// Looks at the remaining time in each frame, but writes on the plate only when the second
    /// changes. If the time is already up, the loop is skipped and the egg is ready straight away.
    /// </summary>
    IEnumerator<Wait?> CountDown()
    {
        if (Data is not { } resident)
            yield break;
        // Starting from 0 makes the first pass write, as the loop only runs with at least 1 second
        // left.
        for (var shown = 0; resident.SecondsRemaining is > 0 and var seconds; shown = seconds)
        {
            // Shows one second less than remains, so that the last one reads as zero: 61 left
            // gives the text for 60, and 1 left the text for 0.
            if (seconds != shown)
                Plate.ShowTime(GetTimeString(seconds - 1));
            yield return null;
        }
        // The routine is about to end by itself, so ApplyState should find nothing to stop.
        timerRoutine = null;
        resident.SetStatus(ResidentStatus.WAITING_TO_HATCH);
        // Only the state is set here. Update notices the difference and calls ApplyState, which
        // brings the cracked egg and its click method.
        currentState = HatcheryBookSlotState.Ready;
    }

    void ClickLocked()
    {
        Pulsate();
        OnLockedEggClick.Raise(Kind, Kind.ToString());
        SoundInterface.PlaySoundOneShot(UISounds.ClickLockedEgg);
    }

    void ClickObtained()
    {
        Pulsate();
        OnObtainedEggClick.Raise();
    }

    void ClickHatching()
    {
        Pulsate();
        OnHatchingEggClick.Raise(Kind, this);
    }

    void ClickReady()
    {
        Pulsate();
        OnReadyToHatchEggClick.Raise(Kind);
    }

    void ClickBaby()
    {
        ThrowStars();
        Greet();
        OnBabyClick.Raise(Kind);
    }

    /// <summary>The figure shows that it likes a tap, also while its creature is too busy to be called.</summary>
    public void Greet()
    {
        // Unlike ClickAdult, this neither moves the crown nor raises a signal.
        SpineUI.PlayAnimationOneShot(0, currentState == HatcheryBookSlotState.Adult ? HappyAdultPomble : HappyHatched, IdlePomble, true, 0, null);
        SoundInterface.PlayRandomPombleVoice(null, isBaby: true);
    }

    void ClickAdult()
    {
        ThrowStars();
        // SwingIdly goes along as the callback, so that the crown takes up its idle swing again
        // after the jump below.
        SpineUI.PlayAnimationOneShot(0, HappyAdultPomble, IdleAdultPomble, true, 0, Crown.SwingIdly);
        Crown.Jump();
        OnAdultClick.Raise(Kind, this);
        SoundInterface.PlayRandomPombleVoice(null, isBaby: true);
    }

    void ThrowStars()
    {
        ClickParticles.Play();
        SoundInterface.PlaySoundOneShot(UISounds.ClickUnlockedEggParticles);
    }

    void Pulsate()
    {
        // A quick second tap drops the tween still running, so that two of them don't pull at the
        // scale together.
        Owner.CancelTweens();
        ThrowStars();
        SoundInterface.PlaySoundOneShot(UISounds.ClickUnlockedEggUp);
        // Both sizes come from initScale and not from the present scale, so repeated taps can't
        // make the egg grow. It swells to 1.3 times its size in 0.3, then shrinks back in 0.15.
        Owner.TweenScale(initScale * EggPulsateScaleMultiplier, EggPulsateTime * 2).Ease(Ease.OutBack).OnComplete(() =>
        {
            SoundInterface.PlaySoundOneShot(UISounds.ClickUnlockedEggDown);
            Owner.TweenScale(initScale, EggPulsateTime).Ease(Ease.InCubic);
        });
    }
}
