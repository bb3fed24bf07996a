using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A picture that covers the whole rectangle, with a round hole in it, for curtains that open and close.</summary>
public class HoleImage : Graphic
{
    const int Sides = 64;

    /// <summary>Width of the soft rim, in design pixels.</summary>
    const float Softness = 3;

    public Sprite? Sprite { get; set; }

    /// <summary>Width of the hole in design pixels; 0 closes it.</summary>
    public float HoleWidth { get; set; }

    /// <summary>The middle of the hole, from the middle of the rectangle.</summary>
    public Vector2 HoleCentre { get; set; }

    public override void Paint(DrawList list, float alpha)
    {
        var half = Rect.Size / 2;
        var radius = HoleWidth / 2;
        if (radius > half.Length() + HoleCentre.Length())
            return;
        var solid = Tint.WithAlpha(Tint.A * alpha).Packed;
        if (radius <= 0 && solid >> 24 == 255)
            Cover(list);
        var clear = Tint.WithAlpha(0).Packed;
        var before = Vector2.UnitX;
        for (var side = 1; side <= Sides; side++)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
            var direction = new Vector2(cos, sin);
            // One ring covers everything from the hole to beyond the corners; a thin one inside it fades towards the hole.
            var far = half.Length() * 2 + HoleCentre.Length();
            if (radius > 0)
                Piece(list, before, direction, Math.Max(0, radius - Softness), radius, clear, solid);
            Piece(list, before, direction, radius, far, solid, solid);
            FillCorner(list, before, direction, far, solid);
            before = direction;
        }
    }

    void Piece(DrawList list, Vector2 from, Vector2 to, float inner, float outer, uint innerTint, uint outerTint)
    {
        var quad = list.Quads(Sprite?.Page, 1, Sprite is null ? Material.Solid : Material.Picture);
        quad[0] = Corner(from, inner, innerTint);
        quad[1] = Corner(from, outer, outerTint);
        quad[2] = Corner(to, outer, outerTint);
        quad[3] = Corner(to, inner, innerTint);
    }

    /// <summary>Fills a corner of the rectangle between two neighbouring rays: the ring goes straight from one ray's end to the other's and leaves it out.</summary>
    void FillCorner(DrawList list, Vector2 from, Vector2 to, float far, uint tint)
    {
        var (start, end) = (PointOn(from, far), PointOn(to, far));
        if (MathF.Abs(start.X - end.X) < .01f || MathF.Abs(start.Y - end.Y) < .01f)
            return;
        var corner = Rect.Size / 2 * new Vector2(MathF.Sign(from.X + to.X), MathF.Sign(from.Y + to.Y));
        var quad = list.Quads(Sprite?.Page, 1, Sprite is null ? Material.Solid : Material.Picture);
        quad[0] = VertexAt(start, tint);
        quad[1] = VertexAt(corner, tint);
        quad[2] = quad[3] = VertexAt(end, tint);
    }

    Vertex Corner(Vector2 direction, float distance, uint tint) => VertexAt(PointOn(direction, distance), tint);

    /// <summary>A point on a ray from the hole's middle, cut off at the picture's edge, so that nothing of its neighbours on the page shows.</summary>
    Vector2 PointOn(Vector2 direction, float distance)
    {
        var half = Rect.Size / 2;
        var most = Math.Min(
            direction.X == 0 ? float.MaxValue : ((direction.X > 0 ? half.X : -half.X) - HoleCentre.X) / direction.X,
            direction.Y == 0 ? float.MaxValue : ((direction.Y > 0 ? half.Y : -half.Y) - HoleCentre.Y) / direction.Y);
        return HoleCentre + direction * Math.Min(distance, most);
    }

    Vertex VertexAt(Vector2 point, uint tint)
    {
        // The picture keeps its shape and fills the whole rectangle; what would hang over isn't painted.
        var size = Sprite is null ? Rect.Size : Sprite.Size * Math.Max(Rect.Size.X / Sprite.Size.X, Rect.Size.Y / Sprite.Size.Y);
        var share = point / size + new Vector2(.5f);
        var uv = Sprite is null ? share : new Vector2(float.Lerp(Sprite.UvMin.X, Sprite.UvMax.X, share.X), float.Lerp(Sprite.UvMax.Y, Sprite.UvMin.Y, share.Y));
        return new(Vector3.Transform(new Vector3(Rect.Min + Rect.Size / 2 + point, 0), Place.World), uv, tint, Effect);
    }
}
