/*
 * Carries components through their stages: created, running, started, destroyed. Bits in each
 * component's stage record how far it has come, and Refresh compares the running bit with the
 * switches to decide between enabling and disabling. Waking or switching a tree first collects its
 * components into a list and then works through that list, because callbacks may change the tree
 * meanwhile. First starts and delayed destructions wait in two queues until RunPendingStarts and
 * RunDestructions empty them. A component enters the per-frame call lists only after its start
 * callback has run.
 */
namespace Zindlewood.Engine;

/// <summary>Creates, enables, starts and destroys components in the promised order, and lists those that are called each frame.</summary>
sealed class LifeCycle(App app)
{
    public readonly CallList<IUpdate> Updates = new();
    public readonly CallList<ILateUpdate> LateUpdates = new();
    public readonly CallList<IFixedStep> FixedSteps = new();

    /// <summary>
    /// A component is in here at most once, which its StartPending bit ensures.
    /// </summary>
    readonly List<Component> pendingStarts = [];
    readonly List<EngineObject> pendingDestructions = [];

    // Callbacks may wake or switch off others, so each round works on a list of its own.
    readonly Stack<List<Component>> spareLists = [];

    /// <summary>Wakes up objects that have been composed together: first all their components are created, then all are enabled.</summary>
    public void WakeUp(List<SceneObject> composed)
    {
        var round = NewRound();
        // Collect descends by itself, so only the topmost composed objects are passed to it; a
        // child whose parent is in the same composition would otherwise be listed twice.
        foreach (var thing in composed)
            if (thing.Parent?.composition != composed)
                Collect(thing, round, composed);
        // This has to follow Collect, which compares the field, and precede Wake, so that a
        // component added by a callback is woken at once by SceneObject.Add.
        foreach (var thing in composed)
            thing.composition = null;
        Wake(round);
    }

    /// <summary>Wakes up a component that was added to an object after its composition.</summary>
    public void WakeUp(Component component)
    {
        // Nothing is lost here: RefreshActivity creates the component when its object first
        // becomes active.
        if (!component.Owner.IsActive)
            return;
        Create(component);
        Refresh(component);
    }

    /// <summary>Wakes up an object and all below it, or switches them off, after its own switch or its parent has changed.</summary>
    public void RefreshActivity(SceneObject root)
    {
        // An object without a parent counts as having an active one. Switching on a child below an
        // inactive parent gives true && false = false, which equals its IsActive, so nothing
        // happens until the parent is switched on.
        var active = root.ActiveSelf && (root.Parent?.IsActive ?? true);
        if (active == root.IsActive)
            return;
        var round = NewRound();
        if (active)
        {
            // Collect skips inactive objects, so activity is set before collecting here, but after
            // collecting in SwitchOff.
            SetActivity(root, true);
            Collect(root, round, null);
            Wake(round);
        }
        else
            SwitchOff(root, round);
    }

    void SwitchOff(SceneObject root, List<Component> round)
    {
        Collect(root, round, null);
        SetActivity(root, false);
        foreach (var component in round)
        {
            Refresh(component);
            // Checked again because a disabled callback may have switched the object back on, and
            // then its routines go on.
            if (!component.Owner.IsActive)
                component.StopAllRoutines();
        }
        EndRound(round);
    }

    /// <summary>
    /// Descends only into children whose state has to flip. When a parent goes on, a child with its
    /// own switch off compares false with false and is left alone, with all below it.
    /// </summary>
    static void SetActivity(SceneObject root, bool active)
    {
        root.IsActive = active;
        foreach (var child in root.Children)
            if (child.IsActive != (active && child.ActiveSelf))
                SetActivity(child, !child.IsActive);
    }

    /// <summary>
    /// Callbacks can start a round inside a round; each then holds a different list, which EndRound
    /// empties and hands back for reuse.
    /// </summary>
    List<Component> NewRound() => spareLists.TryPop(out var list) ? list : [];

    void EndRound(List<Component> round)
    {
        round.Clear();
        spareLists.Push(round);
    }

    /// <summary>Lists the components of the active objects from this one down that belong to the given composition; null stands for no composition.</summary>
    static void Collect(SceneObject thing, List<Component> found, List<SceneObject>? composition)
    {
        if (!thing.IsActive || thing.composition != composition)
            return;
        found.AddRange(thing.components);
        foreach (var child in thing.Children)
            Collect(child, found, composition);
    }

    /// <summary>
    /// Two passes, so that an enabled callback can rely on every component of the round that is
    /// still on an active object having been created. One whose object was switched off by an
    /// earlier created callback stays uncreated, and Refresh ignores it.
    /// </summary>
    void Wake(List<Component> round)
    {
        foreach (var component in round)
            if (component.Owner.IsActive)
                Create(component);
        foreach (var component in round)
            Refresh(component);
        EndRound(round);
    }

    static void Create(Component component)
    {
        if ((component.stage & Component.Stage.Created) != 0 || component.IsGone || component.Owner.IsDuplicate)
            return;
        // Set before the callback, so that a nested wake-up can't create the component a second
        // time.
        component.stage |= Component.Stage.Created;
        Guard.Call(static c => c.CallCreated(), component);
    }

    /// <summary>Brings a component's running state in line with its switches.</summary>
    public void Refresh(Component component)
    {
        if ((component.stage & Component.Stage.Created) == 0 || component.Owner.IsDuplicate)
            return;
        var shouldRun = component.Enabled && component.Owner.IsActive && !component.IsEnding;
        if (shouldRun == component.IsRunning)
            return;
        if (!shouldRun)
        {
            // The component leaves all lists before its callback runs, so a nested Refresh already
            // sees it as stopped.
            Stop(component);
            Guard.Call(static c => c.CallDisabled(), component);
            component.StopListeningUntilEnabled();
            return;
        }
        component.stage |= Component.Stage.Running;
        app.Painter.Add(component);
        app.Physics.Add(component);
        app.Canvases.Add(component);
        app.Animations.Add(component);
        // The bit covers just the callback: a signal handler added during it is marked to end when
        // the component is disabled.
        component.stage |= Component.Stage.BeingEnabled;
        Guard.Call(static c => c.CallEnabled(), component);
        component.stage &= ~Component.Stage.BeingEnabled;
        // The enabled callback may have switched the component off again.
        if (!component.IsRunning)
            return;
        // A component started earlier gets its frame calls back at once. A new one is queued, and
        // if it is disabled and enabled again before its start, the pending bit prevents a second
        // entry.
        if ((component.stage & Component.Stage.Started) != 0)
            Enlist(component);
        else if ((component.stage & Component.Stage.StartPending) == 0)
        {
            component.stage |= Component.Stage.StartPending;
            pendingStarts.Add(component);
        }
    }

    /// <summary>
    /// Also runs for components still waiting for their start, which aren't in the call lists yet.
    /// It calls no callback itself, which Silence relies on.
    /// </summary>
    void Stop(Component component)
    {
        component.stage &= ~Component.Stage.Running;
        app.Painter.Remove(component);
        app.Physics.Remove(component);
        app.Canvases.Remove(component);
        app.Animations.Remove(component);
        if (component is IUpdate update)
            Updates.Remove(update);
        if (component is ILateUpdate late)
            LateUpdates.Remove(late);
        if (component is IFixedStep step)
            FixedSteps.Remove(step);
    }

    void Enlist(Component component)
    {
        if (component is IUpdate update)
            Updates.Add(update);
        if (component is ILateUpdate late)
            LateUpdates.Add(late);
        if (component is IFixedStep step)
            FixedSteps.Add(step);
    }

    public void RunPendingStarts()
    {
        // Counting by index lets start callbacks enable further components; these join the end of
        // the list and start in this same pass.
        for (var i = 0; i < pendingStarts.Count; i++)
        {
            var component = pendingStarts[i];
            component.stage &= ~Component.Stage.StartPending;
            // Disabled while waiting: without the Started bit, it is queued again when it is next
            // enabled.
            if (!component.IsRunning)
                continue;
            component.stage |= Component.Stage.Started;
            Guard.Call(static c => c.CallStarted(), component);
            if (component.IsRunning)
                Enlist(component);
        }
        pendingStarts.Clear();
    }

    /// <summary>Stops all callbacks to an object and all below it, except <c>OnDestroyed</c>.</summary>
    public void Silence(SceneObject thing)
    {
        // From here on Create and Refresh return early for these components, so the running ones
        // are stopped directly below.
        thing.IsDuplicate = true;
        thing.EndJobs();
        foreach (var component in thing.components)
        {
            if (component.IsRunning)
                Stop(component);
            component.EndJobs();
        }
        foreach (var child in thing.Children)
            Silence(child);
    }

    public void DestroyAtFrameEnd(EngineObject thing)
    {
        if (thing.IsDestroyPending || thing.IsGone)
            return;
        thing.IsDestroyPending = true;
        pendingDestructions.Add(thing);
    }

    /// <summary>
    /// Objects that destroyed callbacks add to the queue are handled in the same pass. One already
    /// ended by DestroyNow is skipped through IsEnding.
    /// </summary>
    public void RunDestructions()
    {
        for (var i = 0; i < pendingDestructions.Count; i++)
            if (pendingDestructions[i] is SceneObject thing)
                End(thing);
            else
                End((Component)pendingDestructions[i]);
        pendingDestructions.Clear();
    }

    public void End(SceneObject thing)
    {
        if (thing.IsEnding)
            return;
        // Disabled callbacks run while the object still hangs in its tree; only then is it
        // detached.
        if (thing.IsActive)
            SwitchOff(thing, NewRound());
        thing.Detach();
        Finish(thing);
    }

    /// <summary>
    /// Runs from the top down, components before children. IsGone is set last, so during the
    /// destroyed callbacks below it the object doesn't yet compare equal to null.
    /// </summary>
    void Finish(SceneObject thing)
    {
        if (thing.IsEnding)
            return;
        thing.IsEnding = true;
        for (var i = 0; i < thing.components.Count; i++)
            Finish(thing.components[i]);
        for (var i = 0; i < thing.Children.Count; i++)
            Finish(thing.Children[i]);
        thing.EndJobs();
        thing.IsGone = true;
    }

    void End(Component component)
    {
        if (component.IsEnding)
            return;
        component.Enabled = false;
        Finish(component);
        // The owner lives on, so the component must leave its list; when a whole object ends, the
        // list is left as it is.
        component.Owner.components.Remove(component);
    }

    void Finish(Component component)
    {
        if (component.IsEnding)
            return;
        component.IsEnding = true;
        // A component that was never created, for instance because its object was never active,
        // gets no destroyed callback.
        if ((component.stage & Component.Stage.Created) != 0)
            Guard.Call(static c => c.CallDestroyed(), component);
        // Comes after the callback, so that jobs begun in it end too.
        component.EndJobs();
        component.IsGone = true;
    }
}
