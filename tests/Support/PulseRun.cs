using System.Text.Json;
using Lumoria;
using Lumoria.LumoPulsePackage;
using Zindlewood.Engine;

namespace Zindlewood.Tests;

/// <summary>A game that has only the base services, and an analytics service on this machine that asks for all events.</summary>
public sealed class PulseRun : GameRun
{
    const string ConfigPath = "api/v1/config";

    static readonly string[] Plain =
    [
        "first_open", "app_open", "gameplay_time", "app_config", "fps_location", "ad_load", "lumopulse_config", "page_view", "crosspromo_install",
        "ad_finished", "ad_click", "ad_misconfiguration", "ad_revenue", "ad_impression",
    ];

    /// <param name="rule">The service's rule for events named "test".</param>
    /// <param name="settings">More members of the service's configuration, as JSON with a comma after each.</param>
    public PulseRun(string rule = "", string settings = "", int status = 200)
    {
        Server.Answer(ConfigPath, 200, $$"""
            {"country":"XX","trackingEndpoint":"{{Server.Address}}track","defaultEventsEnabled":true,"customEventsEnabled":true,"maxSessionLength":86400,
            "platformId":1,"timestamp":1700000000000,{{settings}}
            "defaultEvents":[{{string.Concat(Plain.Select(name => $$"""{"ev":"{{name}}","en":true,"mts":-1,"mp":-1,"p":1,"pr":[]},"""))}}
            {"ev":"fps","en":true,"mts":-1,"mp":-1,"p":1,"pr":[{"k":"tracked_on","v":"60;300;900"}]},
            {"ev":"session_start","en":true,"mts":-1,"mp":-1,"p":1,"pr":[{"k":"minClicks","v":"3"},{"k":"minSessionLength","v":"5"}]},
            {"ev":"ping","en":true,"mts":-1,"mp":-1,"p":1,"pr":[{"k":"0-600","v":"60"}]}],
            "customEvents":[{{{(rule == "" ? "\"en\":true,\"mts\":-1,\"mp\":-1,\"p\":1" : rule)}},"ev":"test"}]}
            """);
        Server.Answer("track", status);
        Begin();
    }

    public LocalServer Server { get; } = new();

    /// <summary>The bodies of all requests so far that reported events.</summary>
    public IEnumerable<string> Bodies => Server.Asked.ToArray().Where(asked => asked.StartsWith("POST /track ")).Select(asked => asked["POST /track ".Length..]);

    /// <summary>Every event that the service has heard so far.</summary>
    public IEnumerable<JsonElement> Heard =>
        Bodies.SelectMany(body => JsonDocument.Parse(body).RootElement.GetProperty("records").EnumerateArray()).Select(record => record.GetProperty("value"));

    public IEnumerable<string> Names => Heard.Select(told => told.GetProperty("ev").GetString()!);

    /// <summary>The request that told of the last event of this name.</summary>
    public string BodyWith(string name)
    {
        this.WaitFor(() => Bodies.Any(Tells));
        return Bodies.Last(Tells);

        bool Tells(string body) => body.Contains($"\"ev\":\"{name}\"");
    }

    void Begin()
    {
        BaseSettings.AnalyticsService = Server.Address.TrimEnd('/');
        App.Scenes.Add("First", () => new ServicesScene());
        App.Scenes.Load("First");
        App.Frame(Clock.Step);
    }

    public void WaitForService() => this.WaitFor(() => LumoPulseWrapper.IsInitialized);

    /// <summary>Closes the game and opens it again.</summary>
    public new void Restart()
    {
        base.Restart();
        Begin();
    }

    public override void Dispose()
    {
        base.Dispose();
        Server.Dispose();
    }
}

/// <summary>A first scene that has nothing but the base services in it.</summary>
public sealed class ServicesScene : SceneTemplate
{
    public override void Compose(World world) => BaseObjects.Compose(world);
}
