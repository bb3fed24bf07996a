using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Light in the air, over everything that lies in its rectangle: thickest far away, at the top.</summary>
public sealed class Haze : Graphic
{
    /// <summary>The strength of the light at some heights, both as shares. Between them it changes evenly.</summary>
    static readonly (float Height, float Strength)[] Steps = [(0, 0), (.35f, .18f), (.7f, .62f), (1, 1)];

    public Haze() => CatchesTaps = false;

    public override void Paint(DrawList list, float alpha)
    {
        var (min, size) = (Rect.Min, Rect.Size);
        for (var i = 1; i < Steps.Length; i++)
        {
            var (low, high) = (Steps[i - 1], Steps[i]);
            var quad = PaintQuad(list, null, min + size * new Vector2(0, low.Height), min + size * new Vector2(1, high.Height), default, default, TintAt(low.Strength), Material.Solid);
            quad[2].Tint = quad[3].Tint = TintAt(high.Strength);
        }

        uint TintAt(float strength) => Tint.WithAlpha(Tint.A * alpha * strength).Packed;
    }
}
