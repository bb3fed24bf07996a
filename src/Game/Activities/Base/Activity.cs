using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Something on an island that the creature walks up to and plays. Here is what all of them share: how they begin, how the
/// camera and the creature take their places, and what a win gives. Their zone says when they are offered.
/// </summary>
public abstract class Activity : UIHintable
{
    /// <summary>How an activity is entered: by stopping next to it, or by walking into its area.</summary>
    public enum BeginType { UponArrival = 0, AreaEnter = 1 }

    /// <summary>Radii of the ring that notices the creature, and of the one in which it has to stop.</summary>
    public const float DEFAULT_AREA_TRIGGER_SIZE = 20, DEFAULT_INNER_AREA_TRIGGER_SIZE = 6.16f;

    /// <summary>How far to the left of the activity the creature stands when there is no <see cref="Rendezvous"/>.</summary>
    const float WaitDistance = 5;

    /// <summary>How near the creature must come to where it was sent.</summary>
    const float ArrivalError = .5f;

    /// <summary>From the reward's place to where the diamonds burst out: a little higher, and nearer to the viewer, so that the activity doesn't hide them.</summary>
    static readonly Vector3 InFront = new(0, .5f, -1);

    /// <summary>How much the camera shows, as a multiple of its usual view. With exactly 1, neither camera nor creature moves before the activity begins.</summary>
    public float ZoomFactor { get; init; } = 1;

    /// <summary>What the camera looks at; the activity itself when there is nothing else.</summary>
    public SceneObject? CamFocusTarget { get => field.OrNull(); init; }

    /// <summary>Where the creature stands while it plays.</summary>
    public SceneObject? Rendezvous { get => field.OrNull(); init; }

    public SceneObject? RewardSpawnPosition { get => field.OrNull(); init; }
    public SceneObject? HintTarget { get => field.OrNull(); init; }
    public ParticleStyle? CompleteParticles { get; init; }
    public SceneObject? ParticlesSpawnPosition { get => field.OrNull(); init; }
    public BeginType ActivityBeginType { get; init; }

    /// <summary>How many diamonds a win gives.</summary>
    public int RewardCount { get; protected set; } = 1;

    public ActiveAreaV2? ActiveArea { get => field.OrNull(); private set; }

    /// <summary>Its saved record, which its zone gives it before it is initialised.</summary>
    public virtual IslandActivityData? Data { get; set; }

    /// <summary>Raised when the activity ends: with true when it was won, otherwise with false, as when the player left it.</summary>
    public readonly Signal<Activity, bool> OnActivityCompleted = new();
    public readonly Signal<Activity> OnActivityStarted = new();

    public ActivityState State { get; protected set; }
    public bool IsActivityDisabled => State == ActivityState.STATE_DISABLED;
    public bool IsActivityWaiting => State == ActivityState.STATE_WAITING;
    public bool IsActivityInProgress => State == ActivityState.STATE_IN_PROGRESS;
    public bool IsActivityCompleted => State == ActivityState.STATE_COMPLETED;

    protected SceneObject FocusTarget => CamFocusTarget ?? Owner;

    public virtual void Initialize()
    {
        ActiveArea = GetInChildren<ActiveAreaV2>();
        ActiveArea?.Initialize(HintTarget, DEFAULT_AREA_TRIGGER_SIZE, DEFAULT_INNER_AREA_TRIGGER_SIZE);
        ActiveArea?.SetActive(false);
        State = ActivityState.STATE_DISABLED;
    }

    /// <summary>Offers the activity. If it was won on an earlier visit, its record is set back to unfinished.</summary>
    public virtual void SetToWaiting()
    {
        if (IsActivityWaiting)
            return;
        if (ActivityBeginType == BeginType.AreaEnter)
            ActiveArea?.UponAreaEnter(Begin, Reset);
        else
            ActiveArea?.UponArrival(PrepareToBegin);
        ActiveArea?.SetActive(true);
        Data?.SetCompleted(false);
        State = ActivityState.STATE_WAITING;
    }

    public virtual void Disable()
    {
        State = ActivityState.STATE_DISABLED;
        Owner.SetActive(false);
    }

    /// <summary>Called when the creature has stopped here: it takes its place, and the camera comes near.</summary>
    public virtual void PrepareToBegin()
    {
        if (!IsActivityWaiting || Character.Instance is not { IsAttacking: false } character)
            return;
        State = ActivityState.STATE_PREPARING;
        if (ZoomFactor == 1)
            Begin();
        else
            StartRoutine(TakePlaces(character));
    }

    IEnumerator<Wait?> TakePlaces(Character character)
    {
        CameraController.Instance?.LookAt(FocusTarget, ZoomFactor);
        var place = (Rendezvous?.Place.Position ?? Place.Position - Vector3.UnitX * WaitDistance) with { Y = 0 };
        yield return character.GoToPosition(place);
        if (State != ActivityState.STATE_PREPARING)
            yield break;
        if (Vector3.Distance(character.Position, place) < ArrivalError)
            Begin();
        else
            GiveUpPreparing();
    }

    /// <summary>Waits for the next time, since the activity can't begin now: a raccoon has pushed the creature off its way, for example.</summary>
    protected virtual void GiveUpPreparing()
    {
        State = ActivityState.STATE_WAITING;
        CameraController.Instance?.TryStopFocusing(FocusTarget, unlockMovement: true);
    }

    public virtual void Begin()
    {
        Hint.DisableAllInstances();
        UIHint.DisableAllInstances();
        ActiveArea?.SetActive(false);
        HintsDataManager.Instance.LockedEggHint = null;
        OnActivityStarted.Raise(this);
        State = ActivityState.STATE_IN_PROGRESS;
    }

    public virtual void Complete()
    {
        EnableHints();
        SpawnDiamond();
        SpawnParticles();
        Data?.SetCompleted(true);
        CameraController.Instance?.TryStopFocusing(FocusTarget, unlockMovement: true);
        OnActivityCompleted.Raise(this, true);
        ActiveArea?.SetActive(false);
        State = ActivityState.STATE_COMPLETED;
    }

    /// <summary>Leaves the activity unfinished. It can be begun again at once.</summary>
    public virtual void Reset()
    {
        EnableHints();
        if (IsActivityCompleted)
        {
            Log.Info($"Activity::Reset() FAILED!, because activity was already completed{Data?.Identifier}", this);
            return;
        }
        OnActivityCompleted.Raise(this, false);
        CameraController.Instance?.TryStopFocusing(FocusTarget, unlockMovement: true);
        SetToWaiting();
    }

    static void EnableHints()
    {
        Hint.EnableAllInstances();
        UIHint.EnableAllInstances();
    }

    protected virtual void SpawnDiamond()
    {
        if (RewardCount <= 0)
            return;
        Wallet.WinDiamonds(RewardCount, areFlying: true);
        ScatterDiamonds();
    }

    /// <summary>Lets the won diamonds burst out. The wallet has saved them already, but the player can spend them only when the creature has picked them up.</summary>
    protected void ScatterDiamonds() => Gem.Spill(RewardCount, (RewardSpawnPosition ?? Owner).Place.Position + InFront, isLarge: true);

    protected virtual void SpawnParticles() => TrySpawnParticles(ParticlesSpawnPosition, CompleteParticles);

    protected void TrySpawnParticles(SceneObject? position, ParticleStyle? particles) =>
        particles?.PlayOnce(null, (position ?? Owner).Place.Position);
}
