using System.Globalization;
using System.Numerics;

namespace Zindlewood.Bake;

/// <summary>A text of lines "name key=value key=value"; "#" begins a remark. A "*" in a name stands for any letters.</summary>
sealed class Sheet
{
    readonly List<SheetLine> lines = [];

    /// <param name="file">The text.</param>
    /// <param name="keys">The words that a line may have; those with "=" at their end need a value.</param>
    public Sheet(SourceFile file, params string[] keys)
    {
        var texts = file.Text.Split('\n');
        for (var i = 0; i < texts.Length; i++)
        {
            var words = texts[i].Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0)
                continue;
            var line = new SheetLine(file, i + 1, words[0]);
            foreach (var word in words[1..])
                line.Read(word, keys);
            lines.Add(line);
        }
    }

    public IReadOnlyList<SheetLine> Lines => lines;

    /// <summary>The first line whose name fits, or null.</summary>
    public SheetLine? Find(string name) => lines.Find(line => line.Fits(name));

    /// <summary>Stops the build at a line that fits nothing.</summary>
    public void CheckNames(IReadOnlyCollection<string> names)
    {
        if (lines.Find(line => !names.Any(line.Fits)) is { } idle)
            throw idle.Error($"Nothing is called \"{idle.Name}\"{Nearest.Of(idle.Name, names)}");
    }

    /// <summary>Stops the build at a line that never counts, because one above it fits all the same names.</summary>
    public void CheckOrder()
    {
        foreach (var line in lines)
            if (Find(line.Name) is { } first && first.Number != line.Number)
                throw line.Error($"Line {first.Number} already tells about \"{line.Name}\"");
    }
}

sealed class SheetLine(SourceFile file, int number, string name)
{
    readonly Dictionary<string, string> values = [];

    public int Number => number;
    public string Name => name;

    /// <summary>Takes a word in; one that is none of the keys, or not written like them, stops the build.</summary>
    public void Read(string word, string[] keys)
    {
        var (key, value) = word.Split('=', 2) is [var before, var after] ? (before, after) : (word, null);
        var isFlag = keys.Contains(key);
        if (!isFlag && !keys.Contains(key + "="))
            throw Error($"Unknown word \"{key}\"{Nearest.Of(key, keys.Select(known => known.TrimEnd('=')))}");
        if (isFlag ? value is not null : value is null or "")
            throw Error($"\"{key}\" {(isFlag ? "takes no value" : "needs a value")}");
        if (!values.TryAdd(key, value ?? ""))
            throw Error($"\"{key}\" stands here twice");
    }

    public bool Fits(string other) => System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(name, other, ignoreCase: false);

    public bool Has(string key) => values.ContainsKey(key);
    public string Text(string key, string otherwise = "") => values.GetValueOrDefault(key, otherwise);
    public float Float(string key, float otherwise = 0) => Has(key) ? Floats(key, 1)[0] : otherwise;
    public Vector2 Pair(string key, Vector2 otherwise) => Has(key) && Floats(key, 2) is var two ? new(two[0], two[1]) : otherwise;
    public Vector4 Four(string key) => Has(key) && Floats(key, 4) is var four ? new(four[0], four[1], four[2], four[3]) : default;

    /// <summary>Six or eight hex digits.</summary>
    public string Colour(string key, string otherwise) => Text(key, otherwise) is var text && text.Length is 6 or 8 && text.All(char.IsAsciiHexDigit)
        ? text : throw Error($"\"{text}\" is no colour; write six or eight hex digits");

    float[] Floats(string key, int count)
    {
        var parts = values[key].Split(',');
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw Error($"\"{parts[i]}\" is no number");
        return numbers.Length == count ? numbers : throw Error($"\"{key}\" needs {count} numbers, not {numbers.Length}");
    }

    public ContentError Error(string message) => new(file.Path, number, message);
}
