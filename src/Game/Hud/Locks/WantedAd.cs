using Lumoria;

namespace Zindle;

/// <summary>An ad that a player has asked for.</summary>
static class WantedAd
{
    const string NoAdsMessage = "Ad is not available";
    const float MessageSeconds = 3;

    /// <summary>Shows the ad. When there is none the player is told so, and the callback hears it at once.</summary>
    public static void Show(AdLocationKeyword location, AdServices.OnAdFinished finished)
    {
        if (AdServices.ShowAd(location, finished))
            return;
        MainManager.Instance?.GlobalMessage.ShowMessage(NoAdsMessage, MessageSeconds);
        finished(false);
    }
}
