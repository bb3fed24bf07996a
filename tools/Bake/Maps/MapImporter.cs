using System.Numerics;

namespace Zindlewood.Bake.Maps;

/// <summary>
/// Turns each map, a drawing of a place seen from above, into its ground, its walls, its scenery and its named places.
/// grounds.txt and scenery.txt say what the drawings' kinds stand for; NAME.txt lists the places that the game asks for.
/// </summary>
public sealed class MapImporter : Importer
{
    public const float PixelsPerUnit = 20;

    public override void Import(Baker bake)
    {
        var maps = SideBySide.Make(bake.Files("maps", "*.svg"), file => new MapDrawing(file));
        if (maps.Count == 0)
            return;
        var texts = bake.Files("maps", "*.txt").ToDictionary(file => file.Name);
        var grounds = new Sheet(texts["grounds"], GroundPainter.Words);
        var scenery = new Sheet(texts["scenery"], SceneryList.Words);
        scenery.CheckOrder();
        var (painter, list) = (new GroundPainter(bake, grounds), new SceneryList(bake, scenery));
        Parallel.ForEach(maps, map =>
        {
            if (!texts.TryGetValue(map.File.Name, out var names))
                throw new ContentError(map.File.Path, 1, $"{map.File.Name}.txt is missing; it lists the places that the game asks this map for");
            PlaceList.Check(map, names);
            bake.Write($"maps/{map.File.Name}", writer =>
            {
                painter.Write(writer, map);
                WriteWalls(writer, painter.FeetOf(map));
                list.Write(writer, map);
                PlaceList.Write(writer, map);
            });
        });
        grounds.CheckNames(maps.SelectMany(map => map["ground"]).Select(shape => shape.Name).ToHashSet());
    }

    static void WriteWalls(BinaryWriter writer, SkiaSharp.SKPath feet)
    {
        // Map pixels by which a wall may stray from the drawn line: feet need fewer corners than eyes do.
        const float Error = 3;
        var lines = Outline.Flatten(feet, Error);
        writer.Write(lines.Count);
        foreach (var line in lines)
            Write(writer, line);
    }

    /// <summary>Points of the map as the world's x and z.</summary>
    internal static void Write(BinaryWriter writer, IReadOnlyCollection<Vector2> points)
    {
        writer.Write(points.Count);
        foreach (var point in points)
            Write(writer, point);
    }

    internal static void Write(BinaryWriter writer, Vector2 point)
    {
        writer.Write(point.X / PixelsPerUnit);
        writer.Write(-point.Y / PixelsPerUnit);
    }
}
