namespace Zindlewood.Engine;

/// <summary>The pictures that one slot shows during a movement, and the second from which each of them shows.</summary>
public sealed record SlotSwitches(int Slot, float[] Times, string[] Pictures)
{
    internal string At(float time)
    {
        var at = Times.Length - 1;
        while (at > 0 && Times[at] > time)
            at--;
        return Pictures[at];
    }
}

/// <summary>
/// A movement, sampled at even steps: each row holds a value for every float of the pose that the movement changes, so
/// taking a pose is blending two rows. The rest of the figure stays as lower tracks have it.
/// </summary>
public sealed class Animation
{
    readonly int[] channels;
    readonly float[] rows;
    readonly bool[] changes;
    readonly int last;

    /// <param name="name">Unique among the figure's movements.</param>
    /// <param name="length">In seconds.</param>
    /// <param name="channels">Numbers from <see cref="PoseChannels"/>.</param>
    /// <param name="rows">Row after row, the first at the start and the last exactly at the end.</param>
    public Animation(string name, float length, int[] channels, float[] rows)
    {
        (Name, Length, this.channels, this.rows) = (name, length, channels, rows);
        last = channels.Length == 0 ? 0 : rows.Length / channels.Length - 1;
        changes = new bool[channels.Length == 0 ? 0 : channels.Max() + 1];
        foreach (var channel in channels)
            changes[channel] = true;
    }

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    /// <summary>In the order of their times.</summary>
    public (float Time, string Name)[] Events { get; init; } = [];
    public SlotSwitches[] Switches { get; init; } = [];

    internal bool Changes(int channel) => channel < changes.Length && changes[channel];

    /// <summary>Changes a pose towards the one that this movement has at some second; a share of 1 goes all the way.</summary>
    internal void Apply(Span<float> pose, float time, float share = 1)
    {
        if (channels.Length == 0)
            return;
        var at = Length > 0 ? Math.Clamp(time / Length, 0, 1) * last : last;
        var row = Math.Min((int)at, Math.Max(0, last - 1));
        var part = at - row;
        var from = rows.AsSpan(row * channels.Length, channels.Length);
        var to = rows.AsSpan(Math.Min(row + 1, last) * channels.Length, channels.Length);
        if (share >= 1)
            for (var i = 0; i < from.Length; i++)
                pose[channels[i]] = from[i] + (to[i] - from[i]) * part;
        else
            for (var i = 0; i < from.Length; i++)
            {
                ref var value = ref pose[channels[i]];
                value += (from[i] + (to[i] - from[i]) * part - value) * share;
            }
    }

    public override string ToString() => Name;
}
