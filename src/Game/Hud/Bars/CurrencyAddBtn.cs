using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The plus at a counter. The creature stays where it is while it is pressed.</summary>
public abstract class CurrencyAddBtn : Component, IPointerDown, IPointerClick
{
    Vector3 initScale;

    public bool IsEnabled { get; set; } = true;

    protected override void OnStarted() => initScale = Place.LocalScale;

    public void OnPointerDown(PointerEvent finger)
    {
        if (IsEnabled)
            Hold.WhilePressed(this);
    }

    public void OnPointerClick(PointerEvent finger)
    {
        if (IsEnabled)
            Answer();
    }

    protected abstract void Answer();

    /// <summary>Draws the eye: here is more of what is missing.</summary>
    public void Beckon()
    {
        const int Times = 3;
        Owner.CancelTweens();
        Place.LocalScale = initScale;
        Owner.TweenScale(initScale * 1.4f, .22f).Ease(Ease.InOutSine).PingPong(2 * Times);
    }

    protected void Pulse()
    {
        SoundInterface.PlaySoundOneShot(UISounds.ClickGeneric);
        Owner.CancelTweens();
        Owner.TweenScale(initScale * 1.1f, .15f).Ease(Ease.OutCubic).OnComplete(() => Owner.TweenScale(initScale, .3f).Ease(Ease.OutCubic));
    }
}
