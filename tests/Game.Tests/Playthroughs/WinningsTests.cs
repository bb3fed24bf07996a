/*
 * Drives the whole game through HomeRun, wins diamonds or food, stops the game right afterwards
 * and checks what a fresh start finds in the saved data. The diamonds test prepares and saves a
 * home, opens the scene, lets Win play one way of earning, then kills and reopens the game. The
 * film test closes an ad page early or late, by button or by restart. The food test reads the
 * saved data again after the kill. Dispose ends the one game that a test holds.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>What the player has won is there again, also when the game was killed a moment later.</summary>
public sealed class WinningsTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    public enum Way { Meal, Birthday, AreaGift, Ad, FoundDiamond }

    [Theory]
    [InlineData(Way.Meal, 1)]
    [InlineData(Way.Birthday, 1)]
    [InlineData(Way.AreaGift, 3)]
    [InlineData(Way.Ad, 5)]
    [InlineData(Way.FoundDiamond, 1)]
    public void Diamonds_are_saved_before_they_fly(Way way, int won)
    {
        HomeRun.MoveIn(PombyType.Zebra);
        // Brings the zebra so near to adulthood that the single apple of Win completes it. Without
        // this, as in the Meal case, the same apple earns a diamond but no new stage.
        if (way == Way.Birthday)
            GameData.GetResidentData(PombyType.Zebra).AddGrowProgress(20);
        GameData.SaveHomeIsland();
        GeneralDataManager.Instance.UnlockFoodType(FoodType.Apple);
        game.Settle(house: 2, diamonds: 10);
        game.Teach(TutorialTypes.SwitchChar);
        Lumoria.SavedData.Save();
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        game.Run(1);

        Win(way);
        // The bar still shows the old 10, which proves that the kill comes before the flying
        // diamonds arrive. Only the saved number can then account for 10 + won, for example 13
        // after the area gift.
        Assert.Equal("10", UIDiamondBar.Instance!.Text.Text);
        game.Kill();
        Assert.Equal(10 + won, game.Diamonds);

        // The same diamonds can't be won a second time.
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        // The gift is gone only if it was this run's way of winning; in the other cases it must
        // still wait. The next line holds the same for the found diamond.
        Assert.Equal(way != Way.AreaGift, game.IsThere("Gift desert"));
        Assert.Equal(way != Way.FoundDiamond, game.IsThere("InitialDiamond"));
        Assert.Equal(way == Way.Birthday, HomeRun.StageOf(PombyType.Zebra) == ResidentStatus.ADULT);
    }

    void Win(Way way)
    {
        switch (way)
        {
            case Way.Meal or Way.Birthday:
                game.Feed(PombyType.Zebra, FoodType.Apple);
                break;
            case Way.AreaGift:
                game.Player.Place.Position = game.Find("Gift desert").Place.Position - new System.Numerics.Vector3(5, 0, 0);
                game.Run(2);
                game.Tap("Gift desert");
                break;
            case Way.Ad:
                game.Tap("Diamonds/plus");
                game.Run(1);
                game.Tap("Watch");
                game.WatchAd();
                break;
            case Way.FoundDiamond:
                game.Player.Place.Position = game.Find("InitialDiamond").Place.Position;
                // Waits for the recorded collection instead of a fixed time, so the kill follows
                // at once.
                game.RunUntil(GameData.WasInitialDiamondCollected);
                break;
        }
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(false, false)]
    public void A_film_that_was_watched_to_its_end_pays_however_it_is_closed(bool isOver, bool withTheGame)
    {
        HomeRun.MoveIn(PombyType.Zebra);
        game.Settle(house: 2, diamonds: 10);
        game.Teach(TutorialTypes.SwitchChar);
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        game.Run(1);
        game.Tap("Diamonds/plus");
        game.Run(1);
        game.Tap("Watch");
        // The page must exist before its button is compared. For isOver false this is met while
        // the done button is still hidden, so the film is left early.
        game.RunUntil(() => game.App.World.FindFirst<TestAdsReferences>() is { } film && film.DoneButton.Owner.IsActive == isOver);
        game.Run(.5f);
        // The done button is never tapped: a finished film has to pay 5 on top of 10 even through
        // the close button or a restart.
        if (withTheGame)
            game.Restart();
        else
            game.Tap(game.App.World.FindFirst<TestAdsReferences>()!.CloseButton.Owner);
        game.Run(1);
        Assert.Equal(isOver ? 15 : 10, game.Diamonds);
    }

    [Fact]
    public void A_food_is_saved_before_its_box_is_empty()
    {
        game.Settle(house: 2, diamonds: 0);
        GameData.CreateHomeGiftBoxData(new(Island.Jungle, FoodType.Apple), default);
        GameData.SaveHomeIsland();
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        game.Player.Place.Position = game.Find("HomeGiftBox").Place.Position - new System.Numerics.Vector3(5, 0, 0);
        game.Run(2);
        game.Tap("HomeGiftBox");
        game.Run(1);
        game.Tap("Dark");
        game.Run(3);
        // The food is the last thing in the gift, after two diamonds.
        game.Tap(game.App.World.FindAll<GiftAwardUI>().Last().Owner);
        game.Kill();
        // Loads the saved data anew, so the checks below don't rest on what the killed game held
        // in memory.
        Lumoria.SavedData.Init();
        Assert.True(GeneralDataManager.Instance.IsFoodUnlocked(FoodType.Apple));
        // The box must have given up its food in the same save, or the apple could be taken again.
        Assert.False(GameData.GetHomeIslandBoxes()[0].IslandGiftData.GiveFood);
    }
}
