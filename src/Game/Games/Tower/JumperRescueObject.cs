using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The lost friend on the creature's head. At the top it flies home.</summary>
public sealed class JumperRescueObject : Component
{
    const float HeardFrom = 150;

    // How far above its goal a friend rises, and the share of the flight that this takes: first for birds, then for all others, which leap.
    const float Swoop = 2.5f, SwoopShare = .7f, Leap = 7, LeapShare = .5f;

    public required SkeletonView Skeleton { get; init; }
    public required BoneFollower Seat { get; init; }
    public required RescueAnimType CurrentAnimType { get; init; }
    public required MinigameSounds WinSound { get; init; }
    public required float EndingDuration { get; init; }
    public required Vector3 RescueObjectPlacePosition { get; init; }

    public void PlayJumpAnim()
    {
        Skeleton.Puppet.Play(0, "jump");
        Skeleton.Puppet.Queue(0, "idle", true);
    }

    /// <summary>It flies up and away.</summary>
    public void PlayRescueAnim() => Skeleton.Puppet.Play(0, "fly");

    /// <summary>The friend has arrived at home.</summary>
    public void PlayHappyAnim() => Skeleton.Puppet.Play(0, "arrived", true);

    public void GoToDestination(Vector3 targetPos)
    {
        SoundInterface.Instance?.OverrideMaxDistanceForSource(Owner, HeardFrom);
        SoundInterface.PlaySoundSafe(WinSound, Owner);
        Seat.Enabled = false;
        Owner.SetParent(null);
        PlayRescueAnim();
        StartRoutine(Fly(targetPos + RescueObjectPlacePosition));
    }

    /// <summary>Up past the rim first, then down behind it.</summary>
    IEnumerator<Wait?> Fly(Vector3 goal)
    {
        var (height, share) = CurrentAnimType == RescueAnimType.Bird ? (Swoop, SwoopShare) : (Leap, LeapShare);
        var rise = EndingDuration * share;
        Owner.TweenMoveX(goal.X, EndingDuration).Ease(Ease.OutQuad);
        yield return Owner.TweenMoveY(goal.Y + height, rise).Ease(Ease.OutCubic);
        Skeleton.PaintedWith = null;
        Skeleton.Order = JumperPlatformMaker.BehindFinish;
        yield return Owner.TweenMoveY(goal.Y, EndingDuration - rise).Ease(Ease.InQuad);
        PlayHappyAnim();
        JumperAir.Hearts.PlayOnce(null, Place.Position + Vector3.UnitY * 4, order: JumperPlatformMaker.Flying);
    }
}
