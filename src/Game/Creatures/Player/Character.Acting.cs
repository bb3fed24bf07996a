using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public sealed partial class Character
{
    const float MAX_ATTACK_RANGE = 19.5f;

    IAttackable? attackTarget;
    Routine? attackResetCoroutine;

    /// <summary>The ball that it throws.</summary>
    public Template? ProjectilePrefab { get; init; }
    public Sprite? CurrentProjectileSprite { get; private set; }

    /// <summary>How long digging takes until something comes out.</summary>
    public float DigDuration => .75f * (CharacterAnimations.AnimationData.DigSand?.Length ?? 0);

    public static void AddItemToBag(PortableItem item, Action<SceneObject, bool>? slotCallback)
    {
        if (Instance is not { } character)
            return;
        character.ItemsBag.ShowBag();
        character.ItemsBag.AddItem(item, slotCallback);
    }

    /// <summary>Takes something out of the air into the bag, glad about it.</summary>
    public static void CatchItemToBag(Action? onCaught, PortableItem item, Action<SceneObject, bool>? slotCallback)
    {
        if (Instance is not { } character)
            return;
        var length = character.CharacterAnimations.PlayCool(playSound: false);
        AddItemToBag(item, slotCallback);
        if (onCaught is not null)
            character.CallLater(length, onCaught);
    }

    public static void AnimateItemAddToBackpack() => Instance?.ItemsBag.AnimateItemAdding();

    /// <summary>Takes an item's figure out of the bag; its record stays.</summary>
    public static void RemoveEggDataFromBag(PortableItemData item) => Instance?.ItemsBag.RemoveItemDataFromBag(item);

    public static void RemoveItemFromBag(PortableItemData item) => Instance?.ItemsBag.RemoveItemFromBag(item);

    public void EatFruit()
    {
        CharacterAnimations.PlayEat(Heading);
        Effects.Crumbs.PlayOnce(Owner, Position + Vector3.UnitY);
    }

    public void OnDig(bool snow)
    {
        if (snow)
            CharacterAnimations.PlayDigSnow();
        else
            CharacterAnimations.PlayDigSand();
        SoundInterface.PlaySoundOneShot(ActionSounds.CharDig);
    }

    public void Cheer() => CharacterAnimations.PlayCool(playSound: true);

    void SubscribeReactions()
    {
        Egg.OnHatchComplete.Add(OnHatched);
        BabyPomble.OnInfantFeeding.Add(OnFeeding);
        BabyPomble.OnInfantFed.Add(OnFed);
        BabyPomble.OnGrew.Add(OnGrew);
        BabyPomble.OnBabyLeft.Add(OnBabyLeft);
    }

    void OnHatched() => CharacterAnimations.PlayNod(queueIdle: true);

    void OnFeeding(bool isSuitable)
    {
        if (isSuitable)
            CharacterAnimations.PlayIdleSit();
    }

    void OnFed(bool isHappy)
    {
        if (isHappy)
            CharacterAnimations.PlayInLove();
    }

    void OnGrew() => CharacterAnimations.PlayCool(playSound: false);

    void OnBabyLeft(FacingDirection side)
    {
        if (side == FacingDirection.Left)
            CharacterAnimations.PlayWaveLeft(true);
        else
            CharacterAnimations.PlayWaveRight(true);
    }

    /// <summary>Is thrown back; where it was going bends the way.</summary>
    public void GetPushed(Vector3 direction, float strength)
    {
        var way = Direction(Vector3.Zero, direction + Heading);
        CharacterPath.DestroyJourneyDisplay();
        SoundInterface.PlaySoundOneShot(ActionSounds.EnemyHitCharacter, Owner, App.Random.Range(1, 1.05f));
        targetPosition = Position + way * strength;
        CharacterAnimations.PlayPush(-way);
        CurrentState = CharacterState.STATE_PUSHED;
    }

    void BePushed()
    {
        if (Vector3.Distance(Position, targetPosition) > ERR)
            Move();
        else
            UnlockMovement();
    }

    /// <summary>Throws a ball when the tap met an enemy in reach. A tap on one out of reach is a tap on the ground there.</summary>
    bool TryAttackClickedEnemy()
    {
        if (InputManager.Instance is not { HasNewInput: true } input || input.GetClickedOnObject<IAttackable>() is not { } enemy)
            return false;
        attackTarget = enemy;
        SetToIdle();
        if (enemy.IsBeingAttacked)
        {
            if (attackResetCoroutine is null or { IsDone: true })
                attackResetCoroutine = StartRoutine(ResetAttack(enemy));
            return false;
        }
        if (Vector3.DistanceSquared(enemy.GetPosition(), Position) >= MAX_ATTACK_RANGE * MAX_ATTACK_RANGE)
            return false;
        StartAttack(enemy);
        return true;
    }

    void StartAttack(IAttackable enemy)
    {
        enemy.IsBeingAttacked = true;
        CurrentState = CharacterState.STATE_ATTACK;
        Stopped();
        CharacterPath.DestroyJourneyDisplay();
        CharacterAnimations.PlayShoot(Direction(Position, enemy.GetPosition()), ReleaseBall);
        StopRoutine(attackResetCoroutine);
        attackResetCoroutine = StartRoutine(ResetAttack(enemy));
    }

    IEnumerator<Wait?> ResetAttack(IAttackable enemy)
    {
        yield return Yielder.Wait((CharacterAnimations.AnimationData.AttackBallLeft?.Length ?? 0) * SkeletonAnimation.TimeScale * 1.5f);
        if (attackTarget != enemy)
            yield break;
        if (enemy.IsAlive())
            enemy.IsBeingAttacked = false;
        // A throw that was disturbed before the ball left the hand must not hold the creature for ever.
        if (CurrentState == CharacterState.STATE_ATTACK)
            SetToIdle();
    }

    void ReleaseBall(Vector3 offset)
    {
        if (attackTarget.IsAlive() && ProjectilePrefab is not null)
        {
            var ball = App.World.Spawn(ProjectilePrefab);
            ball.Place.Position = Position + offset;
            if (CurrentProjectileSprite is not null && ball.GetInChildren<SpriteView>() is { } picture)
                picture.Sprite = CurrentProjectileSprite;
            ball.Need<Projectile>().ThrowProjectileAt(attackTarget, CharacterAnimations.PlayTargetHit, destroyOnLand: true);
        }
        attackTarget = null;
        if (CurrentState != CharacterState.STATE_LOCKED)
            SetToIdle();
    }
}
