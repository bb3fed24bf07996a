/*
 * Checks how the debug console is reached, opened, closed and extended. A ConsoleRun starts a game
 * with the console open or closed; seven taps at the edge bring up the command line, and a typed
 * line is either a code or a command. DebugConsole holds its instance, its open state, and its
 * keys, tabs and commands in static members, which the tests read next to what is on the screen.
 * Tabs and commands can be added while the game runs, and their effect is looked at a frame later.
 * The last tests go through the controls of the tabs and measure the room they get.
 */
using System.Numerics;
using System.Security.Cryptography;
using Lumoria;
using Lumoria.Base.Samples;
using Lumoria.Utils.Debug;
using Zindle;
using LogEntry = Lumoria.Utils.Debug.LogEntry;

namespace Zindlewood.Game.Tests;

public class ConsoleTests
{
    [Fact]
    public void Without_a_key_there_is_no_console()
    {
        // A plain GameRun sets up no key, in contrast to ConsoleRun, and without one the scene
        // makes no console.
        using var game = new GameRun();
        game.App.Scenes.Load(0);
        game.Frames(3);
        Assert.Null(DebugConsole.instance);
    }

    [Fact]
    public void Seven_taps_in_a_row_bring_up_the_command_line_for_a_while()
    {
        using var game = new ConsoleRun(isOpen: false);
        // The tap in the middle of the screen starts the count anew. Six and six taps therefore
        // don't add up, and one more after the second six makes seven.
        game.TapEdge(6);
        game.Tap(new Vector2(640, 300));
        game.TapEdge(6);
        Assert.False(ConsoleRun.IsAsking);
        game.TapEdge(1);
        Assert.True(ConsoleRun.IsAsking);
        // The command line goes away by itself: it is still there after 14.5 seconds and gone
        // after 15.5.
        game.Run(14.5f);
        Assert.True(ConsoleRun.IsAsking);
        game.Run(1);
        Assert.False(ConsoleRun.IsAsking);
    }

    /// <summary>
    /// The line must be the code and nothing else. A refused line also takes the command line away,
    /// so both values are the same in each case.
    /// </summary>
    [Theory]
    [InlineData(ConsoleRun.Code, true)]
    [InlineData(ConsoleRun.Code + " please", false)]
    [InlineData("Open sesame", false)]
    [InlineData("help", false)]
    [InlineData("", false)]
    public void Only_the_code_opens_it(string line, bool opens)
    {
        using var game = new ConsoleRun(isOpen: false);
        game.TapEdge(7);
        game.Type(line);
        Assert.Equal((opens, opens), (DebugConsole.console_open, ConsoleRun.IsAsking));
    }

    [Fact]
    public void Up_to_five_codes_open_it()
    {
        using var game = new ConsoleRun(isOpen: false);
        // A key is the SHA-512 hash of the typed line in lowercase hex. One key is there already,
        // so "a" to "d" fill the five places and "e" is turned away with the one message.
        for (var i = 0; i < 5; i++)
            DebugConsole.AddHashKey(Convert.ToHexStringLower(SHA512.HashData([(byte)('a' + i)])));
        Assert.Single(game.Log, static entry => entry.Text == "Can`t add more than 5 hashKeys");
        game.TapEdge(7);
        game.Type("e");
        Assert.False(DebugConsole.console_open);
        // The refused "e" has closed the command line, so it takes another seven taps to bring it
        // back.
        game.TapEdge(7);
        game.Type("d");
        Assert.True(DebugConsole.console_open);
    }

    [Fact]
    public void An_open_console_points_at_places_that_can_have_no_ad()
    {
        using var game = new ConsoleRun(isOpen: false);
        game.Expect("App config does not contain any enabled ads for 'start' keyword");
        game.RunUntil(static () => AdServices.ad_services_initialized);
        // With its ads disabled and the list of unique ads emptied, nothing is left that the place
        // called start could show.
        AppConfig.ads.Find(static place => place.keyword == "start")!.ad.ForEach(static ad => ad.enabled = false);
        AdServices.unique_ads.Clear();
        Assert.False(IsNoticed());
        game.Open();
        Assert.True(IsNoticed());
        DebugConsole.instance!.Close();
        Assert.False(IsNoticed());

        bool IsNoticed()
        {
            // A timeout below zero keeps the waiting time out of it, so that the refusal comes
            // from the missing ads. Asking is also what makes the notice appear, so this helper
            // asks anew at each call.
            AdServices.forced_ads_timeout = -1;
            Assert.False(AdServices.CanShowAd(AdLocation.KEYWORD_START));
            return game.App.World.FindFirst<DebugErrorText>() is not null;
        }
    }

    [Fact]
    public void Packages_bring_and_take_their_tabs_and_commands()
    {
        using var game = new ConsoleRun();
        game.App.World.Create("Sample").Add(new CustomTabsAndCommands { tab = new StatsTab() });
        game.Frames(1);
        game.OpenTab("TAB_NAME");
        var tab = game.Find("Tab-TAB_NAME");
        Assert.True(tab.IsActive);
        // The command is given without the argument it wants and answers with a hint, which proves
        // that it was reached.
        game.Command("cmd_name");
        Assert.Contains(game.Log, static entry => entry.Text == "This command uses 1 argument");
        DebugConsole.RemoveTab("TAB_NAME");
        DebugConsole.RemoveTab("Yours");
        // The page and its button are looked for one frame after the removal, when both have to be
        // gone.
        game.Frames(1);
        Assert.True(tab.IsGone);
        Assert.Null(game.App.World.Find("Button-TAB_NAME"));
    }

    [Fact]
    public void A_closed_console_makes_no_garbage()
    {
        using var game = new ConsoleRun(isOpen: false);
        var console = game.Find("Debug console");
        // The parts are collected before the measurement, because gathering them would itself
        // allocate.
        var parts = console.GetAllInChildren<IUpdate>();
        // Twenty seconds of play let work that is done just once, such as filling caches, happen
        // before memory is counted.
        game.Run(20);
        Assert.Equal(0, Allocations.Of(() =>
        {
            foreach (var part in parts)
                part.Update();
        }));
    }

    [Fact]
    public void The_code_is_neither_shown_nor_logged()
    {
        using var game = new ConsoleRun(isOpen: false);
        game.TapEdge(7);
        // The signs are typed without Enter, so the code is still in the field while the labels
        // are searched. Three of its signs in a label are enough to fail, which also catches a
        // code shown in part.
        foreach (var sign in ConsoleRun.Code)
            game.App.Keys.Type($"{sign}");
        game.Frames(2);
        Assert.DoesNotContain(game.App.World.FindAll<Label>(), static label => label.Text.Contains(ConsoleRun.Code[..3]));
        game.App.Keys.Press(KeyName.Enter);
        game.Frames(2);
        // The entry is searched as a whole and not just its Text, so the code can't hide in
        // another part that is printed with it.
        Assert.DoesNotContain(game.Log, static entry => $"{entry}".Contains(ConsoleRun.Code));
    }

    [Fact]
    public void It_stays_open_over_the_end_of_the_game_until_it_is_closed()
    {
        using var game = new ConsoleRun();
        // The open state outlives a restart, and so does the closed one, which the second restart
        // below checks.
        game.Restart();
        game.Start();
        Assert.True(DebugConsole.console_open && ConsoleRun.IsAsking);
        game.Command("close");
        Assert.False(DebugConsole.console_open || ConsoleRun.IsAsking);
        game.Restart();
        game.Start();
        Assert.False(DebugConsole.console_open || ConsoleRun.IsAsking);
    }

    [Fact]
    public void The_first_word_of_a_line_is_the_command()
    {
        using var game = new ConsoleRun();
        var heard = new List<string>();
        DebugConsole.AddCommand("dance", "Old", heard.Add);
        DebugConsole.AddCommand("sing", "Sings", heard.Add);
        // The second "dance" replaces the first in its place: its handler runs once, its
        // description is the new one, and it is still listed before "sing".
        DebugConsole.AddCommand("dance", "Dances", heard.Add);
        game.Command("dance on the table");
        // The first word picks the command, but the handler receives the whole line. In the same
        // way "help me" below runs help.
        Assert.Equal(["dance on the table"], heard);

        game.Command("jump");
        game.Command("help me");
        Assert.Contains(game.Texts("Logs"), static text => text.Contains("'dance' - Dances"));
        var rows = LogEntry.instances.Select(static row => row.full_text).ToArray();
        Assert.Contains("Command 'jump' not found, use 'help' to get all commands", rows);
        // The console's own commands come first in the list, then the added ones in the order they
        // were first added.
        var list = Assert.Single(rows, static row => row.StartsWith("List of all available commands:\n'performance' - "));
        Assert.Contains("\n'close' - Closes console\n'help' - List of all commands\n", list);
        Assert.EndsWith("\n'dance' - Dances\n'sing' - Sings", list);
    }

    [Fact]
    public void Some_commands_work_without_the_code()
    {
        using var game = new ConsoleRun(isOpen: false);
        game.TapEdge(7);
        // This command runs while the console is locked and doesn't unlock it. Unlike a refused
        // line, it leaves the command line up.
        game.Type("performance");
        Assert.True(game.Find("PerformanceWindow").IsActive);
        Assert.True(ConsoleRun.IsAsking && !DebugConsole.console_open);
    }

    [Fact]
    public void Who_types_a_command_plays_no_game_with_the_keys()
    {
        using var game = new ConsoleRun();
        var played = 0;
        // This listener stands for a game that plays with the keys. The command line has to take
        // the typed signs before they get here.
        game.App.Keys.Typed.Add(_ => played++);
        game.Command("add");
        Assert.Equal(0, played);
    }

    [Theory]
    [InlineData(nameof(Scenes.Home), 1280, 720)]
    [InlineData(nameof(Scenes.Intro), 2560, 1440)]
    public void Every_control_of_every_tab_can_be_pressed(string scene, int width, int height)
    {
        using var game = new ConsoleRun(width: width, height: height);
        game.Open(scene);
        game.App.Time.Scale = 1;
        foreach (var button in game.App.World.FindAll<ConsoleButton>())
        {
            // This tab's buttons let the game begin anew, so it has tests of its own.
            if (button.buttonName == "Saved Data")
                continue;
            game.OpenTab(button.buttonName);
            var page = game.Find("Tab-" + button.buttonName).Need<ConsolePage>();
            foreach (var tool in page.Tools.GetAllInChildren<ToolButton>())
                Press(tool);
            // A list can be longer than its window. A tool scrolled out of sight is left out,
            // since a tap at its place would hit something else.
            foreach (var tool in page.List.GetAllInChildren<ToolButton>())
                if (page.Scroll.Owner.Rect.Contains(new(tool.Place.Position.X, tool.Place.Position.Y)))
                    Press(tool);
        }

        void Press(ToolButton tool)
        {
            // The tools were gathered before the first tap, so an earlier one may have removed or
            // locked this one.
            if (tool is not { IsRunning: true, Interactable: true })
                return;
            game.Tap(tool.Owner);
            game.Frames(2);
            // Some tools open a dialog, which would lie over the next one.
            foreach (var dialog in game.App.World.FindAll<ConsoleDialog>())
                dialog.Owner.SetActive(false);
        }
    }

    [Fact]
    public void Its_tabs_leave_room_for_the_header_and_the_command_line()
    {
        using var game = new ConsoleRun(width: 1000, height: 1000);
        game.OpenTab("Logs");
        var canvas = Canvas.Of(game.Find("Tab-Logs"))!.Owner.Rect.Size;
        Assert.Equal(canvas.Y - 96 - 50, game.Find("Tab-Logs").Rect.Size.Y, .1f);
    }
}
