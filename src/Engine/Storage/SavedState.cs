using System.Text;

namespace Zindlewood.Engine;

/// <summary>All files that the game has saved in a folder, except those with one of the spared words in their path below it.</summary>
public sealed class SavedState(string folder, IReadOnlyList<string> spared)
{
    const string ExchangeFolder = "exchange", NewFiles = "new", Note = "note.txt";

    /// <summary>Milliseconds for which the game waits at its start for a file that another program holds.</summary>
    const int Patience = 5000;

    // A link may lead anywhere, and what lies there isn't the game's.
    static readonly EnumerationOptions OwnFiles = new() { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };

    /// <summary>Their paths below the folder, with forward slashes.</summary>
    public IEnumerable<string> Files => Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, "*", OwnFiles).Select(file => Path.GetRelativePath(folder, file).Replace(Path.DirectorySeparatorChar, '/')).Where(IsSaved)
        : [];

    // The lock belongs to the running game. A line break in a name would make two names in a note.
    bool IsSaved(string file) => !file.StartsWith(FolderLock.FileName) && !file.StartsWith(ExchangeFolder + "/") && !file.Contains('\n') && !spared.Any(file.Contains);

    /// <summary>Copies the files to a folder that has none of them, and returns when they are safely on the disk.</summary>
    public void CopyTo(string target)
    {
        Directory.CreateDirectory(target);
        foreach (var file in Files)
        {
            var copy = Path.Combine(target, file);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            using var from = File.OpenRead(Path.Combine(folder, file));
            using var to = new FileStream(copy, FileMode.CreateNew);
            from.CopyTo(to);
            to.Flush(flushToDisk: true);
        }
    }

    /// <summary>
    /// Lets the next game in this folder begin with what another folder holds, or with nothing. Many files can't be
    /// exchanged at once, so the new ones lie complete beside the old ones before a note says that they count.
    /// </summary>
    public void ReplaceAtNextStart(string? by)
    {
        var exchange = Path.Combine(folder, ExchangeFolder);
        Abandon(exchange);
        try
        {
            var next = Path.Combine(exchange, NewFiles);
            if (by is not null)
                new SavedState(by, spared).CopyTo(next);
            string[] files = [.. new SavedState(next, []).Files];
            if (by is not null && files is [])
                throw new IOException($"{by} holds no saved game");
            string[] lines = [.. spared, "", .. files];
            if (!SafeFile.Write(Path.Combine(exchange, Note), Encoding.UTF8.GetBytes(string.Join('\n', lines))))
                throw new IOException("The new state can't be written down");
        }
        catch
        {
            Abandon(exchange);
            throw;
        }
    }

    /// <summary>
    /// Does what the note in a folder asks for, if there is one. When the game is killed meanwhile, at any point, the next start
    /// does the rest. While another program holds a file, all stays as it was, and the next start tries again.
    /// </summary>
    internal static void CarryOutExchange(string folder)
    {
        var exchange = Path.Combine(folder, ExchangeFolder);
        if (!Directory.Exists(exchange))
            return;
        var (note, next) = (Path.Combine(exchange, Note), Path.Combine(exchange, NewFiles));
        // The game is only being made, and nobody reads its log yet: errors wait for the first frame.
        try
        {
            if (File.Exists(note))
            {
                var lines = SafeFile.Insist(() => File.ReadAllText(note), Patience).Split('\n');
                var end = Array.IndexOf(lines, "");
                var files = lines[(end + 1)..];
                if (end > 0 && IsComplete(folder, next, files))
                    SafeFile.Insist(() => new SavedState(folder, lines[..end]).TakeOver(exchange, next, files), Patience);
                else
                    App.Current.Post(() => Log.Error("The note is damaged, so the state stays as it was", note));
            }
            SafeFile.Insist(() => Abandon(exchange), Patience);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            App.Current.Post(() => Log.Error(exception, exchange));
        }
    }

    /// <summary>Whether a note names all new files, and only files that exist. Otherwise it is damaged, and files that it doesn't name would be lost.</summary>
    static bool IsComplete(string folder, string next, string[] files) =>
        new SavedState(next, []).Files.All(files.Contains) && files.All(file => File.Exists(Path.Combine(next, file)) || File.Exists(Path.Combine(folder, file)));

    void TakeOver(string exchange, string next, string[] files)
    {
        // All files or none: half of one state and half of another make no game.
        foreach (var file in Files.Select(file => Path.Combine(folder, file)).Concat(Directory.EnumerateFiles(exchange, "*", OwnFiles)))
            SafeFile.CheckFree(file);
        foreach (var file in Files.Except(files).ToList())
            File.Delete(Path.Combine(folder, file));
        foreach (var file in files)
        {
            var (from, to) = (Path.Combine(next, file), Path.Combine(folder, file));
            if (!File.Exists(from))
                continue;
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            File.Move(from, to, overwrite: true);
        }
    }

    // The note is deleted first: without it, the other files mean nothing.
    static void Abandon(string exchange)
    {
        if (!Directory.Exists(exchange))
            return;
        File.Delete(Path.Combine(exchange, Note));
        Directory.Delete(exchange, true);
    }
}
