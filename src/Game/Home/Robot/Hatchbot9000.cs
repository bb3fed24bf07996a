/*
 * Runs an egg-hatching robot as a chain of routines that share CurrentState and CurrentEgg.
 * SetBotData must come first, then either RetrieveEgg, which drives out, picks up the egg and
 * returns, or ResumeHatching, which starts at the dock with an egg in the slot. Both lead into
 * Incubate, which waits for the timer, then for a tap, then runs Hatch and destroys the robot.
 * OnPointerClick feeds taps into that chain according to the state, and the signals tell listeners
 * how far it has come.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum HatchbotState
{
    Disappearing = 0, PoweringUp = 1, GoingToCollectEgg = 2, CollectingEgg = 3, GoingBackToDock = 4, Incubating = 5,
    IncubationComplete = 6, OpeningDoors = 7, Hatching = 8,
}

/// <summary>Where the robot holds its egg.</summary>
public sealed class Hatchbot9000EggSlot : Component;

/// <summary>The countdown on the robot's belly.</summary>
public sealed class Hatchbot9000TimerDisplay : TimerBase<ResidentData>;

/// <summary>An incubator on wheels. It fetches an egg, keeps it warm at its dock, and lets the player tap it open.</summary>
public sealed class Hatchbot9000 : Hintable, IPointerClick
{
    const float StartsAfter = 2, timeToReachDestination = 3, RingsAfter = 1.168f, HearingDistance = 25, HINT_WAIT = 2.5f;

    /// <summary>
    /// Ends the wait in Incubate. It is called only in the IncubationComplete state, by a tap.
    /// </summary>
    readonly Callback opened = new();
    ResidentData currentResidentData = new();
    IReadOnlyList<Vector3> currentPath = [];
    bool isThereAlready;

    public required HatchBot9000Animations Animations { get; init; }
    public required Hatchbot9000EggSlot EggSlot { get; init; }
    public required Hatchbot9000TimerDisplay TimerDisplay { get; init; }

    HatchBot9000Egg? CurrentEgg { get => field.OrNull(); set; }

    /// <summary>Where the creature stands while the egg hatches.</summary>
    public HomeRendezvous? Rendezvous { get => field.OrNull(); set; }
    /// <summary>
    /// Reads Disappearing until the first step sets it, because that member is 0. Taps do nothing
    /// in that state.
    /// </summary>
    public HatchbotState CurrentState { get; private set; }

    public readonly Signal OnPickup = new();
    public readonly Signal OnIncubationStarted = new();
    public readonly Signal OnIncubationFinished = new();
    public readonly Signal OnHatchComplete = new();

    /// <param name="residentData">Who is in the egg.</param>
    /// <param name="path">From the dock to the egg.</param>
    /// <param name="arriveInstantly">It stands beside the egg already.</param>
    public void SetBotData(ResidentData residentData, IReadOnlyList<Vector3> path, bool arriveInstantly) =>
        (currentResidentData, currentPath, isThereAlready) = (residentData, path, arriveInstantly);

    public void RetrieveEgg() => StartRoutine(Fetch());

    public void ResumeHatching()
    {
        CreateIncubatorEgg();
        StartRoutine(Incubate());
    }

    IEnumerator<Wait?> Fetch()
    {
        yield return Wait.Seconds(StartsAfter);
        yield return Perform(HatchbotState.PoweringUp, ActionSounds.RobotTurnOn, HatchBotAnimations.PowerOn);
        if (!isThereAlready)
            yield return StartRoutine(Drive(HatchbotState.GoingToCollectEgg, currentPath));
        OnPickup.Raise();
        CreateIncubatorEgg();
        yield return Perform(HatchbotState.CollectingEgg, ActionSounds.RobotCollectEgg, HatchBotAnimations.CollectEgg);
        UIButtonsController.EnableButtons();
        // The same points backwards, so the drive ends at the first point of the path.
        yield return StartRoutine(Drive(HatchbotState.GoingBackToDock, currentPath.Reverse()));
        yield return StartRoutine(Incubate());
    }

    /// <summary>
    /// Sets the state before the movement starts, so taps are judged by the new state at once. The
    /// caller has to yield the result to wait for the movement's end.
    /// </summary>
    Wait Perform(HatchbotState state, ActionSounds sound, HatchBotAnimations movement)
    {
        CurrentState = state;
        SoundInterface.PlaySoundInterrupt(sound, Owner);
        return Animations.PlayAnimationOneShot(movement);
    }

    IEnumerator<Wait?> Drive(HatchbotState state, IEnumerable<Vector3> way)
    {
        CurrentState = state;
        // One speed for the whole path, so that its full length takes three seconds: legs of 6 and
        // 9 units give 15 / 3 = 5 units a second, hence 1.2 and 1.8 seconds.
        var speed = currentPath.Zip(currentPath.Skip(1), Vector3.Distance).Sum() / timeToReachDestination;
        foreach (var point in way)
        {
            var distance = Vector3.Distance(Place.Position, point);
            // A point where the robot already stands needs no move, such as the first one on the
            // way back. A path of a single point has length 0 and so speed 0, which must not reach
            // the division below.
            if (distance == 0 || speed == 0)
                continue;
            Animations.PlayMoveAnimation(BabyPomble.GetTowardsAngle(point - Place.Position));
            yield return Owner.TweenMove(point, distance / speed);
        }
    }

    void CreateIncubatorEgg()
    {
        // The type of creature comes from the data set by SetBotData, and the egg is spawned under
        // the slot's object.
        CurrentEgg = App.World.Spawn(new HatchRobotEggTemplate { Creature = currentResidentData.ResidentType }, EggSlot.Owner).Need<HatchBot9000Egg>();
        CurrentEgg.Animations.PlayIdleNoBasket(null, true, false);
    }

    IEnumerator<Wait?> Incubate()
    {
        CurrentState = HatchbotState.Incubating;
        Animations.PlayAnimationLoop(HatchBotAnimations.IncubationInProgress);
        OnIncubationStarted.Raise();
        TimerDisplay.Initialize(currentResidentData, null);
        TimerDisplay.Show();
        // Looks at the timer once a frame. An egg whose time is already up passes straight through
        // without waiting.
        for (; !TimerDisplay.HasFinished; TimerDisplay.UpdateTimer())
            yield return null;

        CurrentState = HatchbotState.IncubationComplete;
        SoundInterface.PlaySoundInterrupt(ActionSounds.RobotIncubationComplete_short, Owner);
        // Delays the looping sound, because starting it at once would interrupt the short one just
        // begun on the same owner.
        CallLater(RingsAfter, Ring);
        Animations.PlayAnimationLoop(HatchBotAnimations.IncubationComplete);
        var ready = Effects.Ring.PlayOnce(Owner, Place.Position);
        InitializeHint(EggSlot.Place.Position, Owner, EggSlot.Owner);
        PlayHintTap(HINT_WAIT);
        OnIncubationFinished.Raise();
        yield return opened;

        ready.Stop();
        DestroyHint();
        yield return StartRoutine(Hatch());
        yield return Perform(HatchbotState.Disappearing, ActionSounds.RobotTurnOff, HatchBotAnimations.Disappear);
        Owner.Destroy();
    }

    void Ring()
    {
        // The player may have tapped within the delay. The state has then moved on, and the loop
        // must not start over the sound of the doors.
        if (CurrentState != HatchbotState.IncubationComplete)
            return;
        SoundInterface.PlaySoundInterrupt(ActionSounds.RobotIncubationComplete_loop, Owner, loop: true);
        SoundInterface.Instance?.OverrideMaxDistanceForSource(Owner, HearingDistance);
    }

    /// <summary>Nothing else asks for the player until the shell breaks. Then it is up to whoever sent the robot.</summary>
    IEnumerator<Wait?> Hatch()
    {
        // The hold and the camera's look last until this routine ends, which is after
        // OnHatchComplete has been raised.
        using var hold = new Hold(this);
        using var look = CameraController.Instance?.LookAt(Owner, ZoomFactors.Close);
        if (Rendezvous is { } meeting)
            Character.Instance?.GoToPosition(meeting.Place.Position);
        yield return Perform(HatchbotState.OpeningDoors, ActionSounds.RobotOpenDoors, HatchBotAnimations.OpenDoors);
        CurrentState = HatchbotState.Hatching;
        Animations.PlayAnimationLoop(HatchBotAnimations.OpenDoorsIdle);
        // The egg ignores taps until this call gives it a shell to crack. OnHatch follows a moment
        // after the shell breaks, and only then is the egg removed.
        CurrentEgg!.BeginHatching();
        yield return CurrentEgg.OnHatch.Next();
        CurrentEgg.Owner.Destroy();
        OnHatchComplete.Raise();
    }

    /// <summary>
    /// The same tap offers a speed-up during incubation, opens the doors when it is complete, and
    /// cracks the shell during hatching. In other states it does nothing.
    /// </summary>
    public void OnPointerClick(PointerEvent finger)
    {
        if (Hold.Silences(this))
            return;
        if (CurrentState == HatchbotState.Incubating)
            PopupController.Instance?.ShowPopupSpeedUpEgg(currentResidentData, OnPopupClosed);
        else if (CurrentState == HatchbotState.IncubationComplete)
            opened.Call();
        else if (CurrentState == HatchbotState.Hatching)
            CurrentEgg?.TryHatch(finger.WorldPoint);
    }

    /// <summary>
    /// Hands the data to the timer again after the popup, since Incubate goes on only once the
    /// timer says it has finished.
    /// </summary>
    void OnPopupClosed() => TimerDisplay.DataChangedUpdateValues(currentResidentData);
}
