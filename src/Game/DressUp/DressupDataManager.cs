/*
 * Holds two nested maps in one Choices object: garment names by creature kind and cloth type, and
 * open flags by activity and location. Changes stay in memory until SaveDressupItems or
 * SaveActivities puts the matching map, as JSON, under its own key. LoadFromFile replaces both
 * maps. It then swaps outdated garment names for current ones, or, while the converted flag is
 * unset, first fills the maps from the older form of the data.
 */
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What each creature wears, and which dress-up places of the islands are open.</summary>
public static class DressupDataManager
{
    static readonly PerGame<Choices> Saved = new(() => new());

    /// <summary>
    /// Read through Saved.Value at each access, so the maps that LoadFromFile puts in are seen at
    /// once by all methods here.
    /// </summary>
    static Dictionary<PombyType, Dictionary<ClothTypes, string>> Clothes => Saved.Value.Clothes;
    static Dictionary<Island, Dictionary<Island, bool>> Activities => Saved.Value.Activities;

    public static bool AnyActivityUnlocked => Activities.Count > 0;

    /// <summary>
    /// A second garment of the same type overwrites the first, so a kind has at most one name per
    /// type.
    /// </summary>
    public static void AddToDressUpData(PombyType type, ClothTypes clothType, string clothName) => Of(Clothes, type)[clothType] = clothName;

    [Asleep] public static void RemoveFromDressUpData(PombyType type, ClothTypes clothType) => Clothes.GetValueOrDefault(type)?.Remove(clothType);

    /// <summary>The kinds that are dressed now, each with its clothes. The inner maps aren't copies: they may still change.</summary>
    public static IReadOnlyDictionary<PombyType, IReadOnlyDictionary<ClothTypes, string>> GetAnimalsDressUpData() =>
        Clothes.ToDictionary(pair => pair.Key, pair => (IReadOnlyDictionary<ClothTypes, string>)pair.Value);

    /// <summary>
    /// For a dressed kind this is the stored map itself, so changing it changes what is worn.
    /// Otherwise it is a new map that isn't stored, and changes to it are lost.
    /// </summary>
    public static Dictionary<ClothTypes, string> GetAnimalDressUpData(PombyType type) => Clothes.GetValueOrDefault(type) ?? [];

    public static bool HasDressUpItems(PombyType type) => Clothes.ContainsKey(type);

    [Asleep] public static bool HasItemOfType(PombyType type, ClothTypes clothType) => Clothes.TryGetValue(type, out var worn) && worn.ContainsKey(clothType);

    /// <summary>Dresses a kind in exactly this, or undresses it with an empty map.</summary>
    public static void SetAnimalDressUpData(PombyType type, Dictionary<ClothTypes, string> dressUpData)
    {
        // The key goes when the map is empty because HasDressUpItems looks only for the key. A map
        // with entries is kept as it is, not copied, so the caller still shares it.
        if (dressUpData.Count > 0)
            Clothes[type] = dressUpData;
        else
            Clothes.Remove(type);
    }

    public static void SaveDressupItems()
    {
        GeneralDataManager.SetAsJson(SavedDataKeys.PombyAppliedClothes, Clothes);
        SavedData.Save();
    }

    public static void SetActivityState(Island activityType, Island activityLocation, bool value) => Of(Activities, activityType)[activityLocation] = value;

    /// <summary>
    /// A stored false counts as existing, which tells a place recorded as closed from one never
    /// recorded.
    /// </summary>
    public static bool DoesActivityExist(Island activityType, Island activityLocation) =>
        Activities.TryGetValue(activityType, out var places) && places.ContainsKey(activityLocation);

    public static bool IsActivityUnlocked(Island activityType, Island activityLocation) =>
        Activities.TryGetValue(activityType, out var places) && places.GetValueOrDefault(activityLocation);

    public static void SaveActivities() => GeneralDataManager.SetAsJson(SavedDataKeys.UnlockedDressupActivities, Activities);

    /// <summary>Takes the stored state; what wasn't saved is lost.</summary>
    public static void LoadFromFile()
    {
        Saved.Value.Activities = GeneralDataManager.GetFromJson<Dictionary<Island, Dictionary<Island, bool>>>(SavedDataKeys.UnlockedDressupActivities);
        Saved.Value.Clothes = GeneralDataManager.GetFromJson<Dictionary<PombyType, Dictionary<ClothTypes, string>>>(SavedDataKeys.PombyAppliedClothes);
        CustomizationSkinsManager.Reset();
        // TryConvertOldData sets this flag, so later loads only replace garment names, and do so
        // in memory until the next SaveDressupItems.
        if (GeneralDataManager.GetBool(SavedDataKeys.DressUpDataConverted))
        {
            ReplaceOldGarments();
            return;
        }
        TryConvertOldData();
        SetActivityDataForOldUsers();
    }

    // Only one creature could be dressed in earlier versions.
    static void TryConvertOldData()
    {
        // The part before the underscore names the type: "Hat_20" is tried as "Hat". Slots without
        // a known garment are passed over, and of two with the same type the later one stays.
        foreach (var slot in GameData.GetDressUpData().SlotsList)
            if (Wardrobe.Find(slot) is { } item && EnumExtensions.TryParseName<ClothTypes>(item.Split('_')[0], out var clothType))
                AddToDressUpData(PombyType.Black, clothType, item);
        // Names are replaced before saving, so the stored map holds the successors. The flag comes
        // last: if a step before it throws, the next load converts again.
        ReplaceOldGarments();
        SaveDressupItems();
        GeneralDataManager.SetBool(SavedDataKeys.DressUpDataConverted, true);
    }

    /// <summary>Gives creatures similar garments for those that the wardrobe doesn't hold any more.</summary>
    static void ReplaceOldGarments()
    {
        // ToList takes a copy, so the map isn't walked while its entries are written. Names
        // without a successor stay as they are.
        foreach (var worn in Clothes.Values)
            foreach (var (type, name) in worn.ToList())
                if (Wardrobe.FindSuccessor(name) is { } garment)
                    worn[type] = garment.Name;
    }

    static void SetActivityDataForOldUsers()
    {
        if (SavedData.session_num < 2)
            return;
        foreach (var island in Islands.All.Keys)
        {
            // Missing island data gives null and counts as no visit. Home is left out as an
            // activity of its own; it serves below as a second location for each visited island.
            if (island == Island.Home || GameData.GetIslandData(island)?.GetIslandZoneData(IslandZoneId.Main).visitCount is null or 0)
                continue;
            SetActivityState(island, island, true);
            SetActivityState(island, Island.Home, true);
        }
        SaveActivities();
    }

    /// <summary>
    /// Stores a new inner map when the key is missing, so it is for writing. Methods that only ask
    /// use TryGetValue or GetValueOrDefault, since an empty entry left behind would turn
    /// HasDressUpItems or AnyActivityUnlocked true.
    /// </summary>
    static Dictionary<TInner, TValue> Of<TKey, TInner, TValue>(Dictionary<TKey, Dictionary<TInner, TValue>> outer, TKey key)
        where TKey : notnull where TInner : notnull
    {
        if (!outer.TryGetValue(key, out var inner))
            outer[key] = inner = [];
        return inner;
    }

    sealed class Choices
    {
        public Dictionary<PombyType, Dictionary<ClothTypes, string>> Clothes = [];
        public Dictionary<Island, Dictionary<Island, bool>> Activities = [];
    }
}
