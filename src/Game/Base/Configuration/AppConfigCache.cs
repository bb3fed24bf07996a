using System.Buffers;
using System.Security;
using System.Text;
using System.Text.Json;
using Lumoria.Logging;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The last good download, kept for the days without a connection. Keys to other services are left out of it.</summary>
sealed class AppConfigCache(App app)
{
    const string CONFIG_FILE_NAME_JSON = "app_config.json";
    const string CONFIG_FILE_NAME_XML = "app_config.xml";

    static readonly string[] SecretEndings = ["_secret", "_token", "_key"];

    string PathOf(string name) => Path.Combine(app.Setup.DataFolder, name);

    /// <summary>False for a text with half characters in it, which no file can hold.</summary>
    public bool TryWrite(string text, AppConfigData data)
    {
        try
        {
            text = WithoutSecrets(text);
        }
        catch (InvalidOperationException exception)
        {
            LumoLogger.Log("AppConfig: Failed to store AppConfig with error: " + exception.Message);
            return false;
        }
        FileWrapper.WriteFileAsync(PathOf(CONFIG_FILE_NAME_JSON), text);
        FileWrapper.WriteFileAsync(PathOf(CONFIG_FILE_NAME_XML), """<?xml version="1.0" encoding="utf-8"?>"""
            + $"<data><settings><production_app_id>{SecurityElement.Escape(data.info!.production_app_id)}</production_app_id></settings></data>");
        return true;
    }

    public AppConfigData? Read(Func<string, AppConfigData?> parse) =>
        SafeFile.Read(PathOf(CONFIG_FILE_NAME_JSON), content => parse(Encoding.UTF8.GetString(content)));

    static string WithoutSecrets(string text)
    {
        using var document = JsonDocument.Parse(text);
        var buffer = new ArrayBufferWriter<byte>(text.Length);
        using (var json = new Utf8JsonWriter(buffer))
            Copy(document.RootElement, json);
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    static void Copy(JsonElement from, Utf8JsonWriter json)
    {
        if (from.ValueKind == JsonValueKind.Object)
        {
            json.WriteStartObject();
            foreach (var entry in from.EnumerateObject())
                if (!SecretEndings.Any(entry.Name.EndsWith))
                {
                    json.WritePropertyName(entry.Name);
                    Copy(entry.Value, json);
                }
            json.WriteEndObject();
        }
        else if (from.ValueKind == JsonValueKind.Array)
        {
            json.WriteStartArray();
            foreach (var item in from.EnumerateArray())
                Copy(item, json);
            json.WriteEndArray();
        }
        else
            from.WriteTo(json);
    }
}
