using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

public sealed class ContentSDKDebugging : Component
{
    readonly List<SDKDebuggingEntry> entries = [];

    public required SceneObject tList { get; init; }

    /// <summary>Adds the services that announced themselves before there was a console.</summary>
    public void Init()
    {
        foreach (var service in SDKDebug.activated_debug_services)
            InitDebugEntry(service);
    }

    public void InitDebugEntry(SDKDebug.ServiceName service) => entries.Add(SDKDebuggingEntry.AddTo(tList, service));

    /// <summary>Whether the lines of a service are to be seen. A service may stand there twice; then the later switch counts.</summary>
    public bool IsEnabled(SDKDebug.ServiceName service) => entries.FindLast(entry => entry.filter == service) is { isEnabled: true };
}
