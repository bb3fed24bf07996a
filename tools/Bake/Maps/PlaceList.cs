/*
 * Holds a map's named places against the text that asks for them, then writes them into the map's
 * file. Check turns the text into names, in which * may stand for anything, and stops at a name
 * that only one side has. MapImporter calls it before Write, which tests nothing again.
 */
using System.IO.Enumeration;
using System.Numerics;

namespace Zindlewood.Bake.Maps;

/// <summary>The named places of a map, checked against what the game asks for.</summary>
static class PlaceList
{
    public static void Check(MapDrawing map, SourceFile names)
    {
        var asked = Read(names);
        var drawn = new HashSet<string>();
        foreach (var place in map["places"])
        {
            if (!drawn.Add(place.Name))
                throw new ContentError(map.File.Path, place.Line, $"There are two places named \"{place.Name}\"");
            // The asked name is the pattern and case doesn't count: "house-*" lets in House-2.
            if (!asked.Exists(name => FileSystemName.MatchesSimpleExpression(name, place.Name)))
                throw new ContentError(map.File.Path, place.Line, $"Nobody asks for the place \"{place.Name}\"{Nearest.Of(place.Name, asked.Except(map["places"].Select(other => other.Name)))}; see {Path.GetFileName(names.Path)}");
        }
        // A pattern too needs at least one drawn place, so "house *" fails on a map without
        // houses.
        if (asked.Find(name => !drawn.Any(place => FileSystemName.MatchesSimpleExpression(name, place))) is { } missing)
            throw new ContentError(names, missing.Split('-')[0], $"{Path.GetFileName(map.File.Path)} has no place \"{missing}\"{Nearest.Of(missing, drawn)}");
    }

    /// <summary>Each line names a place, or a row of them: "hatch 1-16" stands for hatch-1 to hatch-16, "house *" for as many as are drawn.</summary>
    static List<string> Read(SourceFile file)
    {
        var names = new List<string>();
        foreach (var line in file.Text.Split('\n'))
        {
            // Trimming also drops a carriage return; a blank line or a mere remark leaves no words
            // and adds nothing.
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 1)
                names.Add(words[0]);
            // "hatch 1-3 9" gives hatch-1, hatch-2, hatch-3 and hatch-9; a falling "3-1" is no row
            // and gives hatch-3-1.
            foreach (var word in words.Skip(1))
                if (word.Split('-') is [var first, var last] && int.TryParse(first, out var from) && int.TryParse(last, out var to) && from <= to)
                    names.AddRange(Enumerable.Range(from, to - from + 1).Select(number => $"{words[0]}-{number}"));
                else
                    names.Add($"{words[0]}-{word}");
        }
        return names;
    }

    public static void Write(BinaryWriter writer, MapDrawing map)
    {
        var places = map["places"];
        writer.Write(places.Count);
        foreach (var place in places)
        {
            writer.Write(place.Name);
            MapImporter.Write(writer, place.Centre);
            var bounds = place.Outline.Bounds;
            writer.Write(bounds.Width / MapImporter.PixelsPerUnit);
            writer.Write(bounds.Height / MapImporter.PixelsPerUnit);
            // MapDrawing makes no ribbon of a line among the places, so these are the drawn line's
            // own ends.
            MapImporter.Write(writer, Vector(place.Outline[0]));
            MapImporter.Write(writer, Vector(place.Outline.LastPoint));
        }
    }

    static Vector2 Vector(SkiaSharp.SKPoint point) => new(point.X, point.Y);
}
