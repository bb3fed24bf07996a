/*
 * Runs the event service against a local server and checks both what the server hears and what the
 * callbacks report. A test usually starts a PulseRun with the rules or server status it needs,
 * waits for the service, sends events and then reads the bodies or event names that arrived.
 * Sending happens in the background, so a test has to wait for a callback or a message before it
 * compares. Player, session number and the state of the first start live in SavedData and
 * therefore outlast a restart within a test.
 */
using System.Diagnostics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Lumoria;
using Lumoria.LumoPulsePackage;
using Lumoria.SavedDataManager;

namespace Zindlewood.Game.Tests;

public partial class PulseTests
{
    /// <summary>
    /// The result comes later through the callback, so a caller that needs it keeps the list and
    /// waits for it to grow; one that passes a fresh empty list ignores the outcome.
    /// </summary>
    static void Tell(List<SendResult> results, string label = "", string name = "test") =>
        LumoPulse.TrackEvent(name, "", "", label, null, result => results.Add((SendResult)result));

    [Fact]
    public void Events_are_told_in_the_services_own_form()
    {
        using var game = new PulseRun(settings: """ "value_schema":"v1", """);
        game.WaitForService();
        // The pattern below has room for one record, so the events of the start have to be on
        // their way before the test event is sent.
        game.WaitFor(() => game.Bodies.Any());
        var results = new List<SendResult>();
        // The label is one character too long: 81 become 80, which turns the result into
        // SuccessTrimmed. The value also loses its last digit, and the empty third argument leaves
        // no key behind.
        LumoPulse.TrackEvent("test", "a \"b\"\n", "", new('x', 81), 1234567890.25, result => results.Add((SendResult)result));
        game.WaitFor(() => results.Count > 0);

        Assert.Equal([SendResult.SuccessTrimmed], results);
        Assert.Equal($"GET /api/v1/config?bundle_id={SystemUtils.GetBundleID()}&app_id=0&platform=android&cl=en", game.Server.Asked[0]);
        Assert.Matches(Record(), game.BodyWith("test"));
    }

    /// <summary>
    /// White space in the pattern is ignored, so a space that must match is written as [ ]. The
    /// five free digits of "t" allow just under 100 seconds after the service's starting time,
    /// while "it" has to match to the millisecond.
    /// </summary>
    [GeneratedRegex("""
        ^{"value_schema":[ ]"v1","records":[ ]\[{"value":
        {"ev":"test","t":"17000000\d{5}","it":"1700000000000","uid":"-?\d+","sn":"1","aid":"0","av":"1000000","c":"XX","p":"1","did":"","tpmaj":"2","tpmin":"1","dt":"desktop",
        "ep":{"c":"a[ ]\\"b\\"\\n","l":"x{80}","v":"1234567890.2"},"up":{"m":"n"}}
        }\]}$
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Record();

    [Fact]
    public void Later_runs_come_from_the_same_player_and_name_his_shop_and_his_test()
    {
        using var game = new PulseRun();
        game.WaitForService();
        // Read before the restart, because afterwards it could be compared only with itself. The
        // second run must send the same number and first time, but session 2.
        var player = LumoPulseWrapper.UserID;
        SavedData.SetJSON("install_referrer_json", """{"name":"","medium":"organic","source":"store"}""");
        SavedData.SetInt(ABTesting.KEY_AB_TEST_ID, 7);
        SavedData.SetInt(ABTesting.KEY_AB_TEST_VARIANT_ID, 3);
        game.Restart();
        game.WaitForService();
        Tell([]);
        var told = game.BodyWith("test");
        Assert.Contains($"\"it\":\"1700000000000\",\"uid\":\"{player}\",\"sn\":\"2\",", told);
        Assert.Contains("""
            "istn":"","istm":"organic","ists":"store","abid":"7","abv":"3","dt":
            """, told);
    }

    /// <summary>
    /// There is no player number to put into the event before the service is ready, so the result
    /// is null until then rather than an event with a blank in it.
    /// </summary>
    [Fact]
    public void An_empty_event_knows_the_player_once_the_service_has_answered()
    {
        using var game = new PulseRun();
        Assert.Null(LumoPulseWrapper.GetEmptyEvent());
        game.WaitForService();
        Assert.Contains($"\"uid\":\"{LumoPulseWrapper.UserID}\"", LumoPulseWrapper.GetEmptyEvent()?.json);
    }

    [Fact]
    public void Events_are_dated_by_the_services_clock_before_its_answer_and_after_a_pause()
    {
        using var game = new PulseRun();
        game.Run(2);
        game.WaitForService();
        // An hour passes without frames. The next event must still be dated an hour on, with up to
        // a minute of tolerance.
        game.App.Time.StandStill(3600);
        Tell([]);
        game.WaitFor(() => game.Names.Contains("test") && game.Names.Contains("first_open"));
        var answered = int.Parse(ValueOf("lumopulse_config", "ep").GetProperty("t").GetString()!);
        // The service's time counts from its answer, so what happened earlier gets a time before
        // it. If the answer took 2000 ms, first_open has to lie between -2000 and -1900.
        Assert.InRange(TimeOf("first_open"), -answered, 100 - answered);
        Assert.InRange(TimeOf("test"), 3600000, 3660000);

        JsonElement ValueOf(string name, string key) => game.Heard.First(told => told.GetProperty("ev").GetString() == name).GetProperty(key);
        long TimeOf(string name) => long.Parse(ValueOf(name, "t").GetString()!) - 1700000000000;
    }

    /// <summary>
    /// A limit of -1 lets everything through and 0 nothing. With "mts" at 2 the third event is
    /// refused; "mp" at 0 refuses the event for its label, while 1 accepts it. The first text is
    /// the rule for the event, the second adds settings for the whole service.
    /// </summary>
    [Theory]
    [InlineData(""" "en":true,"mts":-1,"mp":-1,"p":1 """, "", "Success Success Success")]
    [InlineData(""" "en":true,"mts":2,"mp":1,"p":1 """, "", "Success Success FailedEventTrackLimitsReached")]
    [InlineData(""" "en":true,"mts":0,"mp":-1,"p":1 """, "", "FailedEventTrackLimitsReached")]
    [InlineData(""" "en":true,"mts":-1,"mp":0,"p":1 """, "", "FailedParameterCountExceeded")]
    [InlineData(""" "en":true,"mts":-1,"mp":-1,"p":0.4 """, "", "FailedEventPercentage")]
    [InlineData(""" "en":false,"mts":-1,"mp":-1,"p":1 """, "", "FailedEventDisabled")]
    [InlineData(""" "en":true,"mts":-1,"mp":-1,"p":1 """, """ "customEventsEnabled":false, """, "FailedEventTypeDisabled")]
    [InlineData(""" "en":true,"mts":-1,"mp":-1,"p":1 """, """ "maxSessionLength":0, """, "FailedSessionTooLong")]
    [InlineData(""" "en":true,"mts":-1,"mp":-1,"p":1 """, """ "eventThrottlingEnabled":true,"eventThrottlingWindow":10,"eventThrottlingThreshold":2, """, "Success Success FailedThrottleLimitsReached")]
    public void The_service_hears_only_what_its_rules_let_pass(string rule, string settings, string expected)
    {
        using var game = new PulseRun(rule, settings);
        game.WaitForService();
        // Fixes the player's share, which would otherwise vary between runs: .5 lies above the 0.4
        // of one row, which refuses him, and below the 1 of the others.
        LumoPulseWrapper.SetUserEventsPercentage(.5);
        var results = new List<SendResult>();
        for (var i = 0; i < 3; i++)
        {
            Tell(results, "label");
            game.WaitFor(() => results.Count == i + 1);
        }
        // Rows that name a single result check the first event alone, hence the comparison with
        // the beginning. The count below then ties the callbacks to what the server really
        // received.
        Assert.StartsWith(expected, string.Join(' ', results));
        Assert.Equal(results.Count(result => result == SendResult.Success), game.Names.Count(name => name == "test"));
    }

    [Fact]
    public void What_didnt_get_through_goes_out_with_the_next_event_but_never_more_than_a_hundred()
    {
        using var game = new PulseRun(status: 500);
        var answers = new List<string>();
        for (var i = 0; i < 150; i++)
            TellNumber(i);
        // The server may recover only after a first failure has been reported; otherwise nothing
        // would be left over for the next event to carry along.
        game.WaitFor(() => answers.Count > 0);
        game.Server.Answer("track", 200);
        TellNumber(150);
        game.WaitFor(() => answers.Contains("150 Success"));

        var numbers = Array.ConvertAll([.. answers], answer => int.Parse(answer.Split(' ')[0]));
        // Callbacks must come in order, without gaps or repeats. If the first is for 50, the range
        // is 50 to 150, which is 101 numbers. Where it starts is left open, since the oldest
        // events may be dropped.
        Assert.Equal(Enumerable.Range(numbers[0], 151 - numbers[0]), numbers);
        // A callback reports the failed attempt and is not called again when the same record gets
        // through later, as 149 does in the last body.
        Assert.All(answers.SkipLast(1), answer => Assert.EndsWith("FailedServerError", answer));
        var last = JsonDocument.Parse(game.BodyWith("test")).RootElement.GetProperty("records").EnumerateArray().Select(record => $"{record}").ToList();
        Assert.Equal(100, last.Count);
        Assert.Contains(""" "v":"150" """.Trim(), last[^1]);
        Assert.Contains(last, record => record.Contains(""" "v":"149" """.Trim()));

        void TellNumber(int number) => LumoPulse.TrackEvent("test", "", "", "", number, result => answers.Add($"{number} {(SendResult)result}"));
    }

    /// <summary>
    /// The server takes the events but its answer is cut short. That has to count as success,
    /// because sending them again would make the server count them twice: five events must give
    /// exactly five names.
    /// </summary>
    [Fact]
    public void What_has_arrived_is_not_told_again_when_the_answer_breaks_off()
    {
        using var game = new PulseRun();
        game.WaitForService();
        game.Server.BreakOff("track");
        var results = new List<SendResult>();
        for (var i = 1; i <= 5; i++)
        {
            Tell(results);
            game.WaitFor(() => results.Count == i);
        }
        Assert.All(results, result => Assert.Equal(SendResult.Success, result));
        Assert.Equal(5, game.Names.Count(name => name == "test"));
    }

    /// <summary>
    /// The last schema is not JSON and has backslashes of its own, one of them at the very end.
    /// Removing one layer of escaping too many would change it.
    /// </summary>
    [Theory]
    [InlineData("""{"type":"record","doc":"a \"b\""}""", false)]
    [InlineData("""{"type":"record","doc":"a \"b\""}""", true)]
    [InlineData("""a\b "c" \""", false)]
    public void The_form_of_the_values_is_named_as_it_is_whether_it_came_escaped_or_not(string schema, bool isEscaped)
    {
        var sent = JsonEncodedText.Encode(schema).Value;
        using var game = new PulseRun(settings: $""" "value_schema":"{(isEscaped ? JsonEncodedText.Encode(sent) : sent)}", """);
        Assert.Equal(schema, JsonDocument.Parse(game.BodyWith("app_open")).RootElement.GetProperty("value_schema").GetString());
    }

    [Fact]
    public void What_waits_for_company_is_told_whole_with_the_next_event_if_the_rules_let_it_pass()
    {
        using var game = new PulseRun();
        game.WaitForService();
        // Starts as a success, so the check at the end fails if the callback is never called.
        var refused = SendResult.Success;
        DefaultEvents.TrackCustomEvent(new("test", "waits", null, null), addToCacheOnly: true);
        DefaultEvents.TrackCustomEvent(new("unknown", null, null, null, callback: result => refused = result), addToCacheOnly: true);
        DefaultEvents.TrackPageView("page", 1);
        var records = JsonDocument.Parse(game.BodyWith("page_view")).RootElement.GetProperty("records").EnumerateArray().Select(record => record.GetProperty("value"));
        // The two last records are compared, as events of the start may share the body. The
        // waiting event keeps its place before the one that took it along, and the unknown one is
        // missing.
        Assert.Equal(["test", "page_view"], records.Select(record => record.GetProperty("ev").GetString()).TakeLast(2));
        Assert.Equal(SendResult.FailedEventConfigDoesNotExist, refused);
    }

    /// <summary>
    /// The server hears first_open but answers with an error, so it has to be sent again, either
    /// within the same run or after a restart. Both ways must lead to the same text, times and
    /// session number included.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_start_is_told_until_it_is_heard_and_always_in_the_same_words(bool restarts)
    {
        using var game = new PulseRun(status: 500);
        game.WaitFor(() => game.Names.Contains("first_open"));
        game.Run(.1f);
        if (restarts)
            game.Restart();
        game.Server.Answer("track", 200);
        game.WaitForService();
        Tell([]);
        game.WaitFor(() => SavedData.GetInt("lumopulse_first_open_event_sent") == 2);
        game.Restart();
        // The app_open of the newest session shows that this start has been told as well, so a
        // first_open sent once too often would have had its chance to arrive.
        game.WaitFor(() => game.Heard.Any(told => told.GetProperty("ev").GetString() == "app_open" && told.GetProperty("sn").GetString() == $"{SavedData.session_num}"));

        var told = game.Heard.Where(told => told.GetProperty("ev").GetString() == "first_open").Select(told => told.GetRawText()).ToList();
        Assert.True(told.Count >= 2);
        Assert.Single(told.Distinct());
    }

    /// <summary>
    /// Ten seconds of play and a pause would give the service occasion to send something. The one
    /// request allowed is for the app's own configuration, and neither a player number nor a
    /// percentage may be stored.
    /// </summary>
    [Fact]
    public void Without_an_address_nobody_hears_anything_and_the_player_gets_no_number()
    {
        using var server = new LocalServer();
        using var game = new ServicesRun(null, null, server.Address);
        Tell([]);
        game.WaitFor(() => AppConfig.state == AppConfig.STATE_LOADED);
        game.Run(10);
        game.App.SetPaused(true);
        Assert.StartsWith($"GET /{SystemUtils.GetBundleID()}.android.json", Assert.Single(server.Asked));
        Assert.Equal((false, 0), (LumoPulseWrapper.IsInitialized, LumoPulseWrapper.UserID));
        Assert.False(SavedData.HasKey("lumo_pulse_pseudo_id_long") || SavedData.HasKey("lumo_pulse_percentage"));
        Assert.DoesNotContain(game.Log, entry => entry.Level != LogLevel.Info);
    }

    [Fact]
    public void Whatever_the_services_report_is_told_with_its_values()
    {
        using var game = new PulseRun();
        game.WaitForService();
        // Times are cut to whole seconds: after 12.7 the page without a time of its own and the
        // adverts report 12.
        game.Run(12.7f);
        // The source holds several values between semicolons. The first, second and fourth come
        // out as "sa", "sv" and "sabv".
        var install = RecordJson.Read("""{"source":"owl.game;3;0;5","referrer":"r","keyword":"map","target":"zindlewood.game","timestamp":9}"""u8.ToArray(), new InstallTrackerData());
        var value = new ImpressionData { ad_source = "Fox", value = .012345678912, currency = "EUR" };
        var network = new TestAdsWrapper();

        LumoPulse.TrackPageView("menu");
        LumoPulse.TrackPageView("map", 7);
        LumoPulseListener.TrackLocationFPS("Shore", 59);
        LumoPulseListener.TrackAdLoaded(120, false, "no fill", 2, "Owl", AdData.TYPE_PANEL);
        LumoPulseListener.TrackInstall(install);
        LumoPulseListener.TrackAdMisconfiguration("chest", [new() { campaign_id = 11 }, new() { campaign_id = 12 }]);
        LumoPulseListener.TrackAdMisconfiguration("gate", []);
        network.TrackEvent(AdService.EVENT_SHOW, null, AdData.TYPE_VIDEO, null, true);
        network.TrackEvent(AdService.EVENT_REVENUE, null, AdData.TYPE_VIDEO, value, true);
        network.TrackEvent(AdService.EVENT_CLICK, null, AdData.TYPE_VIDEO, value, true);
        network.TrackEvent(AdService.EVENT_FINISHED, null, AdData.TYPE_VIDEO, null, true);
        DefaultEvents.TrackCustomEvents([new("test", "one", null, null), new("test", "two", null, null)]);

        Assert.Matches("""{"c":"one"}.*{"c":"two"}""", game.BodyWith("test"));
        string[] expected =
        [
            """page_view {"l":"menu","t":"12"}""", """page_view {"l":"map","t":"7"}""", """fps_location {"n":"Shore","f":"59"}""",
            """ad_load {"t":"120","s":"0","e":"no fill","a":"2","n":"Owl","f":"panel"}""",
            """crosspromo_install {"t":"9","k":"map","sa":"owl.game","ta":"zindlewood.game","r":"r","sabv":"5","sv":"3"}""",
            """ad_misconfiguration {"l":"chest","ta":"2","acd":"11;12;"}""", """ad_misconfiguration {"l":"gate","ta":"0"}""",
            """ad_impression {"n":"Test ads","f":"video","i":"1","t":"1","st":"12","l":""}""",
            """ad_revenue {"n":"Test ads","s":"Fox","f":"video","i":"1","t":"1","st":"12","l":"","r":"0.0123456789","c":"EUR"}""",
            """ad_click {"n":"Test ads","s":"Fox","f":"video","l":""}""", """ad_finished {"n":"Test ads","s":"","f":"video","l":""}""",
        ];
        // Waits until no expected line is missing, so neither order nor additional events matter.
        // Records without "ep" are skipped first, because Line would throw on them.
        game.WaitFor(() => !expected.Except(game.Heard.Where(told => told.TryGetProperty("ep", out _)).Select(Line)).Any());

        // Leaves out "tt", how long the player has played: it depends on how soon the service answers.
        static string Line(JsonElement told) => Regex.Replace($"{told.GetProperty("ev")} {told.GetProperty("ep")}", "\"tt\":\"\\d+\",", "");
    }

    /// <summary>
    /// Plain http is accepted for the machine's own address alone; elsewhere it has to be https. An
    /// empty address is unusable rather than an error.
    /// </summary>
    [Theory]
    [InlineData("https://example.org/track", true)]
    [InlineData("http://127.0.0.1:8080/track", true)]
    [InlineData("http://example.org/track", false)]
    [InlineData("ftp://example.org/track", false)]
    [InlineData("", false)]
    public void Events_travel_encrypted_or_stay_on_the_machine(string endpoint, bool isUsable) =>
        Assert.Equal(isUsable, new LumoPulseConfig { trackingEndpoint = endpoint, defaultEvents = [] }.IsUsable);

    /// <summary>
    /// Time passes both while the finger is down and after it is lifted, so the game sees three
    /// separate taps.
    /// </summary>
    static void TapThrice(GameRun game)
    {
        for (var tap = 0; tap < 3; tap++)
        {
            game.App.Pointer.Press(new(100, 100));
            game.Run(.1f);
            game.App.Pointer.Release();
            game.Run(.1f);
        }
    }

    /// <summary>
    /// This tracker is added after the service has answered, so it cannot learn the rules from that
    /// moment. Two session_start events, one from it and one from the tracker already there, show
    /// that it got them all the same.
    /// </summary>
    [Fact]
    public void Who_comes_after_the_rules_knows_them_too()
    {
        using var game = new PulseRun();
        game.WaitForService();
        game.App.World.Create("Late").Add(new DefaultEventsTracker());
        TapThrice(game);
        game.Run(5);
        game.WaitFor(() => game.Names.Count(name => name == "session_start") == 2);
    }

    /// <summary>
    /// With three frames to a second, as the loop counts them, the run lasts 700 seconds. An
    /// eleventh ping would be due at 660, yet the list must end at 600.
    /// </summary>
    [Fact]
    public void A_run_is_told_from_its_first_taps_to_its_end()
    {
        using var game = new PulseRun();
        game.WaitForService();
        TapThrice(game);
        for (var third = 0; third < 3 * 700; third++)
            game.App.Frame(Clock.LongestFrame);
        // Ending the game is what sends gameplay_time, so this has to come before the messages are
        // counted.
        game.App.Dispose();

        Assert.Equal(Enumerable.Range(1, 10).Select(minute => minute * 60), SecondsOf("ping"));
        Assert.Equal([60, 300], SecondsOf("fps"));
        Assert.Single(SecondsOf("gameplay_time"));
        Assert.Single(game.Names, "session_start");

        IEnumerable<int> SecondsOf(string name) =>
            game.Heard.Where(told => told.GetProperty("ev").GetString() == name).Select(told => int.Parse(told.GetProperty("ep").GetProperty("t").GetString()!)).Order();
    }

    /// <summary>
    /// Taking a snapshot must not pass for leaving; the pause after it does. The later test event
    /// gives a second gameplay_time the opportunity to show up before the count.
    /// </summary>
    [Fact]
    public void Only_who_leaves_is_told_to_have_left()
    {
        using var game = new PulseRun();
        game.WaitForService();
        GameSnapshotController.CreateSnapshot("mine", SnapshotStorageType.Local);
        game.App.SetPaused(true);
        game.App.SetPaused(false);
        Tell([]);
        // Two messages on their way may overtake each other.
        game.WaitFor(() => game.Names.Contains("test") && game.Names.Contains("gameplay_time"));
        Assert.Single(game.Names, "gameplay_time");
    }

    /// <summary>
    /// Without an answer, closing has to wait about half a second for it but must not hang. With
    /// one, the time is not checked, only that the event arrived.
    /// </summary>
    [Theory]
    [InlineData(200, true)]
    [InlineData(0, false)]
    public void The_last_event_holds_the_window_up_for_a_moment_at_most(int status, bool isAnswered)
    {
        using var game = new PulseRun();
        game.WaitForService();
        game.WaitFor(() => game.Names.Contains("app_open"));
        game.Server.Answer("track", status);
        var watch = Stopwatch.StartNew();
        game.App.Dispose();
        Assert.Contains("gameplay_time", game.Names);
        Assert.True(isAnswered || watch.Elapsed.TotalSeconds is > .45 and < 5);
    }

    /// <summary>
    /// Pixels divided by density give inches: 1600 x 2560 at 320 is 5 x 8, a tablet, and 1080 x
    /// 2340 at 400 is 2.7 x 5.9, a phone. The first two model names outweigh the size, and so does
    /// not being handheld. A density of 0 must still give an answer.
    /// </summary>
    [Theory]
    [InlineData("Android SDK built for x86", 1080, 2340, 400, true, DeviceType.desktop)]
    [InlineData("Genymotion 9", 1600, 2560, 320, true, DeviceType.desktop)]
    [InlineData("Leaf 10", 1600, 2560, 320, true, DeviceType.tablet)]
    [InlineData("Leaf 10", 1600, 2560, 320, false, DeviceType.phone)]
    [InlineData("Leaf 3", 1080, 2340, 400, true, DeviceType.phone)]
    [InlineData("Leaf 6", 390, 520, 100, true, DeviceType.phone)]
    [InlineData("Leaf 6", 390, 520, 0, true, DeviceType.tablet)]
    public void Devices_are_told_apart_by_their_size(string model, int width, int height, float density, bool isHandheld, DeviceType type) =>
        Assert.Equal(type, DeviceInfo.Parse(model, width, height, density, isHandheld));
}
