using Zindlewood.Engine;

namespace Zindle;

/// <summary>What a tap on a place of the board does. Away from home it mostly shows the way there.</summary>
public sealed partial class HatcheryBoardController
{
    IReadOnlyDictionary<Island, IslandRewardsDataHolder> islandRewards = IslandRewardsConfig.All;

    /// <summary>Raised when a tap on an egg that is in the bag has closed the board.</summary>
    public readonly Signal OnObtainedEggClick = new();

    /// <summary>Tells the board what can be won on the islands. Until then it goes by the game's own table.</summary>
    [Asleep]
    public void SetIslandRewardsData(IReadOnlyDictionary<Island, IslandRewardsDataHolder> rewards) => islandRewards = rewards;

    void TryFocusOnBaby(PombyType type)
    {
        if (isTutorialActive)
            return;
        if (HomeCaretaker.Instance is not { } home)
        {
            PointAtPortal();
            return;
        }
        home.MoveMainCharacterToBaby(type);
        StartRoutine(CloseDelayed(DelayOnBabyFocus));
    }

    /// <summary>Closes the board and points a finger at the portal button, the way home. Without that button the board stays open.</summary>
    void PointAtPortal() => PointAt(ButtonTypes.Portal, false);

    /// <summary>
    /// Closes the board, and then points a finger at a button until the player does something. At the map button it taps only
    /// once, because that one shows a mark of its own.
    /// </summary>
    void PointAt(ButtonTypes button, bool flipX)
    {
        var times = button == ButtonTypes.TransitionMap ? 1 : -1;
        if (UIButtonsController.Instance is not { } hud)
            return;
        // A lesson that has begun behind the board needs the hand for its own button.
        if (Hold.IsIslandKeptBy(hud))
            StartRoutine(CloseDelayed(DelayOnBabyFocus));
        else if (hud.TryShowButtonHint(button, DelayOnBabyFocus + MoveSeconds, times, flipX))
            StartRoutine(CloseFor(hud, hud.Buttons[button]));
    }

    /// <summary>Closes the board for a button that it points at. If the buttons don't come back then, because a gift is being opened, for one, this button goes, too.</summary>
    IEnumerator<Wait?> CloseFor(UIButtonsController hud, UIButtonBase button)
    {
        yield return StartRoutine(CloseDelayed(DelayOnBabyFocus));
        yield return moving;
        // In a lesson, a single button is all that the player has.
        if (!hud.IsHidden || Hold.IsIslandKeptBy(hud))
            yield break;
        hud.DestroyHint();
        button.Hide();
    }

    void TryBeginEggHatchingSequence(PombyType type)
    {
        if (isTutorialActive)
            return;
        if (HomeCaretaker.Instance is not { } home)
        {
            PointAtPortal();
            return;
        }
        Close();
        home.BeginEggHatchingSequence(type);
    }

    void TryShowEggTimerSpeedUpPopup(PombyType type, HatcheryBoardChar boardChar)
    {
        if (!isTutorialActive)
            PopupController.Instance?.ShowPopupSpeedUpEgg(GameData.GetResidentData(type), OnClosed);

        void OnClosed()
        {
            boardChar.InitTimerRoutine();
            if (HomeCaretaker.Instance is { } home)
                home.UpdateEggTimerData(type);
            else
                GameData.SaveHomeIsland();
        }
    }

    void TrySpawnPortal()
    {
        if (isTutorialActive || !TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Portal))
            return;
        Close();
        OnObtainedEggClick.Raise();
    }

    void TrySwitchMainChar(PombyType type, HatcheryBoardChar boardChar)
    {
        var player = GameData.GetPlayerData();
        if (type == player.MainCharType)
            return;
        if (HomeCaretaker.Instance is { } home)
        {
            boardChar.ToggleMainCharAssets(true, true);
            BoardChars[0].ToggleMainCharAssets(false, true);
            home.ToggleResident(player.MainCharType, true);
            home.ToggleResident(type, false);
            player.MainCharType = type;
            GameData.SetPlayerData(player);
            GameData.SaveCharacter();
            Character.Instance?.ReinitializeSkin();
            StartRoutine(CloseDelayed(DelayOnCharSwitch));
        }
        else
            PointAtPortal();
        CompleteSwitchCharTutorial();
    }

    /// <summary>Remembers which egg the player wants and shows where to go for it.</summary>
    void TryShowLockedEggHint(PombyType typeForHint, string name)
    {
        if (isTutorialActive)
            return;
        if (!IsHubLeft)
        {
            CloseAndShowUI();
            return;
        }
        // No egg was tapped, but a resident that is busy eating or celebrating.
        if (GameData.GetResidentData(typeForHint).IsKnown)
        {
            BoardChars.FirstOrDefault(place => place.Data?.ResidentType == typeForHint)?.Greet();
            return;
        }
        var homeType = HomeConfig.GetResidentHomeType(typeForHint);
        if (homeType == HomeType.DailyBonus)
            return;
        var island = HomeConfig.ConvertHomeToIslandType(homeType);
        var isAtHome = HomeCaretaker.Instance is not null;
        var rewards = islandRewards.GetValueOrDefault(island);
        if (rewards?.IsRewardAvailable(typeForHint) == false)
        {
            if (!isAtHome)
                PointAtPortal();
            return;
        }
        HintsDataManager.Instance.LockedEggHint = (typeForHint, island);
        var current = TempDataManager.Instance.CurrentIsland;
        if (isAtHome)
            PointAt(ButtonTypes.TransitionMap, false);
        else if (current == island)
            PointAt(ButtonTypes.TreasureMap, true);
        else if (!LeadsMapElsewhere(rewards, typeForHint, current))
            PointAtPortal();
    }

    /// <summary>Whether the treasure map that is open on this island leads to something other than the egg. The player is to find that first.</summary>
    static bool LeadsMapElsewhere(IslandRewardsDataHolder? rewards, PombyType type, Island current) =>
        rewards is not null
        && GeneralDataManager.Instance.IsTreasureMapActiveInIsland(current)
        && rewards.TryGetActivityIdentifier(type, out var activity)
        && activity != GeneralDataManager.Instance.TreasureMapActivity(current);

    /// <summary>Teaches the player to change the main creature, once there is another grown one.</summary>
    public void ShowSwitchCharTutorial()
    {
        var tutorials = TutorialDataManager.Instance;
        if (tutorials.IsTutorialCompleted(TutorialTypes.SwitchChar) || !tutorials.IsTutorialCompleted(TutorialTypes.Interior) || GameData.GetAdultsCount() <= 1)
            return;
        if (!UIButtonsController.ShowHatcheryButtonHint())
            return;
        isTutorialActive = true;
        tutorials.SetTutorialActive(TutorialTypes.SwitchChar, true);
    }

    void CompleteSwitchCharTutorial()
    {
        var tutorials = TutorialDataManager.Instance;
        if (!isTutorialActive || tutorials.IsTutorialCompleted(TutorialTypes.SwitchChar))
            return;
        tutorials.SetTutorialCompleted(TutorialTypes.SwitchChar);
        EndSwitchCharTutorial();
    }

    void EndSwitchCharTutorial()
    {
        isTutorialActive = false;
        TempDataManager.Instance.IsShowingSwitchCharHint = false;
        TutorialDataManager.Instance.SetTutorialActive(TutorialTypes.SwitchChar, false);
    }
}
