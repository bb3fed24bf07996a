/*
 * Turns a written layer into samples on the tape. Play reads time, level and tune, gets a delegate
 * from PlayFamily or PlayNotes, and calls it for each repetition. A family's delegate calls Play
 * again for its own layers, so start times add up while level and tune multiply on the way down.
 */
using System.Text.RegularExpressions;

namespace Zindlewood.Bake.Sounds;

/// <summary>Plays the layers of recipes onto a tape.</summary>
sealed partial class Player(IReadOnlyDictionary<string, Recipe> families, Tape tape, Random random)
{
    const int DeepestFamily = 6;

    /// <summary>Plays a layer; a family's name plays the family with the layer's settings in place of its own.</summary>
    public void Play(Words layer, float at = 0, float level = 1, float tune = 1, int depth = 0)
    {
        at += layer.Number("at", 0);
        level *= layer.Number("level", 1);
        tune *= layer.Number("tune", 1);
        var times = (int)layer.Number("times", 1);
        var over = layer.Number("over", 0);
        var every = layer.Number("every", 0);
        var spread = layer.Number("spread", 0);
        // Made once for all repetitions, so a wrong name here is reported even when times is 0.
        Action<int, float, float, float> play = families.TryGetValue(layer.Name, out var family)
            ? PlayFamily(family, layer, depth)
            : PlayNotes(layer, every, isScattered: times > 1);
        for (var i = 0; i < times; i++)
        {
            // Scattered sounds fall one into each part of the time, so that they never clump.
            var moment = over > 0 ? over * (i + random.NextSingle()) / times : every * i;
            // With spread=1 the pitch factor lies between .5 and 2, an octave either way.
            play(i, at + moment, level * (over > 0 ? .55f + .45f * random.NextSingle() : 1), tune * MathF.Pow(2, spread * (random.NextSingle() * 2 - 1)));
        }
    }

    Action<int, float, float, float> PlayFamily(Recipe family, Words call, int depth)
    {
        // Depths 0 to 5 let six families nest; without a limit, one that names itself would
        // recurse until the stack overflows.
        if (depth == DeepestFamily)
            throw call.Error($"The family \"{family.Name}\" contains itself");
        // The head holds the defaults, which the call may replace. Word also marks each as asked,
        // or Check would refuse it.
        var values = family.Head.Settings.ToDictionary(pair => pair.Key, pair => call.Word(pair.Key, pair.Value));
        call.Check();
        // The new Words keep the family's file and line, so errors point to where the layer is
        // written.
        var layers = family.Layers.Select(layer => new Words(family.File, layer.Line, Setting().Replace(layer.Text, match => values.GetValueOrDefault(match.Groups[1].Value)
            ?? throw new ContentError(family.File.Path, layer.Line, $"The family has no setting \"{match.Groups[1].Value}\"{Nearest.Of(match.Groups[1].Value, values.Keys)}")))).ToList();
        return (_, at, level, tune) => layers.ForEach(layer => Play(layer, at, level, tune, depth + 1));
    }

    Action<int, float, float, float> PlayNotes(Words layer, float every, bool isScattered)
    {
        var instrument = Instrument.Find(layer)
            ?? throw layer.Error($"Nothing is called \"{layer.Name}\"{Nearest.Of(layer.Name, Instrument.Names.Concat(families.Keys))}");
        var effects = new Effects(layer);
        // Instrument and effects are made first, because Check refuses settings that nobody has
        // asked for yet.
        layer.Check(int.MaxValue);
        if (layer.Notes.Count == 0)
            throw layer.Error($"\"{layer.Name}\" needs a pitch");
        var notes = layer.Notes.Select(layer.CurveOf).ToList();
        // Syllables overlap slightly: with a length of .2, one starts every .188 seconds.
        if (instrument.IsSpoken && every == 0)
            every = instrument.Length * .94f;
        return (index, at, level, tune) =>
        {
            // Scattered notes are drawn from the given ones; otherwise all of them are played.
            var (first, last) = isScattered && !instrument.IsSpoken ? (random.Next(notes.Count), 0) : (0, notes.Count - 1);
            // A drawn note gives, say, (2, 0), which runs for i = 2 alone, and i - first then adds
            // no delay.
            for (var i = first; i <= Math.Max(first, last); i++)
            {
                var sound = instrument.Play(new(notes[i].Times(tune), instrument.Length, i, tape.Rate, random));
                effects.Apply(sound, tape.Rate);
                tape.Add(at + (i - first) * every, sound, level);
            }
        };
    }

    [GeneratedRegex(@"\$(\w+)")]
    private static partial Regex Setting();
}
