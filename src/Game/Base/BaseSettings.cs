using Zindlewood.Engine;

namespace Lumoria;

/// <summary>
/// Addresses of the studio's services, taken from the environment. Without one, nothing is sent; and one at which others
/// could listen in, or answer in the service's place, is none.
/// </summary>
public static class BaseSettings
{
    static readonly PerGame<Addresses> Current = new(() => new());

    /// <summary>Hears of broken save files.</summary>
    public static string ErrorHost { get => Safe(Current.Value.ErrorHost); set => Current.Value.ErrorHost = value; }

    /// <summary>Where the configuration comes from, tried in turn. Each address ends in a slash.</summary>
    public static string[] ConfigurationMirrors { get => Array.FindAll(Current.Value.ConfigurationMirrors, WebClient.IsSafeAddress); set => Current.Value.ConfigurationMirrors = value; }

    /// <summary>Keeps the saved states that testers share.</summary>
    public static string SnapshotService { get => Safe(Current.Value.SnapshotService); set => Current.Value.SnapshotService = value; }

    /// <summary>The page that tells parents what the game does with data, when the configuration names none.</summary>
    public static string PrivacyPage { get => Current.Value.PrivacyPage; set => Current.Value.PrivacyPage = value; }

    /// <summary>The SHA-512 digest, in small hex digits, of the code that opens the testers' console. Without one there is no console.</summary>
    public static string ConsoleKey { get => Current.Value.ConsoleKey; set => Current.Value.ConsoleKey = value; }

    /// <summary>With the next two, the key to the texts that the studio's apps share. Where one is missing, none are kept.</summary>
    public static string SharedSalt { get => Current.Value.SharedSalt; set => Current.Value.SharedSalt = value; }

    /// <summary>16 letters or digits.</summary>
    public static string SharedVector { get => Current.Value.SharedVector; set => Current.Value.SharedVector = value; }
    public static string SharedPassword { get => Current.Value.SharedPassword; set => Current.Value.SharedPassword = value; }

    /// <summary>The mediation's name for the game's banner; without it there are none.</summary>
    public static string BannerUnit { get => Current.Value.BannerUnit; set => Current.Value.BannerUnit = value; }

    /// <summary>The studio's analytics. The service is asked what it wants to hear of how the game is played, and is told that.</summary>
    public static string AnalyticsService { get => Safe(Current.Value.AnalyticsService); set => Current.Value.AnalyticsService = value; }

    static string Safe(string address) => WebClient.IsSafeAddress(address) ? address : "";

    sealed class Addresses
    {
        public string ConsoleKey = Read("ZINDLEWOOD_CONSOLE");
        public string ErrorHost = Read("ZINDLEWOOD_ERROR_HOST");
        public string[] ConfigurationMirrors = Read("ZINDLEWOOD_CONFIG_MIRRORS").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        public string SnapshotService = Read("ZINDLEWOOD_SNAPSHOT_SERVICE");
        public string PrivacyPage = Read("ZINDLEWOOD_PRIVACY_PAGE");
        public string SharedSalt = Read("ZINDLEWOOD_SHARED_SALT");
        public string SharedVector = Read("ZINDLEWOOD_SHARED_VECTOR");
        public string SharedPassword = Read("ZINDLEWOOD_SHARED_PASSWORD");
        public string BannerUnit = Read("ZINDLEWOOD_BANNER_UNIT");
        public string AnalyticsService = Read("ZINDLEWOOD_ANALYTICS").TrimEnd('/');

        static string Read(string name) => Environment.GetEnvironmentVariable(name) ?? "";
    }
}
