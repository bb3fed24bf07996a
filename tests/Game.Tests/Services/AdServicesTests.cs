/*
 * Runs the ad services frame by frame in a ServicesRun and checks who may show an ad, when, and
 * whether it pays. Some tests use the built-in practice ads and act on their page; the others call
 * Start, which hands two fake networks to AdServices and runs the first frames. A fake network
 * keeps its show open until the test calls AdCompleted or the services cancel it. AdServices keeps
 * its state in static members, so each test creates its own run first and disposes of it at the
 * end.
 */
using Lumoria;

namespace Zindlewood.Game.Tests;

public class AdServicesTests
{
    /// <summary>An ad network that has every ad at once, and shows it until the test ends the show.</summary>
    sealed class Network(int id, bool breaks = false) : AdService(id)
    {
        public int Shows { get; private set; }
        public bool IsCancelled { get; private set; }
        /// <summary>
        /// Enabled at once, so no test has to wait for a network to start.
        /// </summary>
        public override void Init() => state = STATE_ENABLED;
        public bool IsBroken { get; set; }

        /// <summary>
        /// IsBroken can be set in the middle of a show, which makes the next frame throw while the
        /// ad is open.
        /// </summary>
        public override void Update()
        {
            if (IsBroken)
                throw new InvalidOperationException("no time");
        }

        public override bool LoadAd(AdData ad, AdPreferences preferences)
        {
            ad.SetLoaded();
            return true;
        }

        public override bool ShowAd(AdData ad)
        {
            // Throws before the count and the state change, so a failed show leaves no trace in
            // Shows.
            if (breaks)
                throw new InvalidOperationException("no picture");
            base.ShowAd(ad);
            Shows++;
            // Nothing here leaves this state again; the test has to end the show through
            // AdCompleted, or the services have to give it up.
            state = STATE_SHOWING_AD;
            return true;
        }

        public override void CancelShow()
        {
            base.CancelShow();
            IsCancelled = true;
        }
    }

    static readonly AdLocationKeyword Coins = AdLocation.KEYWORD_REWARD_COINS;

    /// <summary>
    /// The settings text is pasted behind the last member of the settings object, so it must be
    /// empty or begin with a comma. The delays of 2 and 5 seconds are what the test of unasked ads
    /// counts on.
    /// </summary>
    static string Configuration(string ads, string settings = "") => $$$"""
        {"info":{"country":"XX"},
        "settings":{"ads_enabled":true,"rewarded_ads_enabled":true,"interstitial_ads_enabled":true,"first_ad_delay":2,"next_ad_delay":5{{{settings}}}},
        "ad_networks":[{"ad_network_id":1,"title":"One","settings":{"enabled":true}},{"ad_network_id":2,"title":"Two","settings":{"enabled":true}}],
        "ads":[{{{ads}}}]}
        """;

    static string Place(string keyword, params string[] ads) => $$"""{"keyword":"{{keyword}}","ad":[{{string.Join(',', ads)}}]}""";

    static string Ad(int network, string type = "video", int priority = 1, bool enabled = true) =>
        $$"""{"ad_network_id":{{network}},"type":"{{type}}","priority":{{priority}},"enabled":{{(enabled ? "true" : "false")}}}""";

    /// <summary>
    /// The networks must be in the list before the first frame, in which the services take them up.
    /// The caller owns the returned game and has to dispose of it.
    /// </summary>
    static (ServicesRun, Network, Network) Start(string configuration, bool firstBreaks = false)
    {
        var game = new ServicesRun(configuration);
        var (one, two) = (new Network(1, firstBreaks), new Network(2));
        AdServices.unintialized_ad_services.AddRange([one, two]);
        game.Run(.1f);
        return (game, one, two);
    }

    /// <summary>
    /// The close button pays too once the ad was open long enough: closing after 1 second gives
    /// nothing, after 11 or 61 seconds the reward. The done button is used after 5.2 seconds.
    /// </summary>
    [Theory]
    [InlineData(5.2f, true, true)]
    [InlineData(1, false, false)]
    [InlineData(11, false, true)]
    [InlineData(61, false, true)]
    public void A_practice_ad_pays_once_for_watching_and_nothing_for_closing(float seconds, bool toTheEnd, bool isRewarded)
    {
        using var game = new ServicesRun();
        game.Run(1);
        var ends = new List<bool>();
        Assert.True(AdServices.ShowAd(Coins, ends.Add));
        game.Run(seconds);
        var page = game.App.World.FindFirst<TestAdsReferences>()!;
        Assert.Equal("reward_coins", page.textAdLocationName.Text);
        Assert.True(game.App.Sound.IsMuted);
        // A second show is refused while one is open, and its callback must stay silent: the list
        // checked below has a single entry.
        Assert.False(AdServices.ShowAd(Coins, ends.Add));

        // The second tap hits a page that is already closing and must not report a second end.
        game.TapTwice(toTheEnd ? page.DoneButton : page.CloseButton);

        Assert.Equal([isRewarded], ends);
        Assert.Null(game.App.World.FindFirst<TestAdsReferences>());
        Assert.False(game.App.Sound.IsMuted);
        game.Run(1);
        Assert.True(AdServices.CanShowAd(Coins));
    }

    [Fact]
    public void The_menus_panel_holds_up_neither_the_game_nor_the_next_ad()
    {
        using var game = new ServicesRun();
        var states = new List<int>();
        AdServices.OnStateChange.Add(states.Add);
        var menu = game.App.World.Create("Menu");
        menu.Add(new PanelAdController());
        game.Run(1);
        Assert.True(TestAdsController.instance!.showPanel);
        // The panel runs beside the normal state: had it counted as a show, another state would be
        // in this list.
        Assert.Equal([AdServices.STATE_ENABLED], states);
        Assert.InRange(AdServices.forced_ads_timeout, 58, 60);
        menu.Destroy();
        game.Run(.1f);
        Assert.False(TestAdsController.instance.showPanel);
    }

    [Fact]
    public void No_ad_may_be_available_for_a_while()
    {
        using var game = new ServicesRun();
        game.Run(1);
        var practice = AdServices.ad_services.OfType<TestAdsWrapper>().Single();
        // A lack of ads is not the same as ads switched off: nothing can be shown now, yet rewards
        // are still offered, and showing works again as soon as ads return.
        practice.HasAds = false;
        game.Run(1);
        Assert.False(AdServices.CanShowAd(Coins));
        Assert.True(AdServices.RewardedAdsEnabled());
        practice.HasAds = true;
        game.Run(1);
        Assert.True(AdServices.CanShowAd(Coins));
    }

    /// <summary>
    /// The three cases are no settings at all, ads switched off, and ads switched on without any
    /// network or place. All of them end in the disabled state.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData(""","settings":{"ads_enabled":false}""", false)]
    [InlineData(""","settings":{"ads_enabled":true,"rewarded_ads_enabled":true}""", false)]
    public void A_configuration_without_ads_switches_them_off(string rest, bool offersRewards)
    {
        using var game = new ServicesRun($$"""{"info":{}{{rest}}}""");
        game.Run(.1f);
        Assert.Equal((AdServices.STATE_DISABLED, offersRewards), (AdServices.state, AdServices.RewardedAdsEnabled()));
    }

    [Theory]
    [InlineData("hangs")]
    [InlineData("is switched off")]
    [InlineData("breaks")]
    public void A_show_that_comes_to_no_end_ends_without_reward(string reason)
    {
        var (game, network, _) = Start(Configuration(Place("reward_coins", Ad(1))));
        using var _game = game;
        var ends = new List<bool>();
        AdServices.ShowAd(Coins, ends.Add);
        // The hanging show is still open after 59 seconds and must be over after 2 more, so the
        // limit lies between 59 and 61. The other two reasons have to end it within a tenth of a
        // second.
        game.Run(59);
        Assert.Empty(ends);
        if (reason == "is switched off")
            AdServices.state = AdServices.STATE_DISABLED;
        network.IsBroken = reason == "breaks";
        game.Run(reason == "hangs" ? 2 : .1f);
        Assert.Equal([false], ends);
        // Giving up must also undo what the show did to the game: the network is cancelled, the
        // sound is back and the overlay is hidden.
        Assert.Equal((true, false), (network.IsCancelled, game.App.Sound.IsMuted));
        Assert.False(Lumoria.Lumoria.instance!.Owner.Find(Lumoria.Lumoria.AD_OVERLAY_NAME)!.IsActive);
    }

    [Theory]
    [InlineData(12, true)]
    [InlineData(8, false)]
    public void An_ad_pays_by_the_time_it_was_open_even_if_the_game_stood_still(float seconds, bool isRewarded)
    {
        var (game, network, _) = Start(Configuration(Place("reward_coins", Ad(1))));
        using var _game = game;
        var ends = new List<bool>();
        AdServices.ShowAd(Coins, ends.Add);
        // Time passes here without frames, as when an ad covers the game. The network then reports
        // no reward, but 12 seconds open pay nevertheless and 8 don't, so the limit can't be
        // counted in frames.
        game.App.Time.StandStill(seconds);
        network.AdCompleted(false);
        game.Run(.1f);
        Assert.Equal([isRewarded], ends);
    }

    /// <summary>Asks the parents as soon as the ads want to start; here they answer at once.</summary>
    sealed class Question : IAdServiceInitBlocker
    {
        public bool ShouldBlock()
        {
            // The answer arrives inside the very question whether to block, so the services have
            // to ask their blockers even while they wait for privacy settings; otherwise neither
            // would ever go on.
            PrivacySettings.PrivacySettingsCollected();
            return false;
        }
    }

    [Fact]
    public void Ads_that_wait_for_the_parents_let_them_be_asked()
    {
        using var game = new ServicesRun();
        PrivacySettings.WaitForPrivacySettings(lockPrivacyInit: false, autoShowConsentPopup: false);
        AdServices.AddInitBlocker(new Question());
        game.Run(.1f);
        Assert.Equal(AdServices.STATE_ENABLED, AdServices.state);
    }

    /// <summary>
    /// With both networks ready, the first show goes to network 1, which the preference names, and
    /// the second to network 2. In the second game network 1 throws, and the same call to ShowAd
    /// must succeed with network 2.
    /// </summary>
    [Fact]
    public void The_best_ad_goes_first_and_a_broken_network_gives_way()
    {
        var places = Place("reward_coins", Ad(1, priority: 2), Ad(2, priority: 1));
        var preference = ",\"ad_priorities\":[{\"type\":\"video\",\"ad_networks\":[1]}]";

        var (game, one, two) = Start(Configuration(places, preference));
        using (game)
        {
            Show();
            Assert.Equal((1, 0), (one.Shows, two.Shows));
            Show();
            Assert.Equal((1, 1), (one.Shows, two.Shows));
        }

        (game, _, two) = Start(Configuration(places, preference), firstBreaks: true);
        using (game)
        {
            Show();
            Assert.Equal(1, two.Shows);
        }

        // Uses the variable game, not a copy, so after the reassignment it drives the second game.
        // It finishes whichever network took the show, which frees the services for the next one.
        void Show()
        {
            Assert.True(AdServices.ShowAd(Coins));
            AdServices.active_service!.AdCompleted(true);
            game.Run(.1f);
        }
    }

    [Fact]
    public void Ads_that_come_unasked_keep_their_distance()
    {
        var (game, network, _) = Start(Configuration(Place("between_scenes", Ad(1, "interstitial")) + "," + Place("reward_coins", Ad(1))));
        using var _game = game;
        var scenes = AdLocation.KEYWORD_BETWEEN_SCENES;
        // An unasked ad has to wait out the first delay of 2 seconds, of which Start has used 0.1.
        // A rewarded ad, which the player asks for, is ready at once.
        Assert.Equal((false, true), (AdServices.CanShowAd(scenes), AdServices.CanShowAd(Coins)));
        game.Run(2);
        Assert.True(AdServices.CanShowAd(scenes));
        AdServices.ShowAd(Coins);
        network.AdCompleted(true);
        // A rewarded show starts the delay of 5 seconds as well: 4.5 seconds later the unasked ad
        // is still held back, after 5.5 it may come.
        game.Run(4.5f);
        Assert.False(AdServices.CanShowAd(scenes));
        game.Run(1);
        Assert.True(AdServices.CanShowAd(scenes));
    }

    [Fact]
    public void A_place_without_ads_is_reported_once_and_a_second_reading_doubles_nothing()
    {
        var (game, _, _) = Start(Configuration(Place("reward_coins", Ad(1, enabled: false)) + "," + Place("timed_gift", Ad(1), Ad(2))));
        using var _game = game;
        game.Expect("any enabled ads for 'reward_coins'");
        // Five questions, one logged error: a place that is asked about in every frame must not
        // flood the log.
        for (var i = 0; i < 5; i++)
            Assert.False(AdServices.CanShowAd(Coins));
        Assert.Single(game.Log, entry => entry.Level == LogLevel.Error);

        // Setting the state back makes the next frames read the configuration again. Two places,
        // two different ads and one ad at the first network show that nothing was added twice.
        AdServices.state = AdServices.STATE_LOADING_CONFIG;
        game.Run(.1f);
        Assert.Equal((2, 2, 1), (AdServices.AdLocations.Count, AdServices.unique_ads.Count, AdServices.ad_services[0].ads.Count));
    }

    [Fact]
    public void Testers_can_put_practice_ads_in_place_of_all_others()
    {
        var (game, one, two) = Start(Configuration(Place("reward_coins", Ad(1)) + "," + Place("timed_gift", Ad(2))));
        using var _game = game;
        AdServices.SetupTestAds();
        // The repeated call must change nothing: the three services are the two networks and a
        // single practice service, and both places share one practice ad.
        AdServices.SetupTestAds();
        game.Run(1);
        Assert.Equal((2, 1, 3), (AdServices.AdLocations.Count, AdServices.unique_ads.Count, AdServices.ad_services.Count));
        Assert.True(AdServices.ShowAd(Coins));
        Assert.Equal((0, 0), (one.Shows, two.Shows));
    }

    [Fact]
    public void Failed_loads_wait_twice_as_long_each_time()
    {
        using var game = new ServicesRun();
        var ad = new AdData(1, "", "", "video");
        var waits = new List<double>();
        for (var i = 0; i < 4; i++)
        {
            ad.SetFailedToLoad();
            waits.Add(ad.preload_timeout);
        }
        // A successful load clears the doubled wait. The empty ad that follows therefore has a
        // wait of 0 instead of 48.
        ad.SetLoaded();
        ad.SetEmpty();
        waits.Add(ad.preload_timeout);
        Assert.Equal([3, 6, 12, 24, 0], waits);
    }

    [Fact]
    public void A_steady_frame_of_all_services_allocates_nothing()
    {
        using var game = new ServicesRun();
        // Lets the start and the first loads finish, whose allocations don't count.
        game.Run(3);
        var root = Lumoria.Lumoria.instance!;
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var frame = 0; frame < 1000; frame++)
            {
                // Calls the update directly instead of running the game, so that only the services
                // are measured.
                root.Update();
                AdServices.CanShowAd(Coins);
            }
        }));
    }
}
