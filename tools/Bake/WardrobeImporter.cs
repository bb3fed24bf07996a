namespace Zindlewood.Bake;

/// <summary>wardrobe.txt lists the garments that a player can choose, shelf by shelf.</summary>
public sealed class WardrobeImporter : Importer
{
    const string Ad = "ad";

    static readonly string[] Words = ["category=", "type=", "price=", "parts="];

    public override void Import(Baker bake)
    {
        foreach (var file in bake.Files("skeletons", "wardrobe.txt"))
        {
            var sheet = new Sheet(file, Words);
            sheet.CheckOrder();
            foreach (var line in sheet.Lines)
                Check(bake, line);
            bake.Write("wardrobe", writer =>
            {
                writer.Write(sheet.Lines.Count);
                foreach (var line in sheet.Lines)
                    Write(writer, line);
            });
        }
    }

    static void Check(Baker bake, SheetLine line)
    {
        bake.DemandPicture(line, "clothes/" + line.Name);
        var garment = new FigureDrawing(bake.Files("skeletons", line.Name + ".svg").FirstOrDefault() ?? throw line.Error($"Nobody has drawn \"{line.Name}\" to wear"));
        var parts = garment.Groups.ConvertAll(FigureDrawing.Id);
        if (line.Text("parts").Split(',').FirstOrDefault(part => !parts.Contains("slot:" + part)) is { } missing)
            throw line.Error($"\"{line.Name}\" has no part \"{missing}\"{Nearest.Of("slot:" + missing, parts)}");
    }

    static void Write(BinaryWriter writer, SheetLine line)
    {
        var isAd = line.Text("price") == Ad;
        writer.Write(line.Name);
        writer.Write(line.Text("category"));
        writer.Write(line.Text("type"));
        writer.Write(isAd ? 0 : (int)line.Float("price"));
        writer.Write(isAd);
    }
}
