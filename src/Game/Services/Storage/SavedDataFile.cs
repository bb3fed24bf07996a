using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Lumoria.Logging;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The store's file: pairs as JSON, padded to a length that hardly ever changes, with the state before kept as a backup.</summary>
/// <param name="subFolder">A folder below the data folder; empty for the data folder itself.</param>
sealed class SavedDataFile(App app, string subFolder = "")
{
    const string MainFile = "saved_data.json";
    const string TempFile = "saved_data_temp.json";
    const string BackupFile = "saved_data_backup.json";
    const int PaddedLength = 100000;
    const int ErrorLimit = 5;

    static readonly string[] Candidates = [MainFile, TempFile, BackupFile];

    int errorCounter;

    string PathOf(string name) => Path.Combine(app.Setup.DataFolder, subFolder, name);

    /// <summary>
    /// False when at most the backup is left. The temporary file counts: Windows replaces a file in two steps, and a game that
    /// is killed between them leaves its last state there.
    /// </summary>
    public bool Exists => File.Exists(PathOf(MainFile)) || File.Exists(PathOf(TempFile));

    /// <summary>The pairs of the first file that can be read. The backup is older than the store's mirror, so it counts only where there is no mirror.</summary>
    public Dictionary<string, string> Read(bool hasMirror)
    {
        foreach (var name in hasMirror ? [MainFile, TempFile] : Candidates)
            if (TryRead(PathOf(name)) is { Count: > 0 } pairs)
                return pairs;
        return [];
    }

    Dictionary<string, string>? TryRead(string path)
    {
        try
        {
            if (SafeFile.ReadBytes(path) is not { } content)
                return null;
            using var document = JsonDocument.Parse(RecordJson.WithoutMark(content));
            var pairs = new Dictionary<string, string>();
            foreach (var pair in document.RootElement.GetProperty("pairs").EnumerateArray())
                if (TextOf(pair, "k") is { } key && TextOf(pair, "v") is { } value)
                    pairs[key] = value;
            return pairs;
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException or KeyNotFoundException or InvalidOperationException)
        {
            const string What = "SavedData::GetSavedData: Failed To read";
            LumoLogger.LogError($"{What} {path} {exception.Message}");
            // The full path may contain the player's name, and the system's messages about files repeat it. So the studio gets neither.
            var reason = exception is IOException or UnauthorizedAccessException ? exception.GetType().Name : exception.Message;
            SendError($"{What} {Path.GetFileName(path)} {reason}");
            SafeFile.SetAside(path);
            return null;
        }
    }

    /// <summary>Null where a damaged pair holds no text, or one with half a character.</summary>
    static string? TextOf(JsonElement pair, string name)
    {
        try
        {
            return pair.TryGetProperty(name, out var text) ? text.GetString() : null;
        }
        catch (InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>Writes the pairs in the background, as they are at the time of the call.</summary>
    public void Write(Dictionary<string, string> pairs, Action whenFailed)
    {
        var text = GenerateJSON(pairs);
        var path = PathOf(MainFile);
        app.Files.Run(path, () =>
        {
            var written = SafeFile.Write(path, Encoding.UTF8.GetBytes(AddPadding(text)), PathOf(TempFile), PathOf(BackupFile));
            if (!written)
                app.Post(whenFailed);
            return written;
        });
    }

    internal static string GenerateJSON(Dictionary<string, string> pairs)
    {
        var text = new StringBuilder("{\n\t\"pairs\":[\n");
        var left = pairs.Count;
        foreach (var (key, value) in pairs)
            text.Append("\t\t{\n\t\t\t\"k\":\"").Append(Escape(key)).Append("\",\n\t\t\t\"v\":\"").Append(Escape(value)).Append(--left > 0 ? "\"\n\t\t},\n" : "\"\n\t\t}\n");
        return text.Append("\t]\n}").ToString();
    }

    static string Escape(string text) => JavaScriptEncoder.UnsafeRelaxedJsonEscaping.Encode(text);

    static string AddPadding(string text) => text.Length >= PaddedLength ? text : (text + "\n").PadRight(PaddedLength);

    public void Delete()
    {
        app.Files.Finish(TimeSpan.FromSeconds(5));
        foreach (var name in Candidates)
        {
            if (!File.Exists(PathOf(name)))
                continue;
            LumoLogger.Log($"Data cleared from {name}");
            File.Delete(PathOf(name));
        }
    }

    /// <summary>Reports a broken file to the studio; nothing leaves the machine unless a host is set.</summary>
    void SendError(string message)
    {
        if (BaseSettings.ErrorHost == "" || errorCounter++ >= ErrorLimit)
            return;
        app.Web.Get($"{BaseSettings.ErrorHost}/v3/insert/temp_event?title=test&bundle_id={Uri.EscapeDataString(SystemUtils.GetBundleID())}"
            + $"&param1=saved_data_error_v2&param2=error_message&event_data={Uri.EscapeDataString(message)}");
    }
}
