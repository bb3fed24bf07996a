/*
 * Carries a mini-game popup from its first sound to its closing step, and can restart the scene
 * behind a fade. ClosePopup starts the closing tween, and the caller's action waits until that
 * tween completes. Subclasses put their scene calls and signals into that action.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A popup of the mini-games. It grows when it comes and destroys itself when it has closed.</summary>
public abstract class ActivityPopupBase : PopupBase
{
    /// <summary>
    /// Set by leaving or restarting, whichever comes first, and not reset here, so a restart after
    /// either is ignored.
    /// </summary>
    bool hasActionStarted;

    public required TweenAnimator PopupAnimator { get; init; }

    /// <summary>The animator's step that closes it. Closing cuts in on every other movement.</summary>
    public int CloseAnimationTweenIndex { get; init; } = 1;
    protected bool IsClosing { get; private set; }
    public BlackFader? BlackFader { get => field.OrNull(); set; }

    protected override void OnCreated()
    {
        PopupAnimator.Data[CloseAnimationTweenIndex].OnComplete.Add(() => Owner.Destroy());
        Place.LocalScale = Vector3.Zero;
    }

    protected override void OnStarted() => SoundInterface.PlaySoundOneShot(UISounds.PopupShow);

    public void ClosePopup(Action? onCompleteAction)
    {
        // Only the first close counts: the action of a later call is dropped.
        if (IsClosing)
            return;
        IsClosing = true;
        SoundInterface.PlaySoundOneShot(UISounds.ClickGeneric);
        SoundInterface.PlaySoundOneShot(UISounds.PopupHide);
        PopupAnimator.CancelTween();
        PopupAnimator.Data[CloseAnimationTweenIndex].OnComplete.Add(onCompleteAction);
        PopupAnimator.PerformTween(CloseAnimationTweenIndex);
    }

    public void CloseLoadedScene() => hasActionStarted = true;

    public void RestartLoadedScene()
    {
        if (hasActionStarted)
            return;
        hasActionStarted = true;
        FadeToBlack(SceneLoader.ReloadCurrentScene);
    }

    public void FadeToBlack(Action callback)
    {
        if (BlackFader is not { } fader)
        {
            callback();
            return;
        }
        // Registered before the fade starts, so that even a fade that ended at once would reach
        // the callback.
        fader.OnFadeFinished.Add(callback);
        fader.FadeToBlack(false);
    }
}
