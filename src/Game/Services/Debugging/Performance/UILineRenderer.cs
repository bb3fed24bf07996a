using System.Numerics;
using Zindlewood.Engine;

namespace Lumoria.PerformanceMonitor;

/// <summary>A line through the values of the last seconds. It has few points, so most measured values are left out.</summary>
public sealed class UILineRenderer : Graphic
{
    const int DataLength = 60;
    const float LineWidth = 2;

    // The oldest first.
    readonly float[] data = new float[DataLength];
    double lastUpdated;

    /// <summary>From the lowest up.</summary>
    public required GraphVerticalSection[] sections { get; init; }

    /// <summary>How far back it goes, in seconds.</summary>
    public required float secondsToSave { get; init; }

    /// <summary>The value that is drawn for the time before the first one.</summary>
    public required float startValue { init => Array.Fill(data, value); }

    public Tint MinValueColor { get; private set; } = Tint.White;
    public Tint MaxValueColor { get; private set; } = Tint.White;

    public UILineRenderer() => CatchesTaps = false;

    /// <summary>Adds a measured value. Negative ones mean that it isn't known, and are ignored.</summary>
    public void AddValue(float value)
    {
        var steps = (int)Math.Min((Time.RealNow - lastUpdated) * DataLength / secondsToSave, DataLength - 1);
        if (steps == 0 || value < 0)
            return;
        lastUpdated = Time.RealNow;
        Array.Copy(data, steps, data, 0, DataLength - steps);
        data.AsSpan(DataLength - steps).Fill(value);
        (MinValueColor, MaxValueColor) = (ColourOf(data.Min()), ColourOf(data.Max()));
    }

    Tint ColourOf(float value)
    {
        foreach (var section in sections)
            if (value <= section.value)
                return section.indicatorColor;
        return sections[^1].indicatorColor;
    }

    /// <summary>The height at which a value is drawn; each band has a scale of its own.</summary>
    float HeightOf(float value)
    {
        var (height, from) = (0f, 0);
        foreach (var section in sections)
        {
            if (value < section.value)
                return height + section.size * (value - from) / (section.value - from);
            (height, from) = (height + section.size, section.value);
        }
        return height;
    }

    public override void Paint(DrawList list, float alpha)
    {
        var (corner, step) = (Rect.Min, Rect.Size.X / (DataLength - 1));
        var tint = Tint.WithAlpha(Tint.A * alpha).Packed;
        var quads = list.Quads(null, DataLength - 1, Material.Solid);
        for (var i = 1; i < DataLength; i++)
        {
            var from = corner + new Vector2(step * (i - 1), HeightOf(data[i - 1]));
            var to = corner + new Vector2(step * i, HeightOf(data[i]));
            var along = Vector2.Normalize(to - from) * LineWidth / 2;
            var across = new Vector2(-along.Y, along.X);
            // A little longer than needed, so that there are no gaps where it bends.
            (from, to) = (from - along, to + along);
            var quad = quads.Slice((i - 1) * 4, 4);
            quad[0] = VertexAt(from - across, tint);
            quad[1] = VertexAt(to - across, tint);
            quad[2] = VertexAt(to + across, tint);
            quad[3] = VertexAt(from + across, tint);
        }
    }

    Vertex VertexAt(Vector2 point, uint tint) => new(Vector3.Transform(new Vector3(point, 0), Place.World), Vector2.Zero, tint);
}
