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

    /// <summary>The same with the caller's own names for the new file on its way and for the one before.</summary>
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
                // Saved games that came back from a disc may be write-protected, and Windows replaces neither of the two then.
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

    /// <summary>True when there is another one to go back to.</summary>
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
    /// A virus scanner or a backup looks at a file for a moment, and on Windows nobody else may read or replace it meanwhile.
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

    /// <summary>Removes the file and everything kept beside it.</summary>
    public static void Delete(string path)
    {
        File.Delete(path);
        File.Delete(path + Unfinished);
        File.Delete(path + Previous);
    }

    /// <summary>Moves an unreadable file to a name where nothing overwrites it, for somebody who may still save what is in it.</summary>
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
