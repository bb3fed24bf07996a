/*
 * Checks that saved data outlasts kills, lost, damaged or locked files and a folder that cannot be
 * written. The usual path is to change values in one app, close it, tamper with its folder, and
 * let a second app read the same folder. SavedData is static and works with the current app, so a
 * new App has to exist before Init is called. Writing goes on in the background: a test that looks
 * at a file calls Files.Finish first or closes the app. The kill test runs SaveWriter as a process
 * of its own.
 */
using System.Diagnostics;
using System.Text.Json;
using Lumoria;
using Zindle;

namespace Zindlewood.Game.Tests;

public class SavedDataTests
{
    /// <summary>
    /// Closing the old app comes first, since that writes its last changes and gives up the folder.
    /// Init then reads them and counts a new session. The caller has to dispose the app returned.
    /// </summary>
    static App Open(GameRun game)
    {
        game.App.Dispose();
        var app = new App(new() { DataFolder = game.Folder });
        SavedData.Init();
        return app;
    }

    [Fact]
    public async Task A_game_killed_while_saving_finds_its_last_state_or_the_one_before()
    {
        const int Players = 5, Kills = 10;
        // The players run side by side, each with a folder and a seed of his own, so they cannot
        // disturb one another.
        await Task.WhenAll(Enumerable.Range(0, Players).Select(player => Task.Run(() => KillAgainAndAgain(player, Kills))));
    }

    static void KillAgainAndAgain(int player, int kills)
    {
        var folder = Directory.CreateTempSubdirectory("zindlewood-");
        var moments = new SeededRandom(player);
        var lastState = 0;
        // Runs once more than there are kills to check, because the writer examines at its start
        // what the kill before has left behind.
        for (var kill = 0; kill <= kills; kill++)
        {
            // The writer gets the last number seen and accepts that state or the next one, which
            // may have been written but not yet printed.
            using var writer = Process.Start(new ProcessStartInfo("dotnet", [typeof(SaveWriter).Assembly.Location, "write-saves", folder.FullName, $"{lastState}"]) { RedirectStandardOutput = true })!;
            var statesToSee = moments.Range(1, 20);
            // A line that begins with "broken" is no number, so parsing it throws and ends the
            // test here. The same happens if the writer stops early and there is no line.
            while (statesToSee-- > 0)
                lastState = int.Parse(writer.StandardOutput.ReadLine()!);
            using (var second = new FolderLock(folder.FullName))
                Assert.True(second.IsHeldByAnother);
            // A few milliseconds at random let the kill fall on different moments of the writing.
            Thread.Sleep(moments.Range(0, 10));
            writer.Kill();
            // Numbers printed before the kill may still be in the pipe. If 8 was the last one read
            // and 9 and 10 were left unread, the next writer would find 10 and call it broken.
            while (writer.StandardOutput.ReadLine() is { } line)
                lastState = int.Parse(line);
        }
        folder.Delete(true);
    }

    [Theory]
    [InlineData("plain")]
    [InlineData("a \"quote\", a \\ and a\nnew line\t\u0001")]
    [InlineData("""{"name":"Zoë","said":"\"hello\""}""")]
    [InlineData("")]
    public void Any_text_survives(string text)
    {
        using var game = new GameRun();
        SavedData.Init();
        SavedData.SetString("text", text);
        SavedData.SetJSON("json", text);

        // Reads the texts back through the file rather than from memory. Quotes, control
        // characters and an empty text must come back unchanged by either way of storing them.
        using var app = Open(game);
        Assert.Equal((text, text), (SavedData.GetString("text"), SavedData.GetJSON("json")));
        Assert.Equal(2, SavedData.session_num);
        Assert.False(SavedData.first_run);
        app.Files.Finish(TimeSpan.FromSeconds(5));
        // The file has about 100000 bytes however short the text is. Opening writes it again,
        // hence the wait before it is measured.
        Assert.Equal(100000, new FileInfo(Path.Combine(game.Folder, "saved_data.json")).Length, 10.0);
    }

    /// <summary>
    /// SetString stores the backslashes as they are and GetJSON takes them away on reading:
    /// {\"open\":true} comes back as {"open":true}.
    /// </summary>
    [Fact]
    public void Texts_of_earlier_versions_lose_their_backslashes()
    {
        using var game = new GameRun();
        SavedData.Init();
        SavedData.SetString("old", """{\"open\":true}""");
        Assert.Equal("""{"open":true}""", SavedData.GetJSON("old"));
    }

    /// <summary>
    /// An empty second text means the file stays deleted. The third row can be parsed, but has
    /// pairs without a usable key and lacks the player, who has to come from another copy. The last
    /// row removes every file whose name starts with saved_data, so the values must survive
    /// somewhere else too.
    /// </summary>
    [Theory]
    [InlineData("saved_data.json", "", 5)]
    [InlineData("saved_data.json", "{\"pairs\":[{\"k\":\"coins\"", 5)]
    [InlineData("saved_data.json", """{"pairs":[{"k":null,"v":"1"},{"v":"1"},7,{"k":"\ud800","v":"1"},{"k":"coins","v":"5"}]}""", 5)]
    [InlineData("*", "", 5)]
    public void A_lost_or_broken_file_costs_nothing(string files, string contentLeft, int coins)
    {
        using var game = new GameRun();
        SavedData.Init();
        SavedData.SetInt("coins", coins);
        var player = SavedData.player_id;
        game.App.Dispose();
        foreach (var file in Directory.GetFiles(game.Folder, files == "*" ? "saved_data*" : files))
        {
            File.Delete(file);
            if (contentLeft != "")
                using (var writer = File.CreateText(file))
                    writer.Write(contentLeft);
        }

        using var app = Open(game);
        Assert.Equal((coins, player, 2), (SavedData.GetInt("coins"), SavedData.player_id, SavedData.session_num));
    }

    /// <summary>
    /// An older state with 1 has been saved as well, so finding some copy is not enough: it has to
    /// be the one with 2.
    /// </summary>
    [Theory]
    [InlineData("lost")]
    [InlineData("damaged")]
    [InlineData("held for a moment")]
    public void The_last_change_is_there_whatever_became_of_its_file(string fate)
    {
        using var game = new GameRun();
        SavedData.Init();
        SavedData.SetInt("coins", 1);
        SavedData.Save();
        SavedData.SetInt("coins", 2);
        game.App.Dispose();

        using var app = new App(new() { DataFolder = game.Folder });
        var file = Path.Combine(game.Folder, "saved_data.json");
        if (fate == "lost")
        {
            File.Delete(file);
            // The start that found it missing was killed while it wrote a new one.
            File.WriteAllText(Path.Combine(game.Folder, "saved_data_temp.json"), "{");
        }
        else if (fate == "damaged")
            File.WriteAllText(file, "{");
        else
            HoldForMoment(file);
        // Reads the files, so it has to come after the damage. In the last case the file is still
        // locked at this point, and falling back at once to an older copy would give 1.
        SavedData.Init();
        Assert.Equal(2, SavedData.GetInt("coins"));
    }

    static void HoldForMoment(string file)
    {
        // Opened before the thread starts, so the lock is surely in place when the caller goes on
        // to Init.
        var other = File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // A thread of its own, since other tests may keep all shared ones busy.
        new Thread(() =>
        {
            Thread.Sleep(100);
            other.Dispose();
        }).Start();
    }

    /// <summary>
    /// Rebuilds the moment when the old file is gone and the new one still has its temporary name.
    /// Here that file is whole and has to be used, unlike the half-written one in the test above.
    /// </summary>
    [Fact]
    public void A_game_killed_while_Windows_replaces_its_file_finds_the_last_state()
    {
        using var game = new GameRun();
        SavedData.Init();
        SavedData.SetInt("coins", 1);
        SavedData.Save();
        // The state with 1 must be fully written before the preferences are copied. Putting that
        // copy back later leaves the temporary file as the one place that knows the 2.
        game.App.Files.Finish(TimeSpan.FromSeconds(5));
        var preferences = Path.Combine(game.Folder, "preferences.json");
        var before = File.ReadAllBytes(preferences);
        SavedData.SetInt("coins", 2);
        game.App.Dispose();
        File.Move(Path.Combine(game.Folder, "saved_data.json"), Path.Combine(game.Folder, "saved_data_temp.json"));
        File.WriteAllBytes(preferences, before);

        using var app = Open(game);
        Assert.Equal(2, SavedData.GetInt("coins"));
    }

    [Theory]
    [InlineData("{\"pairs\":[{", "file_parse_failed")]
    [InlineData(null, "file_does_not_exist")]
    public void A_recovery_tells_its_reason(string? contentLeft, string reason)
    {
        using var game = new GameRun();
        SavedData.Init();
        game.App.Dispose();
        foreach (var file in Directory.GetFiles(game.Folder, "saved_data*"))
        {
            File.Delete(file);
            if (contentLeft is not null)
                File.WriteAllText(file, contentLeft);
        }

        using var app = new App(new() { DataFolder = game.Folder });
        var told = new List<string>();
        // Has to listen before Init, which reports the recovery while it runs. Exactly one entry
        // may come, with the cause that fits what was left of the files.
        MobileAnalytics.Logged.Add(entry => told.Add($"{entry}"));
        SavedData.Init();
        Assert.Equal([$"saved_data_recovered error_cause={reason}"], told);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_studio_hears_of_a_broken_file_but_not_on_whose_machine(bool isHeld)
    {
        using var server = new LocalServer();
        using var game = new GameRun();
        SavedData.Init();
        game.App.Dispose();
        var file = Path.Combine(game.Folder, "saved_data.json");
        if (!isHeld)
            File.WriteAllText(file, "{\"pairs\":[{");

        using var app = new App(new() { DataFolder = game.Folder });
        // Set before Init, as reading the file there is what triggers the report.
        BaseSettings.ErrorHost = server.Address.TrimEnd('/');
        // A file that another program has locked can't be read either, and the system names it in its own way in the error.
        using (isHeld ? File.Open(file, FileMode.Open, FileAccess.Write, FileShare.None) : null)
            SavedData.Init();
        // The report travels in the background, so up to ten seconds are allowed for it.
        Assert.True(SpinWait.SpinUntil(() => server.Asked.Count > 0, TimeSpan.FromSeconds(10)));
        // In an escaped address the folder's name could go unnoticed, so the text is decoded
        // before it is searched. That name stands for the parts of a path that could tell who the
        // player is.
        var told = Uri.UnescapeDataString(server.Asked[0]);
        Assert.Contains("SavedData::GetSavedData: Failed To read saved_data.json ", told);
        Assert.DoesNotContain(Path.GetFileName(game.Folder), told);
    }

    /// <summary>
    /// The preferences name a folder with a broken file and a whole backup, just what a recovery
    /// would look for. Following them would bring in the colour, and repairing the file there could
    /// leave new files behind; neither may happen.
    /// </summary>
    [Fact]
    public void Preferences_that_others_have_shared_lead_to_no_other_folder()
    {
        using var game = new GameRun();
        game.App.Dispose();
        var elsewhere = Directory.CreateDirectory(Path.Combine(game.Folder, "elsewhere")).FullName;
        var (broken, whole) = (Path.Combine(elsewhere, "saved_data.json"), Path.Combine(elsewhere, "saved_data_backup.json"));
        File.WriteAllText(broken, "{");
        File.WriteAllText(whole, """{"pairs":[{"k":"colour","v":"green"}]}""");
        File.WriteAllText(Path.Combine(game.Folder, "preferences.json"), JsonSerializer.Serialize(new Dictionary<string, string> { ["android_persistentDataPath"] = elsewhere }));

        using var app = Open(game);
        Assert.Null(SavedData.GetString("colour"));
        Assert.Equal([broken, whole], Directory.GetFiles(elsewhere).Order());
    }

    /// <summary>
    /// Nobody calls Save here: the pause alone must write the change. Finish then waits until it is
    /// on the disk.
    /// </summary>
    [Fact]
    public void What_changed_is_saved_when_the_player_looks_elsewhere()
    {
        using var game = new ServicesRun();
        SavedData.SetString("food", "melon");
        game.App.SetPaused(true);
        game.App.Files.Finish(TimeSpan.FromSeconds(5));
        Assert.Contains("melon", File.ReadAllText(Path.Combine(game.Folder, "saved_data.json")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_that_cannot_be_saved_plays_on_says_so_once_and_saves_all_when_it_can(bool isKilled)
    {
        using var game = new GameRun();
        // Errors that mention the folder are announced as expected, since each failed attempt to
        // save may log one.
        game.Expect(game.Folder);
        game.App.Dispose();
        Directory.Delete(game.Folder, true);
        // A file with the folder's name keeps the folder from being created, so saving fails until
        // it is deleted further down.
        File.WriteAllText(game.Folder, "no folder");
        game.Restart();

        game.Open(Scenes.Intro);
        var banner = MainManager.Instance!.GlobalMessage;
        game.WaitFor(() => banner.ContentCanvas.IsActive);
        Assert.Contains("can't be saved", banner.Text.Text);
        game.Run(10);
        game.Tap("Play");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Tutorial));
        game.Run(5);
        // Fifteen seconds and a change of scene later saving still fails, but the banner must have
        // gone and not come back.
        Assert.False(banner.ContentCanvas.IsActive);

        File.Delete(game.Folder);
        GameData.GetWalletData().diamondCount = 7;
        if (isKilled)
        {
            // A killed game gets no last chance to save, so a new attempt has to succeed within
            // these 16 seconds. The other row relies on the saving done when the game is closed.
            game.Run(16);
            game.Kill();
        }
        else
            game.Restart();
        Assert.Equal(7, GameData.GetWalletData().diamondCount);
    }

    [Fact]
    public void A_burst_of_changes_is_saved_once_a_second_after_the_first()
    {
        using var game = new GameRun();
        SavedData.Init();
        // Init writes the file itself. Without this wait that write could land after the copy was
        // taken and look like an early save.
        game.App.Files.Finish(TimeSpan.FromSeconds(5));
        var file = Path.Combine(game.Folder, "saved_data.json");
        var before = File.ReadAllText(file);
        // At 60 steps a second, 58 frames are 0.97 seconds and the three below bring it to 1.02. A
        // change in each frame shows that the second counts from the first one and is not put off
        // by later ones; the save must then hold the newest value, 57.
        for (var frame = 0; frame < 58; frame++)
        {
            SavedData.SetInt("frame", frame);
            game.App.Frame(Clock.Step);
            SavedData.Update();
        }
        game.App.Files.Finish(TimeSpan.FromSeconds(5));
        Assert.Equal(before, File.ReadAllText(file));

        for (var frame = 0; frame < 3; frame++)
        {
            game.App.Frame(Clock.Step);
            SavedData.Update();
        }
        game.App.Files.Finish(TimeSpan.FromSeconds(5));
        Assert.Contains("\"57\"", File.ReadAllText(file));
    }

    [Fact]
    public void Other_pairs_are_saved_only_if_they_are_a_whole_store()
    {
        using var game = new GameRun();
        SavedData.Init();
        game.Expect("Failed parsing save parameters", "Failed saving data.");
        var others = new Dictionary<string, string> { ["colour"] = "green", ["player_id"] = "123ABC", ["session_num"] = "7", ["total_play_time"] = "90", ["first_launch_timestamp"] = "2500000000.5" };
        // One required pair is missing, so nothing may be saved and the two announced errors are
        // logged. With the version code added the same pairs are accepted.
        Assert.False(SavedData.Save(others));
        others["first_launch_version_code"] = "1000000";
        Assert.True(SavedData.Save(others));

        // Closing the old app must not write its own values over the pairs just saved. The new one
        // counts on from them, so session 7 becomes 8, and the half second of the timestamp is
        // kept.
        using var app = Open(game);
        Assert.Equal(("green", "123ABC", 8, 2500000000.5), (SavedData.GetString("colour"), SavedData.player_id, SavedData.session_num, SavedData.first_launch_timestamp));
    }

    /// <summary>
    /// The name given is a folder inside the data folder. One that leads out of it is refused with
    /// an exception.
    /// </summary>
    [Fact]
    public void What_is_stored_can_be_written_elsewhere_but_not_outside()
    {
        using var game = new GameRun();
        SavedData.Init();
        SavedData.SetString("colour", "green");
        SavedData.Export("copy");
        game.App.Files.Finish(TimeSpan.FromSeconds(5));
        Assert.Contains("green", File.ReadAllText(Path.Combine(game.Folder, "copy", "saved_data.json")));
        Assert.Throws<ArgumentException>(static () => SavedData.Export("../elsewhere"));
    }
}
