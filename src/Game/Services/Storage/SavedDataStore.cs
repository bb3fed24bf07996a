using System.Globalization;
using Lumoria.Logging;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The store behind <see cref="SavedData"/>. Every value is mirrored in the preferences, from which it recovers when its file is lost.</summary>
sealed class SavedDataStore(App app) : IDisposable
{
    const string HasMirrorKey = "PlayerPref_has_backup";

    /// <summary>The key under which the path of the data folder is stored.</summary>
    public const string FolderKey = "android_persistentDataPath";

    readonly Preferences mirror = app.Preferences;
    readonly SavedDataFile file = new(app);
    Dictionary<string, string>? pairs;
    bool hasModifications;
    double timeSinceFirstModification;

    public string PlayerId { get; private set; } = "";
    public bool IsFirstRun { get; private set; }
    public int SessionNumber { get; private set; }
    public double TotalPlayTime { get; private set; }
    public double FirstLaunchTimestamp { get; private set; }
    public int FirstLaunchVersionCode { get; private set; }
    public int LastLaunchVersionCode { get; private set; }
    public bool IsInitialized { get; private set; }
    public double AutosaveTimeout { get; set; } = 1;
    public bool AutosaveEnabled { get; set; } = true;

    public void Init(bool force)
    {
        if (IsInitialized && !force)
            return;
        hasModifications = false;
        var folder = app.Setup.DataFolder;
        // If the stored path is another one, that is reported, but nothing is read from there: a state from another tester may name any folder.
        if ((mirror.Get(FolderKey) ?? folder) != folder)
            ReportRecovery("data_path_changed");
        mirror.Set(FolderKey, folder);
        // This comes before Read, which renames a damaged file.
        var hadFile = file.Exists;
        var hasMirror = (mirror.Get(HasMirrorKey) ?? "0") != "0";
        pairs = file.Read(hasMirror);

        var versionCode = SystemUtils.ConvertVersionStringToCode(GeneratorConstants.Version);
        if (pairs.Count > 0 || hasMirror)
            Resume(hadFile, hasMirror);
        else
            Begin(versionCode);
        Set("last_launch_version_code", Text(versionCode));
        Save();
        mirror.Set(HasMirrorKey, "1");
        IsInitialized = true;
    }

    void Resume(bool hadFile, bool hasMirror)
    {
        IsFirstRun = false;
        PlayerId = Get("player_id") ?? "";
        SessionNumber = Whole("session_num") + 1;
        TotalPlayTime = Whole("total_play_time");
        FirstLaunchTimestamp = MathUtils.ParseDouble(Get("first_launch_timestamp") ?? "0", 0);
        FirstLaunchVersionCode = Whole("first_launch_version_code");
        LastLaunchVersionCode = Whole("last_launch_version_code");
        if (pairs!.Count == 0)
            ReportRecovery(hadFile ? "file_parse_failed" : "file_does_not_exist");
        else if (!hasMirror)
            foreach (var (key, value) in pairs)
                mirror.Set(key, value);

        int Whole(string key) => int.TryParse(Get(key), out var value) ? value : 0;
    }

    static void ReportRecovery(string cause) => MobileAnalytics.LogEvent("saved_data_recovered", ("error_cause", cause));

    void Begin(int versionCode)
    {
        LumoLogger.Log("SavedData doesn't exist, creating new.");
        IsFirstRun = true;
        SessionNumber = 1;
        TotalPlayTime = 0;
        FirstLaunchTimestamp = new DateTimeOffset(app.Time.UtcNow).ToUnixTimeSeconds();
        FirstLaunchVersionCode = LastLaunchVersionCode = versionCode;
        PlayerId = NewPlayerId();
    }

    // Three digits of the clock, then 13 digits and capital letters.
    string NewPlayerId()
    {
        const string Signs = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ";
        return app.Time.UtcNow.Millisecond.ToString("000") + string.Create(13, app.Random, static (id, random) =>
        {
            foreach (ref var sign in id)
                sign = Signs[random.Range(0, Signs.Length)];
        });
    }

    public bool HasKey(string key)
    {
        Init(false);
        return Get(key) is not null;
    }

    public string? Get(string key) => pairs is not null && pairs.TryGetValue(key, out var value) ? value : mirror.Get(key);

    public void Set(string key, string value)
    {
        if (pairs is null)
            return;
        pairs[key] = value;
        mirror.Set(key, value);
        MarkModified();
    }

    public void Delete(string key)
    {
        if (pairs is null)
            return;
        pairs.Remove(key);
        mirror.Delete(key);
        MarkModified();
    }

    void MarkModified()
    {
        if (!hasModifications)
            timeSinceFirstModification = 0;
        hasModifications = true;
    }

    /// <summary>
    /// Writes the file in the background, with the pairs as they are at the time of the call. If other pairs are given, the
    /// file gets those until the next save. They must contain the values that every store has, such as the player's id, and
    /// the store takes these over.
    /// </summary>
    public bool Save(Dictionary<string, string>? others = null)
    {
        if (pairs is null)
            return false;
        if (others is not null && !TakeSaveParameters(others))
        {
            LumoLogger.LogError("Failed parsing save parameters");
            LumoLogger.LogError("Failed saving data.");
            return false;
        }
        Set("player_id", PlayerId);
        Set("session_num", Text(SessionNumber));
        Set("total_play_time", Text((int)Math.Round(TotalPlayTime)));
        Set("first_launch_timestamp", FirstLaunchTimestamp.ToString(CultureInfo.InvariantCulture));
        Set("first_launch_version_code", Text(FirstLaunchVersionCode));
        hasModifications = false;
        file.Write(others ?? pairs, whenFailed: MarkModified);
        mirror.Save();
        return true;
    }

    bool TakeSaveParameters(Dictionary<string, string> from)
    {
        if (!from.TryGetValue("player_id", out var id) || !Read("session_num", out int session) || !Read("total_play_time", out int playTime)
            || !Read("first_launch_timestamp", out double launch) || !Read("first_launch_version_code", out int version))
            return false;
        (PlayerId, SessionNumber, TotalPlayTime, FirstLaunchTimestamp, FirstLaunchVersionCode) = (id, session, playTime, launch, version);
        return true;

        bool Read<T>(string key, out T? value) where T : IParsable<T> => T.TryParse(from.GetValueOrDefault(key), CultureInfo.InvariantCulture, out value);
    }

    /// <summary>Also writes the present pairs into a folder below the data folder.</summary>
    public void Export(string subFolder)
    {
        if (Path.GetFileName(subFolder) != subFolder || subFolder is "" or "." or "..")
            throw new ArgumentException($"\"{subFolder}\" is no folder below the data folder", nameof(subFolder));
        Directory.CreateDirectory(Path.Combine(App.Current.Setup.DataFolder, subFolder));
        new SavedDataFile(App.Current, subFolder).Write(pairs ?? [], whenFailed: static () => { });
    }

    public void Update()
    {
        var step = TimeUtils.capped_unscaled_delta_time;
        TotalPlayTime += step;
        if (!hasModifications)
            return;
        timeSinceFirstModification += step;
        if (AutosaveEnabled && timeSinceFirstModification >= AutosaveTimeout)
            Save();
    }

    public void Clear()
    {
        file.Delete();
        mirror.Clear();
        mirror.Save();
        pairs?.Clear();
    }

    /// <summary>Called when the game ends; saves what was changed in its last moments.</summary>
    public void Dispose()
    {
        if (hasModifications)
            Save();
    }

    static string Text(int value) => value.ToString(CultureInfo.InvariantCulture);
}
