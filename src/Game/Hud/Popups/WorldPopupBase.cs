using Lumoria;

namespace Zindle;

/// <summary>A popup over an island: while it is open the creature waits and the HUD is put away.</summary>
public abstract class WorldPopupBase : PopupBase
{
    Action? onPopupClosed;
    Hold? hold;

    /// <summary>The button that starts the ad.</summary>
    public required PopupWatchAdBtn WatchButton { get; init; }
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
        // A tap on a popup that is closing must not start an ad for nothing.
        WatchButton.Enabled = false;
        UnlockCharacterAndEnableUI();
    }

    public void LockCharacterAndDisableUI()
    {
        if (hold is null or { IsDone: true })
            hold = new(this, Control.Creature | Control.Buttons);
    }

    public void UnlockCharacterAndEnableUI() => hold?.Dispose();

    public virtual void OnCloseComplete()
    {
        var closed = onPopupClosed;
        onPopupClosed = null;
        closed?.Invoke();
        Owner.Destroy();
    }
}
