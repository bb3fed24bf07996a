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

    /// <summary>Loads a scene while nothing is in sight. An ad may fill the time, and then the scene waits for its end.</summary>
    /// <param name="caller">Whoever leaves.</param>
    /// <param name="scene">Where the way leads.</param>
    /// <param name="name">What reports call that scene.</param>
    public static void Load(Component caller, Scenes scene, string name)
    {
        var isShowingAd = false;
        SceneLoader.StartLoadingAsync(scene, TryFinishLoading);
        isShowingAd = TryShow("ToScene_" + name);

        void TryFinishLoading()
        {
            if (isShowingAd)
                caller.StartRoutine(CallAfter(SceneLoader.FinishLoadingAsync));
            else
                SceneLoader.FinishLoadingAsync();
        }
    }

    public static IEnumerator<Wait?> CallAfter(Action next)
    {
        while (AdServices.state == AdServices.STATE_SHOWING_AD)
            yield return null;
        next();
    }
}
