/*
 * Dresses creatures through the wardrobe and the shared CustomizationSkinsManager, and compares
 * the attachments that a figure shows with those of the garments. Begin makes a figure and its
 * wardrobe, Look copies the whole outfit, and Wears asks about a single garment. What a kind has
 * on is kept in DressupDataManager, apart from the figures, so tests look at both. The manager
 * also decides how long skins stay loaded, and some tests follow a skin until it is let go.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class ClothesTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// First throws when no garment has the name, so a misspelt name fails the test at once.
    /// </summary>
    static DressUpClothData Garment(string name) => DressUpCategoryDataHolder.All.Garments.First(garment => garment.Name == name);

    /// <summary>A creature of this kind in front of the mirror, and the wardrobe that dresses it.</summary>
    (CustomizationSkinItemsManager Wardrobe, SkeletonView Figure) Begin(PombyType kind)
    {
        var figure = game.App.World.Create("Figure").Add(new SkeletonView { Skeleton = "adult" });
        var wardrobe = game.App.World.Create("Wardrobe").Add(new CustomizationSkinItemsManager());
        // Also puts on what is already stored for the kind, so a test can enter clothes before it
        // calls Begin.
        wardrobe.InitAndSetSkin(kind, figure);
        return (wardrobe, figure);
    }

    /// <summary>
    /// Returns a copy, so a look taken earlier does not change when the figure is dressed again.
    /// </summary>
    static Dictionary<(int, string), Attachment> Look(IFigure figure) => figure.Puppet.Skin.Attachments.ToDictionary();

    [Fact]
    public void Every_garment_goes_on_every_kind_and_leaves_it_as_it_was()
    {
        foreach (var kind in Enum.GetValues<PombyType>().Except([PombyType.None]))
        {
            var (wardrobe, figure) = Begin(kind);
            var before = Look(figure);
            foreach (var garment in DressUpCategoryDataHolder.All.Garments)
            {
                wardrobe.AddClothItem(garment);
                // A ball is not part of the skin, so there are no attachments to look for. That it
                // can be put on and taken off again is still checked.
                if (garment.Type != ClothTypes.Ball)
                    Assert.True(garment.Skin.Attachments.Count > 0 && garment.Skin.Attachments.All(part => Look(figure)[part.Key] == part.Value), $"{garment} on {kind}");
                Assert.True(wardrobe.TryRemoveItem(garment.Type));
                // Equal counts together with no entry missing mean that the two looks are the
                // same, including the attachment in each place.
                Assert.True(before.Count == Look(figure).Count && !before.Except(Look(figure)).Any(), $"{kind} after {garment}");
            }
        }
    }

    /// <summary>
    /// A garment only drives out what is in its way: the tutu takes off the trousers but leaves the
    /// jacket, and the second hat replaces the first but leaves glasses, boots and ball.
    /// </summary>
    [Theory]
    [InlineData("summer-dress star-pyjamas", "star-pyjamas")]
    [InlineData("trousers jacket tutu", "jacket tutu")]
    [InlineData("jacket explorer-vest", "explorer-vest")]
    [InlineData("straw-hat round-glasses rubber-boots beach-ball pirate-hat", "round-glasses rubber-boots beach-ball pirate-hat")]
    public void What_is_in_the_way_of_a_garment_comes_off(string tried, string worn)
    {
        var (wardrobe, figure) = Begin(PombyType.Tiger);
        var plain = figure.Puppet.Data.FindSkin("Tiger")!;
        foreach (var name in tried.Split(' '))
            wardrobe.AddClothItem(Garment(name));

        var expected = worn.Split(' ').Select(Garment).ToList();
        // Both sides are sorted, because the order in which the clothes are stored does not matter
        // here.
        Assert.Equal(expected.Select(garment => garment.Name).Order(), DressupDataManager.GetAnimalDressUpData(PombyType.Tiger).Values.Order());
        // Builds the expected look from the plain skin and the garments that should remain.
        // Anything left over from a garment that came off would make the sets differ.
        var shown = expected.Where(garment => garment.Type != ClothTypes.Ball).Aggregate(new Skin("").Add(plain), (skin, garment) => skin.Add(garment.Skin));
        Assert.Equal(shown.Attachments.ToHashSet(), Look(figure).ToHashSet());
    }

    [Theory]
    [InlineData(ClothTypes.Dress, ClothTypes.Pants)]
    [InlineData(ClothTypes.Pants, ClothTypes.Dress)]
    public void Trousers_and_a_dress_from_an_earlier_version_come_off_one_by_one(ClothTypes under, ClothTypes over)
    {
        var names = new Dictionary<ClothTypes, string> { [ClothTypes.Dress] = "tutu", [ClothTypes.Pants] = "trousers" };
        // Written straight into the data, because the wardrobe would take the trousers off when
        // the tutu goes on. Both orders are tried, so the result must not depend on which was
        // stored first.
        foreach (var type in new[] { under, over })
            DressupDataManager.AddToDressUpData(PombyType.Tiger, type, names[type]);
        var (wardrobe, figure) = Begin(PombyType.Tiger);

        wardrobe.AddClothItem(Garment("summer-dress"));
        // The new dress replaces only the old one. The trousers stay on beneath it.
        Assert.Equal(["summer-dress", "trousers"], wardrobe.CurrentItems.Values.Order());
        Assert.True(Wears(figure, "summer-dress"));
        Assert.True(wardrobe.TryRemoveItem(ClothTypes.Dress));
        Assert.Equal(["trousers"], wardrobe.CurrentItems.Values);
        // With the dress gone the trousers must show completely again, with nothing left of either
        // dress.
        Assert.Equal(new Skin("").Add(figure.Puppet.Data.FindSkin("Tiger")).Add(Garment("trousers").Skin).Attachments.ToHashSet(), Look(figure).ToHashSet());
    }

    [Fact]
    public void A_special_look_changes_without_the_clothes_of_its_kind()
    {
        var (wardrobe, figure) = Begin(PombyType.Tiger);
        wardrobe.AddClothItem(Garment("tutu"));
        wardrobe.AddClothItem(Garment("jacket"));
        var star = game.App.World.Create("Star").Add(new SkeletonView { Skeleton = "adult" });
        var skins = CustomizationSkinsManager.Instance;
        // The special look starts from what Tiger is wearing, so it has the tutu and the jacket at
        // first.
        skins.TryCreateAndSetCustomSkin(PombyType.Tiger, star, "Star", useCustomizationSkinAsBase: true);
        Assert.Equal("Star", star.Puppet.Skin?.Name);
        skins.AddClothToAnySkin(PombyType.Tiger, Garment("pirate-hat"));
        Assert.Equal([(ClothTypes.Dress, "tutu")], skins.RemoveAndGetClothSlotItems(PombyType.Tiger, ClothSlots.Legs));
        skins.RemoveCustomSkinCloth(PombyType.Tiger, Garment("jacket"));
        Assert.True(Wears(star, "pirate-hat"));
        Assert.False(Wears(star, "tutu") || Wears(star, "jacket") || Wears(figure, "pirate-hat"));
        // The special look is separate from the figure's own: what was taken off the star is still
        // on Tiger, and the star's hat never got there.
        Assert.True(Wears(figure, "tutu") && Wears(figure, "jacket"));
        skins.RemoveAnySkinItem(PombyType.Tiger, Garment("pirate-hat"));
        Assert.False(Wears(star, "pirate-hat"));
        // This call does reach Tiger's own clothes, so the figure loses its jacket.
        Assert.Equal([(ClothTypes.Jacket, "jacket")], skins.RemoveAndGetItems(PombyType.Tiger, ClothTypes.Jacket));
        Assert.False(Wears(figure, "jacket"));

        // With a name given, only that garment may be removed. Nobody wears a raincoat, so the
        // answer is false.
        Assert.False(wardrobe.TryRemoveItem(ClothTypes.Jacket, "raincoat"));
        Assert.True(wardrobe.TryRemoveItems([ClothTypes.Hat, ClothTypes.Jacket]));
        wardrobe.RemoveAllItems();
        Assert.Empty(wardrobe.CurrentItems);
    }

    [Fact]
    public void Kinds_can_be_dressed_ahead_and_shown_with_more_than_they_wear()
    {
        DressupDataManager.AddToDressUpData(PombyType.Tiger, ClothTypes.Hat, "pirate-hat");
        var skins = CustomizationSkinsManager.Instance;
        // Comes before the kind has been prepared, so it has no effect, and the jacket is not worn
        // later. The same call for the tutu after the preparation does work.
        skins.TryAddClothToSkinFromCache(PombyType.Tiger, "jacket");
        skins.InitializeAnimalsItemSkins([PombyType.Tiger, PombyType.Black]);
        skins.TryAddClothToSkinFromCache(PombyType.Tiger, "tutu");
        // Nothing is stored for Black, so preparing it makes no skin.
        Assert.False(skins.TryGetAnySkin(PombyType.Black, out _));

        var (wardrobe, figure) = Begin(PombyType.Tiger);
        Assert.True(Wears(figure, "pirate-hat") && Wears(figure, "tutu") && !Wears(figure, "jacket"));
        // Shows the hat without storing it. The refresh below goes back to what is stored, and
        // with it to the pirate hat.
        skins.AddClothToAnySkin(PombyType.Tiger, Garment("straw-hat"));
        Assert.True(Wears(figure, "straw-hat"));
        wardrobe.RefreshSkinsFromCache();
        Assert.True(Wears(figure, "pirate-hat"));
    }

    [Fact]
    public void Clothes_stay_loaded_until_all_kinds_that_wear_them_have_taken_them_off()
    {
        DressupDataManager.AddToDressUpData(PombyType.Tiger, ClothTypes.Dress, "tutu");
        DressupDataManager.AddToDressUpData(PombyType.Koala, ClothTypes.Dress, "tutu");
        var (skins, tutu) = (CustomizationSkinsManager.Instance, Garment("tutu").Skin);
        skins.InitializeAnimalsItemSkins([PombyType.Tiger, PombyType.Koala]);
        skins.RemoveAndGetClothSlotItems(PombyType.Tiger, ClothSlots.Legs, ignoreCache: true);
        skins.CleanUnusedItemSkinsCache();
        skins.RemoveAndGetItems(PombyType.Tiger, ClothTypes.Dress);
        // Koala still wears the tutu, so neither the cleaning nor what was taken off Tiger may
        // unload it. Only when the last wearer gives it up is it let go.
        Assert.True(skins.Skeleton.IsSkinLoaded(tutu));
        skins.RemoveAndGetItems(PombyType.Koala, ClothTypes.Dress);
        Assert.False(skins.Skeleton.IsSkinLoaded(tutu));
    }

    [Fact]
    public void A_special_look_stays_loaded_as_long_as_its_kind_is_to_stay()
    {
        var figure = game.App.World.Create("Star").Add(new SkeletonView { Skeleton = "adult" });
        var skins = CustomizationSkinsManager.Instance;
        var look = skins.CreateAndPreLoadCustomSkin(PombyType.Tiger, "Star");
        skins.ReplaceCurrentSkinWithCustomSkin(PombyType.Tiger, figure, "Star", useCustomizationSkinAsBase: false);
        skins.SetSkinToKeepLoaded(PombyType.Tiger);
        // Keeping a skin loaded outranks even an unload that ignores the reference count.
        skins.TryUnloadSkin(PombyType.Tiger, ignoreRefCount: true);
        Assert.True(figure.Puppet.Skin == look && skins.Skeleton.IsSkinLoaded(look));
        skins.ClearSkinsToKeepLoaded();
        // With the mark cleared, an unload that respects the count is enough.
        skins.TryUnloadSkin(PombyType.Tiger, ignoreRefCount: false);
        Assert.False(skins.Skeleton.IsSkinLoaded(look));

        skins.CreateAndPreLoadCustomSkin(PombyType.Tiger, "Star");
        skins.ClearAndUnloadSkinCache();
        // Clearing the cache must do both: unload the skin and forget that the kind has a look.
        Assert.False(skins.Skeleton.IsSkinLoaded(look) || skins.TryGetAnySkin(PombyType.Tiger, out _));
    }

    [Fact]
    public void Clothes_are_worn_wherever_the_creature_goes_after_a_restart_too()
    {
        game.Settle(house: 1, diamonds: 0);
        HomeRun.MoveIn(PombyType.Koala, ResidentStatus.ADULT);
        var main = GameData.GetPlayerData().MainCharType;
        foreach (var (kind, garment) in new[] { (main, "straw-hat"), (PombyType.Koala, "tutu") })
            Begin(kind).Wardrobe.AddClothItem(Garment(garment));
        // A garment that the game no longer has is no reason to go without the others.
        DressupDataManager.AddToDressUpData(main, ClothTypes.Shoes, "../Shoes_1");
        // The restart has to find the clothes in the saved data, so they are saved before it.
        DressupDataManager.SaveDressupItems();

        game.Restart();
        game.StartPlaying();
        Assert.True(Wears(game.Player.SkeletonAnimation, "straw-hat"));
        Assert.True(Wears(game.App.World.FindAll<BabyPomble>().Single(friend => friend.Type == PombyType.Koala).SkeletonAnimation, "tutu"));
        foreach (var scene in new[] { Scenes.Transition, Scenes.Jungle, Scenes.Jumper })
        {
            game.Open(scene);
            // Searches all figures in the scene and not the player alone, so it does not matter
            // which object shows the creature there.
            Assert.Contains(game.App.World.FindAll<SkeletonView>(), figure => Wears(figure, "straw-hat"));
        }
    }

    /// <summary>
    /// Every attachment of the garment must be in its place, so one that is partly covered by
    /// another does not count as worn. A garment without attachments would count as worn by any
    /// figure, so this is no way to ask about a ball.
    /// </summary>
    internal static bool Wears(IFigure figure, string garment) => Garment(garment).Skin.Attachments.All(part => figure.Puppet.Skin[part.Key.Slot, part.Key.Name] == part.Value);
}
