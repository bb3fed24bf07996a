using Lumoria.Ads;
using Lumoria.IronSourceMediation;
using Lumoria.LumoPulsePackage;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The objects of the base services, which live as long as the game.</summary>
public static class BaseObjects
{
    /// <summary>The page that is shown without a connection; it links to the one that was wanted.</summary>
    public const string OfflinePage = "PrivacyPolicy/PrivacyPolicyNoWifi.html";

    /// <summary>Creates these objects in the game's first scene; does nothing when they exist already. Call it before anything that reads saved values.</summary>
    /// <param name="film">Seen in place of advertisements.</param>
    public static void Compose(World world, Template? film = null)
    {
        if (Lumoria.instance is not null)
            return;
        var root = world.Create("Lumoria");
        foreach (var text in (ReadOnlySpan<string>)[AppConfig.CONFIG_FILE_NAME_ANDROID, OfflinePage])
            root.App.Resources.Register(text, () => ReadEmbedded(text));
        root.App.Resources.Register(IntegrationTestController.DataPath, Packages.Describe);
        AdServices.unintialized_ad_services.AddRange([new TestAdsWrapper(), new LumoAdsWrapper(), new IronSourceWrapper(new SilentMediation())]);
        world.Create("LumoAds").Add<LumoAds>();
        TellOfAds(new FirebaseAdTrackingListener(world.Create("FirebaseWrapper").Add<FirebaseWrapper>()));
        TellOfAds(new SingularAdTracking(world.Create("SingularWrapper").Add<SingularWrapper>()));
        TellOfAds(new LumoPulseAdTracker());
        LumoPulseListener.SetListener(new BasePackageConnector());
        FPSTrackerController.SetFpsTracker(new FPSTrackerListener());

        root.Add<Lumoria>();
        // The console comes before the services below, which look for it only once, when they start.
        if (BaseSettings.ConsoleKey != "")
            world.Spawn(new ConsoleWindow(), root);
        ComposeOverlay(root.AddCanvasChild(Lumoria.AD_OVERLAY_NAME));
        world.Create("FileWrapper").Add<FileWrapper>();
        world.Create("LumoTools").Add(new LumoTools());
        root.AddChild("Practice ads").Add(new TestAdsController { test_ad_prefab = new() { Film = film } });
        world.Create("LumoPulseWrapper").Add(new LumoPulseWrapper());
        root.AddChild("[LUMOPULSE DEFAULT EVENTS]").Add(new DefaultEventsTracker());
    }

    static void TellOfAds(IOnTrackAdImpressionEvent partner)
    {
        AnalyticsHelper.onTrackAdImpressionEvents.Add(partner);
        if (partner is IOnTrackAdDayImpressionEvents days)
            AnalyticsHelper.onTrackAdDayImpressionEvents.Add(days);
        if (partner is IOnTrackAdRevenueEvent revenues)
            AnalyticsHelper.onTrackAdRevenueEvents.Add(revenues);
    }

    // Lies between the game and the page of an ad: darkens the game and catches all taps.
    static void ComposeOverlay(SceneObject overlay)
    {
        overlay.Add(new Canvas { SortingOrder = TestAdsPage.SortingOrder - 1 });
        var shade = overlay.AddChild("Shade");
        shade.Rect.Stretch();
        shade.Add(new AdShade { Picture = shade.Add(new Image { Tint = Tint.Black }) });
    }

    static string ReadEmbedded(string name)
    {
        using var reader = new StreamReader(typeof(BaseObjects).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }
}
