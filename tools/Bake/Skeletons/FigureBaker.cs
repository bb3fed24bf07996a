using System.IO.Enumeration;
using System.Numerics;
using System.Xml.Linq;

namespace Zindlewood.Bake;

/// <summary>Draws the skins of one figure.</summary>
sealed class FigureBaker
{
    const float Scale = 1.5f;

    /// <summary>Features whose variants movements switch between, so every kind has them all.</summary>
    static readonly HashSet<string> Switched = ["eye", "mouth", "brows", "arm"];

    readonly Baker bake;
    readonly SourceFile file;
    readonly string folder;
    readonly bool hasKinds;
    readonly List<SourceFile> features;
    readonly FigureDrawing plain;

    public FigureBaker(Baker bake, SourceFile file, List<Kind> kinds, List<SourceFile> features)
    {
        (this.bake, this.file, this.features, hasKinds) = (bake, file, features, kinds.Count > 0);
        folder = Path.GetDirectoryName(file.Name)!;
        plain = new(file, kinds.FirstOrDefault()?.Colours);
        Name = Path.GetFileName(file.Name);
        Joints = plain.Joints();
        Slots = ReadSlots();
    }

    public string Name { get; }
    public List<Joint> Joints { get; }

    /// <summary>Back to front, each with what shows at rest.</summary>
    public List<Slot> Slots { get; }
    public (Vector2 Corner, Vector2 Size) Sheet => plain.Sheet;

    List<Slot> ReadSlots()
    {
        var slots = new List<Slot>();
        foreach (var group in plain.Groups)
        {
            var (slot, variant) = NamesOf(group);
            if (slots.Exists(known => known.Name == slot))
                continue;
            // The first of several pictures is the one at rest; its joint may stand on a later one.
            var boneGroup = plain.Groups.First(other => NamesOf(other).Slot == slot && (other.Attribute("data-bone") is not null || NamesOf(other).Variant != "none"));
            var feature = (string?)group.Attribute("data-feature");
            var rest = variant != "" ? variant : Switched.Contains(feature ?? "") ? (string?)group.Attribute("data-default") ?? "" : slot;
            slots.Add(new(slot, plain.BoneOf(boneGroup, slot), rest, FigureDrawing.Number(boneGroup, "data-bend")));
        }
        return slots;
    }

    static (string Slot, string Variant) NamesOf(XElement group) =>
        FigureDrawing.Id(group)["slot:".Length..].Split('/', 2) is [var slot, var variant] ? (slot, variant) : (FigureDrawing.Id(group)["slot:".Length..], "");

    int SlotIndex(string name) => Slots.FindIndex(slot => slot.Name == name);

    /// <summary>The figure as one kind of creature.</summary>
    public SkinPictures Draw(Kind kind)
    {
        var figure = new FigureDrawing(file, kind.Colours);
        var sources = features.ConvertAll(feature => new FigureDrawing(feature, kind.Colours));
        var defs = sources.SelectMany(source => source.Defs).Concat(figure.Defs).ToList();
        var parts = kind.PartsOn(Name);
        var pictures = new List<SkinPicture>();
        foreach (var group in figure.Groups)
        {
            var (slot, variant) = NamesOf(group);
            if ((string?)group.Attribute("data-feature") is not { } feature)
            {
                if (group.HasElements && !IsShared(group))
                    pictures.Add(Add(kind.Name, $"{folder}-{kind.Name}", figure, group, variant != "" ? variant : slot, defs));
                continue;
            }
            var switches = Switched.Contains(feature);
            var chosen = parts.GetValueOrDefault(feature) ?? (string?)group.Attribute("data-default");
            foreach (var picture in sources.SelectMany(source => source.Groups))
                if (FigureDrawing.Id(picture).Split('/') is [var known, var choice] && known == feature && (switches || choice == chosen) && picture.HasElements)
                    pictures.Add(Add(kind.Name, $"{folder}-{kind.Name}", figure, Placed(figure, Slots[SlotIndex(slot)].Bone, group, picture), variant != "" ? variant : switches ? choice : slot, defs));
        }
        return new(kind.Name, pictures) { Colours = kind.Colours };
    }

    /// <summary>What every skin has in common: the whole figure when there are no kinds, and pictures from elsewhere in the game.</summary>
    public SkinPictures DrawShared()
    {
        var pictures = new List<SkinPicture>();
        foreach (var group in plain.Groups)
        {
            var (slot, variant) = NamesOf(group);
            if ((string?)group.Attribute("data-pictures") is { } pattern)
                pictures.AddRange(Borrowed(group, SlotIndex(slot), pattern));
            else if (group.HasElements && (!hasKinds || IsShared(group)))
                pictures.Add(Add("default", hasKinds ? folder : $"figure-{Path.GetFileName(Name)}", plain, group, variant != "" ? variant : slot, plain.Defs));
        }
        return new("default", pictures);
    }

    /// <summary>Drawn in the same colours for every kind.</summary>
    static bool IsShared(XElement group) => group.Attribute("data-shared") is not null || group.Attribute("data-pictures") is not null;

    /// <summary>Pictures of the game in a frame that the group draws; each is called by what the "*" stands for.</summary>
    IEnumerable<SkinPicture> Borrowed(XElement group, int slot, string pattern)
    {
        var frame = group.Element(FigureDrawing.Svg + "rect") ?? throw new ContentError(file, pattern, "Pictures from elsewhere need a <rect> that says where they go");
        var size = new Vector2(FigureDrawing.Number(frame, "width"), FigureDrawing.Number(frame, "height"));
        var centre = new Vector2(FigureDrawing.Number(frame, "x") + size.X / 2, -FigureDrawing.Number(frame, "y") - size.Y / 2);
        var names = bake.Files("art", "*.svg").Select(art => art.Name).Where(art => FileSystemName.MatchesSimpleExpression(pattern, art)).ToList();
        if (names.Count == 0)
            throw new ContentError(file, pattern, $"No picture fits \"{pattern}\"");
        var joint = Joints.Find(joint => joint.Name == Slots[slot].Bone)!;
        return names.Select(name => new SkinPicture(slot, name[pattern.IndexOf('*')..], name, centre - joint.Place, size));
    }

    /// <summary>A garment's skin, or null when it is for another figure. It hangs over the skin of a kind.</summary>
    public SkinPictures? Dress(SourceFile garmentFile)
    {
        var garment = new FigureDrawing(garmentFile);
        if ((garment.Attribute("data-figure") ?? "adult") != Name)
            return null;
        var name = Path.GetFileName(garmentFile.Name);
        var pictures = new List<SkinPicture>();
        foreach (var part in garment.Groups)
        {
            var slot = NamesOf(part).Slot;
            if (SlotIndex(slot) < 0)
                throw new ContentError(garmentFile, $"\"slot:{slot}\"", $"The figure has no slot \"{slot}\"{Nearest.Of(slot, Slots.Select(known => known.Name))}");
            pictures.Add(Add($"clothes/{name}", $"{folder}-clothes", plain, part, slot, garment.Defs));
            // Nothing grows through a hat.
            if (slot == "hat")
                pictures.Add(new(SlotIndex("crown"), "crown", ""));
        }
        return new(garment.Attribute("data-skin") ?? $"clothes/{name}", pictures);
    }

    SkinPicture Add(string skin, string page, FigureDrawing figure, XElement part, string attachment, IEnumerable<XElement> defs)
    {
        var slot = NamesOf(part).Slot;
        var picture = $"{Name}/{skin}/{slot}/{attachment}";
        bake.AddPicture(picture, figure.PictureOf(part, defs), new() { Page = page, Scale = Scale });
        return new(SlotIndex(slot), attachment, picture);
    }

    /// <summary>A feature's picture, moved to the joint that it is drawn around.</summary>
    static XElement Placed(FigureDrawing figure, string bone, XElement group, XElement picture)
    {
        var at = figure.Bones.Find(known => known.Name == bone).Place;
        var inner = new XElement(FigureDrawing.Svg + "g", new XAttribute("transform", FormattableString.Invariant($"translate({at.X} {at.Y}) {(string?)group.Attribute("transform")}")), picture);
        return new(group.Name, group.Attributes().Where(attribute => attribute.Name != "transform"), inner);
    }
}
