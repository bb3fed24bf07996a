using System.Diagnostics;
using Zindlewood.Engine;

namespace Zindlewood.Tests;

public static class RealWaiting
{
    /// <summary>Runs frames in real time until something outside the game has answered: a server, a file, a task. On a busy machine that may take its time.</summary>
    public static void WaitFor(this GameRun game, Func<bool> condition, double atMost = 30)
    {
        var watch = Stopwatch.StartNew();
        while (!condition())
        {
            if (watch.Elapsed.TotalSeconds > atMost)
                throw new TimeoutException($"Nothing happened within {atMost} s");
            Thread.Sleep(2);
            game.Frames(1);
        }
    }
}
