/*
 * Forms the root of the configuration that AppConfigLoader reads from JSON, whether it comes from
 * a mirror, the cache or the embedded copy. Describe names the parts to fill, and the nested
 * records describe themselves in turn. AppConfig then serves the parts to the game.
 */
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The whole remote configuration.</summary>
public sealed class AppConfigData : IRecord
{
    /// <summary>
    /// AppConfigLoader.Parse refuses data in which this is still null after reading, which is why
    /// the loader and the cache use it without a check.
    /// </summary>
    public AppConfigInfo? info;
    public List<AppConfigLocation> ads = [];
    public AppConfigSettings? settings;
    public List<AppConfigAdNetwork> ad_networks = [];

    public void Describe(RecordFields fields)
    {
        fields.Record(ref info);
        fields.List(ref ads);
        fields.Record(ref settings);
        fields.List(ref ad_networks);
    }
}

/// <summary>Which app the configuration is for, and where the player is.</summary>
public sealed class AppConfigInfo : IRecord
{
    public string bundle_id = "";
    public string title = "";
    public string updated = "";
    public string updated_readable = "";
    public string production_app_id = "";
    public string app_id = "";
    public string app_version = "";
    public string platform = "";

    /// <summary>Two letters; "XX" while the player's country isn't known.</summary>
    public string country = "";

    public void Describe(RecordFields fields)
    {
        fields.Field(ref bundle_id);
        fields.Field(ref title);
        fields.Field(ref updated);
        fields.Field(ref updated_readable);
        fields.Field(ref production_app_id);
        fields.Field(ref app_id);
        fields.Field(ref app_version);
        fields.Field(ref platform);
        fields.Field(ref country);
    }
}
