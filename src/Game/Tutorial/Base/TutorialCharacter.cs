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
    Vector3 targetPosition;

    public TutorialCharacter() => sliding = new(this, Player.Radius);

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
    public Vector3 Heading => Character.Direction(Position, targetPosition);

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
        targetPosition = worldPos;
        CharacterPath.DestroyJourneyDisplay();
        if (showPath)
            CharacterPath.CreateNewJourneyDisplay(worldPos);
        SetToWalk();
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
            targetPosition = Ground.TapWorldPosition;
            Animations.PlayWalk(Heading);
            CharacterPath.UpdatePathEndpoints(targetPosition);
        }
        if (TryMove())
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
        var next = MathHelper.MoveTowards(Position, targetPosition, Config.POMBLE_WALK_SPEED * Time.Delta);
        Place.Position = sliding.Step(Position, next, targetPosition);
        return struggle.Helps(Position, Time.Delta);
    }
}
