/*
 * Holds the part of the configuration that is about ads, as plain records without logic.
 * AppConfigLoader has RecordJson.Read fill an AppConfigData, and the Describe of each nested
 * record names the fields that take part. AppConfigData lists the locations with their ads and the
 * ad networks, and AppConfig hands both lists to the game. An ad names its network by
 * ad_network_id, the id that AppConfigAdNetwork carries too. The other records hold the order of
 * networks for a type of ad and the worth of ads by country.
 */
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>A place in the game where an ad may be shown, and the ads for it.</summary>
public sealed class AppConfigLocation : IRecord
{
    public string keyword = "";
    public int location_id;
    public List<AppConfigAd> ad = [];

    /// <summary>
    /// Passes each field by reference, so that the reader can store a value in it. A field that is
    /// declared but not listed here takes no part, so a new one has to be added in both places.
    /// </summary>
    public void Describe(RecordFields fields)
    {
        fields.Field(ref keyword);
        fields.Field(ref location_id);
        fields.List(ref ad);
    }
}

public sealed class AppConfigAd : IRecord
{
    public int campaign_id;
    public int ad_id;
    public int ad_network_id;
    public int fill_rate;

    /// <summary>Lower ones are shown first.</summary>
    public int priority;
    /// <summary>
    /// Starts false, so an ad for which no value is read stays off.
    /// </summary>
    public bool enabled;
    public string key = "";
    public string key_no_comp = "";
    public string type = "";

    public void Describe(RecordFields fields)
    {
        fields.Field(ref campaign_id);
        fields.Field(ref ad_id);
        fields.Field(ref ad_network_id);
        fields.Field(ref fill_rate);
        fields.Field(ref priority);
        fields.Field(ref enabled);
        fields.Field(ref key);
        fields.Field(ref key_no_comp);
        fields.Field(ref type);
    }
}

public sealed class AppConfigAdNetwork : IRecord
{
    public int ad_network_id;
    public string keyword = "";
    public string title = "";
    /// <summary>
    /// Stays null when no settings are read for the network, so check it before use.
    /// </summary>
    public AppConfigAdNetworkSettings? settings;

    public void Describe(RecordFields fields)
    {
        fields.Field(ref ad_network_id);
        fields.Field(ref keyword);
        fields.Field(ref title);
        fields.Record(ref settings);
    }
}

public sealed class AppConfigAdNetworkSettings : IRecord
{
    /// <summary>
    /// False until a value is read, unlike the limits below, which start at -1 and so without a
    /// limit.
    /// </summary>
    public bool enabled;
    public string key1 = "";
    public string key2 = "";
    public string key3 = "";
    public string key1_no_comp = "";
    public string key2_no_comp = "";
    public string key3_no_comp = "";
    public int test_mode;

    /// <summary>Whether the network may show ads to players who are too old for the protection of children.</summary>
    public bool allow_no_comp;

    // How often in a row a load may fail; -1 for no limit.
    public int max_interstitial_attempts = -1;
    public int max_interstitial_video_attempts = -1;
    public int max_rewarded_video_attempts = -1;
    public int max_panel_attempts = -1;
    public int max_banner_attempts = -1;
    public int max_in_game_attempts = -1;

    public void Describe(RecordFields fields)
    {
        fields.Field(ref enabled);
        fields.Field(ref key1);
        fields.Field(ref key2);
        fields.Field(ref key3);
        fields.Field(ref key1_no_comp);
        fields.Field(ref key2_no_comp);
        fields.Field(ref key3_no_comp);
        fields.Field(ref test_mode);
        fields.Field(ref allow_no_comp);
        fields.Field(ref max_interstitial_attempts);
        fields.Field(ref max_interstitial_video_attempts);
        fields.Field(ref max_rewarded_video_attempts);
        fields.Field(ref max_panel_attempts);
        fields.Field(ref max_banner_attempts);
        fields.Field(ref max_in_game_attempts);
    }
}

/// <summary>Which networks go first for a type of ad.</summary>
public sealed class AppConfigAdPriorities : IRecord
{
    public string type = "";
    public int campaign_id;
    public string campaign_title = "";
    public int campaign_priority;
    public List<int> ad_networks = [];

    public void Describe(RecordFields fields)
    {
        fields.Field(ref type);
        fields.Field(ref campaign_id);
        fields.Field(ref campaign_title);
        fields.Field(ref campaign_priority);
        fields.List(ref ad_networks);
    }
}

public sealed class AppConfigSettingsAdImpressionRateByNetwork : IRecord
{
    /// <summary>
    /// Starts at -1, so that a record whose id was never read differs from one with id 0.
    /// </summary>
    public int ad_service_id = -1;
    public List<AppConfigAdImpressionRate> rates_by_country = [];

    public void Describe(RecordFields fields)
    {
        fields.Field(ref ad_service_id);
        fields.List(ref rates_by_country);
    }
}

/// <summary>What an ad of each type is worth in some countries, whose codes are joined by ";".</summary>
public sealed class AppConfigAdImpressionRate : IRecord
{
    public string country = "";
    /// <summary>
    /// Each amount starts at 0, so a type without a value can't be told from one that is worth
    /// nothing.
    /// </summary>
    public double interstitial;
    public double interstitial_video;
    public double @static;
    public double video;
    public double banner;
    public double more_apps;
    public double panel;
    public double playable;

    public void Describe(RecordFields fields)
    {
        fields.Field(ref country);
        fields.Field(ref interstitial);
        fields.Field(ref interstitial_video);
        // The name is given by hand because the field is called after a C# keyword, and nameof
        // yields it without the @ sign.
        fields.Field(ref @static, nameof(@static));
        fields.Field(ref video);
        fields.Field(ref banner);
        fields.Field(ref more_apps);
        fields.Field(ref panel);
        fields.Field(ref playable);
    }
}
