/*
 * Loads a banner through the mediation and turns its signals into load results, click events and
 * log lines. LoadAd makes the banner that ShowAd and Hide then act on; before the first load, both
 * only log.
 */
namespace Lumoria.IronSourceMediation;

/// <summary>A strip of advertisement beside the game. Each load makes a new one.</summary>
sealed class BannerAd(string adUnitId, IMediationAds ads, IronSourceWrapper wrapper) : AdImplementation(AdData.TYPE_BANNER, ads, wrapper)
{
    IBannerAd? adUnit;

    public override bool LoadAd(AdData ad, AdPreferences preferences)
    {
        IronSourceWrapper.Log("Load banner ad");
        // Disposing removes the old strip, which would otherwise be left with nothing here able to
        // hide it.
        adUnit?.Dispose();
        adUnit = sdk.CreateBanner(adUnitId, new(ad.ad_location!.keyword.keyword, preferences.BannerPosition, preferences.BannerSize));
        adUnit.Loaded.Add(about =>
        {
            LogEvent("OnAdLoadedEvent", about);
            adService.SetAdLoaded(null, adType);
        });
        adUnit.LoadFailed.Add(error =>
        {
            LogEvent("OnAdLoadFailedEvent", error);
            adService.SetAdFailedToLoad(null, adType);
        });
        adUnit.Clicked.Add(about =>
        {
            LogEvent("OnAdClickedEvent", about);
            Track(AdService.EVENT_CLICK, impressionData);
        });
        adUnit.Other.Add(LogEvent);
        // The handlers and the loading state are in place before Load, so a result raised during
        // the call finds both.
        ad.SetStartedLoading();
        adUnit.Load();
        // True means only that loading has begun; the result comes through the signals.
        return true;
    }

    static void LogEvent(string what, object about) => IronSourceWrapper.Log($"banner {what} event\n{about}");

    /// <summary>False, because the game goes on beside it.</summary>
    public override bool ShowAd(AdData ad)
    {
        IronSourceWrapper.Log("Show banner ad");
        adUnit?.Show();
        return false;
    }

    public void Hide()
    {
        IronSourceWrapper.Log("Hide banner ad");
        adUnit?.Hide();
    }
}
