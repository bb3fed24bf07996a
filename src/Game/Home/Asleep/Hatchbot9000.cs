using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

[Asleep]
public enum HatchbotState
{
    Disappearing = 0, PoweringUp = 1, GoingToCollectEgg = 2, CollectingEgg = 3, GoingBackToDock = 4, Incubating = 5,
    IncubationComplete = 6, OpeningDoors = 7, Hatching = 8,
}

/// <summary>Where the robot holds its egg.</summary>
[Asleep]
public sealed class Hatchbot9000EggSlot : Component;

/// <summary>The countdown on the robot's belly.</summary>
[Asleep]
public sealed class Hatchbot9000TimerDisplay : TimerBase<ResidentData>;

/// <summary>An incubator on wheels: it fetches an egg, keeps it warm at its dock, and lets the player tap it open. Today an <see cref="Egg"/> hatches without it.</summary>
[Asleep]
public sealed class Hatchbot9000 : Hintable, IPointerClick, IUpdate
{
    const float StartsAfter = 2, TimeToReachDestination = 3, RingsAfter = 1.168f, HearingDistance = 25, HintWait = 2.5f;

    ResidentData currentResidentData = new();
    IReadOnlyList<Vector3> currentPath = [];
    bool isThereAlready;

    /// <summary>Units per second; 0 until it is sent for an egg.</summary>
    float moveSpeed;

    public required HatchBot9000Animations Animations { get; init; }
    public required Hatchbot9000EggSlot EggSlot { get; init; }
    public required Hatchbot9000TimerDisplay TimerDisplay { get; init; }

    HatchBot9000Egg? CurrentEgg { get => field.OrNull(); set; }
    HomeRendezvous? Rendezvous { get => field.OrNull(); set; }
    IParticles? ReadyParticles { get => field.OrNull(); set; }

    public HatchbotState CurrentState { get; private set; }

    /// <summary>The area in which the egg's creature will live.</summary>
    public HomeType HomeType { get; private set; }

    /// <summary>Taps count only while this is set.</summary>
    public bool CanClick { get; set; } = true;

    /// <summary>Raised at the end of each way, at the egg and at the dock.</summary>
    public readonly Signal OnTargetReached = new();
    public readonly Signal OnPickup = new();
    public readonly Signal OnIncubationStarted = new();
    public readonly Signal OnIncubationFinished = new();
    public readonly Signal OnHatchComplete = new();

    protected override void OnCreated() => OnHatchComplete.Add(Disappear);

    /// <param name="residentData">Who is in the egg.</param>
    /// <param name="dock">Where the robot lives.</param>
    /// <param name="path">From the dock to the egg; none when the egg is at the dock.</param>
    /// <param name="arriveInstantly">It stands beside the egg already.</param>
    public void SetBotData(ResidentData residentData, HatchBotDock dock, IReadOnlyList<Vector3>? path = null, bool arriveInstantly = false) =>
        (currentResidentData, currentPath, isThereAlready) = (residentData, path ?? [dock.Place.Position], arriveInstantly);

    /// <summary>Tells where the creature stands while the egg hatches; null changes nothing.</summary>
    public void SetRandezvous(HomeRendezvous? rendezvous) => Rendezvous = rendezvous ?? Rendezvous;

    public void SetHomeType(HomeType homeType) => HomeType = homeType;

    /// <summary>Fetches its egg. However long the way is, it takes the same time.</summary>
    public void RetrieveEgg()
    {
        moveSpeed = currentPath.Zip(currentPath.Skip(1), Vector3.Distance).Sum() / TimeToReachDestination;
        PowerUp();
    }

    /// <summary>Wakes up and takes its egg; without having been sent for it, it stays where it is.</summary>
    public void PowerUp() => CallLater(StartsAfter, () => ChangeBotState(HatchbotState.PoweringUp, GoToCollect));

    /// <summary>Goes on with an egg that it had before.</summary>
    public void ResumeHatching()
    {
        CreateIncubatorEgg();
        BeginIncubating();
    }

    /// <summary>Goes over to another state, unless it is in it already.</summary>
    /// <param name="state">The new one.</param>
    /// <param name="callback">Called at the end of the movement that begins the state, if there is one.</param>
    public void ChangeBotState(HatchbotState state, Action? callback = null)
    {
        if (state == CurrentState)
            return;
        CurrentState = state;
        switch (state)
        {
            case HatchbotState.Disappearing: Perform(ActionSounds.RobotTurnOff, HatchBotAnimations.Disappear, callback); break;
            case HatchbotState.PoweringUp: Perform(ActionSounds.RobotTurnOn, HatchBotAnimations.PowerOn, callback); break;
            case HatchbotState.CollectingEgg: Perform(ActionSounds.RobotCollectEgg, HatchBotAnimations.CollectEgg, callback); break;
            case HatchbotState.Incubating: Animations.PlayAnimationLoop(HatchBotAnimations.IncubationInProgress); break;
            case HatchbotState.IncubationComplete: CallPlayer(); break;
            case HatchbotState.OpeningDoors:
                ReadyParticles?.Stop();
                DestroyHint();
                Perform(ActionSounds.RobotOpenDoors, HatchBotAnimations.OpenDoors, callback);
                break;
            case HatchbotState.Hatching: Animations.PlayAnimationLoop(HatchBotAnimations.OpenDoorsIdle); break;
        }
    }

    void Perform(ActionSounds sound, HatchBotAnimations movement, Action? callback)
    {
        SoundInterface.PlaySoundInterrupt(sound, Owner);
        Animations.PlayAnimationOneShot(movement, callback);
    }

    void CallPlayer()
    {
        SoundInterface.PlaySoundInterrupt(ActionSounds.RobotIncubationComplete_short, Owner);
        CallLater(RingsAfter, Ring);
        Animations.PlayAnimationLoop(HatchBotAnimations.IncubationComplete);
        ReadyParticles = Effects.Ring.PlayOnce(Owner, Place.Position);
        InitializeHint(EggSlot.Place.Position, Owner, EggSlot.Owner);
        PlayHintTap(HintWait);
    }

    void Ring()
    {
        if (CurrentState != HatchbotState.IncubationComplete)
            return;
        SoundInterface.PlaySoundInterrupt(ActionSounds.RobotIncubationComplete_loop, Owner, loop: true);
        SoundInterface.Instance?.OverrideMaxDistanceForSource(Owner, HearingDistance);
    }

    public void GoToCollect()
    {
        ChangeBotState(HatchbotState.GoingToCollectEgg);
        StartRoutine(Drive(isThereAlready ? [] : currentPath, CollectEgg));
    }

    IEnumerator<Wait?> Drive(IEnumerable<Vector3> way, Action onArrived)
    {
        foreach (var point in way)
        {
            var distance = Vector3.Distance(Place.Position, point);
            if (distance == 0 || moveSpeed == 0)
                continue;
            Animations.PlayMoveAnimation(BabyPomble.GetTowardsAngle(point - Place.Position));
            yield return Owner.TweenMove(point, distance / moveSpeed);
        }
        OnTargetReached.Raise();
        onArrived();
    }

    public void CollectEgg()
    {
        OnPickup.Raise();
        CreateIncubatorEgg();
        ChangeBotState(HatchbotState.CollectingEgg, GoBackToDockStation);
    }

    void CreateIncubatorEgg()
    {
        CurrentEgg = App.World.Spawn(new HatchRobotEggTemplate { Creature = currentResidentData.ResidentType }, EggSlot.Owner).Need<HatchBot9000Egg>();
        CurrentEgg.InitializeInBot();
    }

    public void GoBackToDockStation()
    {
        UIButtonsController.EnableButtons();
        ChangeBotState(HatchbotState.GoingBackToDock);
        StartRoutine(Drive(currentPath.Reverse(), BeginIncubating));
    }

    public void BeginIncubating()
    {
        ChangeBotState(HatchbotState.Incubating);
        OnIncubationStarted.Raise();
        TimerDisplay.Initialize(currentResidentData, FinishIncubating);
        TimerDisplay.Show();
    }

    public void Update()
    {
        if (CurrentState == HatchbotState.Incubating)
            TimerDisplay.UpdateTimer();
    }

    public void FinishIncubating()
    {
        ChangeBotState(HatchbotState.IncubationComplete);
        OnIncubationFinished.Raise();
    }

    public void OpenDoors()
    {
        StartRoutine(KeepPlayer());
        ChangeBotState(HatchbotState.OpeningDoors, BeginHatching);
    }

    /// <summary>Holds the player until the egg has hatched. What comes then is up to the caller that sent the robot.</summary>
    IEnumerator<Wait?> KeepPlayer()
    {
        using var hold = new Hold(this);
        using var look = CameraController.Instance?.LookAt(Owner, ZoomFactors.Close);
        if (Rendezvous is { } meeting)
            Character.Instance?.GoToPosition(meeting.Place.Position);
        yield return OnHatchComplete.Next();
    }

    /// <summary>From now on the egg can be tapped open.</summary>
    public void BeginHatching()
    {
        ChangeBotState(HatchbotState.Hatching);
        CurrentEgg?.BeginHatching(OnHatchComplete.Raise);
    }

    public void OnPointerClick(PointerEvent finger)
    {
        if (!CanClick || Hold.Silences(this))
            return;
        if (CurrentState == HatchbotState.Incubating)
            PopupController.Instance?.ShowPopupSpeedUpEgg(currentResidentData, OnPopupClosed);
        else if (CurrentState == HatchbotState.IncubationComplete)
            OpenDoors();
        else if (CurrentState == HatchbotState.Hatching)
            CurrentEgg?.TryHatch(finger.WorldPoint);
    }

    void OnPopupClosed() => TimerDisplay.DataChangedUpdateValues(currentResidentData);

    public void Disappear()
    {
        CurrentEgg?.Owner.Destroy();
        ChangeBotState(HatchbotState.Disappearing, () => Owner.Destroy());
    }
}
