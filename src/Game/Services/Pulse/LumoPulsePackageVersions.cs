/*
 * Holds the client's version as one text, which serves both the debug console's list and the
 * numbers that callers read.
 */
using Lumoria.Utils.Debug;

namespace Lumoria.LumoPulsePackage;

/// <summary>The version of the analytics client. Every event names it.</summary>
public sealed class LumoPulsePackageVersions : IOnPackageVersionAdd
{
    static readonly PackageVersion[] packageVersions = [new("Lumoria LumoPulse", "2.1.20", new(2026, 1, 14))];
    /// <summary>
    /// Must stay below packageVersions, because static fields are initialised in the order in which
    /// they are written.
    /// </summary>
    static readonly Version Version = new(packageVersions[0].version);

    public static int GetMajorVersion() => Version.Major;
    public static int GetMinorVersion() => Version.Minor;

    public void OnPackageVersionAdd() => DebugConsole.AddSDKVersion(packageVersions);
}
