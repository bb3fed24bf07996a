using System.IO.Enumeration;
using System.Numerics;
using System.Xml.Linq;

namespace Zindlewood.Bake;

/// <summary>Draws the skins of one figure.</summary>
sealed class FigureBaker
{
    const float Scale = 1.5f;

    /// <summary>Movements switch between the variants of these features, so every kind has all of them.</summary>
    static readonly HashSet<string> Switched = ["eye", "mouth", "brows", "arm"];

    /// <summary>The name of the picture that parts with "data-turns" show from behind.</summary>
    const string Back = "back";

    readonly Baker bake;
    readonly FigureFolder folder;
    readonly FigureDrawing figure;
    readonly List<Look> looks;
    readonly HashSet<string> turning;

    public FigureBaker(Baker bake, FigureFolder folder, FigureDrawing figure)
    {
        (this.bake, this.folder, this.figure) = (bake, folder, figure);
        turning = [.. figure.Groups.Where(group => group.Attribute("data-turns") is not null).Select(group => NamesOf(group).Slot)];
        Joints = figure.Joints();
        Slots = ReadSlots();
        looks = folder.Kinds.Count == 0 ? [] : [.. figure.Groups.SelectMany(LooksOf)];
    }

    public List<Joint> Joints { get; }

    /// <summary>Back to front, each with what shows at rest.</summary>
    public List<Slot> Slots { get; }

    List<Slot> ReadSlots()
    {
        var slots = new List<Slot>();
        foreach (var group in figure.Groups)
        {
            var (slot, variant) = NamesOf(group);
            if (slots.Exists(known => known.Name == slot))
                continue;
            // Of several pictures in a slot, the first shows at rest, but the slot's joint may be named on a later one.
            var boneGroup = figure.Groups.First(other => NamesOf(other).Slot == slot && (other.Attribute("data-bone") is not null || NamesOf(other).Variant != "none"));
            var feature = (string?)group.Attribute("data-feature");
            var rest = variant != "" ? variant : Switched.Contains(feature ?? "") ? (string?)group.Attribute("data-default") ?? "" : slot;
            var bone = (string?)boneGroup.Attribute("data-bone") ?? slot;
            if (!Joints.Exists(joint => joint.Name == bone))
                throw figure.File.Error(boneGroup, $"The slot {slot} hangs on a joint \"{bone}\" that isn't there{Nearest.Of(bone, Joints.Select(joint => joint.Name))}");
            slots.Add(new(slot, bone, rest, FigureDrawing.Number(boneGroup, "data-bend")));
        }
        return slots;
    }

    static (string Slot, string Variant) NamesOf(XElement group) =>
        FigureDrawing.Id(group)["slot:".Length..].Split('/', 2) is [var slot, var variant] ? (slot, variant) : (FigureDrawing.Id(group)["slot:".Length..], "");

    int SlotIndex(string name) => Slots.FindIndex(slot => slot.Name == name);

    /// <summary>A picture that kinds may show in a slot: the figure's own drawing, or a variant of a feature. Names in braces stand for the kind's colours.</summary>
    sealed record Look(string Slot, string Attachment, string Svg, string? Feature = null, string Variant = "", string Usual = "");

    IEnumerable<Look> LooksOf(XElement group)
    {
        var (slot, variant) = NamesOf(group);
        if ((string?)group.Attribute("data-feature") is not { } feature)
        {
            if (group.HasElements && !IsShared(group))
                yield return new(slot, variant != "" ? variant : slot, figure.PictureOf(group, figure.Defs));
            yield break;
        }
        foreach (var source in folder.Features)
            foreach (var picture in source.Groups)
                if (FigureDrawing.Id(picture).Split('/') is [var known, var choice] && known == feature && picture.HasElements)
                {
                    var attachment = variant != "" ? variant : Switched.Contains(feature) ? choice : slot;
                    foreach (var (side, part) in SidesOf(slot, attachment, picture))
                    {
                        var svg = figure.PictureOf(Placed(Slots[SlotIndex(slot)].Bone, group, part), [.. source.Defs, .. folder.Features.SelectMany(other => other.Defs), .. figure.Defs]);
                        yield return new(slot, side, svg, feature, choice, (string?)group.Attribute("data-default") ?? "");
                    }
                }
    }

    /// <summary>A part as it is seen from the front and, if it turns and looks different there, from behind: each without what has the other "data-side".</summary>
    IEnumerable<(string Attachment, XElement Part)> SidesOf(string slot, string attachment, XElement part)
    {
        yield return (attachment, Without(Back, part));
        if (turning.Contains(slot) && part.Descendants().Any(element => element.Attribute("data-side") is not null))
            yield return (Back, Without("front", part));
    }

    static XElement Without(string side, XElement part)
    {
        var seen = new XElement(part);
        seen.Descendants().Where(element => (string?)element.Attribute("data-side") == side).Remove();
        return seen;
    }

    /// <summary>Adds a back to every part that turns. Where none is drawn, it is the same picture as in front.</summary>
    List<SkinPicture> WithBacks(List<SkinPicture> pictures) =>
    [
        .. pictures,
        .. pictures.Where(picture => turning.Contains(Slots[picture.Slot].Name) && !pictures.Exists(other => (other.Slot, other.Attachment) == (picture.Slot, Back)))
            .Select(picture => picture with { Attachment = Back }),
    ];

    /// <summary>A feature's picture, moved to the joint that it is drawn around.</summary>
    XElement Placed(string bone, XElement group, XElement picture)
    {
        var at = Joints.Find(joint => joint.Name == bone)!.Place;
        var inner = new XElement(FigureDrawing.Svg + "g", new XAttribute("transform", FormattableString.Invariant($"translate({at.X} {-at.Y}) {(string?)group.Attribute("transform")}")), picture);
        return new(group.Name, group.Attributes().Where(attribute => attribute.Name != "transform"), inner);
    }

    /// <summary>Draws the figure as one kind of creature.</summary>
    public SkinPictures Draw(Kind kind)
    {
        var pictures = LooksOf(kind).Select(look => Add(kind.Name, $"{folder.Name}-{kind.Name}", look.Slot, look.Attachment, kind.Paint(look.Svg)));
        return new(kind.Name, WithBacks([.. pictures])) { Colours = kind.Colours };
    }

    IEnumerable<Look> LooksOf(Kind kind)
    {
        var parts = kind.PartsOn(figure.Name);
        return looks.Where(look => look.Feature is null || Switched.Contains(look.Feature) || look.Variant == parts.GetValueOrDefault(look.Feature, look.Usual));
    }

    /// <summary>Paints the program's icon, if this is the figure that it shows.</summary>
    public void DrawIcon()
    {
        if (figure.IconJoint is not { } circle)
            return;
        var (joint, name) = (FigureDrawing.Id(circle)[FigureDrawing.Bone.Length..], (string)circle.Attribute("data-icon")!);
        var kind = folder.Kinds.Find(kind => kind.Name == name)
            ?? throw figure.File.Error(circle, $"There is no kind \"{name}\"{Nearest.Of(name, folder.Kinds.Select(kind => kind.Name))}");
        var parts = LooksOf(kind).Where(look => Slots[SlotIndex(look.Slot)] is var slot && look.Attachment == slot.Rest && HangsOn(joint, slot.Bone))
            .Select(look => kind.Paint(look.Svg)).ToList();
        bake.Write("icon", $"{IconPainter.Version}|{string.Join('|', parts)}", () => IconPainter.Paint(parts));
    }

    bool HangsOn(string joint, string bone)
    {
        var at = Joints.FindIndex(known => known.Name == bone);
        while (at >= 0 && Joints[at].Name != joint)
            at = Joints[at].Parent;
        return at >= 0;
    }

    /// <summary>What every skin has in common: the whole figure when there are no kinds, and pictures from elsewhere in the game.</summary>
    public SkinPictures DrawShared()
    {
        var hasKinds = folder.Kinds.Count > 0;
        var pictures = new List<SkinPicture>();
        foreach (var group in figure.Groups)
        {
            var (slot, variant) = NamesOf(group);
            if ((string?)group.Attribute("data-pictures") is { } pattern)
                pictures.AddRange(Borrowed(group, SlotIndex(slot), pattern));
            else if (group.HasElements && (!hasKinds || IsShared(group)))
            {
                var svg = figure.PictureOf(group, figure.Defs);
                if (Kind.ColoursIn(svg).FirstOrDefault() is { } colour)
                    throw figure.File.Error(group, $"All kinds share this part, but the colour \"{colour}\" is another one in each");
                pictures.Add(Add("default", hasKinds ? folder.Name : $"figure-{figure.Name}", slot, variant != "" ? variant : slot, svg));
            }
        }
        return new("default", pictures);
    }

    /// <summary>Whether a part looks the same in every kind.</summary>
    static bool IsShared(XElement group) => group.Attribute("data-shared") is not null || group.Attribute("data-pictures") is not null;

    /// <summary>Pictures from elsewhere in the game that fit a pattern, in a frame that the group draws. Each keeps its name from the pattern's "*" on.</summary>
    IEnumerable<SkinPicture> Borrowed(XElement group, int slot, string pattern)
    {
        var frame = group.Element(FigureDrawing.Svg + "rect") ?? throw figure.File.Error(group, "Pictures from elsewhere need a <rect> that says where they go");
        var size = new Vector2(FigureDrawing.Number(frame, "width"), FigureDrawing.Number(frame, "height"));
        var centre = new Vector2(FigureDrawing.Number(frame, "x") + size.X / 2, -FigureDrawing.Number(frame, "y") - size.Y / 2);
        var names = bake.Files("art", "*.svg").Select(art => art.Name).Where(art => FileSystemName.MatchesSimpleExpression(pattern, art)).ToList();
        if (names.Count == 0)
            throw figure.File.Error(group, $"No picture fits \"{pattern}\"");
        var joint = Joints.Find(joint => joint.Name == Slots[slot].Bone)!;
        return names.Select(name => new SkinPicture(slot, name[pattern.IndexOf('*')..], name, centre - joint.Place, size));
    }

    /// <summary>A garment's skin, or null when it is for another figure. It hangs over the skin of a kind.</summary>
    public SkinPictures? Dress(FigureDrawing garment)
    {
        if (garment.Wearer != figure.Name)
            return null;
        var crowns = Slots.Where(slot => slot.Name.StartsWith("crown")).Select(slot => new SkinPicture(SlotIndex(slot.Name), "crown", ""));
        var pictures = new List<SkinPicture>();
        foreach (var part in garment.Groups)
        {
            var (slot, variant) = NamesOf(part);
            if (SlotIndex(slot) < 0)
                throw garment.File.Error(part, $"The figure has no slot \"{slot}\"{Nearest.Of(slot, Slots.Select(known => known.Name))}");
            foreach (var (side, seen) in SidesOf(slot, variant != "" ? variant : slot, part))
                pictures.Add(Add($"clothes/{garment.Name}", $"{folder.Name}-clothes", slot, side, figure.PictureOf(seen, garment.Defs)));
            // A hat hides what grows on top of the head.
            if (slot == "hat")
                pictures.AddRange(crowns);
        }
        return new(garment.Skin, WithBacks(pictures));
    }

    SkinPicture Add(string skin, string page, string slot, string attachment, string svg)
    {
        var picture = $"{figure.Name}/{skin}/{slot}/{attachment}";
        bake.AddPicture(picture, svg, new() { Page = page, Scale = Scale });
        return new(SlotIndex(slot), attachment, picture);
    }
}
