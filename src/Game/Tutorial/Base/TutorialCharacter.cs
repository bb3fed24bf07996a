using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The creature on the first island. It goes where a finger points and where the steps send it; whatever it is doing, the
/// next order counts.
/// </summary>
public sealed partial class TutorialCharacter : Component, IPointerDown, IFixedStep
{
    public enum State { DISABLED = 0, APPEARING = 1, IDLE = 2, WALK = 3, PUSHED = 4, ATTACK = 5, THROWBOMB = 6 }

    /// <summary>This near counts as there.</summary>
    const float Err = .02f;
    const float GrowSeconds = .2f;

    readonly Sliding sliding;
    readonly Struggle struggle = new();
    readonly Detour detour;

    /// <summary>What is left of the way around an obstacle.</summary>
    Queue<Vector3> corners = [];
    Vector3 targetPosition;
    bool hasLookedAround;

    public TutorialCharacter() => (sliding, detour) = (new(this, Player.Radius), new(this));

    public required CharacterAnimations Animations { get; init; }
    public required CharacterPath CharacterPath { get; init; }
    public required ItemsBag ItemsBag { get; init; }
    public required TutorialGround Ground { get; init; }

    public State CurrentState { get; private set; }
    public Vector3 Position => Place.Position;

    /// <summary>The hand that holds things.</summary>
    public Placement? HandPosition => Animations.HandPosition;
    public SkeletonData GetSkeletonData => Animations.SkeletonData;

    /// <summary>The way that it goes; zero when it is there.</summary>
    public Vector3 Heading => Character.Direction(Position, Next);

    /// <summary>Where it walks straight to.</summary>
    Vector3 Next => corners.TryPeek(out var corner) ? corner : targetPosition;

    /// <summary>Raised when a walk is over, and when it begins to throw at somebody.</summary>
    public readonly Signal OnCharacterStopped = new();

    /// <summary>Gets ready, out of sight and with an empty basket.</summary>
    public void Initialize()
    {
        Player.Creature = Owner;
        Animations.AddInitialAnimationStateEvents();
        GameData.SetCarryingItemsData(new());
        ItemsBag.Initialize();
        CurrentState = State.DISABLED;
        if (Config.DEBUG)
            Activate();
    }

    public void Hide()
    {
        Place.LocalScale = Vector3.Zero;
        CurrentState = State.DISABLED;
    }

    /// <summary>The baby has grown up: from here on the player walks.</summary>
    public void Appear()
    {
        SoundInterface.PlaySoundOneShot(ActionSounds.FeedingCharacterGrow, Owner);
        Animations.PlayPlayIdle();
        Owner.TweenScale(1, GrowSeconds).OnComplete(Activate);
    }

    /// <summary>Hears taps on the ground from now on.</summary>
    public void Activate()
    {
        Ground.OnGroundTapDown.Only(Ground_OnTapDown);
        SetToIdle();
    }

    void Ground_OnTapDown(Vector3 worldPos, bool showPath)
    {
        // Taps beside somebody mean him, too.
        if (Enemy is not { } enemy || !IsThrowingAt(enemy) || Vector3.Distance(worldPos, enemy.GetPosition()) > enemy.TapReach)
            SetOut(worldPos, showPath);
    }

    void SetOut(Vector3 worldPos, bool showPath)
    {
        Aim(worldPos);
        CharacterPath.DestroyJourneyDisplay();
        if (showPath)
            CharacterPath.CreateNewJourneyDisplay(worldPos);
        SetToWalk();
    }

    /// <summary>Straight there, at first.</summary>
    void Aim(Vector3 place)
    {
        (targetPosition, hasLookedAround) = (place, false);
        corners.Clear();
    }

    /// <summary>Sends it somewhere; over when it has come to a stand.</summary>
    public Wait GoTo(Vector3 pos)
    {
        Ground.RemoveTap();
        SetOut(pos, showPath: false);
        return OnCharacterStopped.Next();
    }

    void SetToWalk()
    {
        struggle.End();
        Animations.PlayWalk(Heading);
        CurrentState = State.WALK;
    }

    public void SetToIdle()
    {
        CurrentState = State.IDLE;
        Animations.PlayIdle(false);
        CharacterPath.DestroyJourneyDisplay();
    }

    public void FixedStep()
    {
        if (CurrentState == State.WALK)
            Walk();
        else if (CurrentState == State.PUSHED && !TryMove())
            SetToIdle();
    }

    void Walk()
    {
        if (Ground.HasInput)
        {
            Aim(Ground.TapWorldPosition);
            Animations.PlayWalk(Heading);
            CharacterPath.UpdatePathEndpoints(targetPosition);
        }
        if (TryMove() || TryGoAround())
        {
            SoundInterface.PlayFootStepOnGrass(Owner);
            CharacterPath.UpdatePathEndpoints(targetPosition);
            return;
        }
        SetToIdle();
        OnCharacterStopped.Raise();
    }

    /// <summary>False when it is there, or gets no nearer.</summary>
    bool TryMove()
    {
        if (Vector3.Distance(Position, targetPosition) <= Err)
            return false;
        if (Vector3.Distance(Position, Next) <= Err && corners.TryDequeue(out _))
            Animations.PlayWalk(Heading);
        var next = MathHelper.MoveTowards(Position, Next, Config.POMBLE_WALK_SPEED * Time.Delta);
        // The way around is free already.
        Place.Position = corners.Count > 0 ? next : sliding.Step(Position, next, targetPosition);
        return struggle.Helps(Position, Time.Delta);
    }

    /// <summary>Looks for a way around what stopped it, once for each order.</summary>
    bool TryGoAround()
    {
        if (hasLookedAround || Ground.HasInput || Vector3.Distance(Position, targetPosition) <= Err)
            return false;
        hasLookedAround = true;
        corners = detour.Find(Position, targetPosition);
        if (corners.Count == 0)
            return false;
        targetPosition = corners.Last();
        struggle.End();
        Animations.PlayWalk(Heading);
        return true;
    }
}
