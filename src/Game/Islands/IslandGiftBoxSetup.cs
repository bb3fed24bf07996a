namespace Zindle;

/// <summary>An egg that can be won on an island.</summary>
public class IslandEggBailoutSetup
{
    public required PombyType EggType { get; init; }

    /// <summary>Where it is won.</summary>
    public required IslandZoneId Zone { get; init; }
}

/// <summary>A gift box that one mini-game of an island gives, and what is in it.</summary>
public sealed class IslandGiftBoxSetup : IslandEggBailoutSetup
{
    public required NonIslandActivityType TargetMinigame { get; init; }

    /// <summary>The box's skin.</summary>
    public required string GiftSkinName { get; init; }
    public int DiamondsCount { get; init; }

    /// <summary>Seconds that the box waits on the home island before it opens.</summary>
    public int UnlockDuration { get; init; }

    /// <summary>A new record of the contents, found on the island where the player is.</summary>
    public IslandGiftData BoxData => new(GiftSkinName, TempDataManager.Instance.CurrentIsland, UnlockDuration)
    {
        DiamondsCount = DiamondsCount,
        EggSkinName = EggType.ToString(),
    };
}
