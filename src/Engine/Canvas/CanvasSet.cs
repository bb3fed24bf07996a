namespace Zindlewood.Engine;

/// <summary>All canvases, their layout and their order.</summary>
public sealed class CanvasSet(App app)
{
    readonly App app = app;

    internal void Layout() { }
}
