/*
 * Moves whole text files between the game and the disk without holding up the main thread. The
 * static methods lead to Start, which hands the disk work to the app's file runner together with
 * the path, and then lets the live component follow the task in a routine until the callback can
 * have its result. A FileWrapper must therefore exist before a call with a real path, or Start
 * throws. Failures of the disk work arrive as a FileTaskCode, or as null from Deserialize, not as
 * exceptions.
 */
using System.Text;
using Lumoria.Logging;
using Zindlewood.Engine;

namespace Lumoria;

public enum FileTaskCode { NotCompleted, Success, FileNotFound, Error }

/// <summary>
/// The contents are empty unless the code is Success.
/// </summary>
public delegate void OnFileReadCallback(FileTaskCode code, string contents);
public delegate void OnFileSavedCallback(FileTaskCode code);

/// <summary>Reads and writes whole text files in the background; the answers come on the main thread.</summary>
public sealed class FileWrapper : Component
{
    static readonly LiveInstance<FileWrapper> Live = new();

    public static FileWrapper? instance => Live.Value;

    protected override void OnCreated()
    {
        if (Live.Claim(this))
            Owner.Persist();
        else
            Owner.DestroyAsDuplicate();
    }

    public static void ReadFileAsync(string? path, OnFileReadCallback callback)
    {
        // An empty path is answered inside the call itself, before it returns, and needs no live
        // component.
        if (string.IsNullOrEmpty(path))
            callback(FileTaskCode.FileNotFound, "");
        else
            Start(path, () => File.Exists(path) ? (FileTaskCode.Success, File.ReadAllText(path)) : (FileTaskCode.FileNotFound, ""), result => callback(result.Code, result.Text));
    }

    /// <summary>Replaces the file with the text.</summary>
    public static void WriteFileAsync(string? path, string contents, OnFileSavedCallback? callback = null) =>
        Save(path, callback, target => SafeFile.Write(target, Encoding.UTF8.GetBytes(contents)));

    /// <summary>Adds the text to the end of the file, which is made when it is missing.</summary>
    public static void AppendFileAsync(string? path, string contents, OnFileSavedCallback? callback = null) =>
        Save(path, callback, target =>
        {
            // A failed append shows itself by throwing, which Guarded turns into Error, so
            // reaching the next line means success.
            File.AppendAllText(target, contents);
            return true;
        });

    /// <summary>
    /// The record becomes text before the work is handed over, so later changes to it don't reach
    /// the file.
    /// </summary>
    public static void Serialize(string? path, IRecord value, OnFileSavedCallback callback) => WriteFileAsync(path, RecordJson.WriteText(value), callback);

    /// <summary>Calls back with null when the file holds no such record.</summary>
    public static void Deserialize<T>(string? path, Action<T?> callback) where T : class, IRecord, new() =>
        ReadFileAsync(path, (code, text) => callback(code == FileTaskCode.Success ? RecordJson.Parse<T>(text) : null));

    static void Save(string? path, OnFileSavedCallback? callback, Func<string, bool> write)
    {
        // The folder has to exist already: a missing one gives Error, as does a write that returns
        // false. FileNotFound stands here for an empty path.
        if (string.IsNullOrEmpty(path))
            callback?.Invoke(FileTaskCode.FileNotFound);
        else
            Start(path, () => (Directory.Exists(Path.GetDirectoryName(Path.GetFullPath(path))) && write(path) ? FileTaskCode.Success : FileTaskCode.Error, ""), result => callback?.Invoke(result.Code));
    }

    static void Start(string path, Func<(FileTaskCode Code, string Text)> work, Action<(FileTaskCode Code, string Text)> finished)
    {
        var files = instance ?? throw new InvalidOperationException("The file service isn't there yet");
        files.StartRoutine(Follow(files.App.Files.Run(path, () => Guarded(path, work)), finished));
    }

    static (FileTaskCode, string) Guarded(string path, Func<(FileTaskCode, string)> work)
    {
        try
        {
            return work();
        }
        catch (Exception exception)
        {
            // The exception ends here as a result; otherwise task.Result in Follow would throw it
            // again and the callback would never be called.
            LumoLogger.LogException(exception, path);
            return (FileTaskCode.Error, "");
        }
    }

    static IEnumerator<Wait?> Follow(Task<(FileTaskCode Code, string Text)> task, Action<(FileTaskCode Code, string Text)> finished)
    {
        while (!task.IsCompleted)
            yield return null;
        finished(task.Result);
    }
}
