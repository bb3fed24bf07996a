using Zindlewood.Engine;

namespace Zindlewood.Bake.Sounds;

/// <summary>Makes a finished clip of a tape.</summary>
static class Clip
{
    const float Rumble = 45;
    const float Harshness = 9500;
    const float Silence = .0016f;

    /// <summary>Long sounds seem louder than short ones. So the mean over LoudTime seconds stays below the share LoudMean of the peak that a clip may have.</summary>
    const float LoudTime = .06f;
    const float LoudMean = .3f;

    /// <summary>In loud blocks, samples are rounded to steps of at most the block's mean divided by this. The noise, 59 dB below, isn't heard, and sounds take a fifth less room.</summary>
    const float Fineness = 256;

    /// <summary>Filters out what is too deep or too sharp, brings the loudest moment to a peak in decibels, and packs the samples.</summary>
    public static byte[] Finish(Tape tape, float peak)
    {
        var samples = tape.Samples.AsSpan(0, tape.Frames * tape.Channels);
        for (var channel = 0; channel < tape.Channels; channel++)
            Polish(samples, channel, tape);
        var loudest = Loudest(samples, (int)(LoudTime * tape.Rate) * tape.Channels);
        var gain = loudest == 0 ? 0 : MathF.Pow(10, peak / 20) / loudest;
        var frames = tape.IsLoop ? tape.Frames : Trim(samples, tape, Silence / Math.Max(gain, 1e-6f));

        var chance = new Random(1);
        var numbers = new short[frames * tape.Channels];
        for (var from = 0; from < numbers.Length; from += PackedSamples.BlockFrames * tape.Channels)
            for (var channel = 0; channel < tape.Channels; channel++)
                Round(samples[from..numbers.Length], gain * short.MaxValue, numbers.AsSpan(from), channel, tape.Channels, chance);
        var packed = new MemoryStream();
        using var writer = new BinaryWriter(packed);
        writer.Write(tape.Rate);
        PackedSamples.Pack(numbers, tape.Channels).Write(writer);
        return packed.ToArray();
    }

    /// <summary>Writes one channel of a block in steps that fit to its loudness.</summary>
    static void Round(ReadOnlySpan<float> samples, float gain, Span<short> numbers, int channel, int channels, Random chance)
    {
        var end = Math.Min(samples.Length, PackedSamples.BlockFrames * channels);
        var sum = 0d;
        for (var i = channel; i < end; i += channels)
            sum += samples[i] * samples[i];
        var mean = gain * Math.Sqrt(sum * channels / end);
        var step = mean < Fineness ? 1 : 1 << (int)Math.Log2(mean / Fineness);
        for (var i = channel; i < end; i += channels)
        {
            // Half a step of noise keeps quiet endings from crackling.
            var noise = step > 1 || samples[i] == 0 ? 0 : chance.NextSingle() - .5f;
            numbers[i] = (short)Math.Clamp(MathF.Round(samples[i] * gain / step + noise) * step, short.MinValue, short.MaxValue);
        }
    }

    static float Loudest(ReadOnlySpan<float> samples, int window)
    {
        var (peak, mean, sum) = (0f, 0d, 0d);
        for (var i = 0; i < samples.Length; i++)
        {
            peak = Math.Max(peak, MathF.Abs(samples[i]));
            sum += samples[i] * samples[i] - (i >= window ? samples[i - window] * samples[i - window] : 0);
            mean = Math.Max(mean, sum / window);
        }
        return Math.Max(peak, (float)Math.Sqrt(mean) / LoudMean);
    }

    static void Polish(Span<float> samples, int channel, Tape tape)
    {
        var (low, high) = (new Filter(tape.Rate, 1.4f), new Filter(tape.Rate, 1.4f));
        for (var frame = -tape.RunUp; frame < tape.Frames; frame++)
        {
            ref var sample = ref samples[(frame < 0 ? frame + tape.Frames : frame) * tape.Channels + channel];
            var polished = high.Low(low.High(sample, Rumble), Harshness);
            if (frame >= 0)
                sample = polished;
        }
    }

    /// <summary>Cuts the silence from the end and lets the last moment fade; returns the frames that are left.</summary>
    static int Trim(Span<float> samples, Tape tape, float silence)
    {
        var last = samples.Length - 1;
        while (last > 0 && MathF.Abs(samples[last]) < silence)
            last--;
        var frames = Math.Min(samples.Length / tape.Channels, last / tape.Channels + 1 + tape.Rate / 100);
        var fade = Math.Min(frames, tape.Rate / 50);
        for (var i = 0; i < fade; i++)
            for (var channel = 0; channel < tape.Channels; channel++)
                samples[(frames - 1 - i) * tape.Channels + channel] *= i / (float)fade;
        return frames;
    }
}
