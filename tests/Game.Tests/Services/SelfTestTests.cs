/*
 * Opens the console's tab of self-tests and compares the text of its entries with what is expected
 * of a given set of parts. Two tests take the shipped game, once as it is and once with a local
 * server and a fuller configuration; the other two use Build and Part to give the controller a
 * list of their own. Each opens the tab and lets the game run before Results reads the entries,
 * since Results only sees what stands in the world at that moment.
 */
using System.Text.RegularExpressions;
using Lumoria;
using Lumoria.LumoPulsePackage;
using Lumoria.Utils.Debug;

namespace Zindlewood.Game.Tests;

public partial class SelfTestTests
{
    const string Tab = ContentIntegrationTest.TabName, AllPassed = "All integration tests passed";

    /// <summary>Opens the console's self-tests as if the game consisted of these parts.</summary>
    static ConsoleRun Build(params string[] parts)
    {
        var game = new ConsoleRun();
        // The controller that came with the game goes first, and a frame passes before another is
        // added. The new list is registered before the new controller exists, so it finds these
        // parts whenever it reads them.
        game.App.World.FindFirst<IntegrationTestController>()!.Destroy();
        game.Frames(1);
        // With two dollar signs a single brace is plain text and a double one holds an expression.
        // Build(Part("singular")) thus registers
        // {"data":[{"argument":"singular","test_class":"","enabled":true}]}.
        game.App.Resources.Register(IntegrationTestController.DataPath, () => $$"""{"data":[{{string.Join(',', parts)}}]}""");
        game.App.World.Create("Tests").Add(new IntegrationTestController());
        game.OpenTab(Tab);
        return game;
    }

    /// <summary>
    /// Both texts go into the JSON unescaped, so they must not contain quotes or backslashes.
    /// </summary>
    static string Part(string argument, string test = "") => $$"""{"argument":"{{argument}}","test_class":"{{test}}","enabled":true}""";

    /// <summary>
    /// Results puts its marks in place of the two colours before it applies this, as the colours
    /// are lost afterwards: "&lt;color=#FF0000FF&gt;Singular&lt;/color&gt;" becomes "-Singular".
    /// </summary>
    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Colours();

    /// <summary>Each test as one text: "-" stands before a line that failed, "?" before a warning.</summary>
    static string[] Results(ConsoleRun game) =>
        [.. game.App.World.FindAll<IntegrationTestEntry>().Select(static entry => Colours().Replace(entry.fullText.Replace("<color=#FF0000FF>", "-").Replace("<color=#FFEB04FF>", "?"), "").TrimEnd('\n'))];

    [Fact]
    public void The_shipped_game_lists_all_of_its_packages_and_lacks_only_services()
    {
        using var game = new ConsoleRun();
        game.OpenTab(Tab);
        game.Run(5.2f);
        var results = Results(game);
        // Results is an array, so this asks for an entry that equals the whole text, not for one
        // that merely contains it.
        Assert.Contains("All default packages are added\nSingular package is added\nFirebase Analytics is added\nLumoPulse is added", results);
        // The first line of an entry is its heading, which bears the mark too when a test fails,
        // so it is skipped. Distinct then reduces the failures of all entries to their kinds.
        Assert.Equal(["-Configs were not loaded", "-Packages were not initialised"],
            results.SelectMany(static text => text.Split('\n').Skip(1)).Where(static line => line.StartsWith('-')).Distinct().Order());
    }

    [Fact]
    public void With_all_of_its_services_the_shipped_game_passes_all_of_its_tests()
    {
        using var pulse = new LocalServer();
        // The address ends in a slash, so the endpoint becomes the path "track" on this same
        // server, which the next line answers.
        pulse.Answer("api/v1/config", 200, $$"""{"trackingEndpoint":"{{pulse.Address}}track","defaultEvents":[]}""");
        pulse.Answer("track", 200);
        using var game = new ConsoleRun(isOpen: false, analytics: pulse.Address.TrimEnd('/'), configuration: AllServices());
        // The list is static and the game isn't open yet, so the wrapper can be exchanged here for
        // one that uses the tests' own mediation.
        AdServices.unintialized_ad_services.RemoveAll(static service => service is IronSourceWrapper);
        AdServices.unintialized_ad_services.Add(new IronSourceWrapper(new MediationTests.Mediation()));
        game.Open();
        game.WaitFor(static () => LumoPulseWrapper.IsInitialized);
        game.OpenTab(Tab);
        game.RunUntil(() => game.Texts(Tab).Contains(AllPassed), 8);
        var results = Results(game);
        // The count comes first because the next check would also pass with no entries at all.
        Assert.Equal(13, results.Length);
        Assert.DoesNotContain(results, static text => text.StartsWith('-'));
        Assert.False(ConsoleRun.Console.GetButtonForTab(Tab)!.HasError);
    }

    /// <summary>The configuration that comes with the game, with keys and ads added for the services that it leaves out.</summary>
    static string AllServices()
    {
        const string Networks = "\"ad_networks\": [", Places = "\"ads\": [", Settings = "\"settings\": {";
        // This game only serves to read the resource. It is disposed before the caller's
        // ConsoleRun is made, because arguments are evaluated before the constructor runs. Each
        // addition goes right behind an opening bracket and ends in a comma, so it needs an entry
        // after it; if the spacing in the configuration changed, Replace would find nothing and
        // add nothing without an error.
        using var game = new ServicesRun();
        return game.App.Resources.Get<string>(AppConfig.CONFIG_FILE_NAME_ANDROID)!
            .Replace(Settings, Settings + """
                "singular_api_key":"a","singular_api_secret":"b",
                """)
            .Replace(Networks, Networks + """
                {"ad_network_id":7,"settings":{"enabled":true,"allow_no_comp":true,"key1":"a","key2":"b","key3":"c"}},{"ad_network_id":17,"settings":{"enabled":true,"allow_no_comp":true}},
                """)
            .Replace(Places, Places + """
                {"keyword":"more","ad":[{"ad_network_id":7,"type":"video","enabled":true},{"ad_network_id":17,"type":"video","enabled":true}]},
                """);
    }

    [Fact]
    public void Rounds_go_on_until_nothing_fails()
    {
        // Replacing "true" switches the second part off. Its class can't be found, so if it were
        // on, it would fail in every round and the final text could not appear.
        using var game = Build(Part("", "Lumoria.DummyTest"), Part("", "Lumoria.Forgotten").Replace("true", "false"));
        game.Run(5.2f);
        Assert.Contains(Results(game), static text => text.StartsWith("-Dummy Test\n-System.InvalidOperationException: Test exception"));
        game.Run(10);
        Assert.Contains("-Dummy Test\nPackages were added\nScripting symbols were added\nConfigs were loaded\nInfo:\nDEBUG KEY!\n-Packages were not initialised", Results(game));
        Assert.DoesNotContain(AllPassed, game.Texts(Tab));
        // The checks come after 5.2, 15.2 and 35.4 of running time in all: first the exception,
        // then only the missing initialisation, then success.
        game.Run(20.2f);
        Assert.Contains(AllPassed, game.Texts(Tab));
    }

    [Fact]
    public void Tests_name_what_is_missing_or_forbidden()
    {
        using var game = Build(Part("ironsource_mediation", "Lumoria.IronSourceTest"), Part("ironsource_mediation_applovin"), Part("sfbx_consent"), Part("advertising_id"),
            Part("singular", "Lumoria.SingularTest"), Part("", "Lumoria.LumoAdsTest"), Part("", "Lumoria.Forgotten"));
        game.Run(5.2f);
        var results = Results(game);
        Assert.Contains("-Compliant test failed\n-Make sure IS AppLovin is only enabled on Brightleaf games\n-SFBX Consent should not be added to Lumoria games", results);
        // Of these packages only Singular is in the list; the others yield warnings, not failures.
        Assert.Contains("?Missing some default packages\nSingular package is added\n?Firebase Analytics package is not added\n?LumoPulse is not added", results);
        Assert.Contains("-Advertising ID Test\n-Advertising ID setting should be disabled in Generator settings\nAD_ID permission is set correctly in Android Manifest settings", results);
        Assert.Contains("-Iron Source\nPackages were added\n-Scripting symbols were not added\n-Configs were not loaded\nInfo:\nAd network data is missing from app config.\n-Packages were not initialised", results);
        Assert.Contains("-Singular\nPackages were added\nScripting symbols were added\n-Configs were not loaded\n-Packages were not initialised\nPackage added to Lumoria game", results);
        Assert.Contains("-Lumo Ads\nPackages were added\nScripting symbols were added\nConfigs were loaded\n-Packages were not initialised", results);
        Assert.Contains("-Lumoria.Forgotten\n-Could not find test class", results);
        // A symbol is the part's argument in capitals behind "GEN_", so "singular" gives
        // GEN_SINGULAR. The other arguments of the list get no line in this entry.
        Assert.Contains("-Scripting Define Symbols\n-GEN_IRONSOURCE_MEDIATION_APPLOVIN\nGEN_SINGULAR", results);
    }
}
