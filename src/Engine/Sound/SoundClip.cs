namespace Zindlewood.Engine;

/// <summary>A baked sound. It stays packed; what plays it unpacks one block at a time.</summary>
public sealed class SoundClip(string name, int rate, PackedSamples samples)
{
    public string Name { get; } = name;

    /// <summary>Frames for one second.</summary>
    public int Rate { get; } = rate;

    public PackedSamples Samples { get; } = samples;

    /// <summary>In seconds.</summary>
    public float Length => Samples.Frames / (float)Rate;

    /// <summary>A clip by name, or null when there is none. A broken one fails.</summary>
    internal static SoundClip? Read(Resources resources, string name)
    {
        using var reader = resources.Open("sounds/" + name);
        return reader is null ? null : new(name, reader.ReadInt32(), PackedSamples.Read(reader));
    }
}
