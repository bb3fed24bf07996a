using System.Numerics;
using Zindlewood.Engine;

namespace Lumoria.PerformanceMonitor;

/// <summary>A bar for each of the last frames, the newest on the right.</summary>
[Asleep]
public sealed class FrameTimeStrip : Graphic
{
    /// <summary>In design pixels; each bar is one of them wide.</summary>
    public static readonly Vector2 Size = new(300, 90);

    /// <summary>A frame that takes this many seconds or more has a bar as high as the strip.</summary>
    const float MaxDeltaTime = .1f;

    static readonly Tint backgroundColor = Tint.Black.WithAlpha(.2f), BarColour = new(0, 1, 0);

    readonly float[] heights = new float[(int)Size.X];
    int next;

    public void Add(float seconds)
    {
        heights[next] = Math.Min(seconds / MaxDeltaTime, 1) * Size.Y;
        next = (next + 1) % heights.Length;
    }

    public override void Paint(DrawList list, float alpha)
    {
        PaintBar(list, Rect.Min, Size, backgroundColor, alpha);
        for (var i = 0; i < heights.Length; i++)
            PaintBar(list, Rect.Min + new Vector2(i, 0), new(1, heights[(next + i) % heights.Length]), BarColour, alpha);
    }

    void PaintBar(DrawList list, Vector2 corner, Vector2 size, Tint tint, float alpha) =>
        PaintQuad(list, null, corner, corner + size, Vector2.Zero, Vector2.One, tint.WithAlpha(tint.A * alpha).Packed, Material.Solid);
}
