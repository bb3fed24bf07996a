using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria.LumoPulsePackage;

/// <summary>Shows which events the analytics service wants, and the numbers by which it knows this installation.</summary>
public sealed class LumoPulseTab : ConsoleTab
{
    public override string Picture => "console/chart";

    protected override void Fill(SceneObject root, ConsolePage page)
    {
        var copy = page.Tools.AddTool("", "console/copy");
        var id = page.Tools.AddCaption("", ConsoleControls.Ink);
        page.Tools.AddCaption("Sampling value");
        var content = root.Add(new LumoPulseTabController { userIDText = id, percentageInputField = page.Tools.AddField("0 to 1", 130), eventContentsParent = page.List });
        page.Tools.AddTool("Set", "console/check", content.SetCurrentValue);
        copy.Clicked.Add(content.OnClickUserId);
    }
}
