namespace Zindlewood.Engine;

/// <summary>All tweens of the game.</summary>
public sealed class TweenSet(App app)
{
    readonly App app = app;

    internal void Tick() { }
}
