/*
 * Forwards loads, shows and panel calls to the bridge, but only once Init has completed; earlier
 * calls are dropped, with no exception or return value to tell the caller.
 */
using System.Runtime.CompilerServices;

namespace Lumoria.Ads;

// A plain show takes what the last load of the type brought, a cached one what the library keeps on this machine.
public sealed partial class LumoAds
{
    public void LoadInterstitial() => Ask();
    public void ShowInterstitial() => Ask();
    public void ShowCachedInterstitial() => Ask();
    public void LoadInterstitialVideo() => Ask();
    public void ShowInterstitialVideo() => Ask();
    public void ShowCachedInterstitialVideo() => Ask();
    public void LoadRewardedVideo() => Ask();
    public void ShowRewardedVideo() => Ask();
    public void ShowCachedRewardedVideo() => Ask();
    public void LoadPlayable() => Ask();
    public void ShowPlayable() => Ask();
    public void ShowCachedPlayable() => Ask();

    /// <summary>
    /// The compiler passes the calling method's name, so ShowPlayable() asks for "ShowPlayable";
    /// renaming one of the methods above changes the request itself.
    /// </summary>
    void Ask([CallerMemberName] string operation = "")
    {
        if (is_initialized)
            lumoAds.Ask(operation);
    }

    public void LoadPanel()
    {
        if (is_initialized)
            lumoAds.LoadPanel();
    }

    public void ShowPanel(bool animated)
    {
        // The offset is fetched anew for each show.
        if (is_initialized)
            lumoAds.ShowPanel(animated, AdServices.GetPanelAdOffset());
    }

    public void HidePanel(bool animated)
    {
        if (is_initialized)
            lumoAds.HidePanel(animated);
    }
}
