namespace Zindlewood.Bake;

/// <summary>
/// Every SVG below content/art becomes a picture. A folder's sheet.txt says how: the first line that fits a picture's
/// name counts.
/// </summary>
public sealed class ArtImporter : Importer
{
    public override void Import(Baker bake)
    {
        var pictures = bake.Files("art", "*.svg").ToLookup(file => Path.GetDirectoryName(file.Path)!);
        var sheets = bake.Files("art", "sheet.txt").ToDictionary(file => Path.GetDirectoryName(file.Path)!, file => new Sheet(file, "scale=", "page=", "anchor=", "slices=", "tile"));
        foreach (var (folder, sheet) in sheets)
        {
            sheet.CheckOrder();
            sheet.CheckNames(pictures[folder].Select(file => Path.GetFileName(file.Name)).ToHashSet());
        }
        CheckPages(sheets.Values.SelectMany(sheet => sheet.Lines));
        Parallel.ForEach(pictures.SelectMany(folder => folder), file =>
        {
            var sheet = sheets.GetValueOrDefault(Path.GetDirectoryName(file.Path)!);
            var line = sheet?.Find(Path.GetFileName(file.Name));
            if (sheet is not null && line is null)
                throw new ContentError(file.Path, 1, "No line of the sheet.txt beside it tells how large this is drawn and where it stands");
            Spelling.Check(file, file.ParseSvg());
            try
            {
                bake.AddPicture(file.Name, file.Text, line is null ? new() : Read(line));
            }
            catch (FormatException exception)
            {
                throw new ContentError(file.Path, 1, exception.Message);
            }
        });
    }

    /// <summary>Stops the build at a page name that is on one line only and much like another: it is probably misspelt, and would cost a texture.</summary>
    static void CheckPages(IEnumerable<SheetLine> lines)
    {
        var pages = lines.Where(line => line.Has("page")).ToLookup(line => line.Text("page"));
        foreach (var page in pages.Where(page => page.Count() == 1))
            if (pages.FirstOrDefault(other => Nearest.IsSlip(page.Key, other.Key)) is { } meant)
                throw page.First().Error($"Only this line has a page \"{page.Key}\" (did you mean \"{meant.Key}\"?)");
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
