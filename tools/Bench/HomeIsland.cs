/*
 * Fills the home island with residents, then times its opening and the frames of a walk. The
 * FrameTimes object given to the app is shared with MeasureOpening, which reads the phases from it
 * after each load, so it must be set before.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;
using Zindlewood.Tests;

namespace Zindlewood.Bench;

/// <summary>The home island when everybody lives there: how long it takes to open, and whole frames while the player walks about.</summary>
static class HomeIsland
{
    const int Openings = 60;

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
        WalkAbout.Measure(game.App, "A frame of the home island with 25 residents");
    }

    static void MeasureOpening(GameRun game, FrameTimes times)
    {
        // The first opening is kept apart for the printout, but also counts as the best until a
        // faster one comes.
        var first = Open();
        var best = first;
        for (var i = 0; i < Openings; i++)
        {
            Thread.Sleep(50);
            // The pattern always matches and only names the result, so that the whole set of times
            // from the faster opening is kept together.
            best = Open() is var next && next.Whole < best.Whole ? next : best;
        }
        Console.WriteLine($"{"Opening the home island",-62}{best.Whole,9:0.000} ms: composing {best.Composing:0.000}, waking up {best.WakingUp:0.000}, first frame {best.FirstFrame:0.000}; the first time {first.Whole:0} ms");

        (double Whole, double Composing, double WakingUp, double FirstFrame) Open()
        {
            var load = game.App.Scenes.Load(nameof(Scenes.Home))!;
            game.RunUntil(() => load.IsDone);
            // Both phases are read before another frame runs, whose whole time is then added to
            // them.
            var (composing, wakingUp) = (times[FramePhase.Composing], times[FramePhase.WakingUp]);
            game.Frames(1);
            return (composing + wakingUp + times.Whole, composing, wakingUp, times.Whole);
        }
    }
}
