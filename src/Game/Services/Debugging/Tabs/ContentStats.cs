/*
 * Copies the counters of AdServices into labels in each frame, and switches between shortened and
 * configured waiting times. The switch changes AdServices itself, so it affects the running game
 * and not just these labels.
 */
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Keeps the numbers about ads up to date, and can shorten the waiting times between ads for testers.</summary>
public sealed class ContentStats : Component, IUpdate
{
    // Seconds.
    const int ShortDelay = 1, ShortTimeout = 5;

    /// <summary>
    /// Starts false, so the first click shortens the times and the next one restores them.
    /// </summary>
    bool shortened_timers;

    public required Label text_forced_ads_timeout { get; init; }
    public required Label text_interstitial_show_counter { get; init; }
    public required Label text_interstitial_video_show_counter { get; init; }
    public required Label text_rewarded_show_counter { get; init; }
    public required Label text_total_ads_shown_counter { get; init; }
    public required ToolButton TimerSwitch { get; init; }

    protected override void OnCreated() => TimerSwitch.Clicked.Add(SetInterstitialTimer);

    public void Update()
    {
        // While the configuration is not loaded or the ad services are in another state, such as
        // showing an ad, the labels keep their last text.
        if (AppConfig.state != AppConfig.STATE_LOADED || AdServices.state != AdServices.STATE_ENABLED)
            return;
        var timeout = AdServices.forced_ads_timeout;
        // Above zero the seconds are shown with up to two decimals and no leading zero: 12.5 gives
        // "12.5" and 0.5 gives ".5". Zero or less reads "Ready To Show".
        text_forced_ads_timeout.Text = "Forced Ads Timeout: " + (timeout > 0 ? $"{timeout:.##}" : "Ready To Show");
        text_interstitial_show_counter.Text = $"Interstitials Shown: {AdServices.interstitials_shown}";
        text_interstitial_video_show_counter.Text = $"Interstitial Videos Shown: {AdServices.interstitial_videos_shown}";
        text_rewarded_show_counter.Text = $"Rewarded Videos Shown: {AdServices.rewarded_videos_shown}";
        text_total_ads_shown_counter.Text = $"Total Ads Shown: {AdServices.total_shown}";
    }

    /// <summary>Switches to practice ads with short waiting times, or back to the ads and times of the configuration.</summary>
    public void SetInterstitialTimer()
    {
        shortened_timers = !shortened_timers;
        TimerSwitch.Text = shortened_timers ? "Restore Timers" : "Shorten Timers";
        if (shortened_timers)
        {
            (AdServices.next_ad_delay, AdServices.forced_ads_timeout) = (ShortDelay, ShortTimeout);
            // Going back does not undo these values here. The other branch sends AdServices to its
            // config-loading state, the same step that the "Restart Ads" button takes.
            AdServices.SetupTestAds();
        }
        else
            AdServices.state = AdServices.STATE_LOADING_CONFIG;
    }
}
