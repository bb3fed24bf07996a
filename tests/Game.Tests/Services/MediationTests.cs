/*
 * Tests IronSourceWrapper against a scripted Mediation, from the settings it sends before Init to
 * the end of a show. Start swaps the wrapper in before any frame runs; then Init hands the
 * mediation back as IMediationAds, and the wrapper gets its ads from the Create methods. Tests
 * raise the signals of these ads, during Show through OnShow or afterwards through Tell, and read
 * the outcome from AdRun.Ends, Partner.Heard or the analytics. TakeOver does the same swap in a
 * game that is already running, to follow a diamond chest up to its payment.
 */
using System.Numerics;
using Lumoria;
using Lumoria.IronSourceMediation;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

public class MediationTests
{
    /// <summary>A mediation that writes down what it is told, and whose ads do what the test wants.</summary>
    internal sealed class Mediation : IMediationSdk, IMediationAds
    {
        /// <summary>
        /// One list for settings, segment and app key, so that a test can compare their order.
        /// </summary>
        public List<string> Told { get; } = [];
        /// <summary>
        /// Made up front and returned by CreateInterstitial whatever the unit id, so a test can
        /// hold the ad the wrapper uses.
        /// </summary>
        public Ad Interstitial { get; } = new();
        public Ad Rewarded { get; } = new();
        public List<Banner> Banners { get; } = [];
        public Signal<MediationImpression> ImpressionReady { get; } = new();

        public void SetMetaData(string key, string value) => Told.Add($"{key}={value}");
        public void SetConsent(bool may_collect_data) => Told.Add($"consent={may_collect_data}");

        public void SetUserSegment(long user_creation_date, params (string Key, string Value)[] custom_values) =>
            Told.Add(string.Join(' ', custom_values.Select(value => $"{value.Key}={value.Value}")));

        /// <summary>
        /// Answers within the call, so the wrapper must cope with success or failure before Init
        /// returns. The key "wrong" is the one that fails.
        /// </summary>
        public void Init(string app_key, Action<IMediationAds> on_success, Action<string> on_failure)
        {
            Told.Add(app_key);
            if (app_key == "wrong")
                on_failure("unknown game");
            else
                on_success(this);
        }

        public IFullScreenAd CreateInterstitial(string unit_id) => Interstitial;
        public IFullScreenAd CreateRewarded(string unit_id) => Rewarded;
        public void LaunchTestSuite() { }

        public IBannerAd CreateBanner(string unit_id, BannerConfig config)
        {
            // Earlier banners stay in the list, so a test can see what became of them.
            Banners.Add(new() { Config = config });
            return Banners[^1];
        }
    }

    internal sealed class Ad : IFullScreenAd
    {
        /// <summary>
        /// Runs inside Show, which lets a test raise events, or throw, before the wrapper gets
        /// control back.
        /// </summary>
        public Action OnShow { get; set; } = () => { };
        public bool IsReady { get; set; }
        public Signal<string> Loaded { get; } = new();
        public Signal<MediationError> LoadFailed { get; } = new();
        public Signal<string> Displayed { get; } = new();
        public Signal<MediationError> DisplayFailed { get; } = new();
        public Signal<string> Rewarded { get; } = new();
        public Signal<string> Clicked { get; } = new();
        public Signal<string> Closed { get; } = new();
        public Signal<string> InfoChanged { get; } = new();

        /// <summary>
        /// Succeeds at once and within the call. A test that wants a failure raises LoadFailed
        /// itself.
        /// </summary>
        public void Load()
        {
            IsReady = true;
            Loaded.Raise("");
        }

        public void Show(string placement)
        {
            // Cleared before OnShow, so the ad is used up even when OnShow throws.
            IsReady = false;
            OnShow();
        }

        /// <summary>
        /// Each letter is one event, in order: "drc" is displayed, rewarded, closed, and "f" is a
        /// failed display. Any other letter throws, which leaves through Show when called from
        /// OnShow. An empty text raises nothing.
        /// </summary>
        public void Tell(string events)
        {
            foreach (var what in events)
                if (what == 'd')
                    Displayed.Raise("");
                else if (what == 'r')
                    Rewarded.Raise("");
                else if (what == 'c')
                    Closed.Raise("");
                else if (what == 'f')
                    DisplayFailed.Raise(new(7, "no picture"));
                else
                    throw new InvalidOperationException("no picture");
        }
    }

    internal sealed class Banner : IBannerAd
    {
        public required BannerConfig Config { get; init; }
        /// <summary>
        /// Load leaves this alone, so an empty state means created but neither shown, hidden nor
        /// disposed.
        /// </summary>
        public string State { get; private set; } = "";
        public Signal<string> Loaded { get; } = new();
        public Signal<MediationError> LoadFailed { get; } = new();
        public Signal<string> Clicked { get; } = new();
        public Signal<string, string> Other { get; } = new();
        public void Load() => Loaded.Raise("");
        public void Show() => State = "shown";
        public void Hide() => State = "hidden";
        public void Dispose() => State = "gone";
    }

    /// <summary>A partner's tracker that writes down the revenue of each shown ad.</summary>
    sealed class Partner : IOnTrackAdImpressionEvent
    {
        /// <summary>
        /// A null entry is a show that was reported without a value, which differs from no entry at
        /// all.
        /// </summary>
        public List<double?> Heard { get; } = [];
        public AnalyticsHelper.Trackers GetTracker() => AnalyticsHelper.Trackers.firebase;

        public void TrackAdImpressionEvent(string ad_network_title, string ad_type, string ad_impression_count, string keyword, ImpressionData? impression_data) =>
            Heard.Add(impression_data?.value);
    }

    /// <summary>
    /// Continues a JSON object, hence the leading comma. The space at the end keeps the last quote
    /// apart from the closing quotes of the raw string. The values name the player for whom each
    /// key is expected.
    /// </summary>
    const string Keys = ""","key1":"child","key1_no_comp":"older" """;

    /// <summary>
    /// Runs no frames, so a test can still set saved data or trackers before the wrapper is
    /// initialised. The caller disposes the game.
    /// </summary>
    static (AdRun, Mediation) Start(string keys, params string[] types)
    {
        var game = new AdRun(AdService.SERVICE_IRONSOURCE, keys, types);
        var mediation = new Mediation();
        // The service already listed under this id has to go first, or two would answer to it.
        AdServices.unintialized_ad_services.RemoveAll(service => service.service_id == AdService.SERVICE_IRONSOURCE);
        AdServices.unintialized_ad_services.Add(new IronSourceWrapper(mediation));
        return (game, mediation);
    }

    /// <summary>
    /// The letters of within arrive during the show, those of later after it, and null means that
    /// the show is refused. "dr" followed by "c" gives true, "d" followed by "c" gives false. A
    /// failed display gives false, but silence ends in true, after 5.1 seconds without a display or
    /// 61 with one. The "!" throws inside Show and must come out as a refusal.
    /// </summary>
    [Theory]
    [InlineData("video", "drc", "", .1f, true)]
    [InlineData("video", "dr", "c", .1f, true)]
    [InlineData("video", "d", "c", .1f, false)]
    [InlineData("video", "f", "", 6, false)]
    [InlineData("video", "d", "", 61, true)]
    [InlineData("video", "", "", 5.1f, true)]
    [InlineData("video", "!", "", 6, null)]
    [InlineData("interstitial", "dc", "", .1f, true)]
    [InlineData("interstitial", "", "f", .1f, false)]
    public void A_show_ends_once_whatever_the_mediation_answers_and_when(string type, string within, string later, float seconds, bool? isRewarded)
    {
        var (game, mediation) = Start(Keys, type);
        using var _game = game;
        game.Run(.1f);
        var ad = type == "video" ? mediation.Rewarded : mediation.Interstitial;
        ad.OnShow = () => ad.Tell(within);
        Assert.Equal(isRewarded is not null, game.Show(type));
        game.Run(.1f);
        ad.Tell(later);
        game.Run(seconds);
        // The whole list is compared, so an end reported twice fails too.
        Assert.Equal(isRewarded is { } reward ? [reward] : [], game.Ends);
        Assert.Equal((AdServices.STATE_ENABLED, AdService.STATE_ENABLED), (AdServices.state, AdServices.ad_services[0].state));
    }

    /// <summary>
    /// A value that comes .2 seconds after the display is reported with the show. At 1.5 seconds it
    /// is too late: the show has been reported with null, and the value must not cause a second
    /// report. In the last row no value comes at all.
    /// </summary>
    [Theory]
    [InlineData(.2f, .5)]
    [InlineData(1.5f, null)]
    [InlineData(null, null)]
    public void A_show_is_told_once_with_its_worth_when_that_comes_in_time(float? seconds, double? worth)
    {
        var (game, mediation) = Start(Keys, "video", "interstitial");
        using var _game = game;
        var partner = new Partner();
        AnalyticsHelper.onTrackAdImpressionEvents.Add(partner);
        game.Run(.1f);
        game.Show("video");
        mediation.Rewarded.Tell("d");
        game.Run(seconds ?? 2);
        if (seconds is not null)
            mediation.ImpressionReady.Raise(new("", "", "", "", "", "", .5));
        game.Run(1.5f);
        Assert.Equal([worth], partner.Heard);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void It_hears_first_how_to_treat_the_player(bool isOlder, bool hasConsent)
    {
        var (game, mediation) = Start(Keys, "video");
        using var _game = game;
        // Both have to be saved before the first Run, since the wrapper reads them when it starts.
        SavedData.SetInt("age_over_kids_protection_limit", isOlder ? 1 : 0);
        SavedData.SetInt("gave_consent_to_collect_data", hasConsent ? 1 : 0);
        game.Run(.1f);
        var child = isOlder ? "false" : "true";
        string[] rating = isOlder ? [] : ["AdMob_MaxContentRating=MAX_AD_CONTENT_RATING_G"];
        // The app key is noted by Init and stands last, so all settings must be sent before it. A
        // child gets "true" for the child flags, 1 for Pangle, the extra rating and key1; an older
        // player gets "false", 0, no rating and key1_no_comp. Consent is separate from age and
        // decides just the first entry and the device id opt-out.
        Assert.Equal([$"consent={hasConsent}", "do_not_sell=true", $"is_child_directed={child}", $"is_deviceid_optout={(hasConsent ? "false" : "true")}",
            $"Google_Family_Self_Certified_SDKS={child}", $"AdMob_TFCD={child}", $"AdMob_TFUA={child}", $"Chartboost_Coppa={child}", $"AppLovin_AgeRestrictedUser={child}",
            .. rating, $"OrvaneAds_coppa={child}", $"Vungle_coppa={child}", $"Pangle_COPPA={(isOlder ? 0 : 1)}", $"InMobi_AgeRestricted={child}", $"META_Mixed_Audience={child}",
            "newUser=1 under3SessionsUser=1", isOlder ? "older" : "child"], mediation.Told);
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData(""","key1":"wrong" """, 1)]
    public void Without_a_good_key_it_stays_silent(string keys, int asked)
    {
        var (game, mediation) = Start(keys, "video");
        using var _game = game;
        game.Run(1);
        // The wrong key is tried once in a whole second, so a refusal does not lead to repeated
        // attempts.
        Assert.Equal(asked, mediation.Told.Count(told => told == "wrong"));
        Assert.False(AdRun.Has("video"));
    }

    [Fact]
    public void A_load_that_fails_is_told_with_its_number_and_tried_again()
    {
        var (game, mediation) = Start(Keys, "video");
        using var _game = game;
        game.Run(.1f);
        var told = ToldAnalytics.Listen();
        // Raising LoadFailed does not change IsReady, so the test clears it by hand.
        mediation.Rewarded.IsReady = false;
        mediation.Rewarded.LoadFailed.Raise(new(509, "no ads today"));
        Assert.False(AdRun.Has("video"));
        // The retry calls Load, which succeeds at once, so a tenth of a second is enough.
        game.Run(.1f);
        Assert.True(AdRun.Has("video"));
        // Keeps the three fields after the first. The error number 509 becomes part of the reason,
        // with 0 behind it; the retry that worked has no reason and -1.
        Assert.Equal(["False, failedToLoad_code_509, 0", "True, , -1"], told.Select(load => string.Join(", ", load.Split(", ")[1..4])));
    }

    /// <summary>
    /// An ad that stays silent or never closes still pays the 7 diamonds once the wait is over. One
    /// that fails pays nothing, but the chest must then work on a second tap.
    /// </summary>
    [Theory]
    [InlineData("", 6, 7)]
    [InlineData("d", 61, 7)]
    [InlineData("f", 1, 0)]
    [InlineData("!", 1, 0)]
    public void A_child_plays_on_whatever_becomes_of_an_ad(string answer, float seconds, int diamonds)
    {
        using var game = new HomeRun();
        game.Visit(Island.Jungle, "start", default);
        var mediation = TakeOver();
        mediation.Rewarded.OnShow = () => mediation.Rewarded.Tell(answer);
        var chest = game.App.World.FindFirst<DiamondChest>()!;
        game.Player.Place.Position = chest.Place.Position + new Vector3(-5, 0, -1);
        game.Run(2);

        game.Tap(chest.Owner);
        game.Run(seconds);
        Assert.Equal(diamonds, game.Diamonds);
        if (diamonds > 0)
            return;
        // The failed show used up the ad, so the game needs time to load another before the second
        // tap.
        game.Run(1);
        mediation.Rewarded.OnShow = () => mediation.Rewarded.Tell("drc");
        game.Tap(chest.Owner);
        game.Run(1);
        Assert.Equal(7, game.Diamonds);
    }

    /// <summary>Lets the mediation show all ads of a running game from now on, as a new configuration would.</summary>
    static Mediation TakeOver()
    {
        var mediation = new Mediation();
        AdServices.ad_services.Clear();
        // Emptied along with the active services, so that the wrapper is the only one left to show
        // ads.
        AdServices.unintialized_ad_services.Clear();
        AdServices.unintialized_ad_services.Add(new IronSourceWrapper(mediation));
        AppConfig.ad_networks.Add(new() { ad_network_id = AdService.SERVICE_IRONSOURCE, title = "Tried", settings = new() { enabled = true, key1 = "child" } });
        // Points the ads of all places at the wrapper, so the keywords the game already uses lead
        // to it.
        foreach (var ad in AppConfig.ads.SelectMany(place => place.ad))
            ad.ad_network_id = AdService.SERVICE_IRONSOURCE;
        // Makes the next frames start the services again, which is when the wrapper gets
        // initialised.
        AdServices.state = AdServices.STATE_LOADING_CONFIG;
        return mediation;
    }

    [Fact]
    public void A_banner_lies_beside_the_game_and_the_next_one_takes_its_place()
    {
        var (game, mediation) = Start(Keys, "banner");
        using var _game = game;
        BaseSettings.BannerUnit = "strip";
        game.Run(.1f);
        // Show gives false for a banner although it appears, and the state stays enabled, since a
        // banner does not occupy the game as a full-screen ad does.
        Assert.False(game.Show("banner"));
        Assert.Equal((AdServices.STATE_ENABLED, "shown"), (AdServices.state, mediation.Banners[0].State));
        AdServices.HideBannerAd();
        Assert.Equal("hidden", mediation.Banners[0].State);
        // Emptying the slot makes the next frames create a second banner. The first must be
        // disposed, and the second is not shown by itself after the hide.
        AdServices.unique_ads[0].SetEmpty();
        game.Run(.1f);
        Assert.Equal(["gone", ""], mediation.Banners.Select(banner => banner.State));
        Assert.Equal(new("banner", AdPreferences.BannerPositionOptions.Bottom, AdPreferences.BannerSizeOptions.Small), mediation.Banners[1].Config);
    }
}
