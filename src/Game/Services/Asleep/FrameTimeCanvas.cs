using System.Numerics;
using Zindlewood.Engine;

namespace Lumoria.PerformanceMonitor;

/// <summary>The frame times of the last seconds and the frame rate, over every scene.</summary>
[Asleep]
public sealed class FrameTimeCanvas : Template
{
    const int SortingOrder = 28500;

    public override string Name => "PerformanceMonitorCanvas";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = SortingOrder, CatchesTaps = false });
        var strip = root.AddChild("Strip");
        strip.Rect.Anchor = strip.Rect.Pivot = Vector2.Zero;
        // A fortieth of the screen away from its corner.
        strip.Rect.AnchoredPosition = Canvas.DesignSize / 40;
        strip.Rect.SizeDelta = FrameTimeStrip.Size;
        var rate = root.AddChild("Rate");
        rate.Rect.Anchor = rate.Rect.Pivot = Vector2.UnitY;
        var label = rate.Add(new Label { Align = TextAlign.Left, Style = new() { Size = 48, Tint = new(0, 0, .5f) } });
        rate.Rect.SizeDelta = new(Canvas.DesignSize.X, label.Style.Size);
        root.Add(new FrameTimeMeter { Strip = strip.Add(new FrameTimeStrip()), Rate = label });
    }
}
