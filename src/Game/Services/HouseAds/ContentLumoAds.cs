/*
 * Lets testers drive the house-ad library by hand: show cached ads, switch the cappings, and edit
 * the ad filters and the target campaign. OnCreated ties the buttons and toggles to the library
 * and fills the two lists, so LumoAds must have an instance by then. Update colours the buttons by
 * what is cached, which it reads from the ads in AdServices. The public On methods check an input
 * field, call the library and then ask it again for what it holds, so the labels show its state
 * and not the typed text.
 */
using Lumoria.Ads;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Calls the house-ad library directly, not through <see cref="AdServices"/>, so that testers see what the library does by itself.</summary>
public sealed class ContentLumoAds : Component, IUpdate
{
    /// <summary>
    /// OnCreated and Update use the controls without null checks; required makes whoever creates
    /// the component supply them.
    /// </summary>
    public required Toggle campaign_capping_toggle { get; init; }
    public required Toggle creative_capping_toggle { get; init; }
    public required Toggle game_capping_toggle { get; init; }
    public required InputField input_ad_filter { get; init; }
    public required InputField input_target_campaign { get; init; }
    public required Label ad_filters_list_text { get; init; }
    public required Label target_campaign_text { get; init; }
    public required Label action_message { get; init; }
    public required ToolButton cached_interstitial_button_image { get; init; }
    public required ToolButton cached_interstitial_video_button_image { get; init; }
    public required ToolButton cached_rewarded_video_button_image { get; init; }
    public required ToolButton cached_playable_button_image { get; init; }

    protected override void OnCreated()
    {
        var library = LumoAds.instance!;
        cached_interstitial_button_image.Clicked.Add(library.ShowCachedInterstitial);
        cached_interstitial_video_button_image.Clicked.Add(library.ShowCachedInterstitialVideo);
        cached_rewarded_video_button_image.Clicked.Add(library.ShowCachedRewardedVideo);
        cached_playable_button_image.Clicked.Add(library.ShowCachedPlayable);
        // The toggles get their values before the handlers are added, so filling them in doesn't
        // call the library back.
        InitCappingToggleState();
        campaign_capping_toggle.Changed.Add(library.SetCampaignCappingState);
        creative_capping_toggle.Changed.Add(library.SetCreativeCappingState);
        game_capping_toggle.Changed.Add(library.SetGameCappingState);
        ShowCampaign();
        ShowFilters();
    }

    /// <summary>Shows the values that the library got when it started.</summary>
    void InitCappingToggleState()
    {
        // Without settings the toggles stay as they were made, and the handlers are still added
        // afterwards.
        if (AppConfig.settings is not { } settings)
            return;
        campaign_capping_toggle.IsOn = settings.lumo_ads_capping_campaign_capping_enabled;
        creative_capping_toggle.IsOn = settings.lumo_ads_capping_creative_capping_enabled;
        game_capping_toggle.IsOn = settings.lumo_ads_capping_game_capping_enabled;
    }

    public void Update()
    {
        // Runs in every update because an ad can become cached or be used up at any time. When
        // several ads share a button, the last of them in unique_ads decides its colour.
        foreach (var ad in AdServices.unique_ads)
        {
            // The pattern also skips an ad whose service is null.
            if (ad.ad_service is not { service_id: AdService.SERVICE_LUMOADS })
                continue;
            var colour = ad.is_ad_cached ? ConsoleControls.Good : Tint.White;
            // Either video type colours both video buttons, the interstitial one and the rewarded
            // one.
            if (ad.type is AdData.TYPE_INTERSTITIAL_VIDEO or AdData.TYPE_VIDEO)
                cached_interstitial_video_button_image.Colour = cached_rewarded_video_button_image.Colour = colour;
            else if (ad.type == AdData.TYPE_INTERSTITIAL)
                cached_interstitial_button_image.Colour = colour;
            else if (ad.type == AdData.TYPE_PLAYABLE)
                cached_playable_button_image.Colour = colour;
        }
    }

    public void OnAddFilter()
    {
        if (ValidateInput(input_ad_filter, "Successfully added filter.", "Ad Filter cannot be empty."))
            LumoAds.AddFilter(input_ad_filter.Text);
        // The list is read again even when the input was refused, which leaves the filters as they
        // were.
        ShowFilters();
    }

    public void OnRemoveFilter()
    {
        if (ValidateInput(input_ad_filter, "Successfully removed filter.", "Ad Filter cannot be empty."))
            LumoAds.RemoveFilter(input_ad_filter.Text);
        ShowFilters();
    }

    public void OnSetTargetCampaign()
    {
        if (ValidateInput(input_target_campaign, "Successfully set the target campaign.", "Ad Campaign cannot be empty."))
            LumoAds.SetTargetAdCampaign(input_target_campaign.Text);
        // Asks the library for the campaign instead of copying the input, so the label also stays
        // right after a refused input.
        ShowCampaign();
    }

    /// <summary>
    /// ValidateInput refuses blank text, so clearing has a method of its own that doesn't look at
    /// the input field.
    /// </summary>
    public void OnClearTargetCampaign()
    {
        Tell("Cleared target ad campaign.", ConsoleControls.Good);
        LumoAds.SetTargetAdCampaign("");
        ShowCampaign();
    }

    /// <summary>
    /// Text of nothing but blanks counts as empty; other text isn't trimmed, and the callers pass
    /// it on as typed. The message is set before the caller turns to the library, so it tells only
    /// whether the input was accepted.
    /// </summary>
    bool ValidateInput(InputField input, string success, string failure)
    {
        var isValid = !string.IsNullOrWhiteSpace(input.Text);
        Tell(isValid ? success : failure, isValid ? ConsoleControls.Good : ConsoleControls.Bad);
        return isValid;
    }

    /// <summary>
    /// The with expression changes only the tint, so the size and the rest of the message's style
    /// are kept.
    /// </summary>
    void Tell(string text, Tint colour) => (action_message.Text, action_message.Style) = (text, action_message.Style with { Tint = colour });

    // Both answers come once the library has started.
    async void ShowFilters() => ad_filters_list_text.Text = $"Filters:\n{string.Join('\n', await LumoAds.GetFilters())}";

    /// <summary>
    /// The caller doesn't wait for this: OnCreated and the handlers go on, and the label keeps its
    /// former text until the answer is there.
    /// </summary>
    async void ShowCampaign() => target_campaign_text.Text = $"Target campaign: {await LumoAds.GetTargetAdCampaign()}";
}
