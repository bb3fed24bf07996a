using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something that falls from the sky of the first island and is the player's.</summary>
public abstract class TutorialReward : UIHintable, ICollisionEnter, IPointerDown
{
    const float HintWait = 3, FlySeconds = .5f, SmallSize = .05f;

    public bool IsCollected { get; private set; }

    /// <summary>Raised when it has arrived.</summary>
    public readonly Signal OnCollected = new(once: true);

    /// <summary>Where it flies when it is collected.</summary>
    protected abstract Vector3 FlyTargetPosition { get; }

    public void Initialize()
    {
        InitializeHint();
        PlayHintTap(Owner, HintWait, tapsPerAppearance: 1);
    }

    /// <summary>It lies on the ground, and everybody walks through it.</summary>
    public void OnCollisionEnter(Collider other)
    {
        if (other.Owner.Get<TutorialGround>() is null)
            return;
        Owner.Need<Body>().IsKinematic = true;
        Owner.Need<SphereCollider>().IsTrigger = true;
    }

    // It comes by itself, but a tap on it is understood.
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

/// <summary>A diamond. It runs after the creature as soon as it has been seen.</summary>
public sealed class TutorialDiamond : TutorialReward, IUpdate
{
    /// <summary>Seconds that it lies there.</summary>
    const float ActiveTimerThershold = 1;

    /// <summary>Its speed beside the creature, in units a second. The farther, the slower; beyond <see cref="FarthestSqr"/> it stays as it is there.</summary>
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

    /// <summary>Beside its target it is collected.</summary>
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
