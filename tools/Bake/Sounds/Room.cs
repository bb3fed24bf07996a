namespace Zindlewood.Bake.Sounds;

/// <summary>The echo of a small room of wood.</summary>
static class Room
{
    const float Longest = 1.1f;

    // Seconds from wall to wall; no two share a common measure, so the echoes never fall together.
    static readonly float[] Walls = [.0297f, .0371f, .0411f, .0437f];
    static readonly float[] Corners = [.0050f, .0017f];

    /// <summary>Adds the room. It sounds on after the end, or, in a loop, into the beginning.</summary>
    public static void AddTo(Tape tape, float amount)
    {
        if (amount <= 0)
            return;
        if (!tape.IsLoop)
            tape.Add(0, new float[tape.Frames + (int)(Longest * tape.Rate)], 0);
        for (var channel = 0; channel < tape.Channels; channel++)
            AddTo(tape, channel, amount);
    }

    static void AddTo(Tape tape, int channel, float amount)
    {
        // The right wall stands a little farther off, which makes the room wide.
        var wide = 1 + channel * .013f;
        var walls = Walls.Select(wall => new float[(int)(wall * wide * tape.Rate)]).ToArray();
        var dull = new float[walls.Length];
        var corners = Corners.Select(corner => new float[(int)(corner * wide * tape.Rate)]).ToArray();
        var samples = tape.Samples;
        var places = new int[walls.Length + corners.Length];
        for (var frame = -tape.RunUp; frame < tape.Frames; frame++)
        {
            var at = (frame < 0 ? frame + tape.Frames : frame) * tape.Channels + channel;
            var sum = 0f;
            for (var i = 0; i < walls.Length; i++)
            {
                ref var echo = ref Next(walls[i], ref places[i]);
                dull[i] += (echo - dull[i]) * .55f;
                sum += echo;
                echo = samples[at] + dull[i] * .74f;
            }
            for (var i = 0; i < corners.Length; i++)
            {
                ref var kept = ref Next(corners[i], ref places[walls.Length + i]);
                var passed = kept - .5f * sum;
                kept = sum + .5f * passed;
                sum = passed;
            }
            if (frame >= 0)
                samples[at] += sum * amount * .25f;
        }
    }

    static ref float Next(float[] ring, ref int place)
    {
        place = place + 1 == ring.Length ? 0 : place + 1;
        return ref ring[place];
    }
}
