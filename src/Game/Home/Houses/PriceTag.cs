/*
 * Shows the price board with its label and diamond, and turns touches into signals that the
 * house's price listens to. The board is scaled by the animator, whose step events in turn bring
 * out or hide the label and the diamond. Two flags steer it: isDisappeared makes presses and taps
 * go unanswered, and isLocked freezes the tag after DisappearForever.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What a house costs, over its building site. A tap on it pays.</summary>
public sealed class PriceTag : Component, IPointerDown, IPointerUp, IPointerClick
{
    const int ShowStep = 0, HideStep = 1;

    static readonly Tint sufficientColor = Pieces.OnCream, insufficientColor = Tint.Hex("e0443c");

    Vector3 diamondInitScale, textInitScale;
    bool isLocked, isDisappeared = true;

    public required TweenAnimator TagAnimator { get; init; }
    public required WorldLabel PriceText { get; init; }
    public required SpriteView Diamond { get; init; }
    public required Collider TapArea { get; init; }

    public readonly Signal OnPriceClick = new();
    public readonly Signal OnPricePress = new();
    public readonly Signal OnPriceRelease = new();

    protected override void OnCreated()
    {
        (diamondInitScale, textInitScale) = (Diamond.Place.LocalScale, PriceText.Place.LocalScale);
        // The scales must be recorded before this sets them to zero, or the label and the diamond
        // would grow back to nothing.
        HideInternals();
        Place.LocalScale = Vector3.Zero;
        Diamond.Greyness = 1;
        TagAnimator.Data[ShowStep].EventTriggerThresholdPercentage = .15f;
        TagAnimator.Data[ShowStep].CompleteEvent = ShowInternals;
        TagAnimator.Data[HideStep].CompleteEvent = HideInternals;
    }

    void ShowInternals()
    {
        PriceText.Owner.TweenScale(textInitScale, .2f).Ease(Ease.OutBack);
        Diamond.Owner.TweenScale(diamondInitScale, .2f).Delay(.05f).Ease(Ease.OutBack);
    }

    void HideInternals() => PriceText.Place.LocalScale = Diamond.Place.LocalScale = Vector3.Zero;

    public void SetPrice(int value) => PriceText.Text = $"{value}";

    public void Appear(bool isColliderEnabled)
    {
        if (isLocked)
            return;
        // Taps count from here on, while the tag is still growing.
        isDisappeared = false;
        TagAnimator.PerformTween(ShowStep);
        TapArea.Enabled = isColliderEnabled;
    }

    public void Disappear()
    {
        if (isLocked)
            return;
        isDisappeared = true;
        TagAnimator.PerformTween(HideStep);
    }

    public void DisappearForever()
    {
        // Must come before the lock, because Disappear does nothing on a locked tag.
        Disappear();
        isLocked = true;
    }

    public void HideAtOnce()
    {
        TagAnimator.CancelTween();
        Place.LocalScale = Vector3.Zero;
    }

    public void SetPriceColor(bool sufficient)
    {
        PriceText.Style = PriceText.Style with { Tint = sufficient ? sufficientColor : insufficientColor };
        Diamond.Greyness = sufficient ? 0 : 1;
    }

    public void OnPointerDown(PointerEvent finger)
    {
        if (!isDisappeared)
            OnPricePress.Raise();
    }

    /// <summary>
    /// Doesn't look at isDisappeared, so a press that began on a visible tag still gets its release
    /// if the tag vanishes meanwhile.
    /// </summary>
    public void OnPointerUp(PointerEvent finger) => OnPriceRelease.Raise();

    public void OnPointerClick(PointerEvent finger)
    {
        if (!isDisappeared)
            OnPriceClick.Raise();
    }
}
