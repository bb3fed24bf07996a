/*
 * Checks LumoTools, the door between the game and the device it runs on. Messages of the device
 * arrive as JSON with a key and a value, and LumoTools passes them on to static events that the
 * tests listen to. One test looks at the notes that games leave for each other about who sent the
 * player, another at the calls made on Android, with a recorded bridge in place of the real
 * library.
 */
using System.Reflection;
using Lumoria;
using Lumoria.Utils.Debug;

namespace Zindlewood.Game.Tests;

public class DeviceTests
{
    /// <summary>
    /// An encoded text is decoded before it is split, so %3D and %26 separate as well. A value ends
    /// at a second "=", so "a=b" gives "a". Of two equal names the first one counts, and pieces
    /// without a name or a value are passed over.
    /// </summary>
    [Theory]
    [InlineData("utm_source=store&utm_medium=organic", "Name: '', medium: 'organic', source: 'store'")]
    [InlineData("utm_source%3Dstore%26utm_campaign%3Da=b", "Name: 'a', medium: '', source: 'store'")]
    [InlineData("hello&utm_medium=first&utm_medium=second&&=", "Name: '', medium: 'first', source: ''")]
    public void The_shop_is_asked_once_where_the_player_came_from(string told, string understood)
    {
        using var game = new ServicesRun();
        var heard = new List<string>();
        LumoTools.onReceivedInstallReferer.Add(referrer => heard.Add($"{referrer}"));
        var tools = LumoTools.instance!;
        tools.RequestInstallReferer();
        tools.OnReceiveNativeEvent($$"""{"key":"receivedInstallReferer","value":"{{told}}"}""");
        tools.RequestInstallReferer();
        // The first request is answered at once with an empty referrer, the device's message
        // brings the real one, and the second request gets the stored one again.
        Assert.Equal(["Name: '', medium: '', source: ''", understood, understood], heard);
    }

    /// <summary>
    /// A message with an unknown key and text that is no such record each leave one warning. An
    /// empty message, or one without a key, is dropped silently.
    /// </summary>
    [Theory]
    [InlineData("""{"key":"receivedANR","value":"stuck"}""", "stuck", null)]
    [InlineData("""{"key":"SetValue","value":"x"}""", null, "Event not registered. Received Key = SetValue, Values = x.")]
    [InlineData("""{"value":"x"}""", null, null)]
    [InlineData("", null, null)]
    [InlineData("[7]", null, "This is no LumoToolsEventData")]
    [InlineData("nonsense", null, "This is no LumoToolsEventData")]
    public void Only_known_messages_of_the_device_are_heard(string message, string? heard, string? warning)
    {
        using var game = new ServicesRun();
        string? told = null;
        LumoTools.onReceivedANR.Add(text => told = text);
        LumoTools.instance!.OnReceiveNativeEvent(message);
        Assert.Equal(heard, told);
        var warnings = game.Log.Where(entry => entry.Level == LogLevel.Warning).Select(entry => entry.Text);
        if (warning is null)
            Assert.Empty(warnings);
        else
            Assert.StartsWith(warning, Assert.Single(warnings));
    }

    [Fact]
    public void A_computer_knows_its_memory()
    {
        using var game = new ServicesRun();
        var tools = LumoTools.instance!;
        Assert.InRange(tools.GetCurrentlyUsedMemory(), 10, tools.GetTotalAvailableMemory());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_second_door_to_the_device_leaves_the_first_one_open(bool isOnSameObject)
    {
        using var game = new ServicesRun();
        var tools = LumoTools.instance!;
        // A second LumoTools on the same object must take only itself away, while on an object of
        // its own that object goes too. The first instance stays in charge in both cases.
        var place = isOnSameObject ? tools.Owner : game.App.World.Create("Tools");
        place.Add(new LumoTools());
        game.Frames(2);
        Assert.Equal((tools, isOnSameObject), (LumoTools.instance, place.IsAlive()));
        Assert.Single(SDKDebug.activated_debug_services, SDKDebug.ServiceName.LumoTools);
    }

    [Fact]
    public void Only_the_first_run_tells_which_game_has_sent_the_player()
    {
        using var game = new GameRun();
        // This note is 73 hours old when the game starts, too old to count. Of the two fresh ones
        // for this game the earlier wins, and all three are cleared away.
        Leave("too long ago", SystemUtils.GetBundleID());
        game.SkipTime(TimeSpan.FromHours(73));
        Leave("the shelf", SystemUtils.GetBundleID());
        Leave("the shelf again", SystemUtils.GetBundleID());
        Leave("for somebody else", "another.game");
        Assert.Equal(["the shelf"], Start());
        Assert.Empty(LumoTools.instance!.GetInstallTrackerByTarget(SystemUtils.GetBundleID()));
        Assert.Equal("for somebody else", Assert.Single(LumoTools.instance!.GetInstallTrackerByTarget("another.game")).Keyword);

        // The second start isn't the first run any more, so the late note is neither reported nor
        // removed.
        game.Restart();
        Leave("late", SystemUtils.GetBundleID());
        Assert.Empty(Start());
        Assert.Single(LumoTools.instance!.GetInstallTrackerByTarget(SystemUtils.GetBundleID()));

        static void Leave(string keyword, string target) => new LumoToolsDesktop().SaveInstallTracker(new(keyword, target, ""));

        List<string> Start()
        {
            SavedData.Init();
            var listener = DispatchProxy.Create<ILumoPulseBaseListener, Listener>();
            // The listener has to be in place before LumoTools joins the world, because the
            // install is reported from there and the list is read straight after.
            LumoPulseListener.SetListener(listener);
            game.App.World.Create("Tools").Add(new LumoTools());
            return ((Listener)listener).Installs;
        }
    }

    [Fact]
    public void An_android_phone_answers_through_the_studios_library()
    {
        const string Library = "com.lumoria.tools.orvex.OrvexBridge", Listener = "com.lumoria.tools.orvex.IOrvexListener";
        using var game = new GameRun();
        var android = new RecordedClassBridge();
        // The answers are laid down before LumoTools is made, since it calls the library while it
        // joins the world. An empty value counts as missing, so GetValue returns the caller's
        // "none" below.
        android.Answer("getValue", "");
        android.Answer("getDeviceLanguage", "fr-CA");
        var tools = game.App.World.Create("Tools").Add(new LumoTools { lumoTools = new LumoToolsAndroid(android) });
        // The whole list is compared, so a call that is added, lost or moved fails the test. The
        // object's own name, Tools, is handed over as the target for events.
        Assert.Equal(
        [
            $"{Library}.getInstance(currentActivity)", "getInstance.setEventObjectName(Tools)", $"getInstance.setEventDispatcherListener({Listener})",
            "currentActivity.getApplicationContext()", "getInstance.init(currentActivity, getApplicationContext)", "getInstance.initAnrWatchdog(3000)",
            "getInstance.setPlatformName(android)", "getInstance.setProductionAppId(0)",
        ], android.Calls);
        Assert.Equal(("fr-CA", "none"), (LumoTools.GetDeviceLanguage(), tools.lumoTools.GetValue("friend", "none")));

        string? told = null;
        LumoTools.onReceivedANR.Add(text => told = text);
        android.Speak(Listener, "sendToOrvex", """{"key":"receivedANR","value":"stuck"}""");
        // The message isn't passed on within the library's call but in the next frame.
        Assert.Null(told);
        game.Frames(1);
        Assert.Equal("stuck", told);
    }

    /// <summary>
    /// DispatchProxy sends calls of the interface to Invoke, so no method has to be written out.
    /// The first argument must be an InstallTrackerData, or the cast throws.
    /// </summary>
    class Listener : DispatchProxy
    {
        public readonly List<string> Installs = [];

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            Installs.Add(((InstallTrackerData)arguments![0]!).Keyword);
            return null;
        }
    }
}
