namespace Zindle;

/// <summary>Until the player has reached the top of a tower, a wrong tap costs a moment and no fall: he doesn't pay before he knows the game.</summary>
public static class FirstClimb
{
    // Towers that were climbed from home are remembered only for this run.
    public static bool IsNeeded => TempDataManager.Instance.NonExplorationJumperDifficulty == 0 && !Enum.GetValues<Island>()
        .SelectMany(static island => GameData.GetIslandData(island)?.Zones ?? [])
        .SelectMany(static zone => zone.activitiesData)
        .Any(static activity => activity.completedCount > 0 && JumperLevels.Levels.Any(tower => activity.Identifier.EndsWith($"_{tower.Activity}")));
}
