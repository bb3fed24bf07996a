/*
 * Writes progress through the game's data managers, restarts the game and checks what is read back
 * from the store. StartAgain stands for closing and reopening the game, and the managers must be
 * fetched anew after it. Some tests put in data in older or damaged forms and check what the game
 * makes of them. Each test gets a new instance of the class, and with it a GameRun of its own.
 */
using Lumoria;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Progress in the key-value store.</summary>
public sealed class StoredProgressTests : IDisposable
{
    readonly GameRun game = new();

    /// <summary>
    /// The field above is set before this body runs, so the game exists when SavedData is
    /// initialised.
    /// </summary>
    public StoredProgressTests() => SavedData.Init();

    public void Dispose() => game.Dispose();

    void StartAgain()
    {
        // The order matters: Save writes out what is pending before the run ends, and Init reads
        // the store again in the new one.
        SavedData.Save();
        game.Restart();
        SavedData.Init();
    }

    [Fact]
    public void What_the_player_has_found_is_there_after_a_restart()
    {
        var found = GeneralDataManager.Instance;
        // The quotes and the letter outside of ASCII must survive being written as text and read
        // again.
        found.UnlockTrait("Zoë \"the brave\"");
        found.UnlockFoodType(FoodType.Cake);
        // Two cakes less one eaten leave one, so cake is still unlocked. One taco eaten twice
        // leaves none.
        found.UnlockFoodType(FoodType.Cake);
        found.SetFoodConsumed(FoodType.Cake);
        found.UnlockFoodType(FoodType.Taco);
        found.SetFoodConsumed(FoodType.Taco);
        found.SetFoodConsumed(FoodType.Taco);
        found.IsTreasureMapUnlocked = true;
        found.SetTreasureMapUseLocation(Island.Ice, "Igloo");
        found.SetFoodGiftActivity(Island.Jungle, (NonIslandActivityType)2);
        // The first activity set for an island stays: 2 is read back below, not 3.
        found.SetFoodGiftActivity(Island.Jungle, (NonIslandActivityType)3);
        found.LastFoundDressupActivity = "";
        // This hint lasts only as long as the run, so it is null after the restart, unlike the
        // values above.
        HintsDataManager.Instance.LockedEggHint = (PombyType.Lynx, Island.Ice);

        StartAgain();
        found = GeneralDataManager.Instance;
        Assert.True(found.IsTraitUnlocked("Zoë \"the brave\""));
        Assert.Equal((true, false, true), (found.IsFoodUnlocked(FoodType.Cake), found.IsFoodUnlocked(FoodType.Taco), found.IsTreasureMapUnlocked));
        Assert.Equal("Igloo", found.TreasureMapActivity(Island.Ice));
        Assert.True(found.GetFoodGiftActivity(Island.Jungle, out var activity));
        Assert.Equal(2, (int)activity);
        Assert.Equal("", found.LastFoundDressupActivity);
        Assert.Null(HintsDataManager.Instance.LockedEggHint);
    }

    [Fact]
    public void A_badge_waits_through_restarts_until_the_player_has_looked()
    {
        NotificationInitializer.QueueRuntimetification(NotificationLocation.ClothItem, "Crown", NotificationType.Clothes);
        // The key is made of place and item, and AddBadge has to ask for exactly the same one. The
        // entry is in the store at once, before StartAgain saves.
        Assert.Equal("{\"ClothItem_Crown\":0}", SavedData.GetJSON("Notifications_Clothes"));
        StartAgain();
        var badge = AddBadge();
        Assert.True(badge.Owner.IsActive);
        badge.TryRemoveNotification();
        Assert.False(badge.Owner.IsActive);
        // The removal must be stored too, or the badge would be back after this restart.
        StartAgain();
        Assert.False(AddBadge().Owner.IsActive);

        NotificationController AddBadge()
        {
            var badge = game.App.World.Create("badge").Add(new NotificationController());
            badge.InitNotification("ClothItem_Crown", NotificationType.Clothes);
            return badge;
        }
    }

    [Theory]
    [InlineData("{\"Cake\":2,\"Soup\":1,\"Pizza\":\"many\",\"10\":3}", true)]
    [InlineData("{\"Cake\":2", false)]
    [InlineData("  ", false)]
    public void Maps_that_are_damaged_or_newer_give_what_can_be_read(string stored, bool hasCake)
    {
        // Text that begins like a map but breaks off is reported, and the run has to expect that
        // message before the map is read. Blank text counts as nothing stored, without a message,
        // and a single unusable entry such as Pizza's doesn't spoil the rest.
        if (stored.StartsWith('{') && !hasCake)
            game.Expect("What is stored as UnlockedFoodTypes can't be read");
        SavedData.SetJSON(nameof(SavedDataKeys.UnlockedFoodTypes), stored);
        Assert.Equal(hasCake, GeneralDataManager.Instance.IsFoodUnlocked(FoodType.Cake));
        Assert.False(GeneralDataManager.Instance.IsFoodUnlocked(FoodType.Pizza));
        Assert.False(GeneralDataManager.Instance.IsFoodUnlocked(FoodType.Watermelon));
        // The game has read the stored text but not replaced it, so nothing is lost.
        Assert.Equal(stored, SavedData.GetJSON(nameof(SavedDataKeys.UnlockedFoodTypes)));
    }

    [Fact]
    public void Clothes_of_earlier_versions_are_put_on_once()
    {
        // Five old entries leave two garments. Slot 99 doesn't exist, places count from 1 so that
        // 0 names nothing, and an animal wears only one garment of each type.
        GameData.GetDressUpData().slotData.AddRange(
        [
            new() { slotIndex = 0, itemIndexInSlot = 1 },
            new() { mixedCatIndex = 100, itemIndexInSlot = 4 },
            new() { mixedCatIndex = 100, itemIndexInSlot = 5 },
            new() { slotIndex = 99, itemIndexInSlot = 1 },
            new() { slotIndex = 1, itemIndexInSlot = 0 },
        ]);
        DressupDataManager.AddToDressUpData(PombyType.Tiger, ClothTypes.Shoes, "Shoes_1");
        DressupDataManager.SaveDressupItems();
        DressupDataManager.LoadFromFile();
        // These garments are in the old ones' places today.
        Assert.Equal(new() { [ClothTypes.Dress] = "summer-dress", [ClothTypes.Hat] = "leaf-hat" }, DressupDataManager.GetAnimalDressUpData(PombyType.Black));
        Assert.Equal("star-shoes", DressupDataManager.GetAnimalDressUpData(PombyType.Tiger)[ClothTypes.Shoes]);

        // Black is undressed after its old clothes were taken over once. Loading again must leave
        // it so, while an old name such as Shoes_1 is still translated.
        DressupDataManager.SetAnimalDressUpData(PombyType.Black, []);
        DressupDataManager.AddToDressUpData(PombyType.Tiger, ClothTypes.Shoes, "Shoes_1");
        DressupDataManager.SaveDressupItems();
        StartAgain();
        DressupDataManager.LoadFromFile();
        Assert.False(DressupDataManager.HasDressUpItems(PombyType.Black));
        Assert.Equal("star-shoes", DressupDataManager.GetAnimalDressUpData(PombyType.Tiger)[ClothTypes.Shoes]);
    }

    [Fact]
    public void Every_garment_of_earlier_versions_has_a_successor_of_its_type()
    {
        // Pairs of an old slot and its number of places, 125 garments in all.
        foreach (var (slot, places) in ((int, int)[])[(0, 8), (1, 7), (2, 18), (3, 10), (4, 15), (5, 17), (6, 13), (100, 10), (101, 9), (102, 9), (103, 9)])
            for (var place = 1; place <= places; place++)
            {
                var old = Wardrobe.Find(new() { slotIndex = slot, itemIndexInSlot = place })!;
                // The type is what stands before the underscore, Shoes in Shoes_1. Without a
                // successor the right side is an empty text, so the test fails by comparison and
                // not with a null reference.
                Assert.Equal(old.Split('_')[0], $"{Wardrobe.FindSuccessor(old)?.Type}");
            }
    }

    [Fact]
    public void Who_was_on_an_island_before_finds_its_wardrobe_open()
    {
        // One earlier visit is all that is stored for Ice. Loading must derive from it that the
        // wardrobe there is open for both Home and Ice, whereas Jungle, never visited, has no
        // entry.
        GameData.GetIslandData(Island.Ice)!.GetIslandZoneData(IslandZoneId.Main).visitCount = 1;
        GameData.SaveIsland(Island.Ice);
        StartAgain();
        DressupDataManager.LoadFromFile();
        Assert.True(DressupDataManager.IsActivityUnlocked(Island.Ice, Island.Home) && DressupDataManager.IsActivityUnlocked(Island.Ice, Island.Ice));
        Assert.False(DressupDataManager.DoesActivityExist(Island.Jungle, Island.Home));
    }

    [Fact]
    public void Tutorials_stay_done_and_some_follow_from_what_was_reached()
    {
        Assert.DoesNotContain(Enum.GetValues<TutorialTypes>(), TutorialDataManager.Instance.IsTutorialCompleted);
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Hub);
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.SpotCorrect);
        // Being active is not kept over a restart, so Interior appears neither as completed nor as
        // active afterwards.
        TutorialDataManager.Instance.SetTutorialActive(TutorialTypes.Interior, true);
        GameData.VisitedWorldsIsland();
        GameData.SaveCharacter();

        StartAgain();
        // HubToExplotation was never set; it follows from the visit stored above. The expected
        // list is in the order of the enum's values, as GetValues returns them.
        Assert.Equal(
            [TutorialTypes.Hub, TutorialTypes.SpotCorrect, TutorialTypes.HubToExplotation],
            Enum.GetValues<TutorialTypes>().Where(TutorialDataManager.Instance.IsTutorialCompleted));
        Assert.False(TutorialDataManager.Instance.IsAnyTutorialActive());
    }
}
