using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something to look at beside a tower. It fades before it slides behind a button, the diamonds, or out of the window.</summary>
public sealed class JumperOrnament : Component, ILateUpdate
{
    /// <summary>Free air around it, in units, in which it fades.</summary>
    const float SoftEdge = 2;

    public required Drawn Look { get; init; }

    /// <summary>Opacity when no cover is near. Decoration is paler than the figures that the creature meets.</summary>
    public float Strength { get; init; } = 1;

    /// <summary>Half its width and height.</summary>
    public required Vector2 Reach { get; init; }

    /// <summary>The button and the counter that lie over the scene.</summary>
    public required IReadOnlyList<SceneObject> Covers { get; init; }

    /// <summary>From the stem to where it hangs, if it hangs; narrow windows have it nearer.</summary>
    public float? Aside { get; init; }

    public void LateUpdate()
    {
        if (Camera.Main is not { } view)
            return;
        var seen = 1f;
        if (Aside is { } aside)
        {
            var most = JumperCamFollow.HalfWidthOn(App.Screen) - Reach.X - SoftEdge;
            Place.LocalPosition = Place.LocalPosition with { X = Math.Clamp(aside, -most, most) };
            seen = Share(view.ViewSize.X / 2 - Reach.X - MathF.Abs(Place.Position.X));
        }
        foreach (var cover in Covers)
            seen = Math.Min(seen, Share(Distance(cover.Rect, view)));
        Look.Tint = Look.Tint.WithAlpha(seen * Strength);
    }

    static float Share(float distance) => Math.Clamp(distance / SoftEdge, 0, 1);

    /// <summary>Units between the ornament's edge and the cover's; less than zero where they overlap.</summary>
    float Distance(RectPlacement cover, Camera view)
    {
        var unitsPerPixel = view.ViewSize.Y / App.Screen.Height * Canvas.Of(cover.Owner)!.Scale;
        var centre = new Vector2(cover.Position.X, cover.Position.Y) + cover.Min + cover.Size / 2;
        // Measured from the middle of what is drawn: a figure's own position is at its feet.
        var way = (Look.Bounds.Centre - view.Place.Position).AsVector2() - centre * unitsPerPixel;
        var gap = Vector2.Abs(way) - Reach - cover.Size / 2 * unitsPerPixel;
        return Math.Max(gap.X, gap.Y);
    }
}
