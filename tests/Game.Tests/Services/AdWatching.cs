namespace Zindlewood.Game.Tests;

static class AdWatching
{
    /// <summary>Looks at the whole ad on the screen, or closes it at once.</summary>
    public static void WatchAd(this GameRun game, bool toTheEnd = true)
    {
        game.RunUntil(() => game.App.World.FindFirst<TestAdsReferences>() is not null);
        var page = game.App.World.FindFirst<TestAdsReferences>()!;
        game.Run(.1f);
        var button = toTheEnd ? page.DoneButton : page.CloseButton;
        game.RunUntil(() => button.Owner.IsActive);
        game.Tap(button.Owner);
        game.Run(.2f);
    }
}
