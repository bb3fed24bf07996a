using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// A raccoon that guards an egg. It trots about, runs up to the creature when that comes too near, shoves it and laughs. One
/// ball is enough to send it running.
/// </summary>
public sealed class Enemy : Component, IAttackable, IUpdate, ITriggerEnter
{
    public enum EnemyState
    {
        DISABLED = 0,
        IDLE = 1,
        PATROLLING = 2,
        SPOTTED_CHAR = 3,
        SEEKING_CHAR = 4,
        ATTACKING = 5,
        TAKE_DAMAGE = 6,
        DIZZY = 7,
        DEFEATED = 8,
        DISAPPEARING = 9,
    }

    /// <summary>How many balls must hit it until it runs away.</summary>
    const int EnemyHealth = 1;

    /// <summary>How near its middle comes to a wall, or to another raccoon's side.</summary>
    internal const float Radius = 1.6f;

    /// <summary>Places among which it looks for the one with most room.</summary>
    const int PlacesToChoose = 5;

    /// <summary>Units per second.</summary>
    internal const float EnemyWalkSpeed = 5, EnemyRunSpeed = 12;

    /// <summary>Up to this distance from its goal, it counts as having arrived.</summary>
    internal const float Err = .1f;

    /// <summary>A step shorter than this (squared) means that it is held up.</summary>
    const float WalkThresh = .001f;

    /// <summary>Seconds between two walks, and how much they vary.</summary>
    const float IdleDuration = 1, DefaultIdleDurationOffsetPercentage = .2f;

    /// <summary>How near to the creature it must be to begin a shove, and up to which distance the shove then hits.</summary>
    internal const float EnemyMeleeApproachRange = 3, EnemyMeleeAttackRange = 10;

    internal const float PushStrength = 7;

    /// <summary>It shoves from beside the creature, and a little behind: nearer to the viewer, it would hide the creature's face.</summary>
    const float Beside = 2.85f, Behind = .5f;

    /// <summary>How far it goes from where it began when it guards nothing.</summary>
    const float StrollRadius = 7;

    /// <summary>Up to this distance from the raccoon, a tap is meant for it: wide, since it runs and small fingers come late; narrow once it is beaten.</summary>
    internal const float WideReach = 5, OwnReach = 2.8f;

    /// <summary>Seconds for which it runs away until it vanishes in a puff. They are few, so that the player still sees the puff.</summary>
    const float ShamefulRunawayDuration = .7f;

    /// <summary>Largest angle between the way on which it flees and the one straight away from the creature, in radians.</summary>
    const float LargestDetour = 1;

    readonly Sliding sliding;
    readonly Struggle struggle = new();
    int health = EnemyHealth;
    Vector3 initialPos, targetPos;
    float speed, timer;

    public Enemy() => sliding = new(this, Radius);

    public required EnemyAnimations Animations { get; init; }

    /// <summary>What the hint's hand points at.</summary>
    public required SceneObject Head { get; init; }

    /// <summary>The paw prints that it leaves when it runs away.</summary>
    public required ParticleView Paws { get; init; }

    public ActionSounds DisappearSound { get; init; } = ActionSounds.EnemyDisappearRaccoon;

    /// <summary>The ground that it guards against the creature. Without one, it stays near the place where it began.</summary>
    public Defendable? Defendable { get => field.OrNull(); private set; }

    Character? SpottedChar { get => field.OrNull(); set; }
    Fighting? Fight { get => field.OrNull(); set; }

    public EnemyState State { get; private set; }
    public bool IsBeingAttacked { get; set; }
    public bool IsDefeated => health <= 0;
    public float TapReach => IsDefeated ? OwnReach : WideReach;
    public Vector3 Position => Place.Position;

    public readonly Signal<Enemy> OnHitByProjectile = new();
    public readonly Signal<Enemy> OnDefeated = new();

    /// <summary>Raised when it has run away and is about to be destroyed.</summary>
    public readonly Signal OnDisappear = new();

    public Vector3 GetPosition() => Position;

    public void SetDefendable(Defendable defendable) => (Defendable, targetPos) = (defendable, defendable.Position);

    /// <summary>Waits out of sight until its fight is offered.</summary>
    public void Initialize()
    {
        Fight = GetInParents<Fighting>();
        initialPos = targetPos = Position;
        Owner.SetActive(false);
    }

    protected override void OnEnabled()
    {
        Defendable?.OnCharEntered.Add(Defendable_OnCharEntered);
        Defendable?.OnCharExited.Add(Defendable_OnCharExited);
    }

    /// <summary>Lets the raccoon leave a bomb when it disappears. The creature stands still until then, and catches the bomb.</summary>
    public void SpawnBombOnDisappear(Action onBombCollected)
    {
        Hold.UntilGone(this, Control.Creature);
        CameraController.Instance?.LookAt(Owner, ZoomFactors.Medium);
        OnDisappear.Only(() => App.World.Spawn(new IslandBombTemplate()).Need<IslandBomb>().InitializeBomb(onBombCollected, Position + new Vector3(0, .5f, 0)));
    }

    public void SetToWaiting()
    {
        if (IsDefeated)
            return;
        Owner.SetActive(true);
        SetToIdle();
    }

    void SetToIdle()
    {
        timer = IdleDuration * (1 + App.Random.Range(-1f, 1f) * DefaultIdleDurationOffsetPercentage);
        Animations.PlayIdle();
        State = EnemyState.IDLE;
    }

    public void Update()
    {
        timer -= Time.Delta;
        switch (State)
        {
            case EnemyState.IDLE when timer < 0: StartPatrol(); break;
            case EnemyState.PATROLLING: Patrol(); break;
            case EnemyState.SEEKING_CHAR: SeekCharacter(); break;
            case EnemyState.DEFEATED: RunAway(); break;
        }
    }

    void StartPatrol()
    {
        targetPos = Enumerable.Range(0, PlacesToChoose).Select(_ => PlaceToStroll()).MaxBy(RoomAt);
        speed = EnemyWalkSpeed;
        struggle.End();
        Animations.PlayWalk(targetPos - Position);
        State = EnemyState.PATROLLING;
    }

    /// <summary>A random place to walk to, on the viewer's side of the camp, where no flag hides the raccoon.</summary>
    Vector3 PlaceToStroll()
    {
        var (centre, radius) = Defendable is { } egg ? (egg.Position, egg.Radius) : (initialPos, StrollRadius);
        return centre + DirectionOf(App.Random.Range(MathF.PI / 2, MathF.PI * 3 / 2)) * App.Random.Range(radius / 2, radius);
    }

    /// <summary>The distance from a place to the nearest one that another raccoon stands at or goes to.</summary>
    float RoomAt(Vector3 place)
    {
        var room = float.MaxValue;
        foreach (var other in Fight?.Enemies ?? [])
            if (other != this)
                room = Math.Min(room, Vector3.Distance(other.targetPos, place));
        return room;
    }

    static Vector3 DirectionOf(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new(sin, 0, cos);
    }

    void Patrol()
    {
        if (SpottedChar is { } character && CanTease && ActivityManager.Instance?.IsActivityInProgress(Fight) == true)
            Defendable_OnCharEntered(character);
        else if (Vector3.Distance(Position, targetPos) < Err || !TryMove())
            SetToIdle();
    }

    void Defendable_OnCharEntered(Character character)
    {
        if (IsDefeated || !CanTease)
            return;
        SpottedChar = character;
        targetPos = character.Position;
        State = EnemyState.SPOTTED_CHAR;
        Animations.PlaySurprise(StartSeekingCharacter);
    }

    void Defendable_OnCharExited() => SpottedChar = null;

    /// <summary>Whether it may go for the creature: not while the player plays another activity, or a sequence holds the creature.</summary>
    bool CanTease => !Hold.Keeps(Control.Creature)
        && (ActivityManager.Instance is not { IsAnyActivityInProgress: true } manager || manager.IsActivityInProgress(Fight));

    void StartSeekingCharacter()
    {
        speed = EnemyRunSpeed;
        struggle.End();
        State = EnemyState.SEEKING_CHAR;
        SeekCharacter();
    }

    void SeekCharacter()
    {
        if (SpottedChar is not { } character || !CanTease || IsTaken(targetPos = PlaceBeside(character.Position, Position)))
        {
            SetToIdle();
            return;
        }
        var way = targetPos - Position;
        if (way.Length() > Err && TryMove())
        {
            Animations.PlayRun(way);
            return;
        }
        var direction = character.Position - Position;
        if (direction.Length() > EnemyMeleeApproachRange)
        {
            SetToIdle();
            return;
        }
        State = EnemyState.ATTACKING;
        Animations.Attack(direction, AttackFinished, Push);
    }

    /// <summary>Where a raccoon shoves a creature from: the side from which it comes.</summary>
    internal static Vector3 PlaceBeside(Vector3 creature, Vector3 raccoon) => creature + new Vector3(raccoon.X < creature.X ? -Beside : Beside, 0, Behind);

    /// <summary>Whether another raccoon is nearer to a place. Then this one stops and only watches.</summary>
    bool IsTaken(Vector3 place)
    {
        for (var i = 0; i < Fight?.Enemies.Count; i++)
            if (Fight.Enemies[i] is var other && other != this && Vector3.Distance(other.Position, place) < Vector3.Distance(Position, place))
                return true;
        return false;
    }

    void Push()
    {
        // A creature that is about to throw a ball isn't pushed.
        if (SpottedChar is { IsAttacking: false } character && CanTease && Vector3.Distance(Position, character.Position) < EnemyMeleeAttackRange)
            character.GetPushed(Character.Direction(Position, character.Position), PushStrength);
    }

    /// <summary>After a shove, it stands still for a moment, so that the player has time to throw a ball.</summary>
    void AttackFinished() => SetToIdle();

    /// <summary>Walks on for one frame; false when something holds the raccoon up.</summary>
    bool TryMove()
    {
        SoundInterface.PlayFootStepByIsland(speed == EnemyRunSpeed ? Config.POMBLE_RUN_AUDIO_PITCH : Config.POMBLE_WALK_AUDIO_PITCH, Owner);
        return TryStep() && struggle.Helps(Position, Time.Delta);
    }

    bool TryStep()
    {
        var before = Position;
        Place.Position = sliding.Step(before, MathHelper.MoveTowards(before, targetPos, speed * Time.Delta) with { Y = 0 }, targetPos);
        return Vector3.DistanceSquared(Position, before) > WalkThresh;
    }

    public void OnTriggerEnter(Collider other)
    {
        if (IsDefeated || other.Get<Projectile>()?.IsMeantFor(this) != true)
            return;
        State = EnemyState.TAKE_DAMAGE;
        health--;
        // A beaten raccoon doesn't stop any more balls: the next one is meant for another raccoon.
        Owner.Need<Collider>().Enabled = !IsDefeated;
        Animations.PlaySurprise(RegainConsciousness);
        OnHitByProjectile.Raise(this);
    }

    void RegainConsciousness()
    {
        if (!IsDefeated)
        {
            StartPatrol();
            return;
        }
        var away = Position - (Player.Creature?.Place.Position ?? Position);
        targetPos = Position + DirectionOf(MathF.Atan2(away.X, away.Z) + App.Random.Range(-LargestDetour, LargestDetour)) * 100;
        (speed, timer) = (EnemyRunSpeed, ShamefulRunawayDuration);
        Animations.PlayRun(targetPos - Position);
        Paws.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(targetPos.X - Position.X, targetPos.Z - Position.Z));
        Paws.Play();
        State = EnemyState.DEFEATED;
        OnDefeated.Raise(this);
    }

    void RunAway()
    {
        if (timer < 0 || !TryStep())
            Disappear();
    }

    void Disappear()
    {
        State = EnemyState.DISAPPEARING;
        Paws.Stop();
        SoundInterface.PlaySoundOneShot(DisappearSound, Owner);
        CallLater(Animations.Disappear(targetPos - Position), () =>
        {
            OnDisappear.Raise();
            Paws.DestroysWhenDone = true;
            Paws.Owner.SetParent(null);
            Owner.Destroy();
        });
    }
}
