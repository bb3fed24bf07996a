namespace Zindlewood.Engine;

/// <summary>All canvases, their layout and their order.</summary>
public sealed class CanvasSet(App app) : ICanvasPainter, ICanvasTargets
{
    readonly App app = app;

    internal void Layout() { }

    public void PaintCanvases(DrawList list, Camera? camera) { }

    public SceneObject? FindAt(System.Numerics.Vector2 screenPoint) => null;
}
