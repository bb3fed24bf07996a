/*
 * Reads and writes dictionaries member by member, so that one bad entry doesn't cost the whole
 * map. The factory makes an Of for each pair of key and value types. Values go through the
 * serializer with the same options, so a dictionary inside a dictionary comes back to this
 * converter. Skipped members are missing from the map and so from the text written from it later.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

/// <summary>Stores dictionaries as JSON objects, with their keys as names. Members that this version doesn't know, or can't read, are skipped.</summary>
sealed class MapConverter : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>);

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Of<,>).MakeGenericType(type.GetGenericArguments()))!;

    sealed class Of<TKey, TValue> : JsonConverter<Dictionary<TKey, TValue>> where TKey : notnull
    {
        public override Dictionary<TKey, TValue> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            // Takes the whole value off the reader first, so a member that fails later can't leave
            // the reader halfway through it.
            using var json = JsonDocument.ParseValue(ref reader);
            if (json.RootElement.ValueKind != JsonValueKind.Object)
                throw new JsonException("A map is an object");
            var map = new Dictionary<TKey, TValue>();
            // Of two members with one name, the last readable one wins: {"a":1,"a":"x"} read into
            // int values gives 1.
            foreach (var member in json.RootElement.EnumerateObject())
                if (TryParse(member.Name, out var key) && TryRead(member.Value, options, out var value))
                    map[key] = value;
            return map;
        }

        public override void Write(Utf8JsonWriter json, Dictionary<TKey, TValue> map, JsonSerializerOptions options)
        {
            json.WriteStartObject();
            foreach (var (key, value) in map)
            {
                json.WritePropertyName(key.ToString()!);
                JsonSerializer.Serialize(json, value, FormOfValue(options));
            }
            json.WriteEndObject();
        }

        static JsonTypeInfo<TValue> FormOfValue(JsonSerializerOptions options) => (JsonTypeInfo<TValue>)options.GetTypeInfo(typeof(TValue));

        /// <summary>Makes a key of a name: the text itself, or the enum member of exactly this name; false when there is none.</summary>
        static bool TryParse(string name, out TKey key)
        {
            // IsDefined wants the exact name, whereas Enum.Parse alone would also accept digits
            // such as "3". A key type that is no enum must be string, or the cast below fails.
            var isKnown = !typeof(TKey).IsEnum || Enum.IsDefined(typeof(TKey), name);
            key = isKnown ? (TKey)(typeof(TKey).IsEnum ? Enum.Parse(typeof(TKey), name) : name) : default!;
            return isKnown;
        }

        static bool TryRead(JsonElement json, JsonSerializerOptions options, out TValue value)
        {
            try
            {
                value = json.Deserialize(FormOfValue(options))!;
                // A JSON null counts as unreadable, so reading never puts null into the map.
                return value is not null;
            }
            catch (JsonException)
            {
                value = default!;
                return false;
            }
        }
    }
}
