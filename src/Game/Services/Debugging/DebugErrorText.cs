/*
 * Keeps one notice for reuse: the first Show while the console is open builds it, Close only
 * deactivates it, and a later Show activates it again.
 */
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>A large red notice at the lower edge of the screen, for testers only: it shows while their console is open.</summary>
public sealed class DebugErrorText : Component
{
    const int AboveEverything = 30000;
    const float Height = 80;

    static readonly LiveInstance<DebugErrorText> Live = new();
    static readonly TextStyle labelStyle = new() { Size = 48, Tint = new(1, 0, 0), Outline = 45, OutlineTint = Tint.Black };

    Label label = null!;

    /// <summary>
    /// Creates the notice if none is live; without a Lumoria.instance to hold it, the result is
    /// null and Show does nothing.
    /// </summary>
    static DebugErrorText? Instance => Live.Value ?? Lumoria.instance?.Owner.AddCanvasChild("Error text").Add<DebugErrorText>();

    protected override void OnCreated()
    {
        Live.Claim(this);
        Owner.Add(new Canvas { SortingOrder = AboveEverything, CatchesTaps = false });
        var line = Owner.AddChild("Label");
        (line.Rect.AnchorMin, line.Rect.AnchorMax, line.Rect.Pivot) = (new(0, 0), new(1, 0), new(.5f, 0));
        line.Rect.SizeDelta = new(0, Height);
        label = line.Add(new Label { Text = "Check console for errors!", Style = labelStyle, Shrinks = true });
    }

    public static void Show(string? text = null)
    {
        // The console is checked first, because reading Instance can create the notice.
        if (!DebugConsole.console_open || Instance is not { } notice)
            return;
        // Without a text, the notice keeps its last one.
        if (text is not null)
            notice.label.Text = text;
        notice.Owner.SetActive(true);
    }

    /// <summary>
    /// Reads Live, not Instance, so that closing never creates a notice.
    /// </summary>
    public static void Close() => Live.Value?.Owner.SetActive(false);
}
