/*
 * Checks a parsed drawing against two fixed tables before it is drawn. Check collects the ids that
 * may be referred to, then walks the root and its descendants and looks up each element and
 * attribute name. The Form found for an attribute tests the whole value, and its named groups hand
 * over an id or a colour, which is looked up as well. The first mistake ends the check with a
 * ContentError; a good drawing passes without a result.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Zindlewood.Bake;

/// <summary>Checks drawings strictly, because the library that draws them silently leaves out what it doesn't know.</summary>
static class Spelling
{
    /// <summary>
    /// Numbers may be parted by a comma, by space, or by nothing where the next one starts with a
    /// sign or a point: "1-2.5.5" reads as 1, -2.5 and .5.
    /// </summary>
    const string Number = @"[-+]?(\d+\.?\d*|\.\d+)(e[-+]?\d+)?", Numbers = $@"{Number}((\s*,\s*|\s+|(?=[-+.])){Number})*";
    const string Reference = @"url\(#(?<id>.+)\)";

    static readonly HashSet<string> elements =
    [
        "svg", "g", "defs", "title", "use", "path", "rect", "circle", "ellipse", "line", "polyline", "polygon",
        "linearGradient", "radialGradient", "stop", "clipPath", "mask", "filter", "feGaussianBlur",
    ];

    /// <summary>Every attribute that counts, by the way in which its value is written.</summary>
    static readonly Dictionary<string, Form> attributes = new Form[]
    {
        new("kind of drawing", @"http://www\.w3\.org/(2000/svg|1999/xlink)", "xmlns xlink"),
        new("text", ".*", "id class d data-parent data-bone data-feature data-default data-shared data-pictures data-figure data-skin data-turns data-icon"),
        new("side", "front|back", "data-side"),
        new("number", $"{Number}%?", """
            x y width height cx cy r rx ry x1 y1 x2 y2 fx fy offset opacity fill-opacity stroke-opacity stop-opacity
            stroke-width stroke-dashoffset stroke-miterlimit data-slide data-bend
            """),
        new("pair of numbers", $"{Number} {Number}", "data-swing data-reach"),
        new("row of numbers", $"none|{Numbers}", "viewBox points stroke-dasharray stdDeviation"),
        new("colour like \"#ffc61f\"", $@"none|#([\da-f]{{3}}|[\da-f]{{6}}|[\da-f]{{8}})|{Reference}|\{{(?<colour>\w+)\}}", "fill stroke stop-color"),
        new("reference", $"#(?<id>.+)|{Reference}", "href clip-path mask filter"),
        new("transform like \"translate(3 -4)\"", $@"((translate|rotate|scale|skewX|skewY|matrix)\(\s*{Numbers}\s*\)[\s,]*)+", "transform gradientTransform"),
        new("kind of unit", "userSpaceOnUse|objectBoundingBox", "gradientUnits clipPathUnits maskUnits"),
        new("kind of end", "butt|round|square", "stroke-linecap"),
        new("kind of corner", "miter|round|bevel", "stroke-linejoin"),
        new("rule", "nonzero|evenodd", "fill-rule clip-rule"),
    }.SelectMany(form => form.Attributes.Select(name => (name, form))).ToDictionary();

    /// <param name="file">Where the drawing comes from.</param>
    /// <param name="root">The whole drawing.</param>
    /// <param name="elsewhere">Names in other drawings that it may refer to.</param>
    /// <param name="colours">The colours that may stand in braces.</param>
    public static void Check(SourceFile file, XElement root, IEnumerable<string>? elsewhere = null, IEnumerable<string>? colours = null)
    {
        // The root's own id isn't among these, since Descendants leaves the root out; ids from
        // other drawings join the same set.
        var ids = root.Descendants().Select(element => (string?)element.Attribute("id")).OfType<string>().Concat(elsewhere ?? []).ToHashSet();
        foreach (var element in root.DescendantsAndSelf())
        {
            Known(element, "element", element.Name.LocalName, elements);
            foreach (var attribute in element.Attributes())
            {
                // Only the local name counts, so xlink:href is looked up as href, and the
                // declaration xmlns:xlink as xlink. This has to come before the table is indexed,
                // which would otherwise fail without a line or a hint.
                Known(element, "attribute", attribute.Name.LocalName, attributes.Keys);
                var form = attributes[attribute.Name.LocalName];
                var match = form.Match(attribute.Value);
                if (!match.Success)
                    throw file.Error(element, $"The {attribute.Name} \"{attribute.Value}\" is no {form.Name}{form.Nearest(attribute.Value)}");
                // The form of "d" takes any text, so the drawing library itself decides here
                // whether the path makes sense.
                if (attribute.Name == "d" && !IsPath(attribute.Value))
                    throw file.Error(element, "This path can't be read");
                // A form whose pattern has no such group yields a group without success, so this
                // is passed over for plain values.
                if (match.Groups["id"] is { Success: true } id)
                    Known(element, "id", id.Value, ids);
                // Without a list of colours, a name in braces is refused.
                if (match.Groups["colour"] is { Success: true } colour)
                    Known(element, "colour", colour.Value, colours ?? []);
            }
        }

        void Known(XElement element, string kind, string name, IEnumerable<string> known)
        {
            if (!known.Contains(name))
                throw file.Error(element, $"There is no {kind} \"{name}\"{Nearest.Of(name, known)}");
        }
    }

    static bool IsPath(string way)
    {
        using var path = SKPath.ParseSvgPathData(way);
        return path is not null;
    }

    /// <summary>A way to write values, and the attributes that are written so.</summary>
    sealed class Form(string name, string pattern, string attributes)
    {
        /// <summary>
        /// The brackets make both anchors hold for the whole choice: in "^front|back$" they would
        /// bind one word each, and "frontal" would pass. Singleline lets the free text run over
        /// several lines, and ExplicitCapture keeps only the named groups.
        /// </summary>
        readonly Regex regex = new($"^({pattern})$", RegexOptions.IgnoreCase | RegexOptions.Singleline | RegexOptions.ExplicitCapture);

        public string Name => name;
        /// <summary>
        /// Splitting at any white space lets a list run over several lines. A name may stand in one
        /// form only, because ToDictionary throws on a second one.
        /// </summary>
        public string[] Attributes { get; } = attributes.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

        public Match Match(string value) => regex.Match(value);

        /// <summary>The word that was meant, where there is a choice of words.</summary>
        public string Nearest(string value) => pattern.All(letter => char.IsLetter(letter) || letter == '|') ? Bake.Nearest.Of(value, pattern.Split('|')) : "";
    }
}
