using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A small extra of a zone. It never hides the buttons or holds the camera, and can be had once on each visit.</summary>
public abstract class SideActivity : Component, IUpdate
{
    public enum SideActivityState { STATE_DISABLED = 0, STATE_INITIALIZED = 1, STATE_ENABLED = 2, STATE_WAITING = 3, STATE_READY = 4, STATE_REWARD = 5 }

    /// <summary>What the creature gets to eat: one of the pictures "ui/food-…".</summary>
    public required string Food { get; init; }

    /// <summary>Seconds from one harvest to the next.</summary>
    public float Duration { get; init; } = 60;
    public SceneObject? HintTarget { get => field.OrNull(); init; }
    public SceneObject? RewardSpawnPos { get => field.OrNull(); init; }

    protected SideActivityState State { get; set; }
    public bool IsActivityDisabled => State == SideActivityState.STATE_DISABLED;
    public bool IsActivityInitialized => State == SideActivityState.STATE_INITIALIZED;
    public bool IsActivityWaiting => State == SideActivityState.STATE_WAITING;
    public bool IsActivityReady => State == SideActivityState.STATE_READY;

    protected IslandSideActivityData Data { get; private set; } = new();
    public bool WasCompletedDuringCurrentVisit => Data.completedThisVisit;

    ActiveAreaV2? ActiveArea { get => field.OrNull(); set; }

    /// <summary>Raised when the record has changed, for the zone to store it.</summary>
    public readonly Signal<IslandSideActivityData> OnDataChange = new();
    public readonly Signal OnCompleted = new();

    public virtual void Initialize(Island island, IslandSideActivityData data)
    {
        Data = data;
        InitActiveArea();
        State = SideActivityState.STATE_INITIALIZED;
    }

    /// <summary>Finds the ring that shows where it is, and switches that off until there is something to eat.</summary>
    public void InitActiveArea()
    {
        ActiveArea = GetInChildren<ActiveAreaV2>();
        ActiveArea?.Initialize(HintTarget ?? Owner, Activity.DEFAULT_AREA_TRIGGER_SIZE, Activity.DEFAULT_INNER_AREA_TRIGGER_SIZE);
        DisableActiveArea();
    }

    public virtual void EnableActiveArea() => ActiveArea?.SetActive(true);

    public virtual void DisableActiveArea() => ActiveArea?.SetActive(false);

    public virtual void Enable() => State = SideActivityState.STATE_ENABLED;

    public virtual void Disable() => State = SideActivityState.STATE_DISABLED;

    /// <summary>From now on, the creature can eat here. With <paramref name="playFx"/>, an effect shows that.</summary>
    public virtual void Ready(bool playFx)
    {
        State = SideActivityState.STATE_READY;
        EnableActiveArea();
    }

    public virtual void Complete()
    {
        State = SideActivityState.STATE_REWARD;
        DisableActiveArea();
        Character.Instance?.EatFruit(Food);
        SpawnReward();
    }

    protected virtual void RecordTimeStamp() { }

    /// <summary>The diamond belongs to the player from now on, so the plant counts as picked even if the scene ends before it is fetched.</summary>
    protected virtual void SpawnReward()
    {
        Wallet.WinDiamonds(1, areFlying: true);
        OnRewardCollected();
        Gem.Spill(1, (RewardSpawnPos ?? Owner).Place.Position);
    }

    void OnRewardCollected()
    {
        RecordTimeStamp();
        Data.completedThisVisit = true;
        SaveSideActivityData();
        OnCompleted.Raise();
    }

    public void SaveSideActivityData() => OnDataChange.Raise(Data);

    /// <summary>Offers the activity again on a new visit. The zone's record does that by itself.</summary>
    [Asleep]
    public void ResetCompletions()
    {
        Data.completedThisVisit = false;
        SaveSideActivityData();
    }

    public virtual void Update()
    {
        if (State == SideActivityState.STATE_ENABLED)
            State = SideActivityState.STATE_WAITING;
    }
}
