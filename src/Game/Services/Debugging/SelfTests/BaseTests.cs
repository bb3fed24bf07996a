/*
 * Holds the self-tests that look at the build as a whole, plus DummyTest for trying out the
 * display. IntegrationTestController creates them and sets integration_data before it calls
 * TestIntegration. Most rules compare the enabled entries of that data with the publisher's
 * account in AppConfig. The first line of a result is the one that counts: the controller plans
 * another round only when it is Failed, so a Warning is shown but doesn't cause a repeat.
 */
using Zindlewood.Engine;
using static Lumoria.IntegrationTestResult;

namespace Lumoria;

/// <summary>Checks that the build has no partner that the publisher's games mustn't have.</summary>
public sealed class CompliantIntegrationTest : IntegrationTest
{
    public CompliantIntegrationTest() => name = "Compliant Test";

    public override List<IntegrationTestResult> TestIntegration()
    {
        // Both can be false, for any other account; the rules below treat that as a case of its
        // own.
        var (isLumoria, isBrightleaf) = (AppConfig.account == AppConfig.ACCOUNT_LUMORIA, AppConfig.account == AppConfig.ACCOUNT_BRIGHTLEAF);
        var lines = new List<IntegrationTestResult>();
        if (integration_data.Has("ironsource_mediation"))
        {
            // Allowed for Brightleaf on each platform and for Lumoria on iOS only. A Lumoria game
            // on Android fails, and so does a third account on iOS.
            Forbid("ironsource_mediation_pangle", !isBrightleaf && !(isLumoria && AppConfig.platform_name == "ios"), "Make sure IS Pangle is only allowed on Brightleaf games and Lumoria games for iOS");
            Forbid("ironsource_mediation_inmobi", isLumoria, "IS inMobi is only allowed on non Lumoria");
            Forbid("ironsource_mediation_facebook", !isBrightleaf, "Make sure IS Facebook is only enabled on Brightleaf games");
            Forbid("ironsource_mediation_applovin", !isBrightleaf, "Make sure IS AppLovin is only enabled on Brightleaf games");
        }
        // Outside the block above, because it applies with or without the mediation.
        Forbid("sfbx_consent", isLumoria, "SFBX Consent should not be added to Lumoria games");
        // With no lines, Worst falls back to the enum's default, Succeeded, so the headline
        // passes.
        return SumUp(lines.Count == 0 ? "Compliant test passed" : "Compliant test failed", lines);

        // Adds a line only when a rule is broken, which is why an empty list means that the test
        // passed.
        void Forbid(string argument, bool isForbidden, string text)
        {
            if (isForbidden && integration_data.Has(argument))
                lines.Add(new(text, Result.Failed));
        }
    }
}

/// <summary>Checks that the build has the packages that every game of the studio should have.</summary>
public sealed class DefaultPackagesIntegrationTest : IntegrationTest
{
    public DefaultPackagesIntegrationTest() => name = "Default Packages Test";

    public override List<IntegrationTestResult> TestIntegration()
    {
        List<IntegrationTestResult> lines =
        [
            Expect("singular", "Singular package is added", "Singular package is not added"),
            Expect("firebase_analytics", "Firebase Analytics is added", "Firebase Analytics package is not added"),
        ];
        // Without this package there is no line at all. This is the one check here that can give
        // Failed, since Expect goes no further than Warning.
        if (integration_data.Has("orvane_analytics"))
            lines.Add(AppConfig.account == AppConfig.ACCOUNT_BRIGHTLEAF
                ? new("Orvane Analytics is added for brightleaf on a kids' game")
                : new("Orvane Analytics is enabled on a non-brightleaf account for a kids' game", Result.Failed));
        lines.Add(Expect("lumo_pulse", "LumoPulse is added", "LumoPulse is not added"));
        // The headline follows the worst line: a missing Singular alone reads "Missing some
        // default packages", while a forbidden Orvane Analytics turns it into "Missing required
        // packages".
        return SumUp(Worst(lines) switch
        {
            Result.Succeeded => "All default packages are added",
            Result.Warning => "Missing some default packages",
            Result.Failed => "Missing required packages",
        }, lines);
    }

    IntegrationTestResult Expect(string argument, string added, string missing) => integration_data.Has(argument) ? new(added) : new(missing, Result.Warning);
}

/// <summary>Checks that the configuration has an ad for every place in the game.</summary>
public sealed class AdServicesIntegrationTest : IntegrationTest
{
    /// <summary>
    /// Keywords of places that may go without an enabled ad; they give a Warning where others fail.
    /// </summary>
    static readonly string[] WARNING_LOCATIONS = ["in_game", "scene_banner"];

    /// <summary>
    /// The counted lines, kept for later rounds; null until a round has found the configuration
    /// loaded.
    /// </summary>
    List<IntegrationTestResult>? locations;

    public AdServicesIntegrationTest() => name = "Ad Services Test";

    public override List<IntegrationTestResult> TestIntegration()
    {
        // Ads being switched off is no failure: the headline stays Succeeded, with the warning
        // beneath it.
        if (AdServices.state == AdServices.STATE_DISABLED)
            return [new(name), new("Ad Services Disabled", Result.Warning)];
        // Has to come before the counting. Otherwise the zeros of a configuration that isn't there
        // yet would be kept in locations.
        if (AppConfig.info is null)
            return SumUp(name, [new("Ads not initialized disabled", Result.Failed)]);
        locations ??= [.. AdLocation.all_locations.Select(static location => Count(location.keyword))];
        // Warnings don't show in the headline, which is Failed only if some place without leave to
        // be empty has no enabled ad.
        return [new(name, Pass(Worst(locations) != Result.Failed)), .. locations];
    }

    static IntegrationTestResult Count(string keyword)
    {
        // A place that the configuration doesn't mention counts as one with no ads: "Total: 0
        // Enabled: 0".
        var ads = AppConfig.ads.Find(location => location.keyword == keyword)?.ad ?? [];
        var enabled = ads.Count(static ad => ad.enabled);
        // Three ads of which none is enabled give Failed for an ordinary keyword, but Warning for
        // "in_game".
        var result = enabled > 0 ? Result.Succeeded : WARNING_LOCATIONS.Contains(keyword) ? Result.Warning : Result.Failed;
        return new($"Total: {ads.Count} Enabled: {enabled}, Keyword: {keyword}", result);
    }
}

/// <summary>Checks that the game asks for the id that follows a player from app to app only if its publisher may use that.</summary>
public sealed class AdvertisingIDIntegrationTest : IntegrationTest
{
    const string Permission = "com.google.android.gms.permission.AD_ID";

    public AdvertisingIDIntegrationTest() => name = "Advertising ID Test";

    /// <summary>
    /// The generator setting and the manifest permission are judged separately, so one can pass
    /// while the other fails. Without a LumoTools instance the permission counts as absent, which
    /// is correct for all accounts but Brightleaf.
    /// </summary>
    public override List<IntegrationTestResult> TestIntegration() => SumUp(name,
    [
        Compare(integration_data.Has("advertising_id"), "Advertising ID setting is set correctly in Generator settings",
            "It is recommended to enable Advertising ID in Generator settings for Brightleaf games", "Advertising ID setting should be disabled in Generator settings"),
        Compare(LumoTools.instance is { } tools && tools.ContainsDataInPackage(Permission), "AD_ID permission is set correctly in Android Manifest settings",
            "It is recommended to add AD_ID permission in Android Manifest for Brightleaf games", "AD_ID permission should not be present in Android Manifest"),
    ]);

    /// <summary>
    /// The setting should be on exactly for Brightleaf. Off where it may be on costs only a
    /// Warning; on where it mustn't be is Failed. The two matching cases share the last arm.
    /// </summary>
    static IntegrationTestResult Compare(bool isSet, string correct, string missing, string forbidden) => (isSet, AppConfig.account == AppConfig.ACCOUNT_BRIGHTLEAF) switch
    {
        (false, true) => new(missing, Result.Warning),
        (true, false) => new(forbidden, Result.Failed),
        _ => new(correct),
    };
}

/// <summary>
/// Compares the Android level that the game was generated for with a list. Both are fixed in the
/// build, so a failure repeats in each round.
/// </summary>
public sealed class AndroidApiLevelTest : IntegrationTest
{
    /// <summary>
    /// Compared as whole text, not as numbers, so a higher level fails too until it is listed here.
    /// </summary>
    static readonly string[] ALLOWED_VERSIONS = ["35"];

    public AndroidApiLevelTest() => name = "Android API Level Test";

    public override List<IntegrationTestResult> TestIntegration() => ALLOWED_VERSIONS.Contains(GeneratorConstants.ANDROID_SDK_VERSION)
        ? [new($"Android API Level {GeneratorConstants.ANDROID_SDK_VERSION}")]
        : [new($"Android SDK API (Current: {GeneratorConstants.ANDROID_SDK_VERSION}) must be one of these: {string.Join(", ", ALLOWED_VERSIONS)}", Result.Failed)];
}

/// <summary>Fails in two ways and passes in the end, to show what that looks like.</summary>
public sealed class DummyTest : IntegrationTest
{
    // Game seconds until it stops throwing exceptions, and until it passes.
    const double Breaks = 10, Fails = 25;

    /// <summary>
    /// The symbol goes into both the present and the needed list of the base class, so it shows up
    /// as a passed symbol.
    /// </summary>
    public DummyTest() : base("GEN_DEBUG") => name = "Dummy Test";

    static double Now => App.Current.Time.Now;

    /// <summary>
    /// The exception leaves TestIntegration, and the controller's Run turns it into a failed result
    /// with the exception's text.
    /// </summary>
    protected override Result CheckIfPackagesWereAdded() => Now < Breaks ? throw new InvalidOperationException("Test exception") : Result.Succeeded;

    protected override Result CheckIfConfigsWereLoaded()
    {
        network_ids.Add("DEBUG KEY!");
        return Result.Succeeded;
    }

    /// <summary>
    /// Between 10 and 25 seconds this gives an ordinary failure. If the tab is open from the start
    /// and the clocks run alike, rounds at about 5, 15 and 35 seconds show the exception, the
    /// failure and the pass.
    /// </summary>
    protected override Result CheckIfPackagesInitialised() => Pass(Now > Fails);
}
