namespace Zindlewood.Bake;

/// <summary>
/// traits.txt lists what a player may choose for a friend. A line is called like its picture, which begins with the kind
/// of trait; a line with a capital letter is itself a name to give.
/// </summary>
public sealed class TraitImporter : Importer
{
    const string Symbol = "symbol", Companion = "companion", Colour = "colour", Ad = "ad", Many = "many";

    static readonly string[] Words = ["price=", "skeleton=", "paint="];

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
        var kind = line.Name.Split('-')[0];
        if (kind is not (Symbol or Companion or Colour))
            throw line.Error($"There is no kind of trait \"{kind}\"{Nearest.Of(kind, [Symbol, Companion, Colour])}");
        bake.DemandPicture(line, "traits/" + line.Name);
        if (kind == Companion)
            bake.DemandFigure(line, line.Text("skeleton"));
        if (kind == Colour && line.Text("paint") != Many)
            line.Colour("paint", "");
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
        writer.Write(isMany ? "ffffff" : line.Text("paint"));
    }
}
