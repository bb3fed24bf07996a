using Zindlewood.Engine;

namespace Zindle;

/// <summary>Waits that step routines share, one for each duration.</summary>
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
