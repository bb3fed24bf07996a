/*
 * Holds the self-tests of single packages, which mostly ask whether a wrapper exists and says that
 * it is initialised. Each overrides only the checks that apply to it; the others keep the base
 * class's Succeeded. A symbol passed to the base constructor counts as both needed and present, so
 * the symbol check passes for these tests.
 */
using Lumoria.Ads;
using Lumoria.LumoPulsePackage;
using Zindlewood.Engine;
using static Lumoria.IntegrationTestResult;

namespace Lumoria;

/// <summary>
/// Overrides no check, so it passes whenever it is run.
/// </summary>
public sealed class AssetValidationTest : IntegrationTest
{
    public AssetValidationTest() => name = "assetvalidation";
}

/// <summary>Checks that the game begins with the studio's own scene.</summary>
public sealed class LumoriaIntroTest : IntegrationTest
{
    public LumoriaIntroTest() => name = "Lumoria Intro Anima2D";

    protected override Result CheckIfPackagesWereAdded() => Pass(App.Current.Scenes.NameOf(0) == "Lumoria_Intro");
}

public sealed class LumoAdsTest : IntegrationTest
{
    public LumoAdsTest() => name = "Lumo Ads";

    /// <summary>
    /// Needs both the wrapper among the registered ad services and a live LumoAds instance.
    /// </summary>
    protected override Result CheckIfPackagesWereAdded() => Pass(AdServices.unintialized_ad_services.Exists(static service => service is LumoAdsWrapper) && LumoAds.instance is not null);

    /// <summary>
    /// Gives a Warning instead of a failure when all ads are off.
    /// </summary>
    protected override Result CheckIfPackagesInitialised() => CheckNetwork(AdService.SERVICE_LUMOADS);
}

public sealed class SingularTest : IntegrationTest
{
    public SingularTest() : base("GEN_SINGULAR") => name = "Singular";

    /// <summary>
    /// Any account other than Brightleaf is called Lumoria here.
    /// </summary>
    static string AccountName => AppConfig.account == AppConfig.ACCOUNT_BRIGHTLEAF ? "Brightleaf" : "Lumoria";

    public override List<IntegrationTestResult> TestIntegration()
    {
        var results = base.TestIntegration();
        results.Add(new($"Package added to {AccountName} game", Pass(AppConfig.account != AppConfig.ACCOUNT_BRIGHTLEAF)));
        // The base class summed up before the account line was added, so the headline is worked
        // out again. It is stricter now: a Warning would make it Failed too.
        results[0].result = Pass(results.TrueForAll(static line => line.result == Result.Succeeded));
        return results;
    }

    protected override Result CheckIfPackagesWereAdded() => Pass(SingularWrapper.instance is not null);

    protected override Result CheckIfConfigsWereLoaded()
    {
        // Missing settings fail just like an empty key or secret, and then no info line is added.
        if (AppConfig.settings is not { singular_api_key: not "", singular_api_secret: not "" } settings)
            return Result.Failed;
        // The other key is a secret.
        network_ids.Add("API key: " + settings.singular_api_key);
        return Result.Succeeded;
    }

    protected override Result CheckIfPackagesInitialised() => Pass(SingularWrapper.instance is { is_initialized: true });
}

/// <summary>
/// Has no check of its own for the configuration, so that line reads as loaded whatever the
/// settings are.
/// </summary>
public sealed class FirebaseAnalyticsTest : IntegrationTest
{
    public FirebaseAnalyticsTest() : base("GEN_FIREBASE_ANALYTICS") => name = "Firebase Analytics";

    protected override Result CheckIfPackagesWereAdded() => Pass(FirebaseWrapper.instance is not null);

    protected override Result CheckIfPackagesInitialised() => Pass(FirebaseWrapper.instance is { is_initialized: true });
}

public sealed class LumoPulseTest : IntegrationTest
{
    public LumoPulseTest() : base("GEN_LUMO_PULSE") => name = "LumoPulse";

    /// <summary>
    /// The only real check here; the lines about the package and its configuration are the base
    /// class's defaults.
    /// </summary>
    protected override Result CheckIfPackagesInitialised() => Pass(LumoPulseWrapper.IsInitialized);
}
