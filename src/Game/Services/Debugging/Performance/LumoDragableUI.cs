/*
 * Moves a window with the finger and folds or unfolds it by a button. Subclasses show and hide
 * their details in OnExpand and OnCollapse; one that overrides OnCreated must call the base, which
 * connects the button.
 */
using System.Numerics;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria.PerformanceMonitor;

/// <summary>A small window that testers drag to where it doesn't disturb them. Unfolded, it shows more.</summary>
public abstract class LumoDragableUI : Component, IBeginDrag, IDrag
{
    const string ExpandText = "Expand", CollapseText = "Collapse";

    Vector2 offset;
    bool expanded;

    public required ToolButton expandCollapseButton { get; init; }
    public required Column Content { get; init; }
    public required float Width { get; init; }

    protected override void OnCreated()
    {
        expandCollapseButton.Text = ExpandText;
        expandCollapseButton.Clicked.Add(ExpandCollapse);
        Resize();
    }

    void ExpandCollapse()
    {
        expanded = !expanded;
        expandCollapseButton.Text = expanded ? CollapseText : ExpandText;
        if (expanded)
            OnExpand();
        else
            OnCollapse();
        // Comes after the callbacks, because the height depends on which controls they have just
        // shown or hidden.
        Resize();
    }

    protected abstract void OnExpand();
    protected abstract void OnCollapse();

    void Resize() => Content.Fit(Width);

    /// <summary>
    /// Measured from the press, so the window doesn't jump: at (100, 50), pressed at (120, 60), the
    /// offset is (-20, -10), and a finger at (200, 90) puts it at (180, 80).
    /// </summary>
    public void OnBeginDrag(PointerEvent finger) => offset = Owner.Rect.AnchoredPosition - ToCanvas(finger.PressPosition);

    public void OnDrag(PointerEvent finger) => Owner.Rect.AnchoredPosition = ToCanvas(finger.Position) + offset;

    Vector2 ToCanvas(Vector2 screenPoint) => App.Canvases.ToCanvas(Owner, screenPoint);
}
