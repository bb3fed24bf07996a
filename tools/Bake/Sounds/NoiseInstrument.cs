namespace Zindlewood.Bake.Sounds;

/// <summary>A rush of air, sand or water around a pitch; "width" in octaves, "wobble" lets the pitch wander that share up and down.</summary>
sealed class NoiseInstrument : Instrument
{
    readonly Envelope envelope;
    readonly float width, wobble, speed;

    public NoiseInstrument(Words words)
    {
        envelope = new(words, .004f, 0);
        Length = words.Number("length", .15f);
        width = words.Number("width", 1.2f);
        wobble = words.Number("wobble", 0);
        speed = words.Number("speed", 3);
    }

    public override float[] Play(in Note note)
    {
        var samples = new float[(int)(note.Length * note.Rate)];
        var pitch = note.Pitch.Spread(samples.Length);
        var (first, second) = (new Filter(note.Rate, width), new Filter(note.Rate, width * 1.3f));
        var (from, to, left) = (1f, 1f, 0);
        var step = (int)(note.Rate / speed);
        for (var i = 0; i < samples.Length; i++)
        {
            if (wobble > 0)
            {
                if (left-- == 0)
                    (from, to, left) = (to, 1 + wobble * (note.Random.NextSingle() * 2 - 1), step - 1);
                var share = 1 - left / (float)step;
                pitch[i] *= from + (to - from) * share * share * (3 - 2 * share);
            }
            // Filters follow every eighth sample; nobody hears the difference.
            var around = pitch[i & ~7];
            samples[i] = second.Band(first.Band(note.Random.NextSingle() * 2 - 1, around), around);
        }
        envelope.Apply(samples, note.Rate);
        return samples;
    }
}
