using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>What a movement changes.</summary>
public enum AnimationChannel : byte { Move, Turn, Size, Show, Fade }

/// <summary>A movement of a figure. It changes only what it has keys for.</summary>
public sealed class Animation
{
    readonly Timeline[] timelines;
    readonly HashSet<(AnimationChannel, int)> keyed = [];

    internal Animation(BinaryReader reader)
    {
        Name = reader.ReadString();
        Length = reader.ReadSingle();
        timelines = SkeletonData.Read(reader, static reader => new Timeline(reader));
        foreach (var timeline in timelines)
            keyed.Add((timeline.Channel, timeline.Target));
        Events = SkeletonData.Read(reader, static reader => (reader.ReadSingle(), reader.ReadString()));
    }

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length { get; }
    public (float Time, string Name)[] Events { get; }

    /// <summary>Puts the figure where the movement has it at a time, by a share of the way from where it is.</summary>
    /// <param name="after">What keys of this movement's successor take over keep their full weight, so that nothing dips on the way.</param>
    internal void Apply(Pose pose, float time, float weight, Animation? after = null)
    {
        foreach (var timeline in timelines)
        {
            var own = after is not null && after.keyed.Contains((timeline.Channel, timeline.Target)) ? 1 : weight;
            timeline.Apply(pose, time, own);
        }
    }

    sealed class Timeline
    {
        readonly float[] times;
        readonly Vector2[] values;
        readonly string[]? pictures;
        readonly Ease[] eases;

        public Timeline(BinaryReader reader)
        {
            Channel = (AnimationChannel)reader.ReadByte();
            Target = reader.ReadInt32();
            var count = reader.ReadInt32();
            (times, values, eases) = (new float[count], new Vector2[count], new Ease[count]);
            pictures = Channel == AnimationChannel.Show ? new string[count] : null;
            for (var i = 0; i < count; i++)
            {
                times[i] = reader.ReadSingle();
                eases[i] = (Ease)reader.ReadByte();
                if (pictures is not null)
                    pictures[i] = reader.ReadString();
                else
                    values[i] = SkeletonData.ReadVector(reader);
            }
        }

        public AnimationChannel Channel { get; }
        public int Target { get; }

        public void Apply(Pose pose, float time, float weight)
        {
            var i = times.Length - 1;
            while (i > 0 && times[i] > time)
                i--;
            if (pictures is not null)
            {
                if (weight >= .5f)
                    pose.Show(Target, pictures[i]);
                return;
            }
            var value = values[i];
            if (i + 1 < times.Length && time > times[i])
                value += (values[i + 1] - value) * eases[i + 1].At((time - times[i]) / (times[i + 1] - times[i]));
            switch (Channel)
            {
                case AnimationChannel.Move:
                    pose.Bones[Target].Move += (value - pose.Bones[Target].Move) * weight;
                    break;
                case AnimationChannel.Turn:
                    pose.Bones[Target].Turn += (value.X - pose.Bones[Target].Turn) * weight;
                    break;
                case AnimationChannel.Size:
                    pose.Bones[Target].Size += (value - pose.Bones[Target].Size) * weight;
                    break;
                case AnimationChannel.Fade:
                    pose.Slots[Target].Alpha += (value.X - pose.Slots[Target].Alpha) * weight;
                    break;
            }
        }
    }
}
