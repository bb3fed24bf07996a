/*
 * Lays out four cards and connects their tools to one ContentGeneral, which holds the behaviour
 * and state. Controls that it changes later are handed over when it is created; the other tools
 * just call its methods.
 */
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Names the build, sets the game's speed, and can show the performance window and the outlines of all buttons.</summary>
public sealed class GeneralTab : ConsoleTab
{
    const float SpeedStep = .25f;

    public override string Picture => "console/tab-general";

    protected override void Fill(SceneObject root, ConsolePage page)
    {
        var (build, monitor, speed, buttons) = (page.List.AddCard("Build"), page.List.AddCard("Monitor"), page.List.AddCard("Game"), page.List.AddCard("Buttons"));
        // Made before the content, which needs it to change its text, and connected afterwards,
        // when there is a CopyInfo to call.
        var copy = build.AddTool("Copy Info", "console/copy");
        var content = root.Add(new ContentGeneral
        {
            copyInfoText = copy,
            buildInfoText = build.AddLine(),
            performanceMonitorEnableButton = monitor.AddTool("Enable Pop Up", "console/chart"),
            gameSpeedInput = speed.AddField("Speed", 90, mostSigns: 8),
        });
        copy.Clicked.Add(content.CopyInfo);
        monitor.AddLine("Frame rate and memory over the game", ConsoleControls.PaleInk);
        // The minus sign makes this slower, since DecreaseGameSpeed adds what it gets. From 1, one
        // tap gives 0.75.
        speed.AddTool("", "console/slower", () => content.DecreaseGameSpeed(-SpeedStep));
        speed.AddTool("", "console/faster", () => content.IncreaseGameSpeed(SpeedStep));
        speed.AddLine("Speed of the game", ConsoleControls.PaleInk);
        buttons.AddTool("Show Buttons", "console/look", content.TryShowAllButtonsClickArea);
        buttons.AddTool("Hide Buttons", "console/clear", content.RemoveAllHitboxes);
        buttons.AddLine("Outlines all buttons on the screen", ConsoleControls.PaleInk);
    }
}
