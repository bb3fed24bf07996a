/*
 * Adds a PerformanceMonitor in two scenes, one after the other, and checks that a single strip
 * remains and that taps in a corner switch it off and on.
 */
using Lumoria.PerformanceMonitor;
using Zindle;

namespace Zindlewood.Game.Tests;

public class FrameTimeStripTests
{
    [Fact]
    public void One_strip_lies_over_all_scenes_and_a_tap_in_the_corner_hides_it()
    {
        using var game = new GameRun();
        game.Open(Scenes.Intro);
        game.App.World.Create("Monitor").Add<PerformanceMonitor>();
        game.Run(2);
        game.Open(Scenes.Intro);
        game.App.World.Create("Monitor").Add<PerformanceMonitor>();
        game.Run(2);
        var strip = game.App.World.FindAll<FrameTimeStrip>().Single();
        Assert.Equal("60.0 fps", game.Find("PerformanceMonitorCanvas/Rate").Get<Label>()!.Text);
        Assert.Empty(game.App.World.FindAll<PerformanceMonitor>());
        // The strip is visible at first, so the first tap hides it and the second brings it back.
        foreach (var isShown in (bool[])[false, true])
        {
            game.Tap(new System.Numerics.Vector2(20, 700));
            Assert.Equal(isShown, strip.Owner.IsActive);
        }
    }
}
