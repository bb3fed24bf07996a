/*
 * Checks that eggs, boxes and diamonds are neither lost nor doubled when the game is closed,
 * killed or unable to write a record, and how eggs and clocks behave at home. The tests settle a
 * saved game through the shared HomeRun, fill the basket or the wallet, open Home and let time
 * run. A failing disk is played by a folder that stands under the name of the file to be written.
 * Kill then shows which values had reached the disk, so a value from before has to be read ahead
 * of it.
 */
using Lumoria;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>What happens at home to the eggs and boxes that the creature has found on the islands.</summary>
public sealed class DropOffTests : IDisposable
{
    /// <summary>When a file couldn't be saved, the game has tried again by then.</summary>
    const float TryAgain = 20;

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Home and basket are counted together, so the sum stays the same while a box changes place.
    /// With two boxes, 1 means a loss and 3 a copy.
    /// </summary>
    static int Boxes => GameData.GetHomeIslandBoxes().Count + GameData.GetCarryingItemsData().boxes.Count;

    [Fact]
    public void Nothing_gets_lost_whenever_the_game_is_closed()
    {
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        HomeRun.Carry(2, PombyType.Zebra, PombyType.Giraffe);
        // Closes the game a little later each time, from the arrival of the ship until everything lies in its place.
        for (var seconds = 1f; GameData.GetCarryingItemsData().TotalItems > 0 || seconds < 10; seconds += .9f)
        {
            // The loop ends only when the basket is empty and seconds has reached 10. It would go
            // on for good if the goods never landed, so 20 is the limit.
            Assert.True(seconds < 20, "The goods stay in the basket");
            game.Open(Scenes.Home);
            game.Run(seconds);
            game.Restart();
            Assert.Equal(2, Boxes);
            // The comparisons bind tighter than ^, so exactly one side has to hold: an egg known
            // at home and still carried gives true ^ true, an egg in neither place false ^ false,
            // and both fail.
            Assert.All([PombyType.Zebra, PombyType.Giraffe], egg =>
                Assert.True(HomeRun.StageOf(egg) != ResidentStatus.NOT_YET_FOUND ^ GameData.GetCarryingEggData(egg) is not null, $"The egg of {egg} is gone or there twice"));
        }
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        Assert.True(game.IsThere("Egg_Zebra") && game.IsThere("Egg_Giraffe"));
    }

    [Fact]
    public void Goods_stay_in_the_basket_while_home_can_not_be_saved()
    {
        game.Expect(nameof(HomeIslandData));
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        HomeRun.Carry(1, PombyType.Zebra);
        // Home is the largest record: on a full disk there may still be room for the others.
        var noRoom = Directory.CreateDirectory(Path.Combine(game.Folder, "HomeIslandData_saved.json.new"));
        game.Open(Scenes.Home);
        game.Run(12);
        // In play the basket is empty, yet home could not be written. After Kill the box and the
        // egg, 2 items, have to be back in it, else they would exist nowhere.
        Assert.Equal(0, GameData.GetCarryingItemsData().TotalItems);
        game.Kill();
        Assert.Equal(2, GameData.GetCarryingItemsData().TotalItems);
        noRoom.Delete();
    }

    [Fact]
    public void Diamonds_from_home_are_saved_as_soon_as_home_can_be_saved_again()
    {
        game.Expect(nameof(HomeIslandData));
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        game.Open(Scenes.Home);
        var noRoom = Directory.CreateDirectory(Path.Combine(game.Folder, "HomeIslandData_saved.json.new"));
        // This save meets the folder and fails, so the diamonds below are won while home is still
        // unsaved. The second call, with the folder gone, has to bring them to the disk too.
        GameData.SaveHomeIsland();
        Wallet.WinDiamonds(3);
        noRoom.Delete();
        GameData.SaveHomeIsland();
        var diamonds = game.Diamonds;
        game.Kill();
        Assert.Equal(diamonds, game.Diamonds);
    }

    [Theory]
    [InlineData(nameof(AchievementData))]
    [InlineData(nameof(CharacterData))]
    public void A_record_that_can_not_be_saved_costs_no_diamonds(string record)
    {
        game.Expect(record);
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        game.Open(Scenes.Home);
        Directory.CreateDirectory(Path.Combine(game.Folder, $"{record}_saved.json.new"));
        GameData.SaveAchievements();
        GameData.SaveCharacter();
        Wallet.WinDiamonds(3);
        var diamonds = game.Diamonds;
        game.Kill();
        Assert.Equal(diamonds, game.Diamonds);
    }

    [Fact]
    public void What_can_not_be_saved_is_not_paid()
    {
        const int Diamonds = 9, Price = 5;
        game.Expect("saved_data");
        game.Settle(game.InFrontOf("start"), Diamonds);
        GeneralDataManager.Instance.UnlockTrait("Red");
        // Of all files, this one needs most room.
        var noRoom = Directory.CreateDirectory(Path.Combine(game.Folder, "saved_data_temp.json"));
        BuyTrait();
        game.Kill();
        SavedData.Init();
        // Trait and price stand or fall together: in play the wallet showed 9 - 5 = 4, but with
        // the trait unsaved the restart gives back all 9, and Blue is locked.
        Assert.Equal((false, Diamonds), (GeneralDataManager.Instance.IsTraitUnlocked("Blue"), game.Diamonds));
        // The second purchase also starts with the folder in place. It is removed only afterwards,
        // so a later try has to save the trait, and 4 diamonds remain after the last Kill.
        BuyTrait();
        noRoom.Delete();
        game.Run(TryAgain);
        // On a busy computer, the price is settled only when the wallet is saved again.
        game.App.Files.Finish(TimeSpan.FromSeconds(10));
        GameData.SaveWallet();
        game.Kill();
        SavedData.Init();
        Assert.Equal((true, Diamonds - Price), (GeneralDataManager.Instance.IsTraitUnlocked("Blue"), game.Diamonds));

        // Runs long enough for a new try to fall within the call, and expects the wallet to show
        // the lower sum in play even though the trait could not be saved.
        void BuyTrait()
        {
            game.Open(Scenes.Home);
            GeneralDataManager.Instance.UnlockTrait("Blue");
            Wallet.Instance!.SpendDiamonds(Price);
            game.Run(TryAgain);
            Assert.Equal(Diamonds - Price, game.Diamonds);
        }
    }

    [Fact]
    public void A_price_is_not_settled_while_another_program_holds_what_was_bought()
    {
        const int Diamonds = 9, Price = 5;
        game.Expect("saved_data");
        game.Settle(game.InFrontOf("start"), Diamonds);
        GeneralDataManager.Instance.UnlockTrait("Red");
        game.Open(Scenes.Home);
        // A folder in its place keeps the game waiting as long as a file that is held.
        var store = Path.Combine(game.Folder, "saved_data.json");
        // The old content, in which Blue is still locked, is kept in memory and written back
        // before Kill, as if the other program had let go of the file unchanged.
        var content = File.ReadAllBytes(store);
        File.Delete(store);
        var held = Directory.CreateDirectory(store);
        GeneralDataManager.Instance.UnlockTrait("Blue");
        Wallet.Instance!.SpendDiamonds(Price);
        while (game.App.HasFailedToSave)
            game.Frames(1);
        // A diamond won after the purchase sets the wallet to 5 in play. The restart has to keep
        // this one and drop the price: 9 + 1 = 10.
        Wallet.WinDiamonds(1);
        game.App.Files.Finish(TimeSpan.FromSeconds(10));
        held.Delete();
        File.WriteAllBytes(store, content);
        game.Kill();
        SavedData.Init();
        Assert.Equal((false, Diamonds + 1), (GeneralDataManager.Instance.IsTraitUnlocked("Blue"), game.Diamonds));
    }

    [Fact]
    public void Goods_without_a_place_stay_in_the_basket_and_the_player_is_free()
    {
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        HomeRun.Carry(1, PombyType.Zebra);
        // Makes one gift box for each entry in the hatch row, so that neither the carried box nor
        // the egg finds a free place.
        foreach (var _ in game.App.Resources.Get<Map>("maps/home")!.Row("hatch"))
            GameData.CreateHomeGiftBoxData(new("Jungle", Island.Jungle, 6000), default);
        GameData.SaveHomeIsland();
        game.Open(Scenes.Home);
        game.Run(3);
        game.WaitForFreedom();
        Assert.Equal(2, GameData.GetCarryingItemsData().TotalItems);
        var before = game.Player.Position;
        game.Tap(new System.Numerics.Vector2(300, 300));
        game.Run(1);
        Assert.NotEqual(before, game.Player.Position);
    }

    [Fact]
    public void Clocks_leave_the_eggs_behind_them_in_sight()
    {
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        PombyType[] eggs = [PombyType.Zebra, PombyType.JungleFlower, PombyType.CactusFluff, PombyType.PinkyHeart, PombyType.FluffyCloudybear];
        HomeRun.Carry(1, eggs);
        game.Open(Scenes.Home);
        game.Run(3);
        game.WaitForFreedom();
        game.Run(2);
        var nests = eggs.Select(egg => game.Find($"Egg_{egg}").Place.Position).ToList();
        foreach (var clock in eggs.Select(egg => game.Find($"Egg_{egg}/Countdown")).Append(game.App.World.FindAll<HomeGiftBox>().Single().BoxTimer.Owner))
        {
            var thing = clock.Parent!.Place.Position;
            // A nest counts as behind a thing when its Z is more than 1 greater and its X less
            // than 2 away. For a thing at Z 4, a nest at Z 6 is checked and one at 4.5 is not.
            Assert.All(nests.Where(nest => nest.Z > thing.Z + 1 && MathF.Abs(nest.X - thing.X) < 2), nest =>
                Assert.True(HomeRun.PointOfGround(clock.Place.Position).Y < HomeRun.PointOfGround(nest).Y, $"The clock of {clock.Parent.Name} covers an egg"));
        }
    }

    [Theory]
    [InlineData(ResidentStatus.WAITING_TO_HATCH)]
    [InlineData(ResidentStatus.HATCHING)]
    public void Of_two_eggs_only_the_tapped_one_asks_for_more_taps(ResidentStatus other)
    {
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        HomeRun.MoveIn(PombyType.Giraffe, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        HomeRun.MoveIn(PombyType.Zebra, other, HouseStatus.Uncomplete);
        game.Open(Scenes.Home);
        game.WalkToEgg(PombyType.Giraffe);
        game.Tap("Egg_Giraffe");
        // Here Zebra is told to wait only after the tap on Giraffe, while in the other case it was
        // ready before. It must not glow in either.
        if (other == ResidentStatus.HATCHING)
            HomeRun.EggOf(PombyType.Zebra)!.WaitForHatch();
        game.Run(2);
        Assert.Equal(("woven", "bright"), Looks(PombyType.Giraffe));
        Assert.Equal(("woven", "none"), Looks(PombyType.Zebra));
        game.RunUntil(() => game.IsThere("UIHint/finger/figure"), atMost: 4, "a hand that shows what to tap");
        game.Hatch(PombyType.Giraffe);

        (string Basket, string Glow) Looks(PombyType egg)
        {
            var figure = game.Find($"Egg_{egg}").Need<SkeletonView>().Puppet;
            return (figure.PictureIn("basket-front"), figure.PictureIn("glow"));
        }
    }

    [Fact]
    public void A_baby_runs_home_alone_when_others_wait()
    {
        game.Settle(game.InFrontOf("start"), diamonds: 20);
        // Three grown neighbours come first, which is why the building site for Giraffe is looked
        // for at House 4.
        foreach (var neighbour in new[] { PombyType.Tiger, PombyType.Elephant, PombyType.Koala })
            HomeRun.MoveIn(neighbour);
        HomeRun.Carry(0, PombyType.Giraffe, PombyType.Zebra);
        game.Open(Scenes.Home);
        using (var watch = game.Watch())
        {
            game.WalkToEgg(PombyType.Giraffe);
            foreach (var egg in (PombyType[])[PombyType.Giraffe, PombyType.Zebra])
                watch.Saw($"Egg_{egg}/Rays/particles/effects/sparkle", atLeast: 1, size: 30);
        }
        game.Hatch(PombyType.Giraffe);
        game.Feed(PombyType.Giraffe, FoodType.Bottle);
        game.RunUntil(() => game.Find("Baby_Giraffe").Get<BabyPombleThoughtBubble>()!.CurrentWish == BabyPombleWish.Grow, atMost: 15);
        game.Tap("Baby_Giraffe");
        game.RunUntil(() => HomeRun.StageOf(PombyType.Giraffe) == ResidentStatus.GROWN, atMost: 15);
        game.WaitForFreedom();
        Assert.True(game.IsThere("House 4/Look/Site"));
        Assert.Equal(1, HomeRun.Resident(PombyType.Giraffe)!.SkeletonAnimation.TimeScale);
        // The next egg takes taps again.
        game.RunUntil(() => HomeRun.StageOf(PombyType.Zebra) == ResidentStatus.WAITING_TO_HATCH, atMost: 70);
        game.WalkToEgg(PombyType.Zebra);
        game.Hatch(PombyType.Zebra);
        // Asks once for each position there is, after both eggs have hatched. No answer may be
        // null, so a hatched egg must not keep its nest taken.
        Assert.All(EggHatchManager.Instance!.EggPositions, static _ => Assert.NotNull(EggHatchManager.Instance!.TryGetPosition()));
    }
}
