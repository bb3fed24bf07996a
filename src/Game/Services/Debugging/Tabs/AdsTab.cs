using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Every ad that the networks have, and what keeps them from showing one.</summary>
public sealed class AdsTab : ConsoleTab
{
    public override string Picture => "console/tab-ads";

    protected override void Fill(SceneObject root, ConsolePage page) => root.Add(new ContentAds
    {
        enableAdsButton = page.Tools.AddTool("Restart Ads", "console/refresh"),
        consentAgeInfo = page.List.AddLine(tint: ConsoleControls.PaleInk),
        lastAdInfoText = page.List.AddLine(tint: ConsoleControls.PaleInk),
        loadingAppConfigText = page.List.AddLine(),
        scroll_panel = page.List.AddColumn("Ads"),
    });
}
