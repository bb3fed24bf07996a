namespace Zindle;

/// <summary>The game's keys in the store; each is stored under its name.</summary>
public enum SavedDataKeys
{
    PombyAppliedClothes = 0,
    DressUpDataConverted = 1,
    UnlockedPombyTraits = 2,
    UnlockedDressupActivities = 3,
    LastFoundDressupActivity = 4,
    UnlockedFoodTypes = 5,
    UnlockedTreasureMaps = 6,
    TreasureMapLocations = 7,
    DressupGiftSequenceShown = 8,
    CompletedTutorialTypes = 9,
    FoodGiftActivities = 10,
    WonSpots = 11,
    IslandVisits = 12,
    TowerClimbed = 13,
}
