using System.Collections.Concurrent;

namespace Zindlewood.Bake;

/// <summary>What importers hand their pictures and packed files to.</summary>
public sealed class Baker
{
    readonly string source;
    readonly string output;
    readonly Cache cache;
    readonly ConcurrentDictionary<string, Picture> pictures = new();
    readonly ConcurrentDictionary<string, byte> written = new();
    readonly Lazy<HashSet<string>> drawn;

    internal Baker(string source, string output)
    {
        this.source = source;
        this.output = output;
        var cacheFolder = Path.Combine(output, ".cache");
        Directory.CreateDirectory(cacheFolder);
        cache = new(cacheFolder);
        drawn = new(() => [.. Files("art", "*.svg").Select(file => file.Name)]);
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
        AddDrawing(name, SvgDrawer.Unpack(cache.Get("picture", $"{SvgDrawer.Version}|{options.Scale}|{svg}", () => SvgDrawer.Pack(SvgDrawer.Draw(svg, options.Scale)))), options);
    }

    /// <summary>Takes a picture that an importer drew itself.</summary>
    internal void AddDrawing(string name, Drawing drawing, PictureOptions options)
    {
        if (Math.Max(drawing.Width, drawing.Height) > PagePacker.LargestPicture)
            throw new ContentError(FileOf(name), 1, $"This is {drawing.Width} x {drawing.Height} pixels when drawn; a page has room for {PagePacker.LargestPicture}");
        if (!pictures.TryAdd(name, new(name, drawing, options)))
            throw new ContentError(FileOf(name), 1, $"There are two pictures named \"{name}\"");
    }

    /// <summary>The drawing that a picture comes from, for messages.</summary>
    internal string FileOf(string picture) => Path.Combine(source, "art", picture + ".svg") is var path && File.Exists(path) ? path : picture;

    /// <summary>The picture that a line names; one that nobody has drawn stops the build.</summary>
    internal string PictureIn(SheetLine line)
    {
        var picture = line.Text("picture");
        return drawn.Value.Contains(picture) ? picture : throw line.Error($"There is no picture \"{picture}\"{Nearest.Of(picture, drawn.Value)}");
    }

    /// <summary>Writes a packed file; the game opens it by the same name.</summary>
    public void Write(string name, Action<BinaryWriter> write)
    {
        var bytes = new MemoryStream();
        using (var writer = new BinaryWriter(bytes))
            write(writer);
        WriteIfChanged(name, bytes.ToArray());
    }

    /// <summary>The result of slow work, made again only when the text that it comes from changed.</summary>
    public byte[] Cached(string kind, string inputText, Func<byte[]> make) => cache.Get(kind, inputText, make);

    internal void Finish()
    {
        new PictureBook(this).Write(pictures.Values);
        foreach (var path in Directory.EnumerateFiles(output, "*", SearchOption.AllDirectories))
            if (!IsOwn(path) && !written.ContainsKey(path))
                File.Delete(path);
        cache.DropUnused();
    }

    /// <summary>Files with a point in front belong to the bake itself.</summary>
    bool IsOwn(string path) => Path.GetRelativePath(output, path).StartsWith('.');

    internal void WriteIfChanged(string name, byte[] content)
    {
        var path = Path.Combine(output, name);
        if (!written.TryAdd(path, 0))
            throw new ContentError(name, 1, $"Two importers write the file \"{name}\"");
        if (File.Exists(path) && new FileInfo(path).Length == content.Length && File.ReadAllBytes(path).AsSpan().SequenceEqual(content))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = $"{path}.{Environment.ProcessId}";
        File.WriteAllBytes(unfinished, content);
        File.Move(unfinished, path, overwrite: true);
    }
}
