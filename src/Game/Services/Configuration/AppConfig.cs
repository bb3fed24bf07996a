using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The app's configuration, which can be changed from afar. Nothing is known of it until <see cref="OnConfigInitialized"/>.</summary>
public static class AppConfig
{
    public const int STATE_LOADING = 0;
    public const int STATE_LOADED = 1;
    public const int STATE_FAILED = 2;
    public const int STATE_DISABLED = 3;

    /// <summary>The publishing accounts; this game is the studio's own.</summary>
    public const int ACCOUNT_LUMORIA = 0;
    public const int ACCOUNT_BRIGHTLEAF = 3;

    /// <summary>The name of the configuration that comes with the game.</summary>
    public const string CONFIG_FILE_NAME_ANDROID = "app_config.android";

    public const string PACKAGE_VERSION = "2021-02-25";

    static readonly PerGame<AppConfigLoader> Loader = new(() => new(App.Current));

    /// <summary>Raised with the new state when it changes.</summary>
    public static Signal<int> OnStateChanged => Loader.Value.State.OnValueChanged;

    /// <summary>Raised each time a configuration has been applied.</summary>
    public static readonly Signal OnConfigInitialized = new(isStatic: true);

    public static int state => Loader.Value.State.Value;
    public static AppConfigInfo? info => Loader.Value.Data?.info;
    public static List<AppConfigLocation> ads => Loader.Value.Data?.ads ?? [];
    public static AppConfigSettings? settings => Loader.Value.Data?.settings;
    public static List<AppConfigAdNetwork> ad_networks => Loader.Value.Data?.ad_networks ?? [];

    public static int account => ACCOUNT_LUMORIA;
    public static string platform_name => PlatformUtils.GetCurrentPlatformName();
    public static string app_id => GeneratorConstants.APP_ID;

    /// <summary>The last part of the game's id, with its point.</summary>
    public static string bundle_id_postfix => SystemUtils.GetBundleID() is var id && id.LastIndexOf('.') is >= 0 and var point ? id[point..] : "";

    /// <summary>"0" means none.</summary>
    public static string production_app_id => info?.production_app_id ?? GeneratorConstants.PRODUCTION_APP_ID;

    /// <summary>True once the copy that comes with the game has been applied.</summary>
    public static bool using_embedded_config => Loader.Value.UsesEmbedded;

    /// <summary>True while a configuration is being applied, and so while the listeners of <see cref="OnConfigInitialized"/> run.</summary>
    public static bool initializing_app_config_data => Loader.Value.IsApplying;

    /// <summary>Starts loading; the first answer can come in the next frame.</summary>
    public static void Init() => Loader.Value.Init();

    public static void Update() => Loader.Value.Update();
}
