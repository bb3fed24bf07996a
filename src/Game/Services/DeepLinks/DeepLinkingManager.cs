using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria.DeepLinking;

/// <summary>Handles links of one scheme and authority, but only those with one of its routes.</summary>
public interface IDeepLinkController
{
    string Scheme { get; }
    string Authority { get; }
    IReadOnlyDictionary<string, Action<DeepLinkQuery>> Routes { get; }
}

/// <summary>
/// Passes a link that has started the game, or was opened while it runs, to the controller that has its route. Links that
/// <see cref="deep_link_config"/> doesn't allow are ignored, and so are those without a controller.
/// </summary>
public sealed class DeepLinkingManager : Component
{
    static readonly LiveInstance<DeepLinkingManager> Live = new();

    readonly List<IDeepLinkController> controllers = [];
    IReadOnlyList<DeepLinkData> enabled_deep_links = [];

    public static DeepLinkingManager? instance => Live.Value;

    /// <summary>Names the links that may be followed.</summary>
    public required DeepLinkConfigObject deep_link_config { get; init; }

    protected override void OnCreated()
    {
        if (!Live.Claim(this))
        {
            Owner.DestroyAsDuplicate();
            return;
        }
        Owner.Persist();
        SDKDebug.InitDebugService(SDKDebug.ServiceName.DeepLinking);
        enabled_deep_links = [.. deep_link_config.GetEnabled(PlatformUtils.GetCurrentPlatformName())];
        foreach (var controller in Owner.GetAllInChildren<IDeepLinkController>())
            RegisterController(controller);
        App.LinkOpened.Add(OnDeepLinkActivated);
        if (App.Setup.OpenedByLink is { } link)
            OnDeepLinkActivated(link);
    }

    public void RegisterController(IDeepLinkController? controller)
    {
        if (controller is null)
            SDKDebug.Log(SDKDebug.ServiceName.DeepLinking, "[DeepLinking] Error! Cannot register a null controller");
        else if (controllers.Contains(controller))
            SDKDebug.Log(SDKDebug.ServiceName.DeepLinking, $"[DeepLinking] Warning! Deep link controller of type '{controller.GetType().Name}' already registered");
        else
            controllers.Add(controller);
    }

    public void OnDeepLinkActivated(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var link))
            return;
        if (!enabled_deep_links.Any(enabled => enabled.Matches(link)))
            return;
        var route = link.AbsolutePath.Trim('/');
        foreach (var controller in controllers)
            if (controller.Scheme == link.Scheme && controller.Authority == link.Authority && controller.Routes.FirstOrDefault(entry => entry.Key.Trim('/') == route).Value is { } answer)
            {
                answer(new(link));
                return;
            }
    }
}
