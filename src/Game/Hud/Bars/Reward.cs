using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something that the player's creature collects. Once it is idle, it runs to the creature when that comes near.</summary>
public abstract class Reward : Component, IUpdate
{
    public enum RewardState { STATE_SPAWNING = 0, STATE_IDLE = 1, STATE_COLLECTING = 2, STATE_COLLECTED = 3 }

    const float DistanceErrorSqr = 2;

    /// <summary>From a caught reward to its burst of stars. It puts the stars in front of the creature, whichever side the reward came from.</summary>
    static readonly Vector3 InFrontOfCreature = new(0, 3, -1.6f);

    static readonly ParticleStyle Stars = Effects.Burst with
    {
        Life = (.5f, 1),
        Speed = (7, 13),
        Drag = 2.5f,
        Size = (.6f, 1.1f),
        Tints = [Tint.White, Tint.Hex("ffe05c"), Tint.Hex("9be4ff")],
    };

    /// <summary>Seconds from the creature to the counter.</summary>
    const float FlightDuration = .5f;

    public RewardState State { get; private set; }

    /// <summary>Raised when the creature has it.</summary>
    public readonly Signal OnCollect = new();

    /// <summary>Its speed right beside the creature, in units a second.</summary>
    protected virtual float MaxVelocity => 0;

    /// <summary>At this squared distance to the creature it stands still.</summary>
    protected virtual float MaxDistanceSqr => 1;

    /// <summary>Lets the reward run to the creature from now on, unless the creature has caught it already.</summary>
    public virtual void SetToIdle()
    {
        if (State == RewardState.STATE_SPAWNING)
            State = RewardState.STATE_IDLE;
    }

    /// <summary>True while the creature can't collect it yet, even right beside it.</summary>
    protected virtual bool IsOutOfReach => false;

    public void Update()
    {
        if (State >= RewardState.STATE_COLLECTING || IsOutOfReach || Player.Creature is not { } creature)
            return;
        var target = creature.Place.Position;
        var distance = Vector3.DistanceSquared(Place.Position, target);
        if (distance <= DistanceErrorSqr)
            Collect();
        else if (State == RewardState.STATE_IDLE)
            Place.Position = MathHelper.MoveTowards(Place.Position, target, MaxVelocity * (1 - Math.Min(distance / MaxDistanceSqr, 1)) * Time.Delta);
    }

    public void Collect()
    {
        if (State >= RewardState.STATE_COLLECTING)
            return;
        State = RewardState.STATE_COLLECTING;
        ReportThatIsBeingCollected();
        Leave();
    }

    public void ReportThatIsBeingCollected() => OnCollect.Raise();

    protected abstract void Leave();

    /// <summary>Shows that the creature has caught something.</summary>
    public static void CelebrateCatch(Vector3 place) => Stars.PlayOnce(null, place + InFrontOfCreature);

    /// <summary>Flies to a counter, which may move meanwhile, and shrinks on the way.</summary>
    /// <param name="target">Answers where the counter is now; called every frame.</param>
    /// <param name="arrive">Called at the counter; adds the reward to the player's balance.</param>
    protected void FlyToTarget(Func<Vector3> target, Action arrive)
    {
        var start = Place.Position;
        Owner.TweenValue(0, 1, FlightDuration, share => Place.Position = Vector3.Lerp(start, target(), share));
        Owner.TweenScale(0, FlightDuration).OnComplete(() =>
        {
            State = RewardState.STATE_COLLECTED;
            arrive();
            Owner.Destroy();
        });
    }
}
