using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A plate in the world, as long as what is written on it.</summary>
public sealed class PlateView : StripView
{
    /// <summary>The plate's height in multiples of the letters' size.</summary>
    const float Height = 1.45f;

    Sprite plate = null!;

    public required WorldLabel Label { get; init; }

    public override (Vector3 Centre, float Radius) Bounds => (Place.Position, (Label.Layout.Size.X + Height * Label.Style.Size) * Place.WorldScale.X);

    protected override void OnCreated() => plate = App.Resources.Sprite("world/bar-plate");

    public override void Draw(DrawList list, in ViewAxes view)
    {
        if (Label.Text == "" || Place.WorldScale.X == 0)
            return;
        var pixel = Height * Label.Style.Size / plate.Size.Y;
        // The text begins a little inside the round ends.
        var half = Label.Layout.Size.X / pixel / 2 + plate.Size.Y * .3f;
        PaintRounded(list, plate, view.Right * (pixel * Place.WorldScale.X), view.Up * (pixel * Place.WorldScale.Y), -half, half);
    }
}
