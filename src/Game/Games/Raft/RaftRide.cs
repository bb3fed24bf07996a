using System.Collections.Immutable;

namespace Zindle;

/// <summary>What comes down the river on one ride, and how fast.</summary>
/// <param name="DefaultGameSpeed">Of the river and all on it.</param>
/// <param name="ObstaclesToComplete">How many things come before the last diamond.</param>
/// <param name="ObstacleCountForDifficulty">After this many, the next ones follow each other faster.</param>
/// <param name="Kinds">What comes, and how often.</param>
/// <param name="Lanes">Heights at which things set out. Those between -2.8 and 1 lead to the raft, the others past it.</param>
/// <param name="Look">Of the banks.</param>
public sealed record RaftRide(float DefaultGameSpeed, int ObstaclesToComplete, int ObstacleCountForDifficulty, ImmutableArray<ObstacleType> Kinds, ImmutableArray<float> Lanes, RaftLook Look)
{
    /// <summary>Lanes that mostly lead past the raft, so that slow fingers needn't catch all things.</summary>
    static readonly ImmutableArray<float> Besides = [-4.4f, -1.7f, 3.1f, -4.1f, 2.8f, 0, -4.3f];
    static readonly ImmutableArray<float> Ahead = [-4.4f, -1.7f, 3.1f, 0, 2.8f, -1, -4.3f];

    /// <summary>The rides in their order. Each brings something that the ones before it didn't have.</summary>
    public static readonly ImmutableArray<RaftRide> All =
    [
        // Not everything wants to be tapped: there are bombs.
        new(.05f, 32, 16, Chances(rock: 3, crocodile: 2.5f, heart: 1, bomb: 1.7f), Besides, RaftLook.Jungle),
        // The signs that make the river fast and slow.
        new(.055f, 38, 12, Chances(rock: 3, crocodile: 2.5f, heart: 1.2f, bomb: 1.9f, fast: .6f, slow: 1), Besides, RaftLook.Jungle),
        // A storm: from peaceful to insane.
        new(.055f, 50, 10, Chances(rock: 3, crocodile: 2.5f, heart: 1.5f, bomb: 2, fast: .6f, slow: 1), Besides, RaftLook.Jungle),
        // The crocodiles' river.
        new(.06f, 45, 9, Chances(rock: .6f, crocodile: 5, heart: 1.5f, bomb: 2, fast: .6f, slow: 1), Besides, RaftLook.Desert),
        // Rocks come straight at the raft, and a bomb may clear the way.
        new(.05f, 45, 12, Chances(rock: 5, crocodile: 1, heart: 1.7f, bomb: 3, fast: .3f, slow: .6f), Ahead, RaftLook.Fairytale),
    ];

    static ImmutableArray<ObstacleType> Chances(float rock, float crocodile, float heart, float bomb, float fast = 0, float slow = 0) =>
        [.. new[] { rock, crocodile, heart, bomb, fast, slow }.Select(static (chance, kind) => ObstacleType.All[kind] with { ChanceToSpawn = chance })];
}
