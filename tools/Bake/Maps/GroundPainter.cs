using System.Buffers.Binary;
using SkiaSharp;

namespace Zindlewood.Bake.Maps;

/// <summary>Paints a map's ground shapes as grounds.txt says: line by line, from the sea bed up.</summary>
sealed class GroundPainter(Baker bake, Sheet sheet)
{
    public static readonly string[] Words = ["colour=", "picture=", "size=", "turn", "grow=", "round=", "down=", "scallops=", "wobble=", "soft=", "band=", "wash=", "feet"];

    /// <summary>The greatest distance between two points of an edge that moves with the waves, in map pixels. It can bend only at its points.</summary>
    const float PointsOfWaves = 25;

    public void Write(BinaryWriter writer, MapDrawing map)
    {
        foreach (var shape in map["ground"])
            _ = map.KindOf(shape, sheet, "ground");
        var layers = sheet.Lines.Where(line => !line.Has("feet") && map["ground"].Any(shape => line.Fits(shape.Name))).ToList();
        var shapes = new SKPath[layers.Count];
        Parallel.For(0, layers.Count, i => shapes[i] = Outline.Straighten(ShapeOf(layers[i], map)));
        var (covers, land) = CoversOf(layers, map);
        var cut = new List<GroundCell>[layers.Count];
        Parallel.For(0, layers.Count, i =>
        {
            var above = Enumerable.Range(i + 1, layers.Count - i - 1).Where(j => Covers(layers[j])).Select(j => shapes[j]).ToList();
            var seen = layers[i].Has("band") ? new() : Outline.Without(shapes[i], covers[i]);
            // The fill must end exactly where its fading edge begins, so the corners stay what they are from here on.
            var edges = Outline.Flatten(shapes[i], 0);
            if (layers[i].Has("wash"))
                edges = edges.ConvertAll(contour => Outline.Divide(contour, PointsOfWaves));
            cut[i] = GroundCutter.Cut(Outline.Flatten(seen, 0), edges, point => layers[i].Has("band") || !above.Exists(shape => shape.Contains(point.X, point.Y)), overlap: Covers(layers[i]));
        });
        writer.Write(cut.Length);
        for (var i = 0; i < cut.Length; i++)
            Write(writer, layers[i], cut[i]);
        WriteSea(writer, land);
    }

    /// <summary>Writes the sea around the land, and leaves the water under the land out, since water takes long to paint.</summary>
    static void WriteSea(BinaryWriter writer, SKPath land)
    {
        const float Margin = 10 * MapImporter.PixelsPerUnit;
        var bounds = land.Bounds;
        bounds.Inflate(Margin, Margin);
        using var builder = new SKPathBuilder();
        builder.AddRect(bounds);
        var all = builder.Detach();
        var sea = Outline.Without(all, land);
        var cells = GroundCutter.Cut(Outline.Flatten(sea, 0), [], static _ => true, overlap: true);
        MapImporter.Write(writer, [new(bounds.Left, bounds.Bottom), new(bounds.Right, bounds.Top)]);
        MapImporter.Write(writer, [.. cells.SelectMany(cell => cell.Quads)]);
    }

    static bool Covers(SheetLine layer) => Alpha(layer) == 255 && !layer.Has("band") && !layer.Has("soft");

    /// <summary>For each layer, what surely hides it: the layers above without the fine work on their edges. All of them together hide the sea.</summary>
    static (SKPath[] OfLayers, SKPath OfSea) CoversOf(List<SheetLine> layers, MapDrawing map)
    {
        // The edge of what hides the layers below is hidden itself, so a rough one will do.
        const float Margin = .5f * MapImporter.PixelsPerUnit, Error = .4f * Margin;
        var covers = new SKPath[layers.Count];
        var cover = new SKPath();
        for (var i = layers.Count - 1; i >= 0; i--)
        {
            covers[i] = Outline.Straighten(cover, Error);
            if (Covers(layers[i]))
                cover = Outline.Join([cover, PlainShapeOf(layers[i], map, -Margin)]);
        }
        return (covers, Outline.Straighten(cover, Error));
    }

    static SKPath ShapeOf(SheetLine line, MapDrawing map)
    {
        var shape = PlainShapeOf(line, map);
        if (line.Has("wobble"))
            shape = Outline.Wobble(shape, line.Float("wobble") * MapImporter.PixelsPerUnit);
        return line.Has("scallops") ? Outline.Scallop(shape, line.Float("scallops") * MapImporter.PixelsPerUnit) : shape;
    }

    /// <summary>All shapes of the line's kind in one, grown and moved, without the finer work on the edge.</summary>
    static SKPath PlainShapeOf(SheetLine line, MapDrawing map, float grow = 0)
    {
        var shape = Outline.Join(map["ground"].Where(shape => line.Fits(shape.Name)).Select(shape => shape.Outline));
        // A bay closes when the shape grows, and stays closed where it was too narrow for a circle of that size.
        var round = line.Float("round") * MapImporter.PixelsPerUnit;
        shape = Outline.Grow(shape, line.Float("grow") * MapImporter.PixelsPerUnit + grow + round);
        shape = Outline.Grow(shape, -round);
        return Outline.Move(shape, line.Float("down") * MapImporter.PixelsPerUnit);
    }

    /// <summary>The ground that can be walked on: the shapes of all lines with "feet", without the walls.</summary>
    public SKPath FeetOf(MapDrawing map)
    {
        var open = Outline.Join(sheet.Lines.Where(line => line.Has("feet")).Select(line => ShapeOf(line, map)));
        return open.Op(Outline.Join(map["walls"].Select(wall => wall.Outline)), SKPathOp.Difference) ?? open;
    }

    /// <summary>Red is the lowest byte.</summary>
    static uint Colour(SheetLine line) => BinaryPrimitives.ReverseEndianness(Convert.ToUInt32(line.Colour("colour", "ffffff").PadRight(8, 'f'), 16));

    static uint Alpha(SheetLine line) => Colour(line) >> 24;

    void Write(BinaryWriter writer, SheetLine line, List<GroundCell> cells)
    {
        writer.Write(line.Has("picture") ? bake.PictureIn(line) : "");
        writer.Write(Colour(line));
        writer.Write(line.Float("size", 1));
        writer.Write(line.Has("turn"));
        writer.Write(line.Float("soft"));
        writer.Write(line.Float("band"));
        writer.Write(line.Float("wash"));
        writer.Write(cells.Count);
        foreach (var cell in cells)
        {
            MapImporter.Write(writer, cell.Quads);
            writer.Write(cell.Edges.Count);
            for (var i = 0; i < cell.Edges.Count; i++)
            {
                // Of each four, the last two are directions, which keep their length.
                var scale = i % 4 < 2 ? 1f / MapImporter.PixelsPerUnit : 1;
                writer.Write(cell.Edges[i].X * scale);
                writer.Write(-cell.Edges[i].Y * scale);
            }
        }
    }
}
