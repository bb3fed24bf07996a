/*
 * Holds the advertising part of the remote configuration as plain records: places with their ads,
 * networks with their settings, the order of networks for a type of ad, and rates by country. In
 * Describe each record hands its fields, by name and by reference, to a RecordFields, which can so
 * read a value or replace it. Lists and nested records go through the List and Record calls
 * instead of Field. A field that nobody assigns keeps its initial value. Nothing here checks
 * values or looks up the ids by which the records refer to each other.
 */
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>A place in the game where an ad may be shown, and the ads for it.</summary>
public sealed class AppConfigLocation : IRecord
{
    public string keyword = "";
    public int location_id;
    /// <summary>
    /// Starts empty rather than null, so a freshly made place can be walked through at once.
    /// </summary>
    public List<AppConfigAd> ad = [];

    /// <summary>
    /// The names come from nameof, so renaming a field also changes the name under which
    /// RecordFields gets it. A new field stays unknown to RecordFields until it has a line here.
    /// </summary>
    public void Describe(RecordFields fields)
    {
        fields.Field(nameof(keyword), ref keyword);
        fields.Field(nameof(location_id), ref location_id);
        fields.List(nameof(ad), ref ad);
    }
}

/// <summary>
/// One ad for a place. It carries just the number of its network; the settings of that network
/// stand in the AppConfigAdNetwork with the same ad_network_id.
/// </summary>
public sealed class AppConfigAd : IRecord
{
    public int campaign_id;
    public int ad_id;
    public int ad_network_id;
    public int fill_rate;

    /// <summary>Lower ones are shown first.</summary>
    public int priority;
    public bool enabled;
    public string key = "";
    public string key_no_comp = "";
    public string type = "";

    public void Describe(RecordFields fields)
    {
        fields.Field(nameof(campaign_id), ref campaign_id);
        fields.Field(nameof(ad_id), ref ad_id);
        fields.Field(nameof(ad_network_id), ref ad_network_id);
        fields.Field(nameof(fill_rate), ref fill_rate);
        // An ad whose priority is never assigned has 0 and so ranks ahead of one with 1, because
        // lower ones go first.
        fields.Field(nameof(priority), ref priority);
        fields.Field(nameof(enabled), ref enabled);
        fields.Field(nameof(key), ref key);
        fields.Field(nameof(key_no_comp), ref key_no_comp);
        fields.Field(nameof(type), ref type);
    }
}

public sealed class AppConfigAdNetwork : IRecord
{
    public int ad_network_id;
    public string keyword = "";
    public string title = "";
    /// <summary>
    /// Null until a record is assigned, unlike the lists in these classes, so check it before
    /// reading keys or limits.
    /// </summary>
    public AppConfigAdNetworkSettings? settings;

    public void Describe(RecordFields fields)
    {
        fields.Field(nameof(ad_network_id), ref ad_network_id);
        fields.Field(nameof(keyword), ref keyword);
        fields.Field(nameof(title), ref title);
        fields.Record(nameof(settings), ref settings);
    }
}

/// <summary>
/// The switch, keys and limits of one network. A fresh one is disabled, has empty keys and sets no
/// limit on failed loads.
/// </summary>
public sealed class AppConfigAdNetworkSettings : IRecord
{
    public bool enabled;
    public string key1 = "";
    public string key2 = "";
    public string key3 = "";
    public string key1_no_comp = "";
    public string key2_no_comp = "";
    public string key3_no_comp = "";
    public int test_mode;

    /// <summary>Whether the network may serve players above the age that children's protection ends at.</summary>
    public bool allow_no_comp;

    // How often in a row a load may fail; -1 for no limit.
    public int max_interstitial_attempts = -1;
    /// <summary>
    /// Needs its explicit -1 like its neighbours: the plain default of an int, 0, would not stand
    /// for "no limit".
    /// </summary>
    public int max_interstitial_video_attempts = -1;
    public int max_rewarded_video_attempts = -1;
    public int max_panel_attempts = -1;
    public int max_banner_attempts = -1;
    public int max_in_game_attempts = -1;

    public void Describe(RecordFields fields)
    {
        fields.Field(nameof(enabled), ref enabled);
        fields.Field(nameof(key1), ref key1);
        fields.Field(nameof(key2), ref key2);
        fields.Field(nameof(key3), ref key3);
        fields.Field(nameof(key1_no_comp), ref key1_no_comp);
        fields.Field(nameof(key2_no_comp), ref key2_no_comp);
        fields.Field(nameof(key3_no_comp), ref key3_no_comp);
        fields.Field(nameof(test_mode), ref test_mode);
        fields.Field(nameof(allow_no_comp), ref allow_no_comp);
        fields.Field(nameof(max_interstitial_attempts), ref max_interstitial_attempts);
        fields.Field(nameof(max_interstitial_video_attempts), ref max_interstitial_video_attempts);
        fields.Field(nameof(max_rewarded_video_attempts), ref max_rewarded_video_attempts);
        fields.Field(nameof(max_panel_attempts), ref max_panel_attempts);
        fields.Field(nameof(max_banner_attempts), ref max_banner_attempts);
        fields.Field(nameof(max_in_game_attempts), ref max_in_game_attempts);
    }
}

/// <summary>Which networks go first for a type of ad.</summary>
public sealed class AppConfigAdPriorities : IRecord
{
    public string type = "";
    public int campaign_id;
    public string campaign_title = "";
    public int campaign_priority;
    /// <summary>
    /// Holds the numbers of networks and not their records, so whoever uses them has to find each
    /// network by its ad_network_id.
    /// </summary>
    public List<int> ad_networks = [];

    public void Describe(RecordFields fields)
    {
        fields.Field(nameof(type), ref type);
        fields.Field(nameof(campaign_id), ref campaign_id);
        fields.Field(nameof(campaign_title), ref campaign_title);
        fields.Field(nameof(campaign_priority), ref campaign_priority);
        fields.List(nameof(ad_networks), ref ad_networks);
    }
}

/// <summary>
/// Groups the rates of one ad service, with an entry for each set of countries.
/// </summary>
public sealed class AppConfigSettingsAdImpressionRateByNetwork : IRecord
{
    /// <summary>
    /// Starts at -1, so that an entry whose service was never assigned differs from one for number
    /// 0.
    /// </summary>
    public int ad_service_id = -1;
    public List<AppConfigAdImpressionRate> rates_by_country = [];

    public void Describe(RecordFields fields)
    {
        fields.Field(nameof(ad_service_id), ref ad_service_id);
        fields.List(nameof(rates_by_country), ref rates_by_country);
    }
}

/// <summary>What an ad of each type is worth in some countries, whose codes are joined by ";".</summary>
public sealed class AppConfigAdImpressionRate : IRecord
{
    public string country = "";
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
        fields.Field(nameof(country), ref country);
        fields.Field(nameof(interstitial), ref interstitial);
        fields.Field(nameof(interstitial_video), ref interstitial_video);
        // The @ only lets a keyword serve as a field name; nameof drops it, so RecordFields gets
        // "static".
        fields.Field(nameof(@static), ref @static);
        fields.Field(nameof(video), ref video);
        fields.Field(nameof(banner), ref banner);
        fields.Field(nameof(more_apps), ref more_apps);
        fields.Field(nameof(panel), ref panel);
        fields.Field(nameof(playable), ref playable);
    }
}
