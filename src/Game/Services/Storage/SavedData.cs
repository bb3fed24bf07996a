using Zindlewood.Engine;

namespace Lumoria;

/// <summary>
/// Keeps small texts by key from one run of the game to the next: flags, counters and JSON. They are saved automatically a
/// second after the first change.
/// </summary>
public static class SavedData
{
    static readonly PerGame<SavedDataStore> Store = new(() => new(App.Current));

    public static string player_id => Store.Value.PlayerId;
    public static bool first_run => Store.Value.IsFirstRun;
    public static int session_num => Store.Value.SessionNumber;
    public static double total_play_time => Store.Value.TotalPlayTime;
    public static double first_launch_timestamp => Store.Value.FirstLaunchTimestamp;
    public static int first_launch_version_code => Store.Value.FirstLaunchVersionCode;
    public static int last_launch_version_code => Store.Value.LastLaunchVersionCode;
    public static bool initialized => Store.Value.IsInitialized;

    /// <summary>Loads the store; later calls do nothing unless forced.</summary>
    public static void Init(bool force = false) => Store.Value.Init(force);

    public static bool HasKey(string key) => Store.Value.HasKey(key);

    public static string? GetString(string key, string? default_value = null) => Store.Value.Get(key) ?? default_value;

    public static int GetInt(string key, int default_value = 0) => int.TryParse(Store.Value.Get(key), out var value) ? value : default_value;

    public static double GetDouble(string key, double default_value = 0) =>
        Store.Value.Get(key) is { } text ? MathUtils.ParseDouble(text, default_value) : default_value;

    /// <summary>JSON text. Earlier versions stored it with a backslash before every quote.</summary>
    public static string? GetJSON(string key, string? default_value = null)
    {
        var text = GetString(key, default_value);
        return text is not null && IsOldForm(text) ? text.Replace("\\\"", "\"") : text;
    }

    static bool IsOldForm(string text) => text.Contains('"') && !text.Replace("\\\"", "").Contains('"');

    public static void SetString(string key, string? value) => Store.Value.Set(key, value ?? "");

    public static void SetInt(string key, int value) => Store.Value.Set(key, value.ToString());

    public static void SetDouble(string key, double value) => Store.Value.Set(key, value.ToString());

    public static void SetJSON(string key, string value) => Store.Value.Set(key, value);

    public static void DeleteKey(string key) => Store.Value.Delete(key);

    /// <inheritdoc cref="SavedDataStore.Save"/>
    public static bool Save(Dictionary<string, string>? pairs = null) => Store.Value.Save(pairs);

    /// <inheritdoc cref="SavedDataStore.Export"/>
    public static void Export(string sub_folder) => Store.Value.Export(sub_folder);

    public static void Update() => Store.Value.Update();

    public static void SetAutosaveTimeout(double seconds) => Store.Value.AutosaveTimeout = seconds;

    public static void SetAutosaveState(bool enabled) => Store.Value.AutosaveEnabled = enabled;

    /// <summary>Forgets everything, on the disk too.</summary>
    public static void Clear() => Store.Value.Clear();
}
