using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Zindlewood.Bake;

/// <summary>
/// A figure drawn assembled: groups named "slot:…" are its movable parts, circles named "bone:…" its joints. Colours in
/// braces are filled in for each kind.
/// </summary>
sealed partial class FigureDrawing
{
    public static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    readonly SourceFile file;
    readonly XElement root;

    public FigureDrawing(SourceFile file, IReadOnlyDictionary<string, string>? colours = null)
    {
        this.file = file;
        root = Parse(file, colours);
        Defs = [.. root.Elements(Svg + "defs").Elements()];
        Groups = [.. root.Elements(Svg + "g").Where(group => Id(group) != "")];
        Bones = [.. root.Descendants(Svg + "circle").Where(circle => Id(circle).StartsWith("bone:")).Select(ReadBone)];
    }

    public List<XElement> Defs { get; }

    /// <summary>The groups with names, back to front.</summary>
    public List<XElement> Groups { get; }
    public List<(string Name, string Parent, Vector2 Place)> Bones { get; }

    public static string Id(XElement element) => (string?)element.Attribute("id") ?? "";

    static XElement Parse(SourceFile file, IReadOnlyDictionary<string, string>? colours)
    {
        var text = colours is null ? file.Text : Token().Replace(file.Text, match =>
            colours.TryGetValue(match.Groups[1].Value, out var colour) ? colour
            : throw new ContentError(file, match.Value, $"There is no colour \"{match.Groups[1].Value}\"{Nearest.Of(match.Groups[1].Value, colours.Keys)}"));
        try
        {
            return XElement.Parse(text);
        }
        catch (XmlException exception)
        {
            throw new ContentError(file.Path, exception.LineNumber, exception.Message);
        }
    }

    static (string, string, Vector2) ReadBone(XElement circle) =>
        (Id(circle)[5..], (string?)circle.Attribute("data-parent") ?? "", new(Number(circle, "cx"), Number(circle, "cy")));

    public static float Number(XElement element, string name) =>
        float.Parse((string?)element.Attribute(name) ?? "0", CultureInfo.InvariantCulture);

    /// <summary>The joints as the game sees them: y up, parents first.</summary>
    public List<Joint> Joints()
    {
        var joints = new List<Joint>();
        foreach (var circle in root.Descendants(Svg + "circle").Where(circle => Id(circle).StartsWith("bone:")))
        {
            var (name, parent, place) = ReadBone(circle);
            var above = joints.FindIndex(joint => joint.Name == parent);
            if (above < 0 && parent != "")
                throw new ContentError(file, $"\"bone:{name}\"", $"The joint {name} hangs on \"{parent}\", which isn't drawn before it{Nearest.Of(parent, joints.Select(joint => joint.Name))}");
            var at = place with { Y = -place.Y };
            joints.Add(new(name, above, at, above < 0 ? at : at - joints[above].Place, Number(circle, "data-slide"), Way(circle, "data-swing"), Way(circle, "data-reach")));
        }
        return joints;
    }

    static Vector2 Way(XElement circle, string name) => (string?)circle.Attribute(name) is { } text && Numbers(text) is [var x, var y] ? new(x, -y) : default;

    static float[] Numbers(string text) => Array.ConvertAll(text.Split(' '), number => float.Parse(number, CultureInfo.InvariantCulture));

    /// <summary>The joint that a slot hangs on.</summary>
    public string BoneOf(XElement group, string slot)
    {
        var name = (string?)group.Attribute("data-bone") ?? slot;
        return Bones.Exists(bone => bone.Name == name) ? name
            : throw new ContentError(file, $"\"{Id(group)}\"", $"The slot {slot} hangs on a joint \"{name}\" that isn't there{Nearest.Of(name, Bones.Select(bone => bone.Name))}");
    }

    /// <summary>A word on the whole drawing, or null.</summary>
    public string? Attribute(string name) => (string?)root.Attribute(name);

    /// <summary>One part alone, on a sheet as large as the whole figure.</summary>
    public string PictureOf(XElement part, IEnumerable<XElement> defs)
    {
        var picture = new XElement(Svg + "svg",
            root.Attribute("width"), root.Attribute("height"), root.Attribute("viewBox"),
            new XElement(Svg + "defs", UsedBy(part, [.. defs])), part);
        return picture.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>The colour runs and clips that a part refers to, and what these refer to.</summary>
    static List<XElement> UsedBy(XElement part, List<XElement> defs)
    {
        var used = new List<XElement>();
        for (var open = new Queue<XElement>([part]); open.TryDequeue(out var element);)
            foreach (Match match in Reference().Matches(element.ToString()))
                if (defs.Find(known => Id(known) == match.Groups[1].Value) is { } found && !used.Contains(found))
                {
                    used.Add(found);
                    open.Enqueue(found);
                }
        return used;
    }

    /// <summary>The upper left corner of the sheet and its size, in the drawing's own units.</summary>
    public (Vector2 Corner, Vector2 Size) Sheet
    {
        get
        {
            var numbers = Numbers((string)root.Attribute("viewBox")!);
            return (new(numbers[0], numbers[1]), new(numbers[2], numbers[3]));
        }
    }

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Token();

    [GeneratedRegex(@"#([\w-]+)(?=[)""])")]
    private static partial Regex Reference();
}
