using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Zindlewood.Bake;

/// <summary>Keeps what takes long to make, by the text that it was made from.</summary>
sealed class Cache
{
    readonly string folder;

    /// <summary>A lock for each file that this run asked for: pictures may be alike, and Windows replaces no file while another thread reads it.</summary>
    readonly ConcurrentDictionary<string, Lock> used = [];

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
        lock (used.GetOrAdd(path, static _ => new()))
        {
            if (File.Exists(path))
                return File.ReadAllBytes(path);
            var made = make();
            // Written aside first: the baker may be stopped at any moment.
            var unfinished = $"{path}.new";
            File.WriteAllBytes(unfinished, made);
            File.Move(unfinished, path);
            return made;
        }
    }

    /// <summary>Forgets what this run didn't ask for.</summary>
    public void DropUnused()
    {
        foreach (var path in Directory.EnumerateFiles(folder))
            if (!used.ContainsKey(path))
                File.Delete(path);
    }
}
