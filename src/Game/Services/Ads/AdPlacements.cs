using Lumoria.Logging;

namespace Lumoria;

/// <summary>The networks, ads and places that the configuration allows, and the loading of the ads.</summary>
sealed class AdPlacements
{
    readonly Dictionary<string, List<int>> priorities = [];

    public List<AdService> Registered { get; } = [];
    public List<AdService> Services { get; } = [];
    public List<AdData> Ads { get; } = [];
    public List<AdLocation> Locations { get; } = [];
    public AdPreferences Preferences { get; set; } = AdPreferences.DefaultSettings;

    /// <summary>Reads the configuration; what an earlier one gave is replaced.</summary>
    public void Read(AppConfigSettings settings)
    {
        priorities.Clear();
        foreach (var entry in settings.ad_priorities)
            priorities[entry.type] = entry.ad_networks;
        foreach (var record in AppConfig.ad_networks)
            Start(record);
        Build(static (ad, entry) => ad.ad_network_id == entry.ad_network_id && ad.key == entry.key && ad.type == entry.type,
            ad => Services.Find(service => service.service_id == ad.ad_network_id));
    }

    /// <summary>Starts the practice network and hands it every place; one ad for each type is enough for it.</summary>
    public void UsePracticeAds()
    {
        var practice = Services.OfType<TestAdsWrapper>().FirstOrDefault();
        if (practice is null)
        {
            practice = new();
            practice.Init();
            Services.Add(practice);
        }
        Build(static (ad, entry) => ad.type == entry.type, _ => practice);
    }

    void Start(AppConfigAdNetwork record)
    {
        if (record.settings is not { enabled: true } settings || (PrivacySettings.age_over_kids_protection_limit && !settings.allow_no_comp))
            return;
        var known = Services.Find(service => service.service_id == record.ad_network_id);
        if ((known ?? Registered.Find(service => service.service_id == record.ad_network_id)) is not { } service)
            return;
        service.SetData(record);
        service.SetAdImpressionRate(GetAdImpressionRate(AppConfig.info!.country, record.ad_network_id));
        if (known is not null)
            return;
        try
        {
            service.Init();
            Services.Add(service);
        }
        catch (Exception exception)
        {
            LumoLogger.Log($"Failed to add ad service ID: {record.title} with error: {exception.Message}");
            for (var inner = exception.InnerException; inner is not null; inner = inner.InnerException)
                LumoLogger.Log("Inner Exception: " + inner.Message);
        }
    }

    /// <summary>Creates the places and their ads. Places whose entries mean the same ad share it; entries without a network are left out.</summary>
    void Build(Func<AdData, AppConfigAd, bool> isSame, Func<AdData, AdService?> networkOf)
    {
        Ads.Clear();
        Locations.Clear();
        foreach (var service in Services)
            service.ads.Clear();
        foreach (var place in AppConfig.ads)
            foreach (var entry in place.ad)
                if (entry.enabled && (Ads.Find(ad => isSame(ad, entry)) ?? Make(entry, networkOf)) is { } ad)
                    Place(place, entry, ad);
    }

    AdData? Make(AppConfigAd entry, Func<AdData, AdService?> networkOf)
    {
        var ad = new AdData(entry.ad_network_id, entry.key, entry.key_no_comp, entry.type);
        if (networkOf(ad) is not { } service)
            return null;
        ad.SetAdService(service);
        service.ads.Add(ad);
        Ads.Add(ad);
        return ad;
    }

    void Place(AppConfigLocation place, AppConfigAd entry, AdData ad)
    {
        var location = new AdLocation
        {
            keyword = new(place.keyword),
            location_id = place.location_id,
            campaign_id = entry.campaign_id,
            ad_id = entry.ad_id,
            fill_rate = entry.fill_rate,
            priority = entry.priority,
            ad = ad,
        };
        ad.UpdateAdLocation(location);
        Locations.Add(location);
    }

    /// <summary>What a network's ads earn in a country; null when the configuration doesn't say.</summary>
    public static AppConfigAdImpressionRate? GetAdImpressionRate(string country, int ad_service_id)
    {
        var rates = (AppConfig.settings?.ad_rates_by_ad_network ?? [])
            .Where(entry => entry.ad_service_id == ad_service_id)
            .SelectMany(entry => entry.rates_by_country)
            .Where(rate => rate.country != "")
            .ToList();
        return rates.Find(rate => rate.country.Split(';').Contains(country, StringComparer.OrdinalIgnoreCase))
            ?? rates.Find(rate => rate.country.Equals("all", StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Starts the loads that are due and gives up those that take too long.</summary>
    public void Preload(float step)
    {
        for (var i = 0; i < Ads.Count; i++)
        {
            var ad = Ads[i];
            if (ad.state == AdData.STATE_LOADED || (ad.preload_timeout -= step) > 0)
                continue;
            if (ad.state == AdData.STATE_LOADING)
                ad.SetEmpty();
            else if (ad.CanLoadAd)
                Load(ad);
        }
    }

    void Load(AdData ad)
    {
        try
        {
            ad.ad_service!.LoadAd(ad, Preferences);
        }
        catch (Exception exception)
        {
            LumoLogger.Log($"Failed to load ad from ad service ID: {ad.ad_service!.title} with error: {exception}");
        }
    }

    /// <summary>Whether a place has this keyword and an ad that can be shown at once.</summary>
    public bool IsReady(AdLocation location, string keyword) =>
        location.keyword.keyword == keyword && location.ad.IsReady && location.ad.ad_service!.state == AdService.STATE_ENABLED && IsTypeAllowed(location.ad.type);

    static bool IsTypeAllowed(string type) => type switch
    {
        AdData.TYPE_INTERSTITIAL or AdData.TYPE_INTERSTITIAL_VIDEO or AdData.TYPE_STATIC => AppConfig.settings is { interstitial_ads_enabled: true },
        AdData.TYPE_VIDEO => AppConfig.settings is { rewarded_ads_enabled: true },
        _ => true,
    };

    /// <summary>The ads that can be shown at a place, the one to try first at the head.</summary>
    public List<AdLocation> FindCandidates(string keyword)
    {
        var found = Locations.Where(location => IsReady(location, keyword)).OrderBy(location => location.priority).ToList();
        if (found.Count < 2 || priorities.GetValueOrDefault(found[0].ad.type) is not { } preferred)
            return found;
        foreach (var id in preferred)
            if (found.FindIndex(location => location.ad.ad_network_id == id) is >= 0 and var at)
            {
                // Each preference counts for one show only.
                preferred.Remove(id);
                (found[0], found[at]) = (found[at], found[0]);
                break;
            }
        return found;
    }
}
