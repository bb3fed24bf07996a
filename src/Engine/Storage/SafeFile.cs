namespace Zindlewood.Engine;

/// <summary>
/// Writes files that matter. The new content is complete on the disk before it takes the old one's place, and the old
/// one is kept beside it: whatever happens in between, reading finds the last state or the one before.
/// </summary>
public static class SafeFile
{
    const string Unfinished = ".new";
    const string Previous = ".old";
    const string Unreadable = ".unreadable";

    // The disk is full, or the player's share of it: codes of Windows, Linux and macOS.
    static readonly int[] NoRoom = [unchecked((int)0x80070070), unchecked((int)0x80070027), 28, 122, 69];

    // While a file is put in place, its previous version is for a moment the only one. Another thread mustn't delete it then.
    static readonly Lock Exchange = new();

    /// <summary>Replaces the whole file. A failure is logged, answers false and leaves what was there.</summary>
    public static bool Write(string path, ReadOnlySpan<byte> content) => Write(path, content, path + Unfinished, path + Previous);

    /// <summary>The same with the caller's own paths for the unfinished new file and for the previous one.</summary>
    public static bool Write(string path, ReadOnlySpan<byte> content, string unfinished, string previous)
    {
        if (App.Running is { HasUnreadFiles: true })
            return false;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            while (!TryReplace(path, content, unfinished, previous))
                lock (Exchange)
                    GiveRoom(path, previous);
            App.Running?.PreviousVersions.TryAdd(previous, path);
            App.Running?.Saved?.Invoke();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(exception, path);
            if (App.Running is { } app)
                app.HasFailedToSave = true;
            return false;
        }
    }

    /// <summary>False when the disk has no room for that.</summary>
    static bool TryReplace(string path, ReadOnlySpan<byte> content, string unfinished, string previous)
    {
        try
        {
            WriteWhole(unfinished, content);
            Insist(() =>
            {
                lock (Exchange)
                    PutInPlace(path, unfinished, previous);
            }, milliseconds: App.Running is { HasFailedToSave: true } ? 50 : 500);
            return true;
        }
        catch (IOException exception) when (IsFull(exception))
        {
            return false;
        }
    }

    static bool IsFull(Exception exception) => NoRoom.Contains(exception.HResult);

    static void PutInPlace(string path, string unfinished, string previous)
    {
        Unprotect(path);
        Unprotect(previous);
        if (!File.Exists(path) || Directory.Exists(previous))
            File.Move(unfinished, path, overwrite: true);
        else if (OperatingSystem.IsWindows())
            File.Replace(unfinished, path, previous);
        else
        {
            // File.Replace would give the old file a second name for a moment. On a full NTFS disk, Linux damages the folder with that.
            File.Move(path, previous, overwrite: true);
            File.Move(unfinished, path, overwrite: true);
        }
    }

    /// <summary>Saved games that were copied back from a disc may be write-protected. Windows then neither replaces nor deletes them.</summary>
    static void Unprotect(string path)
    {
        if (OperatingSystem.IsWindows() && File.Exists(path))
            File.SetAttributes(path, FileAttributes.Normal);
    }

    /// <summary>Makes sure that the file can be replaced or deleted. It fails while another program has the file open, because Windows then refuses both.</summary>
    internal static void CheckFree(string path)
    {
        Unprotect(path);
        File.Open(path, FileMode.Open, FileAccess.Read, FileShare.None).Dispose();
    }

    static void WriteWhole(string path, ReadOnlySpan<byte> content)
    {
        try
        {
            using var file = new FileStream(path, FileMode.Create, FileAccess.Write);
            file.Write(content);
            file.Flush(flushToDisk: true);
            // Where Linux runs the game for Windows, a full disk takes as much as there is room for, and reports no error.
            if (file.Length < content.Length)
                throw new IOException("The disk is full", NoRoom[0]);
        }
        catch (IOException)
        {
            // On a full disk, the beginning of a large file would take the last room from the small ones.
            File.Delete(path);
            throw;
        }
    }

    /// <summary>
    /// Deletes one previous version, since what the player has now is worth more: first this file's own, then the smallest, so that
    /// large files find room for their next save. A file that this game has neither read nor saved yet keeps its own, since it may be damaged.
    /// </summary>
    static void GiveRoom(string path, string previous)
    {
        if (!File.Exists(path) || !File.Exists(previous))
            previous = FindPrevious() ?? throw new IOException("The disk is full");
        Unprotect(previous);
        File.Delete(previous);
        // In a damaged folder, a file can stay without an error.
        if (File.Exists(previous))
            throw new IOException($"{previous} can't be deleted");
    }

    // A file that is missing for the moment has only its previous version.
    static string? FindPrevious() => App.Running?.PreviousVersions
        .Where(static saved => File.Exists(saved.Value))
        .Select(static saved => new FileInfo(saved.Key))
        .Where(static previous => previous.Exists)
        .MinBy(static previous => previous.Length)?.FullName;

    /// <summary>True when there is something to read, be it only a predecessor.</summary>
    public static bool Exists(string path) => File.Exists(path) || HasPredecessor(path);

    /// <summary>True when the previous version of the file is there to go back to.</summary>
    public static bool HasPredecessor(string path) => File.Exists(path + Previous);

    /// <summary>
    /// Reads the file, or its predecessor when it is missing or can't be read; null when neither gives anything.
    /// A file that can't be read is set aside under another name, never overwritten. But when a file of the saved game and its
    /// predecessor are both out of reach, they may be whole, so nothing is saved until the next start.
    /// </summary>
    /// <param name="path">The file.</param>
    /// <param name="parse">Makes the result of the file's content; null or an exception when the file is damaged.</param>
    /// <param name="isSavedGame">False for a file that the game can do without: it goes on saving when that one is out of reach.</param>
    public static T? Read<T>(string path, Func<byte[], T?> parse, bool isSavedGame = true) where T : class
    {
        var isOutOfReach = false;
        foreach (var candidate in (ReadOnlySpan<string>)[path, path + Previous])
        {
            byte[]? content;
            try
            {
                // If both are out of reach, one wait is enough, and a predecessor that is free only after it must not win.
                content = ReadBytes(candidate, isPatient: !isOutOfReach);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Error(exception, candidate);
                isOutOfReach = true;
                continue;
            }
            if (content is null)
                continue;
            if (TryParse(candidate, content, parse) is not { } found)
            {
                SetAside(candidate, isSavedGame);
                continue;
            }
            if (isOutOfReach)
                SetAside(path, isSavedGame);
            if (candidate == path)
                App.Running?.PreviousVersions.TryAdd(path + Previous, path);
            return found;
        }
        if (isOutOfReach && isSavedGame)
            StopSaving();
        else if (isOutOfReach)
            SetAside(path, isSavedGame);
        return null;
    }

    static void StopSaving()
    {
        if (App.Running is { } app)
            app.HasUnreadFiles = app.HasFailedToSave = true;
    }

    static T? TryParse<T>(string path, byte[] content, Func<byte[], T?> parse) where T : class
    {
        try
        {
            if (parse(content) is { } found)
                return found;
            Log.Error("The file can't be read", path);
        }
        catch (Exception exception)
        {
            Log.Error(exception, path);
        }
        return null;
    }

    /// <summary>The file's content, or null when there is no such file. A patient call waits up to five seconds for a file that is out of reach.</summary>
    public static byte[]? ReadBytes(string path, bool isPatient = true)
    {
        try
        {
            return Directory.Exists(path) ? null : Insist(() => File.ReadAllBytes(path), milliseconds: isPatient && App.Running is not { HasUnreadFiles: true } ? 5000 : 0);
        }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException && HasDrive(path))
        {
            return null;
        }
    }

    /// <summary>False while a whole drive of Windows is missing, and with it what is saved there.</summary>
    static bool HasDrive(string path) => Directory.Exists(Path.GetPathRoot(Path.GetFullPath(path)));

    /// <summary>
    /// Does file work, and tries again for some time while it fails: a virus scanner or a backup looks at the file for a
    /// moment, and Windows lets no other program read or replace it meanwhile; or a network drive is away.
    /// </summary>
    internal static T Insist<T>(Func<T> work, int milliseconds)
    {
        const int Pause = 10;
        var start = Environment.TickCount64;
        while (true)
            try
            {
                return work();
            }
            catch (Exception exception) when (Environment.TickCount64 - start < milliseconds && exception is (IOException or UnauthorizedAccessException) and not (FileNotFoundException or DirectoryNotFoundException) && !IsFull(exception))
            {
                Thread.Sleep(Pause);
            }
    }

    /// <inheritdoc cref="Insist{T}"/>
    internal static void Insist(Action work, int milliseconds) => Insist<object?>(() =>
    {
        work();
        return null;
    }, milliseconds);

    /// <summary>Removes the file with its previous version and an unfinished new one.</summary>
    public static void Delete(string path)
    {
        File.Delete(path);
        File.Delete(path + Unfinished);
        File.Delete(path + Previous);
    }

    /// <summary>
    /// Moves an unreadable file to a name where nothing overwrites it, so that its content may still be rescued by hand. If a
    /// file of the saved game can't be moved, because another program holds it, nothing is saved until the next start.
    /// </summary>
    public static void SetAside(string path, bool isSavedGame = true)
    {
        if (App.Running is { HasUnreadFiles: true })
            return;
        try
        {
            var number = 1;
            while (Path.Exists($"{path}{Unreadable}{number}"))
                number++;
            File.Move(path, $"{path}{Unreadable}{number}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(exception, path);
            if (isSavedGame && File.Exists(path))
                StopSaving();
        }
    }
}
