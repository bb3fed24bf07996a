/*
 * Works the LumoAds and LumoPulse tabs of the debug console as a tester would, finding controls by
 * their path and reading the texts they show. The first test puts a Library with filters and a
 * campaign of its own behind LumoAds, so that a change made in the tab can be read back from it.
 * The second lets a local server deliver the analytics rules and checks how the tab prints them.
 * In both, what the tab needs is set up before it opens, and frames run before a changed text is
 * checked.
 */
using Lumoria;
using Lumoria.Ads;
using Lumoria.LumoPulsePackage;
using Lumoria.Utils.Debug;
using LogEntry = Lumoria.Utils.Debug.LogEntry;

namespace Zindlewood.Game.Tests;

public class PackageTabTests
{
    sealed class Library : INativeBridge
    {
        EventCallbackDelegate? tell;
        /// <summary>
        /// Starts with one entry, so the tab has something to list before a test adds its own.
        /// </summary>
        readonly List<string> filters = ["kids"];
        string campaign = "7";

        public List<string> Asked { get; } = [];

        public void InitNativeBridge(string object_name, EventCallbackDelegate on_event) => tell = on_event;
        public void Ask(string operation) => Asked.Add(operation);
        public string[] GetFilters() => [.. filters];
        public string GetTargetAdCampaign() => campaign;
        /// <summary>
        /// Takes the full callback name and, like any event, needs InitNativeBridge to have run.
        /// </summary>
        public void Tell(string callback) => tell!(callback, "");

        /// <summary>
        /// Changes what GetFilters and GetTargetAdCampaign return next, so the tab shows a change
        /// only if it reached the library.
        /// </summary>
        public void Call(string operation, params object[] arguments)
        {
            Asked.Add($"{operation} {string.Join(' ', arguments)}");
            if (operation == "AddFilter")
                filters.Add($"{arguments[0]}");
            else if (operation == "RemoveFilter")
                filters.Remove($"{arguments[0]}");
            else if (operation == "SetTargetAdCampaign")
                campaign = $"{arguments[0]}";
        }
    }

    [Fact]
    public void Testers_choose_which_of_the_studios_ads_come()
    {
        // The console stays closed until the library is in place. The configuration turns game
        // capping on and leaves campaign capping out, which is why the switches are expected on
        // and off further down.
        using var game = new ConsoleRun(isOpen: false, configuration: """
            {"info":{"country":"XX"},"settings":{"ads_enabled":true,"lumo_ads_capping_game_capping_enabled":true},
            "ad_networks":[{"ad_network_id":17,"title":"Own","settings":{"enabled":true,"allow_no_comp":true}}],
            "ads":[{"keyword":"watch_ad_button","ad":[{"ad_network_id":17,"type":"playable","enabled":true}]}]}
            """);
        var library = new Library();
        LumoAds.instance!.lumoAds = library;
        game.Open();
        // The tab button is not there at once, so frames run until it appears.
        game.RunUntil(static () => ConsoleRun.Console.GetButtonForTab("LumoAds") is not null);
        game.OpenTab("LumoAds");
        const string List = "Tab-LumoAds/Window/List/";
        Assert.Contains("Filters:\nkids", game.Texts("LumoAds"));
        Assert.Contains("Target campaign: 7", game.Texts("LumoAds"));

        // The field is still empty here, which must give the message and not a filter without a
        // name.
        game.Tap(List + "Filters/Add");
        Assert.Contains("Ad Filter cannot be empty.", game.Texts("LumoAds"));
        game.Fill(List + "Filters/Ad filter", "fruit");
        game.Tap(List + "Filters/Add");
        game.Frames(2);
        Assert.Contains("Filters:\nkids\nfruit", game.Texts("LumoAds"));
        Assert.Contains("Successfully added filter.", game.Texts("LumoAds"));
        // Nothing is filled in again, so Remove depends on "fruit" still standing in the field.
        game.Tap(List + "Filters/Remove");
        game.Fill(List + "Campaign/Campaign id", "12");
        game.Tap(List + "Campaign/Set");
        game.Frames(2);
        Assert.Contains("Filters:\nkids", game.Texts("LumoAds"));
        Assert.Contains("Target campaign: 12", game.Texts("LumoAds"));
        game.Tap(List + "Campaign/Clear");
        game.Frames(2);
        Assert.Contains("Target campaign: ", game.Texts("LumoAds"));

        // The switches begin as the configuration says.
        var tab = game.App.World.FindFirst<ContentLumoAds>()!;
        Assert.Equal((false, true), (tab.campaign_capping_toggle.IsOn, tab.game_capping_toggle.IsOn));
        // The switch was off, so one tap turns it on and True is sent.
        game.Tap(tab.campaign_capping_toggle.Owner);
        Assert.Equal("SetCampaignCappingState True", library.Asked[^1]);

        // A cached playable colours its button, and the tap must then ask for the cached one
        // instead of a normal show.
        library.Tell("OnPlayableCachedCallback");
        game.Frames(1);
        Assert.Equal(ConsoleControls.Good, tab.cached_playable_button_image.Face.Tint);
        game.Tap("Tab-LumoAds/Tools/Playable");
        Assert.Equal("ShowCachedPlayable", library.Asked[^1]);
    }

    [Fact]
    public void Testers_read_the_rules_of_the_analytics_service()
    {
        using var server = new LocalServer();
        // Two dollar signs make double braces the placeholders, since single ones belong to the
        // JSON. Events are to be tracked at the server itself.
        server.Answer("api/v1/config", 200, $$"""
            {"trackingEndpoint":"{{server.Address}}track","defaultEvents":[{"ev":"ping","en":true,"mts":0,"mp":4,"p":0.5,"pr":[{"k":"0-600","v":"60"}]}],"customEvents":[{"ev":"test","mts":-1}]}
            """);
        server.Answer("track", 200);
        // The address ends in a slash, as "track" is appended to it directly above; it is cut off
        // here.
        using var game = new ConsoleRun(analytics: server.Address.TrimEnd('/'));
        game.OpenTab("LumoPulse");
        // The rules come over HTTP, so this waits for the answer and not for a number of frames.
        game.WaitFor(static () => LumoPulseWrapper.IsInitialized);
        game.Frames(2);
        // A maximum of 0 is printed as it is, while -1 reads "infinite" below. The "test" event
        // has no "en" and therefore counts as not enabled.
        Assert.Contains("ping\nEnabled: True\nMaximum times event can be tracked: 0\nMaximum amount of additional parameters: 4\nPercentage of events tracked: 0.5\nCustom Parameters: \n  '0-600': '60'\n",
            LogEntry.instances.Select(static row => row.full_text));
        Assert.Contains(LogEntry.instances, static row => row.full_text.StartsWith("test\nEnabled: False\nMaximum times event can be tracked: infinite\n"));

        game.Tap("Tab-LumoPulse/Tools/copy");
        Assert.Equal($"{LumoPulseWrapper.UserID}", game.Clipboard);
        Assert.Contains("User ID copied", game.Texts("LumoPulse"));
        // The note about the copy gives way to the user ID again after about a second.
        game.Run(1.1f);
        Assert.Contains($"User ID: {game.Clipboard}", game.Texts("LumoPulse"));

        game.App.World.FindFirst<LumoPulseTabController>()!.percentageInputField.SetText("");
        game.Fill("Tab-LumoPulse/Tools/0 to 1", "1.7");
        // 1.7 lies above the range from 0 to 1 and is cut to 1.
        Assert.Equal(1, LumoPulseWrapper.UserPercentage);
    }
}
