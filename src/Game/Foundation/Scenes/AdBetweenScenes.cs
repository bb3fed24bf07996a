using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The one ad that comes by itself: while a scene changes and nothing of it is in sight.</summary>
static class AdBetweenScenes
{
    /// <summary>False when none comes now.</summary>
    public static bool TryShow(string label)
    {
        if (Config.DEBUG || !AdServices.ShowAd(Config.AD_LOCATION_INTERSTITIAL_ISLAND))
            return false;
        AdTracker.TrackAd("Interstitial", label);
        return true;
    }

    public static IEnumerator<Wait?> CallAfter(Action next)
    {
        while (AdServices.state == AdServices.STATE_SHOWING_AD)
            yield return null;
        next();
    }
}
