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

    /// <summary>Whether the log lines of a service are shown. A service may have two switches; then the later one counts.</summary>
    public bool IsEnabled(SDKDebug.ServiceName service) => entries.FindLast(entry => entry.filter == service) is { isEnabled: true };
}
