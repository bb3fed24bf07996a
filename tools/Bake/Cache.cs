using System.Security.Cryptography;
using System.Text;

namespace Zindlewood.Bake;

/// <summary>Remembers slow work by the text that it was made from.</summary>
sealed class Cache
{
    readonly string folder;
    readonly HashSet<string> used = [];

    public Cache(string folder)
    {
        this.folder = folder;
        Directory.CreateDirectory(folder);
    }

    public static string HashOf(string text) => HashOf(Encoding.UTF8.GetBytes(text));
    public static string HashOf(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes))[..32];

    public byte[] Get(string kind, string input, Func<byte[]> make)
    {
        var path = Path.Combine(folder, $"{kind}-{HashOf(input)}");
        lock (used)
            used.Add(path);
        if (File.Exists(path))
            return File.ReadAllBytes(path);
        var made = make();
        // Written aside first: another build, or another picture just like this one, may be reading at this moment.
        var unfinished = $"{path}.{Guid.NewGuid():N}";
        File.WriteAllBytes(unfinished, made);
        File.Move(unfinished, path, overwrite: true);
        return made;
    }

    /// <summary>Forgets what this run didn't ask for.</summary>
    public void DropUnused()
    {
        foreach (var path in Directory.EnumerateFiles(folder))
            if (!used.Contains(path))
                File.Delete(path);
    }
}
