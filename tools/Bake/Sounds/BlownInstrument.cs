namespace Zindlewood.Bake.Sounds;

/// <summary>
/// A small clay flute, or lips: nearly a pure tone, with breath around it and a vibrato that comes late. A clarinet is
/// closed at one end and has every second overtone.
/// </summary>
sealed class BlownInstrument : Instrument
{
    readonly Envelope envelope;
    readonly float breath, vibrato;
    readonly float[] overtones;

    public BlownInstrument(Words words)
    {
        envelope = new(words, .045f, .09f);
        Length = words.Number("length", .35f);
        breath = words.Number("breath", words.Name == "whistle" ? .1f : .05f);
        vibrato = words.Number("vibrato", .006f);
        overtones = words.Name == "clarinet" ? [.02f, .34f, .02f, .14f, .01f, .05f] : [.1f, .05f];
    }

    public override float[] Play(in Note note)
    {
        var samples = new float[(int)((note.Length + .05f) * note.Rate)];
        var pitch = note.Pitch.Spread(samples.Length);
        var air = new Filter(note.Rate, .5f);
        var phase = 0f;
        for (var i = 0; i < samples.Length; i++)
        {
            var time = i / (float)note.Rate;
            // The breath pushes the tone up to its pitch.
            var scoop = 1 - .018f * MathF.Exp(-time / .03f);
            var now = pitch[i] * scoop * (1 + vibrato * Math.Clamp((time - .15f) * 4, 0, 1) * MathF.Sin(MathF.Tau * 5 * time));
            samples[i] = MathF.Sin(phase) + air.Band(note.Random.NextSingle() * 2 - 1, pitch[i & ~7] * 1.5f) * breath * 4;
            for (var k = 0; k < overtones.Length; k++)
                samples[i] += overtones[k] * MathF.Sin((k + 2) * phase);
            phase = (phase + MathF.Tau * now / note.Rate) % MathF.Tau;
        }
        envelope.Apply(samples, note.Rate);
        return samples;
    }
}
