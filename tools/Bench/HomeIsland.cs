using System.Numerics;
using Zindle;
using Zindlewood.Engine;
using Zindlewood.Tests;

namespace Zindlewood.Bench;

/// <summary>The home island when everybody lives there: how long it takes to open, and whole frames while the player walks about.</summary>
static class HomeIsland
{
    const int Openings = 60, WarmUp = 1800, Frames = 1800;

    static readonly FramePhase[] Phases = Enum.GetValues<FramePhase>();

    public static void Measure()
    {
        using var game = new HomeRun();
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.SwitchChar);
        // Half of them are adults.
        foreach (var house in HomeConfig.Assignments)
            if (house.Type != HomeType.DailyBonus)
                HomeRun.MoveIn(house.BabyType, house.HouseNumber % 2 == 0 ? ResidentStatus.ADULT : ResidentStatus.GROWN);
        var times = game.App.FrameTimes = new();
        MeasureOpening(game, times);
        game.WaitForFreedom();
        MeasureFrames(game.App, times);
    }

    static void MeasureOpening(GameRun game, FrameTimes times)
    {
        var first = Open();
        var best = first;
        for (var i = 0; i < Openings; i++)
        {
            Thread.Sleep(50);
            best = Open() is var next && next.Whole < best.Whole ? next : best;
        }
        Console.WriteLine($"{"Opening the home island",-62}{best.Whole,9:0.000} ms: composing {best.Composing:0.000}, waking up {best.WakingUp:0.000}, first frame {best.FirstFrame:0.000}; the first time {first.Whole:0} ms");

        (double Whole, double Composing, double WakingUp, double FirstFrame) Open()
        {
            var load = game.App.Scenes.Load(nameof(Scenes.Home))!;
            game.RunUntil(() => load.IsDone);
            var (composing, wakingUp) = (times[FramePhase.Composing], times[FramePhase.WakingUp]);
            game.Frames(1);
            return (composing + wakingUp + times.Whole, composing, wakingUp, times.Whole);
        }
    }

    static void MeasureFrames(App app, FrameTimes times)
    {
        var (whole, bytes, frame) = (new double[Frames], new double[Frames], 0);
        var parts = Phases.Select(_ => new double[Frames]).ToArray();
        app.Pointer.Press(app.Screen.Size * new Vector2(.8f, .6f));
        for (; frame < WarmUp; frame++)
        {
            Step();
            if (frame % 100 == 0)
                Thread.Sleep(100);
        }
        for (frame = 0; frame < Frames; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Step();
            bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
            whole[frame] = times.Whole;
            foreach (var phase in Phases)
                parts[(int)phase][frame] = times[phase];
        }
        var slow = whole.Order().ElementAt(Frames * 99 / 100);
        Console.WriteLine($"{"A frame of the home island with 25 residents",-62}{Comparison.Median(whole),9:0.000} ms, one in a hundred over {slow:0.000} ms, {Comparison.Median(bytes)} bytes allocated; {bytes.Average():0} on average, for new steps, sounds and movements");
        foreach (var (phase, time) in Phases.Zip(parts.Select(Comparison.Median)).Where(part => part.Second >= .0005).OrderByDescending(part => part.Second))
            Console.WriteLine($"    {phase,-58}{time,9:0.000} ms");

        // The finger goes round, and the creature after it.
        void Step()
        {
            var (y, x) = MathF.SinCos(frame * .01f);
            app.Pointer.Move(app.Screen.Size * new Vector2(.5f + .2f * x, .55f + .2f * y));
            app.Frame(Clock.Step);
        }
    }
}
