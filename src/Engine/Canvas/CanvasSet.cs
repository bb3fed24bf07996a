/*
 * Keeps the canvases, sorted by SortingOrder, and the layout groups in two lists that Add and
 * Remove maintain. Layout fits the canvases to the screen, arranges the groups and sorts again.
 * PaintCanvases goes from the lowest canvas up, and Paint descends through the objects with the
 * alpha and clip gathered so far. FindAt searches in the opposite order, so what was painted last
 * is found first. Both descents stop at a child with a canvas of its own, because that canvas has
 * its own place in the list.
 */
using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>All canvases: their layout, their painting order, and what lies under a finger.</summary>
public sealed class CanvasSet(App app)
{
    /// <summary>
    /// Lowest order first. A changed SortingOrder takes effect only at the next Sort.
    /// </summary>
    readonly List<Canvas> canvases = [];
    readonly List<LayoutGroup> layouts = [];

    internal void Add(Component component)
    {
        if (component is Canvas canvas)
        {
            canvases.Add(canvas);
            // A tap may come before the next layout sorts the canvases, and mustn't reach a new scene through the curtain.
            Sort();
            canvas.Fit();
        }
        else if (component is LayoutGroup layout)
            layouts.Add(layout);
    }

    internal void Remove(Component component)
    {
        if (component is Canvas canvas)
            canvases.Remove(canvas);
        else if (component is LayoutGroup layout)
            layouts.Remove(layout);
    }

    internal void Fit()
    {
        foreach (var canvas in canvases)
            canvas.Fit();
    }

    internal void Layout()
    {
        // Fitting comes first, so that a group which measures its rectangle finds the present
        // screen size.
        Fit();
        // Counted by index, since foreach would throw if an Arrange added or removed a group.
        for (var i = 0; i < layouts.Count; i++)
            layouts[i].Arrange();
        Sort();
    }

    /// <summary>Sorts the canvases; those of the same order keep their places. That is cheap: there are few, and they hardly ever change places.</summary>
    void Sort()
    {
        // With orders 0, 2, 1, the 1 changes places with the 2 and then stops at the 0.
        for (var i = 1; i < canvases.Count; i++)
            for (var at = i; at > 0 && canvases[at - 1].SortingOrder > canvases[at].SortingOrder; at--)
                (canvases[at - 1], canvases[at]) = (canvases[at], canvases[at - 1]);
    }

    /// <summary>Paints the canvases that a camera sees, or without one those that lie over everything.</summary>
    public void PaintCanvases(DrawList list, Camera? camera)
    {
        for (var i = 0; i < canvases.Count; i++)
        {
            var canvas = canvases[i];
            if (canvas.Camera != camera)
                continue;
            list.BeginView(canvas.ToScreen);
            // Each canvas starts without a clip, so a RectMask above a nested canvas doesn't cut
            // it, though groups above still fade it.
            Paint(list, canvas, canvas.Owner, AlphaAbove(canvas.Owner), default);
            list.ClearClip();
        }
    }

    static float AlphaAbove(SceneObject canvas)
    {
        // Starts at the parent, because Paint multiplies in the group on the canvas object itself.
        // Two groups of .5 above give .25.
        var alpha = 1f;
        for (var at = canvas.Parent; at is not null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { Enabled: true } group)
                alpha *= group.Alpha;
        return alpha;
    }

    void Paint(DrawList list, Canvas canvas, SceneObject thing, float alpha, Clip clip)
    {
        // The parameter is a copy, so this fades the object and its children but not its siblings.
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is CanvasGroup { Enabled: true } group)
                alpha *= group.Alpha;
        if (alpha <= 0)
            return;
        // One graphic that throws is logged, and the rest of the canvas is still painted.
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is Graphic { IsRunning: true } graphic)
                try
                {
                    list.BeginWorkOf(graphic);
                    graphic.Paint(list, alpha);
                }
                catch (Exception exception)
                {
                    Log.Error(exception, graphic);
                }
        // The object's own graphics are painted by now, so its mask cuts only its children.
        var inner = thing.Get<RectMask>() is { Enabled: true } ? clip.Narrow(canvas, thing.Rect) : clip;
        if (inner != clip)
            inner.Set(list);
        for (var i = 0; i < thing.Children.Count; i++)
        {
            var child = thing.Children[i];
            if (child.IsActive && child.Get<Canvas>() is null)
                Paint(list, canvas, child, alpha, inner);
        }
        // Puts back the clip that the next sibling expects.
        if (inner != clip)
            clip.Set(list);
    }

    /// <summary>What catches a tap at a point of the screen: the uppermost graphic there.</summary>
    public SceneObject? FindAt(Vector2 screenPoint)
    {
        // Canvases without a camera are painted over everything, so the first round (over = 1)
        // asks only those and the second only those with a camera.
        for (var over = 1; over >= 0; over--)
            for (var i = canvases.Count - 1; i >= 0; i--)
            {
                var canvas = canvases[i];
                if (canvas.Camera is null != (over == 1) || !canvas.CatchesTaps || !CatchesAbove(canvas.Owner))
                    continue;
                if (Find(canvas.Owner, canvas.FromScreenPoint(screenPoint)) is { } found)
                    return found;
            }
        return null;
    }

    static bool CatchesAbove(SceneObject canvas)
    {
        for (var at = canvas.Parent; at is not null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { Enabled: true, CatchesTaps: false })
                return false;
        return true;
    }

    static SceneObject? Find(SceneObject thing, Vector2 point)
    {
        if (thing.Get<CanvasGroup>() is { Enabled: true, CatchesTaps: false })
            return null;
        // Outside the mask only the children are out of reach; the object's own graphics are
        // tested below as usual.
        var isHidden = thing.Get<RectMask>() is { Enabled: true } && !thing.Rect.Contains(point);
        // Backwards, and before the object's own graphics, since later children are painted over
        // earlier ones and over their parent.
        for (var i = thing.Children.Count - 1; i >= 0 && !isHidden; i--)
            if (thing.Children[i] is { IsActive: true } child && child.Get<Canvas>() is null && Find(child, point) is { } found)
                return found;
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is Graphic { IsRunning: true, CatchesTaps: true } graphic && thing.Rect.Contains(point, graphic.IsRound))
                return thing;
        return null;
    }

    /// <summary>The part of the screen that may be painted, in pixels; the default is all of it.</summary>
    readonly record struct Clip(int X, int Y, int Width, int Height)
    {
        public Clip Narrow(Canvas canvas, RectPlacement rect)
        {
            var corner = canvas.ToScreenPoint(Flat(rect.ToWorld(new(rect.Min, 0))));
            var end = canvas.ToScreenPoint(Flat(rect.ToWorld(new(rect.Min + rect.Size, 0))));
            var (x, y) = ((int)MathF.Round(corner.X), (int)MathF.Round(corner.Y));
            var (right, top) = ((int)MathF.Round(end.X), (int)MathF.Round(end.Y));
            // The default has zero width, so cutting with it would leave nothing. Otherwise the
            // overlap remains: 100 to 300 with 250 to 400 gives 250 to 300.
            if (this != default)
                (x, y, right, top) = (Math.Max(x, X), Math.Max(y, Y), Math.Min(right, X + Width), Math.Min(top, Y + Height));
            // Rectangles that don't meet give a negative extent, which becomes 0.
            return new(x, y, Math.Max(0, right - x), Math.Max(0, top - y));
        }

        public void Set(DrawList list)
        {
            if (this == default)
                list.ClearClip();
            else
                list.SetClip(X, Y, Width, Height);
        }

        static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
    }

    /// <summary>Where a point of the screen lies on the canvas of an object.</summary>
    public Vector2 ToCanvas(SceneObject thing, Vector2 screenPoint) =>
        (Canvas.Of(thing) ?? throw new InvalidOperationException($"{thing.Path} is on no canvas of {app.Scenes.Active}")).FromScreenPoint(screenPoint);
}
