using Zindle;

namespace Zindlewood.Game.Tests;

public class LockTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_opened_lock_springs_open_and_is_gone_for_good_only_where_it_should_be(bool destroyAfterAd)
    {
        using var game = new HudRun();
        var canvas = game.App.World.CreateCanvasObject("canvas");
        canvas.Add(new Canvas { SortingOrder = CanvasOrder.Popups });
        var thing = canvas.AddChild("padlock");
        var figure = thing.AddChild("figure").Add(new SkeletonGraphic { Skeleton = "padlock" });
        var padlock = thing.Add(new UIFoodItemAdLock { SkeletonGraphic = figure });
        padlock.Activate(destroyAfterAd);

        var answers = new List<bool>();
        padlock.TryUnlock(answers.Add);
        game.WatchAd(toTheEnd: false);
        game.Run(1);
        Assert.True(padlock.IsActive && figure.Owner.IsActive);

        padlock.TryUnlock(answers.Add);
        game.WatchAd();
        Assert.Equal([false, true], answers);
        Assert.True(figure.Owner.IsActive);
        game.Run(2);
        Assert.Equal(destroyAfterAd, thing.IsGone);
        Assert.True(thing.IsGone || !figure.Owner.IsActive);
    }
}
