using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The one ad that comes by itself: while a scene changes and nothing of it is in sight.</summary>
static class AdBetweenScenes
{
    /// <summary>Shows an ad if one comes now, and goes on when none is left on the screen.</summary>
    public static void Show(string label, Action next)
    {
        TryShow(label);
        GoOnAfter(next);
    }

    static void TryShow(string label)
    {
        if (!Config.DEBUG && AdServices.ShowAd(Config.AD_LOCATION_INTERSTITIAL_ISLAND))
            AdTracker.TrackAd("Interstitial", label);
    }

    /// <summary>Loads a scene while nothing is in sight. An ad may fill the time, and then the scene waits for its end.</summary>
    /// <param name="name">What reports call the scene.</param>
    public static void Load(Scenes scene, string name)
    {
        SceneLoader.StartLoadingAsync(scene, static () => GoOnAfter(SceneLoader.FinishLoadingAsync));
        TryShow("ToScene_" + name);
    }

    static void GoOnAfter(Action next)
    {
        if (AdServices.state != AdServices.STATE_SHOWING_AD)
            next();
        else
            // Whoever asked may be switched off by the ad's end; the services never are.
            global::Lumoria.Lumoria.instance?.StartRoutine(CallAfterAd(next));
    }

    static IEnumerator<Wait?> CallAfterAd(Action next)
    {
        while (AdServices.state == AdServices.STATE_SHOWING_AD)
            yield return null;
        next();
    }
}
