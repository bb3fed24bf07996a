using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Progress that is kept in the key-value store. Read once, and every change is written at once.</summary>
public sealed class GeneralDataManager
{
    static readonly PerGame<GeneralDataManager> Current = new(() => new());

    readonly Dictionary<string, int> unlockedTraits = GetFromJson<Dictionary<string, int>>(SavedDataKeys.UnlockedPombyTraits);
    readonly Dictionary<FoodType, int> unlockedFoods = GetFromJson<Dictionary<FoodType, int>>(SavedDataKeys.UnlockedFoodTypes);
    readonly Dictionary<Island, string> usedTreasureMapLocations = GetFromJson<Dictionary<Island, string>>(SavedDataKeys.TreasureMapLocations);
    readonly Dictionary<Island, NonIslandActivityType> foodGiftActivities = GetFromJson<Dictionary<Island, NonIslandActivityType>>(SavedDataKeys.FoodGiftActivities);
    readonly Dictionary<NonIslandActivityType, bool> wonSpots = GetFromJson<Dictionary<NonIslandActivityType, bool>>(SavedDataKeys.WonSpots);
    readonly Dictionary<Island, PombyType> islandVisits = GetFromJson<Dictionary<Island, PombyType>>(SavedDataKeys.IslandVisits);
    int unlockedTreasureMaps = SavedData.GetInt(nameof(SavedDataKeys.UnlockedTreasureMaps));
    string? lastFoundDressupActivity = GetString(SavedDataKeys.LastFoundDressupActivity);
    bool dressupGiftActivitySequenceShown = GetBool(SavedDataKeys.DressupGiftSequenceShown);

    GeneralDataManager()
    {
        foreach (var food in unlockedFoods.Where(pair => pair.Value <= 0).Select(pair => pair.Key).ToArray())
            unlockedFoods.Remove(food);
    }

    public static GeneralDataManager Instance => Current.Value;

    public static T GetFromJson<T>(SavedDataKeys type) where T : new() => SavedDataHelper.GetFromJson<T>(type.ToString());
    public static void SetAsJson<T>(SavedDataKeys type, T value) => SavedDataHelper.SetAsJson(type.ToString(), value);
    public static bool GetBool(SavedDataKeys type) => SavedDataHelper.GetBool(type);
    public static void SetBool(SavedDataKeys type, bool value) => SavedDataHelper.SetBool(type, value);
    public static string? GetString(SavedDataKeys type) => SavedData.GetString(type.ToString());
    public static void SetString(SavedDataKeys type, string? value) => SavedData.SetString(type.ToString(), value);

    /// <summary>The island of the dress-up activity found last; empty for one on the home island.</summary>
    public string? LastFoundDressupActivity
    {
        get => lastFoundDressupActivity;
        set
        {
            lastFoundDressupActivity = value;
            SetString(SavedDataKeys.LastFoundDressupActivity, value);
        }
    }

    /// <summary>Whether any treasure map is left. Setting true adds one, setting false uses one up.</summary>
    public bool IsTreasureMapUnlocked
    {
        get => unlockedTreasureMaps > 0;
        set => SetUnlockedTreasureMapsCount(unlockedTreasureMaps + (value ? 1 : -1));
    }

    public bool IsDressupGiftSequenceShown
    {
        get => dressupGiftActivitySequenceShown;
        set
        {
            dressupGiftActivitySequenceShown = value;
            SetBool(SavedDataKeys.DressupGiftSequenceShown, value);
        }
    }

    public void SetUnlockedTreasureMapsCount(int count)
    {
        unlockedTreasureMaps = Math.Max(0, count);
        SavedData.SetInt(nameof(SavedDataKeys.UnlockedTreasureMaps), unlockedTreasureMaps);
    }

    public bool IsTraitUnlocked(string traitName) => unlockedTraits.ContainsKey(traitName);

    /// <summary>Opens a trait for good. It is saved before this returns, so callers take the price afterwards: the player never pays for nothing.</summary>
    public void UnlockTrait(string traitName)
    {
        if (!unlockedTraits.TryAdd(traitName, 1))
            return;
        SetAsJson(SavedDataKeys.UnlockedPombyTraits, unlockedTraits);
        SaveNow();
    }

    public bool IsFoodUnlocked(FoodType food) => unlockedFoods.ContainsKey(food);

    /// <summary>Adds one helping of a food. It is saved before this returns, and its gift box is emptied only afterwards: so it is never lost.</summary>
    public void UnlockFoodType(FoodType food)
    {
        unlockedFoods[food] = unlockedFoods.GetValueOrDefault(food) + 1;
        SetAsJson(SavedDataKeys.UnlockedFoodTypes, unlockedFoods);
        SaveNow();
    }

    static void SaveNow()
    {
        SavedData.Save();
        App.Current.Files.Finish(TimeSpan.FromSeconds(1));
    }

    public void SetFoodConsumed(FoodType food)
    {
        if (!unlockedFoods.TryGetValue(food, out var left))
            return;
        if (left > 1)
            unlockedFoods[food] = left - 1;
        else
            unlockedFoods.Remove(food);
        SetAsJson(SavedDataKeys.UnlockedFoodTypes, unlockedFoods);
        SavedData.Save();
    }

    public bool IsTreasureMapActiveInIsland(Island island) => usedTreasureMapLocations.ContainsKey(island);

    /// <summary>The activity that the island's treasure map leads to.</summary>
    public string? TreasureMapActivity(Island island) => usedTreasureMapLocations.GetValueOrDefault(island);

    public void SetTreasureMapUseLocation(Island island, string activity)
    {
        usedTreasureMapLocations[island] = activity;
        SaveTreasureMapLocations();
    }

    public void SetTreasureMapLocationFree(Island island)
    {
        usedTreasureMapLocations.Remove(island);
        SaveTreasureMapLocations();
    }

    void SaveTreasureMapLocations() => SetAsJson(SavedDataKeys.TreasureMapLocations, usedTreasureMapLocations);

    public bool GetFoodGiftActivity(Island island, out NonIslandActivityType activity) => foodGiftActivities.TryGetValue(island, out activity);

    /// <summary>Remembers which mini-game gives the island's food; the first choice stays.</summary>
    public void SetFoodGiftActivity(Island island, NonIslandActivityType activity)
    {
        if (foodGiftActivities.TryAdd(island, activity))
            SetAsJson(SavedDataKeys.FoodGiftActivities, foodGiftActivities);
    }

    public void ClearFoodGiftActivity(Island island)
    {
        if (foodGiftActivities.Remove(island))
            SetAsJson(SavedDataKeys.FoodGiftActivities, foodGiftActivities);
    }

    /// <summary>Saves that a spot's game was won, until the island has settled it: the player may close the game before the creature is back there.</summary>
    public void AddWonSpot(NonIslandActivityType spot, bool givesBox)
    {
        wonSpots[spot] = givesBox;
        SaveWonSpots();
    }

    public bool IsSpotWon(NonIslandActivityType spot, out bool givesBox) => wonSpots.TryGetValue(spot, out givesBox);

    public void SettleWonSpot(NonIslandActivityType spot)
    {
        if (wonSpots.Remove(spot))
            SaveWonSpots();
    }

    void SaveWonSpots()
    {
        SetAsJson(SavedDataKeys.WonSpots, wonSpots);
        SavedData.Save();
    }

    /// <summary>Begins a visit, unless one is under way: it lasts until the player sails away, however often the game is closed meanwhile.</summary>
    public void BeginVisit(Island island)
    {
        if (islandVisits.TryAdd(island, PombyType.None))
            SaveIslandVisits();
    }

    /// <summary>Ends the visit of an island; false when none was under way.</summary>
    public bool EndVisit(Island island)
    {
        if (!islandVisits.Remove(island))
            return false;
        SaveIslandVisits();
        return true;
    }

    /// <summary>The creature whose egg is in the gift box that a mini-game promises for the whole visit; None without a promise.</summary>
    public PombyType GetPromisedEgg(Island island) => islandVisits.GetValueOrDefault(island);

    public void PromiseEgg(Island island, PombyType egg)
    {
        if (GetPromisedEgg(island) == egg)
            return;
        islandVisits[island] = egg;
        SaveIslandVisits();
    }

    void SaveIslandVisits()
    {
        SetAsJson(SavedDataKeys.IslandVisits, islandVisits);
        SavedData.Save();
    }
}
