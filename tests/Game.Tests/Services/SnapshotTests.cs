/*
 * Checks how whole saved states are kept, loaded, replaced and removed, both in a local folder and
 * through a service that a LocalServer plays. The calls go to the static GameSnapshotController,
 * which tells its outcome through signals; Hear gathers these in one list that the tests compare
 * in order. A successful load or reset starts the game anew, so WaitForNewGame follows it, and
 * SavedData.Init comes before values of the new state are read. The remaining tests damage files,
 * kill a process or send bad answers, and then look whether the old state is still there.
 */
using System.Diagnostics;
using System.IO.Compression;
using Lumoria;
using Lumoria.SavedDataManager;
using Zindle;
using static Lumoria.SavedDataManager.GameSnapshotController;

namespace Zindlewood.Game.Tests;

public class SnapshotTests
{
    static GameSnapshot[] Snapshots => [.. Listed(SnapshotStorageType.Local)!];

    /// <summary>
    /// Returns only what the callback delivered before GetSnapshots came back. That works for local
    /// snapshots; those of the service arrive later, so the test that asks for them waits by
    /// itself.
    /// </summary>
    static IReadOnlyList<GameSnapshot>? Listed(SnapshotStorageType type)
    {
        IReadOnlyList<GameSnapshot>? found = null;
        GetSnapshots(type, snapshots => found = snapshots);
        return found;
    }

    /// <summary>
    /// Compares with the App of the moment of the call, so it has to be called before the new game
    /// replaces it; afterwards it would wait for yet another one.
    /// </summary>
    static void WaitForNewGame(GameRun game)
    {
        var app = game.App;
        game.RunUntil(() => game.App != app);
    }

    /// <summary>Collects what the snapshots' signals tell from now on, until the game begins anew.</summary>
    static List<string> Hear()
    {
        // Messages get their type in front, as in "Error: Failed to load 'x'", while the signal
        // for a missing login gives its bare text. The list goes on growing, so a test that checks
        // several steps clears it in between.
        var heard = new List<string>();
        MessageEvent.Add(message => heard.Add($"{message.type}: {message.text}"));
        NotAuthenticatedActionEvent.Add(message => heard.Add(message.text));
        FailedCommunicatingWithServerEvent.Add(() => heard.Add("no answer"));
        OnSnapshotDeletedEvent.Add(snapshot => heard.Add("deleted " + snapshot.name));
        return heard;
    }

    [Fact]
    public void A_loaded_state_is_the_whole_old_one_whatever_the_running_game_still_saves()
    {
        using var game = new HomeRun();
        game.Settle(house: 1, diamonds: 70);
        HomeRun.MoveIn(PombyType.Tiger);
        game.Open(Scenes.Home);
        SavedData.SetString("place", "before");
        CreateSnapshot("rich", SnapshotStorageType.Local);

        // From here on the state differs from "rich" in two ways: values are overwritten, and
        // things appear that "rich" never had, namely the jungle's file and the key "later".
        // Loading must take the second kind away too, which copying over the old files alone would
        // not do.
        GameData.GetWalletData().diamondCount = 3;
        GameData.SaveWallet();
        GameData.ResetHome();
        GameData.SaveHomeIsland();
        GameData.SaveIsland(Island.Jungle);
        SavedData.SetString("place", "after");
        SavedData.SetString("later", "yes");
        CreateSnapshot("poor", SnapshotStorageType.Local);
        Load(Snapshots.Single(snapshot => snapshot.name == "rich"));
        WaitForNewGame(game);

        Assert.Equal((70, ResidentStatus.GROWN), (game.Diamonds, HomeRun.StageOf(PombyType.Tiger)));
        SavedData.Init();
        Assert.Equal(("before", null), (SavedData.GetString("place"), SavedData.GetString("later")));
        Assert.Empty(Directory.GetFiles(game.Folder, "*Jungle*"));
        // The snapshots are not part of the state, so loading one leaves both in place, and so
        // does the reset below.
        Assert.Equal(["poor", "rich"], Snapshots.Select(snapshot => snapshot.name).Order());

        game.Open(Scenes.Home);
        ResetSavedData();
        WaitForNewGame(game);
        Assert.False(HomeRun.StageOf(PombyType.Tiger) == ResidentStatus.GROWN);
        Assert.Equal(2, Snapshots.Length);
    }

    [Fact]
    public async Task A_game_killed_while_loading_has_the_whole_new_state_or_the_old_one()
    {
        // Makes 50 kills in all. The players can run side by side because each has a folder of its
        // own.
        const int Players = 5, Kills = 10;
        await Task.WhenAll(Enumerable.Range(0, Players).Select(player => Task.Run(() => KillAgainAndAgain(player, Kills))));
    }

    static void KillAgainAndAgain(int player, int kills)
    {
        var folder = Directory.CreateTempSubdirectory("zindlewood-").FullName;
        // The folder starts with state "a" in play and with "a" and "b" as snapshots for the
        // process to switch between.
        StateExchanger.Write(folder, "a");
        foreach (var state in (string[])["a", "b"])
            StateExchanger.Write(Path.Combine(folder, "game_snapshots", state), state);
        // The player's number is the seed, so the drawn counts and pauses repeat from run to run,
        // though the exact point of a kill does not.
        var moments = new SeededRandom(player);
        for (var kill = 0; kill < kills; kill++)
        {
            // Each pass starts a new process on the same folder, so it has to cope with whatever
            // the previous kill left there.
            using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(StateExchanger).Assembly.Location, "exchange-states", folder]) { RedirectStandardOutput = true })!;
            // Waiting for some lines makes sure that the process is up and at work before it is
            // killed; the short pause then moves the kill to a varying point of its work.
            for (var loads = moments.Range(1, 10); loads > 0; loads--)
                Assert.DoesNotContain("broken", game.StandardOutput.ReadLine()!);
            Thread.Sleep(moments.Range(0, 20));
            game.Kill();
            // Reads what the process had still written before its end, so that no report of a
            // broken state is missed.
            Assert.DoesNotContain("broken", game.StandardOutput.ReadToEnd());
        }
        // Only reached when all passes went well; after a failed check the folder stays.
        Directory.Delete(folder, true);
    }

    [Fact]
    public void What_cannot_be_copied_leaves_the_old_state_and_the_old_snapshot()
    {
        using var game = new ServicesRun();
        SavedData.SetString("place", "before");
        CreateSnapshot("kept", SnapshotStorageType.Local);
        var kept = Snapshots.Single();
        var heard = Hear();

        game.Expect("Failed creating snapshot 'kept'", "Failed to load 'kept'");
        // A file that is held open can't be copied, so the snapshot fails as it would on a full disk.
        using (File.Open(Path.Combine(game.Folder, "held"), FileMode.Create, FileAccess.Write, FileShare.None))
            CreateSnapshot("kept", SnapshotStorageType.Local);
        // The state now differs from the snapshot, so a load that got through in spite of the held
        // file would show as "before".
        SavedData.SetString("place", "after");
        using (File.Open(Path.Combine(kept.path, "preferences.json"), FileMode.Open, FileAccess.Write, FileShare.None))
            Load(kept);
        game.Frames(1);
        Assert.Equal(["Error: Failed creating snapshot. Check console for details.", "Error: Failed to load 'kept'"], heard);
        Assert.Equal("after", SavedData.GetString("place"));
        // Records are compared by value, so the date must be the old one as well as the name and
        // path.
        Assert.Equal([kept], Snapshots);

        // With the file released, the same snapshot loads, which shows that the failed attempts
        // did it no harm.
        Load(kept);
        WaitForNewGame(game);
        SavedData.Init();
        Assert.Equal("before", SavedData.GetString("place"));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("saved_data.json")]
    [InlineData("HomeIslandData_saved.json")]
    [InlineData("CharacterWalletData_saved")]
    public void A_state_that_cannot_be_read_does_not_replace_the_one_that_is_played(string? damaged)
    {
        // Wallet and home are saved first so that the snapshot contains the files that the cases
        // name. The case null stands for a snapshot folder with nothing in it.
        using var game = new ServicesRun();
        GameData.SaveWallet();
        GameData.SaveHomeIsland();
        SavedData.SetString("place", "here");
        var state = Path.Combine(game.Folder, "game_snapshots", "broken");
        if (damaged is null)
            Directory.CreateDirectory(state);
        else
        {
            // The snapshot starts out whole. Then one file is cut or padded to 100 bytes and a
            // single byte in it is overwritten, so the others stay readable and the load must fail
            // because of this one.
            CreateSnapshot("broken", SnapshotStorageType.Local);
            using var file = File.OpenWrite(Path.Combine(state, damaged));
            file.SetLength(100);
            // All of these files hold text at this place, and no text contains such a byte.
            file.Position = 30;
            // UTF-8 has no such byte. The file is closed at the end of this block, before Load
            // needs it.
            file.WriteByte(0xff);
        }
        // Listening starts after the snapshot was made, so the list holds only what the load
        // tells.
        var heard = Hear();

        game.Expect("Failed to load 'broken'");
        Load(Snapshots.Single());
        game.Frames(1);
        Assert.Equal(["Error: Failed to load 'broken'"], heard);
        SavedData.Init();
        Assert.Equal("here", SavedData.GetString("place"));
    }

    [Fact]
    public void A_kill_in_the_middle_of_replacing_a_snapshot_leaves_the_old_one()
    {
        // Lays out by hand what a kill leaves between two steps: the old snapshot "mine" is
        // already moved aside into "replaced", and the new one is not yet in its place.
        using var game = new GameRun();
        var workshop = Path.Combine(game.Folder, "game_snapshots.unfinished");
        Directory.CreateDirectory(Path.Combine(game.Folder, "game_snapshots"));
        Directory.CreateDirectory(Path.Combine(workshop, "replaced", "mine"));
        Directory.CreateDirectory(Path.Combine(workshop, "new"));
        // No other method of the controller is called here, so listing the snapshots is what
        // brings "mine" back and clears the workshop away.
        Assert.Equal("mine", Snapshots.Single().name);
        Assert.False(Directory.Exists(workshop));
    }

    [Theory]
    [InlineData("")]
    [InlineData(".")]
    [InlineData("..")]
    [InlineData("a/b")]
    [InlineData("a\\b")]
    public void No_name_leads_out_of_the_folder_of_snapshots(string name)
    {
        // Joined to the folder of snapshots, "" and "." give that folder itself and ".." gives the
        // game's folder, so removing such a snapshot would take far more than one state with it.
        using var game = new GameRun();
        SavedData.Init();
        game.Expect("Failed removing snapshot directory");
        CreateSnapshot("good", SnapshotStorageType.Local);
        CreateSnapshot(name, SnapshotStorageType.Local);
        // This snapshot is put together by hand, because the list would not offer one with such a
        // name. That tests removal apart from creation.
        RemoveSnapshot(new(SnapshotStorageType.Local, default, name, Path.Combine(game.Folder, "game_snapshots", name)));
        Assert.Equal("good", Snapshots.Single().name);

        RemoveSnapshot(Snapshots.Single());
        Assert.Empty(Snapshots);
    }

    [Fact]
    public void Testers_share_states_through_the_service()
    {
        using var server = new LocalServer();
        using var game = new ServicesRun();
        BaseSettings.SnapshotService = server.Address;
        LogIn(game, server);
        var heard = Hear();
        SavedData.SetString("place", "before");
        GameData.SaveWallet();
        // The text of this log names the game's folder. The uploaded archive is searched for that
        // name below, so the log must not get into it as it stands.
        File.WriteAllText(Path.Combine(game.Folder, $"_{SystemUtils.GetBundleID()}_09-30_logs.txt"), $"Logs were saved in: {game.Folder}");
        server.Answer("saved_data_manager/upload", 200, """{"status":"success"}""");
        CreateSnapshot("Zoë", SnapshotStorageType.Online);
        game.WaitFor(() => heard.Count == 2);
        Assert.Equal(["Info: Creating 'Zoë' snapshot...", "Success: Successfully uploaded game snapshot to server."], heard);
        // The session text "id=1=" from the login stands unchanged at the front of the query.
        Assert.Contains(server.Asked, static asked => asked.StartsWith($"POST /saved_data_manager/upload?id=1=&bundle_id={SystemUtils.GetBundleID()} "));
        Assert.Contains(server.Asked, static asked => asked.Contains("form-data; name=\"Zoë\"; filename=\"Zoë.zip\""));
        Assert.Empty(Snapshots);
        // What was uploaded is later served as the download, so the test covers the whole way
        // there and back.
        var archive = FileIn(server.LastBody);
        Assert.Empty(FilesWith(Path.GetFileName(game.Folder), archive));

        var listing = $$"""{"status":"success","files":[{"creation_date":"2031-05-14 09:30:00","name":"Zoë","url":"{{server.Address}}file?of=me"}]}""";
        server.Answer("saved_data_manager/get", 200, listing);
        GameSnapshot? shared = null;
        GetSnapshots(SnapshotStorageType.Online, found => shared = found.Single());
        game.WaitFor(() => shared is not null);
        Assert.Equal(new(SnapshotStorageType.Online, new(2031, 5, 14, 9, 30, 0), "Zoë", server.Address + "file?of=me"), shared);

        // Changed after the upload, so "before" can only come from the archive.
        SavedData.SetString("place", "after");
        server.Answer("file", archive, "application/zip");
        Load(shared!);
        game.WaitFor(() => heard.Contains("Success: Loaded 'Zoë' snapshot"));
        WaitForNewGame(game);
        SavedData.Init();
        Assert.Equal("before", SavedData.GetString("place"));
    }

    /// <summary>
    /// Checks the reported status and the token together, as a token may exist only after a
    /// success. The expected status can differ from the one sent: a success whose SID is
    /// "id=1&amp;file=x" must end as "failed", since that text would add a parameter to later
    /// queries.
    /// </summary>
    static void LogIn(GameRun game, LocalServer server, string answer = """{"status":"success","SID":"id=1="}""", string status = "success")
    {
        LoginResponse? login = null;
        server.Answer("saved_data_manager/login", 200, answer);
        Authenticate("Zoë", "a b", found => login = found);
        game.WaitFor(() => login is not null);
        Assert.Equal((status, status == "success"), (login!.status, HasSessionToken()));
    }

    // The content of the form's only part: what lies between its headers and the line that ends it.
    static byte[] FileIn(byte[] form)
    {
        // The four added bytes are the blank line itself: if it begins at 120, the content begins
        // at 124. The end is searched from the back because the content may contain the same bytes
        // by chance.
        var start = form.AsSpan().IndexOf("\r\n\r\n"u8) + 4;
        return form[start..form.AsSpan().LastIndexOf("\r\n--"u8)];
    }

    [Fact]
    public void Nothing_that_the_service_may_send_harms_the_state()
    {
        using var server = new LocalServer();
        using var game = new ServicesRun();
        game.Expect("a session that can't be used", "Failed communicating", "Failed to load", "ZipUtils::Extract", "Failed creating online snapshot 'x'");
        var heard = Hear();
        BaseSettings.SnapshotService = "http://example.org";
        Assert.False(HasService);
        BaseSettings.SnapshotService = server.Address;
        // Without a login the request must not even leave the game, hence the check that the
        // server was asked nothing.
        CreateSnapshot("early", SnapshotStorageType.Online);
        Assert.Equal(["Not authenticated"], heard);
        Assert.Empty(server.Asked);
        LogIn(game, server, """{"status":"success","SID":"id=1&file=x"}""", "failed");
        LogIn(game, server, """{"status":"failed","SID":"id=1"}""", "failed");
        LogIn(game, server);

        // One address serves all cases, and only its answer changes. The second case has a sound
        // archive but a type with an addition, which is refused. In the fifth an entry's name
        // leads out of the folder, and in the sixth 300 << 20 bytes, 314,572,800 zeros, pack into
        // a small download. The refused login stands last because it ends the session that the
        // others need.
        var snapshot = new GameSnapshot(SnapshotStorageType.Online, default, "x", server.Address + "file");
        (byte[] Body, string Type, string Heard)[] answers =
        [
            ("""{"status":"failed"}"""u8.ToArray(), "application/json", "Error: Server failed to return a snapshot."),
            (Archive("a", 1), "application/zip; charset=utf-8", "Error: Unknown content-type for received file."),
            ([], "application/zip", "Warning: Server returned an empty file"),
            ("no archive"u8.ToArray(), "application/zip", "Error: Failed to load 'x'"),
            (Archive("../a", 1), "application/zip", "Error: Failed to load 'x'"),
            (Archive("a", 300 << 20), "application/zip", "Error: Failed to load 'x'"),
            ("""{"status":"unauthenticated"}"""u8.ToArray(), "application/json", "Not authenticated"),
        ];
        foreach (var (body, type, expected) in answers)
        {
            heard.Clear();
            server.Answer("file", body, type);
            Load(snapshot);
            // Two signals make a finished case: the notice that loading began and its outcome.
            game.WaitFor(() => heard.Count == 2);
            Assert.Equal(["Info: Loading 'x' snapshot...", expected], heard);
        }
        Assert.False(HasSessionToken());

        // The last case dropped the token, so the next requests need a new login.
        LogIn(game, server);
        heard.Clear();
        server.Answer("saved_data_manager/upload", 200, "<html>");
        CreateSnapshot("x", SnapshotStorageType.Online);
        game.WaitFor(() => heard.Count == 2);
        Assert.Equal("Error: Failed creating snapshot. Check console for details.", heard[1]);
        heard.Clear();
        // Unlike the answer to the upload, this is valid JSON, but an array where an object with a
        // status belongs.
        server.Answer("saved_data_manager/delete", 200, "[]");
        RemoveSnapshot(snapshot);
        game.WaitFor(() => heard.Count == 2);
        Assert.Equal("no answer", heard[1]);

        heard.Clear();
        Load(snapshot with { path = "http://example.org/file" });
        game.WaitFor(() => heard.Count == 2);
        Assert.Equal("no answer", heard[1]);
        // None of the failed loads may leave a folder behind from its attempt to exchange the
        // states.
        Assert.Empty(Directory.GetDirectories(game.Folder, "*exchange*"));
    }

    static string[] FilesWith(string words, byte[] archive)
    {
        using var zip = new ZipArchive(new MemoryStream(archive));
        return [.. zip.Entries.Where(entry => new StreamReader(entry.Open()).ReadToEnd().Contains(words)).Select(entry => entry.Name)];
    }

    /// <summary>
    /// Fills the entry with zeros in blocks of at most 1 MiB, so 300 MiB take 300 writes of one
    /// small array. A greater length that is no multiple of 1 MiB is rounded up to whole blocks.
    /// </summary>
    static byte[] Archive(string name, int length)
    {
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
        using (var file = archive.CreateEntry(name).Open())
            for (var block = new byte[Math.Min(length, 1 << 20)]; length > 0; length -= block.Length)
                file.Write(block);
        // The archive writes its directory of entries when it is disposed, so the bytes are
        // complete only after the inner blocks; ToArray still works on the stream that this
        // closed.
        return bytes.ToArray();
    }
}
