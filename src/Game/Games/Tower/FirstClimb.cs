using Lumoria;

namespace Zindle;

/// <summary>Until the player has reached the top of a tower, a wrong tap costs a moment and no fall: he doesn't pay before he knows the game.</summary>
public static class FirstClimb
{
    // Earlier versions saved only climbs on islands, so these count, too.
    public static bool IsNeeded => !GeneralDataManager.GetBool(SavedDataKeys.TowerClimbed) && !Enum.GetValues<Island>()
        .SelectMany(static island => GameData.GetIslandData(island)?.Zones ?? [])
        .SelectMany(static zone => zone.activitiesData)
        .Any(static activity => activity.completedCount > 0 && JumperLevels.Levels.Any(tower => activity.Identifier.EndsWith($"_{tower.Activity}")));

    /// <summary>Remembers that the player has reached the top, whether the tower was begun at home or on an island.</summary>
    public static void Remember()
    {
        GeneralDataManager.SetBool(SavedDataKeys.TowerClimbed, true);
        SavedData.Save();
    }
}
