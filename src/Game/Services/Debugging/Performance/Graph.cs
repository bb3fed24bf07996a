using Zindlewood.Engine;

namespace Lumoria.PerformanceMonitor;

/// <summary>A band of values that are equally good.</summary>
/// <param name="value">The upper end of the band.</param>
/// <param name="size">Its height in design pixels.</param>
/// <param name="indicatorColor">The colour of the <see cref="Indicator"/>'s spot for a value in the band.</param>
public sealed record GraphVerticalSection(int value, int size, Tint color, Tint indicatorColor);

/// <summary>A graph of a measured value over the last minute. The colours of the bands behind it tell how good the value was.</summary>
public sealed class Graph : Component
{
    public required UILineRenderer lineRenderer { get; init; }

    /// <summary>True when the highest value of that minute gives the indicator its colour; false when the lowest one does.</summary>
    public required bool useMaxValueForIndicator { get; init; }

    public Tint GetColorForIndicator() => useMaxValueForIndicator ? lineRenderer.MaxValueColor : lineRenderer.MinValueColor;
}
