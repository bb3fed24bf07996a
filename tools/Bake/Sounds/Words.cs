/*
 * Splits a line into a name, settings and notes, and turns their text into numbers or curves on
 * request. Reading a setting through Word, Number or Curve marks it as asked. Check then refuses
 * the settings that nobody asked for, so it must run after all readers have had their turn.
 */
using System.Globalization;

namespace Zindlewood.Bake.Sounds;

/// <summary>One line of a recipe or score: what plays, its pitches, and its settings written "name=value".</summary>
sealed class Words
{
    readonly SourceFile file;
    readonly int line;
    readonly Dictionary<string, string> settings = [];
    readonly HashSet<string> asked = [];

    public Words(SourceFile file, int line, string text)
    {
        (this.file, this.line) = (file, line);
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        // Error needs the file and line, so both are set before this can throw.
        Name = words.FirstOrDefault() ?? throw Error("Something is missing here");
        // The first "=" divides a word, so a value may hold another; a word that begins with "="
        // counts as a note.
        foreach (var word in words.Skip(1))
            if (word.IndexOf('=') is > 0 and var at)
            {
                if (!settings.TryAdd(word[..at], word[(at + 1)..]))
                    throw Error($"\"{word[..at]}\" stands here twice");
            }
            else
                Notes.Add(word);
    }

    public string Name { get; }
    public List<string> Notes { get; } = [];
    public IReadOnlyDictionary<string, string> Settings => settings;

    public ContentError Error(string message) => new(file.Path, line, message);

    public string Word(string name, string usual)
    {
        asked.Add(name);
        return settings.GetValueOrDefault(name, usual);
    }

    /// <summary>
    /// A setting with nothing behind its "=" counts as not given.
    /// </summary>
    public float Number(string name, float usual) => Word(name, "") is { Length: > 0 } text ? Product(text) : usual;

    public Curve Curve(string name, string usual) => CurveOf(Word(name, usual));

    /// <summary>
    /// Split at "&gt;" first, then multiplied: "440&gt;A4*.5" gives the points 440 and 220.
    /// </summary>
    public Curve CurveOf(string text) => new([.. text.Split('>').Select(Product)]);

    /// <summary>Stops the build at a setting that nothing asked for, and at more pitches than can be played.</summary>
    public void Check(int mostPitches = 0)
    {
        foreach (var name in settings.Keys)
            if (!asked.Contains(name))
                throw Error($"\"{Name}\" has no setting \"{name}\"{Nearest.Of(name, asked)}");
        // With 0 any note is refused; the message names the first one too many.
        if (Notes.Count > mostPitches)
            throw Error($"\"{Name}\" can't do anything with \"{Notes[mostPitches]}\"");
    }

    /// <summary>A number or note, or several that are multiplied: "C5*1.5".</summary>
    float Product(string text)
    {
        // Each factor is tried as a number, then as a note: "C5*1.5" is 523.25 * 1.5, about 784.9.
        // The invariant culture keeps the decimal point the same on every machine.
        var product = 1f;
        foreach (var factor in text.Split('*'))
            product *= float.TryParse(factor, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number
                : Pitch.Of(factor) ?? throw Error($"\"{factor}\" is neither a number nor a note");
        return product;
    }
}
