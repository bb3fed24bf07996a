/*
 * Composes the object tree of the testers' console and hides what mustn't be seen at first. The
 * tap area, the container with header and tabs, and the command line are siblings under the root,
 * where DebugConsole sits too. So presses are still counted and DebugConsole still runs while the
 * container is inactive. Enough presses bring up the command line, and the right code then makes
 * DebugConsole show the container.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>The testers' console as it lies over the game: a header, the tabs with their buttons on the left, and the command line.</summary>
public sealed class ConsoleWindow : Template
{
    /// <summary>Above everything but <see cref="DebugErrorText"/>.</summary>
    public const int SortingOrder = 29000;
    const int MostSigns = 100;

    // Design pixels. The tools of a tab need this much.
    const float LeastWidth = 960;
    const float Margin = 12, TextFrom = 160, MenuWidth = 224;

    // Taps in this area open the console. It lies at the middle of the upper edge, since the corners have the close buttons
    // of popups and ads, where impatient children tap.
    static readonly Vector2 TapArea = new(160, 60);

    public override string Name => "Debug console";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        // Comes first, so that lines logged while the rest is built are kept for the Logs tab.
        DebugConsole.RegisterLogs();
        root.Add(new Canvas { SortingOrder = SortingOrder, StandsAlone = true, LeastWidth = LeastWidth });
        var taps = root.AddChild("Tap area");
        taps.Rect.Anchor = taps.Rect.Pivot = new(.5f, 1);
        taps.Rect.SizeDelta = TapArea;
        taps.Add<ActionButton>();

        var container = root.AddChild("Console");
        container.Rect.Stretch();
        var header = Strip(container, "Header", top: 1, Console.FreeAbove);
        var warning = header.AddIcon("console/dot", 32);
        // The parts are made in the order in which they need each other: Console takes the
        // header's dot, the header's tools call Console, and DebugConsole takes the console, the
        // command line and the info text.
        var console = AddTabs(container, warning);
        var info = FillHeader(header, console, warning);
        var input = AddInput(root);
        root.Add(new DebugConsole { console = console, input = input, txtGameInfo = info });
        root.Add(new IntegrationTestController());
        container.SetActive(false);
        input.Owner.SetActive(false);
    }

    /// <summary>
    /// With top 1 the strip hangs from the upper edge, with 0 it stands on the lower one.
    /// </summary>
    static SceneObject Strip(SceneObject parent, string name, float top, float height)
    {
        var strip = parent.AddChild(name);
        (strip.Rect.AnchorMin, strip.Rect.AnchorMax, strip.Rect.Pivot) = (new(0, top), new(1, top), new(.5f, top));
        strip.Rect.SizeDelta = new(0, height);
        strip.Add(new Image { Tint = ConsoleControls.Curtain });
        return strip;
    }

    static Console AddTabs(SceneObject container, Image warning)
    {
        var menu = container.AddChild("Menu");
        (menu.Rect.AnchorMax, menu.Rect.AnchorMin, menu.Rect.Pivot) = (new(0, 1), Vector2.Zero, Vector2.Zero);
        menu.Rect.AnchoredPosition = new(0, Console.FreeBelow);
        // The menu fills the height between header and command line: in a container 700 high it
        // gets 700 - 96 - 50 = 554 and reaches from 50 to 604.
        menu.Rect.SizeDelta = new(MenuWidth, -Console.FreeAbove - Console.FreeBelow);
        menu.Add(new Image { Tint = ConsoleControls.Curtain });
        menu.Add(new VerticalLayout { Spacing = new(4), Alignment = new(.5f, 1) });
        menu.SetActive(false);
        var room = container.AddChild("Tabs");
        // Leaves the menu's width free on the left: of 960 the room gets 736, and its middle moves
        // right by 112, so that it reaches from 224 to 960.
        room.Rect.Stretch();
        (room.Rect.SizeDelta, room.Rect.AnchoredPosition) = (new(-MenuWidth, 0), new(MenuWidth / 2, 0));
        return container.Add(new Console { warningImage = warning, navigation_menu = menu, tab_instantiate_gameobject = room });
    }

    static Label FillHeader(SceneObject header, Console console, Image warning)
    {
        Place(header.AddTool("Tabs", "console/menu", console.ShowHideButtons), new(0, .5f), Margin);
        warning.Rect.Anchor = new(0, .5f);
        warning.Rect.AnchoredPosition = new(132, 0);
        warning.CatchesTaps = true;
        warning.Owner.Add(new Button()).Clicked.Add(console.ClearIndicator);
        warning.Owner.SetActive(false);
        // Looks up the instance only on a click, since DebugConsole is added after the header is
        // filled.
        Place(header.AddTool("", "console/close", () => DebugConsole.instance!.Close()), new(1, .5f), -Margin);
        var info = header.AddCaption("", ConsoleControls.PaleInk);
        info.Rect.Stretch();
        info.Rect.AnchoredPosition = new(TextFrom, 0);
        return info;
    }

    static Input AddInput(SceneObject root)
    {
        var bar = Strip(root, "Input", top: 0, Console.FreeBelow);
        var line = bar.AddField("Command", 0, MostSigns);
        line.Owner.Rect.Stretch(Margin / 2);
        // Covers the code while it is typed. DebugConsole.Show turns this off, and Close turns it
        // on again.
        line.HidesText = true;
        return bar.Add(new Input { Line = line });
    }

    /// <summary>
    /// The anchor serves as the pivot too, so x is the gap between the tool and that edge: 12 from
    /// the left, or -12 from the right.
    /// </summary>
    static void Place(ToolButton tool, Vector2 anchor, float x)
    {
        tool.Owner.Rect.Anchor = tool.Owner.Rect.Pivot = anchor;
        tool.Owner.Rect.AnchoredPosition = new(x, 0);
    }
}
