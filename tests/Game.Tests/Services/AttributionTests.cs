/*
 * Checks what SingularWrapper and AnalyticsHelper tell the attribution service, and in which
 * order. Start puts a recording Service in the place of the real SDK and runs the first frames;
 * each call adds one line of text to Told, which the tests compare. Tests that care only about
 * later calls clear the list first.
 */
using Lumoria;

namespace Zindlewood.Game.Tests;

public class AttributionTests
{
    /// <summary>Writes down what the service would have been told.</summary>
    sealed class Service : IAttributionSdk
    {
        public List<string> Told { get; } = [];
        /// <summary>
        /// Reports tracking as stopped, so the wrapper has to resume it before it begins.
        /// </summary>
        public bool IsTrackingStopped => true;
        public void StopAllTracking() => Told.Add("stop");
        public void ResumeAllTracking() => Told.Add("resume");
        public void SetSessionTimeout(long seconds) => Told.Add($"timeout {seconds}");
        public void SetKeys(string key, string secret) => Told.Add($"{key} {secret}");
        /// <summary>
        /// Keeps only the key, since the value for "ram" depends on the machine that runs the test.
        /// </summary>
        public void SetGlobalProperty(string key, string value) => Told.Add(key);
        public void LimitDataSharing(bool limit) => Told.Add($"limit {limit}");
        public void TrackingUnder13() => Told.Add("child");
        public void Init(Action<int> on_conversion_value) => Told.Add("init");
        public void Event(string name, params (string Key, string Value)[] attributes) => Told.Add(name + Text(attributes));
        public void AdRevenue(string ad_platform, string currency, double revenue, params (string Key, string Value)[] details) => Told.Add($"{revenue} {currency}{Text(details)}");
        static string Text((string Key, string Value)[] attributes) => string.Concat(attributes.Select(attribute => $" {attribute.Key}={attribute.Value}"));
    }

    static (ServicesRun, Service) Start(string settings)
    {
        var game = new ServicesRun($$$"""{"info":{},"settings":{{{{settings}}}}}""");
        var service = new Service();
        // Must happen between the creation of the game and its first frame, in which the wrapper
        // already talks to the service.
        SingularWrapper.instance!.Sdk = service;
        game.Run(.1f);
        return (game, service);
    }

    const string Keys = "\"singular_api_key\":\"key\",\"singular_api_secret\":\"secret\"";

    [Fact]
    public void It_is_told_of_a_child_before_it_begins_and_of_the_first_run_once()
    {
        var (game, service) = Start(Keys);
        using var _game = game;
        // The order matters: the limit and the child flag have to be set before init, so that no
        // session begins without them.
        Assert.Equal(["timeout 43200", "resume", "key secret", "ram", "limit True", "child", "init", "app_open"], service.Told);
        service.Told.Clear();
        // Stopped time doesn't count. After 6 such seconds and 4.5 running ones nothing is told; 6
        // more running seconds bring the event, once.
        game.App.Time.Scale = 0;
        game.Run(6);
        game.App.Time.Scale = 1;
        game.Run(4.5f);
        Assert.Empty(service.Told);
        game.Run(6);
        Assert.Equal(["first_open"], service.Told);
    }

    /// <summary>
    /// Round numbers have their own milestones, and a second kind exists only on the first day: 20
    /// ads on day 0 give both, 4 ads only the early one. A day later 4 gives nothing and 10 only
    /// the general one.
    /// </summary>
    [Theory]
    [InlineData(0, 20, "ad_finished_20 ad_finished_24h_20")]
    [InlineData(0, 4, "ad_finished_24h_4")]
    [InlineData(1, 4, "")]
    [InlineData(1, 10, "ad_finished_10")]
    public void It_hears_of_each_ad_and_of_round_numbers(int days, int count, string milestones)
    {
        var (game, service) = Start(Keys);
        using var _game = game;
        service.Told.Clear();
        game.SkipTime(TimeSpan.FromDays(days));
        // The event reports exactly this count, so TrackAdImpressions reads the total and doesn't
        // raise it.
        SavedData.SetInt(AnalyticsHelper.TOTAL_ADS_SHOWED_SAVE_KEY, count);
        Show();
        Assert.Equal([$"ad_finished ad_network=House ad_type=video finished_count={count}", .. milestones.Split(' ', StringSplitOptions.RemoveEmptyEntries)],
            service.Told.Where(told => !told.StartsWith("0.5 EUR")));
        Assert.Contains("0.5 EUR network_name=shop", service.Told);
    }

    [Fact]
    public void Without_keys_all_tracking_stops()
    {
        var (game, service) = Start("");
        using var _game = game;
        game.Run(7);
        Show();
        // Neither init nor any event follows the stop; the call with the revenue is the only one
        // that still arrives.
        Assert.Equal(["stop", "0.5 EUR network_name=shop"], service.Told);
    }

    /// <summary>
    /// The two names differ on purpose of the checks: the event carries the network "House", the
    /// revenue the source "shop".
    /// </summary>
    static void Show() => AnalyticsHelper.TrackAdImpressions("House", AdService.EVENT_SHOW, null, AdData.TYPE_VIDEO,
        new() { ad_source = "shop", currency = "EUR", value = .5 }, AnalyticsHelper.ALL_TRACKERS);

    /// <summary>
    /// Rounds to the nearest whole number, halves to the even one: 3584 / 1024 = 3.5 becomes 4 and
    /// 2.5 becomes 2. For 512 the same rule would give 0, but the result is at least 1.
    /// </summary>
    [Theory]
    [InlineData(3584, 4)]
    [InlineData(2560, 2)]
    [InlineData(512, 1)]
    public void Memory_is_told_in_whole_gigabytes(int megabytes, int gigabytes) => Assert.Equal(gigabytes, SingularWrapper.Gigabytes(megabytes));
}
