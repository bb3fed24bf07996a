using System.Globalization;
using System.Text;

namespace Lumoria.LumoPulsePackage;

/// <summary>Writes JSON objects in which every value is a text, numbers too: the analytics service reads nothing else.</summary>
public sealed class StaticJsonBuilder
{
    const int StringBuilderLength = 256;

    readonly StringBuilder text = new(StringBuilderLength);
    bool isFirst = true;

    public void Reset()
    {
        text.Clear();
        isFirst = true;
    }

    public void AddObjectStart()
    {
        text.Append('{');
        isFirst = true;
    }

    public void AddObjectEnd()
    {
        text.Append('}');
        isFirst = false;
    }

    /// <summary>A value that is missing leaves out its key too.</summary>
    public void AddKeyValuePair(string key, string? value)
    {
        if (value is null)
            return;
        AddKey(key);
        text.Append('"');
        foreach (var sign in value)
            AddSign(sign);
        text.Append('"');
    }

    public void AddKeyValuePair(string key, long? value) => AddKeyValuePair(key, value?.ToString(CultureInfo.InvariantCulture));

    /// <summary>Adds what is JSON already.</summary>
    public void AddJsonString(string key, string? json)
    {
        if (json is null)
            return;
        AddKey(key);
        text.Append(json);
    }

    public void AddKey(string key)
    {
        if (!isFirst)
            text.Append(',');
        isFirst = false;
        text.Append('"').Append(key).Append("\":");
    }

    void AddSign(char sign) => _ = sign switch
    {
        '"' or '\\' => text.Append('\\').Append(sign),
        '\n' => text.Append("\\n"),
        '\r' => text.Append("\\r"),
        '\t' => text.Append("\\t"),
        < ' ' => text.Append($"\\u{(int)sign:x4}"),
        _ => text.Append(sign),
    };

    /// <summary>Writes an object with these values and nothing else.</summary>
    public string CreateFromDictionary(ReadOnlySpan<(string Key, string? Value)> dictionary)
    {
        Reset();
        AddObjectStart();
        foreach (var (key, value) in dictionary)
            AddKeyValuePair(key, value);
        AddObjectEnd();
        return GetJsonString();
    }

    public string GetJsonString() => text.ToString();
}
