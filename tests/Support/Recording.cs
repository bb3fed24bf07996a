using Zindlewood.Engine;

namespace Zindlewood.Tests;

/// <summary>Keeps what the player hears, sample by sample as the sound device gets it, until it is disposed.</summary>
public sealed class Recording : IDisposable
{
    const int Rate = SoundSystem.SampleRate, Frame = (int)(Rate * Clock.Step);

    /// <summary>Frames over which loudness is measured: .4 s, as in broadcasting.</summary>
    const int Window = 24;

    readonly GameRun game;
    readonly List<float> samples = [];

    /// <summary>The power of each frame, as the ear weighs it.</summary>
    readonly List<double> powers = [];
    readonly EarFilter left = new(), right = new();

    internal Recording(GameRun game)
    {
        this.game = game;
        // Asks for no samples yet, so that the game knows from the first sound on that there is a speaker.
        game.App.Sound.Mix([]);
        game.FrameEnded += Listen;
    }

    public void Dispose() => game.FrameEnded -= Listen;

    void Listen()
    {
        var heard = new float[Frame * 2];
        game.App.Sound.Mix(heard);
        samples.AddRange(heard);
        var power = 0d;
        for (var i = 0; i < heard.Length; i += 2)
            power += Math.Pow(left.Next(heard[i]), 2) + Math.Pow(right.Next(heard[i + 1]), 2);
        powers.Add(power / Frame);
    }

    /// <summary>The recorded samples, left and right in turn.</summary>
    public IReadOnlyList<float> Samples => samples;

    public float Seconds => powers.Count * Clock.Step;

    /// <summary>How loud the loudest .4 s were since some second of the recording, in LUFS.</summary>
    public float Loudness(float from = 0)
    {
        var loudest = 0d;
        for (var first = (int)MathF.Round(from / Clock.Step); first < powers.Count; first++)
            loudest = Math.Max(loudest, powers.Skip(first).Take(Window).Sum() / Window);
        return (float)(-.691 + 10 * Math.Log10(loudest));
    }

    /// <summary>Writes it as a WAV file of 16 bits.</summary>
    public void Save(string path)
    {
        const short Channels = 2, Bytes = 2;
        using var writer = new BinaryWriter(File.Create(path));
        var length = samples.Count * Bytes;
        writer.Write("RIFF"u8);
        writer.Write(36 + length);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write(Channels);
        writer.Write(Rate);
        writer.Write(Rate * Channels * Bytes);
        writer.Write((short)(Channels * Bytes));
        writer.Write((short)(8 * Bytes));
        writer.Write("data"u8);
        writer.Write(length);
        foreach (var sample in samples)
            writer.Write((short)MathF.Round(sample * short.MaxValue));
    }

    /// <summary>Weighs a side as broadcast meters do (K-weighting): the head makes high notes louder, and the lowest are hardly heard.</summary>
    sealed class EarFilter
    {
        Stage head = Stage.Make(1681.9745, .70717524, 1.5848647, 1.2587209, 1), depth = Stage.Make(38.135471, .50032704, 1, 0, 0);

        public double Next(double sample) => depth.Next(head.Next(sample));
    }

    struct Stage
    {
        double b0, b1, b2, a1, a2, before, earlier;

        /// <summary>A filter that passes the highest, middle and lowest notes with these factors.</summary>
        public static Stage Make(double pitch, double sharpness, double high, double middle, double low)
        {
            var turn = Math.Tan(Math.PI * pitch / Rate);
            var (bend, square) = (turn / sharpness, turn * turn);
            var all = 1 + bend + square;
            return new()
            {
                b0 = (high + middle * bend + low * square) / all,
                b1 = 2 * (low * square - high) / all,
                b2 = (high - middle * bend + low * square) / all,
                a1 = 2 * (square - 1) / all,
                a2 = (1 - bend + square) / all,
            };
        }

        public double Next(double sample)
        {
            var passed = b0 * sample + before;
            (before, earlier) = (b1 * sample - a1 * passed + earlier, b2 * sample - a2 * passed);
            return passed;
        }
    }
}
