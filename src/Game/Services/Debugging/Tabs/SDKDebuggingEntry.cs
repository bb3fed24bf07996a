using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Switches the debugging of one service on or off. Its log lines show or hide at once; its test mode changes only when it starts next.</summary>
public sealed class SDKDebuggingEntry : Component
{
    public required SDKDebug.ServiceName filter { get; init; }
    public required ToolButton btn { get; init; }
    public required bool isEnabled { get; set; }

    public static SDKDebuggingEntry AddTo(SceneObject list, SDKDebug.ServiceName service)
    {
        var row = list.AddCard($"{service}");
        var entry = row.Add(new SDKDebuggingEntry { filter = service, btn = row.AddTool("Disabled"), isEnabled = SDKDebug.IsServiceInTestMode(service) });
        row.AddLine($"{service}");
        entry.Show();
        return entry;
    }

    protected override void OnCreated() => btn.Clicked.Add(Switch);

    void Switch()
    {
        isEnabled = !isEnabled;
        SavedData.SetInt(SDKDebug.SwitchKey(filter), isEnabled ? 1 : 0);
        Show();
        foreach (var log in App.World.FindAll<SDKDebuggingLogEntry>(includeInactive: true))
            if (log.filter == filter)
                log.Owner.SetActive(isEnabled);
    }

    void Show() => (btn.Text, btn.Colour) = isEnabled ? ("Enabled", ConsoleControls.Good) : ("Disabled", ConsoleControls.Bad);
}

/// <summary>Marks the row of a service's message; it shows while that service is being debugged.</summary>
public sealed class SDKDebuggingLogEntry : Component
{
    public required SDKDebug.ServiceName filter { get; init; }

    protected override void OnCreated() => Owner.SetActive(DebugConsole.instance!.console.content_sdk_debugging.IsEnabled(filter));
}
