/*
 * Tests the test driver itself: its finger, its failures, its clock and its clean end. AddButton
 * puts a TapCounter on a canvas, and the tests compare what the counter received with what the
 * finger did. Other tests provoke a GameRunException and look for the words in its message that
 * help to find the cause. The last one holds ended games by weak references only, to see that
 * nothing else keeps them.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Zindlewood.Game.Tests;

public class GameRunTests
{
    sealed class TapCounter : Component, IPointerDown, IPointerClick, IDrag
    {
        public int Downs, Clicks;
        public Vector2 Dragged;
        public void OnPointerDown(PointerEvent finger) => Downs++;
        public void OnPointerClick(PointerEvent finger) => Clicks++;
        public void OnDrag(PointerEvent finger) => Dragged += finger.Delta;
    }

    static TapCounter AddButton(GameRun game, string name, Vector2 at)
    {
        var canvas = game.App.World.Find("Canvas") ?? game.App.World.CreateCanvasObject("Canvas");
        if (canvas.Get<Canvas>() is null)
            canvas.Add<Canvas>();
        var button = canvas.AddChild(name);
        button.Rect.AnchoredPosition = at;
        button.Add<Image>();
        return button.Add<TapCounter>();
    }

    [Fact]
    public void A_finger_finds_things_by_their_names_and_a_failure_names_what_is_there()
    {
        using var game = new GameRun();
        var play = AddButton(game, "Play", new(200, 100));
        game.Tap("Play");
        game.Press("Canvas/Play");
        game.Hold(.5f);
        game.Move(new Vector2(300, 200));
        game.Release();
        // The tap gives one down and one click. The second press adds only a down, because the
        // finger is released far from the button.
        Assert.Equal((2, 1), (play.Downs, play.Clicks));
        // The button lies 200 and 100 from the middle of the screen, at 840, 460, so the drag to
        // 300, 200 sums up to -540, -260.
        Assert.Equal(new(300 - 840, 200 - 460), play.Dragged);

        AddButton(game, "Cover", new(200, 100));
        Assert.Contains("the tap meets Canvas/Cover", Assert.Throws<GameRunException>(() => game.Tap("Play")).Message);
        var failure = Assert.Throws<GameRunException>(() => game.RunUntil(() => play.Clicks > 1, atMost: 1));
        // The message quotes the condition as it is written above, so both have to be changed
        // together.
        Assert.Contains("Waited 1 s in vain for () => play.Clicks > 1", failure.Message);
        Assert.Contains("Canvas/Play at 840, 460", failure.Message);
    }

    [Fact]
    public void An_error_fails_a_test_that_does_not_expect_it_and_one_that_waits_for_it_in_vain()
    {
        // There is no using here, because Dispose is the call that has to throw.
        var careless = new GameRun();
        careless.App.Resources.Sprite("world/plam");
        Assert.Contains("There is no picture \"world/plam\"", Assert.Throws<GameRunException>(careless.Dispose).Message);
        var waiting = new GameRun();
        waiting.Expect("no picture");
        Assert.Contains("never logged the error \"no picture\"", Assert.Throws<GameRunException>(waiting.Dispose).Message);
    }

    [Fact]
    public void A_restarted_game_has_its_files_and_dates_go_on()
    {
        using var game = new GameRun();
        game.App.Preferences.Set("name", "Fenni");
        var began = game.App.Time.UtcNow;
        game.Run(60);
        game.SkipTime(TimeSpan.FromHours(8));
        game.Restart();

        Assert.Equal("Fenni", game.App.Preferences.Get("name"));
        // One minute of play and eight skipped hours are 481 minutes; the tolerance of .01 is 0.6
        // seconds.
        Assert.Equal(8 * 60 + 1, (game.App.Time.UtcNow - began).TotalMinutes, .01);
    }

    [Fact]
    public void Ended_games_leave_nothing_behind()
    {
        var games = Enumerable.Range(0, 4).Select(_ => PlayAtHome()).ToList();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // What had a finalizer is only freed by a collection after that has run.
        GC.Collect();
        Assert.DoesNotContain(games, game => game.IsAlive);
        Assert.Null(App.Running);
    }

    /// <summary>
    /// Were this inlined, locals of the game could stay on the test's own stack and keep it alive.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference PlayAtHome()
    {
        using var game = new GameRun();
        game.Open(Scenes.Home);
        game.Run(1);
        game.Tap(new Vector2(640, 200));
        return new(game.App);
    }
}
