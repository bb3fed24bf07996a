using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// An egg at its hatching place on the home island. It counts down, and then the player taps it open: the first tap
/// brings the creature and the camera near, four crack it, the next one hatches it.
/// </summary>
public sealed class Egg : HatchingEgg
{
    /// <summary>Seconds. A shorter wait shows no clock, as it would be over before the player has read it.</summary>
    const int ShortestWaitShown = 3;

    readonly Callback shellBroke = new();
    ResidentStatus eggState;
    ResidentData data = new();
    Routine? hatching;
    bool isTutorialEnabled, isInteractable = true;

    /// <summary>From a nest to where the player's creature sees what happens there.</summary>
    public static readonly Vector3 OnlookerOffset = new(3, 0, 1);

    public required EggTimer EggTimer { get; init; }
    public SceneObject? Shadow { get => field.OrNull(); init; }
    public GoodsShowoffEffects? Effects { get => field.OrNull(); init; }

    /// <summary>Raised when the player begins to hatch an egg.</summary>
    public static readonly Signal<Egg> OnHatchingStarted = new(isStatic: true);

    /// <summary>Raised when any egg has hatched.</summary>
    public static readonly Signal OnHatchComplete = new(isStatic: true);

    /// <summary>Raised when its countdown is over.</summary>
    public readonly Signal OnReady = new();

    /// <summary>Raised when the egg breaks, and its house takes over; with true if the tutorial hatches the egg.</summary>
    public readonly Signal<bool> OnHatch = new();

    public PombyType Type { get; private set; }
    public bool HasCompletedInitialization { get; private set; }

    /// <summary>The hatching place that it takes up, if any.</summary>
    public EggHatchPosition? Spawn { get => field.OrNull(); set; }
    public bool IsReadyToHatch => eggState == ResidentStatus.WAITING_TO_HATCH;
    public Vector3 SpawnPosition => Spawn?.Position ?? Place.Position;

    /// <summary>From where the player's creature sees it hatch.</summary>
    public Vector3 OnlookerPlace => SpawnPosition with { Y = 0 } + OnlookerOffset;

    /// <summary>True from the first tap until the egg has hatched. An egg that was put away half open has to begin anew.</summary>
    bool HatchingStarted => hatching is { IsDone: false };

    protected override void OnCreated()
    {
        OnHatchingStarted.Add(DisableInteraction);
        BabyPomble.OnInteractionEnded.Add(EnableInteraction);
    }

    protected override void OnStarted() => HasCompletedInitialization = true;

    public void ToggleInteraction(bool isEnabled) => isInteractable = isEnabled;

    /// <summary>Binds the egg to its creature's record and goes on where that stands.</summary>
    public void Initialize(ResidentData data, Action<bool> onHatchComplete, EggHatchPosition? eggSpawnPosition)
    {
        OnHatch.Only(onHatchComplete);
        this.data = data;
        Spawn = eggSpawnPosition;
        Type = data.ResidentType;
        eggState = data.Status;
        Skin = data.Skin;
        Owner.Name = "Egg_" + data.Skin;
        Shadow?.SetActive(true);
        if (eggState == ResidentStatus.WAITING_TO_HATCH)
        {
            EggTimer.Initialize(data, WaitForHatch);
            if (!EggTimer.HasFinished)
                eggState = data.Status = ResidentStatus.HATCHING;
        }
        if (GameData.GetCarryingEggData(Type) is { } carried)
            StartRoutine(LeaveBag(carried));
        Begin();
    }

    static IEnumerator<Wait?> LeaveBag(PortableItemData_Egg carried)
    {
        yield return Yielder.EndOfFrame;
        Character.RemoveEggDataFromBag(carried);
    }

    void Begin()
    {
        switch (eggState)
        {
            case ResidentStatus.NOT_YET_FOUND or ResidentStatus.WAITING_TO_START_HATCHING:
                eggState = ResidentStatus.HATCHING;
                data.SetStatus(ResidentStatus.HATCHING);
                if (data.HatchDuration != 0)
                    EggTimer.Initialize(data, WaitForHatch);
                else
                {
                    eggState = ResidentStatus.WAITING_TO_HATCH;
                    data.SetStatus(ResidentStatus.WAITING_TO_HATCH);
                    Animations.PlayReadyBasket(null, true, false);
                }
                break;
            case ResidentStatus.WAITING_TO_HATCH:
                Animations.PlayReadyBasket(null, true, false);
                break;
            case ResidentStatus.HATCHING:
                Animations.PlayIncubationIdle();
                EggTimer.Initialize(data, WaitForHatch);
                ShowEggTimer();
                break;
        }
    }

    /// <summary>Goes on with the countdown; called once a frame.</summary>
    public void UpdateBehaviour()
    {
        if (eggState == ResidentStatus.HATCHING)
            EggTimer.UpdateTimer();
    }

    /// <summary>Ends the countdown: from now on, the player can tap the egg open.</summary>
    public void WaitForHatch()
    {
        Animations.PlayIncubationEnd(AskForTaps);
        eggState = ResidentStatus.WAITING_TO_HATCH;
        data.SetStatus(ResidentStatus.WAITING_TO_HATCH);
        OnReady.Raise();
    }

    /// <summary>The basket of an egg that is ready shines, unless taps on it wouldn't count now.</summary>
    void AskForTaps()
    {
        if (eggState != ResidentStatus.WAITING_TO_HATCH)
            return;
        if (isInteractable)
            Animations.PlayReadyBasket(null, true, false);
        else
            Animations.PlayIncubationIdle();
    }

    /// <summary>Stops listening to taps while another egg hatches.</summary>
    public void DisableInteraction(Egg? egg)
    {
        if (ReferenceEquals(egg, this))
            return;
        isInteractable = false;
        AskForTaps();
    }

    public void EnableInteraction()
    {
        isInteractable = true;
        AskForTaps();
    }

    public void ShowEggTimer()
    {
        if (eggState == ResidentStatus.HATCHING && data.SecondsRemaining >= ShortestWaitShown)
            EggTimer.Show();
    }

    public void UpdateEggTimerData()
    {
        EggTimer.DataChangedUpdateValues(data);
        GameData.SaveHomeIsland();
    }

    public void PlayShowoffEffects(float delay) => Effects?.Play(delay);

    /// <summary>A tap that only asks to shorten the countdown doesn't send the creature anywhere.</summary>
    public override void OnPointerDown(PointerEvent finger)
    {
        if (isInteractable && eggState == ResidentStatus.HATCHING && PopupSpeedUpHatch.CanSpeedUp(data))
            Hold.WhilePressed(this);
    }

    public override void OnPointerClick(PointerEvent finger)
    {
        if (!isInteractable || Hold.Silences(this))
            return;
        if (eggState == ResidentStatus.HATCHING)
            PopupController.Instance?.ShowPopupSpeedUpEgg(data, UpdateEggTimerData);
        else if (eggState == ResidentStatus.WAITING_TO_HATCH && !HatchingStarted)
            BeginHatching();
        else if (eggState == ResidentStatus.WAITING_TO_HATCH)
            TryHatch(finger.WorldPoint);
    }

    /// <summary>Begins to hatch the egg, at its first tap.</summary>
    public void BeginHatching() => hatching = StartRoutine(Hatching());

    /// <summary>The creature runs up, the camera comes near, and nothing else asks for attention until the shell breaks.</summary>
    IEnumerator<Wait?> Hatching()
    {
        using var hold = new Hold(this);
        using var look = CameraController.Instance?.LookAt(Owner, ZoomFactors.Close);
        Character.Instance?.GoToPosition(OnlookerPlace);
        // The egg's light shines behind the onlooking creature, not over it.
        Get<SkeletonView>()?.SetBack = 1.1f;
        OnHatchingStarted.Raise(this);
        RestShell();
        yield return shellBroke;
        Owner.TweenScale(Place.LocalScale * .8f, .1f).Ease(Ease.InSine);
        EggShells.Burst(Type, Place.Position + Vector3.UnitY + InFront);
        yield return Yielder.Wait(.1f);
        Spawn?.Release();
        OnHatch.Raise(isTutorialEnabled);
        OnHatchComplete.Raise();
        Owner.Destroy();
    }

    public override void Hatch()
    {
        shellBroke.Call();
        if (!HatchingStarted)
            BeginHatching();
    }

    /// <summary>The tutorial makes the first tap itself.</summary>
    public void StartTutorialEggHatching()
    {
        isInteractable = isTutorialEnabled = true;
        BeginHatching();
    }
}
