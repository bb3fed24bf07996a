using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A bar in the world that fills from left to right.</summary>
public sealed class BarView : Drawn
{
    /// <summary>From one stripe to the next, in the picture's pixels.</summary>
    const float StripeGap = 32;

    Sprite frame = null!, fill = null!, stripe = null!;

    public BarView() => SortingLayer = SortingLayers.Above;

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

        // The ends stay round at every length.
        var (cap, start) = (fill.Size.Y / 2, -fill.Size.X / 2);
        var end = start + Math.Max(cap * 2, fill.Size.X * Math.Clamp(Progress, 0, 1));
        var share = cap / fill.Size.X;
        Paint(list, fill, right, up, new(start, start + cap), new(0, share));
        Paint(list, fill, right, up, new(start + cap, end - cap), new(share, 1 - share));
        Paint(list, fill, right, up, new(end - cap, end), new(1 - share, 1));

        // They come up and go where the ends are round.
        var width = stripe.Size.X;
        for (var at = start + Flow % StripeGap; at + width < end; at += StripeGap)
            Paint(list, stripe, right, up, new(at, at + width), new(0, 1), Math.Min(1, Math.Min(at - start, end - at - width) / cap));
    }

    /// <param name="span">From left to right, in the picture's pixels.</param>
    /// <param name="part">The part of the picture that is shown there, as shares of its width.</param>
    /// <param name="alpha">How much of it is seen.</param>
    void Paint(DrawList list, Sprite picture, Vector3 right, Vector3 up, Vector2 span, Vector2 part, float alpha = 1)
    {
        var (tint, effect, half, at) = (Tint.WithAlpha(Tint.A * alpha).Packed, Effect, up * (picture.Size.Y / 2), Place.Position);
        var (low, high) = (picture.UvMin, picture.UvMax);
        var (from, to) = (float.Lerp(low.X, high.X, part.X), float.Lerp(low.X, high.X, part.Y));
        var quad = list.Quads(picture.Page, 1);
        quad[0] = new(at + right * span.X - half, new(from, high.Y), tint, effect);
        quad[1] = new(at + right * span.Y - half, new(to, high.Y), tint, effect);
        quad[2] = new(at + right * span.Y + half, new(to, low.Y), tint, effect);
        quad[3] = new(at + right * span.X + half, new(from, low.Y), tint, effect);
    }
}
