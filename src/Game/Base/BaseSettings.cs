namespace Lumoria;

/// <summary>Addresses of the studio's services, taken from the environment. Without one, nothing is sent.</summary>
public static class BaseSettings
{
    public static string ErrorHost => Read("ZINDLEWOOD_ERROR_HOST");

    /// <summary>Where the configuration comes from, tried in turn.</summary>
    public static string[] ConfigurationMirrors => Read("ZINDLEWOOD_CONFIG_MIRRORS").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static string Read(string name) => Environment.GetEnvironmentVariable(name) ?? "";
}
