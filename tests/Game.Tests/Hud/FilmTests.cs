/*
 * Plays the film that ShowAd opens and checks its star, its loading, its hold on the game's time
 * and its console text. ShowAd creates a page with a FilmStar, the done button appears after a
 * while, and WatchAd sees the film through to its end. The tests step in between these points, so
 * the state they prepare, such as clothes or a graphics card, has to be set before ShowAd.
 */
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
        // Gathers the friend's skeleton from three films in a row; a count of 3 at the end means
        // that none was repeated.
        var places = new HashSet<string>();
        for (var film = 0; film < 3; film++)
        {
            TestAdsController.instance!.ShowAd("video", "here");
            game.Run(4);
            var star = game.Find("Film").Need<FilmStar>();
            // The very same skin object is expected, so the star wears what the player's creature
            // wears, hat included.
            Assert.Same(CustomizationSkinsManager.Instance.GetOrCreateCustomizationSkin(Creature), star.Creature.Puppet.Skin);
            Assert.NotEqual("happy", Movement());
            var role = Movement();
            // A tap on the picture, left of its middle, must change the movement. The role is
            // noted before it for comparison.
            game.Tap(new System.Numerics.Vector2(game.App.Screen.Width * .3f, game.App.Screen.Height * .5f));
            game.Run(.1f);
            Assert.NotEqual(role, Movement());
            game.RunUntil(() => game.App.World.FindFirst<TestAdsReferences>()!.DoneButton.Owner.IsActive);
            Assert.Equal("happy", Movement());
            places.Add(star.Friend.Skeleton);
            game.WatchAd();

            string? Movement() => star.Creature.Puppet.Current(0)?.Animation?.Name;
        }
        Assert.Equal(3, places.Count);
    }

    /// <summary>A graphics card to which no picture is ever sent.</summary>
    sealed class IdleCard : IGraphicsCard
    {
        public uint Load(TexturePage page, ReadOnlySpan<byte> pixels) => 1;
        public void Unload(uint texture) { }
    }

    [Fact]
    public void Nothing_of_it_is_seen_before_all_its_pictures_are_there()
    {
        using var game = new HudRun();
        game.Run(.5f);
        var pages = game.App.Pages;
        // With this card in place the film's pictures never count as loaded. It must be set before
        // ShowAd, so that the page is waiting from its start.
        pages.Card = new IdleCard();
        TestAdsController.instance!.ShowAd("video", "here");
        var page = game.App.World.FindFirst<TestAdsReferences>()!.Owner;
        bool IsSeen() => page.GetAllInChildren<Graphic>().Any();
        // Looks before it advances, so the state straight after ShowAd is checked too.
        for (var i = 0; i < 10; i++)
        {
            Assert.False(IsSeen());
            game.Frames(1);
        }
        pages.Card = null;
        game.RunUntil(IsSeen, atMost: .1f);
    }

    [Fact]
    public void The_game_stands_still_while_it_is_watched()
    {
        using var game = new HudRun();
        game.Run(1);
        var ship = game.App.World.Create("ship");
        ship.TweenMoveX(100, 10);
        AdServices.ShowAd(Config.AD_LOCATION_GET_DIAMONDS);
        game.RunUntil(() => game.App.World.FindFirst<FilmStar>() is not null);
        // Gives the film a moment to take hold before the clock and the ship's place are noted as
        // the values that must not change.
        game.Run(.2f);
        var (star, now, place) = (game.App.World.FindFirst<FilmStar>()!, game.App.Time.Now, ship.Place.Position);
        var moved = star.Creature.Puppet.Current(0)!;
        game.Run(.5f);
        // The star moves on while the game's clock stands. A short movement may already have ended
        // within the half second, so completion counts as well.
        Assert.True(moved.IsComplete || moved.Time > .4f);
        game.Run(60);
        Assert.Equal((now, place), (game.App.Time.Now, ship.Place.Position));
        game.WatchAd();
        game.Run(1);
        // The ship must move again, so its tween was only held back and neither finished nor
        // dropped during the film.
        Assert.True(game.App.Time.Now > now && ship.Place.Position.X > place.X);
    }

    [Fact]
    public void Only_who_has_the_console_open_reads_which_ad_it_would_be()
    {
        using var game = new ConsoleRun(isOpen: false);
        TestAdsController.instance!.ShowAd("video", "here");
        var place = game.App.World.FindFirst<TestAdsReferences>()!.textAdLocationName;
        // The text isn't even there in the first frame.
        Assert.False(place.Owner.IsActive);
        game.Run(.5f);
        Assert.False(place.Owner.IsActive);
        game.Open();
        // Opening the console takes effect on the text at once; after closing it, two frames are
        // allowed.
        Assert.True(place.Owner.IsActive);
        DebugConsole.instance!.Close();
        game.Frames(2);
        Assert.False(place.Owner.IsActive);
    }
}
