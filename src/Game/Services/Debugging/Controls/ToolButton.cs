using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>A button of the testers' tools, as wide as its text and picture.</summary>
public sealed class ToolButton : Button
{
    const float Margin = 12, IconRoom = 28, OffAlpha = .35f;

    public required Image Face { get; init; }
    public required Label Caption { get; init; }
    public Image? Icon { get => field.OrNull(); init; }

    public string Text
    {
        get => Caption.Text;
        set
        {
            Caption.Text = value;
            var icon = Icon is null ? 0 : IconRoom;
            var width = value == "" ? ConsoleControls.ControlHeight : Caption.PreferredSize.X + icon + 2 * Margin;
            Owner.Rect.SizeDelta = new(width, ConsoleControls.ControlHeight);
            Caption.Rect.AnchoredPosition = new(icon / 2, 0);
        }
    }

    /// <summary>The button's colour. Text and picture become dark on a light one.</summary>
    public Tint Colour
    {
        set
        {
            Face.Tint = value;
            var isLight = .3f * value.R + .6f * value.G + .1f * value.B > .5f;
            var ink = isLight ? ConsoleControls.Ground : ConsoleControls.Ink;
            Caption.Style = Caption.Style with { Tint = ink };
            Icon?.Tint = ink;
        }
    }

    /// <summary>False makes the button pale and lets it ignore taps.</summary>
    public bool IsUsable
    {
        set
        {
            Interactable = value;
            Face.Tint = Face.Tint.WithAlpha(value ? 1 : OffAlpha);
        }
    }
}
