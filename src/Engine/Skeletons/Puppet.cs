using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Zindlewood.Engine;

/// <summary>
/// A living figure: shared data, its own movements on four tracks, its skin and its pose. Higher tracks lie over lower
/// ones, and each changes only what its movement has keys for.
/// </summary>
public sealed class Puppet
{
    public const int TrackCount = 4;

    /// <summary>How far the face slides when the figure looks fully to one side, in units.</summary>
    const float FaceWay = .36f;

    readonly AnimationTrack[] tracks = [new(), new(), new(), new()];
    readonly Pose pose;
    readonly Part[] parts;
    readonly List<TexturePage> heldPages = [];

    // The parts that show, in painting order. There are no runs while these have to be found anew.
    readonly List<Run> runs = [];
    readonly Worn[] visible;
    Skin skin;
    int seenSkinVersion = -1;
    bool isPosed, isShown;

    // True when no movement switched a picture in the last pose, and no code has fixed or freed a slot since.
    bool isAtRest;

    public Puppet(SkeletonData data)
    {
        Data = data;
        pose = new(data);
        visible = new Worn[data.Slots.Length];
        parts = Array.ConvertAll(data.Slots, slot => new Part { Shown = slot.Rest });
        skin = data.DefaultSkin ?? new("");
    }

    /// <summary>The joints, parts, skins and movements that it shares with all figures of the same kind of body.</summary>
    public SkeletonData Data { get; }

    /// <summary>How fast all tracks play.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Seconds over which one movement takes over from another, unless the entry says otherwise.</summary>
    public float DefaultMix { get; set; } = .15f;

    /// <summary>Where the figure looks, besides what its movements do: -1 is left, 1 is right. Face, belly and ears then slide over the round body.</summary>
    public float Turn { get; set; }

    /// <summary>Raised for the named events of all its movements, after the entry's own handlers.</summary>
    public readonly Signal<AnimationEntry, string> EventHappened = new();

    /// <summary>What it wears; may be changed in place.</summary>
    public Skin Skin
    {
        get => skin;
        set => (skin, seenSkinVersion) = (value, -1);
    }

    /// <summary>Wears a skin by name; a missing one is logged and changes nothing.</summary>
    public void SetSkin(string name)
    {
        if (Data.FindSkin(name) is { } found)
            Skin = found;
    }

    /// <summary>What plays on a track, or null.</summary>
    public AnimationEntry? Current(int track) => tracks[track].Current;

    /// <summary>Plays a movement at once. A missing one is logged and changes nothing.</summary>
    public AnimationEntry? Play(int track, string name, bool loop = false) => Play(track, Data.FindAnimation(name), loop);

    /// <summary>Plays a movement at once; null changes nothing.</summary>
    public AnimationEntry? Play(int track, Animation? animation, bool loop = false) =>
        animation is null ? null : Begin(track, new(animation, loop) { MixDuration = DefaultMix });

    /// <summary>Plays a movement when everything before it on the track is done: a repeating one at the end of its round.</summary>
    /// <param name="track">0 to 3.</param>
    /// <param name="name">A missing one is logged and changes nothing.</param>
    /// <param name="loop">Repeats it.</param>
    /// <param name="delay">Seconds to wait when its turn has come.</param>
    public AnimationEntry? Queue(int track, string name, bool loop = false, float delay = 0) => Queue(track, Data.FindAnimation(name), loop, delay);

    /// <summary>Plays a movement after those before it; null changes nothing.</summary>
    public AnimationEntry? Queue(int track, Animation? animation, bool loop = false, float delay = 0) =>
        animation is null ? null : Append(track, new(animation, loop) { MixDuration = DefaultMix, Delay = delay });

    /// <summary>Lets a track fade out; what lies below shows again.</summary>
    public AnimationEntry Empty(int track, float mix = 0) => Begin(track, new(null, false) { MixDuration = mix });

    /// <summary>Lets a track fade out when everything on it is done.</summary>
    public AnimationEntry QueueEmpty(int track, float mix = 0) => Append(track, new(null, false) { MixDuration = mix });

    /// <summary>Stops a track at once, with all that waits on it.</summary>
    public void Clear(int track) => tracks[track].Clear();

    /// <summary>Stops all tracks at once.</summary>
    public void ClearAll()
    {
        foreach (var track in tracks)
            track.Clear();
    }

    AnimationEntry Begin(int track, AnimationEntry entry)
    {
        Span<float> now = stackalloc float[Data.Channels.Count];
        TakePose(now, track);
        tracks[track].Play(entry, now, Data.Channels);
        return entry;
    }

    AnimationEntry Append(int track, AnimationEntry entry)
    {
        if (tracks[track].Current is null)
            return Begin(track, entry);
        tracks[track].Queue(entry);
        return entry;
    }

    /// <summary>
    /// Shows a certain picture in a slot whatever the movements say. "none" shows nothing there, null lets the movements
    /// choose again. A picture that no skin has is logged and changes nothing.
    /// </summary>
    public void FixSlot(string slot, string? picture)
    {
        if (Data.SlotIndex(slot) is var index and >= 0 && (picture is null || skin[index, picture] is not null || Data.HasPicture(index, picture)))
            (parts[index].Fixed, isPosed, isAtRest) = (picture, false, false);
    }

    /// <summary>Leaves all slots to the movements again.</summary>
    public void FreeSlots()
    {
        foreach (ref var part in parts.AsSpan())
            part.Fixed = null;
        isPosed = isAtRest = false;
    }

    /// <summary>The name of what a slot shows.</summary>
    public string PictureIn(string slot)
    {
        EnsurePosed();
        return Data.SlotIndex(slot) is var index and >= 0 ? parts[index].Shown : "";
    }

    /// <summary>Moves the figure on by some seconds. Its new pose is computed only when it is asked for.</summary>
    public void Advance(float seconds)
    {
        for (var track = 0; track < TrackCount; track++)
            if (tracks[track].Current is not null)
                tracks[track].Advance(this, track, seconds * TimeScale);
        isPosed = false;
    }

    /// <summary>Takes the pose that the tracks have now.</summary>
    public void Apply()
    {
        var values = Data.PoseInWork;
        TakePose(values, TrackCount - 1);
        pose.Take(values, (Turn + values[Data.Channels.Look]) * FaceWay);
        ShowParts();
        isPosed = true;
    }

    /// <summary>Lets each part show what the highest track with keys for it wants.</summary>
    void ShowParts()
    {
        var isSwitching = false;
        foreach (var track in tracks)
            isSwitching |= track.Current?.Animation?.Switches.Length > 0;
        if (isAtRest && !isSwitching)
            return;
        isAtRest = !isSwitching;
        for (var i = 0; i < parts.Length; i++)
            parts[i].Wanted = Data.Slots[i].Rest;
        foreach (var track in tracks)
            if (track.Current is { Animation: { } animation } entry)
                foreach (var switches in animation.Switches)
                    parts[switches.Slot].Wanted = switches.At(entry.LoopTime);
        for (var i = 0; i < parts.Length; i++)
        {
            ref var part = ref parts[i];
            var wanted = part.Fixed ?? part.Wanted;
            if (ReferenceEquals(wanted, part.Shown))
                continue;
            (part.Shown, part.Attachment) = (wanted, Find(i, wanted));
            runs.Clear();
        }
    }

    internal void Tell(AnimationEntry entry, string name) => EventHappened.Raise(entry, name);

    /// <summary>Writes the pose that the tracks up to a certain one make together.</summary>
    internal void TakePose(Span<float> values, int lastTrack)
    {
        Data.RestPose.CopyTo(values);
        for (var track = 0; track <= lastTrack; track++)
            tracks[track].Apply(values);
    }

    void EnsurePosed()
    {
        if (!isPosed)
            Apply();
    }

    /// <summary>Where a joint is in the figure, in units from the ground under it.</summary>
    public Vector2 BonePlace(int bone)
    {
        EnsurePosed();
        return pose.Bones[bone].Place;
    }

    /// <summary>How far a joint is turned in the figure, in degrees, anticlockwise.</summary>
    public float BoneTurn(int bone)
    {
        EnsurePosed();
        return float.RadiansToDegrees(MathF.Atan2(pose.Bones[bone].Right.Y, pose.Bones[bone].Right.X));
    }

    /// <summary>How much a joint stretches what hangs on it, across and upward.</summary>
    public Vector2 BoneSize(int bone)
    {
        EnsurePosed();
        return new(pose.Bones[bone].Right.Length(), pose.Bones[bone].Up.Length());
    }

    Attachment? Find(int slot, string name) => skin[slot, name] ?? Data.DefaultSkin?[slot, name];

    void SeeSkin()
    {
        if (seenSkinVersion == skin.Version)
            return;
        seenSkinVersion = skin.Version;
        runs.Clear();
        for (var i = 0; i < parts.Length; i++)
            parts[i].Attachment = Find(i, parts[i].Shown);
        if (isShown)
            HoldPages(true);
    }

    /// <summary>Keeps the texture pages that the figure needs from being unloaded, or lets them go.</summary>
    internal void HoldPages(bool hold)
    {
        isShown = hold;
        foreach (var page in heldPages)
            page.Release();
        heldPages.Clear();
        if (!hold)
            return;
        heldPages.AddRange(skin.Pages);
        if (Data.DefaultSkin is { } behind && behind != skin)
            heldPages.AddRange(behind.Pages);
        foreach (var page in heldPages)
            page.Use();
    }

    /// <summary>Asks for the texture pages that the figure will need when it comes into sight, so that they load in time.</summary>
    internal void AskForPages(PageStore pages)
    {
        Ask(skin);
        if (Data.DefaultSkin is { } behind)
            Ask(behind);

        void Ask(Skin worn)
        {
            for (var i = 0; i < worn.Pages.Count; i++)
                pages.Ask(worn.Pages[i]);
        }
    }

    /// <summary>Writes the figure's quads. The directions right and up are as long as one unit of the figure; the tint is packed.</summary>
    public void Draw(DrawList list, in Vector3 origin, in Vector3 right, in Vector3 up, uint tint, uint effect)
    {
        EnsurePosed();
        SeeSkin();
        if (runs.Count == 0)
            FindRuns();
        var from = 0;
        foreach (var run in runs)
        {
            var room = list.Quads(run.Page, run.Quads);
            var worn = visible.AsSpan(from, run.Parts);
            Write(room, worn, pose, origin.AsVector128(), right.AsVector128(), up.AsVector128(), tint | (ulong)effect << 32);
            if (run.Bends)
                Bend(room, worn, origin, right, up);
            from += run.Parts;
        }
    }

    /// <summary>Finds the neighbouring parts that can be written at once, because their pictures are on one page.</summary>
    void FindRuns()
    {
        var (run, count) = (default(Run), 0);
        for (var i = 0; i < parts.Length; i++)
        {
            if (parts[i].Attachment is not { Sprite: { } sprite } attachment)
                continue;
            if (run.Parts > 0 && run.Page != sprite.Page)
            {
                runs.Add(run);
                run = default;
            }
            visible[count++] = new(attachment, i, Data.Slots[i].Bone);
            run = new(sprite.Page, run.Parts + 1, run.Quads + attachment.Points.Length / 4, run.Bends || attachment.Holds is not null);
        }
        if (run.Parts > 0)
            runs.Add(run);
    }

    // This method calls nothing and isn't inlined, so that all directions stay in the processor's registers.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void Write(Span<Vertex> room, ReadOnlySpan<Worn> run, Pose pose, Vector128<float> origin, Vector128<float> right, Vector128<float> up, ulong tintAndEffect)
    {
        const int AlphaAt = 24;
        var opaque = (float)(byte)(tintAndEffect >> AlphaAt);
        var clear = tintAndEffect & ~(0xFFul << AlphaAt);
        var (bones, alphas) = (pose.Bones, pose.IsFaded ? pose.Alphas : null);
        foreach (ref readonly var worn in run)
        {
            ref readonly var bone = ref bones[worn.Bone];
            // The joint's own directions in the world, so that each corner takes one step along each.
            var across = right * bone.Right.X + up * bone.Right.Y;
            var along = right * bone.Up.X + up * bone.Up.Y;
            var joint = origin + right * bone.Place.X + up * bone.Place.Y;
            var colour = alphas is null ? tintAndEffect : clear | (ulong)(uint)(opaque * Math.Min(alphas[worn.Slot], 1) + .5f) << AlphaAt;
            var (points, uvs) = (worn.Attachment.Points, worn.Attachment.Uvs);
            for (var i = 0; i < points.Length && i < uvs.Length && i < room.Length; i++)
            {
                var at = joint + across * points[i].X + along * points[i].Y;
                // Three large writes in place of seven small ones.
                ref var corner = ref Unsafe.As<Vertex, byte>(ref room[i]);
                Unsafe.WriteUnaligned(ref corner, at.WithElement(3, uvs[i].X));
                Unsafe.WriteUnaligned(ref Unsafe.Add(ref corner, 16), uvs[i].Y);
                Unsafe.WriteUnaligned(ref Unsafe.Add(ref corner, 20), colour);
            }
            room = room[points.Length..];
        }
    }

    /// <summary>Pulls the corners of parts that bend towards the places that they would have if they hung on the joint's parent.</summary>
    void Bend(Span<Vertex> room, ReadOnlySpan<Worn> run, in Vector3 origin, in Vector3 right, in Vector3 up)
    {
        foreach (ref readonly var worn in run)
        {
            var (points, joint) = (worn.Attachment.Points, Data.Joints[worn.Bone]);
            if (worn.Attachment.Holds is { } holds && joint.Parent >= 0)
                for (var i = 0; i < holds.Length; i++)
                {
                    if (holds[i] <= 0)
                        continue;
                    var at = pose.Bones[joint.Parent].Of(points[i] + joint.FromParent);
                    room[i].Position = Vector3.Lerp(room[i].Position, origin + right * at.X + up * at.Y, holds[i]);
                }
            room = room[points.Length..];
        }
    }

    /// <summary>Neighbouring parts whose pictures are on one page.</summary>
    readonly record struct Run(TexturePage Page, int Parts, int Quads, bool Bends);

    /// <summary>A part that shows, with the numbers of its slot and its joint.</summary>
    readonly record struct Worn(Attachment Attachment, int Slot, int Bone);

    /// <summary>What a slot shows now.</summary>
    struct Part
    {
        public string Shown, Wanted;

        /// <summary>Set by code; movements don't change it.</summary>
        public string? Fixed;
        public Attachment? Attachment;
    }
}
