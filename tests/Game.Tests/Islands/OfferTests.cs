/*
 * Checks the game's content rather than its play: the eggs on the islands, the traits and the
 * wardrobe. The egg tests compare tables that have to agree, namely HomeConfig, Stations, Islands,
 * IslandRewardsConfig and the points on the maps, so an entry changed in one of them usually needs
 * its counterpart changed too. Only the test of saved games writes a file and restarts, to see how
 * stored box numbers are read.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Checks that all that the player can win or choose is complete, and that the content has all of it.</summary>
public sealed class OfferTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_creature_of_an_islands_houses_can_be_won_there_once()
    {
        foreach (var (island, rewards) in IslandRewardsConfig.All)
        {
            // The tiger isn't won here: every player has met it before the first journey.
            var residents = HomeConfig.Assignments.Where(house => HomeConfig.ConvertHomeToIslandType(house.Type) == island).Select(house => house.BabyType).Except([PombyType.Tiger]);
            // Cages and boxes go into one list, so an egg that lies in both counts twice and fails
            // the check below.
            var won = rewards.Bailouts.Concat(rewards.GiftBoxes).Select(reward => reward.EggType).ToList();
            foreach (var kind in residents)
                Assert.True(won.Count(egg => egg == kind) == 1, $"{kind} lives in the area of {island}, so one egg of it lies there; {nameof(Stations)} has {won.Count(egg => egg == kind)}");
            // The other direction: no island may give an egg whose creature doesn't live in its
            // area.
            Assert.Empty(won.Except(residents));
            foreach (var egg in rewards.Bailouts)
                Assert.True(HomeConfig.GetResidentHatchDuration(egg.EggType.ToString()) > 0, $"{egg.EggType} comes out of a cage, so its egg takes time to hatch");
            foreach (var box in rewards.GiftBoxes)
                Assert.True(HomeConfig.GetResidentHatchDuration(box.EggType.ToString()) == 0, $"{box.EggType} comes in a box that has waited already, so its egg hatches at once");
        }
        // Runs over all islands together, so two boxes may not share a minigame even if they lie
        // on different islands.
        Assert.Distinct(IslandRewardsConfig.All.Values.SelectMany(rewards => rewards.GiftBoxes).Select(box => box.TargetMinigame));
    }

    [Theory]
    [InlineData(Island.Jungle, PombyType.Giraffe, PombyType.Koala, PombyType.Elephant)]
    [InlineData(Island.Desert, PombyType.Rhino, PombyType.DesertFox, PombyType.Leopard)]
    [InlineData(Island.Ice, PombyType.NatureFluffyElf, PombyType.Lynx, PombyType.GoldenSparkle)]
    [InlineData(Island.Fairytale, PombyType.PrincessFluffycrown, PombyType.FluffyDragonfly, PombyType.AngelBear)]
    public void Saved_games_know_which_boxes_are_found_whoever_comes_to_live_here(Island island, params PombyType[] eggs)
    {
        const PombyType Newcomer = PombyType.Ladybug;
        var zones = Stations.On(island).ToArray();
        // Puts the newcomer in front of all the others, in a copy of the first zone. If saved
        // numbers simply followed the order of the list, each would now point to the wrong egg.
        // The game is taken from a place that has no egg yet.
        zones[0] = zones[0] with { Games = [new(zones[0].Games.First(static place => place.Egg == PombyType.None).Game, Newcomer), .. zones[0].Games] };
        var rewards = IslandRewardsConfig.On(Islands.All[island], zones);
        for (var number = 0; number < eggs.Length; number++)
        {
            // The file must be written before the restart, which makes the game read it.
            File.WriteAllText(Path.Combine(game.Folder, $"{island}_IslandData_saved.json"), $$"""{"name":"{{island}}","isGamePaused":false,"islandZonesData":[],"foundGiftBoxes":[{{number}}]}""");
            game.Restart();
            // For the jungle, number 1 is the koala: giraffe, elephant and the ladybug remain to
            // be won, in this order.
            Assert.Equal([.. eggs.Except([eggs[number]]), Newcomer], eggs.Append(Newcomer).Where(rewards.IsRewardAvailable));
        }
    }

    [Fact]
    public void What_a_zone_gives_stands_in_it()
    {
        foreach (var (island, rewards) in IslandRewardsConfig.All)
        {
            var map = game.App.Resources.Get<Map>(Islands.All[island].Map)!;
            var zones = Islands.All[island].Zones.Select(zone => zone.Id).ToList();
            // Compares the order as well, so the stations must list their zones just as the island
            // does.
            Assert.Equal(zones, Stations.On(island).Select(stations => stations.Zone));
            // Islands without an area at home have no creatures of their own, and so no eggs to give.
            Assert.Equal(Islands.All[island].HomeArea is null ? [] : zones, rewards.Bailouts.Select(egg => egg.Zone));
            // A zone has exactly one cage but may have several boxes, so these are reduced to
            // distinct zones first. Order sorts them by id, which means that the island's zones
            // must be listed in ascending order too.
            Assert.Equal(Islands.All[island].HomeArea is null ? [] : zones, rewards.GiftBoxes.Select(box => box.Zone).Distinct().Order());
            Assert.All(rewards.GiftBoxes, box => Assert.Equal(box.Zone, ZoneAround(map.Point(box.TargetMinigame.ToString()))));

            // A spot belongs to the zone that owns the nearest of its four stations. For Sub1
            // these are the map's points build-sub1, match-sub1, water-sub1 and rescue-sub1.
            IslandZoneId ZoneAround(Vector3 spot) => zones.MinBy(zone => new[] { "build", "match", "water", "rescue" }
                .Min(station => Vector3.Distance(map.Point($"{station}-{zone.ToString().ToLowerInvariant()}"), spot)));
        }
    }

    [Fact]
    public void Traits_have_their_own_names_and_pictures()
    {
        PombyTraitData[] traits = [.. Traits.Names.Data.Values, .. Traits.Companions.Data.Values, .. Traits.Symbols.Data.Values, .. Traits.Colours.Data.Values];
        // The game remembers unlocked traits by their names alone.
        Assert.Distinct(traits.Select(trait => trait.Name));
        // Works both ways: every trait other than a name needs both pictures, and a name must not
        // have both.
        Assert.All(traits, trait => Assert.Equal(trait.Type != TraitTypes.Name, trait is { Image: not null, ImageUI: not null }));
        // GroupBy keeps the order of the lists, so First is the trait with which each type begins.
        Assert.All(traits.GroupBy(trait => trait.Type), list => Assert.False(list.First().AdLocked));
    }

    [Fact]
    public void Every_shelf_of_the_wardrobe_begins_with_something_free()
    {
        var shelves = DressUpCategoryDataHolder.All.DataList;
        // Both sides are sorted and compared in full, so a category without a shelf fails, and so
        // does one with two.
        Assert.Equal(Enum.GetValues<ClothingCategory>().Except([ClothingCategory.None]).Order(), shelves.Select(shelf => shelf.Category).Order());
        Assert.All(shelves, shelf => Assert.True(shelf.ItemData[0] is { DiamondPrice: 0, IsLockedByAd: false }, $"{shelf.Category} begins with a lock"));
    }
}
