using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>What a slot shows. Points are measured from the slot's joint at rest.</summary>
public sealed class Attachment
{
    /// <summary>Shows nothing, even when a skin below, such as the default one, has a picture in its place.</summary>
    public static readonly Attachment Nothing = new() { Sprite = null, Points = [], Uvs = [] };

    /// <summary>Null only for <see cref="Nothing"/>.</summary>
    public required Sprite? Sprite { get; init; }

    /// <summary>Corners of quads, four at a time: lower left, lower right, upper right, upper left.</summary>
    public required Vector2[] Points { get; init; }
    public required Vector2[] Uvs { get; init; }

    /// <summary>How much each point stays with the joint's parent, 0 to 1, so that the picture bends; null for a stiff one.</summary>
    public float[]? Holds { get; init; }

    /// <summary>A picture from the sheet that the whole figure was drawn on: it belongs where it was drawn.</summary>
    /// <param name="bend">Units from the joint within which the picture bends; 0 leaves it stiff.</param>
    public static Attachment OnSheet(SkeletonData skeleton, int slot, Sprite sprite, float bend = 0)
    {
        var scale = skeleton.SheetSize / sprite.Size;
        var from = skeleton.SheetCorner - skeleton.Bones[skeleton.Slots[slot].Bone].Place;
        var (min, max) = (from + sprite.TrimMin * scale, from + sprite.TrimMax * scale);
        return bend > 0 ? Bending(sprite, min, max, bend) : Region(sprite, min, max);
    }

    /// <summary>A whole picture around a point that is measured from the joint. The size is in units.</summary>
    public static Attachment Around(Sprite sprite, Vector2 centre, Vector2 size)
    {
        var corner = centre - size / 2;
        return Region(sprite, corner + sprite.TrimMin / sprite.Size * size, corner + sprite.TrimMax / sprite.Size * size);
    }

    static Attachment Region(Sprite sprite, Vector2 min, Vector2 max) => new()
    {
        Sprite = sprite,
        Points = [min, new(max.X, min.Y), max, new(min.X, max.Y)],
        Uvs = [new(sprite.UvMin.X, sprite.UvMax.Y), sprite.UvMax, new(sprite.UvMax.X, sprite.UvMin.Y), sprite.UvMin],
    };

    /// <summary>A bent picture: quads whose corners are given with their places on the picture, 0 to 1 from the upper left.</summary>
    public static Attachment Mesh(Sprite sprite, Vector2[] points, Vector2[] places, float[]? holds = null) => new()
    {
        Sprite = sprite,
        Points = points,
        Uvs = Array.ConvertAll(places, place => sprite.UvMin + (sprite.UvMax - sprite.UvMin) * place),
        Holds = holds,
    };

    /// <summary>Lays a net over the picture: at the joint it stays with the joint's parent, from the distance <paramref name="reach"/> on it follows the joint alone.</summary>
    static Attachment Bending(Sprite sprite, Vector2 min, Vector2 max, float reach)
    {
        const int Side = 4;
        var (points, places, holds) = (new Vector2[Side * Side * 4], new Vector2[Side * Side * 4], new float[Side * Side * 4]);
        ReadOnlySpan<Vector2> corners = [new(0, 1), new(1, 1), new(1, 0), new(0, 0)];
        for (var i = 0; i < points.Length; i++)
        {
            var (row, column) = Math.DivRem(i / 4, Side);
            places[i] = (new Vector2(column, row) + corners[i % 4]) / Side;
            points[i] = new(float.Lerp(min.X, max.X, places[i].X), float.Lerp(max.Y, min.Y, places[i].Y));
            var free = Math.Min(1, points[i].Length() / reach);
            holds[i] = (1 - free) * (1 - free);
        }
        return Mesh(sprite, points, places, holds);
    }

    /// <summary>The same shape with another picture from the same kind of sheet. Its edges are where the new picture has them.</summary>
    public Attachment With(Sprite sprite)
    {
        if (Sprite is not { } before)
            return this;
        var (from, extent) = (before.UvMin, before.UvMax - before.UvMin);
        var places = Array.ConvertAll(Uvs, uv => (uv - from) / extent);
        var sheet = (Points.Aggregate(Vector2.Max) - Points.Aggregate(Vector2.Min)) * before.Size / (before.TrimMax - before.TrimMin);
        var points = new Vector2[Points.Length];
        for (var i = 0; i < points.Length; i++)
            points[i] = Points[i] + (OnSheet(sprite, places[i]) - OnSheet(before, places[i])) * sheet;
        return Mesh(sprite, points, places, Holds);

        // Empty edges were cut off each picture by itself, so places are compared on the whole sheet.
        static Vector2 OnSheet(Sprite sprite, Vector2 place) =>
            new Vector2(float.Lerp(sprite.TrimMin.X, sprite.TrimMax.X, place.X), float.Lerp(sprite.TrimMax.Y, sprite.TrimMin.Y, place.Y)) / sprite.Size;
    }
}
