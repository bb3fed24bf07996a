using Zindlewood.Engine;

namespace Zindle;

/// <summary>A buried chest. Each tap lets the creature dig once, and the one after the last dig opens it.</summary>
public sealed class DressUpRewardChest : SpineAnimationBase, IPointerClick
{
    const int TapCountToComplete = 3;

    /// <summary>Seconds from a tap until the creature's shovel has reached the soil.</summary>
    const float SoilFliesAfter = .5f;

    int tapCount;
    float digInterval;
    bool digInProgress;
    Action? onDig, onCompleteDig;

    protected override void OnEnabled() => SkeletonAnimation.Puppet.Play(MainTrack, "buried", true);

    /// <summary>Called when the creature stands ready to dig. From here on, taps count.</summary>
    /// <param name="digInterval">Seconds that a dig takes. Taps don't count meanwhile.</param>
    public void DigStarted(float digInterval, Action onClickAction, Action onComplete) =>
        (this.digInterval, onDig, onCompleteDig) = (digInterval, onClickAction, onComplete);

    public void OnPointerClick(PointerEvent finger)
    {
        // Taps during a dig don't count. A few stars show that they were noticed.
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
