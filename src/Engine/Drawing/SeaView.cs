using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>The sea all round. Its light moves; see the water material.</summary>
public sealed class SeaView : Drawn
{
    const float HalfSide = 400;

    public SeaView() => SortingLayer = SortingLayers.Sea;

    public override (Vector3 Centre, float Radius) Bounds => (Place.Position, HalfSide * 2);

    public override void Draw(DrawList list, in ViewAxes view)
    {
        var tint = PackedTint;
        var quad = list.Quads(null, 1, Material.Water);
        ReadOnlySpan<Vector2> corners = [new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)];
        for (var i = 0; i < 4; i++)
        {
            var at = Place.Position + new Vector3(corners[i].X, 0, corners[i].Y) * HalfSide;
            quad[i] = new(at, new(at.X, at.Z), tint);
        }
    }
}
