using Zindlewood.Engine;

namespace Zindle;

/// <summary>A buried chest. Each tap lets the creature dig once, and the one after the last dig opens it.</summary>
public sealed class DressUpRewardChest : SpineAnimationBase, IPointerClick
{
    const int TapCountToComplete = 3;

    /// <summary>Until the paws have reached the soil.</summary>
    const float SoilFliesAfter = .5f;

    int tapCount;
    float digInterval;
    bool digInProgress;
    Action? onDig, onCompleteDig;

    protected override void OnEnabled() => SkeletonAnimation.Puppet.Play(MainTrack, "buried", true);

    /// <summary>The creature stands ready, and taps count from here on.</summary>
    /// <param name="digInterval">Seconds that a dig takes. Taps are not heard meanwhile.</param>
    public void DigStarted(float digInterval, Action onClickAction, Action onComplete) =>
        (this.digInterval, onDig, onCompleteDig) = (digInterval, onClickAction, onComplete);

    public void OnPointerClick(PointerEvent finger)
    {
        // A spade in the soil hears no other tap.
        if (digInProgress)
            FingerStars.Show(finger.WorldPoint);
        OnClick();
    }

    public void OnClick()
    {
        if (digInProgress)
            return;
        if (tapCount == TapCountToComplete)
        {
            onCompleteDig?.Invoke();
            return;
        }
        if (onDig is null)
            return;
        digInProgress = true;
        tapCount++;
        CallLater(SoilFliesAfter, UpdateDigVisuals);
        CallLater(digInterval, () => digInProgress = false);
        onDig();
    }

    public void UpdateDigVisuals()
    {
        SkeletonAnimation.Puppet.Play(MainTrack, $"dig{tapCount}");
        if (tapCount == TapCountToComplete)
            SkeletonAnimation.Puppet.Queue(MainTrack, "idle", true);
    }
}
