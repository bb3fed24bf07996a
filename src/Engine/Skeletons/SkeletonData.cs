using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A joint at rest.</summary>
/// <param name="Name">Unique among the figure's joints.</param>
/// <param name="Parent">The parent's number, always lower than the joint's own; -1 for the root.</param>
/// <param name="Place">In the whole figure, in units from the ground under it.</param>
/// <param name="Slide">How far it slides when the figure looks to a side; 1 = like the face.</param>
public readonly record struct BoneData(string Name, int Parent, Vector2 Place, float Slide = 0);

/// <summary>What a pose needs to know of a joint, close together in memory.</summary>
readonly record struct JointAtRest(Vector2 FromParent, float Slide, int Parent);

/// <summary>A movable part.</summary>
/// <param name="Name">Unique among the figure's parts.</param>
/// <param name="Bone">The number of the joint that carries it.</param>
/// <param name="Rest">What it shows at rest.</param>
public readonly record struct SlotData(string Name, int Bone, string Rest);

/// <summary>What all figures of one kind of body share: joints, parts, skins and movements.</summary>
public sealed partial class SkeletonData
{
    readonly Dictionary<string, Skin> skins;
    readonly Dictionary<string, Animation> animations;

    public SkeletonData(string name, BoneData[] bones, SlotData[] slots, IEnumerable<Skin> skins, IEnumerable<Animation> animations)
    {
        (Name, Bones, Slots) = (name, bones, slots);
        this.skins = skins.ToDictionary(skin => skin.Name);
        this.animations = animations.ToDictionary(animation => animation.Name);
        Joints = Array.ConvertAll(bones, bone => new JointAtRest(bone.Parent < 0 ? bone.Place : bone.Place - bones[bone.Parent].Place, bone.Slide, bone.Parent));
        Channels = new(bones.Length, slots.Length);
        RestPose = new float[Channels.Count];
        Channels.Rest(RestPose);
        PoseInWork = new float[Channels.Count];
    }

    public string Name { get; }
    public BoneData[] Bones { get; }
    public SlotData[] Slots { get; }

    /// <summary>The sheet that the figure was drawn on: its lower left corner and its size.</summary>
    public Vector2 SheetCorner { get; init; } = new(-2, 0);
    public Vector2 SheetSize { get; init; } = new(4, 4);

    /// <summary>What shows wherever a figure's own skin has nothing; null when each skin is complete.</summary>
    public Skin? DefaultSkin => skins.GetValueOrDefault("default");

    public IReadOnlyCollection<string> SkinNames => skins.Keys;
    public IReadOnlyCollection<string> AnimationNames => animations.Keys;

    internal JointAtRest[] Joints { get; }

    /// <summary>Which float of a pose belongs to which joint or part.</summary>
    internal PoseChannels Channels { get; }
    internal float[] RestPose { get; }

    // Room for taking a pose, which the figures share because they take theirs one after the other.
    internal float[] PoseInWork { get; }

    internal static readonly PerGame<Dictionary<string, SkeletonData>> Loaded = new(() => []);

    /// <summary>The shared data of a figure. A missing one is logged and has no parts, so that the game goes on.</summary>
    public static SkeletonData Load(string name)
    {
        if (!Loaded.Value.TryGetValue(name, out var data))
            Loaded.Value[name] = data = SkeletonReader.Read(App.Current.Resources, name);
        return data;
    }

    /// <summary>A skin by name; a missing one is logged and gives null.</summary>
    public Skin? FindSkin(string name) => skins.GetValueOrDefault(name) ?? Missing<Skin>("skin", name);

    /// <summary>A movement by name; a missing one is logged and gives null.</summary>
    public Animation? FindAnimation(string name) => animations.GetValueOrDefault(name) ?? Missing<Animation>("animation", name);

    public bool HasSkin(string name) => skins.ContainsKey(name);

    /// <summary>The number of a joint; a missing one is logged and gives -1.</summary>
    public int BoneIndex(string name)
    {
        var index = Array.FindIndex(Bones, bone => bone.Name == name);
        if (index < 0)
            Missing<object>("bone", name);
        return index;
    }

    /// <summary>The number of a slot; a missing one is logged and gives -1, which every operation passes over.</summary>
    public int SlotIndex(string name)
    {
        var index = Array.FindIndex(Slots, slot => slot.Name == name);
        if (index < 0)
            Missing<object>("slot", name);
        return index;
    }

    /// <summary>Whether any skin has such a picture in a slot, or it is "none"; logs it otherwise.</summary>
    internal bool HasPicture(int slot, string name)
    {
        if (name == "none" || skins.Values.Any(skin => skin[slot, name] is not null))
            return true;
        Missing<object>($"picture in {Slots[slot].Name}", name);
        return false;
    }

    T? Missing<T>(string kind, string name) where T : class
    {
        App.Running?.Resources.ReportMissing($"{kind} of {Name}", name);
        return null;
    }

    public override string ToString() => Name;
}
