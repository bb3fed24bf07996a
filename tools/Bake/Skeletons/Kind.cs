/*
 * Reads the table of kinds and applies its rows to drawings. ReadAll turns the table's array into
 * kinds; each takes its name and colours at once but keeps its row, from which PartsOn reads the
 * variants when asked. FigureFolder calls Check only after it has gathered its colours and
 * variants, since a row is compared with both. After that, Paint can fill in the colours that the
 * folder's figures and features name.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Zindlewood.Bake;

/// <summary>A row of the table of kinds: colours, and which variant of each feature.</summary>
sealed partial class Kind
{
    const string ColourWord = "colors", PartWord = "parts", NameWord = "name";

    /// <summary>Leaves a feature out.</summary>
    const string NoPart = "none";

    readonly JsonText table;
    readonly JsonElement row;

    /// <summary>
    /// The fields must be set first, because Texts reads the colours through them.
    /// </summary>
    Kind(JsonText table, JsonElement row)
    {
        (this.table, this.row) = (table, row);
        Name = table.Text(table.Member(row, NameWord));
        Colours = Texts(ColourWord);
    }

    public string Name { get; }
    public Dictionary<string, string> Colours { get; }

    /// <summary>The variant of each feature on one skeleton: those of the kind, unless the table names others for this skeleton.</summary>
    public Dictionary<string, string> PartsOn(string skeleton)
    {
        // Texts builds a new dictionary for each call, so the skeleton's entries replace only this
        // copy. With ears "long" in the parts and "none" for the skeleton, the result holds "none"
        // as a value; the key stays.
        var parts = Texts(PartWord);
        foreach (var (key, value) in Texts(skeleton))
            parts[key] = value;
        return parts;
    }

    /// <summary>The colours that a drawing leaves to the kinds; their names stand in braces.</summary>
    public static IEnumerable<string> ColoursIn(string drawing) => ColourName().Matches(drawing).Select(match => match.Groups[1].Value);

    /// <summary>
    /// A name without a colour throws here; for figures and features, Check has already stopped the
    /// build at it.
    /// </summary>
    public string Paint(string drawing) => ColourName().Replace(drawing, match => Colours[match.Groups[1].Value]);

    /// <summary>
    /// A row without this word gives an empty dictionary, so sections may be left out.
    /// </summary>
    Dictionary<string, string> Texts(string word) =>
        row.TryGetProperty(word, out var texts) ? table.Members(texts).ToDictionary(entry => entry.Name, entry => table.Text(entry.Value)) : [];

    public static List<Kind> ReadAll(SourceFile file)
    {
        var table = new JsonText(file);
        var kinds = new List<Kind>();
        foreach (var row in table.Root.EnumerateArray())
        {
            var kind = new Kind(table, row);
            if (kinds.Exists(other => other.Name == kind.Name))
                throw kind.Error(row, "there are two of this name");
            kinds.Add(kind);
        }
        return kinds;
    }

    /// <summary>Stops the build at a word that nothing in the folder fits to: it would be left out in silence.</summary>
    public void Check(FigureFolder folder)
    {
        // Figure names count as words because a row may hold a skeleton's own parts under them.
        string[] words = [NameWord, ColourWord, PartWord, .. folder.Figures.Select(figure => figure.Name)];
        foreach (var entry in row.EnumerateObject())
            if (!words.Contains(entry.Name))
                throw Unknown(entry.Value, "word", entry.Name, words);
            else if (entry.Name == ColourWord)
                CheckColours(entry.Value, folder.Colours);
            else if (entry.Name != NameWord)
                CheckParts(entry.Value, folder.Variants);
        // The other direction needs its own look: a row without any colours never gets to
        // CheckColours.
        if (folder.Colours.FirstOrDefault(colour => !Colours.ContainsKey(colour)) is { } missing)
            throw Error(row, $"the colour \"{missing}\" is missing");
    }

    void CheckColours(JsonElement colours, IReadOnlySet<string> used)
    {
        foreach (var entry in colours.EnumerateObject())
            if (!used.Contains(entry.Name))
                throw Unknown(entry.Value, "colour", entry.Name, used);
            else if (!Colour().IsMatch(Colours[entry.Name]))
                throw Error(entry.Value, $"{entry.Name} \"{Colours[entry.Name]}\" is no colour like \"#ffc61f\"");
    }

    /// <summary>
    /// "none" passes for a feature that exists, though no variant has that name; an unknown feature
    /// fails even with "none".
    /// </summary>
    void CheckParts(JsonElement parts, ILookup<string, string> variants)
    {
        foreach (var entry in parts.EnumerateObject())
            if (!variants.Contains(entry.Name))
                throw Unknown(entry.Value, "part", entry.Name, variants.Select(feature => feature.Key));
            else if (table.Text(entry.Value) is var variant and not NoPart && !variants[entry.Name].Contains(variant))
                throw Unknown(entry.Value, entry.Name, variant, variants[entry.Name]);
    }

    ContentError Unknown(JsonElement place, string what, string name, IEnumerable<string> known) =>
        Error(place, $"there is no {what} \"{name}\"{Nearest.Of(name, known)}");

    ContentError Error(JsonElement place, string message) => table.Error(place, $"{Name}: {message}");

    /// <summary>
    /// "{fur}" gives "fur", while "{dark fur}" doesn't match and stays as it is.
    /// </summary>
    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex ColourName();

    /// <summary>
    /// Three or six digits: "#fc1" fits, "#ffc6" doesn't.
    /// </summary>
    [GeneratedRegex("^#([0-9a-fA-F]{3}|[0-9a-fA-F]{6})$")]
    private static partial Regex Colour();
}
