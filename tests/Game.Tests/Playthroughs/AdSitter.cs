using Lumoria;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>Lets an ad come with every change of scenes, and looks at each that comes unasked.</summary>
public sealed class AdSitter : Component, IUpdate
{
    protected override void OnCreated() => Owner.Persist();

    public void Update()
    {
        if (AppConfig.settings is { } settings)
            settings.interstitial_ads_enabled = true;
        AdServices.forced_ads_timeout = -1;
        if (AdServices.state == AdServices.STATE_SHOWING_AD && App.World.FindFirst<TestAdsReferences>() is { } page && page.textAdTypeName.Text.Contains(AdData.TYPE_INTERSTITIAL))
            page.DoneButton.Clicked.Raise();
    }
}
