using Zindlewood.Engine;

/// <summary>
/// A component that exists once. The first one created wins; a later one takes its whole object out of the game. Only a scene
/// that is laid over another one has its own while the other sleeps.
/// </summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    static readonly PerGame<T?> Current = new(() => null);

    public static T? Instance
    {
        get => App.Running is null ? null : Current.Value.OrNull();
        private set => Current.Value = value;
    }

    /// <summary>The one of the scene below.</summary>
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

    /// <summary>Destroys the whole object; the slot empties with it, or at once when asked to.</summary>
    protected void DestroyInstance(bool instantClear)
    {
        if (ReferenceEquals(Current.Value, this) || instantClear)
            Owner.Destroy();
        else
            Owner.Condemn();
        if (instantClear)
            Instance = null;
    }
}
