using System.Numerics;
using Lumoria;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What only testers get to see: commands for their console, the cheat, and the buttons that it brings up.</summary>
public static class TestTools
{
    const int SortingOrder = 28000;

    /// <summary>Design pixels between the upper edge, where the taps for the console go, and what is shown here.</summary>
    const float Top = 64;

    /// <summary>Design pixels that the row of buttons needs.</summary>
    const float LeastWidth = 880;

    /// <summary>Adds these tools to the game's first scene, once the console is there. A game without a console has none.</summary>
    public static void Compose(World world)
    {
        if (BaseSettings.ConsoleKey == "")
            return;
        world.Create("Debug commands").Add(new DebugCommandsController());

        var screen = world.CreateCanvasObject("Test tools");
        screen.Add(new Canvas { SortingOrder = SortingOrder, LeastWidth = LeastWidth });
        var message = screen.AddChild("Message");
        (message.Rect.Anchor, message.Rect.AnchoredPosition) = (new(.5f, 1), new(0, -2 * Top));
        var text = message.Add(new Label { Style = new() { Outline = 40 } });
        screen.Add(new Cheat { m_text = text, Buttons = AddButtons(screen) });
    }

    static SceneObject AddButtons(SceneObject screen)
    {
        var buttons = screen.AddRow("Test buttons");
        var scene = new EntityDisabler();
        buttons.AddTool("New game", "console/reset").Owner.Add(new ResetButton());
        buttons.AddTool("Grow babies").Owner.Add(new HomeBabiesCheat());
        buttons.AddTool("Creature", "console/look", scene.DisableCharacter);
        buttons.AddTool("Figure", "console/look", scene.DisableCharacterAnimations);
        buttons.AddTool("Ground", "console/look", scene.DisableGroundRenderer);
        buttons.AddTool("Activities", "console/look", scene.DisableAllActivities);
        buttons.AddTool("Houses", "console/look", scene.DisableAllConstructionSites);
        var row = buttons.Need<Row>();
        row.Fit(buttons.Children.Sum(button => button.Rect.Size.X + row.Gap) - row.Gap);
        buttons.Rect.Anchor = buttons.Rect.Pivot = new(.5f, 1);
        buttons.Rect.AnchoredPosition = new(0, -Top);
        buttons.SetActive(false);
        return buttons;
    }
}
