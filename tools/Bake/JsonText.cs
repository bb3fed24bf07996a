/*
 * Parses a source file once and hands out its elements through checks that throw a ContentError
 * with a line instead of a bare JSON exception. The bytes are kept because Error finds a line by
 * an element's place in them.
 */
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;

namespace Zindlewood.Bake;

/// <summary>A file of JSON whose parts know their lines. Broken text stops the build, and so does a name that is given twice.</summary>
sealed class JsonText
{
    readonly SourceFile file;
    readonly byte[] bytes;

    public JsonText(SourceFile file)
    {
        (this.file, bytes) = (file, Encoding.UTF8.GetBytes(file.Text));
        try
        {
            Root = JsonDocument.Parse(bytes, new() { AllowDuplicateProperties = false }).RootElement;
        }
        catch (JsonException exception)
        {
            // The parser counts lines from 0, a ContentError from 1.
            throw new ContentError(file.Path, (int)(exception.LineNumber ?? 0) + 1, exception.Message);
        }
    }

    public JsonElement Root { get; }

    public IEnumerable<JsonProperty> Members(JsonElement parent) => parent.ValueKind is JsonValueKind.Object ? parent.EnumerateObject() : throw Error(parent, "Braces are missing here");

    /// <summary>
    /// Members goes first because TryGetProperty throws an exception without a line when the parent
    /// is no object.
    /// </summary>
    public JsonElement Member(JsonElement parent, string name) =>
        Members(parent).Any() && parent.TryGetProperty(name, out var member) ? member : throw Error(parent, $"\"{name}\" is missing here");

    public string Text(JsonElement value) => value.ValueKind is JsonValueKind.String ? value.GetString()! : throw Error(value, $"{value} must be a text");

    public float Number(JsonElement value) => value.ValueKind is JsonValueKind.Number ? value.GetSingle() : throw Error(value, $"{value} must be a number");

    public ContentError Error(JsonElement part, string message)
    {
        bytes.AsSpan().Overlaps(JsonMarshal.GetRawUtf8Value(part), out var start);
        return new(file.Path, bytes.AsSpan(0, start).Count((byte)'\n') + 1, message);
    }
}
