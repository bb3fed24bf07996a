/*
 * Checks where the app configuration comes from, which addresses may be used and how a new install
 * gets its A/B test. A LocalServer plays the mirrors, while ServicesRun receives the embedded
 * copy, the kept copy and the mirror addresses. The country in each configuration tells which
 * source won. Loading goes on while frames run, so the tests wait for a state of AppConfig before
 * they read its info and settings.
 */
using Lumoria;

namespace Zindlewood.Game.Tests;

public class AppConfigTests
{
    const string ErrorPage = """{"error":"no such app"}""";

    static string From(string country) => $$$"""{"info":{"bundle_id":"x","country":"{{{country}}}"},"settings":{"fb_client_token":"hush","first_ad_delay":7}}""";

    static string UrlPath(string mirror) => $"{mirror}/{SystemUtils.GetBundleID()}.android.json";

    /// <summary>
    /// An answer of two signs, such as M1, stands for a whole configuration of that country, and
    /// "6000 ads" for one with that many empty ads. That size is accepted, 200000 is refused. A
    /// broken escape spoils the answer only in a member that is read, not in an unknown one. If
    /// both mirrors fail, the kept copy serves.
    /// </summary>
    [Theory]
    [InlineData(200, "M1", 200, "M2", "M1")]
    [InlineData(500, ErrorPage, 200, "M2", "M2")]
    [InlineData(200, ErrorPage, 200, "M2", "M2")]
    [InlineData(404, "M1", 200, "{\"info\":", "kept")]
    [InlineData(500, "", 200, "", "kept")]
    [InlineData(200, """{"info":{"country":"M1\ud800"}}""", 200, "M2", "M2")]
    [InlineData(200, """{ "info": {"country":"M1"}, "settings": {"first_ad_delay":7}, "unknown":"\ud800"}""", 200, "M2", "M1")]
    [InlineData(200, "200000 ads", 200, "M2", "M2")]
    [InlineData(200, "6000 ads", 200, "M2", "M1")]
    public void It_comes_from_the_first_place_that_has_a_good_one(int status1, string answer1, int status2, string answer2, string country)
    {
        using var server = new LocalServer();
        if (answer1.EndsWith(" ads"))
            answer1 = $$"""{"info":{"country":"M1"},"settings":{"first_ad_delay":7},"ads":[{"ad":[{{string.Join(',', Enumerable.Repeat("{}", int.Parse(answer1[..^4])))}}]}]}""";
        (answer1, answer2) = (answer1.Length == 2 ? From(answer1) : answer1, answer2.Length == 2 ? From(answer2) : answer2);
        server.Answer(UrlPath("one"), status1, answer1);
        server.Answer(UrlPath("two"), status2, answer2);
        using var game = new ServicesRun(null, From("kept"), server.Address + "one/", server.Address + "two/");

        game.WaitFor(() => AppConfig.state == AppConfig.STATE_LOADED);

        Assert.Equal((country, 7), (AppConfig.info!.country, AppConfig.settings!.first_ad_delay));
        Assert.Contains(server.Asked, asked => asked.StartsWith($"GET /{UrlPath("one")}?lang="));
        // The file is written in the background, so it has to be finished before it is compared.
        game.App.Files.Finish(TimeSpan.FromSeconds(5));
        // The answer is kept word for word, unknown members included; a failed round leaves the
        // older copy as it was.
        Assert.Equal(country switch { "M1" => answer1, "M2" => answer2, _ => From(country) }, File.ReadAllText(Path.Combine(game.Folder, "app_config.json")));
    }

    [Theory]
    [InlineData("https://example.org/", true)]
    [InlineData("http://127.0.0.1:8080/", true)]
    [InlineData("http://example.org/", false)]
    [InlineData("example.org", false)]
    public void The_studios_services_are_asked_only_where_nobody_listens_in(string address, bool isAsked)
    {
        using var game = new GameRun();
        (BaseSettings.ErrorHost, BaseSettings.SnapshotService, BaseSettings.AnalyticsService, BaseSettings.ConfigurationMirrors) = (address, address, address, [address, ""]);
        string[] used = [BaseSettings.ErrorHost, BaseSettings.SnapshotService, BaseSettings.AnalyticsService, .. BaseSettings.ConfigurationMirrors];
        // Plain http passes only for the machine itself. An accepted address appears four times,
        // as the empty mirror is dropped; a refused one leaves three empty settings and no mirror
        // at all.
        Assert.Equal(isAsked ? [address, address, address, address] : ["", "", ""], used);
    }

    [Fact]
    public void Silent_mirrors_are_given_up_and_a_game_without_any_copy_tries_again()
    {
        using var server = new LocalServer();
        server.Answer(UrlPath("one"), 0);
        server.Answer(UrlPath("two"), 0);
        using var game = new ServicesRun("", null, server.Address + "one/", server.Address + "two/");

        // Long enough for both mirrors to be given up one after the other. As there is neither an
        // embedded nor a kept copy, loading then fails.
        Seconds(61);
        Assert.Equal(AppConfig.STATE_FAILED, AppConfig.state);

        server.Answer(UrlPath("one"), 200, From("M1"));
        // Nobody asks for the retry: within 31 seconds the game has to try by itself.
        Seconds(31);
        game.WaitFor(() => AppConfig.state == AppConfig.STATE_LOADED);
        Assert.Equal("M1", AppConfig.info!.country);

        void Seconds(int seconds)
        {
            // Takes the longest frames the clock allows, three for each second, so 61 seconds need
            // just 183 frames.
            for (var third = 0; third < seconds * 3; third++)
                game.App.Frame(Clock.LongestFrame);
        }
    }

    [Fact]
    public void Without_a_mirror_the_games_own_copy_serves_at_once()
    {
        using var game = new ServicesRun();
        game.Run(.05f);
        Assert.Equal((AppConfig.STATE_LOADED, true, "XX"), (AppConfig.state, AppConfig.using_embedded_config, AppConfig.info!.country));
    }

    /// <summary>
    /// The first test in the list that allows the country wins: US fits both and gets 1, DE fits
    /// only ALL and gets 2. With GB;FR nothing fits DE, so the number stays 0 and testing is
    /// disabled.
    /// </summary>
    [Theory]
    [InlineData("DE", 2, "\"ALL\"")]
    [InlineData("US", 1, "\"ALL\"")]
    [InlineData("DE", 0, "\"GB;FR\"")]
    public void A_new_install_gets_a_test_of_its_country_for_good(string country, int test, string countriesOfSecond)
    {
        using var server = new LocalServer();
        server.Answer(UrlPath("one"), 200, $$$"""
            {"info":{"country":"{{{country}}}"},"settings":{"ab_tests":{"tests":[
            {"test_id":1,"percentage":1,"enabled_countries":"US;GB","variants":[{"variant_id":4,"parameters":"a"}]},
            {"test_id":2,"percentage":1,"enabled_countries":{{{countriesOfSecond}}},"variants":[{"variant_id":5,"parameters":"b"}]}]} }}
            """);
        using var game = new ServicesRun(null, null, server.Address + "one/");
        game.WaitFor(() => AppConfig.state == AppConfig.STATE_LOADED);
        Assert.Equal((test, test > 0 ? ABTesting.STATE_ENABLED : ABTesting.STATE_DISABLED), (ABTesting.test_id, ABTesting.state));
        // The first app has to let go of the folder before the second one opens it.
        game.App.Dispose();

        using var later = new App(new() { DataFolder = game.Folder });
        SavedData.Init();
        // No configuration is loaded this time, so the number can come only from the saved data,
        // which must be initialised first.
        ABTesting.Init();
        Assert.Equal(test, ABTesting.test_id);
    }
}
