namespace Lumoria;

public static class PlatformUtils
{
    /// <summary>The platform's name in file names and tables; the desktop keeps the first one's.</summary>
    public static string GetCurrentPlatformName(string? default_name = null) => "android";
}
