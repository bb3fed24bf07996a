using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A soft shadow on the ground under something that stands or flies. It stays down when its object goes up.</summary>
public sealed class ShadowView : Drawn
{
    public ShadowView()
    {
        SortingLayer = SortingLayers.Shadows;
        Tint = Tint.Hex("1f4258").WithAlpha(.28f);
    }

    /// <summary>Width and depth on the ground, in units.</summary>
    public Vector2 Size { get; set; } = new(3, 1.5f);

    /// <summary>The height of the ground under the object.</summary>
    public float GroundHeight { get; set; }

    /// <summary>The height above the ground at which the shadow has faded away, in units.</summary>
    public float FadeHeight { get; set; } = 14;

    Vector3 Centre => Place.Position with { Y = GroundHeight };

    public override (Vector3 Centre, float Radius) Bounds => (Centre, Size.X * MathF.Abs(Place.WorldScale.X));

    public override void Draw(DrawList list, in ViewAxes view)
    {
        var nearness = Math.Clamp(1 - (Place.Position.Y - GroundHeight) / FadeHeight, 0, 1);
        var half = Size / 2 * MathF.Abs(Place.WorldScale.X) * (.4f + .6f * nearness);
        var at = Centre;
        var tint = Tint.WithAlpha(Tint.A * nearness).Packed;
        var quad = list.Quads(null, 1, Material.Shadow);
        quad[0] = new(at + new Vector3(-half.X, 0, -half.Y), new(-1, -1), tint);
        quad[1] = new(at + new Vector3(half.X, 0, -half.Y), new(1, -1), tint);
        quad[2] = new(at + new Vector3(half.X, 0, half.Y), new(1, 1), tint);
        quad[3] = new(at + new Vector3(-half.X, 0, half.Y), new(-1, 1), tint);
    }
}
