using System.Globalization;

namespace Zindlewood.Bake.Sounds;

/// <summary>Plays a score onto a ring of tape.</summary>
sealed class Band
{
    /// <summary>Most seconds by which a note comes late, since no musician plays like a clock.</summary>
    const float Human = .007f;

    /// <summary>How loud a bar may be, from very soft to strong.</summary>
    static readonly string[] Marks = ["pp", "p", "mp", "mf", "f"];

    readonly Score score;
    readonly Random random;
    readonly Tape tape;
    readonly float bar;
    readonly float swing;

    Band(Score score, int rate, int seed)
    {
        this.score = score;
        random = new(seed);
        bar = 60 / score.Head.Number("tempo", 96) * score.Head.Number("beats", 4);
        swing = score.Head.Number("swing", 0);
        tape = new(rate, 2, score.Form.Sum(score.Length) * bar);
    }

    public static Tape Play(Score score, int rate, int seed)
    {
        var band = new Band(score, rate, seed);
        var room = score.Head.Number("room", .25f);
        score.Head.Check();
        foreach (var (name, words) in score.Players)
            band.Play(name, words);
        Room.AddTo(band.tape, room);
        return band.tape;
    }

    void Play(string name, Words words)
    {
        var instrument = Instrument.Find(words) ?? throw words.Error($"There is no instrument \"{words.Name}\"{Nearest.Of(words.Name, Instrument.Names)}");
        var effects = new Effects(words);
        var (level, pan, lowest) = (words.Number("level", .5f), words.Number("pan", 0), words.Curve("from", "C3").First);
        var legato = words.Number("legato", 0);
        var own = words.Notes.Count > 0 ? words.CurveOf(words.Notes[0]) : null;
        words.Check(1);
        var played = new Dictionary<(string, float), float[]>();
        foreach (var (pitch, at, length, accent) in Notes(name, lowest, own))
        {
            var key = (pitch.ToString(), MathF.Round(length, 3));
            if (!played.TryGetValue(key, out var sound))
            {
                sound = instrument.Play(new(pitch, own is null ? length + legato : instrument.Length, 0, tape.Rate, random));
                effects.Apply(sound, tape.Rate);
                played[key] = sound;
            }
            tape.Add(at + random.NextSingle() * Human, sound, level * accent * (.9f + .1f * random.NextSingle()), pan);
        }
    }

    IEnumerable<(Curve Pitch, float At, float Length, float Accent)> Notes(string name, float lowest, Curve? own)
    {
        var start = 0f;
        foreach (var part in score.Form)
            for (var number = 0; number < score.Length(part); number++, start += bar)
            {
                var (line, words) = score.Bar(part, name, number);
                var chords = score.Bar(part, "chords", number).Words;
                var (markLine, marks) = score.Bar(part, "loud", number);
                for (var i = 0; i < words.Length; i++)
                {
                    if (words[i] is "_" or ".")
                        continue;
                    var held = 1;
                    while (i + held < words.Length && words[i + held] == "_")
                        held++;
                    var step = bar / words.Length;
                    // Swinging notes: every second one of the short ones comes late.
                    var late = words.Length >= 8 && i % 2 == 1 ? swing * step : 0;
                    var accent = (i == 0 ? 1 : .88f) * (words[i] == "o" ? .5f : 1);
                    if (marks.Length > 0)
                        accent *= Loudness(marks[i * marks.Length / words.Length], markLine);
                    var chord = chords[i * chords.Length / words.Length];
                    var strum = 0;
                    foreach (var pitch in PitchesOf(words[i], chord, lowest, own, line))
                        yield return (pitch, start + i * step + late + .018f * strum++, held * step, accent);
                }
            }
    }

    float Loudness(string mark, int line) =>
        Array.IndexOf(Marks, mark) is >= 0 and var place ? .6f + .1f * place : throw score.Error(line, $"\"{mark}\" is none of {string.Join(", ", Marks)}");

    /// <summary>
    /// A note by name, a step of the chord by number ("1", "5"), one of its tones counted up from the player's lowest by
    /// letter ("a", "b"), "*" for four of these at once, or "x" for an instrument with a pitch of its own.
    /// </summary>
    IEnumerable<Curve> PitchesOf(string word, string chord, float lowest, Curve? own, int line)
    {
        if (word is "x" or "o" && own is not null)
            return [own];
        if (word == "*")
            return Enumerable.Range(0, 4).Select(tone => Near(tone, chord, lowest));
        if (word is [>= 'a' and <= 'h'])
            return [Near(word[0] - 'a', chord, lowest)];
        if (int.TryParse(word, CultureInfo.InvariantCulture, out var number) && number is > 0 and < 16)
            return [Step(number, chord, lowest)];
        return [new([Pitch.Of(word) ?? throw score.Error(line, $"\"{word}\" is no note")])];
    }

    static Curve Step(int number, string chord, float lowest)
    {
        var nameLength = Pitch.NameLength(chord);
        var isMinor = chord.AsSpan(nameLength).StartsWith("m");
        int[] steps = [0, 2, isMinor ? 3 : 4, 5, 7, 9, 10];
        var root = Pitch.StepOf(chord[..nameLength]);
        while (Pitch.Frequency(root) < lowest * .99f)
            root += 12;
        return new([Pitch.Frequency(root + steps[(number - 1) % 7] + (number - 1) / 7 * 12)]);
    }

    /// <summary>A tone of the chord, counted up from the player's lowest note. So each voice moves only a little when the chord changes.</summary>
    static Curve Near(int tone, string chord, float lowest)
    {
        var (tones, root, step) = (Pitch.TonesOf(chord)!, Pitch.StepOf(chord[..Pitch.NameLength(chord)]), 0);
        while (Pitch.Frequency(step) < lowest * .99f || !tones.Contains((step - root + 12) % 12) || tone-- > 0)
            step++;
        return new([Pitch.Frequency(step)]);
    }
}
