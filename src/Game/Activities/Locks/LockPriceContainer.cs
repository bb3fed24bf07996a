using System.Globalization;
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The price tag over a lock. A tap on the tag counts as one on the lock.</summary>
public sealed class LockPriceContainer : Component, IPointerDown, IPointerUp, IPointerClick
{
    const int ShowStep = 0, HideStep = 1;
    const int Flashes = 2;

    /// <summary>How many digits have room beside the diamond, and how much smaller longer prices are written.</summary>
    const int RoomFor = 2;
    const float LongPrice = .8f;
    const float FlashSeconds = .25f;

    static readonly Tint wrongColor = Tint.Hex("e0443c");

    Tint initColor;
    Routine? currentColorRoutine;

    public required SpriteView SpriteRenderer { get; init; }

    /// <summary>The diamond beside the price.</summary>
    public required SpriteView DiamondRenderer { get; init; }
    public required WorldLabel PriceText { get; init; }
    public required TweenAnimator Animator { get; init; }

    /// <summary>True when the tag is shown even while the creature is far away.</summary>
    public bool AlwaysVisible { get; init; } = true;

    public readonly Signal OnContainerPressed = new();
    public readonly Signal OnContainerReleased = new();
    public readonly Signal OnContainerClicked = new();

    protected override void OnCreated()
    {
        initColor = PriceText.Style.Tint;
        if (!AlwaysVisible)
            Place.LocalScale = Vector3.Zero;
    }

    public void SetPrice(float price)
    {
        PriceText.Text = price.ToString(CultureInfo.InvariantCulture);
        if (PriceText.Text.Length > RoomFor)
            PriceText.Place.LocalScale = new(LongPrice);
    }

    public void SetSprite(Sprite sprite) => SpriteRenderer.Sprite = sprite;

    /// <summary>Shows the price and its diamond, or leaves the tag empty.</summary>
    [Asleep]
    public void TogglePrice(bool isOn) => PriceText.Enabled = DiamondRenderer.Enabled = isOn;

    public void ShowPriceTag() => Animator.PerformTween(ShowStep);

    public void HidePriceTag(Action? callback = null)
    {
        if (callback is not null)
            Animator.Data[HideStep].SetOnCompleteEvent(callback);
        Animator.PerformTween(HideStep);
    }

    public void TryHidePriceTag()
    {
        if (!AlwaysVisible)
            HidePriceTag();
    }

    /// <summary>Lets the price flash red, since the player has too few diamonds.</summary>
    public void AnimateWrongColor()
    {
        StopRoutine(currentColorRoutine);
        currentColorRoutine = StartRoutine(Flash());
    }

    IEnumerator<Wait?> Flash()
    {
        for (var i = 0; i < Flashes * 2; i++)
        {
            var (from, to) = (PriceText.Style.Tint, i % 2 == 0 ? wrongColor : initColor);
            for (var passed = Time.Delta; passed < FlashSeconds; passed += Time.Delta)
            {
                SetColor(Tint.Lerp(from, to, passed / FlashSeconds));
                yield return null;
            }
            SetColor(to);
            yield return null;
        }
    }

    void SetColor(Tint color) => PriceText.Style = PriceText.Style with { Tint = color };

    public void OnPointerDown(PointerEvent finger) => OnContainerPressed.Raise();

    public void OnPointerUp(PointerEvent finger) => OnContainerReleased.Raise();

    public void OnPointerClick(PointerEvent finger) => OnContainerClicked.Raise();
}
