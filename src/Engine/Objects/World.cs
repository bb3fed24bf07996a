using System.Runtime.InteropServices;

namespace Zindlewood.Engine;

/// <summary>Keeps the life-cycle promises: who is created, enabled, started, updated and destroyed, and in what order.</summary>
public sealed class World(App app)
{
    internal readonly CallList<IUpdate> Updates = new();
    internal readonly CallList<ILateUpdate> LateUpdates = new();
    internal readonly CallList<IFixedStep> FixedSteps = new();
    internal readonly CallList<IAppEvents> AppEvents = new();

    readonly List<Component> pendingStarts = [];
    readonly List<EngineObject> condemned = [];
    readonly List<SceneObject> persistent = [];
    int composing;

    /// <summary>The objects that survive scene loads.</summary>
    public IReadOnlyList<SceneObject> Persistent => persistent;

    /// <summary>Makes an empty object at the top of the active scene.</summary>
    public SceneObject Create(string name) => new(app, name, app.Scenes.Active, null, false);

    /// <summary>Makes an empty canvas object at the top of the active scene.</summary>
    public SceneObject CreateCanvasObject(string name) => new(app, name, app.Scenes.Active, null, true);

    /// <summary>
    /// Makes an object and lets the caller compose it in peace: all its created callbacks run when the composing
    /// ends, then all enabled ones, and only then does this call return.
    /// </summary>
    public SceneObject Compose(string name, SceneObject? parent, Action<SceneObject> compose, bool onCanvas = false)
    {
        var root = new SceneObject(app, name, parent is null ? app.Scenes.Active : null, parent, onCanvas || parent?.Place is RectPlacement);
        Composing(() => compose(root));
        if (composing == 0)
        {
            CreateAll(root);
            EnableAll(root);
        }
        return root;
    }

    /// <summary>Makes a copy of a template.</summary>
    public SceneObject Spawn(Template template, SceneObject? parent = null) =>
        Compose(template.Name, parent, template.Compose, template.OnCanvas);

    internal void ComposeScene(Scene scene, SceneTemplate template)
    {
        Composing(() => template.Compose(this));
        // An object may leave the scene in its created callback, to outlive it.
        var roots = scene.Roots.ToArray();
        foreach (var root in roots)
            CreateAll(root);
        foreach (var root in roots)
            EnableAll(root);
    }

    void Composing(Action compose)
    {
        composing++;
        try
        {
            compose();
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
        finally
        {
            composing--;
        }
    }

    internal void Awaken(Component component)
    {
        if (composing > 0 || !component.Owner.IsActive)
            return;
        Create(component);
        Refresh(component);
    }

    void CreateAll(SceneObject root)
    {
        if (!root.IsActive)
            return;
        for (var i = 0; i < root.Components.Count; i++)
            Create(root.Components[i]);
        for (var i = 0; i < root.Children.Count; i++)
            CreateAll(root.Children[i]);
    }

    void EnableAll(SceneObject root)
    {
        if (!root.IsActive)
            return;
        for (var i = 0; i < root.Components.Count; i++)
            Refresh(root.Components[i]);
        for (var i = 0; i < root.Children.Count; i++)
            EnableAll(root.Children[i]);
    }

    void Create(Component component)
    {
        if ((component.stage & Component.Stage.Created) != 0 || component.IsGone || IsCondemned(component.Owner))
            return;
        component.stage |= Component.Stage.Created;
        Guard(component, static c => c.CallCreated());
    }

    static bool IsCondemned(SceneObject? at)
    {
        for (; at is not null; at = at.Parent)
            if (at.IsCondemned)
                return true;
        return false;
    }

    /// <summary>Brings a component's running state in line with its switches.</summary>
    internal void Refresh(Component component)
    {
        if ((component.stage & Component.Stage.Created) == 0)
            return;
        var shouldRun = component.Enabled && component.Owner.IsActive && !component.IsGone;
        if (shouldRun == component.IsRunning)
            return;
        if (shouldRun)
        {
            if (IsCondemned(component.Owner))
                return;
            component.stage |= Component.Stage.Running;
            app.Painter.Add(component);
            app.Physics.Add(component);
            app.Canvases.Add(component);
            app.Animations.Add(component);
            Guard(component, static c => c.CallEnabled());
            if (!component.IsRunning)
                return;
            if ((component.stage & Component.Stage.Started) != 0)
                Enlist(component);
            else if ((component.stage & Component.Stage.StartPending) == 0)
            {
                component.stage |= Component.Stage.StartPending;
                pendingStarts.Add(component);
            }
        }
        else
        {
            component.stage &= ~Component.Stage.Running;
            app.Painter.Remove(component);
            app.Physics.Remove(component);
            app.Canvases.Remove(component);
            app.Animations.Remove(component);
            Delist(component);
            if (!IsCondemned(component.Owner))
                Guard(component, static c => c.CallDisabled());
        }
    }

    internal void RefreshActivity(SceneObject root)
    {
        var active = root.ActiveSelf && (root.Parent?.IsActive ?? true);
        if (active == root.IsActive)
            return;
        SetActivity(root, active);
        if (composing > 0)
            return;
        if (active)
        {
            CreateAll(root);
            EnableAll(root);
        }
        else
            DisableAll(root);
    }

    static void SetActivity(SceneObject root, bool parentActive)
    {
        root.IsActive = parentActive && root.ActiveSelf;
        foreach (var child in root.Children)
            SetActivity(child, root.IsActive);
    }

    void DisableAll(SceneObject root)
    {
        for (var i = 0; i < root.Components.Count; i++)
        {
            var component = root.Components[i];
            Refresh(component);
            app.Routines.StopAll(component);
        }
        for (var i = 0; i < root.Children.Count; i++)
            DisableAll(root.Children[i]);
    }

    void Enlist(Component component)
    {
        if (component is IUpdate update)
            Updates.Add(update);
        if (component is ILateUpdate late)
            LateUpdates.Add(late);
        if (component is IFixedStep step)
            FixedSteps.Add(step);
        if (component is IAppEvents events)
            AppEvents.Add(events);
    }

    void Delist(Component component)
    {
        if (component is IUpdate update)
            Updates.Remove(update);
        if (component is ILateUpdate late)
            LateUpdates.Remove(late);
        if (component is IFixedStep step)
            FixedSteps.Remove(step);
        if (component is IAppEvents events)
            AppEvents.Remove(events);
    }

    internal void RunPendingStarts()
    {
        for (var i = 0; i < pendingStarts.Count; i++)
        {
            var component = pendingStarts[i];
            component.stage &= ~Component.Stage.StartPending;
            if (!component.IsRunning || component.IsGone)
                continue;
            component.stage |= Component.Stage.Started;
            Guard(component, static c => c.CallStarted());
            if (component.IsRunning)
                Enlist(component);
        }
        pendingStarts.Clear();
    }

    internal void Keep(SceneObject root)
    {
        if (!persistent.Contains(root))
            persistent.Add(root);
    }

    internal void Destroy(SceneObject thing, float afterSeconds)
    {
        if (thing.IsGone)
            return;
        if (afterSeconds > 0)
            app.Routines.CallLater(thing, afterSeconds, () => Destroy(thing, 0));
        else if (!condemned.Contains(thing))
            condemned.Add(thing);
    }

    internal void Destroy(Component component)
    {
        if (!component.IsGone && !condemned.Contains(component))
            condemned.Add(component);
    }

    internal void DestroyNow(SceneObject thing)
    {
        if (thing.IsGone)
            return;
        if (thing.IsActive)
        {
            SetActivity(thing, false);
            DisableAll(thing);
        }
        thing.Detach();
        persistent.Remove(thing);
        End(thing);
    }

    void End(SceneObject thing)
    {
        for (var i = 0; i < thing.Components.Count; i++)
            End(thing.Components[i]);
        for (var i = 0; i < thing.Children.Count; i++)
            End(thing.Children[i]);
        app.Routines.Forget(thing);
        thing.IsGone = true;
    }

    void End(Component component)
    {
        if (component.IsGone)
            return;
        app.Routines.Forget(component);
        if ((component.stage & Component.Stage.Created) != 0)
            Guard(component, static c => c.CallDestroyed());
        component.IsGone = true;
    }

    internal void RunDestructions()
    {
        for (var i = 0; i < condemned.Count; i++)
            if (condemned[i] is SceneObject thing)
                DestroyNow(thing);
            else if (condemned[i] is Component { IsGone: false } component)
            {
                component.Enabled = false;
                app.Routines.StopAll(component);
                End(component);
                component.Owner.Forget(component);
            }
        condemned.Clear();
    }

    /// <summary>The first component of a type in the loaded scenes and among the persistent objects.</summary>
    public T? FindFirst<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in Roots())
            if (root.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in Roots())
            root.GetAllInChildren(found, includeInactive);
        return found;
    }

    /// <summary>The first object with this name, or with this path of names; searches inactive ones too.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var root in Roots())
            if (Search(root) is { } found)
                return found;
        return null;

        SceneObject? Search(SceneObject at)
        {
            if (at.IsGone)
                return null;
            if (at.Name == name)
                return at;
            if (at.Find(name) is { } below)
                return below;
            foreach (var child in at.Children)
                if (Search(child) is { } found)
                    return found;
            return null;
        }
    }

    IEnumerable<SceneObject> Roots()
    {
        foreach (var scene in app.Scenes.Loaded)
            foreach (var root in scene.Roots)
                yield return root;
        foreach (var root in persistent)
            yield return root;
    }

    internal void EndEverything()
    {
        foreach (var root in Roots().ToArray())
            DestroyNow(root);
        pendingStarts.Clear();
        condemned.Clear();
    }

    void Guard(Component component, Action<Component> callback)
    {
        try
        {
            callback(component);
        }
        catch (Exception exception)
        {
            Log.Error(exception, component);
        }
    }

    /// <summary>Components called each frame, in the order they began; joining and leaving are safe during the calls.</summary>
    internal sealed class CallList<T> where T : class
    {
        readonly List<T?> items = [];
        readonly Dictionary<T, int> places = new(ReferenceEqualityComparer.Instance);
        int holes;

        public int Count => items.Count - holes;

        public void Add(T item)
        {
            if (places.TryAdd(item, items.Count))
                items.Add(item);
        }

        public void Remove(T item)
        {
            if (!places.Remove(item, out var at))
                return;
            items[at] = null;
            holes++;
        }

        public void Call(Action<T> call)
        {
            var count = items.Count;
            for (var i = 0; i < count; i++)
            {
                if (items[i] is not { } item)
                    continue;
                try
                {
                    call(item);
                }
                catch (Exception exception)
                {
                    Log.Error(exception, item);
                }
            }
            if (holes > 16 && holes > items.Count / 4)
                Close();
        }

        void Close()
        {
            items.RemoveAll(static item => item is null);
            holes = 0;
            var span = CollectionsMarshal.AsSpan(items);
            for (var i = 0; i < span.Length; i++)
                places[span[i]!] = i;
        }
    }
}
