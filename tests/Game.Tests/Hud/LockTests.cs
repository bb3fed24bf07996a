/*
 * Drives an ad lock through attempts to open it, with ads that are broken off or watched to the
 * end. AddPadlock builds a lock with its figure on a popup canvas, and the tests call Activate
 * before TryUnlock. The answer comes through a callback once the ad has closed, so the tests
 * collect answers in lists and let time run before they look at the lock.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class LockTests : IDisposable
{
    readonly HudRun game = new();

    public void Dispose() => game.Dispose();

    UIFoodItemAdLock AddPadlock()
    {
        var canvas = game.App.World.CreateCanvasObject("canvas");
        canvas.Add(new Canvas { SortingOrder = CanvasOrder.Popups });
        var thing = canvas.AddChild("padlock");
        return thing.Add(new UIFoodItemAdLock { SkeletonGraphic = thing.AddChild("figure").Add(new SkeletonGraphic { Skeleton = "padlock" }) });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_opened_lock_springs_open_and_is_gone_for_good_only_where_it_should_be(bool destroyAfterAd)
    {
        var padlock = AddPadlock();
        var (thing, figure) = (padlock.Owner, padlock.SkeletonGraphic);
        padlock.Activate(destroyAfterAd);

        var answers = new List<bool>();
        padlock.TryUnlock(answers.Add);
        game.WatchAd(toTheEnd: false);
        game.Run(1);
        Assert.True(padlock.IsActive && figure.Owner.IsActive);

        padlock.TryUnlock(answers.Add);
        game.WatchAd();
        Assert.Equal([false, true], answers);
        // The figure must outlast the answer so that its opening can be seen; two seconds later it
        // is gone or switched off.
        Assert.True(figure.Owner.IsActive);
        game.Run(2);
        Assert.Equal(destroyAfterAd, thing.IsGone);
        Assert.True(thing.IsGone || !figure.Owner.IsActive);
    }

    [Fact]
    public void An_ad_answers_who_asked_for_it_and_a_lock_that_is_off_asks_for_none()
    {
        var padlock = AddPadlock();
        List<bool> first = [], second = [];
        padlock.Activate(destroyAfterAd: false);
        padlock.TryUnlock(first.Add);
        // This request comes while the first one's ad is open. It must get no answer, so the list
        // stays empty to the end.
        padlock.TryUnlock(second.Add);
        game.WatchAd(toTheEnd: false);
        // The padlock still shakes, because the ad was closed too early.
        padlock.SetInactive();
        game.Run(1);
        padlock.TryUnlock(second.Add);
        game.Run(.1f);
        Assert.Null(game.App.World.FindFirst<TestAdsReferences>());
        Assert.Equal([false], first);
        Assert.Empty(second);
    }
}
