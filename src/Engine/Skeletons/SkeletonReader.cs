/*
 * Builds a SkeletonData from a baked stream by reading its values one after another. Nothing in
 * the stream is labelled, so the order of the calls is the format: sheet, joints, slots, skins,
 * then movements. Each list comes as a count followed by its items, which ReadList turns into an
 * array. A read that is added, dropped or moved shifts everything after it.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Zindlewood.Engine;

/// <summary>Reads figures as the bake wrote them.</summary>
static class SkeletonReader
{
    public static SkeletonData Read(Resources resources, string name)
    {
        using var reader = resources.Open("skeletons/" + name);
        if (reader is null)
        {
            // Load keeps the empty figure under this name, so later calls for it don't come here
            // again.
            resources.ReportMissing("skeleton", name);
            return new(name, [], [], [], []);
        }
        var (corner, size) = (ReadVector(reader), ReadVector(reader));
        var bones = ReadList(reader, static reader => new BoneData(reader.ReadString(), reader.ReadInt32(), ReadVector(reader), reader.ReadSingle()));
        // Filled as the slots are read, one number for each, so that ReadSkin can find it by slot
        // number.
        var bends = new List<float>();
        var slots = ReadList(reader, reader =>
        {
            bends.Add(reader.ReadSingle());
            return new SlotData(reader.ReadString(), reader.ReadInt32(), reader.ReadString());
        });
        // To place a picture, a skin needs the joints: so there is a figure without skins first.
        var bare = new SkeletonData(name, bones, slots, [], []) { SheetCorner = corner, SheetSize = size };
        // Must run before the next statement reads the movements, because the skins come first in
        // the stream.
        var skins = ReadList(reader, reader => ReadSkin(reader, bare, bends, resources));
        return new(name, bones, slots, skins, ReadList(reader, ReadAnimation)) { SheetCorner = corner, SheetSize = size };
    }

    static Skin ReadSkin(BinaryReader reader, SkeletonData skeleton, List<float> bends, Resources resources)
    {
        var skin = new Skin(reader.ReadString()) { Colours = ReadList(reader, static reader => (reader.ReadString(), Tint.Hex(reader.ReadString()))).ToDictionary() };
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var (slot, name, picture) = (reader.ReadInt32(), reader.ReadString(), reader.ReadString());
            // Read even when the picture name is empty, or the next entry would begin in the wrong
            // place.
            var (centre, size) = (ReadVector(reader), ReadVector(reader));
            // An empty picture name gives Nothing, a size other than (0, 0) puts the picture
            // around its centre, and (0, 0) leaves the placing to OnSheet.
            skin[slot, name] = picture == "" ? Attachment.Nothing
                : size != default ? Attachment.Around(resources.Sprite(picture), centre, size)
                : Attachment.OnSheet(skeleton, slot, resources.Sprite(picture), bends[slot]);
        }
        return skin;
    }

    static Animation ReadAnimation(BinaryReader reader)
    {
        var (name, length) = (reader.ReadString(), reader.ReadSingle());
        var channels = ReadList(reader, static reader => reader.ReadInt32());
        // The count is in floats, not bytes: 6 makes the next line fill 24 bytes, and a stream
        // that ends sooner throws.
        var rows = new float[reader.ReadInt32()];
        reader.ReadExactly(MemoryMarshal.AsBytes(rows.AsSpan()));
        return new(name, length, channels, rows)
        {
            Switches = ReadList(reader, static reader => new SlotSwitches(reader.ReadInt32(), ReadList(reader, static reader => reader.ReadSingle()), ReadList(reader, static reader => reader.ReadString()))),
            Events = ReadList(reader, static reader => (reader.ReadSingle(), reader.ReadString())),
        };
    }

    static T[] ReadList<T>(BinaryReader reader, Func<BinaryReader, T> read)
    {
        var items = new T[reader.ReadInt32()];
        for (var i = 0; i < items.Length; i++)
            items[i] = read(reader);
        return items;
    }

    static Vector2 ReadVector(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());
}
