using System.Text.Json;

namespace Zindlewood.Bake;

/// <summary>A row of the table of kinds: colours, and which variant of each feature.</summary>
sealed class Kind
{
    readonly JsonElement row;

    public Kind(JsonElement row)
    {
        this.row = row;
        Name = row.GetProperty("name").GetString()!;
        Colours = Texts(row.GetProperty("colors"));
    }

    public string Name { get; }
    public Dictionary<string, string> Colours { get; }

    /// <summary>The features on one skeleton, which may differ from the others.</summary>
    public Dictionary<string, string> PartsOn(string skeleton)
    {
        var parts = Texts(row.GetProperty("parts"));
        if (row.TryGetProperty(skeleton, out var own))
            foreach (var (key, value) in Texts(own))
                parts[key] = value;
        return parts;
    }

    static Dictionary<string, string> Texts(JsonElement json) => json.EnumerateObject().ToDictionary(entry => entry.Name, entry => entry.Value.GetString()!);

    public static List<Kind> ReadAll(SourceFile file)
    {
        using var document = file.ParseJson();
        return [.. document.RootElement.Clone().EnumerateArray().Select(row => new Kind(row))];
    }
}
