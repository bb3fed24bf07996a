/*
 * Builds the debug console's page for house ads. Fill makes four tool buttons and three cards,
 * hands their controls to a ContentLumoAds component on the page's root, and last ties the filter
 * and campaign buttons to that component's methods. The tab keeps no reference to any of it.
 */
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria.Ads;

/// <summary>The studio's own ads: what is ready on this machine, and which campaigns may come.</summary>
public sealed class LumoAdsTab : ConsoleTab
{
    const float FieldWidth = 260;

    public override string Picture => "console/tab-ads";

    protected override void Fill(SceneObject root, ConsolePage page)
    {
        // Made without a handler, unlike the buttons on the cards; the content receives them
        // through its cached_ fields.
        var (interstitial, interstitialVideo, rewarded, playable) = (page.Tools.AddTool("Interstitial", "console/play"), page.Tools.AddTool("Interstitial Video", "console/play"),
            page.Tools.AddTool("Rewarded Video", "console/play"), page.Tools.AddTool("Playable", "console/play"));
        var (filters, campaign, capping) = (page.List.AddCard("Filters"), page.List.AddCard("Campaign"), page.List.AddCard("Capping").AddColumn());
        // The initialiser runs from top to bottom, so the order of its lines is also the order in
        // which the fields, switches and text lines are created.
        var content = root.Add(new ContentLumoAds
        {
            cached_interstitial_button_image = interstitial,
            cached_interstitial_video_button_image = interstitialVideo,
            cached_rewarded_video_button_image = rewarded,
            cached_playable_button_image = playable,
            input_ad_filter = filters.AddField("Ad filter", FieldWidth),
            input_target_campaign = campaign.AddField("Campaign id", FieldWidth),
            campaign_capping_toggle = capping.AddSwitch("Limit campaigns"),
            creative_capping_toggle = capping.AddSwitch("Limit pictures"),
            game_capping_toggle = capping.AddSwitch("Limit games"),
            action_message = page.List.AddLine(),
            ad_filters_list_text = page.List.AddLine(tint: ConsoleControls.PaleInk),
            target_campaign_text = page.List.AddLine(tint: ConsoleControls.PaleInk),
        });
        // These buttons come last because their handlers are methods of the content made above.
        filters.AddTool("Add", "console/check", content.OnAddFilter);
        filters.AddTool("Remove", "console/delete", content.OnRemoveFilter);
        campaign.AddTool("Set", "console/check", content.OnSetTargetCampaign);
        campaign.AddTool("Clear", "console/clear", content.OnClearTargetCampaign);
    }
}
