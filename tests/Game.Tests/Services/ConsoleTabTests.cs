/*
 * Drives the debug console inside a running game and checks what its tabs show and change: logs,
 * service messages, game speed, outlines, A/B tests, ads, self tests, versions and waiting times.
 * A test builds its own ConsoleRun, opens a tab by name, and taps or fills controls found by their
 * path. It then steps frames, or waits for a condition, before it looks at the shown texts or at
 * the state behind them. Much of that state is static, such as LogEntry.instances, AdServices and
 * ABTesting, so input, frames and assertions have to stay in their order.
 */
using Lumoria;
using Lumoria.Utils.Debug;
using static Lumoria.IntegrationTestResult;
using LogEntry = Lumoria.Utils.Debug.LogEntry;

namespace Zindlewood.Game.Tests;

public class ConsoleTabTests
{
    /// <summary>
    /// The query is lazy and runs over the rows when the caller enumerates it. It searches
    /// full_text, because the visible text of a long row is cut.
    /// </summary>
    static IEnumerable<string> Logged(string part) => LogEntry.instances.Select(static row => row.full_text).Where(text => text.Contains(part));

    [Fact]
    public void The_log_is_there_from_the_start_and_counts_what_repeats()
    {
        // The console stays closed while the first entry is logged, so "early bird" can turn up
        // below only if logging doesn't wait for the code.
        using var game = new ConsoleRun(isOpen: false);
        Log.Info("early bird");
        game.TapEdge(7);
        game.Type(ConsoleRun.Code);
        // Only neighbours are folded together: twin, twin, other, twin gives the rows "twin"
        // (counted as "2 x"), "other" and "twin", hence two rows with "twin" below.
        foreach (var text in new[] { "twin", "twin", "other", "twin" })
            Log.Info(text);
        game.Frames(1);
        game.Tap("Header/Tabs");
        game.OpenTab("Logs");

        Assert.Single(Logged("early bird"));
        Assert.Equal(2, Logged("twin").Count());
        Assert.Contains("2 x", game.Texts("Logs"));
        // The latest entry is in sight.
        var last = game.PointOn(LogEntry.instances[^1].Owner);
        Assert.InRange(last.Y, 50, 200);
    }

    [Fact]
    public void A_closed_console_and_a_long_list_keep_only_what_is_new()
    {
        using var game = new ConsoleRun(isOpen: false);
        // The number makes all texts differ, so none are folded and the 50 rows left are a limit
        // on the list, with the newest entry among them.
        for (var i = 0; i < 1000; i++)
            Log.Info($"line {i}");
        game.TapEdge(7);
        game.Type(ConsoleRun.Code);
        Assert.Equal(50, Logged("line").Count());
        Assert.Single(Logged("line 999"));
    }

    [Fact]
    public void What_fails_while_a_row_is_made_makes_no_further_rows()
    {
        using var game = new ConsoleRun();
        game.Expect("trouble", "again");
        // The handler logs an error of its own while the tab's mark is being updated. The frame
        // number in the text keeps those errors from being folded as repeats, so a loop would show
        // up as rows with "again".
        ConsoleRun.Console.GetButtonForTab("Logs")!.OnWarningImageUpdate.Add(() => Log.Error($"again {game.App.Time.Frame}"));
        Log.Error("trouble");
        // Several frames pass so that an error put off to a later frame would be caught as well.
        game.Frames(5);
        Assert.Single(Logged("trouble"));
        Assert.Empty(Logged("again"));
    }

    [Fact]
    public void Errors_outshine_warnings_until_they_are_cleared()
    {
        using var game = new ConsoleRun();
        game.Expect("broken", "worse");
        // One is the mark on the button of the Logs tab, the other the console's common sign. Both
        // have to follow the same entries.
        var (logs, sum) = (ConsoleRun.Console.GetButtonForTab("Logs")!, ConsoleRun.Console.warningImage);
        Log.Error("broken");
        // The warning comes after the error on purpose: the later but milder entry must not take
        // over the colour.
        Log.Warning("odd");
        game.Frames(1);
        Assert.Equal((ConsoleControls.Bad, true), (logs.WarningColor, logs.WarningEnabled));
        Assert.Equal((ConsoleControls.Bad, true), (sum.Tint, sum.Owner.IsActive));

        // Tapping the common sign also resets the tab's button. Otherwise the next warning would
        // still find the error colour there.
        game.Tap(sum.Owner);
        Assert.False(sum.Owner.IsActive);
        Log.Warning("odder");
        game.Frames(1);
        Assert.Equal((ConsoleControls.Warning, ConsoleControls.Warning), (logs.WarningColor, sum.Tint));

        game.OpenTab("Logs");
        // What is logged during a pause gets no row, and it isn't made up for when the second tap
        // ends the pause.
        game.Tap("Tab-Logs/Tools/Pause Logs");
        Log.Error("worse");
        game.Frames(1);
        game.Tap("Tab-Logs/Tools/Pause Logs");
        game.Frames(1);
        Assert.Empty(Logged("worse"));
        game.Tap("Tab-Logs/Tools/Clear Warning");
        Assert.False(logs.WarningEnabled);
    }

    [Fact]
    public void A_row_unfolds_and_can_be_copied()
    {
        using var game = new ConsoleRun();
        game.Expect("Very long");
        game.OpenTab("Logs");
        Log.Error(new InvalidOperationException("Very long " + new string('x', 200)));
        game.Frames(2);
        var row = LogEntry.instances[^1];
        // A folded row shows the first 100 characters and three dots, which makes the length of
        // 103. The copy button still hands out the whole text.
        Assert.EndsWith("xxx...", row.text.Text);
        Assert.Equal(103, row.text.Text.Length);
        game.Tap(row.CopyButton.Owner);
        Assert.Equal(row.full_text, game.Clipboard);
        Assert.Equal("Coppied!", row.CopyButton.Text);
        // The button shows its confirmation for a while only, and after 3.1 seconds it has its
        // usual label back.
        game.Run(3.1f);
        Assert.Equal("Copy", row.CopyButton.Text);

        // The height has to be taken before the tap, as the same row grows when it unfolds. The
        // frames after the tap give the layout time to follow.
        var height = row.Owner.Rect.Size.Y;
        game.Tap(row.text.Owner);
        game.Frames(2);
        Assert.Contains(nameof(InvalidOperationException), row.text.Text);
        Assert.True(row.Owner.Rect.Size.Y > height);
    }

    [Fact]
    public void Logs_are_copied_and_saved_with_how_the_ads_stand()
    {
        using var game = new ConsoleRun();
        Log.Info("something");
        game.Frames(1);
        game.OpenTab("Logs");
        game.Tap("Tab-Logs/Tools/Copy Logs");
        Assert.Contains("something", game.Clipboard);
        Assert.Contains("AdServices.state: ", game.Clipboard);

        game.Tap("Tab-Logs/Tools/Save Logs");
        // Saving ends some time after the tap, so the test waits for the message before it looks
        // for the file.
        game.RunUntil(() => game.Log.Any(static entry => entry.Text.StartsWith("Logs were saved in: ")));
        var file = Assert.Single(Directory.GetFiles(game.Folder, "_*_logs.txt"));
        Assert.Contains("something", File.ReadAllText(file));

        // There is already a folder with the name of the file.
        File.Delete(file);
        Directory.CreateDirectory(file);
        game.Expect(Path.GetFileName(file), "Logs could not be saved in: ");
        game.Tap("Tab-Logs/Tools/Save Logs");
        game.RunUntil(() => game.Log.Any(static entry => entry.Text.StartsWith("Logs could not be saved in: ")));
    }

    [Fact]
    public void Services_speak_while_their_debugging_is_on()
    {
        using var game = new ConsoleRun();
        // Both messages are sent while debugging is off for their services. They are kept all the
        // same: "counted" appears further down, once its service has been switched on, and the one
        // from Kidoz stays hidden because that service is never switched on.
        SDKDebug.Log(SDKDebug.ServiceName.StatsTracker, "counted");
        SDKDebug.Log(SDKDebug.ServiceName.Kidoz, "nobody knows me");
        game.OpenTab("SDK Debugging Logs");
        Assert.DoesNotContain("counted", game.Texts("SDK Debugging Logs"));

        game.OpenTab("SDK Debugging");
        // The tap on the service's Disabled control turns its test mode on, which the next line
        // reads back.
        game.Tap("Tab-SDK Debugging/Window/List/StatsTracker/Disabled");
        Assert.True(SDKDebug.IsServiceInTestMode(SDKDebug.ServiceName.StatsTracker));
        SDKDebug.LogFormattedString(SDKDebug.ServiceName.StatsTracker, $"counted {2}");
        game.OpenTab("SDK Debugging Logs");
        Assert.Equal(["counted", "counted 2"], game.Texts("SDK Debugging Logs").Where(static text => text.StartsWith("counted")));
        Assert.DoesNotContain("nobody knows me", game.Texts("SDK Debugging Logs"));
    }

    /// <summary>
    /// Speeds are held between .25 and 5, so "10" becomes 5 and "0.1" becomes .25. A comma counts
    /// as a decimal point, and text that is no number, or none at all, gives the normal speed of 1.
    /// </summary>
    [Theory]
    [InlineData("10", 5)]
    [InlineData("0.1", .25f)]
    [InlineData("1,5", 1.5f)]
    [InlineData("fast", 1)]
    [InlineData("", 1)]
    public void The_game_runs_as_fast_as_one_types(string typed, float speed)
    {
        using var game = new ConsoleRun();
        game.OpenTab("General");
        var field = game.App.World.FindFirst<ContentGeneral>()!.gameSpeedInput;
        // With the field emptied first, the typed text is all it holds.
        field.SetText("");
        game.Fill("Tab-General/Window/List/Game/Speed", typed);
        Assert.Equal(speed, game.App.Time.Scale);
        // The typed speed counts without Enter, too, once the tester goes on to something else.
        field.SetText("2");
        game.OpenTab("Stats");
        Assert.Equal(2, game.App.Time.Scale);
    }

    [Fact]
    public void Outlines_show_the_buttons_of_the_game_only()
    {
        using var game = new ConsoleRun();
        game.Open("Intro");
        game.OpenTab("General");
        // The second round taps Show Buttons while the outlines are there already. Play must still
        // have exactly one, and the console's own button none.
        for (var i = 0; i < 2; i++)
        {
            game.Tap("Show Buttons");
            game.Frames(1);
            Assert.Single(game.Find("Play").Children, static part => part.Name == "Outline");
            Assert.Null(game.Find("Show Buttons").Find("Outline"));
        }
        game.Tap("Hide Buttons");
        game.Frames(1);
        Assert.Null(game.App.World.Find("Outline"));
    }

    [Fact]
    public void An_install_is_put_into_another_test_for_good()
    {
        using var game = new ConsoleRun();
        // The settings are null until the configuration has arrived, so the test waits before it
        // puts its own A/B tests into them.
        game.RunUntil(static () => AppConfig.settings is not null);
        AppConfig.settings!.ab_tests = new()
        {
            tests = [new() { test_id = 7, percentage = .25, enabled_countries = "ALL", variants = [new() { variant_id = 1 }, new() { variant_id = 2, parameters = "blue" }] }],
        };
        game.OpenTab("A/B");
        var list = "Tab-A/B/Window/List/";
        // The share is stored as a fraction and shown as a percentage: .25 reads 25.00.
        Assert.Contains(game.Texts("A/B"), static text => text.Contains("25.00") && text.Contains("variants: 2"));
        game.Tap(list + "Tests/Test 7/Card/+");
        game.Frames(1);
        // The list starts at 0, so Children[1] is the second variant, the one with id 2 and the
        // parameters "blue".
        game.Tap(game.Find(list + "Tests/Test 7/Variants/Column").Children[1].Find("Assign")!);
        game.Frames(1);
        Assert.Equal((7, 2, "blue"), (ABTesting.test_id, ABTesting.variant_id, ABTesting.variant_parameters));
        Assert.Equal(["7", "2"], game.Texts("A/B").Where(static text => text is "7" or "2"));

        // "x" is no number, so the whole assignment is dropped and test 7 stays, although the
        // variant typed beside it is valid.
        game.Fill(list + "Custom/Test", "x");
        game.Fill(list + "Custom/Variant", "3");
        game.Tap(list + "Custom/Assign");
        Assert.Equal(7, ABTesting.test_id);
        // Only the test's field is replaced. The 3 typed before is still in the other one, which
        // is why the result is test 12 with variant 3.
        game.App.World.FindFirst<ContentAB>()!.custom_test_input_field.SetText("12");
        game.Tap(list + "Custom/Assign");
        Assert.Equal((12, 3), (ABTesting.test_id, ABTesting.variant_id));
        // After a new start the ids can come only from what was saved.
        game.Restart();
        game.Start();
        Assert.Equal((12, 3), (ABTesting.test_id, ABTesting.variant_id));
    }

    [Fact]
    public void Ads_can_be_shown_and_their_network_switched_off()
    {
        using var game = new ConsoleRun();
        game.OpenTab("Ads");
        game.RunUntil(() => game.Texts("Ads").Contains("Loaded"));
        var row = game.App.World.FindFirst<AdServiceData>()!;
        game.Tap(row.NetworkButton.Owner);
        game.Frames(2);
        // The button names what a tap would do next, not the present state: it reads "Enable"
        // while the network is disabled.
        Assert.Equal((AdService.STATE_DISABLED, "Enable"), (row.ad_data.ad_service!.state, row.NetworkButton.Text));
        game.Tap(row.NetworkButton.Owner);
        game.Frames(2);
        Assert.Equal((AdService.STATE_ENABLED, "Disable"), (row.ad_data.ad_service!.state, row.NetworkButton.Text));

        game.Tap(row.ShowButton.Owner);
        game.Frames(2);
        Assert.Equal(row.ad_data.ad_service, AdServices.active_service);
        Assert.NotNull(game.App.World.FindFirst<TestAdsReferences>());
        // The test ends the ad itself by calling the service, and the tab must then report the
        // reward.
        row.ad_data.ad_service!.AdCompleted(true);
        Assert.Contains(game.Texts("Ads"), static text => text.Contains("Reward given: True"));

        // The facade reads its configuration again and makes new ads, and the tab shows rows for these.
        game.Tap("Restart Ads");
        // The old rows match the old ads, so the first half could hold before anything has
        // happened. Waiting for the old row to be gone as well makes sure that the rows are new.
        game.RunUntil(() => game.App.World.FindAll<AdServiceData>().Select(static row => row.ad_data).SequenceEqual(AdServices.unique_ads) && row.IsGone);
    }

    [Fact]
    public void The_ads_tab_says_what_the_player_has_agreed_to()
    {
        using var game = new ConsoleRun();
        game.OpenTab("Ads");
        // The player's answers come when the tab is open already.
        SavedData.SetInt("age_over_kids_protection_limit", 1);
        SavedData.SetInt("gave_consent_to_collect_data", 1);
        // Init comes after the two values are saved and before the restart, so that the refreshed
        // text can tell of both answers.
        PrivacySettings.Init();
        game.Tap("Restart Ads");
        game.RunUntil(() => game.Texts("Ads").Contains("Age over kids protection limit: True\nConsent to collect data: True"));
    }

    [Fact]
    public void A_network_that_never_started_stays_off()
    {
        using var game = new ConsoleRun();
        game.OpenTab("Ads");
        game.RunUntil(() => game.App.World.FindFirst<AdServiceData>() is not null);
        var network = new SleepingNetwork();
        var ad = new AdData(1, "", "", AdData.TYPE_VIDEO);
        ad.SetAdService(network);
        // At the front of the list, the ad gets the first row once the tab has rebuilt its rows,
        // and that is the row FindFirst returns below.
        AdServices.unique_ads.Insert(0, ad);
        game.Frames(3);
        game.Tap(game.App.World.FindFirst<AdServiceData>()!.NetworkButton.Owner);
        // The tap must not turn on a network that was never initialised, so its state is still the
        // disabled one.
        Assert.Equal(AdService.STATE_DISABLED, network.state);
    }

    [Fact]
    public void Each_self_test_has_one_entry_whatever_its_outcome()
    {
        using var game = new ConsoleRun();
        // With the controller gone, no self tests of the game mix their results with those given
        // here. The exact list of texts below depends on this.
        game.App.World.FindFirst<IntegrationTestController>()!.Destroy();
        game.Frames(1);
        var tests = ConsoleRun.Console.content_integration_tests;
        var button = ConsoleRun.Console.GetButtonForTab(ContentIntegrationTest.TabName)!;
        // The first argument is the key of an entry, the list its results. A failed result turns
        // the button red, and the warning that follows must not soften this.
        tests.UpdateTestResult("Compliant Test", [new("Compliant test failed", Result.Failed), new("Reason", Result.Failed)]);
        tests.UpdateTestResult("Test", [new("Test", Result.Warning)]);
        Assert.Equal((true, new Tint(1, 0, 0)), (button.HasError, button.WarningColor));
        // The same key replaces the earlier entry with all its lines, so neither the failure nor
        // its reason is among the texts below.
        tests.UpdateTestResult("Compliant Test", [new("Compliant test passed")]);
        tests.UpdateTimer(3.125f);
        game.OpenTab(ContentIntegrationTest.TabName);
        Assert.Equal(["<color=#00FF00FF>Compliant test passed</color>", "<color=#FFEB04FF>Test</color>", "Clear Warning", "Pause", "Time till next attempt: 3.12"], game.Texts(ContentIntegrationTest.TabName).Order());

        game.Tap("Tab-Integration tests/Tools/Pause");
        // A timer below zero resets the button's mark, but not during a pause. The mark is still
        // there although the failed test has passed since: a better result alone doesn't remove
        // it.
        tests.UpdateTimer(-1);
        Assert.True(button.HasError);
        game.Tap("Tab-Integration tests/Tools/Pause");
        tests.UpdateTimer(-1);
        Assert.False(button.HasError || button.WarningEnabled);
    }

    [Fact]
    public void Versions_name_what_is_linked()
    {
        using var game = new ConsoleRun();
        game.OpenTab("Versions");
        Assert.Contains("Lumoria Base: 2.1.115 February 19, 2026", game.Texts("Versions"));
        // All linked SDKs stand in one log entry with a line for each, so the lines are counted
        // after the last line break is trimmed.
        Assert.Equal(12, LogEntry.instances.Single(static row => row.full_text.Contains("IronSource SDK")).full_text.TrimEnd('\n').Split('\n').Length);
        Assert.Equal(9, game.Texts("Versions").Count(static text => text.StartsWith("Lumoria ")));

        // The blank at the end stands before the date, which this package doesn't have. The next
        // line shows how a name is split at its capital and gets "Package" added.
        Assert.Equal("Thing: 1.2 ", $"{new PackageVersion("Thing", "1.2")}");
        Assert.Equal("Lumoria Base Package", new PackageVersion("LumoriaBase", "").GetFormattedName());
    }

    [Fact]
    public void Short_waits_come_with_practice_ads()
    {
        using var game = new ConsoleRun();
        game.OpenTab("Stats");
        game.RunUntil(() => game.Texts("Stats").Contains("Total Ads Shown: 0"));
        game.Tap("Shorten Timers");
        game.Frames(2);
        // The timeout is already counting down by the time it is read, so a range is checked and
        // not one value.
        Assert.InRange(AdServices.forced_ads_timeout, 4, 5);
        Assert.All(AdServices.unique_ads, static ad => Assert.IsType<TestAdsWrapper>(ad.ad_service));
        game.Tap("Shorten Timers");
        // The second tap takes the short waits back, but the longer delay comes some frames later.
        game.RunUntil(static () => AdServices.next_ad_delay > 1);
    }

    /// <summary>
    /// Inherits everything from AdService, and the test never initialises it, so it keeps the state
    /// it was made with.
    /// </summary>
    sealed class SleepingNetwork() : AdService(1);
}
