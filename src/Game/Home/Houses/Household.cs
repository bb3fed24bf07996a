using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Who belongs to a house: an egg at first, then a creature.</summary>
sealed class Household(Home house)
{
    bool hasResident;

    /// <summary>What new eggs and creatures are made of, and where they find their places.</summary>
    public Template EggTemplate { get; set; } = null!;
    public Template ResidentTemplate { get; set; } = null!;
    public SceneObject ResidentsParent { get; set; } = null!;
    public EggHatchManager Nests { get; set; } = null!;

    /// <summary>The creature, once it has hatched.</summary>
    public BabyPomble? Resident { get => field.OrNull(); private set; }

    Egg? Egg { get => field.OrNull(); set; }
    ResidentData Record => house.Record;

    bool IsEgg => Record.Status is ResidentStatus.HATCHING or ResidentStatus.WAITING_TO_HATCH or ResidentStatus.WAITING_TO_START_HATCHING;

    /// <summary>Shows the egg or the creature that already belongs to this house, while new eggs are still in the bag.</summary>
    public void BringOut()
    {
        if (IsEgg)
            InitEgg();
        else if (house.IsResidentPresent)
            house.SummonExistingResident();
    }

    /// <param name="pendingEgg">The egg of this house that has just come home, or null.</param>
    public void Complete(Egg? pendingEgg)
    {
        if (IsEgg)
            SpawnEgg();
        else if (house.IsResidentPresent)
            house.SummonExistingResident();
        else if (pendingEgg is not null && Egg is null)
        {
            RegisterNewResident();
            Adopt(pendingEgg, pendingEgg.Spawn);
        }
    }

    /// <summary>Gives the house its egg, unless that is there already or has hatched.</summary>
    public Egg? SpawnEgg()
    {
        if (Egg is null && !hasResident)
        {
            RegisterNewResident();
            InitEgg();
        }
        return Egg;
    }

    void RegisterNewResident()
    {
        Record.SetDuration(HomeConfig.GetResidentHatchDuration(Record.Skin));
        house.SaveHouseData();
    }

    void InitEgg()
    {
        var nest = Nests.TryGetPosition();
        var egg = house.App.World.Spawn(EggTemplate, nest?.Owner ?? house.Rendezvous.Owner).Need<Egg>();
        egg.Place.LocalPosition = Vector3.Zero;
        if (nest is null && !house.HouseIsAccessible)
            egg.Place.Position = Nests.TakePlaceBetweenNests();
        Adopt(egg, nest);
        if (nest is null)
            egg.Animations.PlayIncubationStart(egg.Animations.PlayIncubationIdle);
        egg.ShowEggTimer();
    }

    void Adopt(Egg egg, EggHatchPosition? nest)
    {
        Egg = egg;
        egg.Initialize(Record, isFirst => SummonNewResident(egg, isFirst), nest);
        house.OnEggSpawned.Raise(egg);
    }

    void SummonNewResident(Egg egg, bool isFirst)
    {
        if (!hasResident)
            Spawn(egg.SpawnPosition).StartHatchingSequence(isFirst);
    }

    public BabyPomble Spawn(Vector3 position)
    {
        hasResident = true;
        var resident = Resident = house.App.World.Spawn(ResidentTemplate, ResidentsParent).Need<BabyPomble>();
        resident.Initialize(Record.ResidentType, position, house.Upgrade.HouseSprite);
        resident.Owner.Name = $"Baby_{Record.ResidentType}";
        house.OnBabySpawned.Raise(resident);
        resident.OnBirthdayStarted.Add(house.Hints.HideTapHint);
        resident.OnBirthdayEnded.Add(house.Hints.TryShowHint);
        return resident;
    }
}
