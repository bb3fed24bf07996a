using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum HouseInteriorState { Feeding = 0, Dressup = 1, Customization = 2 }

/// <summary>Something that is done on the platform: the button that begins it, the ring around that button meanwhile, and the board.</summary>
public sealed record PlatformWork(AnimatableButton Button, Image ActiveIndicator, HidableUIElement Board);

/// <summary>
/// A visit to a friend at home. It is fed and has its birthdays, gets what makes it special, and can become the creature
/// that the player walks as.
/// </summary>
public sealed class HouseInteriorController : Component, IAppEvents
{
    const float STATE_TRANSITION_DELAY = .5f, INIT_CAMERA_SIZE = 3.5f, ZoomSeconds = 1.5f;

    /// <summary>A child swells so much before an adult stands in its place.</summary>
    const float GrowingScale = 1.42f, GrowingSeconds = .25f, GrownAfter = .1f, DressedAfter = .16f;

    static readonly Vector3 growUpFXOffset = new(0, 2.25f, -.5f);

    HouseInteriorState state;
    bool stateSwitchInProgress, adultInitComplete, isCelebrating, hasMet;

    public required InteriorStage Stage { get; init; }
    public required TraitDisplay Traits { get; init; }
    public required TraitsUIController TraitsUI { get; init; }
    public required PombyAgeDisplay AgeDisplay { get; init; }
    public required BirthdayController BirthdayController { get; init; }
    public required IReadOnlyDictionary<HouseInteriorState, PlatformWork> Work { get; init; }
    public required HouseDressupController Dressup { get; init; }
    public required AnimatableButton BackBtn { get; init; }
    public required AnimatableButton DoneBtn { get; init; }
    public required MainCharSwitch Switch { get; init; }
    public required InteriorLesson Lesson { get; init; }

    ResidentData Resident => Stage.Resident;
    FakeAnimal HouseChar => Stage.HouseChar;
    static PombyType MainCharType => GameData.GetPlayerData().MainCharType;

    protected override void OnCreated()
    {
        UIButtonsController.HideFor(this);
        if (GameData.GetHomeIslandData().FindOrAddHouse(TempDataManager.Instance.EnteredHouseId) is not { } house)
            return;
        hasMet = true;
        Stage.Resident = house.ResidentData;
        Traits.Resident = Resident;
        TraitsUI.SetCharData(Resident);
        Dressup.HouseOwnerData = Resident;
        Listen();
    }

    void Listen()
    {
        foreach (var animal in (ReadOnlySpan<FakeAnimal>)[Stage.HouseCharAdult, Stage.HouseCharBaby])
        {
            animal.OnPombyEatStart.Add(OnPombyEatStart);
            animal.OnPombyEatEnd.Add(OnPombyEatEnd);
        }
        foreach (var food in UIHomeCanvas.Instance?.FoodItems ?? [])
        {
            food.OnClick.Add(AwaitFood);
            food.OnReturnToInitialPos.Add(GoOnStrolling);
        }
        TraitsUI.OnTraitSelected.Add(OnTraitSelected);
        TraitsUI.OnTraitCleared.Add(Traits.OnTraitCleared);
        Traits.OnSignClick.Add(ShowNames);
        Dressup.OnItemApplied.Add(OnDressupItemSelected);
        foreach (var (work, parts) in Work)
            parts.Button.AddTriggerAction(() => SwitchTo(work));
        BackBtn.AddTriggerAction(ShowSceneTransitionScreen);
        DoneBtn.AddTriggerAction(OnDone);
        Switch.ChangeCharBtn.AddTriggerAction(OnCharSwitch);
        BirthdayController.OnPombySpawned.Add(OnNewPombySpawned);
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
        InviteMainChar();
        Stage.OnAspectChange();
        InitCorrectAgeAnimal();
        AgeDisplay.Init(Resident);
        foreach (var button in (ReadOnlySpan<AnimatableButton>)[DoneBtn, Switch.ChangeCharBtn, Work[HouseInteriorState.Dressup].Button])
            button.HideImmediately();
        OnStateStarted(HouseInteriorState.Feeding);
        if (Lesson.IsOn)
            Lesson.BeginTutorial(HouseChar);
        var camera = Stage.MainCamera;
        Owner.TweenValue(INIT_CAMERA_SIZE, Stage.CameraSize, ZoomSeconds, size => camera.OrthographicSize = size).Ease(Ease.OutSine);
    }

    /// <summary>The creature that the player came as visits its friend, unless it lives here itself.</summary>
    void InviteMainChar()
    {
        if (Stage.VisitorChar is not { } visitor)
            return;
        if (Resident.ResidentType == MainCharType)
        {
            visitor.Owner.Destroy();
            Stage.VisitorChar = null;
            return;
        }
        visitor.Init(GameData.GetResidentData(MainCharType), BirthdayController.SoundController, canUpdateHungerTimer: false);
        Dress(visitor, MainCharType);
        visitor.PlayIdleAnim();
    }

    static void Dress(FakeAnimal animal, PombyType type) => CustomizationSkinsManager.Instance.SetCustomizationSkinOrDefault(type, animal.SkeletonAnimation);

    /// <summary>Shows the figure that fits the friend's age; who has just grown up is dressed for it.</summary>
    void InitCorrectAgeAnimal()
    {
        if (adultInitComplete)
            return;
        adultInitComplete = Stage.IsPombyAdult;
        Stage.HouseCharBaby.Owner.SetActive(!adultInitComplete);
        Stage.HouseCharAdult.Owner.SetActive(adultInitComplete);
        HouseChar.Init(Resident, BirthdayController.SoundController, canUpdateHungerTimer: true);
        if (adultInitComplete)
            Dressup.InitSkin();
        HouseChar.PlayIdleAnim();
    }

    void ShowFriendButtons()
    {
        foreach (var (work, parts) in Work)
            if (work != HouseInteriorState.Dressup || Stage.IsPombyAdult)
                parts.Button.Show();
        Switch.TryShowButton();
    }

    void HideFriendButtons()
    {
        foreach (var work in Work.Values)
            work.Button.Hide();
        Switch.ChangeCharBtn.Hide();
    }

    void OnStateStarted(HouseInteriorState started)
    {
        if (started != HouseInteriorState.Feeding)
        {
            UI.EnableUI();
            Work[started].Board.Show();
            return;
        }
        // Whoever gives his first meal finds the mouth where the hand points.
        if (!Lesson.IsOn || adultInitComplete)
            Stage.StartIdleRoutine();
        ShowFood();
        HouseChar.TryShowThoughtBubble();
        ShowFriendButtons();
        BackBtn.Show();
        AgeDisplay.Show();
        UI.DisableUI();
    }

    void ShowFood()
    {
        if (Resident.ResidentType == PombyType.Black)
            UIHomeCanvas.Instance?.ShowRandomFoodItems(!Stage.IsPombyAdult, showLastRandomItems: true);
        else
            UIHomeCanvas.ShowFoodByHomeType(TempDataManager.Instance.EnteredHouseType, !Stage.IsPombyAdult);
    }

    /// <returns>Seconds until the next thing can begin.</returns>
    float OnStateEnded(HouseInteriorState ended, HouseInteriorState next)
    {
        foreach (var (work, parts) in Work)
            parts.ActiveIndicator.Owner.SetActive(work == next);
        if (ended != HouseInteriorState.Feeding)
        {
            Work[ended].Board.Hide();
            return 0;
        }
        UIHomeCanvas.HideAllFoods();
        BackBtn.Hide();
        Lesson.StopPointing();
        AgeDisplay.Hide();
        Switch.ChangeCharBtn.Hide();
        HouseChar.HideThoughtBubble();
        return Stage.StopIdleRoutine(isOwnerReturning: true);
    }

    /// <summary>The button of what is being done ends it.</summary>
    void SwitchTo(HouseInteriorState next)
    {
        if (stateSwitchInProgress)
            return;
        if (state == next)
            OnDone();
        else
            StartRoutine(SwitchState(next));
    }

    /// <summary>A tap on the name board is one on the button that leads to the names.</summary>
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
        yield return Wait.Seconds(OnStateEnded(before, next));
        if (before == HouseInteriorState.Feeding)
            Stage.JumpOnPlatform(DoneBtn.Show);
        state = next;
        yield return Wait.Seconds(STATE_TRANSITION_DELAY);
        OnStateStarted(next);
        yield return Wait.Seconds(STATE_TRANSITION_DELAY);
        stateSwitchInProgress = false;
    }

    /// <summary>Nobody runs away from what he is given.</summary>
    void AwaitFood()
    {
        if (HouseChar.IsEating)
            return;
        Stage.StopIdleRoutine(isOwnerReturning: false);
        HouseChar.PlayIdleAnim();
        HouseChar.TryShowThoughtBubble();
    }

    void GoOnStrolling()
    {
        if (state == HouseInteriorState.Feeding && !stateSwitchInProgress && !Lesson.IsOn && !isCelebrating && !HouseChar.IsEating)
            Stage.StartIdleRoutine();
    }

    void OnPombyEatStart()
    {
        Lesson.StopPointing();
        Stage.StopIdleRoutine(isOwnerReturning: false);
        // Whoever left now would lose the meal.
        BackBtn.Hide();
        HideFriendButtons();
    }

    void OnPombyEatEnd(bool grewUp)
    {
        if (grewUp)
        {
            // Whatever happens to the party, its diamonds are the player's.
            Wallet.Instance?.WinDiamonds(Resident.BirthdayReward);
            GameData.SaveHomeIsland();
            StartRoutine(CelebrateBirthday());
            return;
        }
        GameData.SaveHomeIsland();
        AgeDisplay.UpdateDisplay(Resident.ProgressToNextAge);
        Stage.TryPlayVisitorReaction(forcePlay: true);
        Stage.StartIdleRoutine();
        HouseChar.PlayReactionToFoodAnimation();
        BackBtn.Show();
        ShowFriendButtons();
    }

    IEnumerator<Wait?> CelebrateBirthday()
    {
        isCelebrating = true;
        UIHomeCanvas.HideAllFoods();
        BackBtn.Hide();
        Stage.ReturnVisitorToInitialPosition();
        var (baby, adult) = (Stage.HouseCharBaby, Stage.HouseCharAdult);
        if (baby.Owner.IsActive)
        {
            adult.Place.Position = baby.Place.Position;
            baby.PlayPreGrowUpAnimation();
        }
        else
            adult.PlayIdleAnim();
        var isOlder = AgeDisplay.OnAgeIncreased.Next();
        AgeDisplay.UpdateDisplay(Resident.ProgressToNextAge);
        yield return isOlder;

        if (Lesson.IsOn)
            Lesson.Complete();
        baby.Owner.TweenScale(GrowingScale, GrowingSeconds).Ease(Ease.OutBack);
        yield return Wait.Seconds(GrownAfter);
        if (!adultInitComplete)
        {
            Effects.Burst.PlayOnce(null, HouseChar.Place.Position + growUpFXOffset, 1.5f);
            yield return Wait.Seconds(DressedAfter);
        }
        InitCorrectAgeAnimal();
        yield return Wait.Seconds(Stage.ReturnOwner());

        var isOver = BirthdayController.OnBirthdayComplete.Next();
        var visitor = Stage.VisitorChar;
        BirthdayController.StartBirthday(Resident.Age, adult, visitor, Resident.ResidentType, visitor?.PombyType ?? PombyType.None);
        yield return isOver;
        if (Wallet.Instance is { } wallet)
            yield return StartRoutine(wallet.CountInOneByOne(Resident.BirthdayReward));
        isCelebrating = false;
        OnBirthdayComplete();
    }

    /// <summary>Guests come as they are dressed.</summary>
    static void OnNewPombySpawned(FakeAnimal guest)
    {
        if (guest.Age > 0)
            Dress(guest, guest.PombyType);
    }

    void OnBirthdayComplete()
    {
        if (Lesson.IsOn)
            Lesson.ActivateButtons(true);
        OnStateStarted(HouseInteriorState.Feeding);
        if (Lesson.IsOn)
            Lesson.End();
    }

    void OnTraitSelected(PombyTraitData trait)
    {
        Traits.OnTraitSelected(trait);
        // What it has had before is only shown.
        if (state != HouseInteriorState.Customization)
            return;
        Stage.TryPlayVisitorReaction(forcePlay: false);
        HouseChar.ResetAdditionalTrack();
        HouseChar.PlayReactionAnimation(playSound: true);
        SoundInterface.PlaySoundOneShot(UISounds.ClickUnlockedEggParticles);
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

    void ShowSceneTransitionScreen() => LoadingCanvas.ChangeBehind(Island.Jungle, LoadHubIsland);

    void LoadHubIsland()
    {
        Lesson.StopPointing();
        GameData.SaveHomeIsland();
        SceneLoader.LoadSceneSimple(Scenes.Home);
    }

    public void OnPaused(bool isPaused)
    {
        if (isPaused)
            GameData.SaveHomeIsland();
    }

    public void OnQuit() => GameData.SaveHomeIsland();
}
