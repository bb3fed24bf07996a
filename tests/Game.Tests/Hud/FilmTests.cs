using Lumoria;
using Lumoria.Utils.Debug;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>The film that is seen in place of advertisements.</summary>
public class FilmTests
{
    [Fact]
    public void The_players_own_creature_plays_in_its_clothes_and_is_glad_when_the_button_comes()
    {
        using var game = new HudRun();
        const PombyType Creature = PombyType.Tiger;
        GameData.GetPlayerData().MainCharType = Creature;
        DressupDataManager.AddToDressUpData(Creature, ClothTypes.Hat, "straw-hat");
        var places = new HashSet<string>();
        for (var film = 0; film < 3; film++)
        {
            TestAdsController.instance!.ShowAd("video", "here");
            game.Run(4);
            var star = game.Find("Film").Need<FilmStar>();
            Assert.Same(CustomizationSkinsManager.Instance.GetOrCreateCustomizationSkin(Creature), star.Creature.Puppet.Skin);
            Assert.NotEqual("happy", Movement());
            game.RunUntil(() => game.App.World.FindFirst<TestAdsReferences>()!.DoneButton.Owner.IsActive);
            Assert.Equal("happy", Movement());
            places.Add(star.Friend.Skeleton);
            game.WatchAd();

            string? Movement() => star.Creature.Puppet.Current(0)?.Animation?.Name;
        }
        Assert.Equal(3, places.Count);
    }

    [Fact]
    public void Only_who_has_the_console_open_reads_which_ad_it_would_be()
    {
        using var game = new ConsoleRun(isOpen: false);
        TestAdsController.instance!.ShowAd("video", "here");
        game.Run(.5f);
        var place = game.App.World.FindFirst<TestAdsReferences>()!.textAdLocationName;
        Assert.False(place.Owner.IsActive);
        game.Open();
        Assert.True(place.Owner.IsActive);
        DebugConsole.instance!.Close();
        game.Frames(2);
        Assert.False(place.Owner.IsActive);
    }
}
