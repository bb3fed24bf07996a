using Zindlewood.Engine;

namespace Zindle;

public enum ShipAnimation { Idle = 0, Swim = 1 }

/// <summary>Rocks the ship, and has a place on deck.</summary>
public sealed class ShipAnimations : SpineAnimationBase
{
    /// <summary>Keeps to the deck, whatever the waves do.</summary>
    public required SceneObject TravellersHandle { get; init; }

    /// <summary>The part that is in front of the travellers; it moves with the rest.</summary>
    public required SkeletonView Hull { get; init; }

    public override bool UpdateWhenInvisible => true;

    protected override void OnCreated() => Hull.MovesUnseen = UpdateWhenInvisible;

    public void PlayAnimationLoop(ShipAnimation animation)
    {
        var name = animation == ShipAnimation.Swim ? "swim" : "idle";
        SkeletonAnimation.Puppet.Play(TimedTrack, name, true);
        Hull.Puppet.Play(TimedTrack, name, true);
    }
}
