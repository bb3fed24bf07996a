using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>What the game has to give must be complete, and its content must have all of it.</summary>
public sealed class OfferTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_creature_of_an_islands_houses_can_be_won_there_once()
    {
        var eggs = SkeletonData.Load("egg");
        var gifts = SkeletonData.Load("gift");
        foreach (var (island, rewards) in IslandRewardsConfig.All)
        {
            var residents = HomeConfig.Assignments.Where(house => HomeConfig.ConvertHomeToIslandType(house.Type) == island).Select(house => house.BabyType);
            var won = rewards.Bailouts.Concat(rewards.GiftBoxes).Select(reward => reward.EggType).ToList();
            // Everybody has met the tiger before the first journey.
            Assert.Equal(residents.Except([PombyType.Tiger]).Order(), won.Order());
            Assert.All(won, kind => Assert.Contains(kind.ToString(), eggs.SkinNames));
            Assert.All(rewards.GiftBoxes, box => Assert.Contains(box.GiftSkinName, gifts.SkinNames));
            // Eggs from boxes hatch at once, since the box has waited already.
            Assert.All(rewards.Bailouts, egg => Assert.True(HomeConfig.GetResidentHatchDuration(egg.EggType.ToString()) > 0));
            Assert.All(rewards.GiftBoxes, box => Assert.Equal(0, HomeConfig.GetResidentHatchDuration(box.EggType.ToString())));
        }
        Assert.Distinct(IslandRewardsConfig.All.Values.SelectMany(rewards => rewards.GiftBoxes).Select(box => box.TargetMinigame));
    }

    [Fact]
    public void What_a_zone_gives_stands_in_it()
    {
        foreach (var (island, rewards) in IslandRewardsConfig.All)
        {
            var map = game.App.Resources.Get<Map>(Islands.All[island].Map)!;
            var zones = Islands.All[island].Zones.Select(zone => zone.Id).ToList();
            Assert.Equal(zones, rewards.Bailouts.Select(egg => egg.Zone));
            Assert.Equal(zones, rewards.GiftBoxes.Select(box => box.Zone).Distinct());
            Assert.All(rewards.GiftBoxes, box => Assert.Equal(box.Zone, ZoneAround(map.Point(box.TargetMinigame.ToString()))));

            IslandZoneId ZoneAround(Vector3 spot) => zones.MinBy(zone => new[] { "build", "match", "water", "rescue" }
                .Min(station => Vector3.Distance(map.Point($"{station}-{zone.ToString().ToLowerInvariant()}"), spot)));
        }
    }

    [Fact]
    public void Traits_have_their_own_names_and_pictures()
    {
        PombyTraitData[] traits = [.. Traits.Names.Data.Values, .. Traits.Companions.Data.Values, .. Traits.Symbols.Data.Values, .. Traits.Colours.Data.Values];
        // What is unlocked is remembered by name alone.
        Assert.Distinct(traits.Select(trait => trait.Name));
        Assert.All(traits, trait => Assert.Equal(trait.Type != TraitTypes.Name, trait is { Image: not null, ImageUI: not null }));
        Assert.All(traits.GroupBy(trait => trait.Type), list => Assert.False(list.First().AdLocked));
    }

    [Fact]
    public void Every_shelf_of_the_wardrobe_begins_with_something_free()
    {
        var shelves = DressUpCategoryDataHolder.All.DataList;
        Assert.Equal(Enum.GetValues<ClothingCategory>().Except([ClothingCategory.None]).Order(), shelves.Select(shelf => shelf.Category).Order());
        Assert.All(shelves, shelf => Assert.True(shelf.ItemData[0] is { DiamondPrice: 0, IsLockedByAd: false }, $"{shelf.Category} begins with a lock"));
    }
}
