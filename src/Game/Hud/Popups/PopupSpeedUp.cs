using System.Numerics;

namespace Zindle;

/// <summary>Offers an ad that shortens a wait, and shows the wait without and with it.</summary>
public abstract class PopupSpeedUp : WorldPopupBase
{
    /// <summary>What a watched ad takes off any wait.</summary>
    public const int AdRemovesSeconds = 1200;

    const int OpenStep = 0, CloseStep = 1;

    public required AnimatableButton PopupQuitButton { get; init; }

    /// <summary>Sits on the board, which it opens and closes.</summary>
    public required TweenAnimator PopupTweenAnimator { get; init; }
    public required GenericTimerUI Before { get; init; }
    public required GenericTimerUI After { get; init; }

    /// <param name="total">The whole wait in seconds.</param>
    /// <param name="measure">Answers the seconds left. At 0 the popup closes, so that the player doesn't watch an ad for nothing.</param>
    protected void Open(int total, Func<int> measure)
    {
        PopupTweenAnimator.Place.LocalScale = Vector3.Zero;
        WatchButton.Initialize(WatchBtnClickOutcome);
        PopupTweenAnimator.PerformTween(OpenStep);
        Before.BeginTracking(total, measure(), Hide, measure);
        After.BeginTracking(total, MeasureWithAd(), null, MeasureWithAd);
        SoundInterface.PlaySoundOneShot(UISounds.PopupShow);
        PopupQuitButton.AddTriggerAction(Hide);

        int MeasureWithAd() => Math.Max(0, measure() - AdRemovesSeconds);
    }

    public virtual void WatchBtnClickOutcome()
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
