using Zindlewood.Engine;

/// <summary>
/// A component that exists once. The first instance wins; a later one destroys its own object. Only a scene that is laid over
/// another one has an instance of its own, while the one below is switched off.
/// </summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    static readonly PerGame<T?> Current = new(() => null);

    public static T? Instance
    {
        get => App.Running is null ? null : Current.Value.OrNull();
        private set => Current.Value = value;
    }

    /// <summary>The instance of the scene below. It takes over again when this one is destroyed.</summary>
    T? Covered { get => field.OrNull(); set; }

    protected override void OnCreated()
    {
        if (Instance is not { } first || IsCovered(first))
            (Covered, Instance) = (Instance, (T)this);
        else
            DestroyInstance(false);
    }

    bool IsCovered(T first) => !first.Owner.IsActive && first.Owner.Scene is { } scene && scene != App.Scenes.Active;

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Current.Value, this))
            Instance = Covered;
    }

    /// <summary>Destroys the whole object at the end of the frame. Until then <see cref="Instance"/> stays as it is; if <paramref name="instantClear"/> is true, it is null at once.</summary>
    protected void DestroyInstance(bool instantClear)
    {
        if (ReferenceEquals(Current.Value, this) || instantClear)
            Owner.Destroy();
        else
            Owner.DestroyAsDuplicate();
        if (instantClear)
            Instance = null;
    }
}
