/*
 * Plays a tester who uses the console's tabs for saved states, on the machine and online. Elements
 * are found by their path in the tab and results are read from the texts on the screen, so
 * renaming an object or rewording a message breaks these tests. Save and Names serve the local
 * tab; the online test puts a LocalServer in the service's place and changes its answers between
 * steps.
 */
using Lumoria;
using Lumoria.Utils.Debug;

namespace Zindlewood.Game.Tests;

public class SavedDataTabTests
{
    const string Tab = "Tab-Saved Data";

    /// <summary>
    /// The field is emptied first, so the name stands alone whatever was in it. No button is
    /// pressed afterwards: filling in the name also confirms it, if it can be confirmed.
    /// </summary>
    static void Save(ConsoleRun game, string name)
    {
        game.Tap(Tab + "/Tools/Save");
        game.Find(Tab + "/Naming").GetInChildren<InputField>()!.SetText("");
        game.Fill(Tab + "/Naming/Card/Name", name);
    }

    static IEnumerable<string> Names(ConsoleRun game) => game.Find(Tab + "/Window/List/Snapshots").Children.Select(static row => row.Name);

    [Fact]
    public void A_tester_saves_plays_on_and_goes_back()
    {
        using var game = new ConsoleRun();
        // The blanks around the first name must be gone in the list, which starts with the newest.
        game.OpenTab("Saved Data");
        SavedData.SetString("place", "before");
        Save(game, "  one ");
        SavedData.SetString("place", "after");
        game.Run(1);
        Save(game, "two");
        Assert.Equal(["two", "one"], Names(game));
        game.Tap(Tab + "/Tools/SortByOrder");
        game.Tap("Options/ASC");
        Assert.Equal(["one", "two"], Names(game));

        // A name already taken leads to a question instead of a second entry, and cancelling that
        // or a deletion has to leave both snapshots in place.
        Save(game, "one");
        Assert.Contains("Replace 'one' snapshot?", game.Texts("Saved Data"));
        game.Tap(Tab + "/Question/Card/Row/Cancel");
        game.Tap("two/Delete");
        game.Tap(Tab + "/Question/Card/Row/Cancel");
        Assert.Equal(["one", "two"], Names(game));
        game.Tap("two/Delete");
        Assert.Contains("Delete 'two' snapshot?", game.Texts("Saved Data"));
        game.Tap(Tab + "/Question/Card/Row/OK");
        Assert.Equal(["one"], Names(game));
        Assert.Contains("Deleted 'two' snapshot", game.Texts("Saved Data"));

        // Loading replaces the whole app, so the old one is kept to notice the change. The stored
        // value can be checked only once the new app has started.
        var app = game.App;
        game.Tap("one/Load");
        Assert.Contains("Loaded 'one'", game.Texts("Saved Data"));
        game.RunUntil(() => game.App != app);
        game.Start();
        Assert.Equal("before", SavedData.GetString("place"));
        // The state was saved with the console open.
        Assert.True(DebugConsole.console_open);
    }

    [Fact]
    public void Only_a_name_for_a_folder_can_be_confirmed()
    {
        using var game = new ConsoleRun();
        game.OpenTab("Saved Data");
        foreach (var name in (string[])["a/b", "a\\b", "   ", ".."])
        {
            Save(game, name);
            Assert.False(game.Find(Tab + "/Naming/Card/Row/Save").Get<ToolButton>()!.Interactable);
            // Blanks alone disable the button without a message, as nothing has been entered yet;
            // the other names also get the reason.
            Assert.Equal(name.Trim() != "", game.Texts("Saved Data").Contains("No folder can have this name"));
            game.Tap(Tab + "/Naming/Card/Row/Cancel");
        }
        Assert.Empty(Names(game));
    }

    [Fact]
    public void Whoever_is_logged_out_can_log_in_again()
    {
        const string Online = "Tab-Online Data", Login = Online + "/Login/Card/";
        using var server = new LocalServer();
        using var game = new ConsoleRun();
        game.Restart();
        // Set between Restart and Start, so that whatever the start brings up already finds the
        // local server.
        BaseSettings.SnapshotService = server.Address;
        game.Start();
        game.Tap("Header/Tabs");
        game.OpenTab("Online Data");
        game.Expect("Failed communicating with server");
        // An answer that is not JSON must end the attempt with a message instead of leaving the
        // form waiting.
        server.Answer("saved_data_manager/login", 200, "<html>");
        game.Fill(Login + "Name", "Zoë");
        game.Type("secret");
        game.WaitFor(() => !game.Texts("Online Data").Contains("Authenticating..."));
        Assert.Contains("Failed communicating with server.", game.Texts("Online Data"));
        game.Tap("Button-Saved Data");
        game.OpenTab("Online Data");

        server.Answer("saved_data_manager/login", 200, """{"status":"success","SID":"a"}""");
        server.Answer("saved_data_manager/get", 200, """{"status":"success","files":[{"creation_date":"2031-05-14","name":"shared","url":""}]}""");
        LogIn();
        Assert.Contains("2031-05-14 00:00:00 shared", game.Texts("Online Data"));
        Assert.DoesNotContain("Failed communicating with server.", game.Texts("Online Data"));

        // A session that has run out brings the login form back. The next answer has no list of
        // files, which must be enough to log in.
        server.Answer("saved_data_manager/get", 200, """{"status":"unauthenticated"}""");
        game.Tap(Online + "/Tools/Refresh");
        game.WaitFor(() => game.Find(Online + "/Login").IsActive);
        Assert.Contains("Not authenticated", game.Texts("Online Data"));
        server.Answer("saved_data_manager/get", 200, """{"status":"success"}""");
        LogIn();

        void LogIn()
        {
            game.Fill(Login + "Name", "Zoë");
            game.Type("secret");
            // Checked while the form is still open, since the typed password would be gone from
            // the screen afterwards in either case.
            Assert.DoesNotContain(game.Texts("Online Data"), static text => text.Contains("secret"));
            game.WaitFor(() => !game.Find(Online + "/Login").IsActive);
        }
    }
}
