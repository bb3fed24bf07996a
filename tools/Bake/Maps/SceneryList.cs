using System.Numerics;

namespace Zindlewood.Bake.Maps;

/// <summary>What grows and stands on a map. A circle is a thing seen from above; one unit of radius shows it at its own size.</summary>
sealed class SceneryList(Baker bake, Sheet sheet)
{
    public static readonly string[] Words = ["picture", "solid", "shadow", "shade", "sway", "flat"];

    readonly HashSet<string> pictures = [.. bake.Files("art", "*.svg").Select(file => file.Name)];

    public void Write(BinaryWriter writer, MapDrawing map)
    {
        var things = map["scenery"];
        writer.Write(things.Count);
        foreach (var thing in things)
        {
            var kind = sheet.Find(thing.Name)
                ?? throw new ContentError(map.File.Path, thing.Line, $"There is no scenery \"{thing.Name}\"{Nearest.Of(thing.Name, sheet.Lines.Select(line => line.Name))}");
            var picture = kind.Text("picture");
            if (!pictures.Contains(picture))
                throw kind.Error($"There is no picture \"{picture}\"{Nearest.Of(picture, pictures)}");
            writer.Write(thing.Name);
            writer.Write(picture);
            MapImporter.Write(writer, thing.Centre);
            writer.Write(thing.Radius / MapImporter.PixelsPerUnit);
            writer.Write(kind.Float("solid"));
            writer.Write(kind.Float("shadow", 1));
            writer.Write(kind.Text("shade", "1f4a2a"));
            writer.Write(kind.Float("sway"));
            writer.Write(kind.Has("flat"));
        }
    }
}
