namespace Zindlewood.Bake.Sounds;

/// <summary>Lets a part of a sound through. The width counts in octaves.</summary>
struct Filter(int rate, float width)
{
    readonly float damping = 2 * MathF.Sinh(MathF.Log(2) / 2 * width);
    float low, band, frequency, turn, share;

    public float Band(float sample, float around) => Step(sample, around).Band * damping;

    public float Low(float sample, float below) => Step(sample, below).Low;

    public float High(float sample, float above) => Step(sample, above).High;

    // A state variable filter in the form that stays stable up to half the rate.
    (float Low, float Band, float High) Step(float sample, float wanted)
    {
        if (wanted != frequency)
        {
            (frequency, turn) = (wanted, MathF.Tan(MathF.PI * Math.Min(wanted, rate * .45f) / rate));
            share = 1 / (1 + turn * (turn + damping));
        }
        var high = (sample - low - (damping + turn) * band) * share;
        var middle = turn * high + band;
        var lower = turn * middle + low;
        band = turn * high + middle;
        low = turn * middle + lower;
        return (lower, middle, high);
    }
}
