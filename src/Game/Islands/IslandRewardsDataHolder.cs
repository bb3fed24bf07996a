namespace Zindle;

/// <summary>All eggs and gift boxes that can be won on one island.</summary>
public sealed class IslandRewardsDataHolder
{
    public required Island Type { get; init; }

    /// <summary>Eggs held by enemies.</summary>
    public IReadOnlyList<IslandEggBailoutSetup> Bailouts { get; init; } = [];

    /// <summary>In a fixed order: the island's record keeps the indexes of the boxes that were found.</summary>
    public IReadOnlyList<IslandGiftBoxSetup> GiftBoxes { get; init; } = [];

    /// <summary>The name under which the island keeps the activity that gives a creature's egg; false when none does.</summary>
    public bool TryGetActivityIdentifier(PombyType kind, out string activityID)
    {
        var box = FindBox(kind);
        activityID = box is null ? "" : $"{Type}_{box.Zone}_{box.TargetMinigame}";
        return box is not null;
    }

    public bool TryGetMinigameType(PombyType kind, out NonIslandActivityType activityType)
    {
        var box = FindBox(kind);
        activityType = box?.TargetMinigame ?? NonIslandActivityType.DesertJumper_1_Pyramid;
        return box is not null;
    }

    /// <summary>Whether a creature's egg can still be won here. A rescue counts even when it was won before, a box only where there is a game to win.</summary>
    public bool IsRewardAvailable(PombyType kind)
    {
        foreach (var bailout in Bailouts)
            if (bailout.EggType == kind)
                return true;
        for (var i = 0; i < GiftBoxes.Count; i++)
            if (GiftBoxes[i].EggType == kind)
                return MinigameSpots.HasGame(GiftBoxes[i].TargetMinigame) && GameData.GetIslandData(Type)?.GiftBoxesFound.Contains(i) != true;
        return false;
    }

    IslandGiftBoxSetup? FindBox(PombyType kind)
    {
        foreach (var box in GiftBoxes)
            if (box.EggType == kind)
                return box;
        return null;
    }
}
