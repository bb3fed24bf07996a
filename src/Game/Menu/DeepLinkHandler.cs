/*
 * Offers a single route, open, whose handler ignores the link's query and only writes a log line,
 * so it changes nothing in the game.
 */
using Lumoria.DeepLinking;
using Zindlewood.Engine;

/// <summary>Answers the game's own link, zindlewood://deeplink/open.</summary>
public sealed class DeepLinkHandler : Component, IDeepLinkController
{
    public string Scheme => "zindlewood";
    public string Authority => "deeplink";
    public IReadOnlyDictionary<string, Action<DeepLinkQuery>> Routes { get; } = new Dictionary<string, Action<DeepLinkQuery>> { ["open"] = _ => OnDeepLinkOpen() };

    public static void OnDeepLinkOpen() => Log.Info("Opened from deep link");
}
