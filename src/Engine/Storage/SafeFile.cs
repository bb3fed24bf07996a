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

    /// <summary>Replaces the whole file. A failure is logged, answers false and leaves what was there.</summary>
    public static bool Write(string path, ReadOnlySpan<byte> content) => Write(path, content, path + Unfinished, path + Previous);

    /// <summary>The same with the caller's own paths for the unfinished new file and for the previous one.</summary>
    public static bool Write(string path, ReadOnlySpan<byte> content, string unfinished, string previous)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            using (var file = new FileStream(unfinished, FileMode.Create, FileAccess.Write))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            Insist(() =>
            {
                // Saved games that were copied back from a disc may be write-protected. Windows then replaces neither the file nor the previous one.
                if (OperatingSystem.IsWindows())
                    foreach (var old in (ReadOnlySpan<string>)[path, previous])
                        if (File.Exists(old))
                            File.SetAttributes(old, FileAttributes.Normal);
                if (File.Exists(path))
                    File.Replace(unfinished, path, Directory.Exists(previous) ? null : previous);
                else
                    File.Move(unfinished, path);
                return true;
            });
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

    /// <summary>True when there is something to read, be it only a predecessor.</summary>
    public static bool Exists(string path) => File.Exists(path) || HasPredecessor(path);

    /// <summary>True when the previous version of the file is there to go back to.</summary>
    public static bool HasPredecessor(string path) => File.Exists(path + Previous);

    /// <summary>
    /// Reads the file, or its predecessor when it is missing or can't be parsed; null when neither gives anything.
    /// A file that can't be parsed is set aside under another name, never overwritten.
    /// </summary>
    public static T? Read<T>(string path, Func<byte[], T?> parse) where T : class
    {
        foreach (var candidate in (ReadOnlySpan<string>)[path, path + Previous])
        {
            if (!File.Exists(candidate))
                continue;
            try
            {
                if (parse(Insist(() => File.ReadAllBytes(candidate))) is { } found)
                    return found;
                Log.Error("The file can't be read", candidate);
            }
            catch (Exception exception)
            {
                Log.Error(exception, candidate);
            }
            SetAside(candidate);
        }
        return null;
    }

    /// <summary>
    /// Does file work, and tries again for half a second while another program has the file open: a virus scanner or a backup
    /// looks at it for a moment, and Windows lets no other program read or replace it meanwhile.
    /// </summary>
    static T Insist<T>(Func<T> work)
    {
        const int Pause = 10, MostPauses = 50;
        for (var pauses = 0; ; pauses++)
            try
            {
                return work();
            }
            catch (Exception exception) when (pauses < MostPauses && (OperatingSystem.IsWindows() && exception is UnauthorizedAccessException || FolderLock.IsHeld(exception)))
            {
                Thread.Sleep(Pause);
            }
    }

    /// <summary>Removes the file with its previous version and an unfinished new one.</summary>
    public static void Delete(string path)
    {
        File.Delete(path);
        File.Delete(path + Unfinished);
        File.Delete(path + Previous);
    }

    /// <summary>Moves an unreadable file to a name where nothing overwrites it, so that its content may still be rescued by hand.</summary>
    public static void SetAside(string path)
    {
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
        }
    }
}
