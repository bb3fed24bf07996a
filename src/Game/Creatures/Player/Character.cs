using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The player's creature on an island. Here are its states and its events, and how it obeys a <see cref="Hold"/>;
/// <see cref="Zindle.Walking"/>, <see cref="Zindle.Travelling"/> and <see cref="Zindle.Throwing"/> do the rest.
/// </summary>
public sealed partial class Character : Singleton<Character>, IFixedStep, IAppEvents
{
    public enum CharacterState
    {
        STATE_IDLE = 0,
        STATE_WALK = 1,
        STATE_LOCKED = 2,
        STATE_ATTACK = 3,
        STATE_PUSHED = 4,
        STATE_USING_ABILITY = 5,
        STATE_UNLOCKING_MOVEMENT = 6,
        STATE_GETTING_TO_POSITION = 7,
    }

    static readonly PerGame<bool> isInTransition = new(static () => false);

    public Character() => (Walking, Throwing, Travelling) = (new(this), new(this), new(this));

    internal Walking Walking { get; }
    internal Throwing Throwing { get; }
    internal Travelling Travelling { get; }

    public required CharacterAnimations CharacterAnimations { get; init; }
    public required CharacterPath CharacterPath { get; init; }
    public required ItemsBag ItemsBag { get; init; }
    public required Body Body { get; init; }

    /// <summary>Raised whenever the creature stops, but not on its way out of the scene.</summary>
    public readonly Signal OnCharacterStopped = new();
    public readonly Signal OnCharacterMoved = new();

    /// <summary>Raised when it has reached a place that it was sent to.</summary>
    public readonly Signal OnCharacterInPosition = new();

    /// <summary>Raised when it has left the ship or portal that brought it.</summary>
    public readonly Signal OnEnableAfterSpawn = new();

    /// <summary>Raised when the creature begins where it was last seen, away from all exits: so the first exit that it walks into may take it along.</summary>
    public readonly Signal OnAllowedToEnterFirstTry = new();
    public readonly Signal OnSkinReinitialized = new();

    /// <summary>Raised with true when the creature is locked, and with false when it is free again.</summary>
    public readonly Signal<bool> OnCharMovementLockUpdate = new();
    public readonly Signal<Vector3> OnStartingPositionOverriden = new();

    public CharacterState CurrentState { get; internal set; }

    /// <summary>True while taps don't send the creature anywhere.</summary>
    internal bool IsInputLocked { get; private set; }
    public bool IsWalking => CurrentState == CharacterState.STATE_WALK;
    public bool IsLocked => CurrentState == CharacterState.STATE_LOCKED;
    public bool IsAttacking => CurrentState == CharacterState.STATE_ATTACK;
    public Vector3 Position => Place.Position;

    /// <summary>Units per second.</summary>
    public float CharVelocity => Walking.Velocity;

    /// <summary>The direction in which the creature goes; zero when it has arrived.</summary>
    public Vector3 Heading => Direction(Position, Walking.Next);
    public SkeletonView SkeletonAnimation => CharacterAnimations.SkeletonAnimation;
    public SphereCollider Collider => Owner.Need<SphereCollider>();

    /// <summary>True while the creature is on its way out of the scene: by ship, through a portal, or into a house or a tent. Nothing is saved meanwhile.</summary>
    internal static bool IsInTransition
    {
        get => isInTransition.Value;
        set => isInTransition.Value = value;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Hold.OnChanged.Add(ObeyHold);
        HomeButton.OnHomeButtonClicked.Add(() => Save(true));
    }

    protected override void OnEnabled() => Player.Creature = Owner;

    void ObeyHold(Control control, bool isHeld)
    {
        if (control != Control.Creature)
            return;
        if (isHeld)
            StayWhereItIs();
        else
            UnlockMovement();
    }

    public void FixedStep()
    {
        switch (CurrentState)
        {
            case CharacterState.STATE_IDLE: Walking.WaitForInput(); break;
            case CharacterState.STATE_WALK: Walking.Walk(); break;
            case CharacterState.STATE_PUSHED: Walking.BePushed(); break;
            case CharacterState.STATE_UNLOCKING_MOVEMENT: SetToIdle(); break;
            case CharacterState.STATE_GETTING_TO_POSITION: Walking.GetIntoPosition(); break;
        }
    }

    internal void Stopped()
    {
        if (!IsInTransition)
            OnCharacterStopped.Raise();
    }

    internal static Vector3 Direction(Vector3 from, Vector3 to)
    {
        var way = to - from;
        var length = way.Length();
        return length > 1e-5f ? way / length : Vector3.Zero;
    }

    /// <summary>Comes to rest. Whether taps are heard stays as it is.</summary>
    public void SetToIdle()
    {
        if (IsAttacking)
            Throwing.BreakOff();
        Walking.Rest();
    }

    /// <summary>Runs to a place, through everything. After that, taps stay unheard until <see cref="UnlockMovement"/>.</summary>
    /// <returns>Over when the creature is there, or was sent elsewhere.</returns>
    public Wait GoToPosition(Vector3 target)
    {
        (CurrentState, IsInputLocked) = (CharacterState.STATE_GETTING_TO_POSITION, true);
        Walking.SendTo(target, Config.POMBLE_RUN_SPEED, Config.POMBLE_RUN_AUDIO_PITCH);
        return Wait.Until(() => CurrentState != CharacterState.STATE_GETTING_TO_POSITION || Walking.Target != target);
    }

    /// <summary>Jumps to a place as if from a ship.</summary>
    internal Routine JumpTo(Vector3 target) => Travelling.JumpTo(Position, target, Travelling.ShipJumpHeight, 0);

    /// <summary>Runs fast to a place, as if the player had tapped there.</summary>
    [Asleep]
    public void RunTo(Vector3 target)
    {
        (CurrentState, IsInputLocked) = (CharacterState.STATE_WALK, true);
        Walking.SendTo(target, Config.POMBLE_RUNFAST_SPEED, Config.POMBLE_RUNFAST_AUDIO_PITCH);
    }

    void StayWhereItIs()
    {
        if (CurrentState is CharacterState.STATE_LOCKED or CharacterState.STATE_GETTING_TO_POSITION)
            return;
        IsInputLocked = true;
        SetToIdle();
        CurrentState = CharacterState.STATE_LOCKED;
        OnCharMovementLockUpdate.Raise(true);
    }

    /// <summary>Lets the creature hear taps again after it was sent somewhere, unless a <see cref="Hold"/> keeps it. A walk under way goes on.</summary>
    public void UnlockMovement()
    {
        if (TryEndLock(null) || Hold.Keeps(Control.Creature))
            return;
        if (CurrentState is not (CharacterState.STATE_WALK or CharacterState.STATE_GETTING_TO_POSITION))
            CurrentState = CharacterState.STATE_UNLOCKING_MOVEMENT;
        IsInputLocked = false;
        OnCharMovementLockUpdate.Raise(false);
    }

    public void OnPaused(bool paused)
    {
        // The saved record also tells when the player has come back.
        if (!paused)
            Save(true);
    }

    void IAppEvents.Save() => Save(true);
}
