/*
 * Keeps one record per island in memory and hands reads, changes, resets and saves to the record
 * of the island asked for. InitializeIslands has to run first, since it fills the list that the
 * other methods search. Changing and saving are separate calls here.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The records of all islands but the home island.</summary>
public sealed class IslandsDataFacade
{
    readonly List<IslandData> loadedIslands = [];
    bool isInitialized;

    public void InitializeIslands()
    {
        // Lets a repeated call replace the records instead of doubling them. Records handed out
        // earlier are then no longer the ones searched or saved.
        loadedIslands.Clear();
        foreach (var island in Enum.GetValues<Island>())
        {
            if (island == Island.Home)
                continue;
            var data = new IslandData(island);
            data.InitializeData();
            loadedIslands.Add(data);
        }
        isInitialized = true;
    }

    public bool GetIslandData(Island island, out IslandData data)
    {
        if (!isInitialized)
            Log.Info($"$Tried to get island data for '{island}'. Not initialized.");
        // Null for the home island, or while the list is empty, despite the non-null type: callers
        // must check the result before they use the data.
        data = Find(island)!;
        return data is not null;
    }

    public bool GetIslandZoneData(Island island, IslandZoneId zone, out IslandZoneData data)
    {
        if (!isInitialized)
            Log.Info($"$Tried to get island zone data for '{island} -- {zone}'. Not initialized.");
        data = Find(island)?.GetIslandZoneData(zone)!;
        return data is not null;
    }

    public void SetIslandData(IslandData target) => Find(target.CurrentIsland)?.OverwriteIslandData(target);

    public void SetIslandActivityData(Island island, IslandZoneId zone, IslandActivityData data) => Find(island)?.OverWriteActivityData(zone, data);

    public void SetIslandSideActivityData(Island island, IslandZoneId zone, IslandSideActivityData data) => Find(island)?.OverWriteSideActivityData(zone, data);

    public void IncGiftBoxesCount(Island island, int index) => Find(island)?.GiftBoxesFound.Add(index);

    public void ResetIslands() => loadedIslands.ForEach(island => island.ResetData());

    public void ResetIsland(Island island) => Find(island)?.ResetData();

    public void SaveEveryIslandData() => loadedIslands.ForEach(island => island.SaveToFile());

    public void SaveTargetIslandData(Island island) => Find(island)?.SaveToFile();

    public int GetUnlockedEntrancesTotalPriceSum() => loadedIslands.Sum(island => island.GetUnlockedZonesTotalPriceSum());

    /// <summary>
    /// Null when the island has no record, as with Island.Home; the ?. in the callers then drops
    /// the request without a message.
    /// </summary>
    IslandData? Find(Island island) => loadedIslands.Find(data => data.CurrentIsland == island);
}
