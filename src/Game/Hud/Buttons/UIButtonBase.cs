using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A button that can be shown, hidden and pointed out.</summary>
public class UIButtonBase : Component
{
    const float PulsateAnimDuration = .2f, HintSeconds = .4f;

    static readonly Vector3 pulsateAnimScale = new(1.2f);

    /// <summary>When true, the button stays off, and <see cref="Show"/> and <see cref="TryShowHint"/> do nothing.</summary>
    public bool IsDeactivated { get; set; }

    /// <summary>Plays over the button when it is pointed out.</summary>
    public ParticleStyle PulsateAnimFX { get; init; } = Effects.Burst;

    public bool IsPulsating { get; private set; }

    public void Activate(bool isOn)
    {
        Owner.SetActive(isOn);
        IsDeactivated = !isOn;
    }

    public virtual void Show()
    {
        if (!IsDeactivated)
            Owner.SetActive(true);
    }

    public virtual void Hide() { }

    public virtual void HideImmediately()
    {
        Owner.SetActive(false);
        Place.LocalScale = Vector3.Zero;
    }

    /// <summary>Pops up and throbs once; false when the button is off.</summary>
    public virtual bool TryShowHint()
    {
        if (IsDeactivated)
            return false;
        Owner.CancelTweens();
        Owner.SetActive(true);
        Place.LocalScale = Vector3.Zero;
        IsPulsating = true;
        Owner.TweenScale(1, HintSeconds).Ease(Ease.OutBack).OnComplete(Pulsate);
        return true;
    }

    /// <summary>Throbs once, to show the player that he can press only this button now.</summary>
    public void Beckon()
    {
        Owner.CancelTweens();
        Place.LocalScale = Vector3.One;
        Pulsate();
    }

    void Pulsate()
    {
        Owner.TweenScale(pulsateAnimScale, PulsateAnimDuration).Ease(Ease.InOutSine).PingPong(2).OnComplete(() => IsPulsating = false);
        PulsateAnimFX.PlayOnce(Owner, Place.Position);
    }
}
