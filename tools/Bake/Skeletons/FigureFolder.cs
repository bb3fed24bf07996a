using System.Xml.Linq;

namespace Zindlewood.Bake;

/// <summary>
/// Figures that come in the same kinds, choose from the same features and wear the same clothes. All files are read
/// together, since a misspelt word is found only by looking for it in the other files.
/// </summary>
sealed class FigureFolder
{
    const string Part = "slot:*", Variant = "*/*";

    public FigureFolder(string name, ILookup<string, SourceFile> drawings, SourceFile? table)
    {
        Name = name;
        Figures = Read(drawings[name]);
        Features = Read(drawings[name + "/features"]);
        Clothes = Read(drawings[name + "/clothes"]);
        Kinds = table is null ? [] : Kind.ReadAll(table);
        Colours = Figures.Concat(Features).SelectMany(drawing => Kind.ColoursIn(drawing.File.Text)).ToHashSet();
        Variants = Features.SelectMany(feature => feature.Groups).Select(group => FigureDrawing.Id(group).Split('/')).ToLookup(words => words[0], words => words[^1]);
        Check();
    }

    public string Name { get; }
    public List<FigureDrawing> Figures { get; }
    public List<FigureDrawing> Features { get; }
    public List<FigureDrawing> Clothes { get; }
    public List<Kind> Kinds { get; }

    /// <summary>The colours that the drawings leave to the kinds.</summary>
    public IReadOnlySet<string> Colours { get; }

    /// <summary>What there is to choose from for each feature.</summary>
    public ILookup<string, string> Variants { get; }

    void Check()
    {
        var colours = Kinds.SelectMany(kind => kind.Colours.Keys).ToHashSet();
        foreach (var figure in Figures)
        {
            figure.Check(Part, [], colours);
            figure.Groups.ForEach(group => CheckFeature(figure, group));
        }
        foreach (var feature in Features)
            feature.Check(Variant, [.. Features, .. Figures], colours);
        foreach (var garment in Clothes)
        {
            garment.Check(Part, [], []);
            if (!Figures.Exists(figure => figure.Name == garment.Wearer))
                throw new ContentError(garment.File, "data-figure", $"There is no figure \"{garment.Wearer}\"{Nearest.Of(garment.Wearer, Figures.Select(figure => figure.Name))}");
        }
        Kinds.ForEach(kind => kind.Check(this));
    }

    void CheckFeature(FigureDrawing figure, XElement group)
    {
        if ((string?)group.Attribute("data-feature") is not { } feature)
            return;
        if (!Variants.Contains(feature))
            throw figure.File.Error(group, $"There is no feature \"{feature}\"{Nearest.Of(feature, Variants.Select(known => known.Key))}");
        if ((string?)group.Attribute("data-default") is { } usual && !Variants[feature].Contains(usual))
            throw figure.File.Error(group, $"There is no {feature} \"{usual}\"{Nearest.Of(usual, Variants[feature])}");
    }

    static List<FigureDrawing> Read(IEnumerable<SourceFile> files) => SideBySide.Make(files, file => new FigureDrawing(file));
}
