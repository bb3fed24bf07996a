namespace Zindlewood.Bake.Sounds;

/// <summary>Collects the notes of a sound or a piece. A loop's tape is a ring: what rings past its end is heard at its beginning.</summary>
sealed class Tape(int rate, int channels, float loop = 0)
{
    readonly int frames = (int)(loop * rate);
    float[] samples = new float[Math.Max((int)(loop * rate), rate) * channels];
    int end;

    public int Rate => rate;
    public int Channels => channels;
    public bool IsLoop => frames > 0;
    public float[] Samples => samples;

    /// <summary>How many frames were recorded.</summary>
    public int Frames => IsLoop ? frames : end;

    /// <summary>The frames at the end of a loop that an effect should hear before it begins, so that its beginning holds their echo.</summary>
    public int RunUp => Math.Min(frames, rate * 2);

    /// <summary>Pan is 0 in the middle, -1 left, 1 right.</summary>
    public void Add(float at, float[] sound, float level, float pan = 0)
    {
        var start = Math.Max(0, (int)(at * rate));
        if (!IsLoop)
        {
            end = Math.Max(end, start + sound.Length);
            if (end * channels > samples.Length)
                Array.Resize(ref samples, end * channels * 2);
        }
        var (left, right) = channels == 1 ? (level, 0) : (level * MathF.Cos((pan + 1) * MathF.PI / 4), level * MathF.Sin((pan + 1) * MathF.PI / 4));
        for (var i = 0; i < sound.Length; i++)
        {
            var frame = IsLoop ? (start + i) % frames : start + i;
            samples[frame * channels] += sound[i] * left;
            if (channels == 2)
                samples[frame * 2 + 1] += sound[i] * right;
        }
    }
}
