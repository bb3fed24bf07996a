/*
 * Takes a link that has opened the game and passes it to the controller that knows its route. On
 * creation the manager claims the single live place, collects the controllers in its object's
 * hierarchy and only then handles the link that started the game. A link must first be in the
 * enabled list; after that the first registered controller with the same scheme, authority and
 * route answers it.
 */
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria.DeepLinking;

/// <summary>Answers the links of one scheme and authority, and only those whose routes it names.</summary>
public interface IDeepLinkController
{
    string Scheme { get; }
    string Authority { get; }
    IReadOnlyDictionary<string, Action<DeepLinkQuery>> Routes { get; }
}

/// <summary>A link that may be followed.</summary>
public sealed record DeepLinkData(string Scheme, string Authority, string Route);

/// <summary>Hands a link that has opened the game to whoever answers it. Every other link is passed over in silence.</summary>
public sealed class DeepLinkingManager : Component
{
    static readonly LiveInstance<DeepLinkingManager> Live = new();

    readonly List<IDeepLinkController> controllers = [];

    public static DeepLinkingManager? instance => Live.Value;

    public required IReadOnlyList<DeepLinkData> EnabledDeepLinks { get; init; }

    protected override void OnCreated()
    {
        // A second manager gives up here, before it has registered a controller or answered the
        // link.
        if (!Live.Claim(this))
        {
            Owner.Condemn();
            return;
        }
        Owner.Persist();
        SDKDebug.InitDebugService(SDKDebug.ServiceName.DeepLinking);
        foreach (var controller in Owner.GetAllInChildren<IDeepLinkController>())
            RegisterController(controller);
        // Must follow the loop above: a controller registered later doesn't get the starting link.
        if (App.Setup.OpenedByLink is { } link)
            OnDeepLinkActivated(link);
    }

    public void RegisterController(IDeepLinkController controller)
    {
        if (controllers.Contains(controller))
            SDKDebug.Log(SDKDebug.ServiceName.DeepLinking, $"[DeepLinking] Warning! Deep link controller of type '{controller.GetType().Name}' already registered");
        else
            controllers.Add(controller);
    }

    public void OnDeepLinkActivated(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var link))
            return;
        var route = link.AbsolutePath.Trim('/');
        // Records compare by value, here with exact case. Uri lowercases the scheme, so an entry
        // must have it in lower case.
        if (!EnabledDeepLinks.Contains(new(link.Scheme, link.Authority, route)))
            return;
        foreach (var controller in controllers)
            if (controller.Scheme == link.Scheme && controller.Authority == link.Authority && controller.Routes.TryGetValue(route, out var answer))
            {
                answer(new(link));
                return;
            }
    }
}
