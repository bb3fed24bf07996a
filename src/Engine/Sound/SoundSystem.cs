namespace Zindlewood.Engine;

/// <summary>Everything that sounds.</summary>
public sealed class SoundSystem(App app)
{
    readonly App app = app;

    internal void Tick() { }
}
