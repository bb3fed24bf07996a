using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A round spot that fades towards its rim: the shadow under something on a canvas.</summary>
public sealed class SoftSpot : Graphic
{
    public SoftSpot()
    {
        CatchesTaps = false;
        Tint = Tint.Hex("7a3f17").WithAlpha(.3f);
    }

    public override void Paint(DrawList list, float alpha) =>
        PaintQuad(list, null, Rect.Min, Rect.Min + Rect.Size, new(-1), Vector2.One, Tint.WithAlpha(Tint.A * alpha).Packed, Material.Shadow);
}
