/*
 * Turns the configuration into settings of the library, each sent through the bridge's Call as the
 * name of an operation and a value. Call returns nothing, so the names have to match what the
 * bridge expects. These methods don't check is_initialized; LumoAdsWrapper calls Init first, then
 * SetDebugMode and ApplySettings. A bridge that leaves Call out, as the dummy does, drops all of
 * it.
 */
namespace Lumoria.Ads;

public sealed partial class LumoAds
{
    /// <summary>
    /// The method's own name is the operation, so renaming the method also changes what the library
    /// is asked to do. The same holds for the three capping switches below.
    /// </summary>
    public void SetDebugMode(bool enabled) => lumoAds.Call(nameof(SetDebugMode), enabled);

    /// <summary>Sets whether there is a limit to how often a campaign is shown. The next two do the same for a single picture and for an advertised game.</summary>
    public void SetCampaignCappingState(bool enabled) => lumoAds.Call(nameof(SetCampaignCappingState), enabled);
    public void SetCreativeCappingState(bool enabled) => lumoAds.Call(nameof(SetCreativeCappingState), enabled);
    public void SetGameCappingState(bool enabled) => lumoAds.Call(nameof(SetGameCappingState), enabled);

    /// <summary>Hands over all that the configuration says about the library.</summary>
    public void ApplySettings(AppConfigSettings settings)
    {
        // Each value is boxed with the type of its settings field. Changing a field from int to
        // float, say, would therefore change the type that the bridge receives, with no error from
        // the compiler here.
        lumoAds.Call("SetCacheIdleTimeout", settings.lumo_ads_cache_idle_timeout);
        lumoAds.Call("SetCacheFailedTimeout", settings.lumo_ads_cache_failed_timeout);
        lumoAds.Call("SetCacheHandleTimeout", settings.lumo_ads_cache_handle_timeout);
        lumoAds.Call("SetConnectionTimeout", settings.lumo_ads_connection_timeout);
        lumoAds.Call("SetVastUrl", settings.lumo_ads_get_vast_url);
        lumoAds.Call("SetCacheStaticLimit", settings.lumo_ads_cache_static_limit);
        lumoAds.Call("SetCacheVideoLimit", settings.lumo_ads_cache_video_limit);
        lumoAds.Call("SetCachePanelLimit", settings.lumo_ads_cache_panel_limit);
        lumoAds.Call("SetCachedAdsQueueLimit", settings.lumo_ads_queue_limit);
        lumoAds.Call("SetAutoCacheStaticState", settings.lumo_ads_auto_cache_static_enabled);
        lumoAds.Call("SetAutoCacheVideoState", settings.lumo_ads_auto_cache_video_enabled);
        lumoAds.Call("SetAutoCachePanelState", settings.lumo_ads_auto_cache_panel_enabled);
        lumoAds.Call("SetCachedAdsQueueState", settings.lumo_ads_queue_enabled);
        lumoAds.Call("SetInstallTrackingUrl", settings.lumo_ads_install_tracking_url);
        lumoAds.Call("SetCloseableVideo", settings.lumo_ads_closable_video_enabled);
        // Unlike its neighbours, this operation has no "Set" in front; the text goes to the bridge
        // exactly as written.
        lumoAds.Call("InterstitialVideoDuration", settings.lumo_ads_video_interstitial_duration);
        lumoAds.Call("SetSingularEnabled", settings.lumo_ads_singular_enabled);
        // These three go through the public methods, so a change made there also applies to what
        // the configuration sends.
        SetCampaignCappingState(settings.lumo_ads_capping_campaign_capping_enabled);
        SetCreativeCappingState(settings.lumo_ads_capping_creative_capping_enabled);
        SetGameCappingState(settings.lumo_ads_capping_game_capping_enabled);
        lumoAds.Call("SetCampaignInRowCappingState", settings.lumo_ads_campaigns_in_a_row_capping_enabled);
        lumoAds.Call("SetCreativeInRowCappingState", settings.lumo_ads_capping_creative_in_a_row_capping_enabled);
        lumoAds.Call("SetGameInRowCappingState", settings.lumo_ads_capping_game_in_a_row_capping_enabled);
        // The "MaxLoads" operations take the settings that speak of a maximum per session, so the
        // two names can't be matched by their words alone.
        lumoAds.Call("SetCampaignMaxLoadsCappingState", settings.lumo_ads_capping_max_campaigns_per_session_capping_enabled);
        lumoAds.Call("SetCreativeMaxLoadsCappingState", settings.lumo_ads_capping_max_creatives_per_session_capping_enabled);
        lumoAds.Call("SetGameMaxLoadsCappingState", settings.lumo_ads_capping_max_game_per_session_capping_enabled);
        lumoAds.Call("SetCampaignsCappedByAdType", settings.lumo_ads_capping_campaigns_capped_by_ad_type);
        lumoAds.Call("SetCreativeCappedByAdType", settings.lumo_ads_capping_creatives_capped_by_ad_type);
        lumoAds.Call("SetGamesCappedByAdType", settings.lumo_ads_capping_games_by_ad_type);
        lumoAds.Call("SetCampaignsInRowLimit", settings.lumo_ads_capping_limit_campaigns_in_a_row);
        lumoAds.Call("SetCreativeInRowLimit", settings.lumo_ads_capping_limit_creatives_in_a_row);
        lumoAds.Call("SetGameInRowLimit", settings.lumo_ads_capping_limit_games_in_row);
        lumoAds.Call("SetCappingPerCampaign", settings.lumo_ads_capping_by_campaign_limit);
        lumoAds.Call("SetCappingPerCreative", settings.lumo_ads_capping_by_creative_limit);
        lumoAds.Call("SetCappingPerGame", settings.lumo_ads_capping_by_game_limit);
        lumoAds.Call("SetInstalledAppTracking", settings.lumo_ads_installed_apps_tracking_enabled);
    }
}
