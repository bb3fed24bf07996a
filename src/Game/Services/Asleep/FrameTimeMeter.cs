using System.Globalization;
using Zindlewood.Engine;

namespace Lumoria.PerformanceMonitor;

/// <summary>Measures the time of each frame for the strip, and the frame rate for the text.</summary>
[Asleep]
public sealed class FrameTimeMeter : Component, IUpdate
{
    // The corner where a tap hides or shows the strip, in parts of the screen's width and height.
    const float CornerWidth = .12f, CornerFrom = .935f;

    int frameCount;
    float deltaTime;

    public required FrameTimeStrip Strip { get; init; }
    public required Label Rate { get; init; }

    protected override void OnCreated() => Owner.Persist();

    public void Update()
    {
        frameCount++;
        deltaTime += TimeUtils.capped_unscaled_delta_time;
        if (deltaTime >= 1)
        {
            Rate.Text = string.Create(CultureInfo.InvariantCulture, $"{frameCount / deltaTime:0.0} fps");
            (frameCount, deltaTime) = (0, 0);
        }
        Strip.Add(Time.RealDelta);
        var finger = App.Pointer.Position / App.Screen.Size;
        if (App.Pointer.WentDown && finger.X <= CornerWidth && finger.Y >= CornerFrom)
            Strip.Owner.SetActive(!Strip.Owner.ActiveSelf);
    }
}
