using Zindlewood.Engine;

namespace Zindle;

public enum HouseInteriorState { Feeding = 0, Dressup = 1, Customization = 2 }

/// <summary>Something that is done on the platform: the button that begins it, the ring around that button meanwhile, and the board.</summary>
public sealed record PlatformWork(AnimatableButton Button, Image ActiveIndicator, HidableUIElement Board);

/// <summary>
/// A visit to a friend at home. It is fed, gets what makes it special, and can become the creature that the player walks as.
/// </summary>
public sealed class HouseInteriorController : Component, IAppEvents
{
    const float StateTransitionDelay = .5f, InitCameraSize = 3.5f, ZoomSeconds = 1.5f;

    HouseInteriorState state;
    bool stateSwitchInProgress, hasMet;
    Routine? showingOff;

    public required InteriorStage Stage { get; init; }
    public required InteriorCompany Company { get; init; }
    public required InteriorMeals Meals { get; init; }
    public required TraitDisplay Traits { get; init; }
    public required TraitsUIController TraitsUI { get; init; }
    public required PombyAgeDisplay AgeDisplay { get; init; }
    public required IReadOnlyDictionary<HouseInteriorState, PlatformWork> Work { get; init; }
    public required HouseDressupController Dressup { get; init; }
    public required AnimatableButton BackBtn { get; init; }
    public required AnimatableButton DoneBtn { get; init; }
    public required MainCharSwitch Switch { get; init; }
    public required InteriorLesson Lesson { get; init; }

    FakeAnimal HouseChar => Stage.HouseChar;

    protected override void OnCreated()
    {
        UIButtonsController.HideFor(this);
        if (GameData.GetHomeIslandData().FindOrAddHouse(TempDataManager.Instance.EnteredHouseId) is not { } house)
            return;
        hasMet = true;
        Stage.Resident = Traits.Resident = house.ResidentData;
        Dressup.SetCharData(house.ResidentData);
        TraitsUI.SetCharData(house.ResidentData);
        Listen();
    }

    void Listen()
    {
        Meals.OnBegan.Add(HideButtons);
        Meals.OnOver.Add(OnMealOver);
        // What the meal has brought is saved: the player may leave its party, until the diamond counter comes where the button is.
        AgeDisplay.OnAgeIncreased.Add(BackBtn.Show);
        Meals.BirthdayController.OnBirthdayComplete.Add(BackBtn.Hide);
        TraitsUI.OnTraitSelected.Add(OnTraitSelected);
        TraitsUI.OnTraitCleared.Add(OnTraitCleared);
        Traits.OnSignClick.Add(ShowNames);
        Dressup.OnItemApplied.Add(OnDressupItemSelected);
        foreach (var (work, parts) in Work)
            parts.Button.AddTriggerAction(() => SwitchTo(work));
        BackBtn.AddTriggerAction(ShowSceneTransitionScreen);
        DoneBtn.AddTriggerAction(OnDone);
        Switch.ChangeCharBtn.AddTriggerAction(OnCharSwitch);
        UIDiamondAddBtn.Shown?.OnClick.Add(() => PopupGetDiamonds.OfferToWallet(Owner.Name));
    }

    protected override void OnStarted()
    {
        LoadingCanvas.DisableOverlay();
        if (!hasMet)
        {
            Log.Error($"House {TempDataManager.Instance.EnteredHouseId} has no room");
            LoadHubIsland();
            return;
        }
        Company.InviteMainChar();
        Stage.OnAspectChange();
        Company.InitCorrectAgeAnimal();
        AgeDisplay.Init(Stage.Resident);
        foreach (var button in (ReadOnlySpan<AnimatableButton>)[DoneBtn, Switch.ChangeCharBtn, Work[HouseInteriorState.Dressup].Button])
            button.HideImmediately();
        OnStateStarted(HouseInteriorState.Feeding);
        if (Lesson.IsOn)
            Lesson.BeginTutorial(HouseChar);
        var camera = Stage.MainCamera;
        // The window may get another shape meanwhile.
        Owner.TweenValue(InitCameraSize / Stage.CameraSize, 1, ZoomSeconds, share => camera.OrthographicSize = Stage.CameraSize * share).Ease(Ease.OutSine);
    }

    void ShowButtons()
    {
        BackBtn.Show();
        Lesson.TryShowWayOut();
        foreach (var (work, parts) in Work)
            if (work != HouseInteriorState.Dressup || Stage.IsPombyAdult)
                parts.Button.Show();
        Switch.TryShowButton();
    }

    // A player who left the room during a meal would lose what the meal brings.
    void HideButtons()
    {
        BackBtn.Hide();
        Lesson.StopPointing();
        foreach (var work in Work.Values)
            work.Button.Hide();
        Switch.HideButton();
    }

    void OnMealOver(bool wasBirthday)
    {
        if (!wasBirthday)
        {
            ShowButtons();
            return;
        }
        if (Lesson.IsOn)
            Lesson.End();
        OnStateStarted(HouseInteriorState.Feeding);
    }

    void OnStateStarted(HouseInteriorState started)
    {
        if (started != HouseInteriorState.Feeding)
        {
            UI.EnableUI();
            Work[started].Board.Show();
            return;
        }
        // During the lesson the friend doesn't stroll, so that its mouth stays where the hand points.
        if (!Lesson.IsOn)
            Stage.StartIdleRoutine();
        Meals.ShowFood();
        HouseChar.TryShowThoughtBubble();
        ShowButtons();
        AgeDisplay.Show();
        UI.DisableUI();
    }

    /// <returns>Seconds until the next thing can begin.</returns>
    float OnStateEnded(HouseInteriorState ended, HouseInteriorState next)
    {
        foreach (var (work, parts) in Work)
            parts.ActiveIndicator.Owner.SetActive(work == next);
        if (ended != HouseInteriorState.Feeding)
        {
            Work[ended].Board.Hide();
            // The back button comes where the diamond counter is now.
            if (next == HouseInteriorState.Feeding)
                UI.DisableUI();
            return 0;
        }
        Meals.HideFood();
        BackBtn.Hide();
        Lesson.StopPointing();
        AgeDisplay.Hide();
        Switch.HideButton();
        HouseChar.HideThoughtBubble();
        return Stage.StopIdleRoutine(isOwnerReturning: true);
    }

    /// <summary>A second press on the same button ends what the first one has begun.</summary>
    void SwitchTo(HouseInteriorState next)
    {
        if (stateSwitchInProgress)
            return;
        if (state == next)
            OnDone();
        else
            StartRoutine(SwitchState(next));
    }

    /// <summary>Answers a tap on the name board: opens the board of traits, at the names.</summary>
    void ShowNames(PointerEvent finger)
    {
        if (state != HouseInteriorState.Customization)
            Work[HouseInteriorState.Customization].Button.OnPointerClick(finger);
        TraitsUI.OnCategorySelected(TraitTypes.Name);
    }

    void OnDone()
    {
        if (stateSwitchInProgress || state == HouseInteriorState.Feeding)
            return;
        GameData.SaveHomeIsland();
        StartRoutine(SwitchState(HouseInteriorState.Feeding));
        Stage.JumpDownFromPlatform();
        DoneBtn.Hide();
    }

    IEnumerator<Wait?> SwitchState(HouseInteriorState next)
    {
        stateSwitchInProgress = true;
        var before = state;
        yield return Yielder.Wait(OnStateEnded(before, next));
        if (before == HouseInteriorState.Feeding)
            Stage.JumpOnPlatform(DoneBtn.Show);
        state = next;
        yield return Yielder.Wait(StateTransitionDelay);
        OnStateStarted(next);
        yield return Yielder.Wait(StateTransitionDelay);
        stateSwitchInProgress = false;
    }

    void OnTraitSelected(PombyTraitData trait)
    {
        Traits.OnTraitSelected(trait);
        if (state != HouseInteriorState.Customization)
        {
            // The friend gets back what it had before, maybe several traits at once: it shows them off together.
            showingOff ??= LoadingCanvas.WhenOpen(this, ShowOff);
            return;
        }
        GameData.SaveHomeIsland();
        LikeTraits();
    }

    void ShowOff()
    {
        if (state == HouseInteriorState.Feeding && !stateSwitchInProgress && !HouseChar.IsEating)
            LikeTraits();
    }

    void LikeTraits()
    {
        Stage.TryPlayVisitorReaction(forcePlay: false);
        HouseChar.ResetAdditionalTrack();
        HouseChar.PlayReactionAnimation(playSound: true);
        SoundInterface.PlaySoundOneShot(UISounds.ClickUnlockedEggParticles);
    }

    void OnTraitCleared(TraitTypes type)
    {
        Traits.OnTraitCleared(type);
        GameData.SaveHomeIsland();
    }

    void OnDressupItemSelected()
    {
        HouseChar.SetEmptyAnim();
        Stage.TryPlayVisitorReaction(forcePlay: false);
    }

    void OnCharSwitch()
    {
        if (!stateSwitchInProgress)
            Switch.OnCharSwitch();
    }

    void ShowSceneTransitionScreen()
    {
        // A food that is still on its way would be eaten for nothing.
        Meals.HideFood();
        LoadingCanvas.ChangeBehind(Island.Jungle, LoadHubIsland);
    }

    void LoadHubIsland()
    {
        Lesson.StopPointing();
        GameData.SaveHomeIsland();
        SceneLoader.LoadSceneSimple(Scenes.Home);
    }

    public void Save() => GameData.SaveHomeIsland();
}
