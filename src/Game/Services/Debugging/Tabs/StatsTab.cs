using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>How many ads this run has shown, and when the next one may come unasked.</summary>
public sealed class StatsTab : ConsoleTab
{
    public override string Picture => "console/tab-stats";

    protected override void Fill(SceneObject root, ConsolePage page) => root.Add(new ContentStats
    {
        text_forced_ads_timeout = page.List.AddLine("Forced Ads Timeout: AdServices Not Initialized"),
        text_interstitial_show_counter = page.List.AddLine("Interstitials Shown: AdServices Not Initialized"),
        text_interstitial_video_show_counter = page.List.AddLine("Interstitial Videos Shown: AdServices Not Initialized"),
        text_rewarded_show_counter = page.List.AddLine("Rewarded Videos Shown: AdServices Not Initialized"),
        text_total_ads_shown_counter = page.List.AddLine("Total Ads Shown: AdServices Not Initialized"),
        TimerSwitch = page.Tools.AddTool("Shorten Timers", "console/faster"),
    });
}
