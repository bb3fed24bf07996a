/*
 * Keeps the home island's state: its houses, the waiting gift boxes, and the flags for the first
 * visit and first gifts. Houses are looked up by number, creature type or skin through one shared
 * search, while gift boxes are matched by ID. The methods here change only the lists and flags and
 * start no save, so a caller that needs a change kept has to see to that.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The home island: its houses with their creatures, and the gift boxes that wait there.</summary>
public sealed class HomeIslandData : ObjectDataBase<HomeIslandData>
{
    List<HouseData> housesData = [];
    List<HomeGiftBoxData> giftsData = [];
    bool visited;
    bool initialDiamondCollected;
    bool initialDesertGiftCollected;
    bool initialIceGiftCollected;
    bool initialFairyTaleGiftCollected;
    bool initialDailyBonusGiftCollected;

    public List<HouseData> HousesData => housesData;
    public List<HomeGiftBoxData> GiftBoxesData => giftsData;

    public bool WasVisitedBefore
    {
        get => visited;
        set => visited = value;
    }

    public bool InitialDiamondCollected
    {
        get => initialDiamondCollected;
        set => initialDiamondCollected = value;
    }

    /// <summary>The number of babies and children. <see cref="AdultsCount"/> has the adults.</summary>
    public int HatchedBabiesCount => housesData.Count(house => house.ResidentData.IsHatched);
    /// <summary>
    /// Reading ResidentData makes a missing creature, so even a count like this can fill in a house
    /// record.
    /// </summary>
    public int FoundEggsCount => housesData.Count(house => house.ResidentData.IsFound);
    public int AdultsCount => housesData.Count(house => house.ResidentData.Status == ResidentStatus.ADULT);
    /// <summary>
    /// CurrentTier reads 0 while the creature is small, so such a house counts only if the config
    /// gives it no upgrades.
    /// </summary>
    public int GetFullyUpgradedHousesCount => housesData.Count(house => house.CurrentTier >= HomeConfig.GetUpgradesCountForHouse(house.HouseID));

    public override void Describe(RecordFields fields)
    {
        fields.Always.List(ref housesData);
        fields.List(ref giftsData);
        fields.Field(ref visited);
        fields.Field(ref initialDiamondCollected);
        fields.Field(ref initialDesertGiftCollected);
        fields.Field(ref initialIceGiftCollected);
        fields.Field(ref initialFairyTaleGiftCollected);
        fields.Field(ref initialDailyBonusGiftCollected);
    }

    public override void ResetData()
    {
        (housesData, giftsData) = ([], []);
        visited = initialDiamondCollected = false;
        initialDesertGiftCollected = initialIceGiftCollected = initialFairyTaleGiftCollected = initialDailyBonusGiftCollected = false;
    }

    /// <summary>
    /// A house whose creature has a replaced skin starts over: it gets the creature from the house
    /// table and loses its tier and status, but keeps its number and name.
    /// </summary>
    protected override void Repair()
    {
        foreach (var house in housesData)
            if (HomeConfig.IsPombyTypeWasReplaced(house.ResidentData.Skin))
                house.InitNewResidentData();
    }

    /// <summary>Stores a new house, or the name and tier of one that is known.</summary>
    public void SetHouseData(HouseData target)
    {
        // A known house takes over only number, name and tier, and keeps its own creature and
        // timer. An unknown one is stored as the very object passed in, so the caller still shares
        // it.
        if (TryGetHouseData(target.HouseID, out var known))
            known.OverwriteData(target);
        else
            housesData.Add(target);
    }

    /// <summary>The record of a house, made on first need with the creature that <see cref="HomeConfig"/> gives it. Null when no house has this number.</summary>
    public HouseData? FindOrAddHouse(int houseID)
    {
        if (HomeConfig.FindIndex(houseID) < 0)
            return null;
        // HouseID is set here before anything reads ResidentData, which picks the creature by that
        // number.
        if (!TryGetHouseData(houseID, out var house))
            housesData.Add(house = new() { HouseID = houseID, Name = $"House {houseID}" });
        return house;
    }

    public bool TryGetHouseData(int houseID, out HouseData house) => Find(known => known.HouseID == houseID, out house);

    public bool TryGetHouseData(PombyType type, out HouseData house) => Find(known => known.ResidentData.ResidentType == type, out house);

    bool Find(Predicate<HouseData> match, out HouseData house)
    {
        // On a miss the out value is null in spite of its type, so callers must test the result
        // first. With several matches the first in the list wins.
        house = housesData.Find(match)!;
        return house is not null;
    }

    /// <summary>The record of a creature. If no house holds one, the answer is a new record that is never saved.</summary>
    public ResidentData GetResidentData(PombyType type) => TryGetHouseData(type, out var house) ? house.ResidentData : new(type.ToString());

    public ResidentData GetResidentData(string skin) => Find(known => known.ResidentData.Skin == skin, out var house) ? house.ResidentData : new(skin);

    public List<ResidentData> GetAllResidentData() => housesData.ConvertAll(house => house.ResidentData);

    public List<PombyType> GetAllAdultAnimalTypes() =>
        [.. housesData.Where(house => house.ResidentData.Status == ResidentStatus.ADULT).Select(house => house.ResidentData.ResidentType)];

    public HomeGiftBoxData CreateHomeGiftBoxData(IslandGiftData data, Vector3 position)
    {
        // IDs follow the last box: after 0, 1 and 4 comes 5, but once 4 is removed the next is 2,
        // and an empty list starts at 0. An ID can thus return after its box is gone.
        var id = giftsData.Count == 0 ? 0 : giftsData[^1].ID + 1;
        // The wait starts now and its length is copied, so changing data.Duration later leaves
        // this box's countdown alone.
        var box = new HomeGiftBoxData(id, data.Duration) { Position = position, IslandGiftData = data };
        giftsData.Add(box);
        return box;
    }

    public void SetGiftBoxData(HomeGiftBoxData box)
    {
        var index = giftsData.FindIndex(known => known.ID == box.ID);
        if (index >= 0)
            giftsData[index] = box;
        else
            giftsData.Add(box);
    }

    public void RemoveGiftBoxData(HomeGiftBoxData box)
    {
        var index = giftsData.FindIndex(known => known.ID == box.ID);
        if (index >= 0)
            giftsData.RemoveAt(index);
    }

    public bool WasInitialGiftCollected(HomeType area) => area switch
    {
        HomeType.Desert => initialDesertGiftCollected,
        HomeType.Ice => initialIceGiftCollected,
        HomeType.FairyTale => initialFairyTaleGiftCollected,
        HomeType.DailyBonus => initialDailyBonusGiftCollected,
        _ => false,
    };

    /// <summary>
    /// Other areas are ignored. A new area with a first gift needs a flag, a case here and in
    /// WasInitialGiftCollected, and entries in Describe and ResetData.
    /// </summary>
    public void InitialGiftCollected(HomeType area)
    {
        switch (area)
        {
            case HomeType.Desert: initialDesertGiftCollected = true; break;
            case HomeType.Ice: initialIceGiftCollected = true; break;
            case HomeType.FairyTale: initialFairyTaleGiftCollected = true; break;
            case HomeType.DailyBonus: initialDailyBonusGiftCollected = true; break;
        }
    }

    /// <summary>Turns every creature into a child, for testers.</summary>
    public void AddBabies()
    {
        // No status is checked first, so adults go back to children as well.
        foreach (var house in housesData)
            house.ResidentData.Status = ResidentStatus.GROWN;
    }
}
