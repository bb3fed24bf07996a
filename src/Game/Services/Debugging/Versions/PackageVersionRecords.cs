using Lumoria.Utils.Debug;

public sealed class LumoriaBasePackageVersions : IOnPackageVersionAdd
{
    static readonly PackageVersion[] packageVersions = [new("Lumoria Base", "2.1.115", new(2026, 2, 19))];

    public void OnPackageVersionAdd() => DebugConsole.AddSDKVersion(packageVersions);
}

public sealed class AssetValidationPackageVersions : IOnPackageVersionAdd
{
    static readonly PackageVersion[] packageVersions = [new("Lumoria AssetValidation", "0.0.47", new(2026, 1, 20))];

    public void OnPackageVersionAdd() => DebugConsole.AddSDKVersion(packageVersions);
}

public sealed class LumoriaIntroAnima2DPackageVersions : IOnPackageVersionAdd
{
    static readonly PackageVersion[] packageVersions = [new("Lumoria Intro Anima2D", "2.1.1", new(2025, 3, 12))];

    public void OnPackageVersionAdd() => DebugConsole.AddSDKVersion(packageVersions);
}

public sealed class FirebaseAnalyticsPackageVersions : IOnPackageVersionAdd
{
    static readonly PackageVersion[] packageVersions =
    [
        new("Lumoria FirebaseAnalytics", "2.3.3", new(2026, 1, 27)),
        new("Firebase Analytics Orvane SDK", "13.4.0"),
    ];

    public void OnPackageVersionAdd() => DebugConsole.AddSDKVersion(packageVersions);
}

public sealed class FirebaseCorePackageVersions : IOnPackageVersionAdd
{
    static readonly PackageVersion[] packageVersions =
    [
        new("Lumoria Firebase", "2.3.4", new(2026, 1, 27)),
        new("Google Firebase Orvane SDK", "13.4.0"),
        new("com.google.firebase:firebase-analytics", "23.0.0"),
        new("com.google.firebase:firebase-common", "22.0.1"),
        new("com.google.android.gms:play-services-base", "18.9.0"),
    ];

    public void OnPackageVersionAdd() => DebugConsole.AddSDKVersion(packageVersions);
}

public sealed class SingularPackageVersions : IOnPackageVersionAdd
{
    static readonly PackageVersion[] packageVersions =
    [
        new("Lumoria SingularKids", "2.2.2", new(2025, 9, 23)),
        new("Orvane Singular Plugin", "5.4.1-KIDS"),
        new("Singular SDK", "12.9.1"),
    ];

    public void OnPackageVersionAdd() => DebugConsole.AddSDKVersion(packageVersions);
}

public sealed class LumoAdsPackageVersions : IOnPackageVersionAdd
{
    static readonly PackageVersion[] packageVersions =
    [
        new("Lumoria LumoAds", "2.1.23", new(2025, 12, 8)),
        new("Google Exoplayer SDK", "2.12.1"),
        new("Android GIF Drawable", "1.2.24"),
    ];

    public void OnPackageVersionAdd() => DebugConsole.AddSDKVersion(packageVersions);
}
