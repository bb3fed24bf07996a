namespace Zindlewood.Engine;

/// <summary>The scenes of the build and those that are loaded. One load runs at a time; the switch happens at the end of a frame.</summary>
public sealed class SceneSet(App app)
{
    readonly List<(string Name, Func<SceneTemplate> Create)> build = [];
    readonly List<Scene> loaded = [];
    readonly Dictionary<Scene, List<SceneObject>> hidden = [];
    readonly Queue<LoadOperation> waiting = [];

    /// <summary>Raised when a scene's objects are created and enabled, before any of them is started.</summary>
    public readonly Signal<Scene, LoadMode> SceneLoaded = new();

    /// <summary>From the lowest to the one on top.</summary>
    public IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>The scene on top; new objects belong to it.</summary>
    public Scene? Active { get; private set; }

    /// <summary>The first pictures of the scene that is being loaded.</summary>
    internal IReadOnlyList<string> NextPictures => waiting.TryPeek(out var operation) ? operation.Template.FirstPictures : [];

    /// <summary>Adds a scene to the build; its index is its place in the order of these calls. It replaces a scene of the same name.</summary>
    public void Add(string name, Func<SceneTemplate> create)
    {
        if (IndexOf(name) is var known and >= 0)
            build[known] = (name, create);
        else
            build.Add((name, create));
    }

    /// <summary>Whether the build has such a scene.</summary>
    public bool CanLoad(string name) => IndexOf(name) >= 0;

    /// <summary>The name of a scene by its place in the build.</summary>
    public string NameOf(int index) => build[index].Name;

    /// <summary>The scene's place in the build, or -1.</summary>
    public int IndexOf(string name)
    {
        for (var i = 0; i < build.Count; i++)
            if (build[i].Name == name)
                return i;
        return -1;
    }

    /// <summary>Loads a scene by name, or answers null and logs when the build has none of that name.</summary>
    public LoadOperation? Load(string name, LoadMode mode = LoadMode.Single, bool allowActivation = true, IReadOnlyCollection<SceneObject>? keepVisible = null)
    {
        if (!CanLoad(name))
        {
            Log.Error($"The build has no scene \"{name}\"");
            return null;
        }
        var operation = new LoadOperation(name, build[IndexOf(name)].Create(), mode) { AllowActivation = allowActivation, KeepVisible = keepVisible ?? [] };
        waiting.Enqueue(operation);
        return operation;
    }

    /// <summary>Loads a scene by its place in the build.</summary>
    public LoadOperation? Load(int index, LoadMode mode = LoadMode.Single, bool allowActivation = true) =>
        Load(index >= 0 && index < build.Count ? build[index].Name : $"#{index}", mode, allowActivation);

    /// <summary>Ends a scene that lies over others. The objects below that were switched off when it opened are switched on again, unless told otherwise.</summary>
    public void Close(Scene scene, bool showRootsAgain = true)
    {
        if (!loaded.Contains(scene) || loaded.Count == 1)
            return;
        End(scene);
        Active = loaded[^1];
        if (hidden.Remove(scene, out var dark) && showRootsAgain)
            foreach (var root in dark)
                if (!root.IsGone)
                    root.SetActive(true);
    }

    void End(Scene scene)
    {
        World.EndAll(scene.roots);
        loaded.Remove(scene);
    }

    internal void RunSwitch()
    {
        if (!waiting.TryPeek(out var operation))
            return;
        operation.Progress = .9f;
        if (operation.AllowActivation)
            Switch(waiting.Dequeue());
    }

    void Switch(LoadOperation operation)
    {
        var before = Active;
        var scene = new Scene(operation.Name, IndexOf(operation.Name));
        if (operation.Mode == LoadMode.Single)
        {
            foreach (var old in loaded.ToArray())
                End(old);
            hidden.Clear();
        }
        else if (before is not null && operation.Mode == LoadMode.Top)
        {
            if (hidden.Remove(before, out var dark))
                hidden[scene] = dark;
            End(before);
        }
        else if (before is not null)
        {
            var dark = before.Roots.Where(root => root.ActiveSelf && !operation.KeepVisible.Contains(root)).ToList();
            foreach (var root in dark)
                root.SetActive(false);
            hidden[scene] = dark;
        }
        loaded.Add(scene);
        Active = scene;
        app.FrameTimes?.End(FramePhase.Endings);
        Compose(scene, operation.Template);
        SceneLoaded.Raise(scene, operation.Mode);
        operation.Complete();
        app.FrameTimes?.End(FramePhase.WakingUp);
        app.Time.ForgetStall();
    }

    void Compose(Scene scene, SceneTemplate template)
    {
        var composition = scene.composition = [];
        Guard.Call(template.Compose, app.World, scene);
        scene.composition = null;
        app.FrameTimes?.End(FramePhase.Composing);
        app.LifeCycle.WakeUp(composition);
    }
}
