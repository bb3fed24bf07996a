using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lays pieces of pictures side by side in the world, so that their ends stay round at every length.</summary>
public abstract class StripView : Drawn
{
    protected StripView() => SortingLayer = SortingLayers.Above;

    /// <summary>Paints one piece of a picture.</summary>
    /// <param name="list">Gets what is painted.</param>
    /// <param name="picture">The whole picture.</param>
    /// <param name="right">The way to the right in the world, as long as a pixel of the picture.</param>
    /// <param name="up">The way up in the world, as long as a pixel of the picture.</param>
    /// <param name="span">Where the piece begins and ends, in the picture's pixels from the middle of the strip.</param>
    /// <param name="part">The left and the right end of the piece in the picture, as shares of the picture's width.</param>
    /// <param name="alpha">How opaque the piece is, from 0 to 1.</param>
    protected void Paint(DrawList list, Sprite picture, Vector3 right, Vector3 up, Vector2 span, Vector2 part, float alpha = 1)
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

    /// <summary>Paints a picture with round ends from start to end, both in the picture's pixels from the middle of the strip.</summary>
    protected void PaintRounded(DrawList list, Sprite picture, Vector3 right, Vector3 up, float start, float end)
    {
        var cap = picture.Size.Y / 2;
        var share = cap / picture.Size.X;
        Paint(list, picture, right, up, new(start, start + cap), new(0, share));
        Paint(list, picture, right, up, new(start + cap, end - cap), new(share, 1 - share));
        Paint(list, picture, right, up, new(end - cap, end), new(1 - share, 1));
    }
}
