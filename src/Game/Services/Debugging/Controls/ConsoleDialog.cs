using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>A card in the middle of a tab, which waits for an answer. What lies behind can't be touched meanwhile.</summary>
public sealed class ConsoleDialog : Component, ILateUpdate
{
    public const float Width = 360;

    const float Padding = 16;

    public required Column Card { get; init; }

    protected override void OnEnabled() => LateUpdate();

    public void LateUpdate() => Card.Fit(Width + 2 * Padding);

    /// <summary>Adds a hidden dialog and returns its card for the caller to fill. The dialog itself is the card's parent.</summary>
    public static SceneObject AddTo(SceneObject tab, string name)
    {
        var dialog = tab.AddChild(name);
        dialog.Rect.Stretch();
        dialog.Add(new Image { Tint = ConsoleControls.Curtain });
        var card = dialog.AddChild("Card");
        card.AddFrame("console/panel", ConsoleControls.Raised);
        dialog.Add(new ConsoleDialog { Card = card.Add(new Column { Padding = Padding }) });
        dialog.SetActive(false);
        return card;
    }
}
