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

    /// <summary>Up to this distance, in units, the creature counts as having arrived.</summary>
    const float Err = .02f;
    const float GrowSeconds = .2f;

    readonly Sliding sliding;
    readonly Struggle struggle = new();
    readonly Detour detour;

    /// <summary>The corners that are left of the way around an obstacle.</summary>
    Queue<Vector3> corners = [];
    Vector3 targetPosition;

    /// <summary>Where the finger was on the screen when the creature last came to a stand or enjoyed a touch.</summary>
    Vector2 restingFinger;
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

    /// <summary>The direction in which the creature walks; zero when it has arrived.</summary>
    public Vector3 Heading => Character.Direction(Position, Next);

    /// <summary>The point that the creature walks straight to: the next corner, or else its goal.</summary>
    Vector3 Next => corners.TryPeek(out var corner) ? corner : targetPosition;

    /// <summary>Raised when a walk is over, and when the creature begins to throw at an enemy.</summary>
    public readonly Signal OnCharacterStopped = new();

    /// <summary>Makes the creature ready, with an empty basket. It doesn't answer taps on the ground before <see cref="Activate"/>.</summary>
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

    /// <summary>Shows the creature, because the baby has grown up. From then on the player can walk.</summary>
    public void Appear()
    {
        SoundInterface.PlaySoundOneShot(ActionSounds.FeedingCharacterGrow, Owner);
        Animations.PlayPlayIdle();
        Owner.TweenScale(1, GrowSeconds).OnComplete(Activate);
    }

    /// <summary>Lets the creature answer taps on the ground from now on.</summary>
    public void Activate()
    {
        Ground.OnGroundTapDown.Only(Ground_OnTapDown);
        SetToIdle();
    }

    void Ground_OnTapDown(Vector3 worldPos, bool showPath)
    {
        if (CurrentState == State.IDLE && IsMeant(worldPos))
        {
            Enjoy();
            return;
        }
        // While the creature throws at an enemy, a tap right beside that enemy also means the enemy.
        if (Enemy is not { } enemy || !IsThrowingAt(enemy) || Vector3.Distance(worldPos, enemy.GetPosition()) > enemy.TapReach)
            SetOut(worldPos, showPath);
    }

    /// <summary>Whether a tap on the ground behind the creature means the creature, and not a ring that lies there.</summary>
    static bool IsMeant(Vector3 place) => float.IsFinite(InputManager.FindCreature())
        && (TutorialActivities.Instance?.CurrentActivity?.Owner.GetInChildren<TutorialActiveArea>() is not { } ring || Vector3.Distance(place, ring.Position) > ring.Radius);

    void SetOut(Vector3 worldPos, bool showPath)
    {
        Aim(worldPos);
        CharacterPath.DestroyJourneyDisplay();
        if (showPath)
            CharacterPath.CreateNewJourneyDisplay(worldPos);
        SetToWalk();
    }

    /// <summary>Sets the goal of the walk. The way leads straight there, until an obstacle stops the creature.</summary>
    void Aim(Vector3 place)
    {
        (targetPosition, hasLookedAround) = (place, false);
        corners.Clear();
    }

    /// <summary>Sends the creature to a place. The wait is over when it has stopped.</summary>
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
        (CurrentState, restingFinger) = (State.IDLE, App.Pointer.Position);
        Animations.PlayIdle(false);
        CharacterPath.DestroyJourneyDisplay();
    }

    public void FixedStep()
    {
        if (CurrentState == State.WALK)
            Walk();
        else if (CurrentState == State.PUSHED && !TryMove())
            SetToIdle();
        // The creature has caught up with the finger, or was touched by it, and now the finger slides on.
        else if (CurrentState == State.IDLE && Ground.HasInput && !InputManager.IsNear(App.Pointer.Position, restingFinger))
            SetOut(Ground.TapWorldPosition, showPath: true);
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

    /// <summary>Takes a step; false when the creature has arrived, or gets no nearer.</summary>
    bool TryMove()
    {
        if (Vector3.Distance(Position, targetPosition) <= Err)
            return false;
        if (Vector3.Distance(Position, Next) <= Err && corners.TryDequeue(out _))
            Animations.PlayWalk(Heading);
        var next = MathHelper.MoveTowards(Position, Next, Config.POMBLE_WALK_SPEED * Time.Delta);
        // The way around an obstacle avoids all others, so nothing stops the creature there.
        Place.Position = corners.Count > 0 ? next : sliding.Step(Position, next, targetPosition);
        return struggle.Helps(Position, Time.Delta);
    }

    /// <summary>Looks for a way around what stopped the creature, once for each goal; false when there is none.</summary>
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
