/*
 * Writes two files to the data folder after a download that could be parsed, and reads only the
 * JSON one back when AppConfigLoader has run out of mirrors.
 */
using System.Security;
using System.Text;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Keeps the last usable configuration that was downloaded, unchanged, for starts without a connection.</summary>
sealed class AppConfigCache(App app)
{
    const string ConfigFileNameJson = "app_config.json";
    const string ConfigFileNameXml = "app_config.xml";

    string PathOf(string name) => Path.Combine(app.Setup.DataFolder, name);

    public void Write(string text, AppConfigData data)
    {
        FileWrapper.WriteFileAsync(PathOf(ConfigFileNameJson), text);
        // AppConfigLoader.Parse has already refused data without info, so it can't be null here.
        // The id is escaped because it becomes XML text.
        FileWrapper.WriteFileAsync(PathOf(ConfigFileNameXml), """<?xml version="1.0" encoding="utf-8"?>"""
            + $"<data><settings><production_app_id>{SecurityElement.Escape(data.info!.production_app_id)}</production_app_id></settings></data>");
    }

    public AppConfigData? Read(Func<string, AppConfigData?> parse) =>
        SafeFile.Read(PathOf(ConfigFileNameJson), content => parse(Encoding.UTF8.GetString(content)), isSavedGame: false);
}
