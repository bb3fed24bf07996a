/*
 * Brings out the resident of a house as its saved record tells: as an egg or as a creature.
 * InitResidents comes first, for whoever is on record; OnInitializationFinished then adds who is
 * still missing, or takes the pending egg. Each egg is given SummonNewResident to call, which
 * spawns the creature where the egg lies.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

// Who lives in a house: an egg at first, then a creature.
public partial class Home
{
    Egg? egg;
    BabyPomble? resident;

    public readonly Signal<Egg> OnEggSpawned = new();
    public readonly Signal<BabyPomble> OnBabySpawned = new();

    ResidentData Record => houseData.ResidentData;

    public Vector3 InitBabyPosition => Rendezvous.Place.Position;
    public bool IsBabyPresent => Record.Status is ResidentStatus.BABY or ResidentStatus.GROWN;
    public bool IsResidentPresent => IsBabyPresent || Record.Status == ResidentStatus.ADULT;
    public virtual bool IsResidentSpawned => resident.OrNull() is not null;
    public bool BirthdayInProgress => resident.OrNull() is { } child && (child.IsInBirthday || child.IsAgeIncreasedAfterFeeding);
    public PombyType ResidentType => Record.ResidentType;
    public string ExpectedResidentSkin => Record.Skin;

    /// <summary>
    /// The skin follows from the house number alone. It has to be set before BeginHatchingResident,
    /// which compares the won egg with it.
    /// </summary>
    void LoadResidentData() => Record.Skin = HomeConfig.GetBabyType(HouseNumber).ToString();

    /// <summary>Brings out whoever has been here before, while new eggs are still on their way.</summary>
    public void InitResidents()
    {
        // InitEgg is called directly, so the hatch duration isn't set again. It doesn't check for
        // an egg that is already there, unlike SpawnEgg.
        if (Record.Status is ResidentStatus.HATCHING or ResidentStatus.WAITING_TO_HATCH or ResidentStatus.WAITING_TO_START_HATCHING)
            InitEgg();
        else if (IsResidentPresent)
            SummonExistingResident();
    }

    /// <param name="pendingEgg">The egg of this house that has just come home, or null.</param>
    public void OnInitializationFinished(Egg? pendingEgg)
    {
        if (Record.Status is ResidentStatus.HATCHING or ResidentStatus.WAITING_TO_HATCH or ResidentStatus.WAITING_TO_START_HATCHING)
            SpawnEgg();
        else if (IsResidentPresent)
            SummonExistingResident();
        else if (pendingEgg is not null && egg is null)
        {
            RegisterNewResident();
            // Set before Initialize, because SummonNewResident reads this field.
            egg = pendingEgg;
            pendingEgg.Initialize(Record, SummonNewResident, pendingEgg.Spawn);
            OnEggSpawned.Raise(pendingEgg);
        }
    }

    /// <summary>An egg was won for somebody; the house that awaits it takes it.</summary>
    public void BeginHatchingResident(string skinName, bool isDailyEgg)
    {
        if (Record.Skin != skinName)
            return;
        Record.SetDuration(HomeConfig.GetResidentHatchDuration(skinName));
        SpawnEgg();
        // There is an egg by now in either case: SpawnEgg has made one, or returned because one
        // was there.
        if (isDailyEgg)
            egg!.Animations.PlayIncubationIdle();
        SaveHouseData();
    }

    void SpawnEgg()
    {
        if (egg is not null)
            return;
        RegisterNewResident();
        InitEgg();
    }

    void RegisterNewResident()
    {
        Record.SetDuration(HomeConfig.GetResidentHatchDuration(Record.Skin));
        SaveHouseData();
    }

    void InitEgg()
    {
        // Without a nest the egg lies at the rendezvous, and its incubation animations are started
        // here.
        var place = eggManager.TryGetPosition();
        egg = App.World.Spawn(eggPrefab, place?.Owner ?? Rendezvous.Owner).Need<Egg>();
        egg.Place.LocalPosition = Vector3.Zero;
        egg.Initialize(Record, SummonNewResident, place);
        if (place is null)
            egg.Animations.PlayIncubationStart(egg.Animations.PlayIncubationIdle);
        egg.ShowEggTimer();
        OnEggSpawned.Raise(egg);
    }

    void SummonNewResident(bool isTutorialEnabled)
    {
        if (resident is not null)
            return;
        SpawnPomby(egg!.SpawnPosition).StartHatchingSequence(isTutorialEnabled);
        SaveHouseData();
    }

    protected BabyPomble SpawnPomby(Vector3 position)
    {
        // The field is set before OnBabySpawned is raised, so listeners can already ask this house
        // about its resident.
        resident = App.World.Spawn(babyPomblePrefab, babiesParent).Need<BabyPomble>();
        resident.Initialize(Record.ResidentType, position, Upgrade.HouseSprite);
        resident.Owner.Name = $"Baby_{Record.ResidentType}";
        OnBabySpawned.Raise(resident);
        resident.OnBirthdayStarted.Add(HideTapHint);
        resident.OnBirthdayEnded.Add(TryShowHint);
        return resident;
    }

    protected virtual void SummonExistingResident()
    {
        if (resident is not null)
            return;
        var child = SpawnPomby(InitBabyPosition);
        // The "or" belongs to the pattern, so the age counts for both states: a BABY gets no
        // builder's clothes even while the house is BeingBuilt.
        if (houseData.Status is HouseStatus.BeingBuilt or HouseStatus.WaitingToBeUpgraded && child.Status == ResidentStatus.GROWN)
            child.AddBuilderClothesSkin();
        EnableVisuals(isAnimated: false);
    }

    /// <summary>
    /// Only the scale changes, so a hidden resident stays active. Without a resident nothing
    /// happens.
    /// </summary>
    public void TryToggleResidentVisibility(bool isVisible) => resident.OrNull()?.Place.LocalScale = isVisible ? Vector3.One : Vector3.Zero;
}

/// <summary>The house of the creature that the player began with.</summary>
public sealed class MainCharacterHome : Home
{
    public override bool CanClick
    {
        // The setter stores its value even before the tutorial is completed. A true set early
        // reads as false until then, and as true afterwards without another call.
        get => base.CanClick && TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.HubToExplotation);
        set => base.CanClick = value;
    }

    /// <summary>
    /// Unlike in the base class, the creature gets no builder's clothes here.
    /// </summary>
    protected override void SummonExistingResident()
    {
        if (IsResidentSpawned)
            return;
        EnableVisuals(isAnimated: false);
        SpawnPomby(InitBabyPosition);
    }
}
