using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A ball that flies in an arc to what it is thrown at, and past all others.</summary>
public sealed class Projectile : Component, IFixedStep, ITriggerEnter
{
    const float MinReachTime = .1f, MaxReachTime = 4;
    const float MinAngleDeg = 0, MaxAngleDeg = 60;
    const float InitThrowVelocity = 20;
    const float HitTargetParticleScale = 3;

    /// <summary>Size of the dust: so small that the player sees the face of the enemy that was hit.</summary>
    const float DustSize = .5f;

    static readonly ParticleStyle Stars = Effects.Burst with { Pictures = ["effects/star"], Size = (.15f, .3f), Speed = (6, 10) };

    Vector3 startOnGround, targetOnGround;
    float startHeight, arcHeight, flightTime, currentTime;
    bool isFlying, destroyOnLanding;

    public float VelocityMultiplier { get; init; } = 1;

    IAttackable? Target { get => field.OrNull(); set; }

    public readonly Signal OnTargetHit = new();

    public void ThrowProjectileAt(IAttackable target, Action? onTargetHitCallback, bool destroyOnLand)
    {
        OnTargetHit.Add(onTargetHitCallback);
        Target = target;
        destroyOnLanding = destroyOnLand;
        targetOnGround = target.GetPosition() with { Y = 0 };
        startOnGround = Place.Position with { Y = 0 };
        startHeight = Place.Position.Y;
        var speed = VelocityMultiplier * InitThrowVelocity;
        flightTime = Math.Clamp(Vector3.Distance(startOnGround, targetOnGround) / speed, MinReachTime, MaxReachTime);
        var angle = float.DegreesToRadians(float.Lerp(MinAngleDeg, MaxAngleDeg, Math.Clamp(flightTime * .25f * VelocityMultiplier, 0, 1)));
        arcHeight = MathF.Pow(speed * MathF.Sin(angle), 2) / (VelocityMultiplier * 9.8f);
        isFlying = true;
        SoundInterface.PlaySoundOneShot(ActionSounds.EnemyThrowBall, Owner);
    }

    public bool IsMeantFor(IAttackable enemy) => Target is null || ReferenceEquals(Target, enemy);

    // Contacts are looked for after each fixed step, so the ball moves in such steps: then it meets its target however low the frame rate is.
    public void FixedStep()
    {
        if (!isFlying)
            return;
        if (currentTime >= flightTime)
        {
            Land();
            return;
        }
        // A raccoon that has moved on meanwhile gets its ball all the same.
        if (Target is { } target)
            targetOnGround = target.GetPosition() with { Y = 0 };
        currentTime += Time.Delta;
        var share = Math.Clamp(currentTime / flightTime, 0, 1);
        // The ball rises and falls in an arc over the whole way: the steeper the throw, the higher the arc.
        Place.Position = Vector3.Lerp(startOnGround, targetOnGround, share) + Vector3.UnitY * (startHeight + 4 * arcHeight * share * (1 - share));
    }

    void Land()
    {
        isFlying = false;
        if (!destroyOnLanding)
            return;
        Remove();
        Target?.IsBeingAttacked = false;
    }

    public void OnTriggerEnter(Collider other)
    {
        if (!isFlying)
        {
            Log.Info($"Projectile hit the object \"{other.Owner.Name}\" while stuck!");
            return;
        }
        if (other.Get<IAttackable>() is not { } enemy || !IsMeantFor(enemy))
            return;
        isFlying = false;
        SoundInterface.PlaySoundOneShot(ActionSounds.EnemyHitBall);
        OnTargetHit.Raise();
        Stars.PlayOnce(null, Place.Position, HitTargetParticleScale);
        Remove();
    }

    void Remove()
    {
        Effects.Puff.PlayOnce(null, Place.Position, DustSize);
        Owner.Destroy();
    }
}
