namespace Zindlewood.Engine;

/// <summary>A call that waits for its time; it can be cancelled.</summary>
public sealed class DelayedCall
{
    internal DelayedCall(EngineObject owner, double at, Action action) => (Owner, At, Action) = (owner, at, action);

    internal EngineObject Owner { get; }
    internal double At { get; }
    internal Action? Action { get; set; }

    public bool IsWaiting => Action is not null;
    public void Cancel() => Action = null;
}

/// <summary>All step routines and delayed calls of the game, in the order they were started.</summary>
public sealed class RoutineSet(App app)
{
    readonly List<Routine> routines = [];
    readonly List<DelayedCall> calls = [];

    internal Routine Start(Component owner, IEnumerator<Wait?> steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.IsGone || !owner.Owner.IsActive)
        {
            Log.Warning("A routine was started on an inactive object", owner);
            routine.Stop();
            return routine;
        }
        routines.Add(routine);
        routine.Advance(app.Time);
        return routine;
    }

    internal DelayedCall CallLater(EngineObject owner, float seconds, Action action)
    {
        var call = new DelayedCall(owner, app.Time.Now + seconds, action);
        calls.Add(call);
        return call;
    }

    internal void StopAll(Component owner)
    {
        for (var i = 0; i < routines.Count; i++)
            if (ReferenceEquals(routines[i].owner, owner))
                routines[i].Stop();
    }

    internal void Forget(EngineObject owner)
    {
        if (owner is Component component)
            StopAll(component);
        for (var i = 0; i < calls.Count; i++)
            if (ReferenceEquals(calls[i].Owner, owner))
                calls[i].Cancel();
    }

    internal void Tick()
    {
        TickCalls();
        var count = routines.Count;
        for (var i = 0; i < count; i++)
            if (!routines[i].AwaitsFrameEnd)
                routines[i].Advance(app.Time);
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
        var count = calls.Count;
        for (var i = 0; i < count; i++)
        {
            var call = calls[i];
            if (call.Action is not { } action || call.At > app.Time.Now + 1e-4)
                continue;
            call.Action = null;
            try
            {
                action();
            }
            catch (Exception exception)
            {
                Log.Error(exception, call.Owner);
            }
        }
        calls.RemoveAll(static call => !call.IsWaiting);
    }
}
