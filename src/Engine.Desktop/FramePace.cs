using System.Diagnostics;

namespace Zindlewood.Engine.Desktop;

/// <summary>Keeps frames one step apart, also on screens that show more pictures a second, and tells how long each frame took.</summary>
sealed class FramePace
{
    /// <summary>Shortest time between frames, in seconds: a little less than a step, so that a screen that shows 60 pictures a second sets the beat itself.</summary>
    const double Shortest = Clock.Step * .99;

    /// <summary>Seconds by which a frame may differ from a step and still count as one, so that an inexact timer doesn't make the game stutter.</summary>
    const double Waver = .0025;

    readonly Stopwatch clock = Stopwatch.StartNew();
    double begun;

    /// <summary>Seconds until the next frame is due.</summary>
    public double Left => begun + Shortest - clock.Elapsed.TotalSeconds;

    /// <summary>Begins a frame and returns the seconds since the one before.</summary>
    public double Begin()
    {
        var now = clock.Elapsed.TotalSeconds;
        var took = now - begun;
        begun = now;
        return Math.Abs(took - Clock.Step) < Waver ? Clock.Step : took;
    }
}
