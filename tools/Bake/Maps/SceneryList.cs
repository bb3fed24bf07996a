/*
 * Writes a map's scenery as a count and then one record for each thing, in the order of the
 * drawing. Place and size come from the drawn shape, the rest from the sheet's line for its kind.
 * The fields have no labels, so a reader must take them in just this order.
 */
namespace Zindlewood.Bake.Maps;

/// <summary>What grows and stands on a map. A circle is a thing seen from above; one unit of radius shows it at its own size.</summary>
sealed class SceneryList(Baker bake, Sheet sheet)
{
    public static readonly string[] Words = ["picture=", "solid=", "shadow=", "shade=", "sway=", "swell=", "flat", "figure=", "sound=", "beside"];

    public void Write(BinaryWriter writer, MapDrawing map)
    {
        var things = map["scenery"];
        writer.Write(things.Count);
        foreach (var thing in things)
        {
            var kind = map.KindOf(thing, sheet, "scenery");
            // Tested for each drawn thing, so a kind that no map shows isn't tested: sound with
            // swell passes, sound with sway and flat doesn't.
            if (kind.Has("sound") && (kind.Has("flat") || !kind.Has("sway") && !kind.Has("swell") && !kind.Has("figure")))
                throw kind.Error($"Nobody would hear \"{kind.Name}\": only what has sway, swell or a figure, and isn't flat, can be touched");
            writer.Write(thing.Name);
            MapImporter.Write(writer, thing.Centre);
            writer.Write(thing.Radius / MapImporter.PixelsPerUnit);
            // A figure wins over a picture; the empty text keeps both fields in each record.
            writer.Write(kind.Has("figure") ? "" : bake.PictureIn(kind));
            writer.Write(kind.Has("figure") ? bake.FigureIn(kind) : "");
            writer.Write(bake.SoundIn(kind));
            writer.Write(kind.Float("solid"));
            writer.Write(kind.Float("shadow", 1));
            writer.Write(kind.Colour("shade", "2a300c"));
            writer.Write(kind.Float("sway"));
            writer.Write(kind.Float("swell"));
            writer.Write(kind.Has("flat"));
            writer.Write(kind.Has("beside"));
        }
    }
}
