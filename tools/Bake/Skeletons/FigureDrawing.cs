using System.Globalization;
using System.IO.Enumeration;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Zindlewood.Bake;

/// <summary>
/// A figure drawn assembled: groups named "slot:…" are its movable parts, circles named "bone:…" its joints. Colours in
/// braces are filled in for each kind.
/// </summary>
sealed partial class FigureDrawing
{
    public static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    public const string Bone = "bone:";

    readonly XElement root;

    public FigureDrawing(SourceFile file)
    {
        (File, root) = (file, file.ParseSvg());
        Defs = [.. root.Elements(Svg + "defs").Elements()];
        Groups = [.. root.Elements(Svg + "g").Where(group => Id(group) != "")];
    }

    public SourceFile File { get; }

    /// <summary>The file's name alone.</summary>
    public string Name => Path.GetFileName(File.Name);

    /// <summary>The figure that a garment is cut for.</summary>
    public string Wearer => (string?)root.Attribute("data-figure") ?? "adult";

    /// <summary>The name of a garment's skin.</summary>
    public string Skin => (string?)root.Attribute("data-skin") ?? $"clothes/{Name}";

    /// <summary>The joint whose parts are the program's icon; it names the kind that they show.</summary>
    public XElement? IconJoint => root.Descendants(Svg + "circle").FirstOrDefault(circle => circle.Attribute("data-icon") is not null);

    public List<XElement> Defs { get; }

    /// <summary>The groups with names, back to front.</summary>
    public List<XElement> Groups { get; }

    public static string Id(XElement element) => (string?)element.Attribute("id") ?? "";

    /// <summary>Stops the build at what would be missing in the game: parts without a name, unknown words, and colours that no kind has.</summary>
    /// <param name="form">How the parts are named; "*" stands for any letters.</param>
    /// <param name="others">Drawings whose gradients and clips this one may use.</param>
    /// <param name="colours">The colours that may stand in braces.</param>
    public void Check(string form, IEnumerable<FigureDrawing> others, IEnumerable<string> colours)
    {
        Spelling.Check(File, root, others.SelectMany(other => other.Defs).Select(Id), colours);
        if (Groups.Find(group => !FileSystemName.MatchesSimpleExpression(form, Id(group))) is { } stray)
            throw File.Error(stray, $"\"{Id(stray)}\" is no name for a part; write \"{form}\"");
        var nameless = root.Elements().Where(element => element.Name != Svg + "defs" && !Groups.Contains(element)).SelectMany(element => element.DescendantsAndSelf());
        if (nameless.FirstOrDefault(element => element.Name != Svg + "g" && !Id(element).StartsWith(Bone)) is { } lost)
            throw File.Error(lost, $"This is in no part with a name (\"{form}\"), and it is no joint (\"{Bone}*\")");
    }

    public static float Number(XElement element, string name) =>
        float.Parse((string?)element.Attribute(name) ?? "0", CultureInfo.InvariantCulture);

    /// <summary>The joints as the game sees them: y up, parents first.</summary>
    public List<Joint> Joints()
    {
        var joints = new List<Joint>();
        foreach (var circle in root.Descendants(Svg + "circle").Where(circle => Id(circle).StartsWith(Bone)))
        {
            var (name, parent) = (Id(circle)[Bone.Length..], (string?)circle.Attribute("data-parent") ?? "");
            if (joints.Exists(joint => joint.Name == name))
                throw File.Error(circle, $"There are two joints named \"{name}\"");
            var above = joints.FindIndex(joint => joint.Name == parent);
            if (above < 0 && parent != "")
                throw File.Error(circle, $"The joint {name} hangs on \"{parent}\", which isn't drawn before it{Nearest.Of(parent, joints.Select(joint => joint.Name))}");
            var at = new Vector2(Number(circle, "cx"), -Number(circle, "cy"));
            joints.Add(new(name, above, at, above < 0 ? at : at - joints[above].Place, Number(circle, "data-slide"), Way(circle, "data-swing"), Way(circle, "data-reach")));
        }
        return joints;
    }

    static Vector2 Way(XElement circle, string name) => (string?)circle.Attribute(name) is { } text && Numbers(text) is [var x, var y] ? new(x, -y) : default;

    static float[] Numbers(string text) => Array.ConvertAll(text.Split(' '), number => float.Parse(number, CultureInfo.InvariantCulture));

    /// <summary>One part alone, on a sheet as large as the whole figure.</summary>
    public string PictureOf(XElement part, IEnumerable<XElement> defs)
    {
        var picture = new XElement(Svg + "svg",
            root.Attribute("width"), root.Attribute("height"), root.Attribute("viewBox"),
            new XElement(Svg + "defs", UsedBy(part, [.. defs])), part);
        return picture.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>The gradients and clips that a part refers to, and what these refer to.</summary>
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

    [GeneratedRegex(@"#([\w-]+)(?=[)""])")]
    private static partial Regex Reference();
}
