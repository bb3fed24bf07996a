/*
 * Raises links as the system would and checks which reach a route of the Guide component.
 * DeepLinkingManager has to find the link in its configuration, and Guide supplies the answer.
 */
using Lumoria.DeepLinking;

namespace Zindlewood.Game.Tests;

public sealed class DeepLinkTests : IDisposable
{
    readonly GameRun game = new();
    readonly Guide guide;

    public DeepLinkTests()
    {
        var links = game.App.World.Create("Links");
        guide = links.Add(new Guide());
        links.Add(new DeepLinkingManager
        {
            deep_link_config = new(
                new PlatformDeepLinkData("android", new("Game", "island", "/visit"), new("game", "island", "lost"), new("game", "island", "secret") { enabled = false }),
                new PlatformDeepLinkData("ios", new DeepLinkData("game", "island", "secret"))),
        });
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// "lost" is configured but has no route, and "secret" has a route but is enabled for the other
    /// platform only. Scheme and authority ignore case, the path doesn't.
    /// </summary>
    [Theory]
    [InlineData("game://island/visit/?level=3&ids=1;2;3&name=a%3Bb&by=Monday", "3 1,2,3 a;b Monday")]
    [InlineData("game://island/visit?level=abc&ids=1;x&name=&by=monday", "0   Sunday")]
    [InlineData("GAME://ISLAND/visit", "0   Sunday")]
    [InlineData("game://island/Visit", null)]
    [InlineData("game://island/secret", null)]
    [InlineData("game://island/lost", null)]
    [InlineData("game://other/visit", null)]
    [InlineData("/visit", null)]
    public void Only_links_that_are_named_reach_their_answer(string link, string? answer)
    {
        game.App.LinkOpened.Raise(link);
        Assert.Equal(answer, guide.Answer);
    }

    sealed class Guide : Component, IDeepLinkController
    {
        public string? Answer;

        public string Scheme => "game";
        public string Authority => "island";
        public IReadOnlyDictionary<string, Action<DeepLinkQuery>> Routes => new Dictionary<string, Action<DeepLinkQuery>>
        {
            ["visit"] = query => Answer = $"{query.Get<int>("level")} {string.Join(',', query.GetAll<int>("ids"))} {query.Get<string>("name")} {query.GetChoice<DayOfWeek>("by")}",
            ["secret"] = _ => Answer = "told",
        };
    }
}
