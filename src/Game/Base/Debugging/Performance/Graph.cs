using Zindlewood.Engine;

namespace Lumoria.PerformanceMonitor;

/// <summary>A band of values that are equally good.</summary>
/// <param name="value">Where it ends.</param>
/// <param name="size">Its height in design pixels.</param>
/// <param name="indicatorColor">How a value in it is shown elsewhere.</param>
public sealed record GraphVerticalSection(int value, int size, Tint color, Tint indicatorColor);

/// <summary>The last minute of a figure, over bands that tell how good it was.</summary>
public sealed class Graph : Component
{
    public required UILineRenderer lineRenderer { get; init; }

    /// <summary>The highest value of the time tells how things stand; otherwise the lowest one does.</summary>
    public required bool useMaxValueForIndicator { get; init; }

    public Tint GetColorForIndicator() => useMaxValueForIndicator ? lineRenderer.MaxValueColor : lineRenderer.MinValueColor;
}
