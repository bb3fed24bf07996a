namespace Zindlewood.Engine;

/// <summary>A loaded scene and the objects at its top.</summary>
public sealed class Scene(string name, int index)
{
    internal readonly List<SceneObject> roots = [];

    // While the scene is composed: everything that wakes up with it.
    internal List<SceneObject>? composition;

    public string Name { get; } = name;

    /// <summary>Its place in the build.</summary>
    public int Index { get; } = index;

    /// <summary>The objects without a parent.</summary>
    public IReadOnlyList<SceneObject> Roots => roots;

    public override string ToString() => Name;
}

/// <summary>Composes the objects of one scene.</summary>
public abstract class SceneTemplate
{
    /// <summary>Pictures that are in sight at once. They are made ready while the scene is being loaded.</summary>
    public virtual IReadOnlyList<string> FirstPictures => [];

    /// <summary>Makes the objects; they wake up together when it returns.</summary>
    public abstract void Compose(World world);
}

/// <summary>Which scenes a new one replaces: all others, none because it lies over them, or only the one on top.</summary>
public enum LoadMode { Single, Additive, Top }

/// <summary>A scene load under way; routines can wait for it.</summary>
public sealed class LoadOperation : Wait
{
    internal LoadOperation(string name, SceneTemplate template, LoadMode mode) => (Name, Template, Mode) = (name, template, mode);

    /// <summary>0 to 1; a held load stays at exactly 0.9 until it may be activated.</summary>
    public float Progress { get; internal set; }

    /// <summary>False holds the scene back until this is set to true.</summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>True once the scene has become active.</summary>
    public bool IsDone { get; internal set; }

    /// <summary>Raised once, when the scene has become active.</summary>
    public readonly Signal Completed = new();

    /// <summary>The name of the scene.</summary>
    public string Name { get; }

    internal SceneTemplate Template { get; }
    internal LoadMode Mode { get; }

    /// <summary>Roots of the scene below that an additive load leaves in sight.</summary>
    internal IReadOnlyCollection<SceneObject> KeepVisible { get; init; } = [];

    internal void Complete()
    {
        Progress = 1;
        IsDone = true;
        Completed.Raise();
    }

    public override bool IsOver => IsDone;
}
