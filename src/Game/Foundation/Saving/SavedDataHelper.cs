using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Lumoria;
using Zindlewood.Engine;

/// <summary>Flags, dates and JSON in the key-value store.</summary>
public static class SavedDataHelper
{
    const string DateIsoFormat = "O";

    static readonly JsonSerializerOptions JsonForm = new() { Converters = { new MapConverter() }, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, TypeInfoResolver = SavedMaps.Default };

    public static bool GetBool(string key, bool defaultValue = false) => SavedData.GetInt(key, defaultValue ? 1 : 0) > 0;

    public static bool GetBool<TEnum>(TEnum key, bool defaultValue = false) where TEnum : struct, Enum => GetBool(key.ToString(), defaultValue);

    public static void SetBool(string key, bool value) => SavedData.SetInt(key, value ? 1 : 0);

    public static void SetBool<TEnum>(TEnum key, bool value) where TEnum : struct, Enum => SetBool(key.ToString(), value);

    /// <summary>
    /// A value stored as JSON, or a new one where there is none. Text that can't be read is logged and counts as none; it
    /// stays stored until the value is written again.
    /// </summary>
    public static T GetFromJson<T>(string key) where T : new()
    {
        var text = SavedData.GetJSON(key);
        if (string.IsNullOrWhiteSpace(text))
            return new();
        try
        {
            return JsonSerializer.Deserialize(text, FormOf<T>()) ?? new();
        }
        catch (JsonException exception)
        {
            Log.Error($"What is stored as {key} can't be read: {exception.Message}");
            return new();
        }
    }

    public static void SetAsJson<T>(string key, T value) => SavedData.SetJSON(key, JsonSerializer.Serialize(value, FormOf<T>()));

    static JsonTypeInfo<T> FormOf<T>() => (JsonTypeInfo<T>)JsonForm.GetTypeInfo(typeof(T));

    /// <summary>Reads a date in the round-trip form; false when it had to be guessed from another one.</summary>
    public static bool TryGetUnfixedDateTime(string? text, out DateTime date)
    {
        date = DateTime.MinValue;
        if (string.IsNullOrWhiteSpace(text) || DateTime.TryParseExact(text, DateIsoFormat, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out date))
            return true;
        date = SystemUtils.DateTimeParse(text);
        return false;
    }

    public static bool TryGetUnfixedDateTimeByKey(string key, out DateTime date) => TryGetUnfixedDateTime(SavedData.GetString(key), out date);

    public static string DateToString(DateTime date) => date.ToString(DateIsoFormat, CultureInfo.InvariantCulture);

    public static void SetDateTime(string key, DateTime date) => SavedData.SetString(key, DateToString(date));
}
