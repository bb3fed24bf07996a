/*
 * Lays out a text and draws it along the camera's right and up axes, centred on the object's
 * position.
 */
using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A text that stands in the world and faces the camera. Sizes are in units.</summary>
public sealed class WorldLabel : Drawn
{
    readonly TextLayout layout = new();

    public WorldLabel() => SortingLayer = SortingLayers.Above;

    public string Text { get; set; } = "";
    public TextStyle Style { get; set; } = new() { Size = 1 };
    public TextAlign Align { get; set; } = TextAlign.Centre;

    public TextLayout Layout
    {
        get
        {
            layout.Update(Text, Style.Size, Style.Weight, 0, Align);
            return layout;
        }
    }

    public override (Vector3 Centre, float Radius) Bounds => (Place.Position, Layout.Size.Length() * Place.WorldScale.X);

    public override void Draw(DrawList list, in ViewAxes view)
    {
        var scale = Place.WorldScale;
        if (Text == "" || scale.X == 0)
            return;
        // Reading the property brings the layout field up to date, and Paint gets that field
        // below, so this must come first.
        var size = Layout.Size;
        var (right, up) = (view.Right * scale.X, view.Up * scale.Y);
        // Half the width to the left and half the height up is the corner that Paint starts from.
        Style.Paint(list, layout, Place.Position - right * (size.X / 2) + up * (size.Y / 2), right, up, Tint.A);
    }
}
