using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Says what the ads wait for; once they are ready, it has a row for each.</summary>
public sealed class ContentAds : Component, IUpdate
{
    // The ads that have a row. The facade makes new ones each time it reads the configuration.
    AdData[] shownAds = [];

    public required ToolButton enableAdsButton { get; init; }
    public required Label consentAgeInfo { get; init; }
    public required Label lastAdInfoText { get; init; }
    public required Label loadingAppConfigText { get; init; }
    public required SceneObject scroll_panel { get; init; }

    protected override void OnCreated()
    {
        enableAdsButton.Clicked.Add(EnableAds);
        UpdateInfo();
    }

    public void Update()
    {
        var isReady = AppConfig.state == AppConfig.STATE_LOADED && AdServices.state is AdServices.STATE_ENABLED or AdServices.STATE_SHOWING_AD;
        loadingAppConfigText.Text = isReady ? "" : TellState();
        if (isReady && !shownAds.SequenceEqual(AdServices.unique_ads))
            GenerateAdServicesData();
    }

    static string TellState() => (AppConfig.state, AdServices.state) switch
    {
        (AppConfig.STATE_LOADING, _) => "Loading AppConfig...",
        (AppConfig.STATE_FAILED, _) => "Failed to load AppConfig.",
        (AppConfig.STATE_DISABLED, _) => "AppConfig is disabled.",
        (_, AdServices.STATE_DISABLED) => "Ad services are disabled.",
        _ => "Loading ad services",
    };

    void GenerateAdServicesData()
    {
        UpdateInfo();
        scroll_panel.Clear();
        shownAds = [.. AdServices.unique_ads];
        foreach (var ad in shownAds)
            AdServiceData.AddTo(scroll_panel, ad);
    }

    /// <summary>Shows the privacy settings. Call it when they have changed.</summary>
    public void UpdateInfo() => consentAgeInfo.Text =
        $"Age over kids protection limit: {PrivacySettings.age_over_kids_protection_limit}\nConsent to collect data: {PrivacySettings.consent_to_collect_data}";

    public void UpdateLastAdInfo(string text) => lastAdInfoText.Text = text;

    /// <summary>Lets the ads begin anew with what the configuration says.</summary>
    static void EnableAds() => AdServices.state = AdServices.STATE_LOADING_CONFIG;
}
