namespace Zindle;

/// <summary>Lets a sound climb the scale in which the whole game is tuned: two octaves up, then from below again.</summary>
public sealed class RisingPitch
{
    const int Octaves = 2, Octave = 12;

    /// <summary>Half tones above the lower octave's C. The sounds that climb are recorded on that octave's G.</summary>
    const int C = 0, D = 2, E = 4, G = 7, A = 9, Recorded = G;

    static readonly int[] Scale = [C, D, E, G, A];

    int steps;

    public float Next()
    {
        var (octave, tone) = Math.DivRem(steps++ % (Octaves * Scale.Length), Scale.Length);
        return MathF.Pow(2, (octave * Octave + Scale[tone] - Recorded) / (float)Octave);
    }

    public void BeginAnew() => steps = 0;
}
