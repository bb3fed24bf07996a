/*
 * Builds and drives one entry in the console's menu. AddTo puts the picture, the caption and the
 * hidden dot together and passes clicks on through OnClick, to which Console.AddTab ties the
 * showing of the tab. A change through WarningColor, WarningEnabled or Warn raises
 * OnWarningImageUpdate, and Console then goes through its buttons again to colour the dot in the
 * header.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Opens a tab of the console. A coloured dot on it says that there is something to see.</summary>
public sealed class ConsoleButton : Component
{
    public static readonly Vector2 Size = new(200, 40);

    public readonly Signal OnClick = new();
    public readonly Signal OnWarningImageUpdate = new();

    public required string buttonName { get; init; }
    public required Image Face { get; init; }
    public required Image warningImage { get; init; }
    public required Label Caption { get; init; }

    public string ButtonText { get => Caption.Text; set => Caption.Text = value; }

    /// <summary>True when the dot warns of an error.</summary>
    public bool HasError { get; set; }

    public bool IsChosen { set => Face.Tint = value ? ConsoleControls.KeyColour : ConsoleControls.Raised; }

    public Tint WarningColor
    {
        get => warningImage.Tint;
        set
        {
            warningImage.Tint = value;
            OnWarningImageUpdate.Raise();
        }
    }

    public bool WarningEnabled
    {
        get => warningImage.Owner.ActiveSelf;
        set
        {
            warningImage.Owner.SetActive(value);
            OnWarningImageUpdate.Raise();
        }
    }

    /// <summary>
    /// Sets the error flag and the colour before the dot is switched on, since the listener reads
    /// both while WarningEnabled raises the signal. Going through WarningColor here would raise it
    /// twice.
    /// </summary>
    public void Warn(Tint colour, bool isError)
    {
        (HasError, warningImage.Tint) = (isError, colour);
        WarningEnabled = true;
    }

    public static ConsoleButton AddTo(SceneObject menu, string name, string picture)
    {
        var button = menu.AddChild("Button-" + name);
        button.Rect.SizeDelta = Size;
        var face = button.AddFrame("console/row", ConsoleControls.Raised);
        var icon = button.AddIcon(picture);
        (icon.Rect.Anchor, icon.Rect.AnchoredPosition) = (new(0, .5f), new(22, 0));
        var text = button.AddCaption(name, ConsoleControls.Ink);
        text.Rect.Stretch();
        // Moves the caption clear of the icon, which sits at 22 from the left edge.
        text.Rect.AnchoredPosition = new(42, 0);
        var warning = button.AddIcon("console/dot", 26);
        (warning.Rect.Anchor, warning.Rect.AnchoredPosition) = (Vector2.One, new(-8, -8));
        // Hidden directly, because the ConsoleButton with its signal doesn't exist yet.
        warning.Owner.SetActive(false);
        var result = button.Add(new ConsoleButton { buttonName = name, Face = face, Caption = text, warningImage = warning });
        button.Add(new Button()).Clicked.Add(result.OnClick.Raise);
        return result;
    }
}
