using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>An ad network. The facade asks it to load and show; it reports back through the operations here.</summary>
public abstract partial class AdService
{
    public const int STATE_DISABLED = 0;

    /// <summary>Ready to load and show.</summary>
    public const int STATE_ENABLED = 1;
    public const int STATE_SHOWING_AD = 2;

    public const string EVENT_INITIALIZED = "initialized";
    public const string EVENT_REQUEST = "request";
    public const string EVENT_LOADED = "load";
    public const string EVENT_SHOW = "show";
    public const string EVENT_REVENUE = "revenue";
    public const string EVENT_CLICK = "click";
    public const string EVENT_FINISHED = "finished";

    // Seconds in which an ad has to report that it has opened. If it doesn't, the show ends and counts as watched.
    const float AdFailedTimeoutAndroid = 5;
    const float DefaultRewardTime = 10;

    AppConfigAdNetworkSettings limits = new();
    AppConfigAdImpressionRate? ad_impression_rate;
    double ad_show_start;

    protected AdService(int service_id)
    {
        this.service_id = service_id;
        LogSDKVersions();
        AdServices.OnAddInGameAdUnit.Add(OnAddInGameAdUnit);
        AdServices.OnRemoveInGameAdUnit.Add(OnRemoveInGameAdUnit);
    }

    public int service_id { get; }
    public int state
    {
        get;
        set
        {
            field = value;
            WasReady |= value == STATE_ENABLED;
        }
    }

    /// <summary>True once the network has been ready, so that it can be switched on again.</summary>
    public bool WasReady { get; private set; }

    /// <summary>The network's name in the configuration.</summary>
    public string title { get; protected set; } = "";
    public List<AdData> ads { get; } = [];
    public AdLocation? location_showing { get; set; }
    public AdData? ad_showing { get; private set; }

    /// <summary>The ad of the last show has opened.</summary>
    public bool ad_started { get; private set; }

    /// <summary>The last show earned its reward.</summary>
    public bool ad_completed { get; protected set; }
    public float ad_failed_timeout { get; protected set; } = AdFailedTimeoutAndroid;
    public bool test_mode { get; protected set; }

    /// <summary>True when the game itself draws this network's ads. Any other ad stops the game, so when frames run, that ad is gone.</summary>
    public virtual bool IsPartOfGame => false;

    bool HasWatchedEnough => App.Current.Time.Uptime - ad_show_start > (AppConfig.settings?.ad_reward_time ?? DefaultRewardTime);

    public virtual void SetData(AppConfigAdNetwork data)
    {
        title = data.title;
        limits = data.settings ?? limits;
        test_mode = limits.test_mode > 0;
    }

    public virtual void LogSDKVersions() { }

    public virtual void OnApplicationPause(bool paused) { }

    public virtual string[] GetVersions() => [];

    /// <summary>Starts the network. It sets its state to enabled once it can load and show, now or later.</summary>
    public virtual void Init() { }

    /// <summary>Begins to load an ad, or refuses and is asked again in the next frame.</summary>
    public virtual bool LoadAd(AdData ad, AdPreferences ad_load_preferences) => true;

    public bool CanShowAd(AdData ad) => state == STATE_ENABLED;

    public virtual void HidePanelAd(bool show_animation) { }

    public virtual void HideBannerAd() { }

    /// <summary>
    /// Shows an ad. False when it can't be shown, or when the game goes on beside it and needn't wait for its end. An
    /// override calls this base method first.
    /// </summary>
    public virtual bool ShowAd(AdData ad)
    {
        (ad_failed_timeout, ad_started) = (AdFailedTimeoutAndroid, false);
        ad_show_start = App.Current.Time.Uptime;
        ad_showing = ad;
        location_showing = ad.ad_location;
        return true;
    }

    public virtual bool ShowInGameAd(AdData ad, AdShowParameters parameters)
    {
        ShowAd(ad);
        return true;
    }

    public virtual void OnAddInGameAdUnit(InGameAdUnit unit) { }

    public virtual void OnRemoveInGameAdUnit(InGameAdUnit unit) { }

    /// <summary>Runs each frame. A network that replaces this has to see to the end of its shows itself.</summary>
    public virtual void Update()
    {
        if (state == STATE_SHOWING_AD && !ad_started && (ad_failed_timeout -= TimeUtils.capped_unscaled_delta_time) <= 0)
            AdCompleted(true);
    }

    /// <summary>
    /// Takes the ad off the screen because the show has failed or been given up. It still counts as completed if the player
    /// has watched for long enough.
    /// </summary>
    public virtual void CancelShow()
    {
        ad_completed = ad_started && HasWatchedEnough;
        if (state == STATE_SHOWING_AD)
            state = STATE_ENABLED;
    }

    public void AdStarted() => ad_started = true;

    /// <summary>Ends a show. A player who has watched for long enough earns the reward even if he closed the ad early.</summary>
    public void AdCompleted(bool completed)
    {
        ad_completed = completed || HasWatchedEnough;
        state = STATE_ENABLED;
        if (title != "" && ad_showing is { type: not "" } ad)
            DebugConsole.instance?.UpdateLastAdInfo(title, ad.type, ad_completed);
    }

    /// <summary>How many loads of a type may fail in a row; null for types without such a limit.</summary>
    public int? MaxAttemptsOf(string ad_type) => ad_type switch
    {
        AdData.TYPE_INTERSTITIAL => limits.max_interstitial_attempts,
        AdData.TYPE_INTERSTITIAL_VIDEO => limits.max_interstitial_video_attempts,
        AdData.TYPE_VIDEO => limits.max_rewarded_video_attempts,
        AdData.TYPE_PANEL => limits.max_panel_attempts,
        AdData.TYPE_BANNER => limits.max_banner_attempts,
        AdData.TYPE_IN_GAME => limits.max_in_game_attempts,
        _ => null,
    };
}
