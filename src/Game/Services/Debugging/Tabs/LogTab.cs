using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

public enum LogSource { Game, SDKs, Versions }

/// <summary>A tab that is a list of texts.</summary>
public sealed class LogTab(LogSource source) : ConsoleTab
{
    static readonly Tint[] LevelColours = [Tint.Hex("ff8a80"), Tint.Hex("ffb46b"), Tint.Hex("ffe27a"), ConsoleControls.Ink, Tint.Hex("ff9fc8")];
    static readonly Tint[] OneColour = [.. Enumerable.Repeat(ConsoleControls.Ink, LevelColours.Length)];

    public override string Picture => source switch
    {
        LogSource.Game => "console/tab-logs",
        LogSource.SDKs => "console/tab-sdk-logs",
        LogSource.Versions => "console/tab-versions",
    };

    protected override void Fill(SceneObject root, ConsolePage page)
    {
        var content = root.Add(new ContentText { Page = page, log_colors = source == LogSource.Game ? LevelColours : OneColour, isSDKLogs = source == LogSource.SDKs });
        if (source == LogSource.Versions)
            return;
        if (source == LogSource.Game)
        {
            content.stop_button = page.Tools.AddTool("Pause Logs", "console/pause", content.ChangePauseState);
            page.Tools.AddTool("Clear Warning", "console/clear", content.ClearWarningIndicator);
        }
        page.Tools.AddTool("Copy Logs", "console/copy", content.CopyLogs);
        page.Tools.AddTool("Save Logs", "console/save", content.SaveLogs);
    }
}
