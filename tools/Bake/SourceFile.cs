using System.Xml;
using System.Xml.Linq;

namespace Zindlewood.Bake;

/// <summary>A file below the content folder. Its name is the path below its own folder, without the ending.</summary>
public sealed class SourceFile(string path, string name)
{
    readonly Lazy<string> text = new(() => File.ReadAllText(path));

    public string Path { get; } = path;
    public string Name { get; } = name;
    public string Text => text.Value;

    /// <summary>The text read as a drawing; broken text stops the build with its line.</summary>
    public XElement ParseSvg()
    {
        try
        {
            return XElement.Parse(Text, LoadOptions.SetLineInfo);
        }
        catch (XmlException exception)
        {
            throw new ContentError(Path, exception.LineNumber, exception.Message);
        }
    }

    /// <summary>What is wrong with a part of the drawing.</summary>
    public ContentError Error(XElement part, string message) => new(Path, ((IXmlLineInfo)part).LineNumber, message);

    /// <summary>The line of the first place that holds the given text, counted from 1; for messages.</summary>
    public int LineOf(string part) => Text.IndexOf(part, StringComparison.Ordinal) is >= 0 and var at ? Text.AsSpan(0, at).Count('\n') + 1 : 1;
}
