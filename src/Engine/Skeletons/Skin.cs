using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>What a slot shows. Points are seen from the slot's joint at rest.</summary>
public sealed class Attachment
{
    public required Sprite Sprite { get; init; }

    /// <summary>Corners of quads, four at a time: lower left, lower right, upper right, upper left.</summary>
    public required Vector2[] Points { get; init; }
    public required Vector2[] Uvs { get; init; }

    /// <summary>A picture from the sheet that the whole figure was drawn on: it belongs where it was drawn.</summary>
    public static Attachment OnSheet(SkeletonData skeleton, int slot, Sprite sprite)
    {
        var scale = skeleton.SheetSize / sprite.Size;
        var from = skeleton.SheetCorner - skeleton.Bones[skeleton.Slots[slot].Bone].Place;
        return Region(sprite, from + sprite.TrimMin * scale, from + sprite.TrimMax * scale);
    }

    /// <summary>A whole picture around a point, seen from the joint; the size is in units.</summary>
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
    public static Attachment Mesh(Sprite sprite, Vector2[] points, Vector2[] places) => new()
    {
        Sprite = sprite,
        Points = points,
        Uvs = Array.ConvertAll(places, place => sprite.UvMin + (sprite.UvMax - sprite.UvMin) * place),
    };

    /// <summary>The same shape with another picture.</summary>
    public Attachment With(Sprite sprite)
    {
        var (from, extent) = (Sprite.UvMin, Sprite.UvMax - Sprite.UvMin);
        return Mesh(sprite, Points, Array.ConvertAll(Uvs, uv => (uv - from) / extent));
    }
}

/// <summary>Pictures by slot and name. Skins can be put together and changed while they are worn.</summary>
public sealed class Skin(string name)
{
    readonly Dictionary<(int Slot, string Name), Attachment> attachments = [];

    public string Name { get; } = name;

    /// <summary>Counts up with every change.</summary>
    public int Version { get; private set; }

    public IReadOnlyDictionary<(int Slot, string Name), Attachment> Attachments => attachments;

    public Attachment? this[int slot, string name]
    {
        get => attachments.GetValueOrDefault((slot, name));
        set
        {
            Version++;
            if (value is null)
                attachments.Remove((slot, name));
            else
                attachments[(slot, name)] = value;
        }
    }

    /// <summary>Puts another skin over this one.</summary>
    public Skin Add(Skin? other)
    {
        foreach (var (key, attachment) in other?.attachments ?? [])
            attachments[key] = attachment;
        Version++;
        return this;
    }
}
