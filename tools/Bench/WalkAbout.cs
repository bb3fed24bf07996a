/*
 * Measures an app that the caller has already brought to an island. Measure presses the pointer
 * once and never lets go, and Step moves it and runs one frame. After the warm-up the same path
 * begins again, now with times and allocations noted.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindlewood.Bench;

/// <summary>Whole frames of an island while the player walks about.</summary>
static class WalkAbout
{
    const int WarmUp = 1800, Frames = 1800;

    static readonly FramePhase[] Phases = Enum.GetValues<FramePhase>();

    public static void Measure(App app, string name)
    {
        var times = app.FrameTimes ??= new();
        // Step reads this same frame variable, so both loops must count with it.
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
            // The phase's value is the index, so the values must run from 0 without gaps.
            foreach (var phase in Phases)
                parts[(int)phase][frame] = times[phase];
        }
        // Index 1782 of 1800 in rising order: 17 frames come after it.
        var slow = whole.Order().ElementAt(Frames * 99 / 100);
        Console.WriteLine($"{name,-62}{Comparison.Median(whole),9:0.000} ms, one in a hundred over {slow:0.000} ms, {Comparison.Median(bytes)} bytes allocated; {bytes.Average():0} on average, for new steps, sounds and movements");
        // Anything smaller would be printed as 0.000.
        foreach (var (phase, time) in Phases.Zip(parts.Select(Comparison.Median)).Where(part => part.Second >= .0005).OrderByDescending(part => part.Second))
            Console.WriteLine($"    {phase,-58}{time,9:0.000} ms");

        // The finger goes round, and the creature after it.
        void Step()
        {
            // A round takes about 628 frames, between .3 and .7 of the width and .35 and .75 of
            // the height.
            var (y, x) = MathF.SinCos(frame * .01f);
            app.Pointer.Move(app.Screen.Size * new Vector2(.5f + .2f * x, .55f + .2f * y));
            app.Frame(Clock.Step);
        }
    }
}
