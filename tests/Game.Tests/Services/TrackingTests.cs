/*
 * Runs the game, or a bare App, for a set number of simulated seconds or frames and checks what it
 * counts and reports: ad shows, frame rates, analytics entries, dress-up visits, consent and the
 * player's switches. Where events are checked, a callback is registered that fills a list, the
 * game is driven, and the list is compared with the text expected. Order matters throughout:
 * listeners are added and saved values are written before the step that reads them, and time
 * passes only while the test runs frames. Tests about saved data restart the game or repeat an
 * Init to see what is read back.
 */
using Lumoria;
using Lumoria.Indicators;
using Zindle;

namespace Zindlewood.Game.Tests;

public class TrackingTests
{
    /// <summary>
    /// Plays both kinds of ad listener and writes to one shared list, so the order of calls across
    /// several trackers can be compared. With breaks set, only the impression callback throws, and
    /// it does so before it writes anything.
    /// </summary>
    sealed class Tracker(AnalyticsHelper.Trackers kind, List<string> heard, bool breaks = false) : IOnTrackAdImpressionEvent, IOnTrackAdDayImpressionEvents
    {
        public AnalyticsHelper.Trackers GetTracker() => kind;

        public void TrackAdImpressionEvent(string ad_network_title, string ad_type, string ad_impression_count, string keyword, ImpressionData? impression_data)
        {
            if (breaks)
                throw new InvalidOperationException("no connection");
            heard.Add($"{kind} {ad_type} {ad_impression_count}");
        }

        public void TrackAdDayImpressionEvents(int days_since_install, string ad_network_title, string ad_type, string ad_impression_count) =>
            heard.Add($"day {days_since_install}");
    }

    [Fact]
    public void A_listener_that_fails_stops_neither_the_others_nor_the_show()
    {
        using var game = new ServicesRun();
        game.Expect("no connection");
        game.Run(.1f);
        var heard = new List<string>();
        var impressions = 0;
        AdServices.OnAdImpression.Add(() => impressions++);
        // The list is emptied first, so that the failing tracker comes first and the working one
        // is reached only if the failure is caught in between.
        AnalyticsHelper.onTrackAdImpressionEvents.Clear();
        AnalyticsHelper.onTrackAdImpressionEvents.AddRange([new Tracker(AnalyticsHelper.Trackers.firebase, heard, breaks: true), new Tracker(AnalyticsHelper.Trackers.lumopulse, heard)]);
        AnalyticsHelper.onTrackAdDayImpressionEvents.Add(new Tracker(AnalyticsHelper.Trackers.singular, heard));
        var start = game.App.Time.UtcNow;
        // Two and a half days later is told as "day 2", so the part of a day that has begun is
        // dropped.
        game.App.Time.DateSource = () => start.AddDays(2.5);

        var network = AdServices.ad_services[0];
        network.TrackEvent(AdService.EVENT_SHOW, null, AdData.TYPE_VIDEO, null, true);
        network.TrackEvent(AdService.EVENT_SHOW, null, AdData.TYPE_PANEL, null, true);
        network.TrackEvent(AdService.EVENT_SHOW, null, AdData.TYPE_VIDEO, null, true);

        // The panel between the two videos reaches neither tracker, yet it uses up a number: the
        // second video is told as 3. The totals below leave the panel out and stay at 2.
        Assert.Equal(["lumopulse video 1", "day 2", "lumopulse video 3", "day 2"], heard);
        Assert.Equal((2, 2, 2), (impressions, AdServices.rewarded_videos_shown, AdServices.total_shown));
    }

    [Fact]
    public void The_frame_rate_is_told_once_a_minute()
    {
        using var game = new ServicesRun();
        var heard = new List<string>();
        FPSTrackerController.FpsTracked.Add((minutes, total, lastMinute) => heard.Add($"{minutes} {total} {lastMinute}"));
        // At 60 frames a second a minute takes 3600 frames; the ten more make sure that the sum of
        // rounded steps gets past it.
        for (var frame = 0; frame < 3610; frame++)
            game.App.Frame(1 / 60.0);
        for (var frame = 0; frame < 1800; frame++)
            game.App.Frame(1 / 30.0);
        // The second minute ran at 30, so its own rate is 30 and the rate over both is (3600 +
        // 1800) / 120 = 45.
        Assert.Equal(["1 60 60", "2 45 30"], heard);
    }

    [Fact]
    public void A_place_is_measured_for_ten_seconds_and_only_once()
    {
        using var game = new ServicesRun();
        game.Run(.1f);
        var heard = new List<int>();
        var tracker = game.App.World.Create("Frame rate").Add(new SceneFPSTracker { autoStart = false });
        tracker.FpsTracked.Add(heard.Add);
        // The first argument is a wait in seconds before the ten that are measured, so the result
        // is due after 12: not yet at 11.5, but there at 12.5.
        tracker.StartMeasuring(2, "Shore");
        game.Run(11.5f);
        Assert.Empty(heard);
        game.Run(1);
        // Eleven seconds without a wait would be enough for a second result, so the single 60 in
        // the list shows that a name already measured is passed over.
        tracker.StartMeasuring(0, "Shore");
        game.Run(11);
        Assert.Equal([60], heard);
    }

    [Fact]
    public void Each_island_is_measured_under_its_own_name_until_the_player_leaves()
    {
        const string Home = "tracked FPS_Home: 0";
        using var game = new HomeRun();
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        game.Open(Scenes.Home);
        game.Run(2);
        game.Open(Scenes.Jungle);
        game.Run(16);
        Assert.Equal((false, true), (SavedData.HasKey(Home), SavedData.HasKey("tracked FPS_Jungle")));

        game.Open(Scenes.Home);
        game.Run(7);
        Assert.False(SavedData.HasKey(Home));
        // No frame runs between the two checks, so it is leaving through the entrance that writes
        // the key, not time spent on the island.
        game.App.World.FindFirst<EntrancesController>()!.SceneLoaders[0].TryLoadScene(allowCondition: true);
        Assert.True(SavedData.HasKey(Home));
    }

    /// <summary>
    /// The second field of the record is the minutes played so far, followed by interstitials and
    /// rewarded videos. The first case adds four and one to them: 7 + 4 = 11 and 3 + 1 = 4. A
    /// record already at 120 minutes, one with too few fields and a missing one lead to no report.
    /// </summary>
    [Theory]
    [InlineData("1|60|7|3|0", "ads_in_120_mins rewardedWatched=4, interstitialWatched=11, playableWatched=0")]
    [InlineData("1|120|7|3|0", null)]
    [InlineData("1|60|7", null)]
    [InlineData(null, null)]
    public void Ads_are_counted_over_all_runs_of_the_game(string? record, string? told)
    {
        using var before = new GameRun();
        SavedData.Init();
        if (record is not null)
            SavedData.SetJSON("AdsPerMinute", record);
        // The first run is there to leave a record in the folder. It has to end before the next
        // App opens the same folder.
        before.App.Dispose();

        using var app = new App(new() { DataFolder = before.Folder });
        var heard = new List<string>();
        MobileAnalytics.Logged.Add(entry => heard.Add($"{entry}"));
        SavedData.Init();
        AdsPerMinuteTracker.Init();
        for (var ad = 0; ad < 5; ad++)
            AdServices.Shown.Count(ad < 4 ? AdData.TYPE_INTERSTITIAL : AdData.TYPE_VIDEO);
        // These are 120 minutes in steps of a third of a second, and ten steps to spare. Even a
        // count from zero would get to the report in that time, which gives the silence of the
        // other cases its meaning.
        for (var third = 0; third < 120 * 60 * 3 + 10; third++)
        {
            app.Frame(1 / 3.0);
            SavedData.Update();
            AdsPerMinuteTracker.Update();
        }
        Assert.Equal(told is null ? [] : [told], heard);
    }

    /// <summary>
    /// The tenth ad on day 0 is also told under two names of its own; the eleventh, or a fourth on
    /// day 1, is told only as ad_finished. With XX in the list of countries nothing is told.
    /// </summary>
    [Theory]
    [InlineData("DE", "10", 0, "ad_finished ad_network=Shelf, ad_type=video, finished_count=10", "ad_finished_10", "ad_finished_24h_10")]
    [InlineData("DE", "11", 0, "ad_finished ad_network=Shelf, ad_type=video, finished_count=11")]
    [InlineData("DE", "4", 1, "ad_finished ad_network=Shelf, ad_type=video, finished_count=4")]
    [InlineData("DE;XX", "10", 0)]
    public void Ads_shown_before_the_configuration_came_are_told_where_that_is_allowed(string withoutAnalytics, string count, int day, params string[] told)
    {
        // With two dollar signs a doubled brace would end a hole, so the space between the last
        // two braces has to stay.
        using var game = new ServicesRun($$"""{"info":{},"settings":{"ga_disabled_countries":"{{withoutAnalytics}}"} }""");
        var heard = new List<string>();
        MobileAnalytics.Logged.Add(entry => heard.Add($"{entry}"));
        FirebaseWrapper.instance!.TrackAdImpressionEvent("Shelf", "video", count, null);
        FirebaseWrapper.instance!.TrackAdFirst24hImpressions(day, count);
        // Both calls are held back until the configuration is there, and come out together during
        // the run that follows.
        Assert.Empty(heard);
        game.Run(1.5f);
        Assert.Equal(told, heard);
    }

    [Fact]
    public void Analytics_that_lack_something_hear_nothing()
    {
        using var game = new GameRun();
        game.Expect("Could not resolve all Firebase dependencies: UnavailableOther");
        // Replaced before the component is added, so that it meets the failing answer when it
        // checks.
        MobileAnalytics.CheckDependencies = () => Task.FromResult(MobileAnalytics.DependencyStatus.UnavailableOther);
        var heard = new List<string>();
        MobileAnalytics.Logged.Add(entry => heard.Add($"{entry}"));
        var analytics = game.App.World.Create("Analytics").Add<FirebaseWrapper>();
        analytics.TrackAdImpressionDay("3");
        game.Run(2);
        Assert.Empty(heard);
    }

    /// <summary>
    /// The code is put in capitals; one that is unknown or empty becomes USD. The value stays 0.5
    /// and is not converted.
    /// </summary>
    [Theory]
    [InlineData("eur", "EUR")]
    [InlineData("XYZ", "USD")]
    [InlineData("", "USD")]
    public void What_a_show_was_worth_is_told_in_a_currency_that_the_analytics_know(string currency, string told)
    {
        using var game = new ServicesRun("""{"info":{},"settings":{"ga_disabled_countries":"DE"}}""");
        game.Run(1.5f);
        var heard = new List<string>();
        MobileAnalytics.Logged.Add(entry => heard.Add($"{entry}"));
        Show(null);
        // The space at the end of the prefix matters, as "ad_impression_day" would match without
        // it. That entry is told for a show without data too, hence two of them at the end.
        Assert.DoesNotContain(heard, entry => entry.StartsWith("ad_impression "));
        Show(new() { ad_source = "shop", currency = currency, value = .5 });
        Assert.Contains($"ad_impression ad_platform=, ad_source=shop, ad_unit_name=, ad_format=, currency={told}, value=0.5", heard);
        Assert.Equal(2, heard.Count(entry => entry == "ad_impression_day day=0"));

        static void Show(ImpressionData? data) =>
            AnalyticsHelper.TrackAdImpressions("House", AdService.EVENT_SHOW, null, AdData.TYPE_VIDEO, data, AnalyticsHelper.ALL_TRACKERS);
    }

    /// <summary>
    /// Two visits in the first run and one after the restart make 3. Without a visit in the first
    /// run, the one in the second is not counted and no record comes into being.
    /// </summary>
    [Theory]
    [InlineData(2, 3)]
    [InlineData(0, 0)]
    public void Dressing_up_is_counted_for_players_who_did_so_in_their_first_run(int first, int total)
    {
        using var game = new GameRun();
        Count(first);
        game.Restart();
        Count(1);
        var record = new DressupOpenedCountData();
        record.InitializeData();
        Assert.Equal((total, total > 0), (record.OpenedCount, record.HasDataExisted));

        void Count(int times)
        {
            game.Open(Scenes.Intro);
            for (var i = 0; i < times; i++)
                DressupTracker.IncrementDressUpActivityVisitedCount();
        }
    }

    [Fact]
    public void A_childs_consent_never_counts()
    {
        using var before = new GameRun();
        SavedData.Init();
        SavedData.SetInt("gave_consent_to_collect_data", 1);
        SavedData.SetInt("age_privacy", 7);
        PrivacySettings.Init();
        Assert.Equal((false, 7), (PrivacySettings.consent_to_collect_data, PrivacySettings.user_age));
        // The saved age is still 7 here; this flag alone lets the consent count once Init reads
        // the values again.
        SavedData.SetInt("age_over_kids_protection_limit", 1);
        PrivacySettings.Init();
        Assert.True(PrivacySettings.consent_to_collect_data);
    }

    [Fact]
    public void Switches_keep_what_the_player_chose()
    {
        using var game = new GameRun();
        SavedData.Init();
        SavedData.SetInt("LumoIndicator_Music", 1);
        var (music, vibration) = (IndicatorManager.GetController(IndicatorType.Music), IndicatorManager.GetController(IndicatorType.Vibration));
        // The saved 1 reads as enabled but switched off, and the 3 at the end as enabled and on.
        // Vibration, for which this test saves nothing, starts as not enabled with its value on.
        Assert.Equal((true, false, false, true), (music.Enabled, music.Value, vibration.Enabled, vibration.Value));
        var heard = new List<bool>();
        music.OnValueChanged.Add(heard.Add);
        // Sets the value it already has, which listeners must not hear; only the change to true
        // reaches the list.
        music.Value = false;
        music.Value = true;
        Assert.Equal([true], heard);
        Assert.Equal(3, SavedData.GetInt("LumoIndicator_Music"));
    }
}
