using System.Numerics;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>
/// Places the controls on a page. The page does this in every frame in which it is visible, so texts and lists may change at
/// any time without being misplaced for a frame.
/// </summary>
public abstract class Arrangement : Component
{
    public float Gap { get; init; } = 8;

    /// <summary>Free room along all edges.</summary>
    public float Padding { get; init; }

    /// <summary>Places its controls within a width, and makes its own rectangle as high as they need.</summary>
    public void Fit(float width) => Owner.Rect.SizeDelta = new(width, Arrange(width - 2 * Padding) + 2 * Padding);

    /// <summary>Places the controls and returns the height that they need.</summary>
    protected abstract float Arrange(float width);

    /// <summary>Resizes a control for the width that is left for it, and returns its size.</summary>
    protected static Vector2 Measure(SceneObject control, float width)
    {
        if (control.Get<Arrangement>() is { } inner)
            inner.Fit(width);
        else if (control.Get<Label>() is { } text)
        {
            // A wrapped text is as high as its lines, and those depend on its width.
            control.Rect.SizeDelta = new(text.Wraps ? width : text.PreferredSize.X, control.Rect.Size.Y);
            control.Rect.SizeDelta = new(control.Rect.Size.X, text.PreferredSize.Y);
        }
        return control.Rect.Size;
    }

    protected void Put(SceneObject control, Vector2 corner)
    {
        control.Rect.Anchor = control.Rect.Pivot = new(0, 1);
        control.Rect.AnchoredPosition = corner + new Vector2(Padding, -Padding);
    }

    /// <summary>An empty text takes no room.</summary>
    protected static bool IsShown(SceneObject control) => control is { ActiveSelf: true, IsGone: false } && control.Get<Label>() is not { Signs.IsEmpty: true };
}

/// <summary>Controls below each other, each as wide as the page.</summary>
public sealed class Column : Arrangement
{
    protected override float Arrange(float width)
    {
        var y = 0f;
        foreach (var control in Owner.Children)
        {
            if (!IsShown(control))
                continue;
            var height = Measure(control, width).Y;
            Put(control, new(0, -y));
            y += height + Gap;
        }
        return Math.Max(0, y - Gap);
    }
}

/// <summary>Controls side by side. A text that wraps takes the room that the others leave.</summary>
public sealed class Row : Arrangement
{
    protected override float Arrange(float width)
    {
        var (room, height, x) = (width + Gap, 0f, 0f);
        foreach (var control in Owner.Children)
            if (IsShown(control))
                room -= Gap + (TakesRest(control) ? 0 : Measure(control, 0).X);
        foreach (var control in Owner.Children)
            if (IsShown(control))
                height = Math.Max(height, TakesRest(control) ? Measure(control, room).Y : control.Rect.Size.Y);
        foreach (var control in Owner.Children)
        {
            if (!IsShown(control))
                continue;
            Put(control, new(x, (control.Rect.Size.Y - height) / 2));
            x += control.Rect.Size.X + Gap;
        }
        return height;
    }

    static bool TakesRest(SceneObject control) => control.Get<Label>() is { Wraps: true };
}
