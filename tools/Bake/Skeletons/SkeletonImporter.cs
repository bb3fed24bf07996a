namespace Zindlewood.Bake;

/// <summary>
/// Figures with joints. Those in a folder come in every kind of its table and wear what is in its "clothes"; the others are
/// drawn as they are. Each figure's movements stand in a file of the same name that ends in ".anim".
/// </summary>
public sealed class SkeletonImporter : Importer
{
    public override void Import(Baker bake)
    {
        var files = bake.Files("skeletons", "*.svg").ToLookup(file => file.Name.Contains('/') ? Path.GetDirectoryName(file.Name)! : "");
        var tables = bake.Files("skeletons", "kinds.json").ToDictionary(table => Path.GetDirectoryName(table.Name)!, Kind.ReadAll);
        Parallel.ForEach(files.Where(folder => !folder.Key.Contains('/')), folder =>
            Parallel.ForEach(folder, file =>
                Import(bake, file, tables.GetValueOrDefault(folder.Key, []), [.. files[folder.Key + "/features"]], files[folder.Key + "/clothes"])));
    }

    static void Import(Baker bake, SourceFile file, List<Kind> kinds, List<SourceFile> features, IEnumerable<SourceFile> clothes)
    {
        var figure = new FigureBaker(bake, file, kinds, features);
        var skins = kinds.AsParallel().Select(figure.Draw).ToList();
        skins.Add(figure.DrawShared());
        skins.AddRange(clothes.AsParallel().Select(figure.Dress).OfType<SkinPictures>());

        var movements = bake.Files("skeletons", "*.anim").FirstOrDefault(anim => anim.Name == file.Name);
        var pictures = skins.SelectMany(skin => skin.Pictures).Select(entry => (entry.Slot, entry.Attachment)).ToHashSet();
        var animations = movements is null ? [] : AnimationText.Read(movements, figure.Joints, figure.Slots, pictures);
        bake.Write($"skeletons/{figure.Name}", writer => new SkeletonWriter(writer, figure.Joints, figure.Slots).Write(figure.Sheet, skins, animations));
    }
}
