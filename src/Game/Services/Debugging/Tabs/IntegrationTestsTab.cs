/*
 * Puts the pause and clear tools above ContentIntegrationTest, which adds the result rows to the
 * page's list as they come. It gets the page itself, to scroll to the end.
 */
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>The results of the game's self-tests.</summary>
public sealed class IntegrationTestsTab : ConsoleTab
{
    public override string Picture => "console/tab-tests";

    protected override void Fill(SceneObject root, ConsolePage page)
    {
        var pause = page.Tools.AddTool("Pause", "console/pause");
        var clear = page.Tools.AddTool("Clear Warning", "console/clear");
        var content = root.Add(new ContentIntegrationTest { Page = page, PauseButton = pause, status = page.Tools.AddLine() });
        pause.Clicked.Add(content.TogglePause);
        clear.Clicked.Add(content.ClearWarningIndicator);
    }
}
