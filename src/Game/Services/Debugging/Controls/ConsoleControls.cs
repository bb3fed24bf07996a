using System.Numerics;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>The controls that the testers' tools are made of. Those that are added to a page's list are placed automatically.</summary>
public static class ConsoleControls
{
    public const float ControlHeight = 34;
    const float IconPlace = 22, FieldMargin = 10;

    public static readonly Tint Ground = Tint.Hex("172430");

    /// <summary>The ground's colour, slightly transparent, so that the game can be seen behind it.</summary>
    public static readonly Tint Curtain = Ground.WithAlpha(.95f);
    public static readonly Tint Raised = Tint.Hex("263a4c");
    public static readonly Tint KeyColour = Tint.Hex("3b6d9e");
    public static readonly Tint Ink = Tint.Hex("eaf3fb");
    public static readonly Tint PaleInk = Tint.Hex("9db6cc");

    // The colours of success, warnings and errors.
    public static readonly Tint Good = new(0, 1, 0);
    public static readonly Tint Warning = new(1, 235 / 255f, 4 / 255f);
    public static readonly Tint Bad = new(1, 0, 0);

    public static readonly TextStyle Letters = new() { Size = 16, Weight = 85, Tint = Ink };

    extension(SceneObject place)
    {
        /// <summary>A text of as many lines as it needs.</summary>
        public Label AddLine(string text = "", Tint? tint = null) =>
            place.AddChild("Text").Add(new Label { Text = text, Wraps = true, Align = TextAlign.Left, Style = Letters with { Tint = tint ?? Ink } });

        /// <summary>A word or two beside a control.</summary>
        public Label AddCaption(string text, Tint? tint = null)
        {
            var caption = place.AddLine(text, tint ?? PaleInk);
            caption.Wraps = false;
            return caption;
        }

        /// <summary>A button with a text, a picture, or both.</summary>
        public ToolButton AddTool(string text, string? picture = null, Action? pressed = null)
        {
            var key = place.AddChild(text == "" ? picture!["console/".Length..] : text);
            var face = key.AddFrame("console/row", KeyColour);
            var icon = picture is null ? null : key.AddIcon(picture);
            if (icon is not null && text != "")
                (icon.Rect.Anchor, icon.Rect.AnchoredPosition) = (new(0, .5f), new(IconPlace, 0));
            var caption = key.AddChild("Text").Add(new Label { Style = Letters });
            var tool = key.Add(new ToolButton { Face = face, Caption = caption, Icon = icon });
            tool.Text = text;
            tool.Clicked.Add(pressed);
            return tool;
        }

        /// <summary>A switch with a text beside it.</summary>
        public Toggle AddSwitch(string text)
        {
            var row = place.AddRow(text);
            var face = row.AddIcon("console/switch-off").FitSize();
            face.CatchesTaps = true;
            var toggle = face.Owner.Add(new Toggle());
            toggle.Changed.Add(isOn => (face.Sprite, face.Tint) = (row.App.Resources.Sprite(isOn ? "console/switch-on" : "console/switch-off"), isOn ? Good : Ink));
            row.AddLine(text);
            return toggle;
        }

        /// <summary>A field in which the tester types one line.</summary>
        public InputField AddField(string hint, float width, int mostSigns = 40)
        {
            var field = place.AddChild(hint);
            field.Rect.SizeDelta = new(width, ControlHeight);
            field.AddFrame("console/row", Tint.Black.WithAlpha(.45f));
            field.Add<RectMask>();
            var selection = field.AddChild("Selection").Add(new Image { Tint = KeyColour });
            selection.Rect.Anchor = selection.Rect.Pivot = new(0, .5f);
            selection.Rect.AnchoredPosition = new(FieldMargin, 0);
            var text = field.AddChild("Text");
            text.Rect.Stretch(FieldMargin);
            return field.Add(new InputField { Hint = hint, MostSigns = mostSigns, Shown = text.Add(new Label { Align = TextAlign.Left, Style = Letters }), Selection = selection });
        }

        /// <summary>A button that unfolds the names of an enum's members, to choose one.</summary>
        public Dropdown AddChoice<T>(float width) where T : struct, Enum
        {
            var choice = place.AddChild(typeof(T).Name);
            choice.Rect.SizeDelta = new(width, ControlHeight);
            var key = choice.AddFrame("console/row", KeyColour);
            var text = choice.AddChild("Text").Add(new Label { Style = Letters });
            return choice.Add(new Dropdown { Shown = text, Options = Enum.GetNames<T>(), RowSprite = key.Sprite, RowTint = KeyColour });
        }

        /// <summary>A place for controls side by side.</summary>
        public SceneObject AddRow(string name = "Row")
        {
            var row = place.AddChild(name);
            row.Add<Row>();
            return row;
        }

        /// <summary>A row on a background of its own.</summary>
        public SceneObject AddCard(string name = "Card")
        {
            var card = place.AddChild(name);
            card.AddFrame("console/row", Raised);
            card.Add(new Row { Padding = 8 });
            return card;
        }

        public SceneObject AddColumn(string name = "Column")
        {
            var column = place.AddChild(name);
            column.Add<Column>();
            return column;
        }

        /// <summary>Destroys all children at once.</summary>
        public void Clear()
        {
            while (place.Children.Count > 0)
                place.Children[0].DestroyNow();
        }

        public Image AddFrame(string picture, Tint tint) =>
            place.Add(new Image { Sprite = place.App.Resources.Sprite(picture), Type = ImageType.Sliced, Tint = tint });

        public Image AddIcon(string picture, float size = 22)
        {
            var icon = place.AddChild(picture);
            icon.Rect.SizeDelta = new(size);
            return icon.Add(new Image { Sprite = icon.App.Resources.Sprite(picture), CatchesTaps = false, Tint = Ink });
        }
    }
}
