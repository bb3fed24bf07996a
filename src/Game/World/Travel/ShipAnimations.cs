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

    public static string GetAnimationString(ShipAnimation animation) => animation == ShipAnimation.Swim ? "swim" : "idle";

    public void PlayAnimationLoop(ShipAnimation animation) => PlayBoth(TimedTrack, animation, true);

    /// <summary>Plays a movement some times and then calls back.</summary>
    public void PlayAnimation(ShipAnimation animation, int durationMultiplier, Action? callback)
    {
        PlayAnimation(SkeletonAnimation.Puppet.Data.FindAnimation(GetAnimationString(animation)), false, durationMultiplier, callback);
        PlayBoth(TimedTrack, animation, durationMultiplier > 1);
    }

    /// <summary>Lays a movement over the one that plays; it ends with that one.</summary>
    public void PlayAdditionalAnimation(ShipAnimation animation)
    {
        AddToCallback(StopAdditionalAnimation);
        PlayBoth(MainTrack, animation, true);
    }

    public void StopAdditionalAnimation()
    {
        SkeletonAnimation.Puppet.Empty(MainTrack);
        Hull.Puppet.Empty(MainTrack);
    }

    void PlayBoth(int track, ShipAnimation animation, bool loop)
    {
        SkeletonAnimation.Puppet.Play(track, GetAnimationString(animation), loop);
        Hull.Puppet.Play(track, GetAnimationString(animation), loop);
    }
}
