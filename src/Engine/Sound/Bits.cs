using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Writes numbers of any number of bits. Small numbers, above and below zero, take few.</summary>
sealed class BitWriter
{
    readonly List<byte> bytes = [];
    ulong waiting;
    int count;

    public byte[] ToArray() => [.. bytes];

    public void Write(uint value, int bits)
    {
        waiting = waiting << bits | value;
        for (count += bits; count >= 8; count -= 8)
            bytes.Add((byte)(waiting >> count - 8));
    }

    /// <summary>Writes a number that is probably small, as a Rice code: as many zeros as the value of its upper bits, a one, and then its lowest bits.</summary>
    public void WriteSmall(int value, int lowBits)
    {
        var number = Unsigned(value);
        var times = number >> lowBits;
        if (times >= BitReader.MostZeros)
        {
            Write(1, BitReader.MostZeros + 1);
            Write(number, BitReader.LargeBits);
            return;
        }
        Write(1, (int)times + 1);
        Write(number & (1u << lowBits) - 1, lowBits);
    }

    /// <summary>The place of a number in the row 0, -1, 1, -2, 2 …, counted from 0. It is small for all numbers near zero.</summary>
    public static uint Unsigned(int value) => (uint)(value << 1 ^ value >> 31);

    /// <summary>Fills the last byte and answers how many there are.</summary>
    public int EndByte()
    {
        Write(0, (8 - count) % 8);
        return bytes.Count;
    }
}

/// <summary>Reads what a <see cref="BitWriter"/> wrote. Past the end everything is zero.</summary>
ref struct BitReader(ReadOnlySpan<byte> bytes)
{
    /// <summary>After this many zeros and a one, a large number follows with all its bits.</summary>
    public const int MostZeros = 16;
    public const int LargeBits = 21;

    readonly ReadOnlySpan<byte> bytes = bytes;

    // The next bits, the first one on top.
    ulong next;
    int count, at;

    void Fill()
    {
        for (; count <= 56; count += 8)
            next |= (at < bytes.Length ? (ulong)bytes[at++] : 0) << 56 - count;
    }

    uint Take(int bits)
    {
        var value = (uint)(next >> 1 >> 63 - bits);
        next <<= bits;
        count -= bits;
        return value;
    }

    public uint Read(int bits)
    {
        Fill();
        return Take(bits);
    }

    public int ReadSmall(int lowBits)
    {
        if (count < MostZeros + 1 + LargeBits)
            Fill();
        var times = Math.Min(BitOperations.LeadingZeroCount(next), MostZeros);
        Take(times + 1);
        var number = times == MostZeros ? Take(LargeBits) : (uint)times << lowBits | Take(lowBits);
        return (int)(number >> 1) ^ -(int)(number & 1);
    }
}
