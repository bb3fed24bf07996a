using System.Text;
using System.Text.Json;
using Lumoria.Logging;
using Lumoria.Utils;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>
/// Gets the configuration from the first place that has a usable one: the mirrors in turn, what was kept of the last
/// download, the copy that comes with the game. When all fail it begins again after a while.
/// </summary>
sealed class AppConfigLoader(App app)
{
    const float ConfigLoadTimeout = 30;
    const float RetryAfter = 30;

    // Limits for a configuration, in characters and in JSON objects: many times what any game needs. Reading a larger one would only keep the player waiting.
    const int LongestText = 1 << 21, MostRecords = 10000;

    readonly AppConfigCache cache = new(app);
    string[] urls = [];
    int urlIndex;
    WebRequest? request;
    double loadTime, retryTimeout, startedAt;

    public AppConfigData? Data { get; private set; }
    public bool UsesEmbedded { get; private set; }
    public bool IsApplying { get; private set; }
    public Observable<int> State { get; } = new(AppConfig.STATE_LOADING);

    int state { get => State.Value; set => State.Value = value; }

    public void Init()
    {
        LumoLogger.Log("Bundle ID postfix: " + AppConfig.bundle_id_postfix);
        urls = [.. BaseSettings.ConfigurationMirrors.Select(UrlOn)];
        startedAt = app.Time.RealNow;
        Begin(0);
    }

    static string UrlOn(string mirror)
    {
        var url = $"{mirror}{SystemUtils.GetBundleID()}.{AppConfig.platform_name}.json"
            + $"?lang={SystemUtils.GetSystemLanguageISOCode()}&cl={Uri.EscapeDataString(SystemUtils.GetSystemLanguageBCPCode())}";
        return AppConfig.production_app_id == "0" ? url : $"{url}&production_app_id={Uri.EscapeDataString(AppConfig.production_app_id)}";
    }

    void Begin(int index)
    {
        state = AppConfig.STATE_LOADING;
        (urlIndex, loadTime, request) = (index, 0, null);
        if (index >= urls.Length)
            return;
        LumoLogger.Log("Loading config: " + urls[index]);
        request = app.Web.Get(urls[index], ConfigLoadTimeout);
    }

    public void Update()
    {
        if (state == AppConfig.STATE_FAILED && (retryTimeout -= TimeUtils.capped_unscaled_delta_time) <= 0)
            Begin(0);
        else if (state == AppConfig.STATE_LOADING && request is null)
            LoadLocal();
        else if (state == AppConfig.STATE_LOADING)
            FollowRequest(request!);
    }

    void FollowRequest(WebRequest request)
    {
        loadTime += TimeUtils.capped_unscaled_delta_time;
        if (!request.IsDone && loadTime < ConfigLoadTimeout)
            return;
        var url = urls[urlIndex];
        if (request.IsSuccess && Parse(request.Text) is { } data)
        {
            cache.Write(request.Text, data);
            Apply(data, url);
            return;
        }
        LumoLogger.Log("Config failed to load");
        Begin(urlIndex + 1);
    }

    void LoadLocal()
    {
        // Without mirrors nothing is ever downloaded, so there is no kept configuration to look for.
        if (urls.Length > 0 && cache.Read(Parse) is { } kept)
            Apply(kept, "cached");
        else if (app.Resources.Get<string>(AppConfig.CONFIG_FILE_NAME_ANDROID) is { } text && Parse(text) is { } embedded)
        {
            embedded.info!.country = "XX";
            UsesEmbedded = true;
            Apply(embedded, "embedded");
        }
        else
        {
            retryTimeout = RetryAfter;
            state = AppConfig.STATE_FAILED;
        }
    }

    /// <summary>Null for anything that isn't a configuration, such as the error page of a server.</summary>
    static AppConfigData? Parse(string text)
    {
        if (!text.StartsWith('{') || text.Length > LongestText || text.AsSpan().Count('{') > MostRecords)
            return null;
        try
        {
            var data = RecordJson.Read(Encoding.UTF8.GetBytes(text), new AppConfigData());
            return data.info is null ? null : data;
        }
        catch (JsonException exception)
        {
            LumoLogger.Log("AppConfig: Failed to initialize AppConfig with error: " + exception.Message);
            return null;
        }
    }

    void Apply(AppConfigData data, string source)
    {
        (Data, IsApplying) = (data, true);
        ABTesting.AssignTest();
        PrivacySettings.Init();
        AppConfig.OnConfigInitialized.Raise();
        LumoLogger.Log("Config loaded: " + data.info!.bundle_id);
        LumoLogger.Log("App config rewarded_ads_enabled: " + (data.settings?.rewarded_ads_enabled ?? false));
        LumoLogger.Log("App config interstitial_ads_enabled: " + (data.settings?.interstitial_ads_enabled ?? false));
        state = AppConfig.STATE_LOADED;
        IsApplying = false;
        LumoLogger.Log("Config loaded from: " + source);
        LumoPulseListener.TrackConfigLoaded(source, (int)((app.Time.RealNow - startedAt) * 1000));
    }
}
