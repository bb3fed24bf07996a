/*
 * Checks how the game opens web addresses: in the player's browser, in an in-app browser, or as a
 * page of its own when there is no way to the network. The first tests go through UrlOpener and
 * read the pages the run has collected. The later ones put a recording browser or class bridge in
 * place of the real one and compare its calls in order. Requests and browser events need frames
 * between them to take effect.
 */
using Lumoria;
using Lumoria.IABrowser;

namespace Zindlewood.Game.Tests;

public class WebPageTests
{
    [Fact]
    public void Pages_open_one_after_the_other_in_the_players_browser()
    {
        using var game = new ServicesRun();
        game.App.Web.HasNetwork = () => true;
        UrlOpener.Show("https://parents.example/privacy");
        // Comes in the same frame as the first request and is dropped, not queued. Three frames
        // later another page may open, but the file address and the shop address are refused.
        UrlOpener.Show("https://parents.example/too-early");
        game.Frames(3);
        UrlOpener.Show("file:///etc/passwd");
        game.Frames(3);
        UrlOpener.Show("https://parents.example/more");
        LumoURLHandler.OpenAppStore("shop://game");
        Assert.Equal(["https://parents.example/privacy", "https://parents.example/more"], game.OpenedPages.Select(page => page.AbsoluteUri));
    }

    [Theory]
    [InlineData("https://parents.example/?a=1&b=\"2\"", true)]
    [InlineData("javascript:alert(1)", false)]
    public void Without_a_network_a_page_of_the_game_leads_there_later(string address, bool opens)
    {
        using var game = new ServicesRun();
        game.App.Web.HasNetwork = () => false;
        UrlOpener.Show(address);
        if (!opens)
        {
            Assert.Empty(game.OpenedPages);
            return;
        }
        var page = File.ReadAllText(Assert.Single(game.OpenedPages).LocalPath);
        // The address is put into an HTML attribute, so the ampersand has to become an entity and
        // the quotes %22; a bare quote would end the attribute early.
        Assert.Contains("data-redirect-url=\"https://parents.example/?a=1&amp;b=%222%22\"", page);
    }

    [Fact]
    public void An_in_app_browser_shows_that_page_when_it_finds_no_way()
    {
        using var game = new ServicesRun("""{"info":{},"settings":{"allow_webview_navigation":true}}""");
        game.App.Web.HasNetwork = () => true;
        game.Run(.1f);
        var android = new RecordedClassBridge();
        LumoInAppBrowser.instance.browser = new LumoInAppBrowserAndroid(android, LumoInAppBrowser.instance);
        // Forgets what building the browser has already called, so that the list begins with the
        // page asked for.
        android.Calls.Clear();

        UrlOpener.Show("https://parents.example");
        // The two errors together lead to one closing and one turn to the local page, and the
        // three finished pages after them to a single change of the display options.
        Tell("onBrowserFinishedLoadingWithError", "https://parents.example", "net::ERR_TOO_MANY_REDIRECTS");
        Tell("onBrowserFinishedLoadingWithError", "https://parents.example", "net::ERR_NAME_NOT_RESOLVED");
        Tell("onBrowserFinishedLoading", "file:///android_asset/page");
        Tell("onBrowserFinishedLoading", "https://parents.example");
        Tell("onBrowserFinishedLoading", "https://parents.example/next");

        const string Browser = "com.lumoria.inappbrowser.orvex.OrvexBridge", Options = "com.lumoria.inappbrowser.data.DisplayOptions";
        Assert.Equal(
        [
            $"{Browser}.openURL(https://parents.example, {Options})",
            $"{Browser}.closeBrowser()",
            $"{Browser}.openURL(file:///android_asset/PrivacyPolicy/PrivacyPolicyNoWifi.html?redirectUrl=https%3A%2F%2Fparents.example, {Options})",
            $"{Browser}.setDisplayOptions({Options})",
        ], android.Calls.Where(call => call.StartsWith(Browser)));
        // The list above keeps only calls to the bridge, so the setting that comes from the
        // configuration is looked for here.
        Assert.Contains($"{Options}.navigation_enabled = true", android.Calls);

        // Speaks from a thread of its own, so the event arrives outside the game's thread. Join
        // makes sure it has arrived before the frame in which the game can act on it.
        void Tell(string method, params string[] arguments)
        {
            var thread = new Thread(() => android.Speak("com.lumoria.inappbrowser.orvex.ILumoBrowserEventListener", method, arguments));
            thread.Start();
            thread.Join();
            game.Frames(1);
        }
    }

    [Fact]
    public void A_page_lies_over_its_place_on_the_screen()
    {
        using var game = new GameRun(width: 1000, height: 2000);
        var shown = new SubviewBrowser();
        LumoInAppBrowser.instance.browser = shown;
        var canvas = game.App.World.CreateCanvasObject("Canvas");
        canvas.Add(new Canvas());
        var (lower, other) = (canvas.AddChild("Lower half"), canvas.AddChild("Other"));
        lower.Rect.Stretch();
        lower.Rect.AnchorMax = new(1, .5f);
        lower.Add(new UIWebView());
        other.Add(new UIWebView());
        // One web view is there already, so the second switches its object off as soon as it is
        // added.
        Assert.False(other.IsActive);
        game.Frames(4);
        // The numbers are margins in pixels from top, bottom, left and right. On a screen 2000
        // high, a view over the lower half leaves 1000 above it, and one over the lower quarter
        // 1500. Frames without a change add no call.
        lower.Rect.AnchorMax = new(1, .25f);
        game.Frames(4);
        lower.SetActive(false);
        Assert.Equal(["show 1000 0 0 0", "resize 1500 0 0 0", "hide"], shown.Calls);
    }

    sealed class SubviewBrowser : ILumoInAppBrowser
    {
        public readonly List<string> Calls = [];

        public void ShowSubview(int _top, int _bottom, int _left, int _right) => Calls.Add($"show {_top} {_bottom} {_left} {_right}");
        public void ResizeSubview(int _top, int _bottom, int _left, int _right) => Calls.Add($"resize {_top} {_bottom} {_left} {_right}");
        public void HideSubView(bool _clearCache) => Calls.Add("hide");
    }
}
