using System.Diagnostics.CodeAnalysis;
using Zindlewood.Engine;

namespace Zindle;

// Areas and their foods, and what others ask of the houses.
public sealed partial class HomeCaretaker
{
    public static HomeType GetCurrentAccessType => Instance?.ActiveAreaType is HomeType.Jungle or HomeType.Desert or HomeType.Ice ? Instance.ActiveAreaType : HomeType.Any;

    /// <summary>Shows the foods of the area again after the HUD was away.</summary>
    public static void ShowFoodIfBabiesPresent() => Instance?.SetCurrentArea(Instance.ActiveAreaType);
    public static void DisableHomeInteraction() => Instance?.DisableAndHideHomeHints();
    public static void EnableHomeInteraction() => Instance?.AllowInteractionAndHints();

    public void SetCurrentArea(HomeType type)
    {
        ActiveAreaType = type;
        TryShowFoodItems(ChooseTable());
        OnPresentAreaChanged.Raise();
    }

    /// <summary>Whose foods are offered: those of the area, or of a neighbour in sight who wishes for some while nobody here eats.</summary>
    HomeType ChooseTable() =>
        CanAnybodyEat(ActiveAreaType) ? ActiveAreaType : BabyHolder.Items.FirstOrDefault(IsSeenWishing)?.House?.HomeType ?? ActiveAreaType;

    static bool IsSeenWishing(BabyPomble resident) =>
        resident is { IsGone: false, IsRunning: true, IsHungry: true } && Camera.Main?.Sees(resident.Place.Position) == true;

    /// <summary>Neighbours come into sight, get hungry and have enough while the creature stays in its area.</summary>
    void FollowWishes()
    {
        const float LookAgainAfter = .5f;
        untilLook -= Time.Delta;
        if (untilLook > 0)
            return;
        untilLook = LookAgainAfter;
        if (UIButtonsController.Instance is { IsHidden: false } && ChooseTable() is var table && table != servedArea)
            TryShowFoodItems(table);
    }

    public void ReenterCurrentArea() => HomeAreas.FirstOrDefault(area => area.Type == ActiveAreaType)?.ReenterAreaEnter();

    /// <summary>Shows what can be eaten here when there is somebody to eat it and nothing else is going on.</summary>
    public void TryShowFoodItems(HomeType type)
    {
        // The player can't do anything else before a newborn has eaten, so nobody takes its foods away.
        if (BabyHolder.Items.Any(static baby => baby.IsAlive() && baby.IsWaitingForFirstMeal))
            return;
        servedArea = type;
        var canFeed = CanAnybodyEat(type)
            && !TutorialDataManager.Instance.IsTutorialActive(TutorialTypes.SwitchChar)
            // Wherever somebody celebrates, nobody else eats.
            && !BirthdayInProgress(HomeType.Any)
            && !TempDataManager.Instance.IsShowingDressUpGiftSequence
            && Character.Instance?.CurrentState is not (Character.CharacterState.STATE_LOCKED or Character.CharacterState.STATE_GETTING_TO_POSITION);
        if (canFeed)
            UIHomeCanvas.ShowFoodByHomeType(type, true);
        else
            UIHomeCanvas.HideAllFoods();
    }

    bool CanAnybodyEat(HomeType type) => IsAnyHungryResidentPresent(type) && !(type == HomeType.Main && GameData.GetPlayerData().MainCharType == PombyType.Black);

    public bool IsAnyHungryResidentPresent(HomeType type) =>
        Houses.Any(house => house.HomeType == type && house.IsResidentPresent && house.CurrentStatus == HouseStatus.UpgradeFinished);

    /// <summary>Whether somebody who lives in an area celebrates.</summary>
    public bool BirthdayInProgress(HomeType type) => Houses.Any(house => (type == HomeType.Any || house.HomeType == type) && house.BirthdayInProgress);

    public void OnHomeUpgraded(HomeType type)
    {
        if (type == ActiveAreaType)
            TryShowFoodItems(type);
    }

    public void SpawnResident(string skinName, bool isDailyEgg)
    {
        foreach (var house in Houses)
            house.BeginHatchingResident(skinName, isDailyEgg);
    }

    public static bool IsBabyFound(PombyType type) => GameData.GetResidentData(type).IsKnown;
    public static bool IsBabyFound(string skin) => GameData.GetResidentData(skin).IsKnown;

    public Home? GetOwnedHouse(PombyType owner)
    {
        var number = HomeConfig.GetHouseNumber(owner);
        return Houses.FirstOrDefault(house => house.Number == number);
    }

    public void ToggleEggInteraction(bool toggle)
    {
        foreach (var egg in EggsHolder.Items)
            if (egg.IsAlive())
                egg.ToggleInteraction(toggle);
    }

    public void DisableAndHideHomeHints()
    {
        foreach (var house in Houses)
        {
            house.DisablePointerEvents();
            house.DisableShowingHints();
        }
    }

    public void AllowInteractionAndHints()
    {
        foreach (var house in Houses)
        {
            house.AllowPointerEvents();
            house.AllowShowingHints();
        }
    }

    public void ToggleResidentsVisibility(PombyType skinToIgnore, bool isVisible)
    {
        foreach (var house in Houses)
            if (house.IsResidentPresent && house.ResidentType != skinToIgnore)
                house.TryToggleResidentVisibility(isVisible);
    }

    public void ToggleResident(PombyType type, bool isEnabled)
    {
        if (TryGetBabyPomble(type, out var baby))
            baby.ToggleObject(isEnabled);
    }

    public bool TryGetBabyPomble(PombyType type, [NotNullWhen(true)] out BabyPomble? baby) =>
        (baby = BabyHolder.Items.FirstOrDefault(baby => baby.IsAlive() && baby.Type == type)) is not null;

    public bool TryGetEgg(PombyType type, [NotNullWhen(true)] out Egg? egg) =>
        (egg = EggsHolder.Items.FirstOrDefault(egg => egg.IsAlive() && egg.Type == type)) is not null;

    public void MoveMainCharacterToBaby(PombyType type)
    {
        if (TryGetBabyPomble(type, out var baby))
            StartRoutine(LookAtBaby(baby));
    }

    IEnumerator<Wait?> LookAtBaby(BabyPomble baby)
    {
        using var hold = new Hold(this, Control.Creature);
        baby.MoveMainCharToBaby(teleport: true);
        yield return CameraController.Instance?.LookAt(baby.Owner, ZoomFactors.Close, FOCUS_ON_BABY_DURATION);
    }

    public void BeginEggHatchingSequence(PombyType type)
    {
        if (!TryGetEgg(type, out var egg))
            return;
        Character.Instance?.Place.Position = egg.Place.Position;
        egg.BeginHatching();
    }

    public void UpdateEggTimerData(PombyType type)
    {
        if (TryGetEgg(type, out var egg))
            egg.UpdateEggTimerData();
    }
}
