/*
 * Drives the raccoon through its states: it idles, patrols at random, is surprised when it spots
 * the creature, runs up to it and shoves it. SetToWaiting hooks up the ring and the taps. Update
 * moves on just the idle, patrolling and seeking states; the later ones end through callbacks of
 * the animations. The states share targetPos, from which Facing is reckoned, so it has to be set
 * before Facing is read. A Projectile that enters the trigger sets isDefeated, which the late
 * callbacks check, and RunAway then raises OnDefeated.
 */
using System.Numerics;
using Zindlewood.Engine;
using static Zindle.Enemy;

namespace Zindle;

/// <summary>The first raccoon. It guards an egg, shoves the creature when it comes near, and runs off when a ball hits it.</summary>
public sealed class TutorialEnemy : Component, IAttackable, IUpdate, ITriggerEnter, IPointerClick
{
    /// <summary>
    /// DISABLED is the default value, so Update does nothing until SetToWaiting has run.
    /// </summary>
    public enum EnemyState { DISABLED = 0, IDLE = 1, PATROLLING = 2, SPOTTED_CHAR = 3, SEEKING_CHAR = 4, ATTACKING = 5, TAKE_DAMAGE = 6 }

    const float GrowSeconds = .5f, IdleDuration = 1;

    /// <summary>How near the creature has to be to throw at it, in units.</summary>
    const float ThreatRadius = 20;

    readonly Sliding sliding;
    readonly Struggle struggle = new();
    Vector3 targetPos;
    float timer, speed;
    bool isDefeated;

    public TutorialEnemy() => sliding = new(this, Radius);

    public required EnemyAnimations Animations { get; init; }
    public required TutorialActiveArea ActiveArea { get; init; }
    public required TutorialCharacter Character { get; init; }

    /// <summary>The creature, while it is in the ring.</summary>
    TutorialCharacter? SpottedChar { get => field.OrNull(); set; }

    public EnemyState State { get; private set; }
    public bool IsBeingAttacked { get; set; }
    public float TapReach => WideReach;

    public readonly Signal OnDefeated = new(once: true);
    public readonly Signal OnClicked = new();

    Vector3 Position => Place.Position;
    Vector3 Facing => Zindle.Character.Direction(Position, targetPos);

    public Vector3 GetPosition() => Position;

    public void SetToWaiting()
    {
        ActiveArea.OnCharacterEnteredArea.Add(character => SpottedChar = character);
        ActiveArea.OnCharacterExitedArea.Add(() => SpottedChar = null);
        Character.Ground.OnGroundTapDown.Add((place, _) =>
        {
            if (Vector3.Distance(place, Position) < WideReach)
                Answer();
        });
        ActiveArea.Play();
        var size = Place.LocalScale;
        Place.LocalScale = Vector3.Zero;
        Owner.TweenScale(size, GrowSeconds).Ease(Ease.OutBack);
        SetToIdle();
    }

    void SetToIdle()
    {
        timer = IdleDuration;
        Animations.PlayIdle();
        State = EnemyState.IDLE;
    }

    public void Update()
    {
        switch (State)
        {
            case EnemyState.IDLE when (timer -= Time.Delta) < 0: ToPatrol(); break;
            case EnemyState.PATROLLING: Patrol(); break;
            case EnemyState.SEEKING_CHAR: Seek(); break;
        }
    }

    void ToPatrol()
    {
        // A random direction, and a distance from a tenth of the radius up to all of it: with a
        // radius of 5, the goal lies .5 to 5 units from the centre.
        var (sin, cos) = MathF.SinCos(App.Random.Range(0, MathF.Tau));
        SetOut(ActiveArea.Position + new Vector3(sin, 0, cos) * App.Random.Range(.1f * ActiveArea.Radius, ActiveArea.Radius), EnemyWalkSpeed);
        Animations.PlayWalk(Facing);
        State = EnemyState.PATROLLING;
    }

    void SetOut(Vector3 target, float speed)
    {
        (targetPos, this.speed) = (target, speed);
        struggle.End();
    }

    void Patrol()
    {
        if (SpottedChar is { } character)
        {
            targetPos = character.Position;
            // Update has no case for this state, so the raccoon stands still until the surprise is
            // over and StartSeekingCharacter is called.
            State = EnemyState.SPOTTED_CHAR;
            Animations.PlaySurprise(StartSeekingCharacter);
        }
        else if (Vector3.Distance(Position, targetPos) < Err || !TryMove())
            SetToIdle();
    }

    void StartSeekingCharacter()
    {
        if (isDefeated)
            return;
        SetOut(targetPos, EnemyRunSpeed);
        State = EnemyState.SEEKING_CHAR;
        Seek();
    }

    void Seek()
    {
        if (SpottedChar is not { } character)
        {
            SetToIdle();
            return;
        }
        targetPos = PlaceBeside(character.Position, Position);
        // Kept from before the step, because TryMove changes Position and with it Facing.
        var way = Facing;
        if (Vector3.Distance(Position, targetPos) > Err && TryMove())
        {
            Animations.PlayRun(way);
            return;
        }
        // The raccoon has arrived beside the creature or is stuck. Facing and the distance now
        // have to be measured to the creature itself, and one that is out of reach is given up for
        // a rest.
        targetPos = character.Position;
        if (Vector3.Distance(Position, targetPos) > EnemyMeleeApproachRange)
        {
            SetToIdle();
            return;
        }
        State = EnemyState.ATTACKING;
        Animations.Attack(Facing, AttackFinished, Push);
    }

    /// <summary>
    /// Called by the attack animation. The ring and the distance are checked again, because the
    /// creature may have walked off since the attack began.
    /// </summary>
    void Push()
    {
        // A creature that is about to throw isn't shoved, so that its ball flies.
        if (!isDefeated && SpottedChar is { CurrentState: not TutorialCharacter.State.ATTACK } character && Vector3.Distance(Position, character.Position) < EnemyMeleeAttackRange)
            character.GetPushed(Facing, PushStrength);
    }

    /// <summary>Lets the raccoon stand idle for a moment after a shove, so that small hands have time to throw a ball.</summary>
    void AttackFinished()
    {
        if (!isDefeated)
            SetToIdle();
    }

    /// <summary>Takes a step; false when the raccoon gets no nearer to its goal.</summary>
    bool TryMove()
    {
        Place.Position = sliding.Step(Position, MathHelper.MoveTowards(Position, targetPos, speed * Time.Delta), targetPos);
        return struggle.Helps(Position, Time.Delta);
    }

    public void OnPointerClick(PointerEvent finger) => Answer();

    /// <summary>
    /// Answers taps on the raccoon itself and on the ground near it. Beyond ThreatRadius the
    /// creature just walks nearer, so it takes another tap to throw.
    /// </summary>
    void Answer()
    {
        if (isDefeated)
            return;
        OnClicked.Raise();
        if (Vector3.Distance(Position, Character.Position) <= ThreatRadius)
            Character.Attack(this);
        else
            Character.GoTo(Position);
    }

    public void OnTriggerEnter(Collider other)
    {
        if (isDefeated || other.Get<Projectile>() is null)
            return;
        // Set before the animation starts, so that a second ball can't start it again.
        isDefeated = true;
        State = EnemyState.TAKE_DAMAGE;
        Animations.PlaySurprise(RunAway);
    }

    void RunAway()
    {
        TutorialFunnel.Track("11_RacoonDefeated");
        OnDefeated.Raise();
        SoundInterface.PlaySoundOneShot(ActionSounds.EnemyDisappearRaccoon);
        // The vector points from the creature to the raccoon, and so away from the creature: from
        // x = 2 to x = 5 it is +3.
        Owner.Destroy(Animations.Disappear(Position - Character.Position));
    }
}
