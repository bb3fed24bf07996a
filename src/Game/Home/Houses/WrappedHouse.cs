using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A surprise where a building site would be. Whoever taps it has to be patient: somebody behind it giggles.</summary>
public sealed class WrappedHouse : Component, IPointerDown, IPointerClick
{
    const string Resting = "idle", Refusing = "notAvailable";

    /// <summary>Shows the building site until then.</summary>
    public required SkeletonView Figure { get; init; }

    protected override void OnCreated()
    {
        Figure.Skeleton = "wrapped-house";
        Figure.Puppet.Play(0, Resting, true);
    }

    public void OnPointerDown(PointerEvent finger) => Hold.WhilePressed(this);

    public void OnPointerClick(PointerEvent finger)
    {
        if (Hold.Silences(this))
            return;
        Figure.Puppet.Play(0, Refusing);
        Figure.Puppet.Queue(0, Resting, true);
        Effects.Burst.PlayOnce(Owner, Place.Position + new Vector3(0, 4, -1));
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftIdleClosedActive1, Owner);
        SoundInterface.PlayRandomPombleVoice(Owner, isBaby: true);
    }
}
