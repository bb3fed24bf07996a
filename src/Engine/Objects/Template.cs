namespace Zindlewood.Engine;

/// <summary>Composes one kind of object, as often as it is asked to. Fields that must be filled are <c>required</c>.</summary>
public abstract class Template
{
    /// <summary>The name that each copy starts with.</summary>
    public virtual string Name => GetType().Name;

    /// <summary>True when the copies are canvas objects.</summary>
    public virtual bool OnCanvas => false;

    public abstract void Compose(SceneObject root);
}
