/*
 * Checks the hidden tap rhythms near the top or bottom edge of the screen that switch the testers'
 * aids and the HUD. Tap turns a string into touches with a pause after each, and the tests then
 * read Config, UI and the scene. The console stays closed in all of them, so the rhythm alone has
 * to do the work.
 */
using System.Numerics;
using Lumoria.Utils.Debug;
using Zindle;

namespace Zindlewood.Game.Tests;

public class CheatTests
{
    const string Debug = "LLRRLR", Hud = "RRLLRL";

    static void Tap(GameRun game, string rhythm, float pause = .3f)
    {
        foreach (var side in rhythm)
        {
            // L taps at 5% of the width, R at 95%, and any other sign, such as the dash, in the
            // middle.
            var share = side switch { 'L' => .05f, 'R' => .95f, _ => .5f };
            game.Tap(new Vector2(game.App.Screen.Width * share, game.App.Screen.Height * .05f));
            game.Run(pause);
        }
    }

    /// <summary>
    /// Taps in the middle don't spoil the rhythm, but a surplus L or a pause of 1.1 does. The whole
    /// rhythm entered twice ends switched off again.
    /// </summary>
    [Theory]
    [InlineData(Debug, .3f, true)]
    [InlineData("LL-RRL-R", .3f, true)]
    [InlineData("LLRRLLR", .3f, false)]
    [InlineData(Debug, 1.1f, false)]
    [InlineData(Debug + "LLRRLR", .3f, false)]
    public void Only_the_rhythm_switches_the_aids_for_testers(string rhythm, float pause, bool isOn)
    {
        using var game = new ConsoleRun(isOpen: false);
        game.Open(Scenes.Intro);
        Tap(game, rhythm, pause);
        Assert.Equal((isOn, isOn), (Config.DEBUG, game.Find("Test buttons").IsActive));
    }

    [Fact]
    public void The_HUD_goes_and_comes_back_and_each_time_it_is_told()
    {
        using var game = new ConsoleRun(isOpen: false);
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub);
        game.Open(Scenes.Home);
        game.Run(3);
        // Read instead of assumed, since the flag is static and can carry over from another test.
        var isHidden = UI.IsDisabled;
        for (var time = 0; time < 3; time++)
        {
            Tap(game, Hud, .2f);
            isHidden = !isHidden;
            var message = game.App.World.FindFirst<Cheat>()!.m_text;
            Assert.Equal((isHidden, isHidden ? "UI disabled..." : "UI enabled..."), (UI.IsDisabled, message.Text));
            Assert.InRange(message.Tint.A, .5f, 1);
            game.Run(2);
            Assert.Equal(0, message.Tint.A);
        }
    }

    [Fact]
    public void Every_test_button_takes_something_away_and_brings_it_back()
    {
        using var game = new ConsoleRun(isOpen: false);
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub);
        game.Open(Scenes.Home);
        Tap(game, Debug);
        // Two taps on a button switch its target away and back. New game is left for the end
        // because it loads a scene, which would cut the round short.
        foreach (var tool in game.Find("Test buttons").GetAllInChildren<ToolButton>())
            if (tool.Text != "New game")
                for (var i = 0; i < 2; i++)
                    game.Tap(tool.Owner);
        game.Run(1);
        game.Tap("New game");
        game.Run(2);
        Assert.Equal(nameof(Scenes.Home), game.App.Scenes.Active!.Name);
    }
}
