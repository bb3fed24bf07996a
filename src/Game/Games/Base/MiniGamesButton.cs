using Zindlewood.Engine;

namespace Zindle;

/// <summary>Opens the choice of games at home.</summary>
public sealed class MiniGamesButton : AnimatableButton
{
    public override void OnPointerClick(PointerEvent finger)
    {
        base.OnPointerClick(finger);
        if (!IsDeactivated)
            PopupController.Instance?.ShowMiniGamesPopup();
    }
}
