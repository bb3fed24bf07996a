using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A text on a canvas.</summary>
public sealed class Label : Graphic
{
    readonly TextLayout layout = new();

    public Label() => CatchesTaps = false;

    public string Text { get => Signs.ToString(); set => Signs = value.AsMemory(); }

    /// <summary>The text as a part of the caller's own buffer, where it can change without a new string being made.</summary>
    public ReadOnlyMemory<char> Signs { get; set; }
    public TextStyle Style { get; set; } = new();
    public TextAlign Align { get; set; } = TextAlign.Centre;

    /// <summary>Breaks lines that are longer than the rectangle is wide.</summary>
    public bool Wraps { get; set; }

    /// <summary>Makes the letters smaller when a line would not fit.</summary>
    public bool Shrinks { get; set; }

    public TextLayout Layout
    {
        get
        {
            layout.Update(Signs.Span, Style.Size, Style.Weight, Wraps ? Rect.Size.X : 0, Align);
            return layout;
        }
    }

    /// <summary>The room that the text takes.</summary>
    public Vector2 PreferredSize => Layout.Size;

    public override void Paint(DrawList list, float alpha)
    {
        if (Signs.IsEmpty || Tint.A * alpha <= 0)
            return;
        var textSize = Layout.Size;
        var (min, size) = (Rect.Min, Rect.Size);
        var width = Wraps ? size.X : textSize.X;
        var shrink = Shrinks && textSize.X > size.X ? size.X / textSize.X : 1;
        var left = Align switch { TextAlign.Left => 0, TextAlign.Right => size.X - width * shrink, _ => (size.X - width * shrink) / 2 };
        ref readonly var world = ref Place.World;
        var corner = Vector3.Transform(new Vector3(min.X + left, min.Y + (size.Y + textSize.Y * shrink) / 2, 0), world);
        var right = new Vector3(world.M11, world.M12, world.M13) * shrink;
        var up = new Vector3(world.M21, world.M22, world.M23) * shrink;
        Style.Paint(list, layout, corner, right, up, Tint.A * alpha);
    }
}
