namespace Zindlewood.Engine;

/// <summary>
/// Content by path and type. A path is a key into an index that is built at the start, never the path of a file; what
/// isn't there is null.
/// </summary>
public sealed class Resources
{
    const string MissingPicture = "missing";

    readonly string folder;
    readonly Dictionary<string, Sprite> sprites;
    readonly Dictionary<(Type Type, string Path), Entry> entries = [];
    readonly HashSet<string> reported = [];
    readonly Sprite missing;

    internal Resources(App app)
    {
        folder = app.Setup.ContentFolder;
        sprites = PictureIndex.Read(this);
        missing = sprites.GetValueOrDefault(MissingPicture) ?? PictureIndex.Blank(MissingPicture);
        foreach (var name in FilesIn("maps"))
            Register(name, () => ReadMap(name));
    }

    Map ReadMap(string name)
    {
        using var reader = Open(name)!;
        return new(name, reader, this);
    }

    /// <summary>The names of the packed files in a folder of the content.</summary>
    public IEnumerable<string> FilesIn(string name) => Path.Combine(folder, name) is var path && Directory.Exists(path)
        ? Directory.EnumerateFiles(path).Select(file => $"{name}/{Path.GetFileName(file)}").Order(StringComparer.Ordinal)
        : [];

    /// <summary>The names of all pictures, for checks and messages.</summary>
    public IReadOnlyCollection<string> SpriteNames => sprites.Keys;

    /// <summary>A picture by name. A missing one is logged once and shows as a placeholder, so that the game goes on.</summary>
    public Sprite Sprite(string name)
    {
        if (sprites.TryGetValue(name, out var sprite))
            return sprite;
        ReportMissing("picture", name);
        return missing;
    }

    /// <summary>A picture by name, or null.</summary>
    public Sprite? FindSprite(string name) => sprites.GetValueOrDefault(name);

    /// <summary>Makes something known under a path. It is made on its first use and kept until it is unloaded.</summary>
    public void Register<T>(string path, Func<T> make) where T : class => entries[(typeof(T), path)] = new(make);

    /// <summary>What was registered under a path, or null.</summary>
    public T? Get<T>(string path) where T : class =>
        typeof(T) == typeof(Sprite) ? FindSprite(path) as T : entries.GetValueOrDefault((typeof(T), path))?.Value as T;

    /// <summary>Everything of one kind whose path begins with a folder's.</summary>
    public List<T> GetAll<T>(string folder) where T : class
    {
        var start = folder == "" || folder.EndsWith('/') ? folder : folder + "/";
        if (typeof(T) == typeof(Sprite))
            return [.. sprites.Where(pair => pair.Key.StartsWith(start)).OrderBy(pair => pair.Key, StringComparer.Ordinal).Select(pair => (T)(object)pair.Value)];
        return [.. entries.Where(pair => pair.Key.Type == typeof(T) && pair.Key.Path.StartsWith(start)).Select(pair => (T)pair.Value.Value)];
    }

    /// <summary>Forgets what was made for a path; the next use makes it anew.</summary>
    public void Unload<T>(string path) where T : class => entries.GetValueOrDefault((typeof(T), path))?.Forget();

    /// <summary>Whether the content has a packed file of this name.</summary>
    public bool Has(string name) => PathOf(name) is { } path && File.Exists(path);

    /// <summary>Opens a packed file, or answers null when the content has none of that name.</summary>
    public BinaryReader? Open(string name)
    {
        var path = PathOf(name);
        return path is not null && File.Exists(path)
            ? new(SafeFile.Insist(() => new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, 1 << 16), milliseconds: 5000))
            : null;
    }

    /// <summary>Unpacks the pixels of a texture page; fails when its file is missing or broken. Safe from any thread.</summary>
    public PagePixels OpenPage(TexturePage page)
    {
        using var reader = Open("pages/" + page.Name) ?? throw new FileNotFoundException($"There is no page \"{page.Name}\"");
        return new(reader.BaseStream, page.Width, page.Height);
    }

    /// <summary>Says once that something is missing.</summary>
    public void ReportMissing(string kind, string name)
    {
        if (reported.Add($"{kind} {name}"))
            Log.Error($"There is no {kind} \"{name}\"");
    }

    // Names may come from saved games; they never lead out of the content folder.
    string? PathOf(string name) => name.Contains("..") || Path.IsPathRooted(name) ? null : Path.Combine(folder, name);

    sealed class Entry(Func<object> make)
    {
        object? made;

        public object Value => made ??= make();
        public void Forget() => made = null;
    }
}
