using Zindlewood.Engine;

namespace Lumoria.PerformanceMonitor;

/// <summary>A measured value with a spot whose colour tells how good it was at its worst in the last minute. Unfolded, it shows the value's graph, too.</summary>
public sealed class Indicator : Component
{
    public required Label textMeshPro { get; init; }
    public required Image image { get; init; }
    public required Graph graph { get; init; }

    public void SetValue(float value)
    {
        graph.lineRenderer.AddValue(value);
        image.Tint = graph.GetColorForIndicator();
    }

    public void Expand() => graph.Owner.SetActive(true);

    public void Collapse() => graph.Owner.SetActive(false);
}
