namespace Zindlewood.Engine;

/// <summary>Advances skeletons and particles.</summary>
public sealed class AnimationSet(App app)
{
    readonly App app = app;

    internal void Tick() { }
}
