using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What it does besides walking: it throws, is shoved, jumps aboard and carries its egg.</summary>
partial class TutorialCharacter
{
    /// <summary>Over the deck of the ship.</summary>
    const float JumpHeight = 4;

    /// <summary>How much of a jump it takes to come down to the deck.</summary>
    const float FallShare = .5f;

    public required Template ProjectilePrefab { get; init; }
    public required Template BombPrefab { get; init; }

    IAttackable? Enemy { get => field.OrNull(); set; }
    Component? ThrowTarget { get => field.OrNull(); set; }

    /// <summary>What it holds until it throws its bomb.</summary>
    SceneObject? BombInHand { get => field.OrNull(); set; }

    /// <summary>Throws a ball at somebody. More taps don't make it begin anew.</summary>
    public void Attack(IAttackable enemy)
    {
        if (IsThrowingAt(enemy))
            return;
        Enemy = enemy;
        OnCharacterStopped.Raise();
        Throw(State.ATTACK, enemy.GetPosition());
    }

    bool IsThrowingAt(IAttackable enemy) => CurrentState == State.ATTACK && Enemy == enemy;

    public void ThrowBombAt(Component target)
    {
        if (CurrentState == State.THROWBOMB)
            return;
        ThrowTarget = target;
        Throw(State.THROWBOMB, target.Place.Position);
    }

    /// <summary>Shows a bomb in its hand.</summary>
    [Asleep]
    public void AttachBomb(SceneObject bomb) => BombInHand = bomb;

    void Throw(State state, Vector3 target)
    {
        CharacterPath.DestroyJourneyDisplay();
        CurrentState = state;
        Animations.PlayShoot(target - Position, ReleaseBall);
    }

    void ReleaseBall(Vector3 offset)
    {
        if (Enemy is { } enemy)
        {
            var ball = Release(ProjectilePrefab);
            ball.GetInChildren<SpriteView>()?.Sprite = App.Resources.Sprite(Islands.All[Island.Home].Ball);
            ball.Need<Projectile>().ThrowProjectileAt(enemy, PlayHitSound, destroyOnLand: true);
            Enemy = null;
            SetToIdle();
        }
        else if (ThrowTarget is { } target)
        {
            BombInHand?.Destroy();
            Release(BombPrefab).Need<Bomb>().Throw(target.Place.Position, PlayHitSound);
            ThrowTarget = null;
            CallLater(Animations.PlayCool(playSound: true), () =>
            {
                if (CurrentState == State.THROWBOMB)
                    SetToIdle();
            });
        }

        SceneObject Release(Template template)
        {
            SoundInterface.PlaySoundOneShot(ActionSounds.EnemyThrowBall, Owner);
            var thrown = App.World.Spawn(template);
            thrown.Place.Position = Position + offset;
            return thrown;
        }
    }

    void PlayHitSound() => SoundInterface.PlaySoundOneShot(ActionSounds.EnemyHitBall, Owner);

    /// <summary>Shoved away, and off the way that it was going.</summary>
    public void GetPushed(Vector3 dir, float strength)
    {
        var direction = Character.Direction(Vector3.Zero, dir + Heading);
        SoundInterface.PlaySoundOneShot(ActionSounds.EnemyHitCharacter);
        CharacterPath.DestroyJourneyDisplay();
        struggle.End();
        Aim(Position + direction * strength);
        Animations.PlayPush(-direction);
        CurrentState = State.PUSHED;
    }

    /// <summary>Goes to a place and jumps from there; over when it has landed.</summary>
    public Routine JumpTo(Vector3 fromPos, Vector3 targetPos) => StartRoutine(JumpToPosition(fromPos, targetPos));

    IEnumerator<Wait?> JumpToPosition(Vector3 fromPos, Vector3 targetPos)
    {
        yield return GoTo(fromPos);
        // A touch doesn't take it out of its jump.
        CurrentState = State.DISABLED;
        for (var leap = Animations.Leap(targetPos, JumpHeight, FallShare); leap.MoveNext();)
            yield return leap.Current;
    }

    public void PlayJumpInAirAnim() => Animations.PlayJump();

    /// <summary>It likes every touch, and shows it with the whole body when it has nothing else to do.</summary>
    public void OnPointerDown(PointerEvent finger)
    {
        Effects.Hearts.PlayOnce(Owner, Position + Vector3.UnitY);
        if (CurrentState == State.IDLE)
            Animations.PlayInLove();
    }

    public void PlayHappy() => Animations.PlayPlayIdle();

    /// <summary>The egg is the player's from now on. Its figure still has to move into the slot that the callback names.</summary>
    public void AddEggToBag(PortableItem item, Action<SceneObject, bool>? freeSpaceCallback)
    {
        ItemsBag.AddItem(item, freeSpaceCallback);
        SaveItemsInBag();
    }

    /// <summary>The egg comes home, too, when the player doesn't play on until it is free.</summary>
    public void KeepEgg(EggBase? egg)
    {
        if (egg is not null && GameData.GetCarryingItemsData().GetEggData(egg.Skin) is null)
            ItemsBag.AddItem(egg, null);
        SaveItemsInBag();
    }

    public void SaveItemsInBag() => ItemsBag.SaveItems();
    public void ShowBag() => ItemsBag.ShowBag();
    public void AnimateItemAdding() => ItemsBag.AnimateItemAdding();
}
