using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

public sealed class GiftTests : IDisposable
{
    readonly GameRun game = new();

    /// <summary>Starts a home island where the player has been before, with one box on it.</summary>
    HomeGiftBoxData OpenHomeWith(IslandGiftData gift)
    {
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Intro);
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Hub);
        var box = GameData.CreateHomeGiftBoxData(gift, Vector3.Zero);
        GameData.SaveHomeIsland();
        game.Open(Scenes.Home);
        game.Run(6);
        // A few steps from the dock to the nests.
        game.Tap(new Vector2(60, 380));
        game.Run(5);
        return box;
    }

    void Unwrap()
    {
        game.RunUntil(() => game.Find("HomeGiftBox").Need<HomeGiftBox>().IsReadyToOpen);
        game.Tap("HomeGiftBox");
        game.Run(1);
        game.Tap("Dark");
        game.Run(2);
    }

    [Fact]
    public void A_gift_hands_out_all_that_is_in_it_and_is_gone()
    {
        var gift = new IslandGiftData("Jungle", Island.Jungle, 0) { DiamondsCount = 2, EggSkinName = "Giraffe" };
        OpenHomeWith(gift);
        var diamonds = GameData.GetWalletData().diamondCount;
        Unwrap();
        game.Tap("Award");
        game.Run(1);
        game.Tap("Award egg");
        Assert.Equal(diamonds + 1, GameData.GetWalletData().diamondCount);
        game.Run(1);
        game.Tap("Award");
        game.Run(2);
        Assert.Equal(diamonds + 2, GameData.GetWalletData().diamondCount);
        Assert.Empty(GameData.GetHomeIslandBoxes());
    }

    public void Dispose() => game.Dispose();
}
