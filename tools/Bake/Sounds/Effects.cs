namespace Zindlewood.Bake.Sounds;

/// <summary>What can be done to every instrument: "low" and "high" cut at a pitch, "tremble" shakes the loudness so many times a second.</summary>
sealed class Effects(Words words)
{
    readonly float low = words.Number("low", 0);
    readonly float high = words.Number("high", 0);
    readonly float tremble = words.Number("tremble", 0);
    readonly float depth = words.Number("depth", .6f);

    /// <summary>Applies the effects, and brings the loudest moment to 1, so that the levels of layers can be compared.</summary>
    public void Apply(float[] samples, int rate)
    {
        if (low > 0)
            Run(new Filter(rate, 1.4f), static (ref filter, sample, at) => filter.Low(sample, at), low);
        if (high > 0)
            Run(new Filter(rate, 1.4f), static (ref filter, sample, at) => filter.High(sample, at), high);
        for (var i = 0; i < samples.Length && tremble > 0; i++)
            samples[i] *= 1 - depth * (.5f - .5f * MathF.Cos(MathF.Tau * tremble * i / rate));

        var loudest = samples.Length == 0 ? 0 : samples.Max(MathF.Abs);
        for (var i = 0; i < samples.Length && loudest > 0; i++)
            samples[i] /= loudest;

        void Run(Filter filter, Pass pass, float at)
        {
            for (var i = 0; i < samples.Length; i++)
                samples[i] = pass(ref filter, samples[i], at);
        }
    }

    delegate float Pass(ref Filter filter, float sample, float at);
}
