using System.Buffers;
using System.Text.Json;

namespace Zindlewood.Engine;

/// <summary>Small texts by key, in a file of their own.</summary>
public sealed class Preferences
{
    const string FileName = "preferences.json";

    readonly string path;
    readonly Dictionary<string, string> values;
    bool hasChanged;

    internal Preferences(string folder)
    {
        path = Path.Combine(folder, FileName);
        values = SafeFile.Read(path, Parse) ?? [];
    }

    public bool Has(string key) => values.ContainsKey(key);

    public string? Get(string key) => values.GetValueOrDefault(key);

    public void Set(string key, string value)
    {
        if (values.TryGetValue(key, out var known) && known == value)
            return;
        values[key] = value;
        hasChanged = true;
    }

    public void Delete(string key) => hasChanged |= values.Remove(key);

    public void Clear()
    {
        hasChanged |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Writes the file when something changed.</summary>
    public void Save()
    {
        if (hasChanged)
            hasChanged = !SafeFile.Write(path, ToJson());
    }

    byte[] ToJson()
    {
        var buffer = new ArrayBufferWriter<byte>(1024);
        using (var json = new Utf8JsonWriter(buffer, new() { Indented = true }))
        {
            json.WriteStartObject();
            foreach (var (key, value) in values)
                json.WriteString(key, value);
            json.WriteEndObject();
        }
        return buffer.WrittenSpan.ToArray();
    }

    static Dictionary<string, string> Parse(byte[] text)
    {
        using var document = JsonDocument.Parse(text);
        return document.RootElement.EnumerateObject()
            .Where(entry => entry.Value.ValueKind == JsonValueKind.String)
            .ToDictionary(entry => entry.Name, entry => entry.Value.GetString()!);
    }
}
