using Lumoria.Utils.Debug;

/// <summary>Hands the versions of one package to the testers' console.</summary>
public interface IOnPackageVersionAdd
{
    void OnPackageVersionAdd();
}

public static class PackageVersions
{
    public static void Init()
    {
        foreach (var package in Packages.Linked)
            package.Versions.OnPackageVersionAdd();
    }
}
