using System.Text.Json;

namespace Zindlewood.Bake;

/// <summary>A file below the content folder. Its name is the path below its own folder, without the ending.</summary>
public sealed class SourceFile(string path, string name)
{
    readonly Lazy<string> text = new(() => File.ReadAllText(path));

    public string Path { get; } = path;
    public string Name { get; } = name;
    public string Text => text.Value;

    /// <summary>The text read as JSON; broken text stops the build with its line.</summary>
    public JsonDocument ParseJson()
    {
        try
        {
            return JsonDocument.Parse(Text);
        }
        catch (JsonException exception)
        {
            throw new ContentError(Path, (int)(exception.LineNumber ?? 0) + 1, exception.Message);
        }
    }

    /// <summary>The line of the first place that holds the given text, counted from 1; for messages.</summary>
    public int LineOf(string part) => Text.IndexOf(part, StringComparison.Ordinal) is >= 0 and var at ? Text.AsSpan(0, at).Count('\n') + 1 : 1;
}
