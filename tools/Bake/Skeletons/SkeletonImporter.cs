namespace Zindlewood.Bake;

/// <summary>
/// Figures with joints. Those in a folder come in every kind of its table and wear what is in its "clothes"; the others are
/// drawn as they are. Each figure's movements stand in a file of the same name that ends in ".anim".
/// </summary>
public sealed class SkeletonImporter : Importer
{
    public override void Import(Baker bake)
    {
        var drawings = bake.Files("skeletons", "*.svg").ToLookup(FolderOf);
        var tables = bake.Files("skeletons", "kinds.json").ToDictionary(FolderOf);
        var movements = bake.Files("skeletons", "*.anim").ToDictionary(file => file.Name);
        var events = bake.Files("skeletons", "events.txt").SelectMany(file => new Sheet(file).Lines).Select(line => line.Name).ToHashSet();
        CheckPlaces(drawings, movements.Values);
        Parallel.ForEach(drawings.Select(folder => folder.Key).Where(name => !name.Contains('/')), name =>
        {
            var folder = new FigureFolder(name, drawings, tables.GetValueOrDefault(name));
            Parallel.ForEach(folder.Figures, figure => Import(bake, folder, figure, movements.GetValueOrDefault(figure.File.Name), events));
        });
    }

    /// <summary>Stops the build at a folder that no figure looks into, and at movements without a figure.</summary>
    static void CheckPlaces(ILookup<string, SourceFile> drawings, IEnumerable<SourceFile> movements)
    {
        string[] inner = ["features", "clothes"];
        foreach (var folder in drawings.Where(folder => folder.Key.Contains('/')))
            if (Path.GetFileName(folder.Key) is var name && !inner.Contains(name))
                throw new ContentError(folder.First().Path, 1, $"No figure looks into a folder \"{name}\"{Nearest.Of(name, inner)}");
        var figures = drawings.SelectMany(folder => folder).Select(file => file.Name).ToHashSet();
        if (movements.FirstOrDefault(file => !figures.Contains(file.Name)) is { } stray)
            throw new ContentError(stray.Path, 1, $"There is no figure \"{stray.Name}\"{Nearest.Of(stray.Name, figures)}");
    }

    static string FolderOf(SourceFile file) => Path.GetDirectoryName(file.Name)!.Replace('\\', '/');

    static void Import(Baker bake, FigureFolder folder, FigureDrawing drawing, SourceFile? movements, IReadOnlyCollection<string> events)
    {
        var figure = new FigureBaker(bake, folder, drawing);
        var skins = SideBySide.Make(folder.Kinds, figure.Draw);
        skins.Add(figure.DrawShared());
        skins.AddRange(SideBySide.Make(folder.Clothes, figure.Dress).OfType<SkinPictures>());
        figure.DrawIcon();

        var pictures = skins.SelectMany(skin => skin.Pictures).Select(entry => (entry.Slot, entry.Attachment)).ToHashSet();
        var animations = movements is null ? [] : new AnimationText(movements, figure.Joints, figure.Slots, pictures, events).Read();
        bake.Write($"skeletons/{drawing.Name}", writer => new SkeletonWriter(writer, figure.Joints, figure.Slots).Write(drawing.Sheet, skins, animations));
    }
}
