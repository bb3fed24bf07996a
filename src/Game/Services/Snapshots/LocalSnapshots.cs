using System.Formats.Nrbf;
using System.IO.Compression;
using System.Text.Json;
using Lumoria.Logging;
using Lumoria.Utils;
using Zindlewood.Engine;
using static Lumoria.SavedDataManager.GameSnapshotController;

namespace Lumoria.SavedDataManager;

/// <summary>
/// Saved states in folders below the game's data folder. They are created and deleted in a workshop, a folder that isn't
/// listed, so a listed state is always complete.
/// </summary>
sealed class LocalSnapshots
{
    const string FolderNameGameSnapshots = "game_snapshots";

    /// <summary>Seconds before the game starts again, so that the tester can read that it worked.</summary>
    const float ReadingTime = 1;

    /// <summary>In bytes; no player's state becomes as large as this.</summary>
    const long LargestState = 256 << 20;

    /// <summary>What has one of these in its path belongs to the machine or its services, not to the player.</summary>
    static readonly string[] files_exclude_paths =
        [FolderNameGameSnapshots, "app_config", "cache/", "GoogleService-Info", "vungle_cache/", "no_backup/", ".DS_Store", "_logs.txt"];

    static readonly char[] invalid_chars = [.. Path.GetInvalidFileNameChars(), '\\'];

    readonly App app;
    readonly SavedState state;
    readonly string folder, workshop, inWork, replaced;

    public LocalSnapshots(App app)
    {
        this.app = app;
        state = new(app.Setup.DataFolder, files_exclude_paths);
        folder = Path.Combine(Path.GetFullPath(app.Setup.DataFolder), FolderNameGameSnapshots);
        workshop = folder + ".unfinished";
        inWork = Path.Combine(workshop, "new");
        replaced = Path.Combine(workshop, "replaced");
        // The game may have been killed while it worked on a snapshot.
        Guard.Call(TidyUp);
    }

    /// <summary>A name becomes that of a folder, and must not lead out of the one for snapshots.</summary>
    public static bool IsValidName(string name) => name.Trim() is not ("" or "." or "..") && name.IndexOfAny(invalid_chars) < 0;

    public GameSnapshot[] List() => Directory.Exists(folder)
        ? [.. new DirectoryInfo(folder).GetDirectories().Select(static place => new GameSnapshot(SnapshotStorageType.Local, place.CreationTime, place.Name, place.FullName))]
        : [];

    public void Create(string name)
    {
        if (name == "")
            LumoLogger.LogWarning("GameSnapshotController::CreateSnapshotLocal Empty game snapshot name provided");
        if (!IsValidName(name))
            return;
        Try($"Failed creating snapshot '{name}'. Message: ", "Failed creating snapshot. Check console for details.", () =>
        {
            CopyState();
            Directory.CreateDirectory(folder);
            Directory.CreateDirectory(replaced);
            if (Directory.Exists(Path.Combine(folder, name)))
                Directory.Move(Path.Combine(folder, name), Path.Combine(replaced, name));
            Directory.Move(inWork, Path.Combine(folder, name));
        });
    }

    public void Remove(GameSnapshot snapshot)
    {
        var isRemoved = Try("GameSnapshotController:RemoveSnapshot, Failed removing snapshot directory. Reason: ", "Failed removing snapshot directory. Check console for details.", () =>
        {
            if (Path.GetDirectoryName(Path.GetFullPath(snapshot.path)) != folder)
                throw new IOException($"{snapshot.path} is no snapshot");
            Directory.CreateDirectory(workshop);
            Directory.Move(snapshot.path, inWork);
        });
        if (isRemoved)
            OnSnapshotDeletedEvent.Raise(snapshot);
    }

    public void Load(GameSnapshot snapshot)
    {
        if (Directory.Exists(snapshot.path))
        {
            BeginAnew($"Loaded '{snapshot.name}'", $"Failed to load '{snapshot.name}'", () => TakeOver(snapshot.path));
            return;
        }
        var text = $"Failed loading '{snapshot.name}' snapshot. Path doesn't exist.";
        LumoLogger.LogWarning(text);
        Say(text, Message.Type.Warning);
    }

    public void Load(string name, byte[] archive) => BeginAnew($"Loaded '{name}' snapshot", $"Failed to load '{name}'", () =>
    {
        using var stream = new MemoryStream(archive);
        if (!ZipUtils.Extract(stream, inWork, LargestState))
            throw new IOException("The archive can't be unpacked");
        TakeOver(inWork);
    });

    // Files are written as a whole, so one that can't be read was damaged later, and the next game would begin without it.
    void TakeOver(string place)
    {
        foreach (var file in new SavedState(place, files_exclude_paths).Files)
            if (!IsReadable(file, File.ReadAllBytes(Path.Combine(place, file))))
                throw new IOException($"{file} is damaged");
        state.ReplaceAtNextStart(place);
    }

    /// <summary>Records are JSON objects, but for the wallet, which is an object stream. Other files can hold anything.</summary>
    static bool IsReadable(string file, byte[] content)
    {
        try
        {
            if (file.EndsWith(".json"))
            {
                using var document = JsonDocument.Parse(RecordJson.WithoutMark(content));
                return document.RootElement.ValueKind == JsonValueKind.Object;
            }
            if (file.EndsWith("_saved"))
                NrbfDecoder.Decode(new MemoryStream(content));
            return true;
        }
        // An object stream can be damaged in many ways, and each has its own exception.
        catch (Exception)
        {
            return false;
        }
    }

    public void Reset() => BeginAnew("Saved data resetted", "Failed resetting saved data", () => state.ReplaceAtNextStart(null));

    // The new state counts only from the next start on. What the running game still saves belongs to the old one.
    void BeginAnew(string done, string failed, Action prepare)
    {
        if (!Try($"{failed}. Message: ", failed, prepare))
            return;
        Say(done, Message.Type.Success);
        Lumoria.instance?.StartRoutine(End());

        IEnumerator<Wait?> End()
        {
            // This waits in real time, because testers can stop the game's own time.
            yield return Wait.RealSeconds(ReadingTime);
            app.BeginAnew();
        }
    }

    /// <summary>The state as an archive, or null when something stood in the way.</summary>
    public byte[]? Pack(string name)
    {
        byte[]? packed = null;
        Try($"Failed creating online snapshot '{name}'. Message: ", "Failed zipping snapshot", () =>
        {
            CopyState();
            var archive = Path.Combine(workshop, "archive.zip");
            if (!ZipUtils.Zip(inWork, archive, CompressionLevel.Optimal, false))
                throw new IOException("The state can't be packed");
            packed = File.ReadAllBytes(archive);
        });
        return packed;
    }

    void CopyState()
    {
        app.Save();
        if (!app.Files.Finish(TimeSpan.FromSeconds(10)))
            throw new IOException("The game takes too long to save");
        state.CopyTo(inWork);
        // The state may be shared, and the path of its folder tells whose machine it comes from.
        Preferences.Remove(SavedDataStore.FolderKey, inWork);
    }

    bool Try(string logged, string said, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            LumoLogger.LogError(logged + exception.Message);
            Say(said, Message.Type.Error);
            return false;
        }
        finally
        {
            Guard.Call(TidyUp);
        }
    }

    /// <summary>Empties the workshop. A snapshot that was about to be replaced goes back when nothing has come in its place.</summary>
    void TidyUp()
    {
        if (!Directory.Exists(workshop))
            return;
        if (Directory.Exists(replaced))
            foreach (var former in new DirectoryInfo(replaced).GetDirectories())
                if (Path.Combine(folder, former.Name) is var place && !Directory.Exists(place))
                    former.MoveTo(place);
        Directory.Delete(workshop, true);
    }
}
