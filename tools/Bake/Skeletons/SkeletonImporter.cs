namespace Zindlewood.Bake;

/// <summary>
/// Figures with joints. Those in "creatures" come in every kind of the table, and wear what is in "clothes"; the others
/// are drawn as they are. Each figure's movements stand in a file of the same name that ends in ".anim".
/// </summary>
public sealed class SkeletonImporter : Importer
{
    public override void Import(Baker bake)
    {
        var files = bake.Files("skeletons", "*.svg").ToList();
        var kinds = bake.Files("skeletons", "kinds.json").Select(Kind.ReadAll).FirstOrDefault([]);
        var features = files.Where(file => file.Name.Contains("/features/")).ToList();
        var clothes = files.Where(file => file.Name.Contains("/clothes/")).ToList();
        Parallel.ForEach(files.Except(features).Except(clothes), file =>
            Import(bake, file, file.Name.Contains('/') ? kinds : [], features, clothes));
    }

    static void Import(Baker bake, SourceFile file, List<Kind> kinds, List<SourceFile> features, List<SourceFile> clothes)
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
