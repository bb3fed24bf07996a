using System.Collections.Concurrent;

namespace Zindlewood.Bake;

/// <summary>Takes the pictures and packed files of all importers, and writes what the game reads.</summary>
public sealed class Baker
{
    readonly string source;
    readonly Output output;
    readonly Cache cache;
    readonly ConcurrentDictionary<string, Picture> pictures = new();
    readonly Lazy<HashSet<string>> drawn, figures, sounds;

    internal Baker(string source, string output)
    {
        this.source = source;
        this.output = new(output);
        // Beside the output, which holds only what the game needs.
        cache = new(Path.TrimEndingDirectorySeparator(output) + "-drawings");
        drawn = new(() => [.. Files("art", "*.svg").Select(file => file.Name)]);
        figures = new(() => [.. Files("skeletons", "*.svg").Select(file => Path.GetFileName(file.Name))]);
        sounds = new(() => [.. Files("sounds", "*.sounds").SelectMany(SoundImporter.NamesIn)]);
    }

    /// <summary>The files of a content folder and the folders below it, in a fixed order.</summary>
    public IEnumerable<SourceFile> Files(string folder, string pattern)
    {
        var root = Path.Combine(source, folder);
        if (!Directory.Exists(root))
            return [];
        return Directory.EnumerateFiles(root, pattern, SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .Select(path => new SourceFile(path, Path.ChangeExtension(Path.GetRelativePath(root, path), null).Replace('\\', '/')));
    }

    /// <summary>Draws a picture and gives it a place on a texture page. Safe from several threads.</summary>
    public void AddPicture(string name, string svg, PictureOptions? options = null)
    {
        options ??= new();
        AddDrawing(name, Draw("picture", $"{SvgDrawer.Version}|{options.Scale}|{svg}", () => SvgDrawer.Draw(svg, options.Scale)), options);
    }

    /// <summary>A drawing, made again only when the text that it comes from changed.</summary>
    internal Drawing Draw(string kind, string inputText, Func<Drawing> draw) => new(Make(kind, inputText, () => draw().Packed));

    /// <summary>Bytes that take long to make and go into other files. They are made again only when the text that they come from changed.</summary>
    internal byte[] Make(string kind, string madeFrom, Func<byte[]> make) => cache.Get(kind, madeFrom, make);

    /// <summary>Takes a picture that an importer drew itself.</summary>
    internal void AddDrawing(string name, Drawing drawing, PictureOptions options)
    {
        if (Math.Max(drawing.Width, drawing.Height) > PagePacker.LargestPicture)
            throw new ContentError(FileOf(name), 1, $"This is {drawing.Width} x {drawing.Height} pixels when drawn; a page has room for {PagePacker.LargestPicture}");
        if (!pictures.TryAdd(name, new(name, drawing, options)))
            throw new ContentError(FileOf(name), 1, $"There are two pictures named \"{name}\"");
    }

    /// <summary>The path of the drawing that a picture comes from, for messages.</summary>
    internal string FileOf(string picture) => Path.Combine(source, "art", picture + ".svg") is var path && File.Exists(path) ? path : picture;

    /// <summary>The picture that a line names; one that doesn't exist stops the build.</summary>
    internal string PictureIn(SheetLine line) => DemandPicture(line, line.Text("picture"));

    /// <summary>The figure that a line names.</summary>
    internal string FigureIn(SheetLine line) => DemandFigure(line, line.Text("figure"));

    /// <summary>The sound that a line names, or "" if it names none.</summary>
    internal string SoundIn(SheetLine line) => line.Has("sound") ? Demand(line, "sound", line.Text("sound"), sounds.Value) : "";

    /// <summary>Stops the build at a line when the picture that belongs to it doesn't exist; the picture's name is made from what the line says.</summary>
    internal string DemandPicture(SheetLine line, string name) => Demand(line, "picture", name, drawn.Value);

    internal string DemandFigure(SheetLine line, string name) => Demand(line, "figure", name, figures.Value);

    static string Demand(SheetLine line, string kind, string name, HashSet<string> names) =>
        names.Contains(name) ? name : throw line.Error($"There is no {kind} \"{name}\"{Nearest.Of(name, names)}");

    /// <summary>Writes a packed file; the game opens it by the same name.</summary>
    public void Write(string name, Action<BinaryWriter> write)
    {
        var bytes = new MemoryStream();
        using (var writer = new BinaryWriter(bytes))
            write(writer);
        output.Write(name, bytes.ToArray());
    }

    /// <summary>Writes a packed file that takes long to make; it is made again only when the text that it comes from changed.</summary>
    public void Write(string name, string madeFrom, Func<byte[]> make) => output.Write(name, madeFrom, make);

    internal void Finish()
    {
        new PictureBook(this).Write(pictures.Values);
        output.DropUnwritten();
        cache.DropUnused();
    }
}
