using System.Numerics;
using Zindlewood.Engine;
using static Zindle.Character;
using static Zindle.CharacterAnimations;

namespace Zindle;

/// <summary>Throws a ball at an enemy that was tapped.</summary>
sealed class Throwing(Character thrower)
{
    const float MaxAttackRange = 19.5f, BodyRadius = 2;

    /// <summary>From an enemy's feet to its middle.</summary>
    static readonly Vector3 Middle = new(0, 1.8f, 0);

    Routine? attackResetCoroutine;

    IAttackable? Target { get => field.OrNull(); set; }

    /// <summary>What the ball looks like.</summary>
    public Sprite? Ball { get; set; }

    /// <summary>True if the tap meant an enemy in reach. The creature then throws a ball, unless one is meant for this enemy already. A tap on an enemy out of reach is a tap on the ground there.</summary>
    public bool TryAttackClickedEnemy()
    {
        if (InputManager.Instance is not { HasNewInput: true } input || FindMeant() is not { } enemy)
            return false;
        if (Vector3.DistanceSquared(enemy.GetPosition(), thrower.Position) >= MaxAttackRange * MaxAttackRange)
        {
            // The count of taps begins anew, so that the creature only walks towards an enemy that shoves, however hasty the taps are.
            thrower.SetToIdle();
            return false;
        }
        // A finger that stays down throws only one ball, and doesn't lead the creature anywhere.
        input.UseUp();
        Target = enemy;
        thrower.SetToIdle();
        if (!enemy.IsBeingAttacked)
            StartAttack(enemy);
        else if (attackResetCoroutine is null or { IsDone: true })
            attackResetCoroutine = thrower.StartRoutine(ResetAttack(enemy));
        return true;
    }

    /// <summary>The enemy that the tap means: the one nearest to the finger, but enemies that no ball is meant for yet come first.</summary>
    IAttackable? FindMeant()
    {
        if (Camera.Main is not { } camera)
            return null;
        var ray = camera.ScreenToRay(thrower.App.Pointer.Position);
        // A tap on something that the creature can go to means that thing, unless it meets the enemy itself.
        var most = InputManager.Instance?.GetClickedOnObject<LeadsTo>() is null ? float.PositiveInfinity : BodyRadius;
        return (from enemy in thrower.App.World.FindAll<IAttackable>()
                let beside = Vector3.Cross(enemy.GetPosition() + Middle - ray.Origin, ray.Direction).Length()
                where beside < Math.Min(enemy.TapReach, most)
                orderby enemy.IsBeingAttacked, beside
                select enemy).FirstOrDefault();
    }

    void StartAttack(IAttackable enemy)
    {
        enemy.IsBeingAttacked = true;
        thrower.CurrentState = CharacterState.STATE_ATTACK;
        thrower.Stopped();
        thrower.CharacterPath.DestroyJourneyDisplay();
        var direction = Direction(thrower.Position, enemy.GetPosition());
        thrower.CharacterAnimations.PlayShoot(direction, ReleaseBall);
        thrower.CharacterAnimations.HoldingHand?.Bone = IsFacingRight(GetTowardsAngle(direction)) ? "hand-right" : "hand-left";
        ShowInHand(Ball);
        thrower.StopRoutine(attackResetCoroutine);
        attackResetCoroutine = thrower.StartRoutine(ResetAttack(enemy));
    }

    /// <summary>Gives up a throw whose ball is still in the hand. The player can throw at that enemy again at once.</summary>
    public void BreakOff()
    {
        ShowInHand(null);
        Target?.IsBeingAttacked = false;
        Target = null;
    }

    void ShowInHand(Sprite? ball) => thrower.CharacterAnimations.HoldingHand?.Get<SpriteView>()?.Sprite = ball;

    IEnumerator<Wait?> ResetAttack(IAttackable enemy)
    {
        yield return Yielder.Wait((thrower.CharacterAnimations.AnimationData.AttackBallLeft?.Length ?? 0) * thrower.SkeletonAnimation.TimeScale * 1.5f);
        // When the enemy is gone, both are null and thus equal: the throw must end then, too.
        if (Target != enemy.OrNull())
            yield break;
        if (enemy.IsAlive())
            enemy.IsBeingAttacked = false;
        // A throw that was disturbed before the ball left the hand must not hold the creature, or the ball, for ever.
        ShowInHand(null);
        if (thrower.IsAttacking)
            thrower.SetToIdle();
    }

    void ReleaseBall(Vector3 offset)
    {
        ShowInHand(null);
        if (Target is { } enemy && thrower.ProjectilePrefab is { } template)
        {
            var ball = thrower.App.World.Spawn(template);
            ball.Place.Position = thrower.Position + offset;
            if (Ball is not null && ball.GetInChildren<SpriteView>() is { } picture)
                picture.Sprite = Ball;
            ball.Need<Projectile>().ThrowProjectileAt(enemy, Rejoice, destroyOnLand: true);
        }
        Target = null;
        if (!thrower.IsLocked)
            thrower.SetToIdle();
    }

    void Rejoice()
    {
        if (thrower.CurrentState == CharacterState.STATE_IDLE)
            thrower.CharacterAnimations.PlayTargetHit();
    }
}
