namespace Zindlewood.Bake.Sounds;

/// <summary>Something hit: a few tones that die away, the higher ones sooner, behind the tick of the mallet.</summary>
sealed class StruckInstrument(Words words, StruckInstrument.Partial[] partials) : Instrument
{
    /// <summary>A tone in the sound of a material: its place above the pitch, its share, and the seconds in which it falls to a third at middle C.</summary>
    internal readonly record struct Partial(float Ratio, float Level, float Decay);

    public static readonly Dictionary<string, Partial[]> Materials = new()
    {
        ["kalimba"] = [new(1, 1, .55f), new(2.01f, .1f, .3f), new(3.9f, .16f, .1f), new(9.2f, .04f, .03f)],
        ["marimba"] = [new(1, 1, .26f), new(3.9f, .2f, .07f), new(9.2f, .05f, .025f)],
        ["musicbox"] = [new(1, 1, .9f), new(2.003f, .16f, .5f), new(3.01f, .07f, .3f), new(6.27f, .05f, .08f)],
        ["bell"] = [new(.5f, .2f, 1.3f), new(1, 1, 1f), new(2, .35f, .6f), new(2.42f, .16f, .4f), new(3.01f, .14f, .3f), new(4.5f, .05f, .15f)],
        ["bass"] = [new(1, 1, .5f), new(2, .45f, .3f), new(3, .16f, .16f), new(4, .05f, .08f)],
        ["wood"] = [new(1, 1, .05f), new(2.57f, .45f, .03f), new(4.9f, .16f, .015f)],
        ["shell"] = [new(1, 1, .09f), new(1.83f, .5f, .06f), new(3.11f, .25f, .04f), new(5.2f, .08f, .02f)],
        ["drum"] = [new(1, 1, .11f), new(1.59f, .35f, .07f), new(2.14f, .18f, .05f)],
        ["glass"] = [new(1, 1, .5f), new(2.32f, .3f, .25f), new(4.25f, .12f, .12f)],
        ["drop"] = [new(1, 1, .035f), new(2, .12f, .02f)],
    };

    /// <summary>Seconds in which the skin of a drum comes to rest; until then it is higher.</summary>
    const float DrumRest = .018f;

    readonly float ring = words.Number("ring", 1);
    readonly float tick = words.Number("tick", words.Name is "drop" or "glass" ? 0 : .12f);
    readonly float drop = words.Name == "drum" ? .7f : 0;

    public override float[] Play(in Note note)
    {
        // Small things ring shorter.
        var size = ring * MathF.Pow(261.6f / note.Pitch.First, .45f);
        var longest = partials.Max(partial => partial.Decay) * size;
        var samples = new float[(int)(longest * 5.5f * note.Rate)];
        foreach (var partial in partials)
            if (note.Pitch.Highest * partial.Ratio < note.Rate * .45f)
                AddTone(samples, note, partial, partial.Decay * size * note.Rate);
        AddTick(samples, note);
        // A mallet is soft: the first three milliseconds rise.
        var soft = Math.Min(samples.Length, (int)(.003f * note.Rate));
        for (var i = 0; i < soft; i++)
            samples[i] *= i / (float)soft;
        return samples;
    }

    /// <summary>Adds one tone: the height of a turning pointer that shrinks. That is much faster than computing a sine for each sample.</summary>
    void AddTone(float[] samples, in Note note, Partial partial, float decay)
    {
        var pitch = note.Pitch.Spread(samples.Length);
        var fall = MathF.Exp(-1 / decay);
        var count = Math.Min(samples.Length, (int)(decay * 7));
        var (x, y, turnX, turnY, turnedAt) = (partial.Level, 0f, 0f, 0f, 0f);
        for (var i = 0; i < count; i++)
        {
            var now = pitch[i] * (drop == 0 ? 1 : 1 + drop * MathF.Exp(-i / (DrumRest * note.Rate)));
            if (now != turnedAt)
            {
                (turnY, turnX) = MathF.SinCos(MathF.Tau * partial.Ratio * now / note.Rate);
                (turnX, turnY, turnedAt) = (turnX * fall, turnY * fall, now);
            }
            samples[i] += y;
            (x, y) = (x * turnX - y * turnY, x * turnY + y * turnX);
        }
    }

    void AddTick(float[] samples, in Note note)
    {
        if (tick == 0)
            return;
        var filter = new Filter(note.Rate, 1.2f);
        var count = Math.Min(samples.Length, (int)(.025f * note.Rate));
        var colour = Math.Clamp(note.Pitch.First * 4, 900, 4200);
        for (var i = 0; i < count; i++)
            samples[i] += filter.Band(note.Random.NextSingle() * 2 - 1, colour) * tick * 3 * MathF.Exp(-i / (.005f * note.Rate));
    }
}
