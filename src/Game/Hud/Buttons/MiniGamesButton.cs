namespace Zindle;

/// <summary>Opens the choice of games at home.</summary>
public sealed class MiniGamesButton : AnimatableButton
{
    protected override void OnCreated()
    {
        base.OnCreated();
        TriggerEvent.Add(static () => PopupController.Instance?.ShowMiniGamesPopup());
    }
}
