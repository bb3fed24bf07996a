/*
 * Shows the chosen option in a label and, when tapped, composes a list of buttons under itself on
 * a canvas of its own. A tap on a row goes to Choose, which closes the list, stores the index,
 * updates the label and then raises Changed. A second tap on the dropdown, or disabling it, closes
 * the list without a choice.
 */
namespace Zindlewood.Engine;

/// <summary>Shows one of several texts; a tap opens the list to choose from.</summary>
public sealed class Dropdown : Component, IPointerClick
{
    const float RowHeight = 44;

    SceneObject? OpenList { get => field.OrNull(); set; }

    public required Label Shown { get; init; }
    public required IReadOnlyList<string> Options { get; set; }
    public Sprite? RowSprite { get; init; }
    public Tint RowTint { get; init; } = Tint.Hex("fff3da");

    public int Value { get; private set; }

    public readonly Signal<int> Changed = new();

    protected override void OnEnabled() => Show();

    protected override void OnDisabled() => Close();

    public void Choose(int option)
    {
        Close();
        // The list closes even when the choice is refused. Handlers of Changed run last and find
        // Value and the label already updated.
        if (option == Value || option < 0 || option >= Options.Count)
            return;
        Value = option;
        Show();
        Changed.Raise(option);
    }

    /// <summary>
    /// Options can be replaced by a shorter list, which may leave Value past its end.
    /// </summary>
    void Show() => Shown.Text = Value < Options.Count ? Options[Value] : "";

    public void OnPointerClick(PointerEvent finger)
    {
        if (OpenList is not null)
            Close();
        else
            OpenList = App.World.Compose("Options", Owner, Compose);
    }

    void Close()
    {
        OpenList?.Destroy();
        OpenList = null;
    }

    void Compose(SceneObject root)
    {
        // The list lies over everything else that the dropdown's canvas shows.
        root.Add(new Canvas { SortingOrder = Canvas.Of(Owner)!.SortingOrder + 1 });
        var width = Owner.Rect.Size.X;
        // The list's upper edge hangs from the dropdown's lower edge. Three options make it 132
        // high, with the last row starting at -88.
        root.Rect.Anchor = new(.5f, 0);
        root.Rect.Pivot = new(.5f, 1);
        root.Rect.SizeDelta = new(width, RowHeight * Options.Count);
        for (var i = 0; i < Options.Count; i++)
        {
            // A copy for each row: the lambdas would share i, and after the loop each would choose
            // Options.Count, which Choose refuses.
            var option = i;
            var row = root.AddChild(Options[i]);
            row.Rect.Anchor = row.Rect.Pivot = new(.5f, 1);
            row.Rect.AnchoredPosition = new(0, -RowHeight * i);
            row.Rect.SizeDelta = new(width, RowHeight);
            row.Add(new Image { Sprite = RowSprite, Type = ImageType.Sliced, Tint = RowTint });
            row.Add(new Button()).Clicked.Add(() => Choose(option));
            var text = row.AddChild("Text");
            text.Rect.Stretch();
            text.Add(new Label { Text = Options[i], Style = Shown.Style });
        }
    }
}
