namespace Zindlewood.Engine;

/// <summary>Small texts by key, in a file of their own.</summary>
public sealed class Preferences
{
    const string FileName = "preferences.json";

    readonly FileQueue files;
    readonly string path;
    readonly Dictionary<string, string> values;
    volatile bool hasChanged;

    internal Preferences(string folder, FileQueue files)
    {
        this.files = files;
        path = Path.Combine(folder, FileName);
        values = SafeFile.Read(path, TextTable.Parse) ?? [];
    }

    /// <summary>Whether anything is stored under a key.</summary>
    public bool Has(string key) => values.ContainsKey(key);

    /// <summary>The text under a key, or null.</summary>
    public string? Get(string key) => values.GetValueOrDefault(key);

    /// <summary>Removes a key from a copy of the file in another folder. Former versions that lie beside the copy may hold the key, too, so they are deleted.</summary>
    public static void Remove(string key, string folder)
    {
        var path = Path.Combine(folder, FileName);
        var values = SafeFile.Read(path, TextTable.Parse, isSavedGame: false) ?? [];
        values.Remove(key);
        foreach (var file in Directory.GetFiles(folder, FileName + "*"))
            File.Delete(file);
        if (!SafeFile.Write(path, TextTable.ToJson(values)))
            throw new IOException($"{path} can't be written");
    }

    /// <summary>Stores a text; it reaches the disk with <see cref="Save"/>.</summary>
    public void Set(string key, string value)
    {
        if (values.TryGetValue(key, out var known) && known == value)
            return;
        values[key] = value;
        hasChanged = true;
    }

    /// <summary>Forgets a key.</summary>
    public void Delete(string key)
    {
        if (values.Remove(key))
            hasChanged = true;
    }

    /// <summary>Forgets everything.</summary>
    public void Clear()
    {
        if (values.Count > 0)
            hasChanged = true;
        values.Clear();
    }

    /// <summary>Writes the file in the background when something changed; the state is that of the call.</summary>
    public void Save()
    {
        if (!hasChanged)
            return;
        hasChanged = false;
        var content = TextTable.ToJson(values);
        files.Run(path, () =>
        {
            if (!SafeFile.Write(path, content))
                hasChanged = true;
        });
    }
}
