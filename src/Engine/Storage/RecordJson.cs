/*
 * Turns records into UTF-8 JSON and back by handing the record's own Describe one of two walkers.
 * The Writer sends each listed field to one shared JSON writer; the Reader looks each field up by
 * key in the parsed document, so the order of keys in the text doesn't matter. Both go into nested
 * records and lists by calling Describe again. A field that is missing or of the wrong kind keeps
 * its value, unless the record asked for it through Always; then Read throws, and Parse answers
 * null.
 */
using System.Buffers;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Zindlewood.Engine;

/// <summary>Records as compact JSON: keys in the record's order, enumerations as numbers, unknown keys passed over.</summary>
public static class RecordJson
{
    static readonly JsonWriterOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static byte[] Write(IRecord record)
    {
        var buffer = new ArrayBufferWriter<byte>(1024);
        // Disposing the JSON writer flushes its last bytes into the buffer, so the buffer may be
        // read only after this block.
        using (var json = new Utf8JsonWriter(buffer, Options))
            new Writer(json).Object(record);
        return buffer.WrittenSpan.ToArray();
    }

    public static string WriteText(IRecord record) => Encoding.UTF8.GetString(Write(record));

    /// <summary>Reads a record from a text that may hold anything; null, and a warning in the log, when it holds no such record.</summary>
    public static T? Parse<T>(string text) where T : class, IRecord, new()
    {
        try
        {
            return Read(Encoding.UTF8.GetBytes(text), new T());
        }
        catch (JsonException exception)
        {
            Log.Warning($"This is no {typeof(T).Name}: {exception.Message}");
            return null;
        }
    }

    /// <summary>Fills a record from JSON text; throws a <see cref="JsonException"/> when it isn't a JSON object.</summary>
    /// <param name="text">The JSON text.</param>
    /// <param name="into">What is filled.</param>
    /// <param name="mayLackAny">Takes what there is, even where a field is missing that every version has written.</param>
    public static T Read<T>(ReadOnlyMemory<byte> text, T into, bool mayLackAny = false) where T : IRecord
    {
        // The parser rejects a byte order mark, so that is cut off first. The readers look into
        // this document, which is closed on return, so a record mustn't keep the RecordFields it
        // is given.
        using var document = JsonDocument.Parse(WithoutMark(text));
        if (document.RootElement.ValueKind != JsonValueKind.Object)
            throw new JsonException($"A {typeof(T).Name} is stored as an object, this is {document.RootElement.ValueKind}");
        try
        {
            // Fields are set one by one, so when this throws, those before the failure have
            // already changed in the caller's record.
            into.Describe(new Reader(document.RootElement, mayLackAny));
        }
        catch (InvalidOperationException exception)
        {
            // A string in the text holds half a character, which shows only when that string is read.
            throw new JsonException(exception.Message, exception);
        }
        return into;
    }

    /// <summary>JSON text without the mark with which some text editors begin a file.</summary>
    public static ReadOnlyMemory<byte> WithoutMark(ReadOnlyMemory<byte> text) => text.Span.StartsWith("\uFEFF"u8) ? text[3..] : text;

    sealed class Writer(Utf8JsonWriter json) : RecordFields
    {
        public void Object(IRecord record)
        {
            json.WriteStartObject();
            record.Describe(this);
            json.WriteEndObject();
        }

        public override void Field(ref int value, string key) => json.WriteNumber(key, value);
        public override void Field(ref long value, string key) => json.WriteNumber(key, value);
        /// <summary>
        /// JSON has no NaN or infinity, and the JSON writer throws on them.
        /// </summary>
        public override void Field(ref float value, string key) => json.WriteNumber(key, float.IsFinite(value) ? value : 0);
        public override void Field(ref double value, string key) => json.WriteNumber(key, double.IsFinite(value) ? value : 0);
        public override void Field(ref bool value, string key) => json.WriteBoolean(key, value);
        public override void Field(ref string value, string key) => json.WriteString(key, value ?? "");
        /// <summary>
        /// Takes the value's four bytes as an int, so the enumeration must have int beneath it.
        /// Reading relies on the same.
        /// </summary>
        public override void Choice<T>(ref T value, string key) => json.WriteNumber(key, Unsafe.As<T, int>(ref value));

        public override void Field(ref Vector3 value, string key)
        {
            json.WriteStartObject(key);
            Field(ref value.X, "x");
            Field(ref value.Y, "y");
            Field(ref value.Z, "z");
            json.WriteEndObject();
        }

        public override void Record<T>(ref T value, string key)
        {
            json.WritePropertyName(key);
            Object((IRecord?)value ?? new T()!);
        }

        public override void List<T>(ref List<T> value, string key)
        {
            json.WriteStartArray(key);
            foreach (var item in value ?? [])
                Object(item);
            json.WriteEndArray();
        }

        public override void List(ref List<int> value, string key)
        {
            json.WriteStartArray(key);
            foreach (var item in value ?? [])
                json.WriteNumberValue(item);
            json.WriteEndArray();
        }
    }

    /// <summary>
    /// The demand in needsAll covers the direct fields of this one object. Readers for nested
    /// objects start without it, so a nested record must ask for Always in its own Describe;
    /// mayLackAny is handed down.
    /// </summary>
    sealed class Reader(JsonElement from, bool mayLackAny, bool needsAll = false) : RecordFields
    {
        public override RecordFields Always => mayLackAny ? this : new Reader(from, mayLackAny, needsAll: true);

        bool Has(string key, JsonValueKind kind, out JsonElement value) => Has(key, kind, kind, out value);

        /// <summary>
        /// A value of another kind counts as missing, null included: "5" in quotes doesn't fill a
        /// number. Two kinds can be given because true and false are separate kinds in JSON.
        /// </summary>
        bool Has(string key, JsonValueKind kind, JsonValueKind otherKind, out JsonElement value)
        {
            if (from.TryGetProperty(key, out value) && (value.ValueKind == kind || value.ValueKind == otherKind))
                return true;
            return needsAll ? throw new JsonException($"\"{key}\" is missing") : false;
        }

        /// <summary>
        /// Fractions are cut and large numbers clamped: 2.7 gives 2, and 3000000000 gives
        /// 2147483647.
        /// </summary>
        static int WholeNumber(JsonElement value, int otherwise) =>
            value.ValueKind != JsonValueKind.Number ? otherwise
            : value.TryGetInt32(out var whole) ? whole
            : (int)Math.Clamp(value.GetDouble(), int.MinValue, int.MaxValue);

        public override void Field(ref int value, string key)
        {
            if (Has(key, JsonValueKind.Number, out var found))
                value = WholeNumber(found, value);
        }

        public override void Field(ref long value, string key)
        {
            // Unlike an int, a long passes over a fraction or a number beyond its range and keeps
            // its value. Even under Always that doesn't throw, since the key is there.
            if (Has(key, JsonValueKind.Number, out var found) && found.TryGetInt64(out var whole))
                value = whole;
        }

        public override void Field(ref double value, string key)
        {
            if (Has(key, JsonValueKind.Number, out var found) && double.IsFinite(found.GetDouble()))
                value = found.GetDouble();
        }

        public override void Field(ref float value, string key)
        {
            // A number too large for a float, such as 1e39, is read as infinity and passed over.
            if (Has(key, JsonValueKind.Number, out var found) && float.IsFinite(found.GetSingle()))
                value = found.GetSingle();
        }

        public override void Field(ref bool value, string key)
        {
            if (Has(key, JsonValueKind.True, JsonValueKind.False, out var found))
                value = found.GetBoolean();
        }

        public override void Field(ref string value, string key)
        {
            if (Has(key, JsonValueKind.String, out var found))
                value = found.GetString()!;
        }

        public override void Field(ref Vector3 value, string key)
        {
            if (!Has(key, JsonValueKind.Object, out var found))
                return;
            // Each part may be missing by itself: {"x":5} read into (1, 2, 3) gives (5, 2, 3).
            var parts = new Reader(found, mayLackAny);
            parts.Field(ref value.X, "x");
            parts.Field(ref value.Y, "y");
            parts.Field(ref value.Z, "z");
        }

        public override void Choice<T>(ref T value, string key)
        {
            // A number that names no member comes from a damaged or a newer file.
            if (Has(key, JsonValueKind.Number, out var found) && WholeNumber(found, -1) is var number && Enum.IsDefined(Unsafe.As<int, T>(ref number)))
                value = Unsafe.As<int, T>(ref number);
        }

        public override void Record<T>(ref T value, string key)
        {
            if (!Has(key, JsonValueKind.Object, out var found))
                return;
            // Starts from a new record instead of filling the old one, so fields that the text
            // lacks get T's starting values, not those of the record that was here.
            value = new T();
            value!.Describe(new Reader(found, mayLackAny));
        }

        public override void FormerRecord<T>(ref T? value, string key) where T : class => Record(ref value, key);

        public override void List<T>(ref List<T> value, string key)
        {
            if (!Has(key, JsonValueKind.Array, out var found))
                return;
            value = new(found.GetArrayLength());
            foreach (var element in found.EnumerateArray())
            {
                // Elements that are no objects are dropped and later ones move up, so the list may
                // be shorter than the array.
                if (element.ValueKind != JsonValueKind.Object)
                    continue;
                var item = new T();
                item.Describe(new Reader(element, mayLackAny));
                value.Add(item);
            }
        }

        public override void List(ref List<int> value, string key)
        {
            if (!Has(key, JsonValueKind.Array, out var found))
                return;
            value = [];
            // Other elements are left out, not stored as 0: [1, "2", 3.9] gives 1 and 3.
            foreach (var element in found.EnumerateArray())
                if (element.ValueKind == JsonValueKind.Number)
                    value.Add(WholeNumber(element, 0));
        }
    }
}
