using System.Numerics;

namespace Zindle;

/// <summary>Offers an ad that shortens a wait, and shows the wait without and with it.</summary>
public abstract class PopupSpeedUp : WorldPopupBase
{
    protected const float AdRemovesSeconds = 1200;
    const int OpenStep = 0, CloseStep = 1;

    public required AnimatableButton PopupQuitButton { get; init; }
    public required PopupWatchAdBtn WatchButton { get; init; }

    /// <summary>On the board.</summary>
    public required TweenAnimator PopupTweenAnimator { get; init; }
    public required PopupSpeedUpTimer Before { get; init; }
    public required PopupSpeedUpTimer After { get; init; }

    protected void Open(TimeSpan remaining, TimeSpan total)
    {
        PopupTweenAnimator.Place.LocalScale = Vector3.Zero;
        WatchButton.Initialize(WatchBtnClickOutcome);
        PopupTweenAnimator.PerformTween(OpenStep);
        Before.Initialize(remaining, total);
        After.Initialize(remaining - TimeSpan.FromSeconds(AdRemovesSeconds), total);
        SoundInterface.PlaySoundOneShot(UISounds.PopupShow);
        PopupQuitButton.AddTriggerAction(Hide);
    }

    protected virtual void WatchBtnClickOutcome()
    {
        SoundInterface.PlaySoundOneShot(UISounds.ClickUnlockedBaby);
        Hide();
    }

    public override void Hide()
    {
        if (IsHidden)
            return;
        base.Hide();
        SoundInterface.PlaySoundOneShot(UISounds.PopupHide);
        PopupTweenAnimator.Data[CloseStep].OnComplete.Add(OnCloseComplete);
        PopupTweenAnimator.PerformTween(CloseStep);
    }
}
