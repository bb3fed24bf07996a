using System.Numerics;
using Zindle;
using Zindlewood.Engine;
using Zindlewood.Tests;

namespace Zindlewood.Bench;

/// <summary>Whole frames of the home island when everybody lives there and the player walks about.</summary>
static class HomeIsland
{
    const int WarmUp = 1800, Frames = 1800;

    public static void Measure()
    {
        using var game = new HomeRun();
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.SwitchChar);
        // Half of them are adults.
        foreach (var house in HomeConfig.Assignments)
            if (house.Type != HomeType.DailyBonus)
                HomeRun.MoveIn(house.BabyType, house.HouseNumber % 2 == 0 ? ResidentStatus.ADULT : ResidentStatus.GROWN);
        game.Open(Scenes.Home);
        game.WaitForFreedom();

        var (times, bytes, frame) = (new double[Frames], new double[Frames], 0);
        game.App.Pointer.Press(game.App.Screen.Size * new Vector2(.8f, .6f));
        for (; frame < WarmUp; frame++)
        {
            Step();
            if (frame % 100 == 0)
                Thread.Sleep(100);
        }
        for (frame = 0; frame < Frames; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = System.Diagnostics.Stopwatch.GetTimestamp();
            Step();
            times[frame] = System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        var slow = times.Order().ElementAt(Frames * 99 / 100);
        Console.WriteLine($"{"A frame of the home island with 25 residents",-62}{Comparison.Median(times),9:0.000} ms, one in a hundred over {slow:0.000} ms, {Comparison.Median(bytes)} bytes allocated; {bytes.Average():0} on average, for new steps, sounds and movements");

        // The finger goes round, and the creature after it.
        void Step()
        {
            var (y, x) = MathF.SinCos(frame * .01f);
            game.App.Pointer.Move(game.App.Screen.Size * new Vector2(.5f + .2f * x, .55f + .2f * y));
            game.App.Frame(Clock.Step);
        }
    }
}
