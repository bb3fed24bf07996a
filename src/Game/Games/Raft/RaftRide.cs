using System.Collections.Immutable;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>How hard a ride is.</summary>
/// <param name="DefaultGameSpeed">Of the river and all on it.</param>
/// <param name="ObstaclesToComplete">So many things come before the last diamond.</param>
/// <param name="ObstacleCountForDifficulty">After so many, the next ones follow each other faster.</param>
/// <param name="Kinds">What comes.</param>
/// <param name="Lanes">Heights at which things set out. The raft lies between -2.8 and 1; the others pass it.</param>
public sealed record RaftRide(float DefaultGameSpeed, int ObstaclesToComplete, int ObstacleCountForDifficulty, ImmutableArray<ObstacleType> Kinds, ImmutableArray<float> Lanes)
{
    static readonly ImmutableArray<float> AllLanes = [.. Spread.Between(new(0, -4.35f, 0), new(0, 3.4f, 0), 5).Select(static point => point.Y)];

    /// <summary>From the easiest on. The first ones have only rocks, crocodiles and hearts.</summary>
    public static readonly ImmutableArray<RaftRide> All =
    [
        new(.05f, 15, 15, ObstacleType.All[..3], [-3.7f, -3.3f, -2.9f, 1.5f, -.5f, 2, 2.5f]),
        new(.06f, 20, 20, ObstacleType.All[..3], [-3.6f, -3, 1.8f, -.5f, 2.4f]),
        new(.08f, 25, 12, ObstacleType.All, AllLanes),
        new(.1f, 30, 12, ObstacleType.All, AllLanes),
    ];
}

/// <summary>What is known of the player's rides; never saved.</summary>
public sealed class RaftData
{
    static readonly PerGame<RaftData> Current = new(() => new());

    int level = 1;

    public static RaftData Instance => Current.Value;

    public RaftRide NextRide => RaftRide.All[level];

    /// <summary>Kinds of things that the player has tapped at least once.</summary>
    public HashSet<OptionalObstacleTypes> Known { get; } = [];

    /// <summary>The next ride is harder after a win, and easier after a loss.</summary>
    public void Settle(bool isWon) => level = Math.Clamp(level + (isWon ? 1 : -1), 0, RaftRide.All.Length - 1);
}
