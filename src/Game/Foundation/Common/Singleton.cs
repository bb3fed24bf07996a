using Zindlewood.Engine;

/// <summary>A component that exists once. The first one created wins; a later one takes its whole object out of the game.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    static readonly PerGame<T?> Current = new(() => null);

    public static T? Instance
    {
        get => App.Running is null ? null : Current.Value.OrNull();
        private set => Current.Value = value;
    }

    protected override void OnCreated()
    {
        if (Instance is null)
            Instance = (T)this;
        else
            DestroyInstance(false);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Current.Value, this))
            Instance = null;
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
