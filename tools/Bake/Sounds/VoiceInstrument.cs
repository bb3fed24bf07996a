using System.Numerics;

namespace Zindlewood.Bake.Sounds;

/// <summary>
/// A small animal that talks: a buzzing throat behind a mouth that opens and closes. "say=wa-mii" gives a syllable to
/// each pitch; "mouth" is its size, "rasp" roughens the throat, "breath" lets air through.
/// </summary>
sealed class VoiceInstrument : Instrument
{
    const int StepLength = 48;
    const int MostOvertones = 24;

    /// <summary>The mouth's three tones for each vowel, in Hz, and how far it is open.</summary>
    static readonly Dictionary<char, Vector4> Vowels = new()
    {
        ['a'] = new(950, 1650, 3300, 1),
        ['e'] = new(620, 2350, 3400, .9f),
        ['i'] = new(400, 2900, 3700, .8f),
        ['o'] = new(640, 1100, 3100, .9f),
        ['u'] = new(430, 850, 3000, .7f),
    };

    /// <summary>What the lips and the tongue do before or after a vowel: the vowel they come from, how open, and for how many seconds.</summary>
    static readonly Dictionary<char, (char From, float Open, float Time)> Consonants = new()
    {
        ['w'] = ('u', .35f, .07f), ['y'] = ('i', .45f, .07f), ['m'] = ('u', .22f, .07f), ['n'] = ('i', .25f, .06f),
        ['b'] = ('u', 0, .025f), ['d'] = ('e', 0, .025f), ['k'] = ('a', 0, .03f), ['p'] = ('o', 0, .03f),
        ['r'] = ('o', .5f, .08f), ['h'] = ('a', .15f, .06f), ['l'] = ('e', .5f, .06f),
    };

    readonly string[] syllables;
    readonly float mouth, rasp, raspSpeed, breath;

    public VoiceInstrument(Words words)
    {
        syllables = words.Word("say", "wa").Split('-');
        foreach (var letter in syllables.SelectMany(syllable => syllable))
            if (!Vowels.ContainsKey(letter) && !Consonants.ContainsKey(letter))
                throw words.Error($"A voice can't say \"{letter}\"");
        Length = words.Number("length", .2f);
        // A small animal's mouth is larger than its high voice suggests.
        mouth = MathF.Pow(words.Number("mouth", 1), .7f);
        rasp = words.Number("rasp", 0);
        raspSpeed = words.Number("growl", 38);
        breath = words.Number("breath", .04f);
    }

    public override bool IsSpoken => true;

    public override float[] Play(in Note note)
    {
        var text = syllables[Math.Min(note.Index, syllables.Length - 1)];
        var samples = new float[(int)(note.Length * note.Rate)];
        var pitch = note.Pitch.Spread(samples.Length);
        var air = new Filter(note.Rate, 1);
        Span<float> levels = stackalloc float[MostOvertones], targets = stackalloc float[MostOvertones];
        var phase = 0f;
        for (var start = 0; start < samples.Length; start += StepLength)
        {
            var time = start / (float)note.Rate;
            var shape = MouthAt(text, time, note.Length);
            for (var k = 0; k < MostOvertones; k++)
                targets[k] = shape.W * Loudness(pitch[start] * (k + 1), k + 1, shape / mouth);
            if (start == 0)
                targets.CopyTo(levels);
            var count = Math.Min(StepLength, samples.Length - start);
            for (var i = 0; i < count; i++)
            {
                var at = start + i;
                var now = pitch[at] * (1 + .012f * MathF.Sin(MathF.Tau * 6.5f * at / note.Rate));
                var sum = 0f;
                for (var k = 0; k < MostOvertones; k++)
                    if (targets[k] > 1e-4f || levels[k] > 1e-4f)
                    {
                        levels[k] += (targets[k] - levels[k]) * .02f;
                        sum += MathF.Sin(phase * (k + 1)) * levels[k];
                    }
                if (rasp > 0)
                    sum *= 1 - rasp * (.5f + .5f * MathF.Sin(MathF.Tau * raspSpeed * at / note.Rate));
                samples[at] = sum + air.Band(note.Random.NextSingle() * 2 - 1, shape.Y / mouth) * breath * shape.W;
                phase = (phase + MathF.Tau * now / note.Rate) % MathF.Tau;
            }
        }
        Soften(samples, note.Rate);
        return samples;
    }

    static void Soften(float[] samples, int rate)
    {
        var (rise, fall) = ((int)(.012f * rate), Math.Min(samples.Length / 2, (int)(.06f * rate)));
        for (var i = 0; i < rise && i < samples.Length; i++)
            samples[i] *= i / (float)rise;
        for (var i = 0; i < fall; i++)
            samples[^(i + 1)] *= .5f - .5f * MathF.Cos(MathF.PI * i / fall);
    }

    /// <summary>How much of an overtone the throat makes and the mouth lets out.</summary>
    static float Loudness(float frequency, int number, Vector4 tones)
    {
        if (frequency > 7500)
            return 0;
        var throat = MathF.Pow(number, -1.05f);
        return throat * (Peak(tones.X, 170) + .55f * Peak(tones.Y, 260) + .18f * Peak(tones.Z, 400) + .04f);

        float Peak(float centre, float width) => 1 / (1 + (frequency - centre) * (frequency - centre) / (width * width));
    }

    /// <summary>The mouth at a moment of a syllable; it glides from vowel to vowel and hurries through the consonants.</summary>
    static Vector4 MouthAt(string text, float time, float length)
    {
        var (begin, end) = (0, text.Length);
        while (begin < end - 1 && Consonants.ContainsKey(text[begin]))
            begin++;
        while (end > begin + 1 && Consonants.ContainsKey(text[end - 1]))
            end--;
        var place = Math.Clamp(time / length * 1.15f, 0, .999f) * (end - begin - 1);
        var at = begin + (int)place;
        var shape = Vector4.Lerp(ShapeOf(text[at]), ShapeOf(text[Math.Min(at + 1, end - 1)]), place % 1);
        if (begin > 0)
            shape = Pass(shape, text[begin - 1], time);
        if (end < text.Length)
            shape = Pass(shape, text[end], length - time - .03f);
        return shape;
    }

    static Vector4 ShapeOf(char letter) => Vowels.TryGetValue(letter, out var vowel) ? vowel : Vowels[Consonants[letter].From];

    static Vector4 Pass(Vector4 shape, char consonant, float time)
    {
        var (from, open, duration) = Consonants[consonant];
        var share = Math.Clamp((time - duration * .4f) / duration, 0, 1);
        return Vector4.Lerp(Vowels[from] with { W = open }, shape, share * share * (3 - 2 * share));
    }
}
