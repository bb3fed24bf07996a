using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// A house of the home island. It is paid for, built, and finished with a last tap; somebody lives there from the egg on.
/// </summary>
public partial class Home : Hintable, IPointerDown, IPointerClick
{
    readonly HomeParts parts;
    readonly Household household;
    HouseData houseData = new();
    int currentUpgradeTier;
    bool isShowingHint, allowShowingHint, canClick, hasRefs, isTimerInitialized;

    public Home(HomeParts parts) => (this.parts, household) = (parts, new(this));

    public int Number => parts.House.HouseNumber;
    public HomeType HomeType => parts.House.Type;
    public PriceTag PriceTag => parts.PriceTag;
    public Collider HomeCollider => parts.HomeCollider;
    public HouseTimer Timer => parts.Timer;
    public HomeRendezvous Rendezvous => parts.Rendezvous;
    public Upgrade Upgrade => parts.Upgrade;
    public ColliderEvents TriggerAreaCollider => parts.TriggerAreaCollider;
    public SceneObject HintTarget => parts.HintTarget;
    public MindBubble MindBubble => parts.MindBubble;
    public HouseDoor Door => parts.Door;

    /// <summary>The corners of the yard against the house.</summary>
    public Vector3 TopLeftCoordinate { get; init; } = new(-3.5f, 0, -1.6f);
    public Vector3 BottomRightCoordinate { get; init; } = new(3.5f, 0, -4);

    /// <summary>Whether a hand shows where to tap before the house is built.</summary>
    public bool UseHintForGroundFloor { get; set; } = true;

    public readonly Signal<HomeType> OnHouseConstructionStart = new();
    public readonly Signal<HomeType> OnHomeUpgraded = new();
    public readonly Signal<Egg> OnEggSpawned = new();
    public readonly Signal<BabyPomble> OnBabySpawned = new();

    public HouseStatus CurrentStatus { get; private set; }
    public bool IsCompleted => currentUpgradeTier > 0 || CurrentStatus == HouseStatus.UpgradeFinished;
    public bool IsSufficientToBuy => (Wallet.Instance?.DiamondBalance ?? 0) >= Upgrade.Price && HouseIsAccessible;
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
        GetRefs();
        Hold.OnChanged.Add(ObeyHold);
        PassagesController.OnAreaUnlocked.Add(_ => SetGrayScaleValue());
        Upgrade.OnUpgradeSuccess.Add(() => parts.EnterArea.Owner.SetActive(true));
        Upgrade.Front.OnFollowed.Add(Expect);
        foreach (var way in parts.WaysToSite)
            way.OnFollowed.Add(ExpectLastTap);
    }

    protected override void OnStarted()
    {
        GetRefs();
        SetGrayScaleValue();
    }

    // Another scene may have lain over the island for a while.
    protected override void OnEnabled() => GetRefs();

    protected override void OnDisabled() => UnregisterEvents();

    public void Initialize(SceneObject babiesParent, Template babyPomblePrefab, Template eggPrefab, EggHatchManager eggManager)
    {
        GetRefs();
        (household.ResidentsParent, household.ResidentTemplate, household.EggTemplate, household.Nests) = (babiesParent, babyPomblePrefab, eggPrefab, eggManager);
        // Nothing shows before its resident has come out of the egg.
        Upgrade.DisableVisuals();
        PriceTag.Owner.SetActive(false);
        HomeCollider.Enabled = false;
    }

    void GetRefs()
    {
        if (hasRefs)
            return;
        hasRefs = true;
        Wallet.OnDiamondsBalanceChanged.Add(UpdateHouseUpgradeValues);
        TriggerAreaCollider.RegisterTriggerEvent(TriggerEvent.TriggerEnter, OnCharacterNear);
        TriggerAreaCollider.RegisterTriggerEvent(TriggerEvent.TriggerExit, OnCharacterGone);
        parts.EnterArea.RegisterTriggerEvent(TriggerEvent.TriggerEnter, Upgrade.PlayPulsateAnimation);
        parts.EnterArea.RegisterTriggerEvent(TriggerEvent.TriggerExit, Upgrade.ResetScale);
        PriceTag.OnPriceClick.Add(TryUpgradeHouse);
        PriceTag.OnPricePress.Add(TryLockMovement);
        allowShowingHint = UseHintForGroundFloor;
    }

    public void UnregisterEvents()
    {
        hasRefs = false;
        Wallet.OnDiamondsBalanceChanged.Remove(UpdateHouseUpgradeValues);
        TriggerAreaCollider.ClearEvents();
        parts.EnterArea.ClearEvents();
        PriceTag.OnPriceClick.Remove(TryUpgradeHouse);
        PriceTag.OnPricePress.Remove(TryLockMovement);
    }

    void OnCharacterNear()
    {
        AllowPointerEvents();
        ShowPriceIfSufficient();
        TryShowHint();
    }

    void OnCharacterGone()
    {
        DisablePointerEvents();
        HidePriceTag();
        HideTapHint();
        TryLeadToFirstRoom();
    }

    public void AllowPointerEvents() => CanClick = true;
    public void DisablePointerEvents() => CanClick = false;

    /// <summary>Binds the saved record of this house, or begins one.</summary>
    public void LoadData()
    {
        if (!GameData.GetHouseData(Number, out houseData))
        {
            houseData = new() { HouseID = Number, Name = Owner.Name };
            houseData.ResidentData = new(HomeConfig.GetBabyType(Number).ToString(), Number);
        }
        houseData.SetDuration(HomeConfig.GetHouseBuildDuration(Number));
        CurrentStatus = houseData.Status;
        Upgrade.Initialize(HomeConfig.GetFirstHousePrice(Number), houseData.Status);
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
        TryLeadToFirstRoom();
    }

    /// <summary>An egg was won for somebody; the house that awaits it takes it.</summary>
    public void BeginHatchingResident(string skinName, bool isDailyEgg)
    {
        if (Record.Skin != skinName)
            return;
        var egg = household.SpawnEgg();
        if (isDailyEgg)
            egg?.Animations.PlayIncubationIdle();
    }

    /// <summary>Its egg may be tapped open from now on.</summary>
    public void SetWaitingStatusForResident()
    {
        Record.SetStatus(ResidentStatus.WAITING_TO_HATCH);
        SaveHouseData();
    }

    internal BabyPomble SpawnPomby(Vector3 position)
    {
        var child = household.Spawn(position);
        child.OnBirthdayStarted.Add(HideTapHint);
        child.OnBirthdayEnded.Add(TryShowHint);
        return child;
    }

    internal virtual void SummonExistingResident()
    {
        if (IsResidentSpawned)
            return;
        var child = SpawnPomby(InitBabyPosition);
        if (houseData.Status is HouseStatus.BeingBuilt or HouseStatus.WaitingToBeUpgraded && child.Status == ResidentStatus.GROWN)
            child.AddBuilderClothesSkin();
        EnableVisuals(isAnimated: false);
    }

    public void TryToggleResidentVisibility(bool isVisible) => household.Resident?.Place.LocalScale = isVisible ? Vector3.One : Vector3.Zero;

    void SetUpgradeTier(int tier, bool save)
    {
        currentUpgradeTier = tier;
        if (houseData.CurrentTier < tier)
            OnHomeUpgraded.Raise(HomeType);
        UpdatePrice();
        if (save)
            SaveHouseData();
        SetGrayScaleValue();
        CanClick = false;
        if (!UseHintForGroundFloor || tier <= 0)
            return;
        UseHintForGroundFloor = false;
        DestroyHint();
    }

    void UpdatePrice()
    {
        if (CurrentStatus == HouseStatus.Uncomplete)
            PriceTag.SetPrice(Upgrade.Price);
        else
            PriceTag.DisappearForever();
    }

    internal void SaveHouseData()
    {
        houseData.UpdateData(Owner.Name, Number, currentUpgradeTier);
        GameData.SetHouseData(houseData);
        GameData.SaveHomeIsland();
    }

    void SetStatus(HouseStatus status) => CurrentStatus = houseData.Status = status;

    void SetGrayScaleValue() => PriceTag.SetPriceColor(IsSufficientToBuy);

    void UpdateHouseUpgradeValues()
    {
        SetGrayScaleValue();
        ShowPriceIfSufficient();
    }

    void ShowPriceIfSufficient()
    {
        if (CanClick)
            ShowPrice(isColliderEnabled: true);
    }

    public void ShowPrice(bool isColliderEnabled) => PriceTag.Appear(isColliderEnabled);
    public void HidePriceTag() => PriceTag.Disappear();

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

    public void OnPointerClick(PointerEvent finger) => TryUpgradeHouse();

    void Expect()
    {
        if (Hold.Silences(this))
            return;
        Upgrade.AnswerTap();
        Door.Expect();
    }

    /// <summary>What is to be bought is tapped from where the creature stands; a finished house calls it to its door.</summary>
    void TryLockMovement()
    {
        if (CanClick && !Upgrade.Upgraded)
            Hold.WhilePressed(this);
    }
}
