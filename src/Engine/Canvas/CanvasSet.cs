namespace Zindlewood.Engine;

/// <summary>All canvases, their layout and their order.</summary>
public sealed class CanvasSet(App app) : ICanvasPainter
{
    readonly App app = app;

    internal void Layout() { }

    public void PaintCanvases(DrawList list, Camera? camera) { }
}
