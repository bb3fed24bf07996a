using Lumoria;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class DiamondChestTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    DiamondChest? Chest => game.App.World.FindFirst<DiamondChest>();

    [Fact]
    public void An_ad_opens_the_chest_and_nothing_else_does()
    {
        game.Visit(Island.Jungle, "start", default);
        var chest = Chest!;
        var place = game.App.Resources.Get<Map>("maps/jungle")!.Places("chest-main").Single(place => place.Centre == chest.Place.Position);
        Assert.Equal($"DiamondChest_Jungle_{place.Name}", chest.Owner.Name);
        game.Player.Place.Position = chest.Place.Position + new System.Numerics.Vector3(-5, 0, -1);
        game.Run(2);

        game.Tap(chest.Owner);
        game.WatchAd(toTheEnd: false);
        ActivityManager.OnActivityStarted.Raise();
        Assert.False(chest.TapArea.Enabled);
        ActivityManager.OnActivityCompleted.Raise();
        Assert.Equal(0, game.Diamonds);

        game.Run(1);
        game.Tap(chest.Owner);
        game.WatchAd();
        Assert.Equal(7, game.Diamonds);
        ActivityManager.OnActivityCompleted.Raise();
        Assert.False(chest.TapArea.Enabled);
        game.Tap(chest.Owner);
        game.Run(.1f);
        Assert.Null(game.App.World.FindFirst<TestAdsReferences>());
        game.RunUntil(() => Wallet.Instance!.DiamondBalance == 7);
        game.RunUntil(() => chest.Owner.IsGone);
    }

    [Fact]
    public void Its_diamonds_lie_there_for_whoever_has_walked_on()
    {
        game.Visit(Island.Jungle, "start", default);
        game.Player.Place.Position = Chest!.Place.Position + new System.Numerics.Vector3(-5, 0, -1);
        game.Run(2);
        game.Tap(Chest.Owner);
        game.WatchAd();
        game.Player.Place.Position += new System.Numerics.Vector3(60, 0, 0);
        game.RunUntil(() => game.App.World.FindAll<Gem>().Count() == 7, atMost: 3);
    }

    [Theory]
    [InlineData("chest-main-1")]
    [InlineData("chest-sub1-1")] // beside the parrots, which also hear taps on their tails
    public void A_tap_on_it_or_on_the_sign_over_it_is_one_on_the_chest(string place)
    {
        game.Visit(Island.Jungle, "start", default);
        Chest!.Place.Position = BareIsland.PointOn(game, Island.Jungle, place);
        game.Player.Place.Position = Chest.Place.Position + new System.Numerics.Vector3(-5, 0, -1);
        game.Run(2);
        foreach (var picture in new Drawn[] { Chest.Figure, Chest.Film.Need<SpriteView>() })
            Assert.Equal(0, new Sight(game).DeafShareOf(picture, Chest.Owner));
    }

    [Fact]
    public void Testers_open_it_without_an_ad()
    {
        game.Visit(Island.Jungle, "start", default);
        game.Player.Place.Position = Chest!.Place.Position + new System.Numerics.Vector3(-5, 0, -1);
        game.Run(2);
        Config.DEBUG = true;
        game.Tap(Chest.Owner);
        Assert.Equal((7, AdServices.STATE_ENABLED), (game.Diamonds, AdServices.state));
    }

    [Fact]
    public void There_is_a_chest_only_when_there_is_an_ad_for_it()
    {
        game.Visit(Island.Jungle, "start", default);
        AdServices.state = AdServices.STATE_DISABLED;
        var chest = Chest!;
        game.Player.Place.Position = chest.Place.Position + new System.Numerics.Vector3(-5, 0, -1);
        game.Run(2);
        game.Tap(chest.Owner);
        Assert.Equal("Ad is not available", MainManager.Instance!.GlobalMessage.Text.Text);
        game.Return(Island.Jungle);
        Assert.Null(Chest);
    }
}
