using Zindlewood.Engine;

namespace Zindle;

/// <summary>Starts the home island: everything else waits for its turn here.</summary>
public sealed class HomeIslandManager : Component
{
    public required HomeCaretaker HomeCaretaker { get; init; }
    public required EggHatchManager HatchManager { get; init; }
    public required HomeGiftsManager GiftsManager { get; init; }
    public required Character MainChar { get; init; }
    public required EntrancesController Entrances { get; init; }

    protected override void OnCreated() => TempDataManager.Instance.CurrentIsland = Island.Home;

    protected override void OnStarted()
    {
        var board = HatcheryBoardController.Instance;
        FirstGame.Begin();
        Entrances.Init();
        HatchManager.Init();
        GiftsManager.Init();
        HomeCaretaker.InitHomeAreas();
        MainChar.Init();
        if (MainChar.ItemsBag.HasEggs || MainChar.ItemsBag.HasGifts)
        {
            HatchManager.PrepareToReceiveGoods(MainChar.ItemsBag);
            StartRoutine(DisableEggInteraction());
            HatchManager.OnGoodsShown.Add(EnableEggInteraction);
        }
        else if (board is not null)
            MainChar.OnEnableAfterSpawn.Add(board.ShowSwitchCharTutorial);
        HomeCaretaker.InitResidents();
        MainChar.FinishUnboarding();
        LoadingCanvas.DisableOverlay();
        if (board is null)
            return;
        // Whoever eats can't be called from the board.
        BabyPomble.OnFeedingStarted.Add(board.DisableAnimalButton);
        BabyPomble.OnFeedingEnded.Add(board.EnableAnimalButton);
        foreach (var house in HomeCaretaker.Houses)
        {
            house.OnHomeUpgraded.Add(board.CheckForHouseConstructionNotif);
            house.OnHouseConstructionStart.Add(board.CheckForHouseConstructionNotif);
        }
    }

    // A frame later all saved eggs are there to hear it.
    IEnumerator<Wait?> DisableEggInteraction()
    {
        yield return null;
        HomeCaretaker.ToggleEggInteraction(false);
    }

    void EnableEggInteraction()
    {
        if (FirstTimeVisitBehaviour.Instance is null)
            HomeCaretaker.ToggleEggInteraction(true);
    }
}
