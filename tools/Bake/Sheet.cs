using System.Globalization;
using System.Numerics;

namespace Zindlewood.Bake;

/// <summary>A text of lines "name key=value key=value"; "#" begins a remark. A "*" in a name stands for any letters.</summary>
sealed class Sheet
{
    readonly List<SheetLine> lines = [];

    public Sheet(SourceFile file, params string[] keys)
    {
        File = file;
        var texts = file.Text.Split('\n');
        for (var i = 0; i < texts.Length; i++)
        {
            var words = texts[i].Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0)
                continue;
            var values = new Dictionary<string, string>();
            foreach (var word in words[1..])
            {
                var cut = word.IndexOf('=');
                var key = cut < 0 ? word : word[..cut];
                if (!keys.Contains(key))
                    throw new ContentError(file.Path, i + 1, $"Unknown word \"{key}\"{Nearest.Of(key, keys)}");
                values[key] = cut < 0 ? "" : word[(cut + 1)..];
            }
            lines.Add(new(file, i + 1, words[0], values));
        }
    }

    public SourceFile File { get; }
    public IReadOnlyList<SheetLine> Lines => lines;

    /// <summary>The first line whose name fits, or null.</summary>
    public SheetLine? Find(string name) => lines.Find(line => line.Fits(name));
}

sealed record SheetLine(SourceFile File, int Number, string Name, IReadOnlyDictionary<string, string> Values)
{
    public bool Fits(string name) => System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(Name, name, ignoreCase: false);

    public bool Has(string key) => Values.ContainsKey(key);
    public string Text(string key, string otherwise = "") => Values.GetValueOrDefault(key, otherwise);
    public float Float(string key, float otherwise = 0) => Has(key) ? Floats(key, 1)[0] : otherwise;
    public Vector2 Pair(string key, Vector2 otherwise) => Has(key) && Floats(key, 2) is var two ? new(two[0], two[1]) : otherwise;
    public Vector4 Four(string key) => Has(key) && Floats(key, 4) is var four ? new(four[0], four[1], four[2], four[3]) : default;

    float[] Floats(string key, int count)
    {
        var parts = Values[key].Split(',');
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw Error($"\"{parts[i]}\" is no number");
        return numbers.Length == count ? numbers : throw Error($"\"{key}\" needs {count} numbers, not {numbers.Length}");
    }

    public ContentError Error(string message) => new(File.Path, Number, message);
}
