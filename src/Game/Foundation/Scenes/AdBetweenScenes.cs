using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shows an ad between two scenes, while a curtain hides both. No other ad fills the screen unless the player asks for it.</summary>
static class AdBetweenScenes
{
    /// <summary>Shows an ad if there is one, and calls <paramref name="next"/> when it is over; without an ad, at once.</summary>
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

    /// <summary>Loads a scene behind the closed curtain. If an ad is shown meanwhile, the scene waits for its end.</summary>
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
            // The caller's object may be switched off before the ad ends, which would stop its routines; the services' object never is.
            global::Lumoria.Lumoria.instance?.StartRoutine(CallAfterAd(next));
    }

    static IEnumerator<Wait?> CallAfterAd(Action next)
    {
        while (AdServices.state == AdServices.STATE_SHOWING_AD)
            yield return null;
        next();
    }
}
