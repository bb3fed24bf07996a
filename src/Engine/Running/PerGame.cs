namespace Zindlewood.Engine;

/// <summary>What a static service remembers: one value for each running game, gone when that game ends.</summary>
public sealed class PerGame<T>(Func<T> create) where T : class
{
    readonly int slot = PerGame.NewSlot();

    public T Value
    {
        get => (T)(App.Current.Statics(slot) ??= create());
        set => App.Current.Statics(slot) = value;
    }
}

static class PerGame
{
    static int slots;

    public static int NewSlot() => Interlocked.Increment(ref slots);
}
