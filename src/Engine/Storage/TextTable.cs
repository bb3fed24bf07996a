using System.Buffers;
using System.Text.Json;

namespace Zindlewood.Engine;

/// <summary>Texts by key, as a JSON object that is easy to read.</summary>
static class TextTable
{
    public static byte[] ToJson(Dictionary<string, string> values)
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

    // Reads piece by piece: the game begins with this, and .NET would need much longer to get ready for a JsonDocument.
    public static Dictionary<string, string> Parse(byte[] text)
    {
        var values = new Dictionary<string, string>();
        var json = new Utf8JsonReader(RecordJson.WithoutMark(text).Span);
        json.Read();
        if (json.TokenType != JsonTokenType.StartObject)
            throw new JsonException("Texts by key are an object");
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            var key = json.GetString()!;
            json.Read();
            if (json.TokenType == JsonTokenType.String)
                values[key] = json.GetString()!;
            json.Skip();
        }
        // Whatever follows must make sense too, or the file is damaged.
        while (json.Read()) { }
        return values;
    }
}
