using Zindlewood.Engine;

namespace Zindle;

/// <summary>Opens a wardrobe in place of the HUD's buttons. It is marked while something new hangs there.</summary>
[Asleep]
public sealed class DressUpPopupButton : NotificationButton
{
    /// <summary>To be raised when the wardrobe has been closed.</summary>
    public readonly Signal CloseAction = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        DressupControllerBase.OnNotificationAppear.Add(() => ShowNotification());
        DressupControllerBase.OnNotificationDisappear.Add(HideNotification);
        AddTriggerAction(UIButtonsController.DisableButtons);
        CloseAction.Add(UIButtonsController.EnableButtons);
    }
}
