using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// What the game's step routines wait with: they share one wait for each duration. Only random durations, which hardly come
/// again, are <see cref="Zindlewood.Engine.Wait.Seconds"/>.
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
