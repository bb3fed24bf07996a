namespace Lumoria;

/// <summary>The practice network. It has an ad for every place, and shows a page of our own in place of a real advertisement.</summary>
public sealed class TestAdsWrapper : AdService
{
    // Seconds that a load takes.
    const float RandomLoadTime = .5f;

    readonly List<AdData> loads = [];
    bool hasAds = true, try_show_ad;

    public TestAdsWrapper() : base(SERVICE_TEST_ADS) => title = "Test ads";

    /// <summary>When this is false, no ad is available anywhere, as it may be with a real network.</summary>
    public bool HasAds
    {
        get => hasAds;
        set
        {
            hasAds = value;
            loads.Clear();
            if (!value)
                foreach (var ad in ads)
                    ad.SetEmpty();
        }
    }

    public override bool IsPartOfGame => true;

    static TestAdsController Controller => TestAdsController.instance ?? throw new InvalidOperationException("The practice ads have no page to show");

    /// <summary>What a configuration has to say so that this network is used.</summary>
    public static AppConfigAdNetwork GetAdnetworkParameters() => new()
    {
        ad_network_id = SERVICE_TEST_ADS,
        keyword = "testads",
        title = "Test Ads",
        settings = new() { enabled = true, allow_no_comp = true },
    };

    public override void Init()
    {
        Controller.SetCloseCallback(AdCompleted);
        state = STATE_ENABLED;
    }

    public override bool LoadAd(AdData ad, AdPreferences ad_load_preferences)
    {
        if (!hasAds || ad.state != AdData.STATE_EMPTY)
            return false;
        ad.SetStartedLoading();
        if (ad.type is not (AdData.TYPE_INTERSTITIAL or AdData.TYPE_INTERSTITIAL_VIDEO or AdData.TYPE_VIDEO or AdData.TYPE_PANEL))
            return false;
        loads.Add(ad);
        return true;
    }

    public override bool ShowAd(AdData ad)
    {
        base.ShowAd(ad);
        if (ad.type == AdData.TYPE_PANEL)
        {
            Controller.ShowPanelAd();
            // A panel lies beside the game, which needn't wait for its end.
            return false;
        }
        if (ad.type is not (AdData.TYPE_INTERSTITIAL or AdData.TYPE_INTERSTITIAL_VIDEO or AdData.TYPE_VIDEO))
            return false;
        state = STATE_SHOWING_AD;
        try_show_ad = true;
        ad.SetEmpty();
        // The next ad is loaded while this one is shown, so that a new offer needn't wait.
        LoadAd(ad, AdPreferences.DefaultSettings);
        UpdateSessionAdStats(EVENT_SHOW, ad.type);
        return true;
    }

    // Ends loads after their time, and opens the page when a show has been asked for. The page stays until the player closes it.
    public override void Update()
    {
        for (var i = loads.Count - 1; i >= 0; i--)
            if (loads[i].SecondsLoading >= RandomLoadTime)
                FinishLoad(i);
        if (!try_show_ad)
            return;
        try_show_ad = false;
        Controller.ShowAd(ad_showing!.type, location_showing?.keyword.keyword ?? "undefined");
        AdStarted();
    }

    void FinishLoad(int index)
    {
        var ad = loads[index];
        loads.RemoveAt(index);
        SetAdLoaded(null, ad.type);
        TrackLumopulseAdLoadEvent(ad, null);
    }

    public override void CancelShow()
    {
        base.CancelShow();
        ad_completed |= Controller.HasEnded;
        try_show_ad = false;
        Controller.TakeDown();
    }

    // When the game ends, a menu may call this after the controller is gone.
    public override void HidePanelAd(bool show_animation) => TestAdsController.instance?.HidePanelAd();
}
