using Lumoria.Logging;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The root of the base services: starts them in order, ticks them each frame and stores what must survive.</summary>
public sealed class Lumoria : Component, IUpdate, IAppEvents
{
    public const string AD_OVERLAY_NAME = "AdOverlay";

    static readonly LiveInstance<Lumoria> Live = new();

    public static Lumoria? instance => Live.Value;

    SceneObject? AdOverlay { get => field.OrNull(); set; }

    protected override void OnCreated()
    {
        if (!Live.Claim(this))
        {
            Owner.DestroyAsDuplicate();
            return;
        }
        AdOverlay = Owner.Find(AD_OVERLAY_NAME);
        SetOverlay(false);
        Owner.Persist();
        Init();
    }

    static void Init()
    {
        LumoLogger.Log($"Bundle ID: {SystemUtils.GetBundleID()}, platform: {Environment.OSVersion.Platform}, package version: {AppConfig.PACKAGE_VERSION}");
        SavedData.Init();
        AppConfig.Init();
        ABTesting.Init();
        AdServices.Init();
        AdsPerMinuteTracker.Init();
        FPSTrackerController.Init();
        SDKDebug.InitDebugService(SDKDebug.ServiceName.StatsTracker);
        MainThreadExecutor.Init();
    }

    public void Update()
    {
        SavedData.Update();
        AppConfig.Update();
        AdServices.Update();
        AdsPerMinuteTracker.Update();
        FPSTrackerController.Update();
        SetOverlay(AdServices.state == AdServices.STATE_SHOWING_AD);
    }

    /// <summary>Covers the game for an ad, or uncovers it. A covered game gets no taps, and its time stands still.</summary>
    public static void SetOverlay(bool show)
    {
        if (instance is not { } services)
            return;
        services.AdOverlay?.SetActive(show);
        services.App.World.Foreground = show ? services.Owner : null;
    }

    public void OnPaused(bool paused) => AdServices.OnApllicationPause(paused);

    // A player who closes the window after watching an ad to its end still gets his reward.
    public void OnQuit() => AdServices.GiveUpShow();

    public void Save()
    {
        AdsPerMinuteTracker.OnApplicationQuit();
        SavedData.Save();
    }
}
