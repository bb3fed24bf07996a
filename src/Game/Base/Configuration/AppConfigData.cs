/*
 * Forms the root of the remote configuration, from which the app's details, the ad places, the
 * settings and the networks are reached. Describe passes on each part by name and reference, and
 * the parts shown here list their own fields in the same way. On a new object the lists are empty,
 * while info and settings are null.
 */
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The whole remote configuration.</summary>
public sealed class AppConfigData : IRecord
{
    /// <summary>
    /// AppConfigCache.Write relies on this being set, so check it before storing a configuration.
    /// </summary>
    public AppConfigInfo? info;
    public List<AppConfigLocation> ads = [];
    public AppConfigSettings? settings;
    public List<AppConfigAdNetwork> ad_networks = [];

    public void Describe(RecordFields fields)
    {
        fields.Record(nameof(info), ref info);
        fields.List(nameof(ads), ref ads);
        fields.Record(nameof(settings), ref settings);
        fields.List(nameof(ad_networks), ref ad_networks);
    }
}

/// <summary>Which app the configuration is for, and where the player is.</summary>
public sealed class AppConfigInfo : IRecord
{
    public string bundle_id = "";
    public string title = "";
    /// <summary>
    /// Stays text; nothing here reads it as a date.
    /// </summary>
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
        fields.Field(nameof(bundle_id), ref bundle_id);
        fields.Field(nameof(title), ref title);
        fields.Field(nameof(updated), ref updated);
        fields.Field(nameof(updated_readable), ref updated_readable);
        fields.Field(nameof(production_app_id), ref production_app_id);
        fields.Field(nameof(app_id), ref app_id);
        fields.Field(nameof(app_version), ref app_version);
        fields.Field(nameof(platform), ref platform);
        fields.Field(nameof(country), ref country);
    }
}
