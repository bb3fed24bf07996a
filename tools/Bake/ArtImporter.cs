using System.Globalization;
using System.Numerics;

namespace Zindlewood.Bake;

/// <summary>
/// Every SVG below content/art becomes a picture. A folder's sheet.txt says how: the first line that fits a picture's
/// name counts, word by word "key=value"; a "*" stands for any letters.
/// </summary>
public sealed class ArtImporter : Importer
{
    public override void Import(Baker bake)
    {
        var sheets = bake.Files("art", "sheet.txt").ToDictionary(file => Path.GetDirectoryName(file.Path)!, ReadSheet);
        var pictures = bake.Files("art", "*.svg").ToList();
        Parallel.ForEach(pictures, file =>
        {
            var options = new PictureOptions();
            if (sheets.TryGetValue(Path.GetDirectoryName(file.Path)!, out var rules))
                options = rules.Find(rule => rule.Fits(Path.GetFileName(file.Name)))?.Options ?? options;
            try
            {
                bake.AddPicture(file.Name, file.Text, options);
            }
            catch (Exception exception) when (exception is FormatException or System.Xml.XmlException)
            {
                throw new ContentError(file.Path, (exception as System.Xml.XmlException)?.LineNumber ?? 1, exception.Message);
            }
        });
    }

    static List<Rule> ReadSheet(SourceFile sheet)
    {
        var rules = new List<Rule>();
        var lines = sheet.Text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length > 0)
                rules.Add(new(words[0], words[1..].Aggregate(new PictureOptions(), (options, word) => Apply(options, word, sheet, i + 1))));
        }
        return rules;
    }

    static PictureOptions Apply(PictureOptions options, string word, SourceFile sheet, int line)
    {
        var (key, value) = word.Split('=', 2) is [var k, var v] ? (k, v) : (word, "");
        try
        {
            return key switch
            {
                "scale" => options with { Scale = Number(value) },
                "page" => options with { Page = value },
                "anchor" => options with { Anchor = Numbers(value) is [var x, var y] ? new(x, y) : throw new FormatException() },
                "slices" => options with { Slices = Numbers(value) is [var l, var t, var r, var b] ? new Vector4(l, t, r, b) : throw new FormatException() },
                _ => throw new ContentError(sheet.Path, line, $"Unknown word \"{key}\"{Nearest.Of(key, ["scale", "page", "anchor", "slices"])}"),
            };
        }
        catch (FormatException)
        {
            throw new ContentError(sheet.Path, line, $"\"{word}\" has the wrong number of numbers, or something that is none");
        }
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static float[] Numbers(string text) => Array.ConvertAll(text.Split(','), Number);

    sealed record Rule(string Pattern, PictureOptions Options)
    {
        public bool Fits(string name) => System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(Pattern, name, ignoreCase: false);
    }
}
