using System.Diagnostics.CodeAnalysis;

namespace Zindlewood.Engine;

/// <summary>A piece of behaviour on a scene object. To be called each frame, it implements <see cref="IUpdate"/> or one of its relatives.</summary>
public abstract class Component : EngineObject
{
    [Flags]
    internal enum Stage : byte { Fresh = 0, Created = 1, Running = 2, Started = 4, StartPending = 8, BeingEnabled = 16 }

    internal Stage stage;
    bool enabled = true;
    [SuppressMessage("Life", "KeptObjects", Justification = "A component ends with its object at the latest")]
    SceneObject? owner;
    Placement? place;

    /// <summary>The object that this component is part of.</summary>
    public SceneObject Owner
    {
        get => owner ?? throw new InvalidOperationException($"{GetType().Name} is not on an object yet");
        internal set => (owner, place) = (value, value.Place);
    }

    public Placement Place => place ?? Owner.Place;
    public App App => Owner.App;
    public Clock Time => Owner.App.Time;

    /// <summary>The component's own switch; see <see cref="IsRunning"/> for the whole answer.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (owner is not null)
                owner.App.LifeCycle.Refresh(this);
        }
    }

    /// <summary>True while the component is switched on and its object is active.</summary>
    public bool IsRunning => (stage & Stage.Running) != 0;

    /// <summary>True inside <see cref="OnEnabled"/>.</summary>
    internal bool IsBeingEnabled => (stage & Stage.BeingEnabled) != 0;

    /// <summary>Runs once, inside the call that adds the component to an active object.</summary>
    protected virtual void OnCreated() { }

    /// <summary>
    /// Runs each time the component starts to run, the first time right after <see cref="OnCreated"/>. Handlers
    /// that it adds to signals here are removed when it is disabled.
    /// </summary>
    protected virtual void OnEnabled() { }

    /// <summary>Runs once, before the first update.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    internal void CallCreated() => OnCreated();
    internal void CallEnabled() => OnEnabled();
    internal void CallStarted() => OnStarted();
    internal void CallDisabled() => OnDisabled();
    internal void CallDestroyed() => OnDestroyed();

    public T? Get<T>() where T : class => Owner.Get<T>();
    public T? GetInParents<T>() where T : class => Owner.GetInParents<T>();
    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Owner.GetInChildren<T>(includeInactive);

    /// <summary>Starts a step routine; its first segment runs inside this call.</summary>
    public Routine StartRoutine(IEnumerator<Wait?> steps) => App.Routines.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    /// <summary>Ends every routine that this component started.</summary>
    public void StopAllRoutines()
    {
        for (var job = jobs; job is not null; job = job.next)
            if (job is Routine routine)
                routine.Stop();
    }

    internal void StopListeningUntilEnabled()
    {
        for (var job = jobs; job is not null; job = job.next)
            if (job is Listening { EndsWhenDisabled: true } listening)
                listening.End();
    }

    /// <summary>Calls back after some seconds of game time, even if the object is inactive by then, but not if the component has been destroyed.</summary>
    public DelayedCall CallLater(float seconds, Action action) => App.Routines.CallLater(this, seconds, action);

    /// <summary>Removes this component alone at the end of the frame.</summary>
    public void Destroy() => App.LifeCycle.DestroyAtFrameEnd(this);

    public override string ToString() => owner is null ? GetType().Name : $"{GetType().Name} on {owner.Path}";
}

public interface IUpdate { void Update(); }
public interface ILateUpdate { void LateUpdate(); }
public interface IFixedStep { void FixedStep(); }

/// <summary>Hears that the application lost or got back the player's attention, and that it ends.</summary>
public interface IAppEvents
{
    void OnPaused(bool paused) { }
    void OnQuit() { }

    /// <summary>Stores whatever is only in memory. It is called after OnPaused and OnQuit, and at times without them.</summary>
    void Save() { }
}
