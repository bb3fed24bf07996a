using System.Collections.Concurrent;

namespace Zindlewood.Bake;

/// <summary>The folder that the game opens. Only files that changed are written, and files that no importer writes any more are deleted.</summary>
sealed class Output(string folder)
{
    // In full: on Windows, a path put together from names with "/" is another text than the one that the system answers.
    readonly string folder = Path.GetFullPath(folder);
    readonly ConcurrentDictionary<string, byte> written = new();

    public void Write(string name, byte[] content)
    {
        var path = PathOf(name);
        if (!File.Exists(path) || new FileInfo(path).Length != content.Length || !File.ReadAllBytes(path).AsSpan().SequenceEqual(content))
            Replace(path, content);
    }

    /// <summary>
    /// Writes a file that takes long to make, unless the one that is there was made from the same text. A hash of that text at the
    /// file's end tells; the game doesn't read that far.
    /// </summary>
    public void Write(string name, string madeFrom, Func<byte[]> make)
    {
        var path = PathOf(name);
        var mark = Convert.FromHexString(Cache.HashOf(madeFrom));
        if (!EndsWith(path, mark))
            Replace(path, [.. make(), .. mark]);
    }

    string PathOf(string name)
    {
        var path = Path.GetFullPath(name, folder);
        return written.TryAdd(path, 0) ? path : throw new ContentError(name, 1, $"Two importers write the file \"{name}\"");
    }

    static bool EndsWith(string path, byte[] mark)
    {
        if (!File.Exists(path))
            return false;
        using var file = File.OpenRead(path);
        if (file.Length < mark.Length)
            return false;
        file.Seek(-mark.Length, SeekOrigin.End);
        var end = new byte[mark.Length];
        file.ReadExactly(end);
        return end.AsSpan().SequenceEqual(mark);
    }

    static void Replace(string path, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = $"{path}.{Environment.ProcessId}";
        File.WriteAllBytes(unfinished, content);
        File.Move(unfinished, path, overwrite: true);
    }

    public void DropUnwritten()
    {
        foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            if (!written.ContainsKey(path) && !IsSign(path))
                File.Delete(path);
    }

    /// <summary>Empty files that builds leave for each other.</summary>
    bool IsSign(string path) => Path.GetRelativePath(folder, path) is ".turn" or ".done";
}
