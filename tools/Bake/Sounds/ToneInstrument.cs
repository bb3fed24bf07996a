/*
 * Builds a steady tone from sine waves. The constructor reads the settings and fixes the strength
 * of each overtone by the instrument's name. Play adds up the waves of all players in one buffer
 * and lets the envelope shape the sum, which it doesn't divide by the number of players.
 */
namespace Zindlewood.Bake.Sounds;

/// <summary>A steady tone: "sine", "hollow" like a closed pipe, or "reed" with all its overtones. "players" is how many play it together.</summary>
sealed class ToneInstrument : Instrument
{
    const int Overtones = 9;

    readonly Envelope envelope;
    readonly float vibrato, rate;
    readonly int players;
    readonly float[] levels = new float[Overtones];

    public ToneInstrument(Words words)
    {
        envelope = new(words, .01f, 0);
        Length = words.Number("length", .3f);
        vibrato = words.Number("vibrato", 0);
        rate = words.Number("speed", 5.5f);
        players = (int)words.Number("players", 1);
        // Index i is overtone i + 1: "hollow" keeps the odd ones, the third at 1/9, and other
        // names keep the first alone.
        for (var i = 0; i < Overtones; i++)
            levels[i] = i == 0 ? 1 : words.Name switch
            {
                "hollow" => i % 2 == 0 ? 1f / ((i + 1) * (i + 1)) : 0,
                "reed" => MathF.Pow(i + 1, -1.4f),
                _ => 0,
            };
    }

    public override float[] Play(in Note note)
    {
        var samples = new float[(int)(note.Length * note.Rate)];
        var pitch = note.Pitch.Spread(samples.Length);
        // Three players are tuned to .9965, 1 and 1.0035; a single one is exactly in tune.
        for (var player = 0; player < players; player++)
        {
            // No two players are quite in tune, nor do they tremble together.
            var tuned = 1 + .0035f * (player - (players - 1) / 2f);
            var (phase, late) = (player * 2.4f, player * 1.7f);
            for (var i = 0; i < samples.Length; i++)
            {
                var now = pitch[i] * tuned * (1 + vibrato * MathF.Sin(MathF.Tau * rate * i / note.Rate + late));
                // At 1000 Hz this stops after the seventh overtone, as the eighth reaches 8000.
                for (var k = 0; k < Overtones && now * (k + 1) < 8000; k++)
                    if (levels[k] > 0)
                        samples[i] += MathF.Sin(phase * (k + 1)) * levels[k];
                // Adding up the phase keeps the wave unbroken while the pitch moves. Dropping
                // whole turns changes nothing, since overtones are whole multiples.
                phase = (phase + MathF.Tau * now / note.Rate) % MathF.Tau;
            }
        }
        envelope.Apply(samples, note.Rate);
        return samples;
    }
}
