/*
 * Drives LumoAds through a scripted INativeBridge, and LumoAdsAndroid through a class bridge that
 * records its calls. Start puts the Library into LumoAds.instance before the first frames run, so
 * that start-up already goes through it. Events then enter by Library.Tell, through the callback
 * that InitNativeBridge stored, and the outcome is read from AdRun.Ends, AdRun.Has, the analytics
 * or Library.Asked. LumoAds.instance and AdServices are static state, so tests that make an AdRun
 * hold it in a using until they end.
 */
using Lumoria;
using Lumoria.Ads;

namespace Zindlewood.Game.Tests;

public class HouseAdsTests
{
    /// <summary>A library that writes down what it is asked and answers as the test wants it to, also within the call.</summary>
    sealed class Library : INativeBridge
    {
        /// <summary>
        /// Null until InitNativeBridge has run, so Tell must not be called before the first frames.
        /// </summary>
        EventCallbackDelegate? tell;
        public List<string> Asked { get; } = [];
        public Action<string> Answer { get; set; } = _ => { };

        public void InitNativeBridge(string object_name, EventCallbackDelegate on_event) => tell = on_event;

        /// <summary>
        /// Notes the operation before answering, so it is in Asked even when Answer throws. Answer
        /// runs inside the call, so events it tells arrive before the asking code gets control
        /// back.
        /// </summary>
        public void Ask(string operation)
        {
            Asked.Add(operation);
            Answer(operation);
        }

        public void LoadPanel() => Ask("LoadPanel");
        public void ShowPanel(bool animated, AdOffset offset) => Ask($"ShowPanel {offset.x} {offset.y}");
        public void HidePanel(bool animated) => Ask("HidePanel");
        /// <summary>
        /// Only notes the operation with its arguments, as in "AddFilter cats", and does not run
        /// Answer.
        /// </summary>
        public void Call(string operation, params object[] arguments) => Asked.Add($"{operation} {string.Join(' ', arguments)}");

        /// <summary>
        /// Builds the callback name from its middle: "RewardedVideoLoaded" becomes
        /// "OnRewardedVideoLoadedCallback".
        /// </summary>
        public void Tell(string what, string? message = null) => tell!($"On{what}Callback", message);
    }

    /// <summary>
    /// Returns after the first frames, when the library has its callback and Tell can be used. The
    /// caller owns the game and has to dispose it.
    /// </summary>
    static (AdRun, Library) Start(params string[] types)
    {
        var game = new AdRun(AdService.SERVICE_LUMOADS, "", types);
        var library = new Library();
        LumoAds.instance!.lumoAds = library;
        game.Run(.1f);
        return (game, library);
    }

    /// <summary>
    /// The events in within arrive during the show call, those in later after it. A null isRewarded
    /// means that the show is refused and no end is reported. With "RewardedVideoOpened" within and
    /// completed, closed and error later, the end is a single true. Silence counts as rewarded:
    /// after 5.1 seconds if nothing opened, after 61 if it opened but never closed. An
    /// InterstitialVideoError ends a rewarded video too, while InterstitialError and PanelError
    /// leave it running.
    /// </summary>
    [Theory]
    [InlineData("video", "RewardedVideoOpened RewardedVideoCompleted RewardedVideoClosed", "", .1f, true)]
    [InlineData("video", "RewardedVideoOpened", "RewardedVideoClosed", .1f, false)]
    [InlineData("video", "RewardedVideoOpened", "RewardedVideoCompleted RewardedVideoClosed RewardedVideoError", .1f, true)]
    [InlineData("video", "RewardedVideoError", "", .1f, false)]
    [InlineData("video", "RewardedVideoOpened InterstitialVideoError", "", .1f, false)]
    [InlineData("interstitial_video", "InterstitialVideoOpened", "RewardedVideoError", .1f, false)]
    [InlineData("video", "RewardedVideoOpened InterstitialError PanelError", "RewardedVideoCompleted RewardedVideoClosed", .1f, true)]
    [InlineData("interstitial", "InterstitialOpened", "InterstitialClosed", .1f, true)]
    [InlineData("playable", "PlayableOpened", "", 61, true)]
    [InlineData("playable", "", "", 5.1f, true)]
    [InlineData("playable", "fails", "", .1f, null)]
    public void A_show_ends_once_whatever_the_library_answers_and_when(string type, string within, string later, float seconds, bool? isRewarded)
    {
        var (game, library) = Start(type);
        // A deconstruction cannot declare a using variable, so a second name takes care of the
        // disposal.
        using var _game = game;
        var name = type switch { "video" => "RewardedVideo", "interstitial_video" => "InterstitialVideo", "playable" => "Playable", _ => "Interstitial" };
        library.Tell(name + "Loaded");
        library.Answer = operation =>
        {
            // In this row any operation asked from now on throws, so TellAll is not reached and
            // the exception leaves through the library call.
            if (within == "fails")
                throw new InvalidOperationException("no picture");
            if (operation.StartsWith("Show"))
                TellAll(within);
        };
        // The exception of the "fails" row must not come out of Show; it has to turn into false.
        Assert.Equal(isRewarded is not null, game.Show(type));
        game.Run(.1f);
        TellAll(later);
        game.Run(seconds);
        // Compares the whole list, so a second end would fail the test as surely as a missing one.
        Assert.Equal(isRewarded is { } reward ? [reward] : [], game.Ends);
        // However the show went, the ads and the service must be ready for the next one.
        Assert.Equal((AdServices.STATE_ENABLED, AdService.STATE_ENABLED), (AdServices.state, AdServices.ad_services[0].state));

        void TellAll(string events)
        {
            // Without RemoveEmptyEntries an empty list of events would still give one empty name,
            // and "OnCallback" would be told.
            foreach (var what in events.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                library.Tell(what, "some reason");
        }
    }

    [Fact]
    public void The_analytics_hear_why_an_ad_did_not_come()
    {
        var (game, library) = Start("video");
        using var _game = game;
        // Listens after Start, so that the list begins with the three events below.
        var told = ToldAnalytics.Listen();
        library.Tell("RewardedVideoNoFill");
        library.Tell("RewardedVideoError", "no connection");
        library.Tell("RewardedVideoLoaded");
        // The first field is cut off before comparing. No fill gives the reason "nofill", an error
        // gives its own message, both with 1; a load that worked has no reason and -1.
        Assert.Equal(["False, nofill, 1, Tried, video", "False, no connection, 1, Tried, video", "True, , -1, Tried, video"],
            told.Select(load => string.Join(", ", load.Split(", ")[1..])));
    }

    /// <summary>
    /// InterstitialVideoCached is the one event told before the shows, yet it must make the
    /// rewarded video available as well, by way of ShowCachedRewardedVideo.
    /// </summary>
    [Fact]
    public void What_the_library_keeps_on_the_machine_is_shown_again_and_again()
    {
        var (game, library) = Start("video", "interstitial_video");
        using var _game = game;
        library.Tell("InterstitialVideoCached");
        // The video closes within its own show call. Other operations that run Answer cause a log
        // message, which must not disturb the show.
        library.Answer = operation => library.Tell(operation == "ShowCachedRewardedVideo" ? "RewardedVideoClosed" : "LoggedNativeMessage");
        for (var show = 0; show < 2; show++)
        {
            Assert.True(game.Show("video"));
            game.Run(.1f);
            // Being the last entry, the show was not followed by a request to load; a cached ad
            // stays usable for the second round.
            Assert.Equal("ShowCachedRewardedVideo", library.Asked[^1]);
            Assert.True(AdRun.Has("interstitial_video"));
        }
    }

    [Fact]
    public void A_panel_comes_as_soon_as_there_is_one_and_goes_with_its_scene()
    {
        var (game, library) = Start("start_panel:panel");
        using var _game = game;
        var menu = game.App.World.Create("Menu");
        menu.Add(new PanelAdController());
        game.Run(.1f);
        // Drops what start-up asked, so that the list compared at the end holds just the show and
        // the hide.
        library.Asked.Clear();
        // Set before a panel is loaded, so the offset has to be kept until the panel is shown.
        AdServices.SetPanelAdOffset(new() { x = 3, y = -7 });
        library.Tell("PanelLoaded");
        game.Run(1);
        menu.Destroy();
        game.Run(.1f);
        // One ShowPanel in a whole second means that the panel is not shown anew in later frames.
        Assert.Equal(["ShowPanel 3 -7", "HidePanel"], library.Asked);
        Assert.Equal(AdServices.STATE_ENABLED, AdServices.state);
    }

    [Fact]
    public void Filters_wait_for_the_library_and_shows_do_not()
    {
        // Does without Start, which would run the first frames before the early calls below can be
        // made.
        using var game = new AdRun(AdService.SERVICE_LUMOADS, "", "video");
        var library = new Library();
        var house = LumoAds.instance!;
        house.lumoAds = library;
        house.ShowInterstitial();
        LumoAds.AddFilter("cats");
        var filters = LumoAds.GetFilters();
        // Nothing may reach the library before the first frames. After them the filter is passed
        // on and the task of GetFilters completes, while the early show is dropped.
        Assert.Empty(library.Asked);
        game.Run(.1f);
        Assert.Contains("AddFilter cats", library.Asked);
        Assert.DoesNotContain("ShowInterstitial", library.Asked);
        Assert.True(filters.IsCompletedSuccessfully);
    }

    [Fact]
    public void On_an_Android_system_the_library_hears_all_by_its_own_names()
    {
        using var game = new AdRun(AdService.SERVICE_LUMOADS, "", "video", "panel");
        var system = new RecordedClassBridge();
        var house = LumoAds.instance!;
        house.lumoAds = new LumoAdsAndroid(system);
        // Both calls come before the bridge is set up: Print must not throw, and the model is
        // null.
        house.Print("too", "early");
        Assert.Null(house.GetConversionModel());
        game.Run(.1f);

        var calls = system.Calls;
        // The indexes fix the order of the calls. The callbacks are registered first, and init
        // follows at index 10, so a call added in between shifts the checks below.
        Assert.Equal("com.lumoria.orvane.OrvaneBridge.getInstance(currentActivity)", calls[1]);
        Assert.Equal("getInstance.setStaticEvents(LumoAds, OnInterstitialLoadedCallback, OnInterstitialOpenedCallback, OnInterstitialClickedCallback, "
            + "OnInterstitialClosedCallback, OnInterstitialNoFillCallback, OnInterstitialErrorCallback, OnInterstitialCachedCallback)", calls[2]);
        Assert.Equal("getInstance.setVideoEvents(LumoAds, OnRewardedVideoLoadedCallback, OnRewardedVideoOpenedCallback, OnRewardedVideoClosedCallback, "
            + "OnRewardedVideoCompletedCallback, OnRewardedVideoClickedCallback, OnRewardedVideoNoFillCallback, OnRewardedVideoErrorCallback, OnRewardedVideoCachedCallback)", calls[4]);
        Assert.Equal(["getInstance.setProductionAppIdRequest(LumoAds, RequestProductionAppId)", "getInstance.setConversionModelUpdate(LumoAds, OnConversionModelUpdateCallback)",
            "getInstance.setLoggedMessageEvent(LumoAds, OnLoggedNativeMessageCallback)", "getInstance.init(getApplicationContext)", "getInstance.setDebugMode(false)"], calls[7..12]);
        Assert.Equal(["getInstance.setInstallAppTracking(true)", "getInstance.loadRewardedVideo(getApplicationContext)",
            "getInstance.loadPanel(currentActivity, getApplicationContext)"], calls[^3..]);
        // Objects such as getInstance may stay held after start-up, but no class name beginning
        // with "com." and not the player class.
        Assert.DoesNotContain(system.Held, name => name.StartsWith("com.") || name == IClassBridge.PlayerClass);

        house.ShowPanel(false);
        // Without an offset given, x and y are still written as 0 before the object is passed on.
        Assert.Equal(["com.lumoria.ads.models.AdOffset.x = 0", "com.lumoria.ads.models.AdOffset.y = 0",
            "getInstance.showPanel(currentActivity, getApplicationContext, false, com.lumoria.ads.models.AdOffset)"], calls[^3..]);
        // Sends by the object and method names registered above, so the video becomes available by
        // the same way a real callback takes.
        system.Send("LumoAds", "RequestProductionAppId", "");
        system.Send("LumoAds", "OnRewardedVideoLoadedCallback", "");
        Assert.True(AdRun.Has("video"));
    }

    /// <summary>
    /// Text that is not JSON and a missing text both give a null model instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("""{"name":"friends","levels":[{"link":"a"},{"link":"b"}]}""", 2)]
    [InlineData("no model", null)]
    [InlineData(null, null)]
    public void A_conversion_model_is_read_when_there_is_one(string? text, int? levels)
    {
        var system = new RecordedClassBridge();
        system.Answer("getConversionModelJson", text);
        INativeBridge library = new LumoAdsAndroid(system);
        // Before InitNativeBridge a call must be dropped without touching the class bridge.
        library.ShowPanel(false, new());
        Assert.Empty(system.Calls);
        library.InitNativeBridge("LumoAds", (_, _) => { });
        Assert.Equal(levels, library.GetConversionModel()?.levels.Count);
        // No answers were set for these two, and they must still give an empty text and an empty
        // array, not null.
        Assert.Equal(("", 0), (library.GetTargetAdCampaign(), library.GetFilters().Length));
    }
}
