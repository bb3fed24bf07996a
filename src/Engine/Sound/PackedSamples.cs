using System.Numerics;
using System.Runtime.InteropServices;

namespace Zindlewood.Engine;

/// <summary>
/// A clip's samples, packed to less than half without losing anything. They can be unpacked a block at a time, so that long
/// pieces never lie in memory whole.
/// </summary>
public sealed class PackedSamples
{
    public const int BlockFrames = 512;

    /// <summary>Counts up when samples are packed in another way, so that the build packs them anew.</summary>
    public const int Version = 2;

    const int MostDifferences = 3;

    readonly byte[] bytes;

    // Where each block begins, and the end of the last one.
    readonly int[] starts;

    PackedSamples(int frames, int channels, int[] starts, byte[] bytes) => (Frames, Channels, this.starts, this.bytes) = (frames, channels, starts, bytes);

    public int Frames { get; }

    /// <summary>1, or 2 for stereo, whose samples alternate.</summary>
    public int Channels { get; }

    uint Checksum
    {
        get
        {
            var sum = BitOperations.Crc32C((uint)Frames, (uint)Channels);
            foreach (var start in starts)
                sum = BitOperations.Crc32C(sum, (uint)start);
            foreach (var eight in MemoryMarshal.Cast<byte, ulong>(bytes))
                sum = BitOperations.Crc32C(sum, eight);
            foreach (var one in bytes[(bytes.Length / 8 * 8)..])
                sum = BitOperations.Crc32C(sum, one);
            return sum;
        }
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(Frames);
        writer.Write(Channels);
        writer.Write(Checksum);
        writer.Write(MemoryMarshal.AsBytes(starts.AsSpan()));
        writer.Write(bytes);
    }

    /// <summary>Fails when anything is not as it was written: broken samples would be loud.</summary>
    public static PackedSamples Read(BinaryReader reader)
    {
        var (frames, channels, checksum) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadUInt32());
        var starts = new int[BlocksIn(frames) + 1];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(starts.AsSpan()));
        var samples = new PackedSamples(frames, channels, starts, reader.ReadBytes(starts[^1]));
        return samples.Checksum == checksum ? samples : throw new InvalidDataException("The samples are broken");
    }

    static int BlocksIn(int frames) => (frames + BlockFrames - 1) / BlockFrames;

    public static PackedSamples Pack(ReadOnlySpan<short> samples, int channels)
    {
        var frames = samples.Length / channels;
        var starts = new int[BlocksIn(frames) + 1];
        var writer = new BitWriter();
        Span<int> room = stackalloc int[BlockFrames];
        for (var block = 0; block < starts.Length - 1; block++)
        {
            var from = block * BlockFrames;
            var values = room[..Math.Min(BlockFrames, frames - from)];
            for (var channel = 0; channel < channels; channel++)
            {
                for (var i = 0; i < values.Length; i++)
                    values[i] = samples[(from + i) * channels + channel];
                Pack(values, writer);
            }
            starts[block + 1] = writer.EndByte();
        }
        return new(frames, channels, starts, writer.ToArray());
    }

    /// <summary>Packs one channel of a block. Sound runs smoothly, so the differences between neighbours, or between these differences, are small numbers.</summary>
    static void Pack(Span<int> values, BitWriter writer)
    {
        var emptyBits = EmptyBitsIn(values);
        foreach (ref var value in values)
            value >>= emptyBits;
        var (best, differences, lowBits) = (long.MaxValue, 0, 0);
        Span<int> tried = stackalloc int[values.Length];
        values.CopyTo(tried);
        for (var i = 0; i <= MostDifferences; i++)
        {
            var sum = 0L;
            foreach (var value in tried)
                sum += BitWriter.Unsigned(value);
            var low = BitOperations.Log2((uint)(sum / tried.Length) | 1);
            var length = tried.Length * (low + 1) + (sum >> low);
            if (length < best)
                (best, differences, lowBits) = (length, i, low);
            Differ(tried);
        }
        for (var i = 0; i < differences; i++)
            Differ(values);
        writer.Write((uint)emptyBits, 4);
        writer.Write((uint)differences, 2);
        writer.Write((uint)lowBits, 5);
        foreach (var value in values)
            writer.WriteSmall(value, lowBits);
    }

    /// <summary>How many low bits no sample uses: the build rounds the samples of loud stretches to coarser steps.</summary>
    static int EmptyBitsIn(ReadOnlySpan<int> values)
    {
        var used = 0;
        foreach (var value in values)
            used |= value;
        return used == 0 ? 0 : BitOperations.TrailingZeroCount(used);
    }

    static void Differ(Span<int> values)
    {
        for (var i = values.Length - 1; i > 0; i--)
            values[i] -= values[i - 1];
    }

    /// <summary>Unpacks a block and answers how many frames it has.</summary>
    public int Unpack(int block, Span<short> into)
    {
        var frames = Math.Min(BlockFrames, Frames - block * BlockFrames);
        var reader = new BitReader(bytes.AsSpan(starts[block]..starts[block + 1]));
        for (var channel = 0; channel < Channels; channel++)
        {
            var (emptyBits, differences, lowBits) = ((int)reader.Read(4), reader.Read(2), (int)reader.Read(5));
            var (first, second, third) = (0, 0, 0);
            for (var i = 0; i < frames; i++)
            {
                var value = reader.ReadSmall(lowBits);
                if (differences > 2)
                    value = third += value;
                if (differences > 1)
                    value = second += value;
                if (differences > 0)
                    value = first += value;
                into[i * Channels + channel] = (short)(value << emptyBits);
            }
        }
        return frames;
    }

    /// <summary>All samples at once.</summary>
    public short[] ToArray()
    {
        var samples = new short[Frames * Channels];
        for (var block = 0; block < starts.Length - 1; block++)
            Unpack(block, samples.AsSpan(block * BlockFrames * Channels));
        return samples;
    }
}
