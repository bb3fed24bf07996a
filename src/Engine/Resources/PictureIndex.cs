/*
 * Turns the packed file "pictures" into a dictionary of sprites by name. Read takes all pages
 * first and then all sprites, because a sprite names its page by an index into the page array.
 * Nothing in the stream marks where a record begins, so each read must match the order in which
 * the values were written. Without the file the dictionary is empty, and Resources then uses Blank
 * as its placeholder.
 */
using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Reads the list of pictures that the bake wrote.</summary>
static class PictureIndex
{
    public static Dictionary<string, Sprite> Read(Resources resources)
    {
        using var reader = resources.Open("pictures");
        if (reader is null)
            return [];
        var pages = new TexturePage[reader.ReadInt32()];
        for (var i = 0; i < pages.Length; i++)
            pages[i] = ReadPage(reader);
        var count = reader.ReadInt32();
        var sprites = new Dictionary<string, Sprite>(count);
        for (var i = 0; i < count; i++)
        {
            var sprite = ReadSprite(reader, pages);
            // Throws on a second picture of the same name, so names must be unique.
            sprites.Add(sprite.Name, sprite);
        }
        return sprites;
    }

    static TexturePage ReadPage(BinaryReader reader)
    {
        var (name, width, height) = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
        // The flag is read before the shape, whose byte count follows from the page's size.
        return new(name, width, height) { IsTile = reader.ReadBoolean(), Shape = new(width, height, reader.ReadBytes(PageShape.LengthOf(width, height))) };
    }

    static Sprite ReadSprite(BinaryReader reader, TexturePage[] pages)
    {
        var name = reader.ReadString();
        var page = pages[reader.ReadInt32()];
        var size = new Vector2(page.Width, page.Height);
        // Corner and extent are in page pixels; dividing by the page's size makes them fractions:
        // 256 on a page 1024 wide gives 0.25.
        var corner = new Vector2(reader.ReadInt32(), reader.ReadInt32());
        var extent = new Vector2(reader.ReadInt32(), reader.ReadInt32());
        // Initializers run in the order written here, so moving one that reads shifts the values
        // after it.
        return new()
        {
            Name = name,
            Page = page,
            UvMin = corner / size,
            UvMax = (corner + extent) / size,
            Size = ReadVector(reader),
            TrimMin = ReadVector(reader),
            TrimMax = ReadVector(reader),
            Anchor = ReadVector(reader),
            Slices = new(ReadVector(reader), reader.ReadSingle(), reader.ReadSingle()),
        };
    }

    static Vector2 ReadVector(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());

    /// <summary>A picture for when there is no content at all.</summary>
    public static Sprite Blank(string name) => new()
    {
        Name = name,
        Page = new("", 1, 1),
        UvMin = Vector2.Zero,
        UvMax = Vector2.One,
        Size = new(100),
        TrimMin = Vector2.Zero,
        TrimMax = new(100),
    };
}
