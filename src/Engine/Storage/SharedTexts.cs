using System.Diagnostics;

namespace Zindlewood.Engine;

/// <summary>
/// Texts by key that several programs on this machine read and write, also at the same moment: each takes its turn, and
/// finds what the one before has left. Nothing appears on the disk before there is something to keep.
/// </summary>
public sealed class SharedTexts(string folder)
{
    const string FileName = "shared.json";

    /// <summary>In milliseconds. A turn takes a few, but on a busy machine other programs may get theirs first again and again.</summary>
    const int LongestWait = 5000;

    public string FilePath { get; } = Path.Combine(folder, FileName);

    /// <summary>The text under a key, or null.</summary>
    public string? Get(string key)
    {
        if (!SafeFile.Exists(FilePath))
            return null;
        using var turn = TakeTurn();
        return Read().GetValueOrDefault(key);
    }

    /// <summary>Replaces the text under a key by what <paramref name="change"/> makes of it; null stands for no text. Throws when the text can't be stored.</summary>
    public void Change(string key, Func<string?, string?> change)
    {
        if (!SafeFile.Exists(FilePath) && change(null) is null)
            return;
        using var turn = TakeTurn();
        var texts = Read();
        var before = texts.GetValueOrDefault(key);
        var after = change(before);
        if (after == before)
            return;
        if (after is null)
            texts.Remove(key);
        else
            texts[key] = after;
        if (!SafeFile.Write(FilePath, TextTable.ToJson(texts)))
            throw new IOException($"{FilePath} can't be written");
    }

    Dictionary<string, string> Read() => SafeFile.Read(FilePath, TextTable.Parse, isSavedGame: false) ?? [];

    FolderLock TakeTurn()
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(1))
        {
            var turn = new FolderLock(folder);
            if (!turn.IsHeldByAnother)
                return turn;
            if (watch.ElapsedMilliseconds > LongestWait)
                throw new IOException($"Another program doesn't let go of {folder}");
        }
    }
}
