using System.Collections.Concurrent;
using System.Numerics;
using System.Xml.Linq;

namespace Zindlewood.Bake;

/// <summary>
/// Figures with joints. Those in "creatures" come in every kind of the table; the others are drawn as they are. Each
/// figure's movements stand in a file of the same name that ends in ".anim".
/// </summary>
public sealed class SkeletonImporter : Importer
{
    /// <summary>Features whose variants movements switch between, so every kind has them all.</summary>
    static readonly HashSet<string> Switched = ["eye", "mouth", "brows", "arm"];

    const float Scale = 1.5f;

    public override void Import(Baker bake)
    {
        var files = bake.Files("skeletons", "*.svg").ToList();
        var figures = files.Where(file => !file.Name.Contains('/')).Select(file => (file, Kinds: new List<Kind>())).ToList();
        if (bake.Files("skeletons", "kinds.json").FirstOrDefault() is { } table)
        {
            var kinds = Kind.ReadAll(table);
            figures.AddRange(files.Where(file => file.Name.Count(sign => sign == '/') == 1).Select(file => (file, kinds)));
        }
        var features = files.Where(file => file.Name.Contains("/features/")).ToList();
        var clothes = files.Where(file => file.Name.Contains("/clothes/")).ToList();
        Parallel.ForEach(figures, figure => Import(bake, figure.file, figure.Kinds, features, clothes));
    }

    static void Import(Baker bake, SourceFile file, List<Kind> kinds, List<SourceFile> features, List<SourceFile> clothes)
    {
        var name = Path.GetFileName(file.Name);
        var plain = new FigureDrawing(file, kinds.FirstOrDefault()?.Colours);
        var slots = SlotsOf(plain);
        var skins = new ConcurrentDictionary<string, List<(int Slot, string Attachment, string Picture)>>();
        if (kinds.Count == 0)
            skins["default"] = DrawSkin(bake, name, "default", file, null, features, slots);
        Parallel.ForEach(kinds, kind => skins[kind.Name] = DrawSkin(bake, name, kind.Name, file, kind, features, slots));
        if (name == "adult")
            foreach (var garment in clothes)
                skins["clothes/" + Path.GetFileName(garment.Name)] = DrawGarment(bake, garment, plain, slots);

        var movements = bake.Files("skeletons", "*.anim").FirstOrDefault(anim => anim.Name == file.Name);
        var joints = plain.Joints();
        var pictures = skins.Values.SelectMany(skin => skin).Select(entry => (entry.Slot, entry.Attachment)).ToHashSet();
        var animations = movements is null ? [] : AnimationText.Read(movements, joints, slots, pictures);
        bake.Write($"skeletons/{name}", writer => new SkeletonWriter(writer, joints, slots).Write(plain.Sheet, skins, animations));
    }

    /// <summary>The slots back to front, each with what shows at rest.</summary>
    static List<Slot> SlotsOf(FigureDrawing figure)
    {
        var slots = new List<Slot>();
        foreach (var group in figure.Groups)
        {
            var (slot, variant) = NamesOf(group);
            if (slots.Exists(known => known.Name == slot))
                continue;
            // The first of several pictures is the one at rest; its joint may stand on a later one.
            var boneGroup = figure.Groups.First(other => NamesOf(other).Slot == slot && (other.Attribute("data-bone") is not null || NamesOf(other).Variant != "none"));
            var feature = (string?)group.Attribute("data-feature");
            var rest = variant != "" ? variant : Switched.Contains(feature ?? "") ? (string?)group.Attribute("data-default") ?? "" : slot;
            slots.Add(new(slot, figure.BoneOf(boneGroup, slot), rest, FigureDrawing.Number(boneGroup, "data-bend")));
        }
        return slots;
    }

    static (string Slot, string Variant) NamesOf(XElement group) =>
        FigureDrawing.Id(group)["slot:".Length..].Split('/', 2) is [var slot, var variant] ? (slot, variant) : (FigureDrawing.Id(group)["slot:".Length..], "");

    static List<(int, string, string)> DrawSkin(Baker bake, string skeleton, string skin, SourceFile file, Kind? kind, List<SourceFile> featureFiles, List<Slot> slots)
    {
        var figure = new FigureDrawing(file, kind?.Colours);
        var features = kind is null ? [] : featureFiles.ConvertAll(feature => new FigureDrawing(feature, kind.Colours));
        var defs = features.SelectMany(feature => feature.Defs).Concat(figure.Defs).ToList();
        var parts = kind?.PartsOn(skeleton) ?? [];
        var found = new List<(int, string, string)>();
        foreach (var group in figure.Groups)
        {
            var (slot, variant) = NamesOf(group);
            if (variant == "none")
                continue;
            var index = slots.FindIndex(known => known.Name == slot);
            if ((string?)group.Attribute("data-feature") is not { } feature)
            {
                if (group.HasElements)
                    Add(variant != "" ? variant : slot, group, figure.Defs);
                continue;
            }
            var chosen = parts.GetValueOrDefault(feature) ?? (string?)group.Attribute("data-default");
            foreach (var source in features)
                foreach (var picture in source.Groups)
                {
                    if (FigureDrawing.Id(picture).Split('/') is not [var kindOf, var choice] || kindOf != feature)
                        continue;
                    var switches = Switched.Contains(feature);
                    if (!switches && choice != chosen || !picture.HasElements)
                        continue;
                    Add(variant != "" ? variant : switches ? choice : slot, Placed(figure, slots[index].Bone, group, picture), defs);
                }
        }
        return found;

        void Add(string attachment, XElement part, IEnumerable<XElement> defs)
        {
            var index = slots.FindIndex(known => known.Name == NamesOf(part).Slot);
            var picture = $"{skeleton}/{skin}/{slots[index].Name}/{attachment}";
            bake.AddPicture(picture, figure.PictureOf(part, defs), new() { Page = kind is null ? "figures" : $"kind-{skin}", Scale = Scale });
            found.Add((index, attachment, picture));
        }
    }

    /// <summary>A feature's picture, moved to the joint that it is drawn around.</summary>
    static XElement Placed(FigureDrawing figure, string bone, XElement group, XElement picture)
    {
        var at = figure.Bones.Find(known => known.Name == bone).Place;
        var inner = new XElement(FigureDrawing.Svg + "g", new XAttribute("transform", FormattableString.Invariant($"translate({at.X} {at.Y}) {(string?)group.Attribute("transform")}")), picture);
        return new(group.Name, group.Attributes().Where(attribute => attribute.Name != "transform"), inner);
    }

    static List<(int, string, string)> DrawGarment(Baker bake, SourceFile file, FigureDrawing figure, List<Slot> slots)
    {
        var garment = new FigureDrawing(file);
        var name = Path.GetFileName(file.Name);
        return garment.Groups.ConvertAll(part =>
        {
            var slot = NamesOf(part).Slot;
            var index = slots.FindIndex(known => known.Name == slot);
            if (index < 0)
                throw new ContentError(file, $"\"{slot}\"", $"The figure has no slot \"{slot}\"{Nearest.Of(slot, slots.Select(known => known.Name))}");
            var picture = $"clothes/{name}/{slot}";
            bake.AddPicture(picture, figure.PictureOf(part, garment.Defs), new() { Page = "clothes", Scale = Scale });
            return (index, slot, picture);
        });
    }
}
