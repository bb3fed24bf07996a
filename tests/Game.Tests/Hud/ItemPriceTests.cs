/*
 * Offers one item at a price of 25 diamonds to a wallet that is one short and to one with the
 * exact sum, and checks that lock, badge and balance change together or not at all.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

public class ItemPriceTests
{
    [Theory]
    [InlineData(24, false)]
    [InlineData(25, true)]
    public void An_item_is_sold_for_its_full_price(int diamonds, bool isSold)
    {
        using var game = new HudRun();
        Wallet.Instance!.AddDiamonds(diamonds);
        var canvas = game.App.World.CreateCanvasObject("canvas");
        canvas.Add(new Canvas());
        var badge = canvas.AddChild("badge");
        var price = canvas.Add(new ItemDiamondLock { Content = badge, PriceLabel = badge.Add(new Label()) });
        price.Activate(25);
        Assert.Equal("25", price.PriceLabel.Text);

        var answers = new List<bool>();
        price.TryUnlock(answers.Add);
        Assert.Equal([isSold], answers);
        // With 24, lock and badge stay on and 24 diamonds remain; with 25, both go off and the
        // balance is 0.
        Assert.Equal((!isSold, !isSold, isSold ? 0 : diamonds), (price.IsActive, badge.IsActive, Wallet.Instance!.DiamondBalance));
    }
}
