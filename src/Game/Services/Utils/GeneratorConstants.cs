using System.Reflection;

namespace Lumoria;

/// <summary>The ids and the version of this build.</summary>
public static class GeneratorConstants
{
    public const string PRODUCTION_APP_ID = "0";
    public const string APP_ID = "0";
    public static readonly string SHARED_DATA_NAME = "";
    public const string GENERATOR_NAME = "production";
    public const string BUNDLE_ID = "zindlewood.game";
    public const string ANDROID_SDK_VERSION = "35";

    /// <summary>Where the build's source came from; empty when that was no repository.</summary>
    public static string BRANCH_NAME { get; } = Read("Branch").Replace("refs/heads/", "");
    public static string COMMIT_ID { get; } = Read("Commit");

    public static string Version { get; } = typeof(GeneratorConstants).Assembly.GetName().Version is { } version ? version.ToString(3) : "1.0.0";

    // The project file writes these constants into the assembly.
    static string Read(string name) =>
        typeof(GeneratorConstants).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().FirstOrDefault(entry => entry.Key == name)?.Value ?? "";
}
