/*
 * Keeps a downloaded configuration in the data folder as JSON, and beside it a small XML file with
 * just the production app id. Read goes back to the JSON alone and leaves its parsing to the
 * caller.
 */
using System.Security;
using System.Text;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The last good download, kept word for word for the days without a connection.</summary>
sealed class AppConfigCache(App app)
{
    const string CONFIG_FILE_NAME_JSON = "app_config.json";
    const string CONFIG_FILE_NAME_XML = "app_config.xml";

    string PathOf(string name) => Path.Combine(app.Setup.DataFolder, name);

    /// <summary>
    /// Needs data whose info is set, because the XML takes the id from it.
    /// </summary>
    public void Write(string text, AppConfigData data)
    {
        FileWrapper.WriteFileAsync(PathOf(CONFIG_FILE_NAME_JSON), text);
        FileWrapper.WriteFileAsync(PathOf(CONFIG_FILE_NAME_XML), """<?xml version="1.0" encoding="utf-8"?>"""
            + $"<data><settings><production_app_id>{SecurityElement.Escape(data.info!.production_app_id)}</production_app_id></settings></data>");
    }

    public AppConfigData? Read(Func<string, AppConfigData?> parse) =>
        SafeFile.Read(PathOf(CONFIG_FILE_NAME_JSON), content => parse(Encoding.UTF8.GetString(content)));
}
