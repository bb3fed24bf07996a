namespace Zindlewood.Bake;

/// <summary>Reads a text that lists what a player may choose, a line each. A price is a number of diamonds, or "ad".</summary>
public abstract class OfferImporter(string folder, string list, params string[] words) : Importer
{
    const string Ad = "ad";

    public sealed override void Import(Baker bake)
    {
        foreach (var file in bake.Files(folder, list + ".txt"))
        {
            var sheet = new Sheet(file, ["price=", .. words]);
            sheet.CheckOrder();
            foreach (var line in sheet.Lines)
                Check(bake, line);
            bake.Write(list, writer =>
            {
                writer.Write(sheet.Lines.Count);
                foreach (var line in sheet.Lines)
                    Write(writer, line);
            });
        }
    }

    /// <summary>Stops the build at a line that offers nothing.</summary>
    private protected abstract void Check(Baker bake, SheetLine line);
    private protected abstract void Write(BinaryWriter writer, SheetLine line);

    private protected static void WritePrice(BinaryWriter writer, SheetLine line)
    {
        var isAd = line.Text("price") == Ad;
        writer.Write(isAd ? 0 : (int)line.Float("price"));
        writer.Write(isAd);
    }
}
