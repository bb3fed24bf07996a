using Lumoria.IronSourceMediation;
using Lumoria.LumoPulsePackage;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>The studio's packages in this build. Testers read their versions in this order, and let them test themselves.</summary>
static class Packages
{
    public static readonly Package[] Linked =
    [
        new(new LumoriaBasePackageVersions()),
        new(new AssetValidationPackageVersions(), static () => new AssetValidationTest()),
        new(new LumoriaIntroAnima2DPackageVersions(), static () => new LumoriaIntroTest()),
        new(new LumoAdsPackageVersions(), static () => new LumoAdsTest()),
        new(new IronSourceMediationPackageVersions(), static () => new IronSourceTest(), "ironsource_mediation"),
        new(new LumoPulsePackageVersions(), static () => new LumoPulseTest(), "lumo_pulse"),
        new(new FirebaseCorePackageVersions()),
        new(new FirebaseAnalyticsPackageVersions(), static () => new FirebaseAnalyticsTest(), "firebase_analytics"),
        new(new SingularPackageVersions(), static () => new SingularTest(), "singular"),
    ];

    /// <summary>The packages as data for the self-tests.</summary>
    public static string Describe() => RecordJson.WriteText(new IntegrationTestDataRoot
    {
        data = [.. Linked.Select(static package => new IntegrationTestData { argument = package.Argument, test_class = package.Test?.Invoke().GetType().FullName ?? "", enabled = true })],
    });

    /// <param name="Versions">Shows the package's versions in the console.</param>
    /// <param name="Test">Creates the package's self-test, a new one for each game; null for packages without one.</param>
    /// <param name="Argument">The name by which other self-tests find out that the build has this package.</param>
    public sealed record Package(IOnPackageVersionAdd Versions, Func<IntegrationTest>? Test = null, string Argument = "");
}
