/*
 * Advances routines and runs delayed calls for one App. In each frame Tick runs the due calls,
 * then the routines; TickFrameEnd follows after painting and advances only those that wait for the
 * frame's end. Both count the routines before looping, so one started meanwhile is left out of
 * that pass, Start having already advanced it. Ended routines stay listed until Tick removes them.
 */
namespace Zindlewood.Engine;

/// <summary>All step routines, in the order they were started, and all delayed calls, in the order they are due.</summary>
public sealed class RoutineSet(App app)
{
    // Seconds. The shortest delay is larger than the sum of rounding errors, so that a call never comes in the frame that asked for it.
    const double ShortestDelay = 1e-3, Tolerance = 1e-4;

    readonly List<Routine> routines = [];
    /// <summary>
    /// The serial settles ties, since a PriorityQueue promises no order among equal priorities.
    /// </summary>
    readonly PriorityQueue<DelayedCall, (double At, int Serial)> calls = new();
    readonly List<DelayedCall> due = [];
    int callSerial;

    internal Routine Start(Component owner, IEnumerator<Wait?> steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.IsGone || !owner.Owner.IsActive)
        {
            Log.Error("A routine was started on an inactive object", owner);
            routine.Stop();
            return routine;
        }
        routines.Add(routine);
        routine.Advance(app.Time);
        // A duplicate's routine gets no further than its first segment.
        if (owner.Owner.IsDuplicate)
            routine.Stop();
        return routine;
    }

    internal DelayedCall CallLater(EngineObject owner, float seconds, Action action)
    {
        var call = new DelayedCall(owner, action);
        if (owner.IsGone || owner is Component { Owner.IsDuplicate: true })
            call.Cancel();
        else
            calls.Enqueue(call, (app.Time.Now + Math.Max(seconds, ShortestDelay), callSerial++));
        return call;
    }

    internal void Tick()
    {
        TickCalls();
        var count = routines.Count;
        var hasEnded = false;
        for (var i = 0; i < count; i++)
        {
            var routine = routines[i];
            if (!routine.AwaitsFrameEnd)
                routine.Advance(app.Time);
            hasEnded |= routine.IsDone;
        }
        // Removal waits until the loop is over, so that indexes hold while routines run.
        if (hasEnded)
            routines.RemoveAll(static routine => routine.IsDone);
    }

    internal void TickFrameEnd()
    {
        var count = routines.Count;
        for (var i = 0; i < count; i++)
            if (routines[i].AwaitsFrameEnd)
                routines[i].Advance(app.Time);
    }

    void TickCalls()
    {
        // Due calls are collected before any runs. One asked for by an action is due at least
        // 0.001 s from now, beyond the tolerance of 0.0001 s, so it waits for a later frame.
        while (calls.TryPeek(out _, out var place) && place.At <= app.Time.Now + Tolerance)
            due.Add(calls.Dequeue());
        foreach (var call in due)
        {
            // An earlier action in this batch may have cancelled it or ended its owner.
            if (call.IsDone)
                continue;
            // Ended before its action runs, so IsWaiting is already false in there.
            call.Cancel();
            Guard.Call(call.action, call.Owner);
        }
        due.Clear();
    }
}
