using Lumoria.Logging;
using Lumoria.Utils;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Waits for the configuration, keeps ads loaded, and shows one at a time.</summary>
sealed class AdFacade(App app)
{
    // Seconds after which a show that hasn't ended is given up. Only time in which frames run counts, since most ads stop the game. Ads that the game itself draws have no limit.
    const float LongestShow = 60;
    const int FirstNextDelay = 90;

    readonly HashSet<string> reportedKeywords = [];
    readonly HashSet<AdService> failing = [];
    AdService? showing;
    AdServices.OnAdFinished? finished;
    float showTimeLeft;

    public AdPlacements Placements { get; } = new();
    public ShownAds Shown { get; } = new();
    public List<IAdServiceInitBlocker> Blockers { get; } = [];
    public AdService? ActiveService { get; set; }
    public double ForcedTimeout { get; set; }
    public int NextDelay { get; set; }
    public bool IsInitialized { get; private set; }
    public Camera? Camera { get => field.OrNull(); set; }
    public AdOffset PanelOffset { get; set; } = AdOffset.GetDefault();
    public Observable<int> State { get; } = new(AdServices.STATE_DISABLED);

    int state { get => State.Value; set => State.Value = value; }

    public void Init()
    {
        (ForcedTimeout, NextDelay) = (0, FirstNextDelay);
        if (state != AdServices.STATE_WAITING_FOR_PRIVACY_SETTINGS)
            state = AdServices.STATE_LOADING_CONFIG;
    }

    public void Update()
    {
        var step = TimeUtils.capped_unscaled_delta_time;
        ForcedTimeout -= step;
        app.Sound.IsMuted = ActiveService is { state: AdService.STATE_SHOWING_AD };
        if (state is not (AdServices.STATE_DISABLED or AdServices.STATE_LOADING_CONFIG))
            foreach (var service in Placements.Services)
                Update(service);
        FollowShow(step);

        if (state == AdServices.STATE_ENABLED)
            Placements.Preload(step);
        else if (state is AdServices.STATE_LOADING_CONFIG or AdServices.STATE_WAITING_FOR_PRIVACY_SETTINGS && MayReadAppConfig())
            ReadAppConfig();
    }

    void Update(AdService service)
    {
        try
        {
            service.Update();
        }
        catch (Exception exception)
        {
            // A broken network may fail in every frame to come; one report is enough.
            if (failing.Add(service))
                LumoLogger.Log($"Failed to update ad service ID: {service.title} with error: {exception.Message}");
            if (service == showing)
                showTimeLeft = 0;
        }
    }

    void FollowShow(float step)
    {
        if (showing is null)
            return;
        if (!showing.IsPartOfGame)
            showTimeLeft -= step;
        // Ads were switched off meanwhile, or the show hangs.
        if (state != AdServices.STATE_SHOWING_AD || showTimeLeft <= 0)
            GiveUpShow();
        else if (showing.state != AdService.STATE_SHOWING_AD)
            EndShow(showing.ad_completed);
    }

    /// <summary>Takes the present ad off the screen, if there is one. A player who has watched it for long enough still gets the reward.</summary>
    public void GiveUpShow()
    {
        if (showing is null)
            return;
        Guard.Call(showing.CancelShow);
        EndShow(showing.ad_completed);
    }

    void EndShow(bool completed)
    {
        ForcedTimeout = Math.Max(ForcedTimeout, NextDelay);
        var callback = finished;
        (showing, finished) = (null, null);
        Guard.Call(() => callback?.Invoke(completed));
        ActiveService = null;
        if (state == AdServices.STATE_SHOWING_AD)
            state = AdServices.STATE_ENABLED;
    }

    bool MayReadAppConfig()
    {
        if (state != AdServices.STATE_WAITING_FOR_PRIVACY_SETTINGS)
            return AppConfig.state == AppConfig.STATE_LOADED && !IsBlocked();
        // The blockers are asked first: one of them may be the question to the parents that the rest waits for.
        return !PrivacySettings.is_privacy_init_locked && !IsBlocked() && AppConfig.state == AppConfig.STATE_LOADED && PrivacySettings.is_privacy_settings_collected;
    }

    bool IsBlocked()
    {
        // A blocker may add another one while it is asked; that one is asked as well.
        for (var i = 0; i < Blockers.Count; i++)
            if (Blockers[i].ShouldBlock())
                return true;
        return false;
    }

    void ReadAppConfig()
    {
        IsInitialized = true;
        LumoLogger.Log($"Initializing AdServices with age over {PrivacySettings.age_over_kids_protection_limit}, age {PrivacySettings.user_age}, data {PrivacySettings.consent_to_collect_data}");
        if (AppConfig.settings is not { ads_enabled: true } settings)
        {
            state = AdServices.STATE_DISABLED;
            return;
        }
        Placements.Read(settings);
        (ForcedTimeout, NextDelay) = (settings.first_ad_delay, settings.next_ad_delay);
        // A network may have switched ads off while it started.
        if (state == AdServices.STATE_DISABLED || Placements.Services.Count == 0 || Placements.Ads.Count == 0)
        {
            state = AdServices.STATE_DISABLED;
            return;
        }
        LumoLogger.Log("AdServices.ReadAppConfig 3");
        state = AdServices.STATE_ENABLED;
    }

    public bool CanShow(string keyword)
    {
        if (state != AdServices.STATE_ENABLED || (AdLocation.IsLocationForced(keyword) && !AdServices.CanShowForcedAd(keyword)))
            return false;
        foreach (var location in Placements.Locations)
            if (Placements.IsReady(location, keyword))
                return true;
        CheckConfiguration(keyword);
        return false;
    }

    void CheckConfiguration(string keyword)
    {
        foreach (var place in AppConfig.ads)
            if (place.keyword == keyword)
            {
                if (!place.ad.Exists(static ad => ad.enabled))
                    ReportMisconfiguration(place);
                return;
            }
    }

    void ReportMisconfiguration(AppConfigLocation place)
    {
        DebugErrorText.Show("Ad Services Error. Check Console!");
        // Callers ask in every frame; one report for each place is enough.
        if (!reportedKeywords.Add(place.keyword))
            return;
        LumoLogger.LogError($"App config does not contain any enabled ads for '{place.keyword}' keyword");
        LumoPulseListener.TrackAdMisconfiguration(place.keyword, place.ad);
    }

    public bool Show(string keyword, AdServices.OnAdFinished? callback, AdShowParameters? parameters)
    {
        if (!CanShow(keyword))
            return false;
        foreach (var location in Placements.FindCandidates(keyword))
            try
            {
                // The network that was asked before may have let the game show another ad.
                if (state != AdServices.STATE_ENABLED)
                    return false;
                if (TryShow(location, callback, parameters))
                    return true;
            }
            catch (Exception exception)
            {
                LumoLogger.Log($"Failed to show ad from ad service ID: {location.ad.ad_service!.title} with error: {exception.Message}");
                Guard.Call(location.ad.ad_service.CancelShow);
            }
        return false;
    }

    bool TryShow(AdLocation location, AdServices.OnAdFinished? callback, AdShowParameters? parameters)
    {
        var (ad, service) = (location.ad, location.ad.ad_service!);
        ad.UpdateAdLocation(location);
        if (parameters?.in_game_ad_unit is not null)
            return service.ShowInGameAd(ad, parameters);
        if (!service.ShowAd(ad))
            return false;
        LumoLogger.Log($"AdServices.ShowAd, service: {service.service_id}, no_comp: {PrivacySettings.age_over_kids_protection_limit}, data: {PrivacySettings.consent_to_collect_data}");
        (ActiveService, showing, finished, showTimeLeft) = (service, service, callback, LongestShow);
        state = AdServices.STATE_SHOWING_AD;
        return true;
    }
}
