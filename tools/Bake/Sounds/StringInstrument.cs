/*
 * Makes a plucked string by feeding a short loop of noise back into itself. Play finds the loop's
 * length from the pitch and has Pluck fill it. Each sample is then read from the loop, dulled,
 * weakened and written back for the next turn. Only the first pitch of the note's curve is used.
 */
namespace Zindlewood.Bake.Sounds;

/// <summary>A plucked string: a short burst of noise that runs round and round and loses its edge.</summary>
sealed class StringInstrument(Words words) : Instrument
{
    /// <summary>Where the finger plucks, as a share of the string.</summary>
    const float PluckedAt = .22f;

    readonly float ring = words.Number("ring", 1);
    readonly float bright = Math.Clamp(words.Number("bright", .35f), 0, 1);

    public override float[] Play(in Note note)
    {
        var pitch = note.Pitch.First;
        var seconds = 3.4f * ring * MathF.Pow(220 / pitch, .4f);
        var samples = new float[(int)(seconds * note.Rate)];
        var damping = .5f - .35f * bright;
        // The smoothing below delays the loop by about damping samples, so they are taken off
        // here.
        var period = note.Rate / pitch - damping;
        // Taking off .3 keeps part between .3 and 1.3, and so tuning between about -.13 and .54.
        var length = (int)(period - .3f);
        var part = period - length;
        var tuning = (1 - part) / (1 + part);
        // The loss of one turn, chosen so that all turns together leave a thousandth: 220 Hz for
        // 3.4 seconds is 748 turns of about .991 each.
        var loss = MathF.Pow(.001f, 1 / (pitch * seconds));

        var loop = Pluck(length, bright, note.Random);
        var (at, last, passed, before) = (0, 0f, 0f, 0f);
        for (var i = 0; i < samples.Length; i++)
        {
            var now = loop[at];
            samples[i] = now;
            var duller = ((1 - damping) * now + damping * last) * loss;
            last = now;
            // The string's length is no whole number of samples; this filter is the rest of it.
            passed = tuning * (duller - passed) + before;
            before = duller;
            loop[at] = passed;
            at = at + 1 == length ? 0 : at + 1;
        }
        var (soft, rest) = (Math.Min(samples.Length, (int)(.003f * note.Rate)), samples.Length / 4);
        for (var i = 0; i < soft; i++)
            samples[i] *= i / (float)soft;
        // The last quarter fades to zero, so the cut at the end makes no click.
        for (var i = 0; i < rest; i++)
            samples[^(i + 1)] *= i / (float)rest;
        return samples;
    }

    static float[] Pluck(int length, float bright, Random random)
    {
        var noise = new float[length];
        var soft = 0f;
        // The second turn starts with the soft value from the loop's end, which smooths the seam.
        for (var turn = 0; turn < 2; turn++)
            for (var i = 0; i < length; i++)
            {
                if (turn == 0)
                    noise[i] = random.NextSingle() * 2 - 1;
                noise[i] = soft += (noise[i] - soft) * (.25f + .5f * bright);
            }
        var plucked = new float[length];
        var shift = Math.Max(1, (int)(length * PluckedAt));
        // Subtracting a shifted copy weakens the overtones that have a resting point where the
        // finger plucks.
        for (var i = 0; i < length; i++)
            plucked[i] = noise[i] - noise[(i + length - shift) % length];
        // A constant offset would pass the smoothing untouched and linger in the loop.
        var middle = plucked.Average();
        for (var i = 0; i < length; i++)
            plucked[i] -= middle;
        return plucked;
    }
}
