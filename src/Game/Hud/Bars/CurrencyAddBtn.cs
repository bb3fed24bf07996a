using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The plus button at a counter. While the player presses the button, the creature stands still.</summary>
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

    /// <summary>Swells three times, to show the player where to get more diamonds or keys.</summary>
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
