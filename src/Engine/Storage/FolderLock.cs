using System.Text;

namespace Zindlewood.Engine;

/// <summary>
/// Keeps a data folder for one running game. The system itself holds the lock, so it ends with the process, however that
/// ends. Where nothing can be written there is nothing to protect, and the folder counts as free.
/// </summary>
public sealed class FolderLock : IDisposable
{
    /// <summary>The name of the lock. Links that other games leave beside it begin with the same name.</summary>
    internal const string FileName = "in_use";

    // The error codes of Windows, Linux and macOS for a file that another process has open.
    static readonly int[] HeldErrors = [unchecked((int)0x80070020), 11, 35];

    readonly string path, linkPath;
    readonly FileStream? file;
    DateTime lastCall;

    public FolderLock(string folder)
    {
        path = Path.Combine(folder, FileName);
        linkPath = path + ".link";
        try
        {
            Directory.CreateDirectory(folder);
            // It may have come back from a disc with the saved games, write-protected.
            if (File.Exists(path))
                File.SetAttributes(path, FileAttributes.Normal);
            // A virus scanner that looks at the file for a moment is no other game.
            file = SafeFile.Insist(() => new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), milliseconds: 200);
            lastCall = File.GetLastWriteTimeUtc(path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            IsHeldByAnother = HeldErrors.Contains(exception.HResult);
        }
    }

    /// <summary>True when another running game uses the folder. This one must then leave it alone.</summary>
    public bool IsHeldByAnother { get; }

    /// <summary>Asks the game that holds the folder to show itself, and to follow a link.</summary>
    public void CallHolder(string? link = null)
    {
        try
        {
            // A link that is still there belongs to an earlier call.
            SafeFile.Delete(linkPath);
            if (link is not null)
                SafeFile.Write(linkPath, Encoding.UTF8.GetBytes(link));
            File.SetLastWriteTimeUtc(path, File.GetLastWriteTimeUtc(path).AddSeconds(2));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The folder belongs to another user of this machine, whose game is on his own screen.
        }
    }

    /// <summary>True once after each call from another game.</summary>
    public bool WasCalled()
    {
        try
        {
            if (file is null || File.GetLastWriteTimeUtc(path) is var call && call == lastCall)
                return false;
            lastCall = call;
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The folder may lie on a network drive, which is away for a moment.
            return false;
        }
    }

    /// <summary>Takes the link that came with the last call; null when there is none, or it was taken before.</summary>
    public string? TakeLink()
    {
        try
        {
            var link = File.Exists(linkPath) ? File.ReadAllText(linkPath) : null;
            SafeFile.Delete(linkPath);
            return link;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(exception, linkPath);
            return null;
        }
    }

    public void Dispose() => file?.Dispose();
}
