/*
 * Checks that the console's seven taps must come in one row: a tap elsewhere after six starts the
 * count again, so six more still open nothing.
 */
using System.Security.Cryptography;
using System.Text;
using Lumoria;
using Lumoria.Utils.Debug;

namespace Zindlewood.Game.Tests;

public class ConsoleTests
{
    [Fact]
    public void Seven_taps_and_the_code_open_it()
    {
        using var game = new ConsoleRun(isOpen: false);
        game.RunUntil(() => game.App.Scenes.Active?.Name == "Intro", 30);
        game.Run(3);
        game.TapEdge(6);
        game.Tap(new System.Numerics.Vector2(640, 300));
        game.TapEdge(6);
        Assert.False(game.IsTyping);
        game.TapEdge(1);
        Assert.True(game.IsTyping);
    }
}
