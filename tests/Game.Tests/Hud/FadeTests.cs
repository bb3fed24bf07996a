/*
 * Tests the timing of a black fade, which reports its end at full black and then clears by itself,
 * and of a banner on which a new message replaces the last. The constructor builds the fader, and
 * the banner test adds its own objects.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

public class FadeTests : IDisposable
{
    readonly GameRun game = new();
    readonly CanvasGroup group;
    readonly BlackFader fader;

    public FadeTests()
    {
        var thing = game.App.World.CreateCanvasObject("Fader");
        group = thing.Add(new CanvasGroup());
        fader = thing.Add(new BlackFader());
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_scene_is_left_only_when_the_screen_is_black()
    {
        // The fade of the new HUD is still clearing the screen.
        game.Run(.2f);
        // Lies outside the range of an alpha, so -1 means that the event hasn't come yet.
        var shownAt = -1f;
        fader.OnFadeFinished.Add(() => shownAt = group.Alpha);
        fader.FadeToBlack(true);

        game.Run(.45f);
        Assert.Equal(-1, shownAt);
        game.Run(.1f);
        Assert.Equal(1, shownAt);
        game.Run(.6f);
        Assert.Equal(0, group.Alpha);
        Assert.False(group.CatchesTaps);
    }

    [Fact]
    public void No_time_is_no_wait()
    {
        game.Run(1);
        var calls = 0;
        fader.OnFadeFinished.Add(() => calls++);
        fader.FadeToBlack(true, 0);
        // With a duration of 0 the event comes within the call itself, and clearing the screen
        // afterwards must not raise it again.
        Assert.Equal(1, calls);
        game.Run(1);
        Assert.Equal(1, calls);
        Assert.Equal(0, group.Alpha);
    }

    [Fact]
    public void A_new_message_takes_the_place_of_the_last()
    {
        var canvas = game.App.World.CreateCanvasObject("Banner");
        var content = canvas.AddChild("content");
        var label = content.Add(new Label());
        var banner = game.App.World.Create("Messages").Add(new GlobalMessage { Text = label, Content = content, ContentCanvas = canvas });

        banner.ShowMessage(" ", 3);
        banner.ShowMessage("short", .4f);
        Assert.False(canvas.IsActive);

        // Alone, this message would end at 3 seconds. The second one, shown at 1, lasts until 4,
        // so it is still there at 3.8 and gone at 4.7.
        banner.ShowMessage("first", 3);
        game.Run(1);
        banner.ShowMessage("second", 3);
        game.Run(2.8f);
        Assert.Equal("second", label.Text);
        Assert.Equal(1, content.Place.LocalScale.X);
        game.Run(.9f);
        Assert.False(canvas.IsActive);
    }
}
