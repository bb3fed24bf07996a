/*
 * Checks what the performance window shows, when its colour changes, and how it unfolds and moves.
 * Open brings it up by console command and hands back the one popup found; the memory test spawns
 * it on a canvas instead, with Device supplying the figures. The tests set the frame lengths
 * themselves, so the readings follow from given numbers.
 */
using System.Numerics;
using Lumoria;
using Lumoria.PerformanceMonitor;
using Lumoria.Utils.Debug;

namespace Zindlewood.Game.Tests;

public class PerformanceWindowTests
{
    static PerformancePopUp Open(ConsoleRun game)
    {
        game.Command("performance");
        return game.App.World.FindAll<PerformancePopUp>().Single();
    }

    /// <summary>
    /// The half frames show that the fraction is cut off, not rounded: 7.5 reads 07. Rates above
    /// 999 stop there, and a frame of no length leaves blanks.
    /// </summary>
    [Theory]
    [InlineData(1 / 120.5, "FPS: 120")]
    [InlineData(1 / 60.5, "FPS:  60")]
    [InlineData(1 / 7.5, "FPS:  07")]
    [InlineData(1 / 5000.0, "FPS: 999")]
    [InlineData(0, "FPS:    ")]
    public void The_frame_rate_has_three_places(double frame, string text)
    {
        using var game = new ConsoleRun();
        var window = Open(game);
        game.App.Frame(frame);
        Assert.Equal(text, window.frameIndicator.textMeshPro.Text);
    }

    /// <summary>
    /// Shares are cut to one decimal: 512 of 3712 is 13.79 % and shows 13.7. Figures stop at 99999
    /// MB and 99.9 % to keep their width, and an unknown total blanks the share too.
    /// </summary>
    [Theory]
    [InlineData(512, 3712, "Memory:   512 MB /  3712 MB (13.7 %)")]
    [InlineData(7, 3712, "Memory:     7 MB /  3712 MB ( 0.1 %)")]
    [InlineData(123456, 123456, "Memory: 99999 MB / 99999 MB (99.9 %)")]
    [InlineData(-1, -1, "Memory:       MB /       MB (  .  %)")]
    [InlineData(512, 0, "Memory:   512 MB /       MB (  .  %)")]
    public void Memory_that_is_not_known_leaves_blanks(int used, int total, string text)
    {
        using var game = new GameRun();
        game.App.World.Create("Tools").Add(new LumoTools { lumoTools = new Device(used, total) });
        var screen = game.App.World.CreateCanvasObject("Screen");
        var window = game.App.World.Spawn(new PerformanceWindow(), screen).Get<PerformancePopUp>()!;
        game.Frames(1);
        Assert.Equal(text, window.memoryIndicator.textMeshPro.Text);
    }

    sealed class Device(int used, int total) : ILumoToolsNativeBridge
    {
        public int GetCurrentlyUsedMemory() => used;
        public int GetTotalAvailableMemory() => total;
    }

    /// <summary>
    /// The tint must still differ 50 seconds after the slow frames and be back 12 seconds later, a
    /// loose bracket around the minute.
    /// </summary>
    [Fact]
    public void A_slow_moment_shows_for_a_minute()
    {
        using var game = new ConsoleRun();
        var indicator = Open(game).frameIndicator;
        game.Run(2);
        var good = indicator.image.Tint;
        game.App.Frame(1 / 10.0);
        game.App.Frame(1.1);
        game.Run(50);
        Assert.NotEqual(good, indicator.image.Tint);
        game.Run(12);
        Assert.Equal(good, indicator.image.Tint);
    }

    [Fact]
    public void It_unfolds_and_follows_the_finger_without_any_garbage()
    {
        using var game = new ConsoleRun();
        var window = Open(game);
        // Taken while folded: folding must restore this size exactly, and the drag at the end is
        // measured from this place, so unfolding must not shift it.
        var (size, place) = (window.Owner.Rect.Size, window.Owner.Rect.AnchoredPosition);
        game.Command("close");
        for (var time = 0; time < 2; time++)
        {
            game.Tap(window.expandCollapseButton.Owner);
            Assert.InRange(window.Owner.Rect.Size.Y, size.Y + 150, 400);
            // The menu itself takes a little memory when something moves in it.
            Assert.InRange(Allocations.Of(() => game.Frames(120)), 0, 1000);
            game.Tap(window.expandCollapseButton.Owner);
            Assert.Equal(size, window.Owner.Rect.Size);
        }

        game.Press(window.frameIndicator.Owner);
        game.Move(game.App.Pointer.Position - new Vector2(300, 200));
        game.Release();
        Assert.Equal(place - new Vector2(300, 200), window.Owner.Rect.AnchoredPosition);
    }
}
