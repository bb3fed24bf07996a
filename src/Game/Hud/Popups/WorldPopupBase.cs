using Lumoria;

namespace Zindle;

/// <summary>A popup over an island: while it is open the creature waits and the HUD is put away.</summary>
public abstract class WorldPopupBase : PopupBase
{
    Action? onPopupClosed;

    public bool IsHidden { get; private set; }

    /// <summary>Whether the ad that it offers can be shown now.</summary>
    protected static bool CanOffer(AdLocationKeyword location) => AdServices.RewardedAdsEnabled() && AdServices.CanShowAd(location, true);

    public virtual void Show(Action? onPopupClosed)
    {
        LockCharacterAndDisableUI();
        this.onPopupClosed = onPopupClosed;
    }

    public virtual void Hide()
    {
        if (IsHidden)
            return;
        IsHidden = true;
        UnlockCharacterAndEnableUI();
    }

    protected virtual void OnCloseComplete()
    {
        var closed = onPopupClosed;
        onPopupClosed = null;
        closed?.Invoke();
        Owner.Destroy();
    }

    // Over the hatchery board, it is the board that holds both.
    static bool HoldsGame => HatcheryBoardController.Instance is { IsOpened: false };

    static void LockCharacterAndDisableUI()
    {
        if (!HoldsGame)
            return;
        Character.Instance?.LockMovement();
        UIButtonsController.DisableButtons();
    }

    static void UnlockCharacterAndEnableUI()
    {
        if (!HoldsGame)
            return;
        Character.Instance?.UnlockMovement();
        UIButtonsController.EnableButtons();
    }
}
