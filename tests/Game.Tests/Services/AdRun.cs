using Lumoria;

namespace Zindlewood.Game.Tests;

/// <summary>The base services with one ad network. Each place for ads is written as "name:type", or only as its type, which is then its name, too.</summary>
sealed class AdRun(int network, string networkSettings, params string[] places) : ServicesRun(Configuration(network, networkSettings, places))
{
    /// <summary>For each show that is over, whether it earned the reward.</summary>
    public List<bool> Ends { get; } = [];

    static string Configuration(int network, string networkSettings, string[] places) => $$$"""
        {"info":{"country":"XX"},
        "settings":{"ads_enabled":true,"rewarded_ads_enabled":true,"interstitial_ads_enabled":true,
            "ad_rates_by_ad_network":[{"ad_service_id":{{{network}}},"rates_by_country":[{"country":"all","video":0.25}]}]},
        "ad_networks":[{"ad_network_id":{{{network}}},"title":"Tried","settings":{"enabled":true,"allow_no_comp":true{{{networkSettings}}}}}],
        "ads":[{{{string.Join(',', places.Select(place => Place(network, place.Split(':'))))}}}]}
        """;

    static string Place(int network, string[] place) => $$"""{"keyword":"{{place[0]}}","ad":[{"ad_network_id":{{network}},"type":"{{place[^1]}}","enabled":true}]}""";

    public static bool Has(string place) => AdServices.CanShowAd(new(place));

    public bool Show(string place) => AdServices.ShowAd(new(place), Ends.Add);
}
