using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// A house of the home island. It is paid for, built, and finished with a last tap. Its resident belongs to it from the egg on.
/// </summary>
public partial class Home : Component, IPointerDown, IPointerClick
{
    readonly HomeParts parts;
    private protected readonly Household household;
    HouseData houseData;
    bool canClick, noticesCreature, isTimerInitialized;

    public Home(HomeParts parts) => (this.parts, household, houseData) = (parts, new(this), new() { HouseID = parts.House.HouseNumber });

    public int Number => parts.House.HouseNumber;
    public HomeType HomeType => parts.House.Type;
    public HousePrice Price => parts.Price;
    public HouseHints Hints => parts.Hints;
    public HomeRendezvous Rendezvous => parts.Rendezvous;
    public Upgrade Upgrade => parts.Upgrade;
    public HouseDoor Door => parts.Door;

    /// <summary>The corners of the yard, measured from the house.</summary>
    public Vector3 TopLeftCoordinate { get; init; } = new(-3.5f, 0, -1.6f);
    public Vector3 BottomRightCoordinate { get; init; } = new(3.5f, 0, -4);

    public readonly Signal<HomeType> OnHouseConstructionStart = new();
    public readonly Signal<HomeType> OnHomeUpgraded = new();
    public readonly Signal<Egg> OnEggSpawned = new();
    public readonly Signal<BabyPomble> OnBabySpawned = new();

    public HouseStatus CurrentStatus
    {
        get => houseData.Status;
        private set => houseData.Status = value;
    }

    public bool IsCompleted => houseData.IsFinished;
    public bool IsConstructionEnabled => Upgrade.IsConstructionEnabled;

    internal ResidentData Record => houseData.ResidentData;

    public Vector3 InitBabyPosition => Rendezvous.Place.Position;
    public bool IsBabyPresent => Record.Status is ResidentStatus.BABY or ResidentStatus.GROWN;
    public bool IsResidentPresent => IsBabyPresent || Record.Status == ResidentStatus.ADULT;
    public virtual bool IsResidentSpawned => household.Resident is not null;
    public bool BirthdayInProgress => household.Resident is { HasBirthday: true };
    public PombyType ResidentType => Record.ResidentType;
    public string ExpectedResidentSkin => Record.Skin;

    public virtual bool CanClick
    {
        get => canClick;
        set => canClick = value;
    }

    /// <summary>Houses behind a passage can be built once the way is open.</summary>
    public bool HouseIsAccessible => HomeType switch
    {
        HomeType.Any => false,
        HomeType.Jungle or HomeType.Main => true,
        HomeType.Desert => IsOpen(HomeAreaAccessType.Desert),
        HomeType.Ice => IsOpen(HomeAreaAccessType.Ice),
        HomeType.FairyTale => IsOpen(HomeAreaAccessType.Fairytale),
        HomeType.DailyBonus => GameData.GetDailyBonusData().UpcomingIndex is > 1 or -1,
    };

    static bool IsOpen(HomeAreaAccessType area) => PassagesController.Instance is not { } passages || passages.GetState(area) == HomeAreaAccessState.Open;

    protected override void OnCreated()
    {
        RegisterEvents();
        Upgrade.OnUpgradeSuccess.Add(() => parts.EnterArea.Owner.SetActive(true));
        Upgrade.Front.OnFollowed.Add(OnCharacterCalled);
        foreach (var way in parts.WaysToSite)
            way.OnFollowed.Add(ExpectLastTap);
    }

    protected override void OnStarted() => RegisterEvents();

    // Another scene may have lain over the island for a while.
    protected override void OnEnabled() => RegisterEvents();

    protected override void OnDisabled() => UnregisterEvents();

    public void Initialize(SceneObject babiesParent, Template babyPomblePrefab, Template eggPrefab, EggHatchManager eggManager)
    {
        RegisterEvents();
        (household.ResidentsParent, household.ResidentTemplate, household.EggTemplate, household.Nests) = (babiesParent, babyPomblePrefab, eggPrefab, eggManager);
        // Nothing shows before its resident has come out of the egg.
        Upgrade.DisableVisuals();
        Price.PriceTag.Owner.SetActive(false);
        parts.HomeCollider.Enabled = false;
    }

    /// <summary>Notices from now on when the creature comes near or leaves, until <see cref="UnregisterEvents"/>.</summary>
    void RegisterEvents()
    {
        if (noticesCreature)
            return;
        noticesCreature = true;
        parts.TriggerAreaCollider.RegisterTriggerEvent(TriggerEvent.TriggerEnter, OnCharacterNear);
        parts.TriggerAreaCollider.RegisterTriggerEvent(TriggerEvent.TriggerExit, OnCharacterGone);
        parts.EnterArea.RegisterTriggerEvent(TriggerEvent.TriggerEnter, Upgrade.PlayPulsateAnimation);
        parts.EnterArea.RegisterTriggerEvent(TriggerEvent.TriggerExit, Upgrade.ResetScale);
    }

    public void UnregisterEvents()
    {
        noticesCreature = false;
        parts.TriggerAreaCollider.ClearEvents();
        parts.EnterArea.ClearEvents();
    }

    void OnCharacterNear()
    {
        AllowPointerEvents();
        Price.ShowPriceIfSufficient();
        Hints.TryShowHint();
    }

    void OnCharacterGone()
    {
        DisablePointerEvents();
        Price.HidePriceTag();
        Hints.HideTapHint();
        Hints.TryLeadToFirstRoom();
    }

    public void AllowPointerEvents() => CanClick = true;
    public void DisablePointerEvents() => CanClick = false;

    /// <summary>Binds the saved record of this house, or begins one.</summary>
    public void LoadData()
    {
        if (!GameData.GetHouseData(Number, out houseData))
            houseData = new() { HouseID = Number, Name = Owner.Name };
        houseData.SetDuration(HomeConfig.GetHouseBuildDuration(Number));
        Upgrade.Initialize(HomeConfig.GetFirstHousePrice(Number), houseData);
        SetUpgradeTier(houseData.CurrentTier, save: false);
        GameData.SetHouseData(houseData);
        Record.Skin = HomeConfig.GetBabyType(Number).ToString();
    }

    /// <inheritdoc cref="Household.BringOut"/>
    public void InitResidents() => household.BringOut();

    /// <inheritdoc cref="Household.Complete"/>
    public void OnInitializationFinished(Egg? pendingEgg)
    {
        household.Complete(pendingEgg);
        Hints.TryLeadToFirstRoom();
    }

    /// <summary>Takes an egg that the player has won, if it is the one that belongs to this house.</summary>
    public void BeginHatchingResident(string skinName, bool isDailyEgg)
    {
        if (Record.Skin != skinName)
            return;
        var egg = household.SpawnEgg();
        if (isDailyEgg)
            egg?.Animations.PlayIncubationIdle();
    }

    /// <summary>Lets the egg of this house be tapped open from now on.</summary>
    [Asleep]
    public void SetWaitingStatusForResident()
    {
        Record.SetStatus(ResidentStatus.WAITING_TO_HATCH);
        SaveHouseData();
    }

    internal virtual void SummonExistingResident()
    {
        if (IsResidentSpawned)
            return;
        if (Record.Status == ResidentStatus.BABY)
        {
            // It lies in a nest, as when it was born, and its house isn't seen before it has grown.
            var nest = household.Nests.TryGetPosition();
            household.Spawn(nest?.Position ?? household.Nests.TakePlaceBetweenNests()).Nest = nest;
            return;
        }
        var child = household.Spawn(InitBabyPosition);
        if (houseData.Status is HouseStatus.BeingBuilt or HouseStatus.WaitingToBeUpgraded && child.Status == ResidentStatus.GROWN)
            child.AddBuilderClothesSkin();
        EnableVisuals(isAnimated: false);
    }

    public void TryToggleResidentVisibility(bool isVisible) => household.Resident?.Place.LocalScale = isVisible ? Vector3.One : Vector3.Zero;

    void SetUpgradeTier(int tier, bool save)
    {
        var isUpgrade = houseData.CurrentTier < tier;
        houseData.CurrentTier = tier;
        if (isUpgrade)
            OnHomeUpgraded.Raise(HomeType);
        Price.UpdatePrice();
        if (save)
            SaveHouseData();
        CanClick = false;
        if (tier > 0)
            Hints.LeaveGroundFloor();
    }

    internal void SaveHouseData()
    {
        houseData.UpdateData(Owner.Name, Number, houseData.CurrentTier);
        GameData.SetHouseData(houseData);
        GameData.SaveHomeIsland();
    }

    /// <summary>A point where the resident may stroll to; not to the player's feet while there is other room.</summary>
    public Vector3 GetRandomPositionInsideYard()
    {
        const int Tries = 5;
        const float Apart = 2.8f;
        var point = Vector3.Zero;
        for (var i = 0; i < Tries; i++)
        {
            point = Place.Position with { Y = 0 } + new Vector3(
                App.Random.Range(TopLeftCoordinate.X, BottomRightCoordinate.X), 0, App.Random.Range(BottomRightCoordinate.Z, TopLeftCoordinate.Z));
            if (Character.Instance is not { } character || Vector3.Distance(character.Position, point) > Apart)
                break;
        }
        return point;
    }

    public void OnPointerDown(PointerEvent finger) => TryLockMovement();

    public void OnPointerClick(PointerEvent finger) => AnswerTap();

    void OnCharacterCalled()
    {
        if (Hold.Silences(this))
            return;
        Upgrade.AnswerTap();
        Door.EnterOnArrival();
    }

    /// <summary>Keeps the creature in its place while a finger rests on an unfinished house beside it. A finished house calls it to the door.</summary>
    internal void TryLockMovement()
    {
        if (!IsCompleted)
            Hold.WhilePressedToPay(this, isCreatureThere: CanClick);
    }
}
