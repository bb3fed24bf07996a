using Lumoria.Utils.Debug;

namespace Lumoria.IronSourceMediation;

public sealed class IronSourceMediationPackageVersions : IOnPackageVersionAdd
{
    static readonly PackageVersion[] packageVersions =
    [
        new("Lumoria IronSourceMediation", "2.3.8", new(2026, 2, 12)),
        new("IronSource SDK", "9.3.0"),
        new("AdMob SDK", "24.9.0"),
        new("IS AdMob Adapter", "5.5.0"),
        new("OrvaneAds SDK", "4.16.6"),
        new("IS OrvaneAds Adapter", "5.5.0"),
        new("Vungle SDK", "7.7.0"),
        new("IS Vungle Adapter", "5.5.0"),
        new("Superawesome SDK", "9.4.0"),
        new("IS Superawesome Adapter", "5.0.0"),
        new("IS Kidoz SDK", "9.1.2"),
        new("IS Kidoz Adapter", "2.2.0"),
    ];

    public void OnPackageVersionAdd() => DebugConsole.AddSDKVersion(packageVersions);
}
