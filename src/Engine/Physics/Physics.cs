namespace Zindlewood.Engine;

/// <summary>Colliders, contacts and queries.</summary>
public sealed class Physics(App app)
{
    readonly App app = app;

    internal void Step() { }
}
