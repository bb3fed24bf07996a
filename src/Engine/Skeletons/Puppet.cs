using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>
/// A living figure: shared data, its own movements on three tracks, its skin and its pose. Higher tracks lie over lower
/// ones, and each changes only what its movement has keys for.
/// </summary>
public sealed class Puppet
{
    public const int TrackCount = 3;

    readonly AnimationEntry?[] tracks = new AnimationEntry?[TrackCount];
    readonly List<AnimationEntry>[] queues = [[], [], []];
    readonly Pose pose;
    Skin skin;
    int seenSkinVersion = -1;

    public Puppet(SkeletonData data)
    {
        Data = data;
        pose = new(data);
        skin = new("");
        pose.Settle();
    }

    public SkeletonData Data { get; }

    /// <summary>How fast all tracks play.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Seconds over which one movement takes over from another, unless the entry says otherwise.</summary>
    public float DefaultMix { get; set; } = .15f;

    /// <summary>Looks to the left at -1 and to the right at 1: face, belly and ears slide over the round body.</summary>
    public float Turn { get; set; }

    public Skin Skin
    {
        get => skin;
        set
        {
            skin = value;
            seenSkinVersion = -1;
        }
    }

    /// <summary>Wears a skin by name; a missing one is logged and changes nothing.</summary>
    public void SetSkin(string name)
    {
        if (Data.FindSkin(name) is { } found)
            Skin = found;
    }

    public AnimationEntry? Current(int track) => tracks[track];

    /// <summary>Plays a movement at once. A missing one is logged and changes nothing.</summary>
    public AnimationEntry? Play(int track, string name, bool loop = false) =>
        Data.FindAnimation(name) is { } animation ? Switch(track, new(animation, loop) { MixDuration = DefaultMix }) : null;

    /// <summary>Plays a movement when the track's last one is done: a repeating one at the end of its round.</summary>
    public AnimationEntry? Queue(int track, string name, bool loop = false, float delay = 0)
    {
        if (Data.FindAnimation(name) is not { } animation)
            return null;
        if (tracks[track] is null)
            return Play(track, name, loop);
        var entry = new AnimationEntry(animation, loop) { Delay = delay, MixDuration = DefaultMix };
        queues[track].Add(entry);
        return entry;
    }

    /// <summary>Lets a track fade out; what lies below shows again.</summary>
    public AnimationEntry Empty(int track, float mix) => Switch(track, new(null, false) { MixDuration = mix });

    /// <summary>Stops a track at once.</summary>
    public void Clear(int track)
    {
        queues[track].Clear();
        var before = tracks[track];
        tracks[track] = null;
        before?.End();
    }

    public void ClearAll()
    {
        for (var track = 0; track < TrackCount; track++)
            Clear(track);
    }

    AnimationEntry Switch(int track, AnimationEntry entry)
    {
        queues[track].Clear();
        return Begin(track, entry);
    }

    AnimationEntry Begin(int track, AnimationEntry entry)
    {
        var before = tracks[track];
        if (before is not null && entry.MixDuration > 0)
        {
            entry.MixFrom = before;
            // Only the last change is still seen; an older one under way is cut short.
            before.MixFrom = null;
        }
        tracks[track] = entry;
        before?.End();
        entry.Start();
        return entry;
    }

    /// <summary>Shows a certain picture in a slot whatever the movements say; null leaves it to them again.</summary>
    public void FixSlot(string slot, string? picture)
    {
        var index = Data.SlotIndex(slot);
        if (index < 0)
            return;
        pose.Slots[index].Fixed = picture;
        pose.Show(index, picture ?? Data.Slots[index].Rest);
    }

    /// <summary>Goes on by some seconds and takes the new pose.</summary>
    public void Advance(float seconds)
    {
        seconds *= TimeScale;
        for (var track = 0; track < TrackCount; track++)
            AdvanceTrack(track, seconds);
        TakePose();
    }

    void AdvanceTrack(int track, float seconds)
    {
        if (tracks[track] is not { } entry)
            return;
        entry.MixTime += seconds;
        entry.MixFrom?.Advance(seconds);
        if (entry.MixTime >= entry.MixDuration)
            entry.MixFrom = null;
        var before = entry.Time;
        entry.Advance(seconds);
        // A callback may have put something else on the track.
        if (tracks[track] != entry)
            return;
        if (entry.Animation is null && entry.MixFrom is null && queues[track].Count == 0)
            tracks[track] = null;
        else if (queues[track].Count > 0 && IsOver(entry, before, queues[track][0].Delay))
        {
            var next = queues[track][0];
            queues[track].RemoveAt(0);
            Begin(track, next);
        }
    }

    static bool IsOver(AnimationEntry entry, float before, float delay)
    {
        if (delay > 0)
            return entry.Time >= delay || entry.IsComplete;
        return entry.IsComplete || entry.Loop && (entry.Length <= 0 || (int)(entry.Time / entry.Length) > (int)(before / entry.Length));
    }

    void TakePose()
    {
        pose.Reset();
        foreach (var entry in tracks)
        {
            if (entry is null)
                continue;
            var weight = entry.MixFrom is null ? 1 : Math.Clamp(entry.MixTime / entry.MixDuration, 0, 1);
            entry.MixFrom?.Animation?.Apply(pose, entry.MixFrom.LoopTime, 1 - weight, entry.Animation);
            entry.Animation?.Apply(pose, entry.LoopTime, weight);
        }
        pose.Settle();
    }

    /// <summary>Where a joint is in the figure, in units from the ground under it.</summary>
    public Vector2 BonePlace(int bone) => pose.Bones[bone].Place + new Vector2(SlideOf(bone), 0);

    float SlideOf(int bone)
    {
        foreach (var slot in Data.Slots)
            if (slot.Bone == bone)
                return slot.Slide * Turn * TurnWay;
        return 0;
    }

    /// <summary>How far the face slides at a full turn, in units.</summary>
    const float TurnWay = .36f;

    /// <summary>Writes the figure's quads. The directions hold its size.</summary>
    public void Draw(DrawList list, Vector3 origin, Vector3 right, Vector3 up, Tint tint, uint effect)
    {
        if (seenSkinVersion != skin.Version)
        {
            seenSkinVersion = skin.Version;
            foreach (ref var slot in pose.Slots.AsSpan())
                slot.IsResolved = false;
        }
        var (bones, slots, packed) = (pose.Bones, pose.Slots, tint.Packed);
        for (var i = 0; i < slots.Length; i++)
        {
            ref var slot = ref slots[i];
            if (!slot.IsResolved)
                (slot.Attachment, slot.IsResolved) = (skin[i, slot.Picture], true);
            if (slot.Attachment is not { } attachment || slot.Alpha <= 0)
                continue;
            ref readonly var data = ref Data.Slots[i];
            ref readonly var bone = ref bones[data.Bone];
            var place = bone.Place;
            place.X += data.Slide * Turn * TurnWay;
            var colour = slot.Alpha >= 1 ? packed : tint.WithAlpha(tint.A * slot.Alpha).Packed;
            var points = attachment.Points;
            var corners = list.Quads(attachment.Sprite.Page, points.Length / 4);
            for (var corner = 0; corner < points.Length; corner++)
            {
                var point = points[corner];
                var x = bone.A * point.X + bone.B * point.Y + place.X;
                var y = bone.C * point.X + bone.D * point.Y + place.Y;
                corners[corner] = new(origin + right * x + up * y, attachment.Uvs[corner], colour, effect);
            }
        }
    }
}
