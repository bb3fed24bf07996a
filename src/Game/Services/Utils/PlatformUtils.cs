namespace Lumoria;

public static class PlatformUtils
{
    /// <summary>The platform's name in file names and tables. A desktop uses the name of the game's first platform.</summary>
    public static string GetCurrentPlatformName(string? default_name = null) => "android";
}
