/*
 * Import reads a file's glyphs, draws those that have a way in parallel, and then writes one entry
 * with measures, glyphs and kerning. Draw flattens the way into short lines and stores in each
 * pixel the distance to the nearest one. The picture and the written entry belong together through
 * Reach and CornerOf: a change to either alters both what is drawn and where it is placed.
 */
using System.Numerics;
using System.Text.Json;
using SkiaSharp;

namespace Zindlewood.Bake;

/// <summary>
/// Letters are the way of a pen. What is baked is the distance to that way, so one small picture of a letter gives every
/// weight and outline at any size.
/// </summary>
public sealed class LettersImporter : Importer
{
    /// <summary>Letter units for one pixel of the picture; an em has 1000.</summary>
    const float UnitsPerPixel = 13;

    /// <summary>The farthest distance that is told apart, in letter units; half of the widest stroke.</summary>
    const float Reach = 200;

    public override void Import(Baker bake)
    {
        foreach (var file in bake.Files("letters", "*.json"))
        {
            var text = new JsonText(file);
            // The list is made at once, so a badly formed glyph stops the import before any
            // picture of this file is drawn.
            var glyphs = text.Members(text.Member(text.Root, "glyphs")).Select(glyph =>
                new Glyph(glyph.Name, text.Text(text.Member(glyph.Value, "d")), text.Number(text.Member(glyph.Value, "w")))).ToList();
            // A glyph with an empty way gets no picture, but Write still lists it with its width
            // and a corner of zero.
            Parallel.ForEach(glyphs.Where(glyph => glyph.Way != ""), glyph =>
            {
                // The text holds what the glyph and the constants give to the pixels. The glyph's
                // name is left out, since Draw needs it only for its error.
                var drawing = bake.Draw("letter", $"{UnitsPerPixel}|{Reach}|{glyph.Way}", () => Draw(glyph, file));
                bake.AddDrawing($"{file.Name}/{glyph.Name}", drawing, new() { Page = "letters", Scale = 1 / UnitsPerPixel });
            });
            // Comes after the drawing, where an unreadable way is reported with its place; Write
            // parses the same ways again for their corners.
            bake.Write($"letters/{file.Name}", writer => Write(writer, text, glyphs));
        }
    }

    /// <summary>A letter: the way of the pen, and the letter's width.</summary>
    readonly record struct Glyph(string Name, string Way, float Width);

    static void Write(BinaryWriter writer, JsonText text, List<Glyph> glyphs)
    {
        var missing = text.Member(text.Root, "missing");
        CheckLetters(text, missing, text.Text(missing), glyphs);
        writer.Write(text.Number(text.Member(text.Root, "lineHeight")));
        writer.Write(text.Number(text.Member(text.Root, "capHeight")));
        writer.Write(Reach);
        writer.Write(text.Text(missing));
        writer.Write(glyphs.Count);
        foreach (var glyph in glyphs)
        {
            writer.Write(glyph.Name);
            writer.Write(glyph.Width);
            var corner = glyph.Way == "" ? default : CornerOf(SKPath.ParseSvgPathData(glyph.Way).TightBounds);
            writer.Write(corner);
        }
        var kerns = text.Members(text.Member(text.Root, "kern")).ToList();
        writer.Write(kerns.Count);
        foreach (var kern in kerns)
        {
            CheckLetters(text, kern.Value, kern.Name, glyphs);
            writer.Write(kern.Name);
            writer.Write(text.Number(kern.Value));
        }
    }

    static void CheckLetters(JsonText text, JsonElement place, string letters, List<Glyph> glyphs)
    {
        // Goes letter by letter, so a kerning name "AV" needs both "A" and "V" among the glyphs.
        // FirstOrDefault gives '\0' when nothing is unknown, and an empty text passes.
        if (letters.FirstOrDefault(letter => !glyphs.Exists(glyph => glyph.Name == letter.ToString())) is not '\0' and var unknown)
            throw text.Error(place, $"There is no letter \"{unknown}\"");
    }

    /// <summary>The picture's upper left corner, in letter units from the start of the baseline; y down.</summary>
    static Vector2 CornerOf(SKRect bounds) => new(MathF.Floor(bounds.Left - Reach), MathF.Floor(bounds.Top - Reach));

    static Drawing Draw(Glyph glyph, SourceFile file)
    {
        using var path = SKPath.ParseSvgPathData(glyph.Way) ?? throw new ContentError(file, glyph.Way, $"The pen's way of \"{glyph.Name}\" can't be read");
        var bounds = path.TightBounds;
        var corner = CornerOf(bounds);
        // Leaves Reach free on every side, rounded up to whole pixels: with Left 50 and Right 450
        // the corner is at -150, and 800 units make 62 pixels.
        var (width, height) = ((int)MathF.Ceiling((bounds.Right + Reach - corner.X) / UnitsPerPixel), (int)MathF.Ceiling((bounds.Bottom + Reach - corner.Y) / UnitsPerPixel));
        var lines = Flatten(path);
        var pixels = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                // Measured from the middle of the pixel.
                var point = corner + new Vector2(x + .5f, y + .5f) * UnitsPerPixel;
                var distance = lines.Min(line => Distance(line.From, line.To, point));
                // On the way the value is 0, at 100 units 128, and from Reach onward 255. All four
                // channels get the same value.
                pixels.AsSpan((y * width + x) * 4, 4).Fill((byte)Math.Clamp(distance / Reach * 255 + .5f, 0, 255));
            }
        return new(new Vector2(width, height) * UnitsPerPixel, 0, 0, width, height, pixels);
    }

    /// <summary>
    /// Cuts every contour into equal pieces of at most 12 units, so a length of 100 gives 9. Even a
    /// length of zero gives one line, because Min in Draw fails on an empty list.
    /// </summary>
    static List<(Vector2 From, Vector2 To)> Flatten(SKPath path)
    {
        const float Piece = 12;
        var lines = new List<(Vector2, Vector2)>();
        using var measure = new SKPathMeasure(path);
        // The measure already stands on the first contour, so the step to the next one comes last.
        do
        {
            var count = Math.Max(1, (int)MathF.Ceiling(measure.Length / Piece));
            for (var i = 0; i < count; i++)
                lines.Add((At(measure, measure.Length * i / count), At(measure, measure.Length * (i + 1) / count)));
        }
        while (measure.NextContour());
        return lines;

        static Vector2 At(SKPathMeasure measure, float distance) => measure.GetPosition(distance, out var point) ? new(point.X, point.Y) : default;
    }

    static float Distance(Vector2 from, Vector2 to, Vector2 point)
    {
        var way = to - from;
        var length = way.LengthSquared();
        // The share of the line at which it is nearest to the point, held between its ends. From
        // (0, 0) to (10, 0) the point (13, 4) gives 1.3, cut to 1, and so a distance of 5. A line
        // without length would divide by zero.
        var share = length == 0 ? 0 : Math.Clamp(Vector2.Dot(point - from, way) / length, 0, 1);
        return Vector2.Distance(from + way * share, point);
    }
}
