using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A house under a cloth, as a surprise in place of a building site. It can't be opened yet: at a tap it only wobbles and giggles.</summary>
public sealed class WrappedHouse : Component, IPointerDown
{
    const string Resting = "idle", Refusing = "notAvailable";
    const float WobbleSeconds = .14f;

    static readonly Vector3 Wobble = new(1.13f, .9f, 1);

    Vector3 size;

    /// <summary>The figure of the building site, which shows the cloth instead.</summary>
    public required SkeletonView Figure { get; init; }

    protected override void OnCreated()
    {
        size = Figure.Place.LocalScale;
        Figure.Skeleton = "wrapped-house";
        Figure.Puppet.Play(0, Resting, true);
    }

    public void OnPointerDown(PointerEvent finger)
    {
        Hold.WhilePressed(this);
        Figure.Puppet.Play(0, Refusing);
        Figure.Puppet.Queue(0, Resting, true);
        Figure.Owner.CancelTweens();
        Figure.Place.LocalScale = size;
        Figure.Owner.TweenScale(size * Wobble, WobbleSeconds).Ease(Ease.InOutSine).PingPong(4);
        Effects.Sparkle.PlayOnce(Owner, Place.Position + new Vector3(0, 3, -1), 2);
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftIdleClosedActive1, Owner);
        SoundInterface.PlayRandomPombleVoice(Owner, isBaby: true);
    }
}
