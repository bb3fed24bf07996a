using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What the creature does besides walking: it throws, is shoved, jumps aboard and carries its egg.</summary>
partial class TutorialCharacter
{
    /// <summary>Units that the creature jumps higher than the ship's deck.</summary>
    const float JumpHeight = 4;

    /// <summary>The share of a jump's time in which the creature comes down to the deck.</summary>
    const float FallShare = .5f;

    public required Template ProjectilePrefab { get; init; }
    public required Template BombPrefab { get; init; }

    IAttackable? Enemy { get => field.OrNull(); set; }
    Component? ThrowTarget { get => field.OrNull(); set; }

    /// <summary>The bomb that the creature shows in its hand until it throws.</summary>
    SceneObject? BombInHand { get => field.OrNull(); set; }

    /// <summary>Throws a ball at an enemy. Further taps on that enemy don't begin the throw anew.</summary>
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

    /// <summary>Lets the creature be shoved away. It doesn't go on with its walk afterwards.</summary>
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

    /// <summary>Sends the creature to a place and lets it jump from there; over when it has landed.</summary>
    public Routine JumpTo(Vector3 fromPos, Vector3 targetPos) => StartRoutine(JumpToPosition(fromPos, targetPos));

    IEnumerator<Wait?> JumpToPosition(Vector3 fromPos, Vector3 targetPos)
    {
        yield return GoTo(fromPos);
        // So a touch doesn't interrupt the jump.
        CurrentState = State.DISABLED;
        for (var leap = Animations.Leap(targetPos, JumpHeight, FallShare); leap.MoveNext();)
            yield return leap.Current;
        if (CurrentState == State.DISABLED)
            CurrentState = State.IDLE;
    }

    public void PlayJumpInAirAnim() => Animations.PlayJump();

    /// <summary>The creature likes every touch: hearts fly up, and when it stands idle, it also moves with delight.</summary>
    public void OnPointerDown(PointerEvent finger)
    {
        if (CurrentState == State.IDLE)
            Ground.Hold(finger);
        Enjoy();
    }

    void Enjoy()
    {
        Effects.Hearts.PlayOnce(Owner, Position + Vector3.UnitY);
        if (CurrentState != State.IDLE)
            return;
        Animations.PlayInLove();
        restingFinger = App.Pointer.Position;
    }

    public void PlayHappy() => Animations.PlayPlayIdle();

    /// <summary>Puts an egg into the bag and saves that. The caller still has to move its figure into the slot that the callback names.</summary>
    public void AddEggToBag(PortableItem item, Action<SceneObject, bool>? freeSpaceCallback)
    {
        ItemsBag.AddItem(item, freeSpaceCallback);
        SaveItemsInBag();
    }

    /// <summary>Puts the egg into the bag if it isn't there yet: it also comes home when the player skips the steps in which it is freed.</summary>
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
