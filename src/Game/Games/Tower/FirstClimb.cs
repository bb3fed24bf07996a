namespace Zindle;

/// <summary>
/// There until the player has reached the top of a tower: only the side of the next platform takes taps, so that nobody pays
/// for a wrong one before he knows the game.
/// </summary>
public sealed class FirstClimb : Singleton<FirstClimb>
{
    public required JumperPlayerController Tower { get; init; }

    // Towers that were climbed from home are remembered only for this run.
    public static bool IsNeeded => TempDataManager.Instance.NonExplorationJumperDifficulty == 0 && !Enum.GetValues<Island>()
        .SelectMany(static island => GameData.GetIslandData(island)?.Zones ?? [])
        .SelectMany(static zone => zone.activitiesData)
        .Any(static activity => activity.completedCount > 0 && JumperLevels.Levels.Any(tower => activity.Identifier.EndsWith($"_{tower.Activity}")));

    /// <summary>A tap on the other side lets the platform beckon.</summary>
    public bool Takes(ScreenPosition side)
    {
        if (Tower.IsClickedDirectionCorrect(side))
            return true;
        Tower.PlatformMaker.NextPlatform?.Beckon();
        return false;
    }
}
