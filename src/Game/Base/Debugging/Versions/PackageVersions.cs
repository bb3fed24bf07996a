using Lumoria.LumoPulsePackage;

/// <summary>Hands the versions of one package to the testers' console.</summary>
public interface IOnPackageVersionAdd
{
    void OnPackageVersionAdd();
}

/// <summary>The packages that this build is made of, in the order in which testers read them.</summary>
public static class PackageVersions
{
    static readonly IOnPackageVersionAdd[] Linked =
    [
        new LumoriaBasePackageVersions(), new AssetValidationPackageVersions(), new LumoriaIntroAnima2DPackageVersions(), new LumoPulsePackageVersions(),
    ];

    public static void Init()
    {
        foreach (var package in Linked)
            package.OnPackageVersionAdd();
    }
}
