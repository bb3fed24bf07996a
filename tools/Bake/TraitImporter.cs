namespace Zindlewood.Bake;

/// <summary>
/// traits.txt lists what a player may choose for a friend. A line's name begins with its kind and is that of its picture;
/// names to give stand there as they are, with a capital letter.
/// </summary>
public sealed class TraitImporter : Importer
{
    const string Ad = "ad", Many = "many";

    static readonly string[] Words = ["price=", "skeleton=", "paint="];
    static readonly string[] Kinds = ["symbol-", "companion-", "colour-"];

    public override void Import(Baker bake)
    {
        foreach (var file in bake.Files("art", "traits.txt"))
        {
            var sheet = new Sheet(file, Words);
            sheet.CheckOrder();
            foreach (var line in sheet.Lines)
                Check(bake, line);
            bake.Write("traits", writer =>
            {
                writer.Write(sheet.Lines.Count);
                foreach (var line in sheet.Lines)
                    Write(writer, line);
            });
        }
    }

    static void Check(Baker bake, SheetLine line)
    {
        if (char.IsUpper(line.Name[0]))
            return;
        if (!Kinds.Any(line.Name.StartsWith))
            throw line.Error($"\"{line.Name}\" is neither a name nor a {string.Join("…, ", Kinds)}…");
        bake.DemandPicture(line, "traits/" + line.Name);
        if (line.Has("skeleton"))
            bake.DemandFigure(line, line.Text("skeleton"));
    }

    static void Write(BinaryWriter writer, SheetLine line)
    {
        var isAd = line.Text("price") == Ad;
        writer.Write(line.Name);
        writer.Write(isAd ? 0 : (int)line.Float("price"));
        writer.Write(isAd);
        writer.Write(line.Text("skeleton"));
        var isMany = line.Text("paint") == Many;
        writer.Write(isMany);
        writer.Write(isMany ? "ffffff" : line.Colour("paint", "ffffff"));
    }
}
