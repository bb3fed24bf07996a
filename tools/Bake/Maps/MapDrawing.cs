using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Zindlewood.Bake.Maps;

/// <summary>Something drawn on a map: its kind or name, its outline, and the line of the file it stands on.</summary>
sealed record MapShape(string Name, SKPath Outline, bool IsLine, Vector2 Centre, float Radius, int Line);

/// <summary>
/// The shapes of a map's SVG, by the group they are in. Maps are plain: no transforms; a class or a width given to a group
/// counts for what is in it.
/// </summary>
sealed class MapDrawing
{
    /// <summary>What a map may hold: the ground's shapes, things in the way, scenery seen from above, and named places.</summary>
    static readonly string[] groups = ["ground", "walls", "scenery", "places"];

    readonly Dictionary<string, List<MapShape>> shapes = groups.ToDictionary(name => name, _ => new List<MapShape>());

    public MapDrawing(SourceFile file)
    {
        File = file;
        var root = file.ParseSvg();
        Spelling.Check(file, root);
        foreach (var group in root.Elements().Where(element => element.Name.LocalName != "title"))
        {
            var name = (string?)group.Attribute("id") ?? "";
            if (!shapes.TryGetValue(name, out var list))
                throw file.Error(group, $"A map has no group \"{name}\"{Nearest.Of(name, groups)}");
            foreach (var element in group.Descendants().Where(element => element.Name.LocalName is not ("g" or "title")))
                list.Add(Read(element, name == "places" ? "id" : "class"));
        }
    }

    public SourceFile File { get; }

    public IReadOnlyList<MapShape> this[string group] => shapes[group];

    /// <summary>The line that says what a shape's kind stands for.</summary>
    public SheetLine KindOf(MapShape shape, Sheet kinds, string group) => kinds.Find(shape.Name)
        ?? throw new ContentError(File.Path, shape.Line, $"There is no {group} \"{shape.Name}\"{Nearest.Of(shape.Name, kinds.Lines.Select(line => line.Name))}");

    MapShape Read(XElement element, string nameKey)
    {
        if (Inherited(element, "transform") is not null)
            throw File.Error(element, "Maps are drawn without transforms");
        using var drawn = new SKPathBuilder();
        switch (element.Name.LocalName)
        {
            case "path":
                drawn.AddPath(SKPath.ParseSvgPathData((string?)element.Attribute("d") ?? "")!);
                break;
            case "circle":
                drawn.AddCircle(Number(element, "cx"), Number(element, "cy"), Number(element, "r"));
                break;
            case "ellipse":
                var (rx, ry) = (Number(element, "rx"), Number(element, "ry"));
                drawn.AddOval(SKRect.Create(Number(element, "cx") - rx, Number(element, "cy") - ry, rx * 2, ry * 2));
                break;
            case "rect":
                drawn.AddRect(SKRect.Create(Number(element, "x"), Number(element, "y"), Number(element, "width"), Number(element, "height")));
                break;
            default:
                throw File.Error(element, $"A map can't show a \"{element.Name.LocalName}\"");
        }
        var name = Inherited(element, nameKey) ?? throw File.Error(element, $"This has no {nameKey}");
        var isLine = Inherited(element, "fill") == "none";
        var path = drawn.Detach();
        if (isLine && nameKey == "class")
            path = Outline.OfLine(path, Number(element, "stroke-width"));
        var bounds = path.Bounds;
        return new(name, path, isLine, new(bounds.MidX, bounds.MidY), bounds.Width / 2, ((IXmlLineInfo)element).LineNumber);
    }

    float Number(XElement element, string key) =>
        float.TryParse(Inherited(element, key) ?? "0", NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw File.Error(element, $"The {key} is no number");

    static string? Inherited(XElement element, string key) =>
        element.AncestorsAndSelf().Select(at => (string?)at.Attribute(key)).FirstOrDefault(value => value is not null);
}
