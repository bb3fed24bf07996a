using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Lumoria;
using Zindlewood.Engine;

/// <summary>Flags, maps and dates in the key-value store.</summary>
public static class SavedDataHelper
{
    const string DATE_ISO_FORMAT = "O";

    public delegate bool Reader<T>(JsonElement json, out T value);

    public static bool GetBool(string key, bool defaultValue = false) => SavedData.GetInt(key, defaultValue ? 1 : 0) > 0;

    public static bool GetBool<TEnum>(TEnum key, bool defaultValue = false) where TEnum : struct, Enum => GetBool(key.ToString(), defaultValue);

    public static void SetBool(string key, bool value) => SavedData.SetInt(key, value ? 1 : 0);

    public static void SetBool<TEnum>(TEnum key, bool value) where TEnum : struct, Enum => SetBool(key.ToString(), value);

    /// <summary>
    /// A map stored as a JSON object. Members that this version doesn't know are passed over. Text that can't be read is
    /// logged and counts as an empty map; it stays stored until the map is written again.
    /// </summary>
    public static Dictionary<TKey, TValue> GetMap<TKey, TValue>(string key, Reader<TValue> readValue) where TKey : notnull
    {
        var text = SavedData.GetJSON(key);
        if (string.IsNullOrWhiteSpace(text))
            return [];
        try
        {
            using var document = JsonDocument.Parse(text);
            return ReadMap<TKey, TValue>(document.RootElement, readValue);
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException)
        {
            Log.Error($"The stored map {key} can't be read: {exception.Message}");
            return [];
        }
    }

    public static Dictionary<TKey, TValue> ReadMap<TKey, TValue>(JsonElement json, Reader<TValue> readValue) where TKey : notnull
    {
        var map = new Dictionary<TKey, TValue>();
        foreach (var member in json.EnumerateObject())
            if (MapKey<TKey>.TryParse(member.Name, out var name) && readValue(member.Value, out var value))
                map[name] = value;
        return map;
    }

    public static void SetMap<TKey, TValue>(string key, Dictionary<TKey, TValue> map, Action<Utf8JsonWriter, TValue> writeValue) where TKey : notnull
    {
        var buffer = new ArrayBufferWriter<byte>(256);
        using (var json = new Utf8JsonWriter(buffer, new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }))
            WriteMap(json, map, writeValue);
        SavedData.SetJSON(key, Encoding.UTF8.GetString(buffer.WrittenSpan));
    }

    public static void WriteMap<TKey, TValue>(Utf8JsonWriter json, Dictionary<TKey, TValue> map, Action<Utf8JsonWriter, TValue> writeValue) where TKey : notnull
    {
        json.WriteStartObject();
        foreach (var (name, value) in map)
        {
            json.WritePropertyName(name.ToString()!);
            writeValue(json, value);
        }
        json.WriteEndObject();
    }

    public static bool ReadNumber(JsonElement json, out int value)
    {
        value = 0;
        return json.ValueKind == JsonValueKind.Number && json.TryGetInt32(out value);
    }

    public static bool ReadText(JsonElement json, out string value)
    {
        value = json.ValueKind == JsonValueKind.String ? json.GetString()! : "";
        return json.ValueKind == JsonValueKind.String;
    }

    public static bool ReadFlag(JsonElement json, out bool value)
    {
        value = json.ValueKind == JsonValueKind.True;
        return json.ValueKind is JsonValueKind.True or JsonValueKind.False;
    }

    /// <summary>Reads a date in the round-trip form; false when it had to be guessed from another one.</summary>
    public static bool TryGetUnfixedDateTime(string? text, out DateTime date)
    {
        date = DateTime.MinValue;
        if (string.IsNullOrWhiteSpace(text) || DateTime.TryParseExact(text, DATE_ISO_FORMAT, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out date))
            return true;
        date = SystemUtils.DateTimeParse(text);
        return false;
    }

    public static bool TryGetUnfixedDateTimeByKey(string key, out DateTime date) => TryGetUnfixedDateTime(SavedData.GetString(key), out date);

    public static string DateToString(DateTime date) => date.ToString(DATE_ISO_FORMAT, CultureInfo.InvariantCulture);

    public static void SetDateTime(string key, DateTime date) => SavedData.SetString(key, DateToString(date));

    /// <summary>Turns member names back into keys: texts as they are, enumerations by their exact names.</summary>
    static class MapKey<TKey>
    {
        static readonly Dictionary<string, TKey>? Names = typeof(TKey).IsEnum
            ? Enum.GetNames(typeof(TKey)).ToDictionary(name => name, name => (TKey)Enum.Parse(typeof(TKey), name))
            : null;

        public static bool TryParse(string name, out TKey key)
        {
            if (Names is not null)
                return Names.TryGetValue(name, out key!);
            key = (TKey)(object)name;
            return true;
        }
    }
}
