using Zindlewood.Engine;

namespace Zindle;

/// <summary>An exploration island: its zones, and the gift boxes already found there.</summary>
public sealed class IslandData(Island island) : ObjectDataBase<IslandData>
{
    // A zone with this price counts as open; saved games rely on it.
    const int OpenPrice = 1000;

    string name = island.ToString();
    bool isGamePaused;
    List<IslandZoneData> islandZonesData = [];
    List<int> foundGiftBoxes = [];

    public Island CurrentIsland => island;
    public string Name => name;

    /// <summary>True when the player has left in the middle of a visit, which goes on next time.</summary>
    public bool IsGamePaused
    {
        get => isGamePaused;
        set => isGamePaused = value;
    }

    public List<int> GiftBoxesFound
    {
        get => foundGiftBoxes;
        set => foundGiftBoxes = value;
    }

    public IReadOnlyList<IslandZoneData> Zones => islandZonesData;

    protected override string FilePrefix => island.ToString();

    public override void Describe(RecordFields fields)
    {
        fields.Field(ref name);
        fields.Field(ref isGamePaused);
        fields.Always.List(ref islandZonesData);
        fields.List(ref foundGiftBoxes);
        name = island.ToString();
    }

    public override void ResetData() => (isGamePaused, islandZonesData, foundGiftBoxes) = (false, [], []);

    /// <summary>The record of a zone; made on first need.</summary>
    public IslandZoneData GetIslandZoneData(IslandZoneId zone)
    {
        if (FindZone(zone) is { } known)
            return known;
        var added = new IslandZoneData(zone);
        islandZonesData.Add(added);
        return added;
    }

    public void AddIslandZoneData(IslandZoneData zone) => islandZonesData.Add(zone);

    /// <summary>The recorded zones that no lock keeps shut. A zone whose lock hasn't stored its price yet is among them.</summary>
    public List<IslandZoneId> GetUnlockedIslandZones() => [.. islandZonesData.Where(zone => zone.lockPrice is <= 0 or OpenPrice).Select(zone => zone.zoneId)];

    /// <summary>Whether the player may enter a zone. Before its lock has stored a price, <see cref="EntrancesConfig"/> decides.</summary>
    public bool IsZoneOpen(IslandZoneId zone) => FindZone(zone)?.lockPrice switch
    {
        null or 0 => EntrancesConfig.GetEntranceLock(island, zone).Price < 0,
        < 0 or OpenPrice => true,
        _ => false,
    };

    /// <summary>Called when the player sails here: begins a new visit, and ends one that was broken off or that a portal kept open.</summary>
    public void BeginAnew()
    {
        if (GeneralDataManager.Instance.EndVisit(island))
            foreach (var zone in islandZonesData)
                if (IsZoneOpen(zone.zoneId))
                    zone.CountVisit();
        TempDataManager.Instance.GiftCollectedInIsland = false;
        isGamePaused = false;
        GameData.SaveIsland(island);
    }

    public int GetUnlockedZonesTotalPriceSum() =>
        islandZonesData.Where(zone => zone.lockPrice < 0).Sum(zone => EntrancesConfig.GetEntranceLock(island, zone.zoneId).Price);

    public bool ActivityCompleted(string identifier)
    {
        foreach (var zone in islandZonesData)
            if (zone.TryGetActivityData(identifier) is { } activity)
                return activity.completed;
        return false;
    }

    [Asleep]
    public void SetZonePrice(IslandZoneId zone, int price) => FindZone(zone)?.SetPrice(price);

    public void OverwriteIslandData(IslandData target) => (isGamePaused, islandZonesData) = (target.isGamePaused, target.islandZonesData);

    public void OverWriteActivityData(IslandZoneId zone, IslandActivityData target) => FindZone(zone)?.SetActivityData(target);

    public void OverWriteSideActivityData(IslandZoneId zone, IslandSideActivityData target) => FindZone(zone)?.SetSideActivityData(target);

    IslandZoneData? FindZone(IslandZoneId zone) => islandZonesData.Find(known => known.zoneId == zone);
}
