using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets the balloons of a party rise, one group after the other.</summary>
public sealed class BalloonGroupManager : Component
{
    const float GroupSeconds = 3, MoveSeconds = 2.7f;

    Routine? spawning;

    public required BalloonGroupsHolder BalloonGroup { get; init; }

    /// <summary>True outdoors, where all balloons fly away.</summary>
    public required bool IslandSetup { get; init; }
    public required CelebrationSoundsController SoundController { get; init; }

    protected override void OnCreated()
    {
        foreach (var group in BalloonGroup.Groups)
            group.SetAllowedStates(IslandSetup
                ? [Balloon.BalloonState.FlyingOut]
                : [Balloon.BalloonState.FloatingInAir, Balloon.BalloonState.FlyingOut, Balloon.BalloonState.Dropping]);
    }

    public void SpawnBalloons() => spawning = StartRoutine(Spawn());

    IEnumerator<Wait?> Spawn()
    {
        for (var i = 0; i < BalloonGroup.Groups.Count; i++)
        {
            SoundController.PlaySound(CelebrationSounds.MoreBalloons, Owner);
            var group = BalloonGroup.Groups[i];
            SetUpBalloonGroup(group);
            MoveBalloonGroup(group, i);
            yield return Yielder.Wait(GroupSeconds);
        }
    }

    /// <summary>Lets the balloons of a group rise.</summary>
    public void SetUpBalloonGroup(BalloonGroup group)
    {
        group.SetSprites(BalloonGroup.Sprites);
        group.Anchor.SetActive(true);
    }

    /// <summary>The first group goes to the left, the second to the middle, and each other one further to the right.</summary>
    public static void MoveBalloonGroup(BalloonGroup group, int index) =>
        group.Anchor.TweenMoveLocal(new(group.PositionOffset.X * (index - 1), group.PositionOffset.Y, group.Anchor.Place.LocalPosition.Z), MoveSeconds).Ease(Ease.InOutSine);

    public void PopAllBallons()
    {
        foreach (var group in BalloonGroup.Groups)
            group.PopBalloons();
    }

    public void ResetBalloons()
    {
        StopRoutine(spawning);
        foreach (var group in BalloonGroup.Groups)
        {
            group.Anchor.CancelTweens();
            group.Anchor.SetActive(false);
            group.ResetAnchorPosition();
        }
    }
}
