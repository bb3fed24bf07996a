using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Starts the home island: nests, gifts and houses are there before the creature comes.</summary>
public sealed class HomeIslandManager : IslandStart
{
    /// <summary>From the creature to where diamonds won in a mini-game appear: far enough for the player to see them fly to it.</summary>
    static readonly Vector3 InFrontOfCreature = new(0, .5f, -5);

    public required HomeCaretaker HomeCaretaker { get; init; }
    public required EggHatchManager HatchManager { get; init; }
    public required HomeGiftsManager GiftsManager { get; init; }
    public required HomeDressupHolder DressupHolder { get; init; }
    public required IslandBirthdayController BirthdayController { get; init; }

    protected override void SetUp()
    {
        var board = HatcheryBoardController.Instance!;
        HatchManager.Init();
        GiftsManager.Init();
        HomeCaretaker.InitHomeAreas();
        MainChar.Init();
        DressupHolder.InitActivities();
        if (MainChar.IsAbleToReceiveItems)
        {
            HatchManager.PrepareToReceiveGoods(MainChar.ItemsBag);
            MainChar.OnEnableAfterSpawn.Add(HomeCaretaker.GivePermissionToReceiveEggs);
            if (HomeDressupHolder.HasNews)
                HatchManager.OnGoodsShown.Add(DressupHolder.FocusOnDressupGift);
        }
        else if (HomeDressupHolder.HasNews)
            MainChar.OnEnableAfterSpawn.Add(DressupHolder.FocusOnDressupGift);
        else
            MainChar.OnEnableAfterSpawn.Add(board.ShowSwitchCharTutorial);
        HomeCaretaker.InitResidents();
        SpawnMiniGameReward();
        // The board can't call a resident that celebrates or eats.
        BirthdayController.OnBirthdayStart.Add(board.DisableAnimalButtons);
        BirthdayController.OnBirthdayEnd.Add(board.EnableAllButtons);
        BabyPomble.OnFeedingStarted.Add(board.DisableAnimalButton);
        BabyPomble.OnFeedingEnded.Add(board.EnableAnimalButton);
        foreach (var house in HomeCaretaker.Houses)
        {
            house.OnHomeUpgraded.Add(board.CheckForHouseConstructionNotif);
            house.OnHouseConstructionStart.Add(board.CheckForHouseConstructionNotif);
        }
    }

    /// <summary>Shows the diamonds won in a mini-game once the curtain is open. The wallet has had them since they were won.</summary>
    public void SpawnMiniGameReward()
    {
        // The game was begun on another island, which shows its diamonds when the creature is back there.
        if (TempDataManager.Instance.CurrentActivityState is not null)
            return;
        var (tower, theatre) = (JumperData.Instance, SpotCorrectData.Instance);
        var count = tower.IsSuccess ? tower.RewardCount : theatre.DiamondsToSpawn;
        (tower.IsSuccess, tower.RewardCount, theatre.DiamondsToSpawn) = (false, 0, 0);
        if (count == 0)
            return;
        Wallet.Instance?.Expect(count);
        MainChar.OnEnableAfterSpawn.Add(() => LoadingCanvas.WhenOpen(this, () => Gem.Spill(count, MainChar.Position + InFrontOfCreature)));
    }
}
