using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A bar in the world that fills from left to right.</summary>
public sealed class BarView : Drawn
{
    const float Rim = .07f;

    static readonly Tint RimTint = Pieces.OnCream, GroundTint = Tint.Hex("fff3da"), FillTint = Tint.Hex("93da4c");

    public BarView() => SortingLayer = SortingLayers.Above;

    public required float Width { get; init; }
    public required float Height { get; init; }

    /// <summary>0 to 1.</summary>
    public float Progress { get; set; }

    public override (Vector3 Centre, float Radius) Bounds => (Place.Position, Width);

    public override void Draw(DrawList list, in ViewAxes view)
    {
        var (right, up) = (view.Right * Place.WorldScale.X, view.Up * Place.WorldScale.Y);
        var (low, high) = (new Vector2(-Width / 2, -Height / 2), new Vector2(Width / 2, Height / 2));
        Paint(list, right, up, low - new Vector2(Rim), high + new Vector2(Rim), RimTint);
        Paint(list, right, up, low, high, GroundTint);
        Paint(list, right, up, low, high with { X = low.X + Width * Math.Clamp(Progress, 0, 1) }, FillTint);
    }

    void Paint(DrawList list, Vector3 right, Vector3 up, Vector2 low, Vector2 high, Tint tint)
    {
        var quad = list.Quads(null, 1, Material.Solid);
        quad[0] = Corner(low.X, low.Y);
        quad[1] = Corner(high.X, low.Y);
        quad[2] = Corner(high.X, high.Y);
        quad[3] = Corner(low.X, high.Y);

        Vertex Corner(float x, float y) => new(Place.Position + right * x + up * y, Vector2.Zero, (tint * Tint).Packed, Effect);
    }
}
