/*
 * Prints a table with one row for each scene. A scene gets a settled home game of its own, is
 * loaded several times in a row, and then runs frame by frame. Open does one load and leaves the
 * game in the scene, so the frames measured afterwards belong to the last load.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;
using Zindlewood.Tests;

namespace Zindlewood.Bench;

/// <summary>Every scene on a large screen: how long it takes to open, and to think and paint a frame; the graphics card comes on top.</summary>
static class SceneTable
{
    const int Openings = 5, Frames = 900;

    public static void Measure()
    {
        Console.WriteLine($"{"Scenes at 1920 x 1080",-30}{"opening",12}{"again",12}{"a frame",12}{"99 of 100",12}");
        foreach (var scene in Enum.GetValues<Scenes>())
        {
            using var game = new HomeRun();
            game.App.Screen.Resize(1920, 1080);
            game.Settle(Vector3.Zero, diamonds: 10);
            HomeRun.MoveIn(PombyType.Tiger, ResidentStatus.ADULT);
            var times = game.App.FrameTimes = new();
            // ToArray makes the loads happen here, once each and before the five seconds of play.
            var openings = Enumerable.Range(0, Openings).Select(_ => Open(game, scene, times)).ToArray();
            game.Run(5);
            var frames = new double[Frames];
            for (var i = 0; i < Frames; i++)
            {
                game.Frames(1);
                frames[i] = times.Whole;
            }
            Array.Sort(frames);
            // Of 900 sorted times, index 450 is the median and index 891 has only eight after it.
            Console.WriteLine($"{scene,-30}{openings[0],9:0.0} ms{openings.Min(),9:0.0} ms{frames[Frames / 2],9:0.00} ms{frames[Frames * 99 / 100],9:0.00} ms");
        }
    }

    static double Open(GameRun game, Scenes scene, FrameTimes times)
    {
        var load = game.App.Scenes.Load(scene.ToString())!;
        game.RunUntil(() => load.IsDone);
        var opening = times[FramePhase.Composing] + times[FramePhase.WakingUp];
        game.Frames(1);
        return opening + times.Whole;
    }
}
