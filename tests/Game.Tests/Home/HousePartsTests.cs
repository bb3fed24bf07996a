/*
 * Tests the parts a house is made of, mostly one at a time: building animations, the caretaker's
 * choice of homes, upgrade steps, price tags and daily bonus houses. Objects are created by hand
 * in the opened home scene and given only the components a test needs. Their state is then read
 * from the figure, sprite or label that the component drives.
 */
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

public sealed class HousePartsTests : IDisposable
{
    readonly HomeRun game = new();

    public HousePartsTests() => game.Open(Scenes.Home);

    public void Dispose() => game.Dispose();

    SceneObject Create(string name) => game.App.World.Create(name);

    [Fact]
    public void A_house_with_floors_is_built_once_and_then_stands()
    {
        var house = Create("Floors");
        var figure = house.Add(new SkeletonView { Skeleton = "site", MovesUnseen = true });
        // Each numbered entry pairs a movement that plays once with the one that follows it. Names
        // maps a HomeAnimation to a movement directly, which the last step of the test uses.
        var animations = house.Add(new HomeAnimations { Areas = [new(HomeType.Jungle, [new(0, "startConstructing", "idle"), new(1, "finishConstructing", "constructingIdle")])], Names = new Dictionary<HomeAnimation, string> { [HomeAnimation.DesertDestroyedActive] = "startConstructing" } });
        string? Movement() => figure.Puppet.Current(0)?.Animation?.Name;

        animations.PlayDestroyedAnimation(HomeType.Jungle, isActive: false);
        Assert.Equal("idle", Movement());
        var isBuilt = false;
        // The callback reports the end of finishConstructing. By then the figure must already be
        // in constructingIdle, so it never stands without a movement.
        animations.PlayBuildingAnimation(HomeType.Jungle, 1, () => isBuilt = true);
        Assert.Equal("finishConstructing", Movement());
        game.RunUntil(() => isBuilt, atMost: 3);
        Assert.Equal("constructingIdle", Movement());
        animations.PlayAnimationLoop(HomeAnimation.DesertDestroyedActive);
        Assert.Equal("startConstructing", Movement());
    }

    [Fact]
    public void Some_houses_can_be_begun_anew()
    {
        GameData.GetResidentData(PombyType.Zebra).SetStatus(ResidentStatus.BABY);
        List<int> begun = [];
        // The filter chooses the houses and the callback names those that were begun. Exactly the
        // zebra's number must come back, once.
        HomeCaretaker.Instance!.InitializeHomes(static house => house.ResidentType == PombyType.Zebra, house => begun.Add(house.Number));
        Assert.Equal([HomeConfig.GetHouseNumber(PombyType.Zebra)], begun);
        Assert.Equal((true, false, false), (HomeCaretaker.IsBabyFound(nameof(PombyType.Zebra)), HomeCaretaker.IsBabyFound(PombyType.Tiger), HomeCaretaker.Instance.BirthdayInProgress(HomeType.Jungle)));
    }

    [Fact]
    public void Steps_of_an_upgrade_add_up_or_stand_alone()
    {
        var pictures = game.App.Resources;
        var (plain, flag, roof) = (pictures.Sprite("effects/star"), pictures.Sprite("effects/heart"), pictures.Sprite("effects/note"));
        var left = Create("Left").Add(new SpriteView { Sprite = plain });
        var right = Create("Right").Add(new SpriteView { Sprite = plain });
        var upgrade = Create("Steps").Add(new UpgradeBase { UpgradeObjects = [new() { UpgradeTargets = [] }, new() { UpgradeTargets = [new(left, flag)] }, new() { UpgradeTargets = [new(right, roof)] }] });
        upgrade.SetTierPrices([5, 9, 100]);
        // Step 0 is the free starting state, so the first price, 5, belongs to step 1. There are
        // only steps 0 to 2, so asking beyond them gives -1, even though a third price of 100 was
        // set.
        Assert.Equal((0, 5, 9, -1, 9, -1), (upgrade.GetPrice(0), upgrade.GetPrice(1), upgrade.GetPrice(2), upgrade.GetPrice(3), upgrade.GetNextTierPrice(1), upgrade.GetNextTierPrice(2)));

        List<int> reached = [];
        upgrade.UpgradeToNextTier(reached.Add);
        upgrade.UpgradeToNextTier(reached.Add);
        // One call more than there are steps. It must neither report a step nor change a picture,
        // hence only 1 and 2 in the list.
        upgrade.UpgradeToNextTier(reached.Add);
        Assert.Equal([1, 2], reached);
        Assert.Equal((flag, roof), (left.Sprite, right.Sprite));
        // Upgrading one by one keeps the flag of step 1 beside the roof of step 2. Setting step 2
        // directly shows that step alone, so the left picture goes back to plain.
        upgrade.SetTier(2, null);
        Assert.Equal((plain, roof), (left.Sprite, right.Sprite));
    }

    [Fact]
    public void A_plot_shows_its_price()
    {
        var plot = Create("Plot for sale");
        var label = plot.AddChild("Tag").Add(new HousePriceTag()).Owner.AddChild("Text").Add(new WorldLabel());
        // The label sits two levels below the plot and is not handed over; Initialize has to reach
        // it through the price tag.
        plot.Add(new HouseConstructionSite()).Initialize(17);
        Assert.Equal("17", label.Text);
    }

    [Fact]
    public void Presents_of_the_first_days_open_the_houses_of_those_who_come_later()
    {
        // The copy made by "with" changes the picture for this test and leaves the shared
        // assignment as it is.
        var skunk = HomeConfig.Assignments.First(house => house.BabyType == PombyType.Skunk) with { Picture = "world/house-mushroom" };
        var house = game.App.World.Spawn(new HouseTemplate { House = skunk, Position = default }).Need<HomeDailyBonus>();
        // One present is not enough and the second opens the house, so both sides of the limit are
        // checked.
        GameData.GetDailyBonusData().TakeDailyBonus();
        Assert.False(house.HouseIsAccessible);
        GameData.GetDailyBonusData().TakeDailyBonus();
        Assert.True(house.HouseIsAccessible);
    }
}
