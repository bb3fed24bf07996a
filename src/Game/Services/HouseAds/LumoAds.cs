using Zindlewood.Engine;

namespace Lumoria.Ads;

/// <summary>The studio's own ads: passes calls on to the library that has them, and raises signals for what happens to them.</summary>
public sealed partial class LumoAds : Component
{
    static readonly LiveInstance<LumoAds> Live = new();

    readonly TaskCompletionSource<INativeBridge> initialization_completion = new();

    public static LumoAds? instance => Live.Value;

    /// <summary>The library of this system; a desktop has a silent one.</summary>
    public INativeBridge lumoAds { get; set; } = new LumoAdsDummy();

    public bool is_initialized => initialization_completion.Task.IsCompleted;

    protected override void OnCreated()
    {
        if (Live.Claim(this))
            Owner.Persist();
        else if (instance!.Owner != Owner)
            Owner.DestroyAsDuplicate();
    }

    /// <summary>Finds the library and listens to it; it may fail where there is none.</summary>
    public void InitNativeBridge() => lumoAds.InitNativeBridge(Owner.Name, OnCallback);

    public void InitSharedData(string suite_name) => lumoAds.InitSharedData(suite_name);

    /// <summary>Starts the library, once. Before that, loads and shows are dropped; filters and campaigns wait.</summary>
    public void Init()
    {
        if (is_initialized)
            return;
        lumoAds.Init();
        initialization_completion.SetResult(lumoAds);
    }

    public void TrackInstall() => lumoAds.TrackInstall();

    public void Print(string tag, string message) => lumoAds.Call(nameof(Print), tag, message);

    public ConversionModel? GetConversionModel() => lumoAds.GetConversionModel();

    static Task<INativeBridge> WhenInitialized() =>
        instance?.initialization_completion.Task ?? throw new InvalidOperationException("This game has no house ads");

    public static async void AddFilter(string filter) => (await WhenInitialized()).Call(nameof(AddFilter), filter);

    public static async void RemoveFilter(string filter) => (await WhenInitialized()).Call(nameof(RemoveFilter), filter);

    public static async Task<string[]> GetFilters() => (await WhenInitialized()).GetFilters();

    /// <summary>Lets the library show one campaign only; an empty text allows all again.</summary>
    public static async void SetTargetAdCampaign(string campaign_id) => (await WhenInitialized()).Call(nameof(SetTargetAdCampaign), campaign_id);

    public static async Task<string> GetTargetAdCampaign() => (await WhenInitialized()).GetTargetAdCampaign();
}
