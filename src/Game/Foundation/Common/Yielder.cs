using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The waits of the game's routines, one shared object for each duration. For random durations, which hardly come again, use
/// <see cref="Zindlewood.Engine.Wait.Seconds"/> instead.
/// </summary>
public static class Yielder
{
    static readonly PerGame<Dictionary<float, Wait>> TimeInterval = new(() => []);

    public static Wait EndOfFrame => Zindlewood.Engine.Wait.EndOfFrame;

    public static Wait Wait(float seconds)
    {
        if (!TimeInterval.Value.TryGetValue(seconds, out var wait))
            TimeInterval.Value[seconds] = wait = Zindlewood.Engine.Wait.Seconds(seconds);
        return wait;
    }
}
