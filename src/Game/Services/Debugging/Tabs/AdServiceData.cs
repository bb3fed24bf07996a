using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>One ad: how far its loading is, a button that shows it, and one that switches its whole network off.</summary>
public sealed class AdServiceData : Component, IUpdate
{
    public required AdData ad_data { get; init; }
    public required Label title_text { get; init; }
    public required ToolButton ShowButton { get; init; }
    public required ToolButton NetworkButton { get; init; }

    public static void AddTo(SceneObject list, AdData ad)
    {
        var row = list.AddCard("Ad");
        row.Add(new AdServiceData
        {
            ad_data = ad,
            ShowButton = row.AddTool("Loading", "console/play"),
            NetworkButton = row.AddTool("Disable"),
            title_text = row.AddLine(),
        });
    }

    protected override void OnCreated()
    {
        ShowButton.Clicked.Add(ShowAd);
        NetworkButton.Clicked.Add(TogleAdService);
    }

    public void Update()
    {
        title_text.Text = Describe(ad_data);
        (ShowButton.Text, ShowButton.Colour) = ad_data.state switch
        {
            AdData.STATE_LOADED => ("Loaded", ConsoleControls.Good),
            AdData.STATE_LOADING => ("Loading", ConsoleControls.Warning),
            _ => ("Empty", Tint.White),
        };
        (NetworkButton.Text, NetworkButton.Colour) = ad_data.ad_service is { state: AdService.STATE_ENABLED } ? ("Disable", Tint.White) : ("Enable", ConsoleControls.Bad);
        // A network that never started can't load either, and would fail in every frame.
        NetworkButton.IsUsable = ad_data.ad_service is { WasReady: true };
    }

    static string Describe(AdData ad)
    {
        var isUnlimited = ad.max_attempts < 0;
        var attempts = isUnlimited ? "unlimited" : $"{ad.max_attempts}";
        var left = isUnlimited ? "unlimited" : $"{ad.max_attempts - Math.Max(0, ad.attempt)}";
        var next = ad.state != AdData.STATE_EMPTY ? "0.00s" : ad.CanLoadAd ? $"{ad.preload_timeout:0.##}s" : "next session";
        return $"{ad.ad_service?.title}, type: {ad.type}, max load attempts: {attempts}, loads left: {left}, next load: {next}.";
    }

    /// <summary>Shows the ad directly through its network, not through <see cref="AdServices"/>: nothing waits for its end, and there is no reward.</summary>
    void ShowAd()
    {
        if (ad_data is not { state: AdData.STATE_LOADED, ad_service: { } service } || !service.ShowAd(ad_data))
            return;
        AdServices.active_service = service;
        service.location_showing = ad_data.ad_location;
    }

    void TogleAdService()
    {
        if (ad_data.ad_service is { } service)
            service.state = service.state == AdService.STATE_ENABLED ? AdService.STATE_DISABLED : AdService.STATE_ENABLED;
    }
}
