/*
 * Import cuts each sheet into buildings, Check tests a building against the pictures, figure and
 * batches it relies on, and only then does Write pack it into an entry of its own. A mistake is
 * thrown as an error made from the sheet line where it was found, which ends the import. Check and
 * Write both take a part's places from PlacesOf, so the names tested are the names written.
 */
namespace Zindlewood.Bake;

/// <summary>
/// buildings.txt tells how each building is put together. A line with "island" begins a building, and each line after it is
/// one of its parts.
/// </summary>
public sealed class BuildingImporter : Importer
{
    /// <summary>
    /// The first three are read from a building's first line, the others from its parts.
    /// </summary>
    static readonly string[] Words = ["island=", "zoom=", "focus=", "batch=", "x=", "y=", "layer=", "lies=", "height=", "turn=", "pole", "light=", "fits="];

    public override void Import(Baker bake)
    {
        foreach (var file in bake.Files("art", "buildings.txt"))
        {
            var lines = new Sheet(file, Words).Lines;
            for (var i = 0; i < lines.Count; i++)
            {
                var building = lines[i];
                if (!building.Has("island"))
                    throw building.Error($"\"{building.Name}\" belongs to no building; its first line needs an \"island\"");
                var parts = lines.Skip(i + 1).TakeWhile(static line => !line.Has("island")).ToList();
                i += parts.Count;
                Check(bake, building, parts);
                bake.Write($"buildings/{building.Name}", writer => Write(writer, building, parts));
            }
        }
    }

    static void Check(Baker bake, SheetLine building, List<SheetLine> parts)
    {
        if (parts.Count == 0)
            throw building.Error($"\"{building.Name}\" has no parts");
        bake.DemandPicture(building, $"buildings/{building.Name}-base");
        bake.DemandPicture(building, $"buildings/{building.Name}-waiting");
        bake.DemandFigure(building, $"building-{building.Name}");
        foreach (var part in parts)
        {
            bake.DemandPicture(part, $"buildings/{building.Name}-{part.Name}");
            bake.DemandPicture(part, $"buildings/{building.Name}-{part.Name}-place");
            // Batches start at 1 and have no gaps: a part in batch 1 needs nothing before it, but
            // one in batch 3 demands some part in batch 2.
            var before = part.Float("batch") - 1;
            if (before != 0 && !parts.Exists(other => other.Float("batch") == before))
                throw part.Error($"Nothing is in the batch before \"{part.Name}\"");
            var batch = parts.FindAll(other => other.Float("batch") == part.Float("batch")).ConvertAll(static other => other.Name);
            if (PlacesOf(part).FirstOrDefault(place => !batch.Contains(place)) is { } unknown)
                throw part.Error($"The batch has no place \"{unknown}\"{Nearest.Of(unknown, batch)}");
        }
    }

    /// <summary>
    /// Without "fits" a part has one place, its own name, which Check finds in its batch;
    /// "fits=a,b" gives two.
    /// </summary>
    static string[] PlacesOf(SheetLine part) => part.Text("fits", part.Name).Split(',');

    /// <summary>
    /// Nothing in the packed data names a value, so a reader depends on this order and these types,
    /// with each count ahead of its list.
    /// </summary>
    static void Write(BinaryWriter writer, SheetLine building, List<SheetLine> parts)
    {
        writer.Write(building.Float("zoom", 1));
        writer.Write(building.Float("focus"));
        writer.Write(parts.Count);
        foreach (var part in parts)
        {
            writer.Write(part.Name);
            writer.Write((int)part.Float("batch"));
            writer.Write(part.Float("x"));
            writer.Write(part.Float("y"));
            writer.Write((int)part.Float("layer"));
            writer.Write(part.Pair("lies", default));
            writer.Write(part.Float("height"));
            writer.Write(part.Float("turn"));
            writer.Write(part.Has("pole"));
            writer.Write(part.Float("light"));
            var places = PlacesOf(part);
            writer.Write(places.Length);
            foreach (var place in places)
                writer.Write(place);
        }
    }
}
