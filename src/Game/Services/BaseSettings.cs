using Zindlewood.Engine;

namespace Lumoria;

/// <summary>
/// Addresses and keys of the studio's services, read from environment variables. A service without an address is never
/// contacted. An address where others could listen in, or answer in the service's place, counts as missing.
/// </summary>
public static class BaseSettings
{
    static readonly PerGame<Addresses> Current = new(() => new());

    /// <summary>The server that broken save files are reported to.</summary>
    public static string ErrorHost { get => Safe(Current.Value.ErrorHost); set => Current.Value.ErrorHost = value; }

    /// <summary>Where the configuration comes from, tried in turn. Each address ends in a slash.</summary>
    public static string[] ConfigurationMirrors { get => Array.FindAll(Current.Value.ConfigurationMirrors, WebClient.IsSafeAddress); set => Current.Value.ConfigurationMirrors = value; }

    /// <summary>The server for the saved states that testers share.</summary>
    public static string SnapshotService { get => Safe(Current.Value.SnapshotService); set => Current.Value.SnapshotService = value; }

    /// <summary>The page that tells parents what the game does with data, when the configuration names none.</summary>
    public static string PrivacyPage { get => Current.Value.PrivacyPage; set => Current.Value.PrivacyPage = value; }

    /// <summary>The SHA-512 digest, in small hex digits, of the code that opens the testers' console. Without one there is no console.</summary>
    public static string ConsoleKey { get => Current.Value.ConsoleKey; set => Current.Value.ConsoleKey = value; }

    /// <summary>Salt, vector and password together encrypt the texts that the studio's apps share. When one of the three is missing, no such texts are kept.</summary>
    public static string SharedSalt { get => Current.Value.SharedSalt; set => Current.Value.SharedSalt = value; }

    /// <summary>16 letters or digits.</summary>
    public static string SharedVector { get => Current.Value.SharedVector; set => Current.Value.SharedVector = value; }
    public static string SharedPassword { get => Current.Value.SharedPassword; set => Current.Value.SharedPassword = value; }

    /// <summary>The id under which the ad mediation knows the game's banner; without it the mediation shows no banners.</summary>
    public static string BannerUnit { get => Current.Value.BannerUnit; set => Current.Value.BannerUnit = value; }

    /// <summary>The server of the studio's analytics. The game asks it first which events it wants, and then sends only those.</summary>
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
