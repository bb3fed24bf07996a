using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shows a mark on the board's button while an egg is ready or a house waits for the player.</summary>
public sealed partial class HatcheryBoardController
{
    const float UntilHidden = -1;

    readonly HashSet<PombyType> readyToHatchEggs = [];
    Routine? watching;

    HatcheryBoardButton? BoardButton { get => field.OrNull(); set; }

    /// <summary>True once the player has been out to find more eggs; before that, marks would only distract.</summary>
    internal static bool IsHubLeft => TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.HubToExplotation);

    /// <summary>From then on this button of the HUD opens the board and bears its mark.</summary>
    public void SetBoardButton(HatcheryBoardButton button)
    {
        if (BoardButton == button)
            return;
        ReleaseBoardButton();
        BoardButton = button;
        button.AddTriggerAction(Open);
        CollectReadyEggs();
        CheckForHouseConstructionNotif();
        StopRoutine(watching);
        watching = StartRoutine(WatchHome());
    }

    void ReleaseBoardButton()
    {
        BoardButton?.RemoveTriggerAction(Open);
        BoardButton?.HideNotification();
        BoardButton = null;
    }

    /// <summary>From then on the button's mark follows the eggs.</summary>
    public void RegisterEggEvents()
    {
        UnregisterEggEvents();
        ResidentData.OnHatchReady.Add(AddReadyToHatchEgg);
        ResidentData.OnHatchCompleted.Add(RemoveReadyToHatchEgg);
    }

    public void UnregisterEggEvents()
    {
        ResidentData.OnHatchReady.Remove(AddReadyToHatchEgg);
        ResidentData.OnHatchCompleted.Remove(RemoveReadyToHatchEgg);
    }

    void CollectReadyEggs()
    {
        foreach (var house in GameData.GetHomeIslandData().HousesData)
            if (IsReady(house.ResidentData))
                AddReadyToHatchEgg(house.ResidentData.ResidentType);
    }

    /// <summary>Away from home the status of an egg isn't updated, so its countdown is read, too.</summary>
    static bool IsReady(ResidentData egg) =>
        egg.Status == ResidentStatus.WAITING_TO_HATCH || egg.Status == ResidentStatus.HATCHING && egg.SecondsRemaining <= 0;

    void AddReadyToHatchEgg(PombyType type)
    {
        if (BoardButton is { } button && readyToHatchEggs.Add(type))
            button.ShowNotification(UntilHidden);
    }

    void RemoveReadyToHatchEgg(PombyType type)
    {
        if (BoardButton is { } button && readyToHatchEggs.Remove(type) && readyToHatchEggs.Count == 0)
            button.HideNotification();
    }

    /// <summary>Shows the mark when a house waits for its last tap, and hides it when no egg is ready either.</summary>
    public void CheckForHouseConstructionNotif(HomeType homeType = HomeType.Any)
    {
        if (BoardButton is not { } button || !IsHubLeft)
            return;
        if (GameData.GetHomeIslandData().HousesData.Exists(static house => house.Status == HouseStatus.WaitingToBeUpgraded))
            button.ShowNotification(UntilHidden);
        else if (readyToHatchEggs.Count == 0)
            button.HideNotification();
    }

    /// <summary>Eggs and building sites go on while the player is abroad, so the records are looked at once a second.</summary>
    IEnumerator<Wait?> WatchHome()
    {
        while (true)
        {
            yield return Yielder.Wait(1);
            CollectReadyEggs();
            if (BoardButton is { } button && IsHubLeft && AwaitsOwner())
                button.ShowNotification(UntilHidden);
        }
    }

    static bool AwaitsOwner()
    {
        foreach (var house in GameData.GetHomeIslandData().HousesData)
            if (IsPlotFree(house) || IsBuildingOver(house) || house.Status == HouseStatus.WaitingToBeUpgraded)
                return true;
        return false;
    }

    /// <summary>Whether the player can begin this house now: he is at home, its creature has grown, and nothing is built yet.</summary>
    internal static bool IsPlotFree(HouseData house) =>
        TempDataManager.Instance.CurrentIsland == Island.Home && house.Status == HouseStatus.Uncomplete && house.ResidentData.Status == ResidentStatus.GROWN;

    internal static bool IsBuildingOver(HouseData house) =>
        house.Status == HouseStatus.BeingBuilt && house.GetTimeStamp().AddSeconds(house.GetDuration()) <= RecordDate.Now;
}
