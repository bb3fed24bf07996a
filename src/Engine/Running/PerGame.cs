namespace Zindlewood.Engine;

/// <summary>What a static service remembers: one value for each running game, gone when that game ends.</summary>
public sealed class PerGame<T>(Func<T> create)
{
    readonly int slot = PerGame.NewSlot();

    /// <summary>What the running game remembers; made on first use.</summary>
    public T Value
    {
        get
        {
            var app = App.Current;
            if (app.Statics(slot) is T value)
                return value;
            // Creating a value may create others, and then all move to a larger array: so its place is looked up afterwards.
            value = create();
            app.Statics(slot) = value;
            return value;
        }
        set => App.Current.Statics(slot) = value;
    }
}

static class PerGame
{
    static int slots;

    public static int NewSlot() => Interlocked.Increment(ref slots);
}
