using System.Diagnostics;

namespace Zindlewood.Engine;

/// <summary>What the time of a frame is spent on, in this order; the last two only when a scene is opened.</summary>
public enum FramePhase
{
    Input, Starts, FixedSteps, Contacts, PointerEvents, Updates, Routines, Tweens, Animations, LateUpdates, Layout, Painting, Sound, Endings,
    Composing, WakingUp,
}

/// <summary>Where the time of the last frame went, in milliseconds.</summary>
public sealed class FrameTimes
{
    readonly long[] spent = new long[Enum.GetValues<FramePhase>().Length];
    long start, last;

    /// <summary>The whole frame.</summary>
    public double Whole => Stopwatch.GetElapsedTime(start, last).TotalMilliseconds;

    /// <summary>One phase; if it ran several times in the frame, all of them together.</summary>
    public double this[FramePhase phase] => Stopwatch.GetElapsedTime(0, spent[(int)phase]).TotalMilliseconds;

    internal void Begin()
    {
        Array.Clear(spent);
        start = last = Stopwatch.GetTimestamp();
    }

    /// <summary>Ends a phase. It gets the time that has passed since the end of the phase before it.</summary>
    internal void End(FramePhase phase)
    {
        var now = Stopwatch.GetTimestamp();
        spent[(int)phase] += now - last;
        last = now;
    }
}
