using System.Numerics;
using Zindlewood.Engine;
using static Zindle.Character;

namespace Zindle;

/// <summary>Takes the player's creature where a finger points, past obstacles, or where a sequence sends it, through everything.</summary>
sealed class Walking(Character walker)
{
    /// <summary>Up to this distance, in units, the creature counts as having arrived.</summary>
    const float Err = .02f;

    /// <summary>A step shorter than this (squared) means that the creature stands. A slide past the middle of a palm begins hardly faster.</summary>
    const float MinSquaredTravelledDistanceThresh = 1e-6f;
    const float CharRadius = Player.Radius;

    readonly Sliding sliding = new(walker, CharRadius);
    readonly Struggle struggle = new();
    readonly Detour detour = new(walker);

    /// <summary>What is left of the way around an obstacle.</summary>
    Queue<Vector3> corners = [];

    /// <summary>The place that the player meant: if the straight way ends too early, a way around leads there.</summary>
    Vector3? wanted;
    int currentTapCount;
    bool isStroked;
    float lastUsedPitch = Config.POMBLE_WALK_AUDIO_PITCH;

    /// <summary>Where it is going, or where it stands.</summary>
    public Vector3 Target { get; set; }

    /// <summary>Units per second.</summary>
    public float Velocity { get; private set; } = Config.POMBLE_WALK_SPEED;

    /// <summary>Where the creature walks straight to: the next corner of a way around, or the target.</summary>
    public Vector3 Next => corners.TryPeek(out var corner) ? corner : Target;

    Vector3 Position => walker.Position;

    /// <summary>True while a finger leads the creature. One that rests on a thing has only sent it there, and may stay until it has arrived.</summary>
    static bool IsLed => InputManager.Instance is { HasInput: true } input && (input.HasNewInput || !input.IsResting);

    public void Rest()
    {
        InputManager.Instance?.ResetDoubleTapTimer();
        walker.CharacterPath.DestroyJourneyDisplay();
        currentTapCount = 0;
        corners.Clear();
        walker.CurrentState = CharacterState.STATE_IDLE;
        walker.CharacterAnimations.PlayIdle(false);
        Velocity = Config.POMBLE_WALK_SPEED;
        CameraController.Instance?.SetCameraState(idle: true);
    }

    public void WaitForInput()
    {
        var wasStroked = isStroked;
        isStroked = InputManager.Instance is { HasNewInput: true, IsOnCreature: true };
        if (walker.IsInputLocked || InputManager.Instance is not { HasNewInput: true } || walker.Throwing.TryAttackClickedEnemy())
            return;
        if (isStroked)
        {
            if (!wasStroked)
                walker.EnjoyFinger();
            return;
        }
        CheckInput();
        SetToWalk();
        walker.CharacterPath.CreateNewJourneyDisplay(Target);
    }

    // Whatever the count of taps, the creature sets out at a walk.
    void SetToWalk()
    {
        Velocity = Config.POMBLE_WALK_SPEED;
        walker.CharacterAnimations.PlayWalk(walker.Heading);
        walker.CurrentState = CharacterState.STATE_WALK;
    }

    /// <summary>Takes the point under the finger as the new target, and the gait from the count of taps.</summary>
    void CheckInput()
    {
        var input = InputManager.Instance!;
        struggle.End();
        if (!walker.IsInputLocked)
        {
            Target = input.GetInputPositionOnGroundLayer(false) with { Y = 0 };
            corners.Clear();
            wanted = input.IsResting ? Target : FootOfTapped() ?? Target;
            walker.CharacterPath.UpdateDestination(Vector3.Zero);
        }
        currentTapCount = Math.Max(currentTapCount, input.TapCount);
        SetGait();
        walker.CurrentState = CharacterState.STATE_WALK;
    }

    /// <summary>The foot of the thing under the finger. A player who taps a house means the house, not the ground behind it that the finger points at. The HUD may have come back under the finger, and is nowhere on the island.</summary>
    Vector3? FootOfTapped() =>
        walker.App.Pointer.Finger?.Target is { Layer: not (ObjectLayers.Ground or ObjectLayers.Sea), Place: not RectPlacement } thing ? thing.Place.Position with { Y = 0 } : null;

    void SetGait()
    {
        switch (currentTapCount)
        {
            case 3:
                (Velocity, lastUsedPitch) = (Config.POMBLE_RUNFAST_SPEED, Config.POMBLE_RUNFAST_AUDIO_PITCH);
                walker.CharacterAnimations.PlayRun(walker.Heading, isFast: true);
                break;
            case 2:
                (Velocity, lastUsedPitch) = (Config.POMBLE_RUN_SPEED, Config.POMBLE_RUN_AUDIO_PITCH);
                walker.CharacterAnimations.PlayRun(walker.Heading, isFast: false);
                break;
            default:
                (Velocity, lastUsedPitch) = (Config.POMBLE_WALK_SPEED, Config.POMBLE_WALK_AUDIO_PITCH);
                walker.CharacterAnimations.PlayWalk(walker.Heading);
                break;
        }
    }

    public void Walk()
    {
        if (IsLed)
        {
            if (walker.Throwing.TryAttackClickedEnemy())
                return;
            CheckInput();
        }
        else if (Vector3.Distance(Position, Target) <= Err)
        {
            Arrive();
            walker.Stopped();
            return;
        }
        walker.CharacterPath.UpdatePathEndpoints(Target);
        Move();
        // Listeners that have just heard that the creature stands must not hear that it goes on.
        if (walker.IsWalking)
            walker.OnCharacterMoved.Raise();
    }

    void Arrive()
    {
        Rest();
        walker.Place.Position = Target;
    }

    void Move()
    {
        walker.PlayFootstepSound(lastUsedPitch);
        var before = Position;
        var next = Toward(before, Next) with { Y = 0 };
        // The way around is free already. Between two obstacles, sliding would find no step at all.
        walker.Place.Position = corners.Count > 0 ? next : sliding.Step(before, next, Target);
        if (corners.Count > 0 && Vector3.Distance(Position, Next) <= Err)
        {
            corners.Dequeue();
            SetGait();
        }
        var moves = struggle.Helps(Position, walker.Time.Delta) && Vector3.DistanceSquared(Position, before) > MinSquaredTravelledDistanceThresh;
        if (IsLed || moves || TryGoAround())
            return;
        walker.Stopped();
        if (walker.CurrentState != CharacterState.STATE_GETTING_TO_POSITION)
            Rest();
    }

    /// <summary>Looks for a way around what stopped the creature, once for each tap.</summary>
    bool TryGoAround()
    {
        if (!walker.IsWalking || walker.IsInputLocked || wanted is not { } goal)
            return false;
        wanted = null;
        corners = detour.Find(Position, goal);
        if (corners.Count == 0)
            return false;
        Target = corners.Last();
        struggle.End();
        SetGait();
        return true;
    }

    Vector3 Toward(Vector3 from, Vector3 to)
    {
        var step = Velocity * walker.Time.Delta;
        return Vector3.Distance(from, to) <= step ? to : from + Direction(from, to) * step;
    }

    /// <summary>Runs on to the place that the creature was sent to, through everything.</summary>
    public void GetIntoPosition()
    {
        // Compared with the squared distance, so that a creature that was sent counts as having arrived a little earlier than one that walks.
        if (Vector3.DistanceSquared(Position, Target) <= Err)
        {
            Arrive();
            walker.OnCharacterInPosition.Raise();
            walker.Stopped();
            return;
        }
        walker.CharacterPath.UpdatePathEndpoints(Target);
        walker.Place.Position = Toward(Position, Target);
        walker.OnCharacterMoved.Raise();
    }

    /// <summary>A push carries the creature to a place, and ends the way that it was on.</summary>
    public void BeginPush(Vector3 target)
    {
        corners.Clear();
        struggle.End();
        Target = target;
    }

    public void BePushed()
    {
        if (Vector3.Distance(Position, Target) > Err)
            Move();
        else
            walker.UnlockMovement();
    }

    public void SendTo(Vector3 target, float speed, float pitch)
    {
        Target = target;
        (Velocity, lastUsedPitch) = (speed, pitch);
        walker.CharacterAnimations.PlayRun(walker.Heading, isFast: true);
        walker.CharacterPath.UpdateDestination(target);
        walker.PlayFootstepSound(pitch);
    }
}
