using System.Runtime.InteropServices;

namespace Zindlewood.Engine;

/// <summary>Baked samples, one channel or two in turn.</summary>
public sealed class SoundClip(string name, int rate, int channels, short[] samples)
{
    public string Name { get; } = name;
    public int Rate { get; } = rate;
    public int Channels { get; } = channels;
    public short[] Samples { get; } = samples;

    /// <summary>In seconds.</summary>
    public float Length => Samples.Length / (float)Channels / Rate;

    internal static SoundClip? Read(Resources resources, string name)
    {
        using var reader = resources.Open("sounds/" + name);
        if (reader is null)
            return null;
        var (rate, channels) = (reader.ReadInt32(), reader.ReadInt32());
        var samples = new short[reader.ReadInt32() * channels];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        return new(name, rate, channels, samples);
    }
}
