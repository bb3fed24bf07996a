using System.Diagnostics;
using System.Drawing;

namespace Zindlewood.Romp;

/// <summary>Finds out what moves on the screen, and fails when nothing does any more.</summary>
sealed class Eyes(VirtualScreen screen)
{
    static readonly TimeSpan LongestStill = TimeSpan.FromSeconds(5);

    readonly Stopwatch still = new();
    uint[] seen = [];

    /// <summary>Where the last two different pictures differ.</summary>
    public List<Point> Moving { get; private set; } = [];

    /// <summary>Begins anew with the present picture, because the last one may have stood still for good reasons.</summary>
    public void Open()
    {
        seen = screen.Look();
        still.Restart();
    }

    public void Look()
    {
        var now = screen.Look();
        if (VirtualScreen.Changes(seen, now) is { Count: > 0 } changes)
        {
            (seen, Moving) = (now, changes);
            still.Restart();
        }
        if (still.Elapsed > LongestStill)
            throw new Fault("The picture stands still");
    }
}
