/*
 * Checks each garment line against its picture and its drawn figure, then writes name, category,
 * type and price in that fixed order, on which a reader depends.
 */
namespace Zindlewood.Bake;

/// <summary>wardrobe.txt lists the garments that a player can choose, shelf by shelf.</summary>
public sealed class WardrobeImporter() : OfferImporter("skeletons", "wardrobe", "category=", "type=", "parts=")
{
    private protected override void Check(Baker bake, SheetLine line)
    {
        bake.DemandPicture(line, "clothes/" + line.Name);
        var garment = new FigureDrawing(bake.Files("skeletons", line.Name + ".svg").FirstOrDefault() ?? throw line.Error($"Nobody has drawn \"{line.Name}\" to wear"));
        var parts = garment.Groups.ConvertAll(FigureDrawing.Id);
        // Parts are written without their prefix: "hat" needs a group with the id "slot:hat". The
        // first one that is missing stops the build.
        if (line.Text("parts").Split(',').FirstOrDefault(part => !parts.Contains("slot:" + part)) is { } missing)
            throw line.Error($"\"{line.Name}\" has no part \"{missing}\"{Nearest.Of("slot:" + missing, parts)}");
    }

    private protected override void Write(BinaryWriter writer, SheetLine line)
    {
        writer.Write(line.Name);
        writer.Write(line.Text("category"));
        writer.Write(line.Text("type"));
        WritePrice(writer, line);
    }
}
