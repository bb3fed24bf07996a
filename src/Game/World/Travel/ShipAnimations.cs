using Zindlewood.Engine;

namespace Zindle;

public enum ShipAnimation { Idle = 0, Swim = 1 }

/// <summary>Rocks the ship, and has a place on deck.</summary>
public sealed class ShipAnimations : SpineAnimationBase
{
    /// <summary>Keeps to the deck, whatever the waves do.</summary>
    public required SceneObject TravellersHandle { get; init; }

    public override bool UpdateWhenInvisible => true;

    public void PlayAnimationLoop(ShipAnimation animation) =>
        SkeletonAnimation.Puppet.Play(TimedTrack, animation == ShipAnimation.Swim ? "swim" : "idle", true);
}
