namespace Zindlewood.Bake.Sounds;

static class Pitch
{
    static readonly Dictionary<char, int> Steps = new() { ['C'] = 0, ['D'] = 2, ['E'] = 4, ['F'] = 5, ['G'] = 7, ['A'] = 9, ['B'] = 11 };

    /// <summary>The half tones of a chord above its root, by what follows the root's name.</summary>
    static readonly Dictionary<string, int[]> Chords = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10],
    };

    /// <summary>The half tones of a chord such as "F#m7" above its root, or null for anything else.</summary>
    public static int[]? TonesOf(string chord) => NameLength(chord) is > 0 and var nameLength ? Chords.GetValueOrDefault(chord[nameLength..]) : null;

    /// <summary>The frequency of a note such as "A4" or "F#5", or null for anything else.</summary>
    public static float? Of(string note)
    {
        var nameLength = NameLength(note);
        return nameLength > 0 && nameLength + 1 == note.Length && char.IsAsciiDigit(note[^1]) ? Frequency(StepOf(note[..nameLength]) + 12 * (note[^1] - '0')) : null;
    }

    /// <summary>How many letters of a text name its first note: 2 for "F#m", 0 when there is none.</summary>
    public static int NameLength(string text) => text == "" || !Steps.ContainsKey(text[0]) ? 0 : text.Length > 1 && text[1] is '#' or 'b' ? 2 : 1;

    /// <summary>Half tones above C.</summary>
    public static int StepOf(string name) => Steps[name[0]] + (name.Length == 1 ? 0 : name[1] == '#' ? 1 : -1);

    /// <summary>Half tones are counted from C0.</summary>
    public static float Frequency(int halfTones) => 440 * MathF.Pow(2, (halfTones - 57) / 12f);
}
