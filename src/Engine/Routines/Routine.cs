namespace Zindlewood.Engine;

/// <summary>A sequence of steps under way; other routines can wait for its end.</summary>
public sealed class Routine : Job
{
    // Seconds by which a wait may end early: added up, frames are a hair off the round numbers that sequences wait for.
    const double Tolerance = 1e-4;

    readonly IEnumerator<Wait?> steps;
    Wait? wait;
    double wakeAt;
    int lastFrame = -1;
    bool isRunning;

    // The routines that wait for this one are a linked list: follower is its first, and nextFollower leads from each to the next. They go on in the frame in which this one ends.
    Routine? follower, nextFollower;

    internal Routine(Component owner, IEnumerator<Wait?> steps) : base(owner) => this.steps = steps;

    internal bool AwaitsFrameEnd => wait is FrameEnd;

    /// <summary>Ends the routine where it waits; its "finally" blocks run.</summary>
    public void Stop() => End();

    internal override void End()
    {
        if (IsDone)
            return;
        base.End();
        // A routine that ends itself is cleaned up after its segment.
        if (!isRunning)
            CleanUp();
    }

    internal void Advance(Clock time)
    {
        if (IsDone || isRunning || lastFrame == time.Frame && wait is not FrameEnd)
            return;
        var goesOn = false;
        try
        {
            if (!IsReady(time))
                return;
            (lastFrame, isRunning) = (time.Frame, true);
            goesOn = steps.MoveNext();
        }
        catch (Exception exception)
        {
            Log.Error(exception, Owner);
        }
        isRunning = false;
        if (goesOn && !IsDone)
            WaitFor(steps.Current, time);
        else
            Finish(time);
    }

    void Finish(Clock time)
    {
        base.End();
        CleanUp();
        for (var next = follower; next is not null;)
        {
            // A follower that goes on may begin to follow another routine.
            var after = next.nextFollower;
            if (next.wait == this)
                next.Advance(time);
            next = after;
        }
    }

    void CleanUp() => Guard.Call(static steps => steps.Dispose(), steps, Owner);

    void WaitFor(Wait? next, Clock time)
    {
        wait = next;
        if (next is Duration duration)
            wakeAt = (duration.IsReal ? time.RealNow : time.Now) + duration.Length - Tolerance;
        else if (next is Routine { IsDone: false } other)
            (nextFollower, other.follower) = (other.follower, this);
    }

    bool IsReady(Clock time) => wait switch
    {
        null => true,
        Duration duration => (duration.IsReal ? time.RealNow : time.Now) >= wakeAt,
        _ => wait.IsOver,
    };
}
