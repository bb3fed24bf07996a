using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A named thing in a scene: a placement, components and children.</summary>
public sealed class SceneObject : EngineObject
{
    internal readonly List<Component> components = [];
    internal readonly List<SceneObject> children = [];

    // Set for the objects at the top only.
    internal Scene? scene;

    // The objects that are being composed together with this one; null once it lives.
    internal List<SceneObject>? composition;
    bool activeSelf = true;

    internal SceneObject(App app, string name, SceneObject? parent, bool onCanvas, List<SceneObject>? composition = null)
    {
        App = app;
        Name = name;
        Place = onCanvas ? new RectPlacement(this) : new Placement(this);
        IsActive = true;
        if (parent is null)
        {
            scene = app.Scenes.Active ?? app.World.kept;
            scene.roots.Add(this);
        }
        else
        {
            parent.DemandLife();
            Parent = parent;
            parent.children.Add(this);
            (Layer, IsActive, IsDuplicate) = (parent.Layer, parent.IsActive, parent.IsDuplicate);
        }
        this.composition = composition ?? (parent is null ? scene!.composition : parent.composition);
        this.composition?.Add(this);
    }

    public App App { get; }
    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>0 to 31; cameras, taps and colliders tell objects apart by it.</summary>
    public int Layer
    {
        get;
        set => (field, Place.layerBit) = (value, 1u << value);
    }

    public Placement Place { get; }

    /// <summary>The placement as a canvas rectangle; only objects made for a canvas have one.</summary>
    public RectPlacement Rect => Place as RectPlacement ?? throw new InvalidOperationException($"{Path} is not a canvas object");

    [SuppressMessage("Life", "KeptObjects", Justification = "An object ends with its parent at the latest")]
    public SceneObject? Parent { get; private set; }
    public ListView<SceneObject> Children => new(children);
    public ListView<Component> Components => new(components);

    /// <summary>The scene it belongs to; persistent objects belong to none.</summary>
    public Scene? Scene => Home == App.World.kept ? null : Home;

    Scene? Home => Parent is null ? scene : Parent.Home;

    /// <summary>The object's own switch.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>True when the object and all its parents are switched on.</summary>
    public bool IsActive { get; internal set; }

    /// <summary>True for a duplicate, and for all below it, from <see cref="DestroyAsDuplicate"/> on.</summary>
    public bool IsDuplicate { get; internal set; }

    /// <summary>The names from the root down, for messages.</summary>
    public string Path => Parent is null ? Name : Parent.Path + "/" + Name;

    /// <summary>Makes an empty child; a child of a canvas object is one as well.</summary>
    public SceneObject AddChild(string name) => new(App, name, this, Place is RectPlacement);

    /// <summary>Makes an empty child at a place within this object.</summary>
    public SceneObject AddChild(string name, Vector3 place)
    {
        var child = AddChild(name);
        child.Place.LocalPosition = place;
        return child;
    }

    /// <summary>Makes an empty child with a canvas rectangle.</summary>
    public SceneObject AddCanvasChild(string name) => new(App, name, this, true);

    /// <summary>Puts a component on the object. On an active object its created and enabled callbacks run inside the call.</summary>
    public T Add<T>(T component) where T : Component
    {
        DemandLife();
        component.Owner = this;
        components.Add(component);
        if (composition is null)
            App.LifeCycle.WakeUp(component);
        return component;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsGone)
                return found;
        return null;
    }

    /// <summary>The component, or a clear error that names the object.</summary>
    public T Need<T>() where T : class => Get<T>() ?? throw new InvalidOperationException($"{Path} has no {typeof(T).Name}");

    /// <summary>The first such component on this object, its parent, and so on upwards.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The first such component on this object or below it, depth first in child order.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>Adds every match on this object and below it to the caller's list.</summary>
    public void GetAllInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
            return;
        foreach (var component in components)
            if (component is T match && !component.IsGone)
                found.Add(match);
        foreach (var child in children)
            child.GetAllInChildren(found, includeInactive);
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        GetAllInChildren(found, includeInactive);
        return found;
    }

    /// <summary>A child by name, or by names joined with "/"; null when there is none.</summary>
    public SceneObject? Find(string path)
    {
        var cut = path.IndexOf('/');
        var name = cut < 0 ? path : path[..cut];
        foreach (var child in children)
            if (child.Name == name && !child.IsGone)
                return cut < 0 ? child : child.Find(path[(cut + 1)..]);
        return null;
    }

    public void SetActive(bool active)
    {
        if (activeSelf == active || IsEnding)
            return;
        activeSelf = active;
        App.LifeCycle.RefreshActivity(this);
    }

    /// <summary>Moves the object below another one, or to the top of its scene. The world placement stays unless told otherwise.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlacement = true)
    {
        if (ReferenceEquals(parent, Parent))
            return;
        DemandLife();
        parent?.DemandLife();
        for (var at = parent; at is not null; at = at.Parent)
            if (ReferenceEquals(at, this))
                throw new InvalidOperationException($"{Path} can't become a child of its own child {parent!.Path}");
        var (position, rotation, scale) = (Place.Position, Place.Rotation, Place.WorldScale);
        var home = Home;
        Detach();
        Parent = parent;
        scene = parent is null ? home : null;
        (parent?.children ?? home?.roots)?.Add(this);
        Place.MarkMoved();
        if (keepWorldPlacement)
            Place.SetWorld(position, rotation, scale);
        App.LifeCycle.RefreshActivity(this);
        App.Physics.FindBodies(this);
    }

    /// <summary>The place among its brothers and sisters; later ones are drawn over earlier ones on a canvas.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? scene?.roots.IndexOf(this) ?? 0;
        set
        {
            var list = Parent?.children ?? scene?.roots;
            if (list is null)
                return;
            list.Remove(this);
            list.Insert(Math.Clamp(value, 0, list.Count), this);
            Parent?.Place.MarkMoved();
        }
    }

    /// <summary>Lets the object survive scene loads; it moves to the top of the tree and leaves the scene's roots.</summary>
    public void Persist()
    {
        SetParent(null);
        Detach();
        scene = App.World.kept;
        scene.roots.Add(this);
    }

    /// <summary>Destroys the object and all below it at the end of this frame, or after some seconds of game time.</summary>
    public void Destroy(float afterSeconds = 0)
    {
        if (afterSeconds > 0)
            App.Routines.CallLater(this, afterSeconds, () => App.LifeCycle.DestroyAtFrameEnd(this));
        else
            App.LifeCycle.DestroyAtFrameEnd(this);
    }

    /// <summary>Destroys the object inside this call. Prefer <see cref="Destroy"/>; this is for code that can't wait until the end of the frame.</summary>
    public void DestroyNow() => App.LifeCycle.End(this);

    /// <summary>Destroys a duplicate of something that may exist only once. From now on it gets no callback except <c>OnDestroyed</c>.</summary>
    public void DestroyAsDuplicate()
    {
        App.LifeCycle.Silence(this);
        Destroy();
    }

    internal void Detach() => (Parent?.children ?? scene?.roots)?.Remove(this);

    void DemandLife()
    {
        if (IsGone)
            throw new InvalidOperationException($"{Path} was destroyed");
    }

    public override string ToString() => Path;
}
