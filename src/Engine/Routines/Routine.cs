namespace Zindlewood.Engine;

/// <summary>A sequence of steps under way; other routines can wait for its end.</summary>
public sealed class Routine : Wait
{
    readonly IEnumerator<Wait?> steps;
    internal readonly Component owner;
    Wait? wait;
    double wakeAt;
    int lastFrame = -1;
    bool isRunning;

    internal Routine(Component owner, IEnumerator<Wait?> steps)
    {
        this.owner = owner;
        this.steps = steps;
    }

    /// <summary>True once it has run to its end or was stopped.</summary>
    public bool IsDone { get; private set; }

    public override bool IsOver => IsDone;

    internal bool AwaitsFrameEnd => wait is FrameEnd;

    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        if (!isRunning)
            steps.Dispose();
    }

    internal void Advance(Clock time)
    {
        if (IsDone || isRunning || lastFrame == time.Frame && wait is not FrameEnd || !IsReady(time))
            return;
        lastFrame = time.Frame;
        isRunning = true;
        try
        {
            if (steps.MoveNext())
                WaitFor(steps.Current, time);
            else
                IsDone = true;
        }
        catch (Exception exception)
        {
            IsDone = true;
            Log.Error(exception, owner);
        }
        isRunning = false;
        if (IsDone)
            steps.Dispose();
    }

    void WaitFor(Wait? next, Clock time)
    {
        wait = next;
        if (next is Duration duration)
            wakeAt = (duration.IsReal ? time.RealNow : time.Now) + duration.Length;
    }

    // Sums of steps are a hair off the round numbers that sequences wait for.
    const double Tolerance = 1e-4;

    bool IsReady(Clock time) => wait switch
    {
        null => true,
        Duration duration => (duration.IsReal ? time.RealNow : time.Now) >= wakeAt - Tolerance,
        _ => wait.IsOver,
    };
}
