using System.Xml;

namespace Zindlewood.Bake;

/// <summary>
/// Every SVG below content/art becomes a picture. A folder's sheet.txt says how: the first line that fits a picture's
/// name counts.
/// </summary>
public sealed class ArtImporter : Importer
{
    public override void Import(Baker bake)
    {
        var sheets = bake.Files("art", "sheet.txt").ToDictionary(file => Path.GetDirectoryName(file.Path)!, file => new Sheet(file, "scale", "page", "anchor", "slices", "tile"));
        Parallel.ForEach(bake.Files("art", "*.svg"), file =>
        {
            var line = sheets.GetValueOrDefault(Path.GetDirectoryName(file.Path)!)?.Find(Path.GetFileName(file.Name));
            try
            {
                bake.AddPicture(file.Name, file.Text, line is null ? new() : Read(line));
            }
            catch (Exception exception) when (exception is FormatException or XmlException)
            {
                throw new ContentError(file.Path, (exception as XmlException)?.LineNumber ?? 1, exception.Message);
            }
        });
    }

    static PictureOptions Read(SheetLine line)
    {
        var options = new PictureOptions();
        return options with
        {
            Scale = line.Float("scale", options.Scale),
            Page = line.Text("page"),
            Anchor = line.Pair("anchor", options.Anchor),
            Slices = line.Four("slices"),
            IsTile = line.Has("tile"),
        };
    }
}
