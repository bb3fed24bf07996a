using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A reward that falls from the sky of the first island.</summary>
public abstract class TutorialReward : UIHintable, ICollisionEnter, IPointerDown
{
    const float HintWait = 3, FlySeconds = .5f, SmallSize = .05f;

    public bool IsCollected { get; private set; }

    /// <summary>Raised when the collected reward has arrived at <see cref="FlyTargetPosition"/>.</summary>
    public readonly Signal OnCollected = new(once: true);

    /// <summary>Where the reward flies when it is collected.</summary>
    protected abstract Vector3 FlyTargetPosition { get; }

    public void Initialize()
    {
        InitializeHint();
        PlayHintTap(Owner, HintWait, tapsPerAppearance: 1);
    }

    /// <summary>Lets the reward lie still when it has fallen to the ground. Creatures walk through it there.</summary>
    public void OnCollisionEnter(Collider other)
    {
        if (other.Owner.Get<TutorialGround>() is null)
            return;
        Owner.Need<Body>().IsKinematic = true;
        Owner.Need<SphereCollider>().IsTrigger = true;
    }

    // The reward comes to the creature by itself. A tap on it only sends the hint away for a while.
    public void OnPointerDown(PointerEvent finger) => ResetHint();

    public virtual void Collect()
    {
        if (IsCollected)
            return;
        IsCollected = true;
        Owner.Need<Collider>().Enabled = false;
        DestroyHint();
        Reward.CelebrateCatch(Place.Position);
        Owner.TweenScale(SmallSize, FlySeconds).Ease(Ease.InQuad);
        Owner.TweenMove(FlyTargetPosition, FlySeconds).OnComplete(OnRewardCollected);
    }

    protected virtual void OnRewardCollected()
    {
        OnCollected.Raise();
        Owner.Destroy();
    }
}

/// <summary>A diamond. It runs after the creature once the player has had time to see it.</summary>
public sealed class TutorialDiamond : TutorialReward, IUpdate
{
    /// <summary>Seconds before the diamond runs after the creature.</summary>
    const float ActiveTimerThershold = 1;

    /// <summary>The diamond's speed beside the creature, in units a second. It is slower farther away, but beyond <see cref="FarthestSqr"/> no slower than there.</summary>
    const float MaxVelocity = 30, FarthestSqr = 500, StandsStillAtSqr = 2000;
    const float NearSqr = 2;

    float activeTimer, currentVelocity;

    public bool IsAbleToMove => activeTimer >= ActiveTimerThershold;

    protected override Vector3 FlyTargetPosition => UI.Instance?.DiamondsBar?.WorldPosition ?? default;

    protected override void OnDisabled() => activeTimer = 0;

    public void Update()
    {
        if (!IsCollected)
            activeTimer += Time.Delta;
    }

    /// <summary>Sets the speed for the distance to the target, and collects the diamond when it is there.</summary>
    public void AdjustVelocityByDistance(Vector3 target)
    {
        var distance = Math.Min(Vector3.DistanceSquared(Place.Position, target), FarthestSqr);
        currentVelocity = MaxVelocity * (1 - distance / StandsStillAtSqr);
        if (distance <= NearSqr)
            Collect();
    }

    public void MoveTowards(Vector3 target) => Place.Position = MathHelper.MoveTowards(Place.Position, target, currentVelocity * Time.Delta);

    public override void Collect()
    {
        if (IsCollected)
            return;
        UI.EnableUI();
        // The player has it from here on, whatever happens on its way.
        Wallet.WinDiamonds(1, areFlying: true);
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondCollect, Owner);
        base.Collect();
    }

    protected override void OnRewardCollected()
    {
        Wallet.Instance?.CountIn(1);
        base.OnRewardCollected();
    }
}
