/*
 * Steps a game with services through frames of fixed length and notes the time of the updates and
 * routines and the bytes this thread allocates. It prints the medians, so single busy frames
 * hardly count.
 */
using Zindlewood.Engine;
using Zindlewood.Tests;

namespace Zindlewood.Bench;

/// <summary>What ads, analytics and the other services cost in a frame in which they have nothing to do.</summary>
static class Services
{
    const int WarmUp = 1200, Frames = 1800;

    public static void Measure()
    {
        using var game = new PulseRun();
        game.WaitForService();
        var times = game.App.FrameTimes = new();
        var (spent, bytes) = (new double[Frames], new double[Frames]);
        // Frames below zero are the warm-up; from 0 on the number is also the index into both
        // arrays.
        for (var frame = -WarmUp; frame < Frames; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.App.Frame(Clock.Step);
            if (frame % 100 == 0)
                Thread.Sleep(50);
            if (frame < 0)
                continue;
            bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
            spent[frame] = times[FramePhase.Updates] + times[FramePhase.Routines];
        }
        Console.WriteLine($"{"A frame of all services together",-62}{Comparison.Median(spent),9:0.0000} ms, {Comparison.Median(bytes)} bytes allocated");
    }
}
