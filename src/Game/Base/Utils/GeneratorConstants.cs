/*
 * Holds the build's identifiers as compile-time constants, and its version, read once from the
 * assembly.
 */
namespace Lumoria;

/// <summary>What names this build.</summary>
public static class GeneratorConstants
{
    public const string PRODUCTION_APP_ID = "0";
    public const string APP_ID = "0";
    public const string SHARED_DATA_NAME = "";
    public const string GENERATOR_NAME = "production";
    public const string BRANCH_NAME = "main";
    public const string BUNDLE_ID = "zindlewood.game";
    public const string ANDROID_SDK_VERSION = "35";

    public static string Version { get; } = typeof(GeneratorConstants).Assembly.GetName().Version is { } version ? version.ToString(3) : "1.0.0";
}
