using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A surprise where a building site would be. Whoever taps it has to be patient: somebody behind it giggles.</summary>
public sealed class WrappedHouse : Component, IPointerDown
{
    const string Resting = "idle", Refusing = "notAvailable";
    const float WobbleSeconds = .14f;

    static readonly Vector3 wobble = new(1.13f, .9f, 1);

    Vector3 size;

    /// <summary>The figure under the cloth. Once that is gone, it shows the building site.</summary>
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
        Figure.Owner.TweenScale(size * wobble, WobbleSeconds).Ease(Ease.InOutSine).PingPong(4);
        Effects.Sparkle.PlayOnce(Owner, Place.Position + new Vector3(0, 3, -1), 2);
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftIdleClosedActive1, Owner);
        SoundInterface.PlayRandomPombleVoice(Owner, isBaby: true);
    }
}
