using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Covers everything but one thing, which stays free in a round hole: darkness around what a lesson speaks of.</summary>
[Asleep]
public sealed class InvertedUiMask : HoleImage
{
    /// <summary>What stays free, on the same canvas. When it is gone or put away, so is the hole.</summary>
    public required SceneObject? Mask { get => field.OrNull(); set; }

    public override void Paint(DrawList list, float alpha)
    {
        HoleWidth = 0;
        if (Mask is { IsActive: true, Rect: var mask })
        {
            var (middle, right) = (ToOwn(mask, .5f), ToOwn(mask, 1));
            (HoleCentre, HoleWidth) = (middle, 2 * Vector2.Distance(middle, right));
        }
        base.Paint(list, alpha);
    }

    /// <summary>A point on the middle line of the mask, as a share of its width, seen from the middle of this rectangle.</summary>
    Vector2 ToOwn(RectPlacement mask, float share)
    {
        var point = Place.ToLocal(mask.ToWorld(new(mask.Min + mask.Size * new Vector2(share, .5f), 0)));
        return new Vector2(point.X, point.Y) - Rect.Min - Rect.Size / 2;
    }
}
