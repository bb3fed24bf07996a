using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public sealed partial class Character
{
    /// <summary>This near counts as there.</summary>
    const float ERR = .02f;

    /// <summary>Kept free between the creature and a wall.</summary>
    const float RESOLVE_PADDING = .02f;

    /// <summary>A step shorter than this (squared) means that something is in the way.</summary>
    const float MIN_SQUARED_TRAVELLED_DISTANCE_THRESH = .001f;
    const float CHAR_RADIUS = .75f;

    /// <summary>Between two obstacles it can tremble without end, so it gives up when it gets nowhere for so many seconds.</summary>
    const float LongestStruggle = .4f;
    const float Progress = .5f;

    readonly Hit[] collisionSphereHits = new Hit[50];
    int currentTapCount;
    float lastUsedPitch = Config.POMBLE_WALK_AUDIO_PITCH;
    Vector3 targetPosition, progressFrom;
    float struggle;

    /// <summary>Units per second.</summary>
    public float CharVelocity { get; private set; }

    /// <summary>The way to where it is going; zero when it is there.</summary>
    public Vector3 Heading => Direction(Position, targetPosition);

    internal static Vector3 Direction(Vector3 from, Vector3 to)
    {
        var way = to - from;
        var length = way.Length();
        return length > 1e-5f ? way / length : Vector3.Zero;
    }

    void WaitForInput()
    {
        if (isInputLocked || InputManager.Instance is not { HasNewInput: true })
            return;
        if (TryAttackClickedEnemy())
            return;
        CheckInput();
        SetToWalk();
        CharacterPath.CreateNewJourneyDisplay(targetPosition);
    }

    // Whatever the count of taps, it sets out at a walk.
    void SetToWalk()
    {
        CharVelocity = Config.POMBLE_WALK_SPEED;
        CharacterAnimations.PlayWalk(Heading);
        CurrentState = CharacterState.STATE_WALK;
    }

    /// <summary>Takes the point under the finger as the new target, and the gait from the count of taps.</summary>
    void CheckInput()
    {
        var input = InputManager.Instance!;
        struggle = 0;
        if (!isInputLocked)
        {
            targetPosition = input.GetInputPositionOnGroundLayer(false) with { Y = 0 };
            CharacterPath.UpdateDestination(Vector3.Zero);
        }
        currentTapCount = Math.Max(currentTapCount, input.TapCount);
        switch (currentTapCount)
        {
            case 3:
                (CharVelocity, lastUsedPitch) = (Config.POMBLE_RUNFAST_SPEED, Config.POMBLE_RUNFAST_AUDIO_PITCH);
                CharacterAnimations.PlayRun(Heading, isFast: true);
                break;
            case 2:
                (CharVelocity, lastUsedPitch) = (Config.POMBLE_RUN_SPEED, Config.POMBLE_RUN_AUDIO_PITCH);
                CharacterAnimations.PlayRun(Heading, isFast: false);
                break;
            default:
                (CharVelocity, lastUsedPitch) = (Config.POMBLE_WALK_SPEED, Config.POMBLE_WALK_AUDIO_PITCH);
                CharacterAnimations.PlayWalk(Heading);
                break;
        }
        CurrentState = CharacterState.STATE_WALK;
    }

    void Walk()
    {
        if (InputManager.Instance is { HasInput: true })
        {
            if (TryAttackClickedEnemy())
                return;
            CheckInput();
        }
        else if (Vector3.Distance(Position, targetPosition) <= ERR)
        {
            SetToIdle();
            Place.Position = targetPosition;
            Stopped();
            return;
        }
        CharacterPath.UpdatePathEndpoints(targetPosition);
        Move();
        OnCharacterMoved.Raise();
    }

    void Move()
    {
        SoundInterface.PlayFootStepByIsland(lastUsedPitch, Owner);
        var before = Position;
        Place.Position = SlideAlongObstacles(before, Toward(before, targetPosition) with { Y = 0 });
        struggle += Time.Delta;
        if (Vector3.Distance(Position, progressFrom) > Progress)
            (progressFrom, struggle) = (Position, 0);
        var moves = struggle < LongestStruggle && Vector3.DistanceSquared(Position, before) > MIN_SQUARED_TRAVELLED_DISTANCE_THRESH;
        if (InputManager.Instance is { HasInput: true } || moves)
            return;
        Stopped();
        if (CurrentState != CharacterState.STATE_GETTING_TO_POSITION)
            SetToIdle();
    }

    Vector3 Toward(Vector3 from, Vector3 to)
    {
        var step = CharVelocity * Time.Delta;
        return Vector3.Distance(from, to) <= step ? to : from + Direction(from, to) * step;
    }

    /// <summary>Moves a step that would end in a wall out along the wall's face, so that the creature slides past.</summary>
    Vector3 SlideAlongObstacles(Vector3 current, Vector3 candidate)
    {
        var direction = Direction(current, candidate);
        if (direction == Vector3.Zero)
            return candidate;
        // The ball starts behind the creature, so that a wall it already touches is still met from outside.
        var reach = Vector3.Distance(current, candidate) + RESOLVE_PADDING;
        var count = App.Physics.SweepSphere(current - direction * reach, CHAR_RADIUS, direction, 2 * reach, collisionSphereHits);
        var (nearest, correction) = (float.MaxValue, Vector3.Zero);
        foreach (var hit in collisionSphereHits.AsSpan(0, count))
        {
            if (hit.Collider.IsTrigger || hit.Distance <= 0 || hit.Object.Layer is ObjectLayers.Ground or ObjectLayers.Sea || hit.Object == Owner)
                continue;
            var distance = Vector3.DistanceSquared(current, hit.Point);
            if (distance >= nearest)
                continue;
            nearest = distance;
            var normal = Vector3.Normalize(hit.Normal with { Y = 0 });
            if (float.IsNaN(normal.X))
                continue;
            // How far the creature's side would reach into the wall.
            var depth = Vector3.Dot(hit.Point - candidate, normal) + CHAR_RADIUS + RESOLVE_PADDING;
            correction = normal * depth;
        }
        return (candidate + correction) with { Y = 0 };
    }

    void GetIntoPosition()
    {
        if (Vector3.DistanceSquared(Position, targetPosition) <= ERR)
        {
            SetToIdle();
            Place.Position = targetPosition;
            OnCharacterInPosition.Raise();
            Stopped();
            return;
        }
        CharacterPath.UpdatePathEndpoints(targetPosition);
        Place.Position = Toward(Position, targetPosition);
        OnCharacterMoved.Raise();
    }

    /// <summary>Runs to a place, through everything. Taps stay unheard after that, until somebody unlocks the creature.</summary>
    /// <returns>Over when it is there, or when somebody has sent it elsewhere.</returns>
    public Wait GoToPosition(Vector3 target)
    {
        CurrentState = CharacterState.STATE_GETTING_TO_POSITION;
        SendTo(target, Config.POMBLE_RUN_SPEED, Config.POMBLE_RUN_AUDIO_PITCH);
        return Wait.Until(() => CurrentState != CharacterState.STATE_GETTING_TO_POSITION || targetPosition != target);
    }

    /// <summary>Runs fast to a place, as if it had been tapped there.</summary>
    public void RunTo(Vector3 target)
    {
        CurrentState = CharacterState.STATE_WALK;
        SendTo(target, Config.POMBLE_RUNFAST_SPEED, Config.POMBLE_RUNFAST_AUDIO_PITCH);
    }

    void SendTo(Vector3 target, float speed, float pitch)
    {
        targetPosition = target;
        isInputLocked = true;
        (CharVelocity, lastUsedPitch) = (speed, pitch);
        CharacterAnimations.PlayRun(Heading, isFast: true);
        CharacterPath.UpdateDestination(target);
        SoundInterface.PlayFootStepByIsland(pitch, Owner);
    }
}
