/*
 * Checks, for a locked card and for a food in the row, that a tap right after an ad was closed
 * early opens no second ad, while a tap about a second later does. The local Tap chooses between
 * the two.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Tests what an ad unlocks, with a child that taps hastily.</summary>
public sealed class AdOwnerTests : RoomTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_an_ad_that_was_closed_early_the_next_tap_opens_no_other(bool isCard)
    {
        UIHomeCanvas.ShowFoodByHomeType(HomeType.Jungle, showBottle: false);
        var canvas = game.App.World.CreateCanvasObject("canvas");
        canvas.Add(new Canvas());
        var card = canvas.AddChild("card").AddCard("rooms/item-card", null, default, default, static picture => new TraitItemAdLock { LockImage = picture });
        card.Lock(isAdLocked: true, price: 0);
        game.Run(1);

        Tap();
        // The next ad is loaded meanwhile.
        game.Run(1);
        game.WatchAd(toTheEnd: false);
        Tap();
        game.Run(.1f);
        // An open ad would be found in the world here, a tenth of a second after the hasty tap.
        Assert.Null(game.App.World.FindFirst<TestAdsReferences>());
        game.Run(1);
        Tap();
        game.WatchAd();

        void Tap()
        {
            if (isCard)
                card.TryUnlock(static _ => { });
            else
                game.Tap(nameof(FoodType.Watermelon));
        }
    }
}
