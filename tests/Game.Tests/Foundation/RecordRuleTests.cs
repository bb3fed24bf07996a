/*
 * Builds records by hand, changes them through their own methods and checks the values that follow
 * from it. Little of this needs an open scene, but GameRun gives each test the game's state and a
 * clock that SkipTime can move in both directions. The tests cover ageing, houses, timers, the
 * bag, zone prices and the dictionary that records can be stored in.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Tests the rules that the saved records keep: for growing, building and carrying.</summary>
public sealed class RecordRuleTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Feeds exactly the missing points each time, so the creature ends at the wanted age with
    /// nothing left over. The need is asked for again on each round because it rises with age.
    /// </summary>
    static ResidentData Grown(int birthdays)
    {
        var tiger = new ResidentData("Tiger", 1);
        for (var age = 0; age < birthdays; age++)
            tiger.AddGrowProgress(tiger.PointsToNextAge);
        return tiger;
    }

    [Fact]
    public void A_birthday_needs_more_food_each_year_and_keeps_what_is_left_over()
    {
        var tiger = Grown(2);
        Assert.Equal(27, tiger.PointsToNextAge);
        Assert.False(tiger.AddGrowProgress(26));
        // 26 and 4 make 30 points. The birthday uses up 27, and the remaining 3 count towards the
        // next one, which needs 32.
        Assert.True(tiger.AddGrowProgress(4));
        Assert.Equal((3, ResidentStatus.ADULT), (tiger.Age, tiger.Status));
        Assert.Equal(3 / 32.0, tiger.ProgressToNextAge);

        // The meal in the lesson in a house always ends in a birthday, and no points are left over.
        TutorialDataManager.Instance.SetTutorialActive(TutorialTypes.Interior, true);
        Assert.True(tiger.AddGrowProgress(0));
        Assert.Equal((4, 0), (tiger.Age, tiger.ProgressToNextAge));
    }

    [Fact]
    public void Nobody_grows_older_than_99()
    {
        var tiger = Grown(99);
        // At the last age the progress reads as full, 1, although no birthday follows, and further
        // food is refused with false.
        Assert.Equal((99, 1, 20), (tiger.Age, tiger.ProgressToNextAge, tiger.BirthdayReward));
        Assert.False(tiger.AddGrowProgress(1000));
        Assert.Equal(99, tiger.Age);
    }

    [Fact]
    public void A_house_stands_only_for_a_grown_creature()
    {
        var house = new HouseData { HouseID = 1, CurrentTier = 1, ResidentData = new("Tiger", 1) };
        house.ResidentData.Status = ResidentStatus.GROWN;
        Assert.Equal((1, HouseStatus.UpgradeFinished), (house.CurrentTier, house.Status));
        // Only the resident changes here, yet the house reads as tier 0 and uncomplete: its tier
        // and status depend on the resident's status, so that has to be set first.
        house.ResidentData.Status = ResidentStatus.HATCHING;
        Assert.Equal((0, HouseStatus.Uncomplete), (house.CurrentTier, house.Status));
    }

    [Fact]
    public void After_the_clock_was_set_back_every_wait_still_ends_in_time()
    {
        var (egg, house, daily) = (new ResidentData("Tiger", 1), new HouseData(), new DailyBonusData());
        // The box gets no call to start its wait, unlike the others below: it runs from its
        // construction.
        var (box, fruit) = (new HomeGiftBoxData(0, 60), new IslandSideActivityData("Bush", 60));
        egg.SetDuration(60);
        egg.RecordTimeStamp();
        house.SetDuration(60);
        house.RecordTimeStamp();
        fruit.SetTimeStamp();
        daily.TakeDailyBonus();

        // The recorded starts now lie 30 days ahead, so plain subtraction would leave 30 days and
        // 60 seconds to wait. The expected 60 means that each timer takes the earlier time as its
        // new start, and the full wait runs from there.
        game.SkipTime(TimeSpan.FromDays(-30));
        Assert.Equal([60, 60, 60, 60], SecondsLeft());
        Assert.False(daily.CanClaimDailyBonus);
        game.SkipTime(TimeSpan.FromSeconds(60));
        Assert.Equal([0, 0, 0, 0], SecondsLeft());
        game.SkipTime(TimeSpan.FromDays(1));
        Assert.True(daily.CanClaimDailyBonus);

        int[] SecondsLeft() =>
            [egg.SecondsRemaining, (int)((ITimerData)house).GetRemaining().TotalSeconds, box.GetTimeRemaining, 60 - (int)(RecordDate.Now - fruit.GetTimeStamp()).TotalSeconds];
    }

    [Fact]
    public void Things_in_the_bag_move_up_when_others_leave()
    {
        game.Expect("already existing egg [Zebra]");
        var bag = new CarryingItemsData();
        bag.AddItemsData(new PortableItemData_Egg { skinName = "Tiger", orderNumber = 0 });
        bag.AddItemsData(new PortableItemData_Bomb { orderNumber = 1 });
        bag.AddItemsData(new PortableItemData_Egg { skinName = "Zebra", orderNumber = 2 });
        bag.AddItemsData(new PortableItemData_Bomb { orderNumber = 3 });
        bag.AddItemsData(new PortableItemData_Box { orderNumber = 4 });
        bag.AddItemsData(new PortableItemData_Egg { skinName = "Zebra", orderNumber = 5 });
        // Six were added, but the second Zebra is refused and the two bombs don't count, which
        // leaves Tiger, Zebra and the box.
        Assert.Equal(3, bag.TotalItems);

        Assert.Equal(2, bag.RemoveAllBombs());
        // The bombs held places 1 and 3, so Zebra moves from 2 to 1 and the box from 4 to 2. The
        // numbering runs across eggs and boxes together and must stay free of gaps.
        Assert.Equal([0, 1, 2], [.. bag.eggs.Select(egg => egg.orderNumber), bag.boxes[0].orderNumber]);
        bag.RemoveEggData("Tiger");
        Assert.Equal((0, 1), (bag.eggs[0].orderNumber, bag.boxes[0].orderNumber));
    }

    [Fact]
    public void Only_paid_and_free_zones_are_open()
    {
        var desert = GameData.GetIslandData(Island.Desert)!;
        // Both -1 and 1000 count as open, while 999 is still a price to pay.
        foreach (var (zone, price) in new[] { (IslandZoneId.Main, -1), (IslandZoneId.Sub1, 999), (IslandZoneId.Sub2, 1000) })
            desert.GetIslandZoneData(zone).SetPrice(price);
        Assert.Equal([IslandZoneId.Main, IslandZoneId.Sub2], desert.GetUnlockedIslandZones());
        Assert.Equal(20, GameData.GetUnlockedEntrancesPriceSum());

        // In this list, a zone whose gate hasn't written a price yet counts as open.
        var ice = GameData.GetIslandData(Island.Ice)!;
        ice.GetIslandZoneData(IslandZoneId.Sub1);
        Assert.Equal([IslandZoneId.Sub1], ice.GetUnlockedIslandZones());
        ice.SetZonePrice(IslandZoneId.Sub1, 25);
        Assert.Empty(ice.GetUnlockedIslandZones());
    }

    [Fact]
    public void A_removed_entry_leaves_its_place_to_the_next_one()
    {
        var table = new SerializableDictionary<string, int> { ["one"] = 1, ["two"] = 2, ["three"] = 3 };
        Assert.True(table.Remove("two"));
        // The enumerator is taken before the next Add, so that the change makes its MoveNext
        // throw.
        var entries = table.GetEnumerator();
        table.Add("four", 4);
        // "four" fills the slot that "two" left, so the keys don't come in the order they were
        // added.
        Assert.Equal(["one", "four", "three"], table.Keys);
        Assert.Throws<InvalidOperationException>(() => entries.MoveNext());

        for (var i = 0; i < 100; i++)
            table[$"{i}"] = i;
        // The three entries from before and the hundred new ones make 103, held in 197 slots. A
        // key that is missing gives the fallback passed with it, here -1.
        Assert.Equal((103, 197, 42, -1), (table.Count, table.Capacity, table["42"], table["nobody", -1]));
        Assert.Throws<ArgumentException>(() => table.Add("42", 0));
    }
}
