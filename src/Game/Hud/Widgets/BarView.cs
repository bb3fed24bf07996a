using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A bar in the world that fills from left to right.</summary>
public sealed class BarView : StripView
{
    /// <summary>From one stripe to the next, in the picture's pixels.</summary>
    const float StripeGap = 32;

    Sprite frame = null!, fill = null!, stripe = null!;

    /// <summary>In units; the height follows from the picture.</summary>
    public required float Width { get; init; }

    /// <summary>0 to 1.</summary>
    public float Progress { get; set; }

    /// <summary>How far its stripes have run, in the picture's pixels.</summary>
    public float Flow { get; set; }

    public override (Vector3 Centre, float Radius) Bounds => (Place.Position, Width * Place.WorldScale.X);

    protected override void OnCreated() =>
        (frame, fill, stripe) = (App.Resources.Sprite("world/bar-frame"), App.Resources.Sprite("world/bar-fill"), App.Resources.Sprite("world/bar-stripe"));

    public override void Draw(DrawList list, in ViewAxes view)
    {
        var scale = Width / frame.Size.X * new Vector2(Place.WorldScale.X, Place.WorldScale.Y);
        var (right, up) = (view.Right * scale.X, view.Up * scale.Y);
        Paint(list, frame, right, up, new(-frame.Size.X / 2, frame.Size.X / 2), new(0, 1));

        var (cap, start) = (fill.Size.Y / 2, -fill.Size.X / 2);
        var end = start + Math.Max(cap * 2, fill.Size.X * Math.Clamp(Progress, 0, 1));
        PaintRounded(list, fill, right, up, start, end);

        // At the round ends of the bar, the stripes fade in and out.
        var width = stripe.Size.X;
        for (var at = start + Flow % StripeGap; at + width < end; at += StripeGap)
            Paint(list, stripe, right, up, new(at, at + width), new(0, 1), Math.Min(1, Math.Min(at - start, end - at - width) / cap));
    }
}
