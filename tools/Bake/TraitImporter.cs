namespace Zindlewood.Bake;

/// <summary>
/// traits.txt lists what a player may choose for a friend. A line is called like its picture, which begins with the kind
/// of trait; a line with a capital letter is itself a name to give.
/// </summary>
public sealed class TraitImporter() : OfferImporter("art", "traits", "skeleton=", "paint=")
{
    const string Symbol = "symbol", Companion = "companion", Colour = "colour", Many = "many";

    private protected override void Check(Baker bake, SheetLine line)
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

    private protected override void Write(BinaryWriter writer, SheetLine line)
    {
        writer.Write(line.Name);
        WritePrice(writer, line);
        writer.Write(line.Text("skeleton"));
        var isMany = line.Text("paint") == Many;
        writer.Write(isMany);
        writer.Write(isMany ? "ffffff" : line.Text("paint"));
    }
}
