using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A place on the hatchery board. It shows one kind of creature, from the egg that is still to be found to the adult.</summary>
public sealed partial class HatcheryBoardChar : UIHintable, IPointerClick, IUpdate
{
    public enum HatcheryBookSlotState
    {
        None = 0,

        /// <summary>The egg is still to be found.</summary>
        Locked = 1,

        /// <summary>The egg is in the bag.</summary>
        Obtained = 2,

        /// <summary>The egg counts down.</summary>
        Hatching = 3,
        Ready = 4,
        Baby = 5,
        Adult = 6,
    }

    const int HintTaps = 3;

    static readonly Tint inactiveColor = Tint.Hex("a3aac4");

    HatcheryBoardAnimalData? buttonData;
    HatcheryBookSlotState currentState, previousState;
    Vector3 initScale;

    /// <summary>Holds the figure and scales it: babies and adults get the same room.</summary>
    public required SceneObject Pivot { get; init; }
    public required SpineAnimationBaseUI SpineUI { get; init; }

    /// <summary>A plain egg behind the pale figure of one that is still to be found.</summary>
    public required SceneObject BlankEgg { get; init; }
    public required HatcheryBoardPlate Plate { get; init; }
    public required HatcheryBoardCrown Crown { get; init; }
    public required UINotification NotificationSign { get; init; }
    public required ParticleGraphic ClickParticles { get; init; }

    /// <summary>Raised by a tap that the creature can answer. Each change of its state replaces all listeners with the answer of the new state.</summary>
    public readonly Signal OnClick = new();

    public readonly Signal<PombyType, string> OnLockedEggClick = new();
    public readonly Signal OnObtainedEggClick = new();
    public readonly Signal<PombyType, HatcheryBoardChar> OnHatchingEggClick = new();
    public readonly Signal<PombyType> OnReadyToHatchEggClick = new();
    public readonly Signal<PombyType> OnBabyClick = new();
    public readonly Signal<PombyType, HatcheryBoardChar> OnAdultClick = new();

    /// <summary>The saved creature of this place.</summary>
    public ResidentData? Data { get; private set; }

    PombyType Kind => buttonData?.Type ?? PombyType.None;

    protected override void OnStarted() => initScale = Place.LocalScale;

    // The board has closed. The next opening may bring another creature here.
    protected override void OnDisabled()
    {
        (buttonData, previousState, Data) = (null, HatcheryBookSlotState.None, null);
        ClearOnClickEvent();
        StopTimerRoutine();
        Plate.HideImmediately();
        Crown.Toggle(false, false);
        DestroyHint();
    }

    /// <param name="data">The creature to show.</param>
    /// <param name="updateSameData">Takes the new looks at once and not in the next frame.</param>
    public void SetStateAccordingToData(HatcheryBoardAnimalData data, bool updateSameData)
    {
        buttonData = data;
        ClickParticles.Tint = data.ParticlesColor;
        SpineUI.SetSkin(Kind.ToString());
        ToggleInteractable(data.IsActive);
        if (GameData.GetCarryingEggData(Kind) is not null)
        {
            currentState = HatcheryBookSlotState.Obtained;
            return;
        }
        Data = GameData.GetResidentData(Kind);
        if (Kind == GameData.GetPlayerData().MainCharType)
            Crown.Toggle(true, false);
        else
            TryShowSwitchHint(Data);
        currentState = Data.Status switch
        {
            ResidentStatus.NOT_YET_FOUND => HatcheryBookSlotState.Locked,
            ResidentStatus.HATCHING => HatcheryBookSlotState.Hatching,
            ResidentStatus.WAITING_TO_HATCH => HatcheryBookSlotState.Ready,
            ResidentStatus.BABY or ResidentStatus.GROWN => HatcheryBookSlotState.Baby,
            ResidentStatus.ADULT => HatcheryBookSlotState.Adult,
            _ => currentState,
        };
        if (updateSameData)
            ApplyState();
    }

    /// <summary>Points at the first grown creature while the player learns to change the main one.</summary>
    void TryShowSwitchHint(ResidentData resident)
    {
        if (TempDataManager.Instance.IsShowingSwitchCharHint || resident.Status != ResidentStatus.ADULT || !TutorialDataManager.Instance.IsTutorialActive(TutorialTypes.SwitchChar))
            return;
        InitializeHint(null, CanvasOrder.HatcheryBoardHint);
        PlayHintTap(Owner, tapsPerAppearance: HintTaps);
        TempDataManager.Instance.IsShowingSwitchCharHint = true;
    }

    public void ToggleInteractable(bool active) => SpineUI.SetColor(active ? Tint.White : inactiveColor);

    public void ToggleMainCharAssets(bool enabled, bool animate) => Crown.Toggle(enabled, animate);

    public void ClearOnClickEvent() => OnClick.Only(null);

    public void Update()
    {
        if (Kind != PombyType.None && currentState != previousState)
            ApplyState();
    }

    public void OnPointerClick(PointerEvent finger)
    {
        if (HatcheryBoardController.Instance is { IsMoving: true })
            return;
        if (buttonData is { IsActive: true } && (HatcheryBoardController.IsHubLeft || TutorialDataManager.Instance.IsTutorialActive(TutorialTypes.SwitchChar)))
            OnClick.Raise();
        else
            OnLockedEggClick.Raise(Kind, Kind.ToString());
    }
}
