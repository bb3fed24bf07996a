using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A resident on its way to some place, and what it is going to do there.</summary>
sealed class Stroll(BabyPomble walker)
{
    /// <summary>A squared distance.</summary>
    public const float ARRIVE_TOLERANCE_SQR = .01f;

    const float Speed = 4;

    Vector3 target;
    float speed;
    Action? onArrived;

    public void Begin(Vector3 target, Action? onArrived, float speedFactor = 1)
    {
        this.target = target with { Y = 0 };
        speed = Speed * speedFactor;
        walker.Animator.SetTimeScale(walker.Status == ResidentStatus.ADULT ? 1 : 2);
        walker.Animator.PlayWalkAnimation(walker.DirectionTo(this.target), speed);
        if (!walker.IsHomeCompleted && walker.Status != ResidentStatus.ADULT)
            walker.Animator.BabyAnimator.PlayAdditionalAnimation(BabyAnimations.Sad);
        this.onArrived = onArrived;
        walker.CurrentBehaviourAction = BabyPombleAction.Walking;
    }

    /// <summary>Changes what the resident will do at the end of the way.</summary>
    public void PlanAnew(Action? onArrived) => Begin(target, onArrived, speed > 0 ? speed / Speed : 1);

    public void Step()
    {
        walker.Place.Position = MathHelper.MoveTowards(walker.Place.Position, target, speed * walker.Time.Delta);
        if (Vector3.DistanceSquared(walker.Place.Position, target) > ARRIVE_TOLERANCE_SQR)
            return;
        walker.CurrentBehaviourAction = BabyPombleAction.Busy;
        // While it walks, its figure moves at the pace of its legs.
        walker.Animator.SetTimeScale(1);
        walker.Animator.PlayIdleAnimation();
        var arrived = onArrived;
        onArrived = null;
        arrived?.Invoke();
    }

    /// <summary>Goes to the end of its way at once when the player sees neither the resident nor that end.</summary>
    public void TrySkipWay()
    {
        if (CameraController.Instance is { } camera && !camera.CreatureVisibleToCamera(walker.Place.Position) && !camera.CreatureVisibleToCamera(target))
            walker.Place.Position = target;
    }

    /// <summary>For sequences: goes there at once, whatever the resident would do otherwise.</summary>
    public IEnumerator<Wait?> Go(Vector3 target, float speedFactor = 1)
    {
        Begin(target, null, speedFactor);
        for (; walker.CurrentBehaviourAction == BabyPombleAction.Walking; Step())
            yield return null;
    }
}
