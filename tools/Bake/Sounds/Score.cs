namespace Zindlewood.Bake.Sounds;

/// <summary>
/// A piece as written: the tempo, the players, and the parts in their order. A bar stands between two strokes; its words
/// share its time evenly. "_" holds the note before, "." is silent. A part "C like A" has the bars of A, except for those
/// players that have bars of their own in it.
/// "chords" tells what the steps of the chord are, "loud" how strongly all play: pp, p, mp, mf or f.
/// </summary>
sealed class Score
{
    const string Like = " like ";

    readonly SourceFile file;
    readonly Dictionary<string, Words> players = [];
    readonly Dictionary<char, Dictionary<string, List<(int Line, string[] Words)>>> parts = [];

    public Score(SourceFile file)
    {
        this.file = file;
        var line = 0;
        Dictionary<string, List<(int, string[])>>? part = null;
        Words? head = null;
        foreach (var written in file.Text.Split('\n'))
        {
            line++;
            var text = Recipe.WithoutRemark(written);
            if (text == "")
                continue;
            if (head is null)
                head = new(file, line, "score " + text);
            else if (text[0] == ' ')
                AddBars(part ?? throw new ContentError(file.Path, line, "These bars belong to no part"), line, text.Trim());
            else if (text.Length == 1 || text[1..].StartsWith(Like, StringComparison.Ordinal) && parts.ContainsKey(text[^1]))
                parts[text[0]] = part = text.Length == 1 ? [] : new(parts[text[^1]]);
            else if (text.IndexOf(':') is > 0 and var at)
                players[text[..at]] = new(file, line, text[(at + 1)..]);
            else
                throw new ContentError(file.Path, line, "A line is a player (\"tune: kalimba\"), the letter of a part, or bars with a space in front");
        }
        Head = head ?? throw new ContentError(file.Path, 1, "The score is empty");
        Form = Head.Word("form", "A");
        foreach (var letter in Form)
            if (!parts.ContainsKey(letter))
                throw Head.Error($"There is no part \"{letter}\"");
    }

    public Words Head { get; }
    public string Form { get; }
    public IReadOnlyDictionary<string, Words> Players => players;

    void AddBars(Dictionary<string, List<(int, string[])>> part, int line, string text)
    {
        var name = text.Split(' ')[0];
        if (name is not ("chords" or "loud") && !players.ContainsKey(name))
            throw new ContentError(file.Path, line, $"Nobody is called \"{name}\"{Nearest.Of(name, players.Keys.Append("chords").Append("loud"))}");
        if (!part.TryGetValue(name, out var bars) || parts.Values.Any(other => other != part && other.GetValueOrDefault(name) == bars))
            part[name] = bars = [];
        foreach (var bar in text[name.Length..].Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var words = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (name == "chords" && words.FirstOrDefault(word => Pitch.TonesOf(word) is null) is { } wrong)
                throw Error(line, $"\"{wrong}\" is no chord");
            bars.Add((line, words));
        }
    }

    /// <summary>How many bars a part has; its chords tell.</summary>
    public int Length(char part) => parts[part].TryGetValue("chords", out var chords) ? chords.Count : throw Head.Error($"Part {part} has no chords");

    /// <summary>What a player plays in a bar of a part. When he has fewer bars than the part, they are repeated.</summary>
    public (int Line, string[] Words) Bar(char part, string player, int number) => parts[part].TryGetValue(player, out var bars) ? bars[number % bars.Count] : (0, []);

    public ContentError Error(int line, string message) => new(file.Path, line, message);
}
