using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A joint at rest; its place is that in the whole figure.</summary>
public readonly record struct BoneData(string Name, int Parent, Vector2 Place);

/// <summary>A movable part: its joint, what shows at rest, and how far it slides when the figure turns (1 = like the face).</summary>
public readonly record struct SlotData(string Name, int Bone, string Rest, float Slide);

/// <summary>What all figures of one kind of body share: joints, parts, skins and movements.</summary>
public sealed class SkeletonData
{
    readonly Dictionary<string, Skin> skins = [];
    readonly Dictionary<string, Animation> animations = [];
    readonly Resources resources;

    SkeletonData(Resources resources, string name, BinaryReader reader)
    {
        this.resources = resources;
        Name = name;
        (SheetCorner, SheetSize) = (ReadVector(reader), ReadVector(reader));
        Bones = Read(reader, reader => new BoneData(reader.ReadString(), reader.ReadInt32(), ReadVector(reader)));
        Slots = Read(reader, reader => new SlotData(reader.ReadString(), reader.ReadInt32(), reader.ReadString(), reader.ReadSingle()));
        foreach (var skin in Read(reader, ReadSkin))
            skins.Add(skin.Name, skin);
        foreach (var animation in Read(reader, static reader => new Animation(reader)))
            animations.Add(animation.Name, animation);
    }

    public string Name { get; }
    public BoneData[] Bones { get; }
    public SlotData[] Slots { get; }

    /// <summary>The sheet that the figure was drawn on: its lower left corner and its size.</summary>
    public Vector2 SheetCorner { get; }
    public Vector2 SheetSize { get; }

    public IReadOnlyCollection<string> SkinNames => skins.Keys;
    public IReadOnlyCollection<string> AnimationNames => animations.Keys;

    static readonly PerGame<Dictionary<string, SkeletonData>> Loaded = new(() => []);

    /// <summary>The shared data of a figure. A missing one is logged and has no parts, so that the game goes on.</summary>
    public static SkeletonData Load(string name)
    {
        if (Loaded.Value.TryGetValue(name, out var known))
            return known;
        var resources = App.Current.Resources;
        using var reader = resources.Open("skeletons/" + name);
        if (reader is null)
            resources.ReportMissing("skeleton", name);
        return Loaded.Value[name] = new(resources, name, reader ?? new(new MemoryStream(new byte[64])));
    }

    /// <summary>A skin by name; a missing one is logged and gives null.</summary>
    public Skin? FindSkin(string name)
    {
        if (!skins.TryGetValue(name, out var skin))
            resources.ReportMissing($"skin of {Name}", name);
        return skin;
    }

    /// <summary>A movement by name; a missing one is logged and gives null.</summary>
    public Animation? FindAnimation(string name)
    {
        if (!animations.TryGetValue(name, out var animation))
            resources.ReportMissing($"animation of {Name}", name);
        return animation;
    }

    public bool HasAnimation(string name) => animations.ContainsKey(name);
    public bool HasSkin(string name) => skins.ContainsKey(name);

    public int BoneIndex(string name) => Array.FindIndex(Bones, bone => bone.Name == name);

    /// <summary>The number of a slot; a missing one is logged and gives -1, which every operation passes over.</summary>
    public int SlotIndex(string name)
    {
        var index = Array.FindIndex(Slots, slot => slot.Name == name);
        if (index < 0)
            resources.ReportMissing($"slot of {Name}", name);
        return index;
    }

    Skin ReadSkin(BinaryReader reader)
    {
        var skin = new Skin(reader.ReadString());
        foreach (var (slot, name, picture) in Read(reader, reader => (reader.ReadInt32(), reader.ReadString(), reader.ReadString())))
            skin[slot, name] = Attachment.OnSheet(this, slot, resources.Sprite(picture));
        return skin;
    }

    internal static T[] Read<T>(BinaryReader reader, Func<BinaryReader, T> read)
    {
        var items = new T[reader.ReadInt32()];
        for (var i = 0; i < items.Length; i++)
            items[i] = read(reader);
        return items;
    }

    internal static Vector2 ReadVector(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());
}
