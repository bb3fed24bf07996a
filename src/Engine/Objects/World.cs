namespace Zindlewood.Engine;

/// <summary>Makes objects and finds them.</summary>
public sealed class World(App app)
{
    /// <summary>Holds the objects that survive scene loads, and those that are made before the first scene.</summary>
    internal readonly Scene kept = new("", -1);

    /// <summary>
    /// For a pause: while it is set, no figure, particle or tween in the world goes on. Canvases and game time do, because the
    /// pause's own popup needs them.
    /// </summary>
    public bool StandsStill { get; set; }

    /// <summary>
    /// For a film that covers the whole game: while it is set, game time stands still, and only figures, particles and tweens that
    /// belong to this object go on.
    /// </summary>
    public SceneObject? Foreground
    {
        get => field.OrNull();
        set
        {
            field = value;
            app.Time.IsHeld = Foreground is not null;
        }
    }

    /// <summary>Seconds by which an object's figures, particles and tweens go on in this frame.</summary>
    internal float StepOf(SceneObject? thing) =>
        Foreground is { } front && IsPartOf(thing, front) ? app.Time.CappedRealDelta : app.Time.Delta;

    static bool IsPartOf(SceneObject? thing, SceneObject whole) => thing is not null && (thing == whole || IsPartOf(thing.Parent, whole));

    /// <summary>The objects that survive scene loads.</summary>
    public IReadOnlyList<SceneObject> Persistent => kept.roots;

    /// <summary>Makes an empty object at the top of the active scene.</summary>
    public SceneObject Create(string name) => new(app, name, null, false);

    /// <summary>Makes an empty canvas object at the top of the active scene.</summary>
    public SceneObject CreateCanvasObject(string name) => new(app, name, null, true);

    /// <summary>
    /// Makes an object and lets the caller compose it. No callbacks run meanwhile: when the composing ends, all created ones
    /// run, then all enabled ones, and only then does this call return.
    /// </summary>
    public SceneObject Compose(string name, SceneObject? parent, Action<SceneObject> compose, bool onCanvas = false)
    {
        // An object that is composed as a part of a larger composition wakes up together with that.
        var larger = parent is null ? app.Scenes.Active?.composition : parent.composition;
        var composition = larger ?? [];
        var root = new SceneObject(app, name, parent, onCanvas || parent?.Place is RectPlacement, composition);
        Guard.Call(compose, root);
        if (larger is null)
            app.LifeCycle.WakeUp(composition);
        return root;
    }

    /// <summary>Makes a copy of a template.</summary>
    public SceneObject Spawn(Template template, SceneObject? parent = null) =>
        Compose(template.Name, parent, template.Compose, template.OnCanvas);

    /// <summary>The first component of a type in the loaded scenes and among the persistent objects.</summary>
    public T? FindFirst<T>(bool includeInactive = false) where T : class
    {
        for (var i = 0; i <= app.Scenes.Loaded.Count; i++)
            foreach (var root in RootsOf(i))
                if (root.GetInChildren<T>(includeInactive) is { } found)
                    return found;
        return null;
    }

    public List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        for (var i = 0; i <= app.Scenes.Loaded.Count; i++)
            foreach (var root in RootsOf(i))
                root.GetAllInChildren(found, includeInactive);
        return found;
    }

    /// <summary>The first object with this name, or with this path of names; searches inactive ones too.</summary>
    public SceneObject? Find(string name)
    {
        for (var i = 0; i <= app.Scenes.Loaded.Count; i++)
            if (Search(RootsOf(i)) is { } found)
                return found;
        return null;

        SceneObject? Search(List<SceneObject> things)
        {
            foreach (var thing in things)
            {
                if (thing.Name == name)
                    return thing;
                if (name.Length > thing.Name.Length && name[thing.Name.Length] == '/' && name.StartsWith(thing.Name) && thing.Find(name[(thing.Name.Length + 1)..]) is { } below)
                    return below;
                if (Search(thing.children) is { } found)
                    return found;
            }
            return null;
        }
    }

    internal void EndEverything()
    {
        for (var i = app.Scenes.Loaded.Count; i >= 0; i--)
            EndAll(RootsOf(i));
    }

    /// <summary>Destroys objects at the top of a scene inside this call.</summary>
    internal static void EndAll(List<SceneObject> roots)
    {
        // Objects may make new ones while they end. Those end in the next round.
        const int MostRounds = 10;
        for (var round = 0; round < MostRounds && roots.Count > 0; round++)
            foreach (var root in roots.ToArray())
                root.DestroyNow();
    }

    /// <summary>The objects at the top of a loaded scene; for the place after the last scene, the persistent objects.</summary>
    List<SceneObject> RootsOf(int place) => place < app.Scenes.Loaded.Count ? app.Scenes.Loaded[place].roots : kept.roots;
}
