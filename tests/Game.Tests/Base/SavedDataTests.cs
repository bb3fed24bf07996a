/*
 * Checks that SavedData outlives restarts, broken files and killed processes, and that it gathers
 * quick changes into one write. Most tests write through the app of a GameRun, then dispose it and
 * open a second app on the same folder to read what was kept. SavedData is static, so Init has to
 * run again after each new app. The kill test uses real processes instead, each writing into a
 * folder that an earlier one left behind.
 */
using System.Diagnostics;
using Lumoria;

namespace Zindlewood.Game.Tests;

public class SavedDataTests
{
    static App Open(GameRun game)
    {
        // The first app has to let go of the folder before the second one opens it.
        game.App.Dispose();
        var app = new App(new() { DataFolder = game.Folder });
        SavedData.Init();
        return app;
    }

    [Fact]
    public async Task A_game_killed_while_saving_finds_its_last_state_or_the_one_before()
    {
        const int Players = 5, Kills = 10;
        await Task.WhenAll(Enumerable.Range(0, Players).Select(player => Task.Run(() => KillAgainAndAgain(player, Kills))));
    }

    static void KillAgainAndAgain(int player, int kills)
    {
        var folder = Directory.CreateTempSubdirectory("zindlewood-");
        // The player's number is the seed, so each player repeats its own draws on every run,
        // though the exact moment of a kill still depends on the machine.
        var moments = new SeededRandom(player);
        var lastState = 0;
        // Ten kills make eleven rounds: the first writer starts in an empty folder, and each of
        // the ten others on what a kill left.
        for (var kill = 0; kill <= kills; kill++)
        {
            using var writer = Process.Start(new ProcessStartInfo("dotnet", [typeof(SaveWriter).Assembly.Location, "write-saves", folder.FullName, $"{lastState}"]) { RedirectStandardOutput = true })!;
            var statesToSee = moments.Range(1, 20);
            while (statesToSee-- > 0)
                lastState = int.Parse(writer.StandardOutput.ReadLine()!);
            // Shifts the kill by a few milliseconds, so that it can hit different moments of a
            // save.
            Thread.Sleep(moments.Range(0, 10));
            writer.Kill();
            // States printed before the kill can still wait in the pipe. Without reading them, the
            // next writer would be told too old a state.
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

        using var app = Open(game);
        Assert.Equal((text, text), (SavedData.GetString("text"), SavedData.GetJSON("json")));
        Assert.Equal(2, SavedData.session_num);
        Assert.False(SavedData.first_run);
        // The file has nearly the same size for each text, even the empty one, so its length
        // doesn't follow the content.
        Assert.Equal(100000, new FileInfo(Path.Combine(game.Folder, "saved_data.json")).Length, 10.0);
    }

    [Fact]
    public void Texts_of_earlier_versions_lose_their_backslashes()
    {
        using var game = new GameRun();
        SavedData.Init();
        // The raw string holds real backslashes. Stored with SetString they are dropped by
        // GetJSON, while a text stored with SetJSON keeps its own.
        SavedData.SetString("old", """{\"open\":true}""");
        Assert.Equal("""{"open":true}""", SavedData.GetJSON("old"));
    }

    [Theory]
    [InlineData("saved_data.json", "", 5)]
    [InlineData("saved_data.json", "{\"pairs\":[{\"k\":\"coins\"", 5)]
    [InlineData("*", "", 5)]
    public void A_lost_or_broken_file_costs_nothing(string files, string contentLeft, int coins)
    {
        using var game = new GameRun();
        SavedData.Init();
        SavedData.SetInt("coins", coins);
        var player = SavedData.player_id;
        game.App.Dispose();
        // The star removes each file whose name begins with saved_data, so the values must then
        // come back from somewhere else.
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

    [Fact]
    public void A_burst_of_changes_is_saved_once_a_second_after_the_first()
    {
        using var game = new GameRun();
        SavedData.Init();
        // Waits until the writes begun by Init are done, or they could change the file after it
        // was read for comparison.
        game.App.Files.Finish(TimeSpan.FromSeconds(5));
        var file = Path.Combine(game.Folder, "saved_data.json");
        var before = File.ReadAllText(file);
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
        // Steps 1 to 58 write nothing, and the three that follow bring the save. It holds 57, the
        // last value set, so the later changes neither delayed the write nor were lost.
        Assert.Contains("\"57\"", File.ReadAllText(file));
    }
}
