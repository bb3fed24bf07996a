using System.Collections.Immutable;

namespace Zindle;

/// <summary>Who walks over a floor.</summary>
/// <param name="EnemyMovementSpeed">In units a second.</param>
/// <param name="IncorrectItemsCount">So many carry something that nobody looks for.</param>
public sealed record SpotCorrectRowSettings(int EnemiesPerRow, float EnemyMovementSpeed, int IncorrectItemsCount);

/// <summary>One round of a play. Each opens a floor more.</summary>
public sealed record SpotCorrectRoundSettings(ImmutableArray<SpotCorrectRowSettings> Rows)
{
    public required int CorrectItemCount { get; init; }
    public int DiamondsReward { get; init; } = 1;

    /// <summary>The lowest row may walk to either side.</summary>
    public bool RandomizeDirection { get; init; } = true;
    public float DistanceBetweenEnemies { get; init; } = 2.45f;

    /// <summary>What is looked for shines from the start.</summary>
    public bool ShowHints { get; init; }
    public float HintVisibility { get; init; } = 1;
}

/// <summary>A whole play.</summary>
/// <param name="Activity">The spot that it belongs to; none for the first play of all.</param>
public sealed record SpotCorrectLevelData(NonIslandActivityType? Activity, ImmutableArray<SpotCorrectRoundSettings> Rounds)
{
    public int Lives { get; init; } = 3;
}

/// <summary>All plays, from easy to hard: one for each theatre on the islands.</summary>
public static class SpotCorrectLevels
{
    /// <summary>Things to find in the rounds of a play, and diamonds for them.</summary>
    static readonly (int Wanted, int Diamonds)[] Rounds = [(2, 1), (3, 1), (4, 2)];

    const float Slowest = 1, Fastest = 1.8f;

    public static readonly SpotCorrectLevelData TutorialLevel = new(null,
    [
        new([new(4, .9f, 1)]) { CorrectItemCount = 1, ShowHints = true, RandomizeDirection = false },
        new([new(5, .9f, 2), new(5, .9f, 2)]) { CorrectItemCount = 2, ShowHints = true, HintVisibility = .9f },
    ]);

    public static readonly ImmutableArray<SpotCorrectLevelData> Levels = Compose();

    static ImmutableArray<SpotCorrectLevelData> Compose()
    {
        var theatres = Enum.GetValues<NonIslandActivityType>().Where(static spot => MinigameSpots.TowerOf(spot) is null).ToArray();
        return [.. theatres.Select((spot, index) => new SpotCorrectLevelData(spot, ComposeRounds(index, index / (theatres.Length - 1f))))];
    }

    /// <param name="difficulty">From 0 to 1.</param>
    static ImmutableArray<SpotCorrectRoundSettings> ComposeRounds(int index, float difficulty)
    {
        var row = new SpotCorrectRowSettings(5 + (int)(difficulty * 2.5f), float.Lerp(Slowest, Fastest, difficulty), 1 + (int)(difficulty * 4));
        return
        [
            .. Rounds.Select((round, number) => new SpotCorrectRoundSettings([.. Enumerable.Repeat(row, number + 1)])
            {
                CorrectItemCount = round.Wanted,
                DiamondsReward = round.Diamonds,
                // Whoever has just learned the game is still shown the first things.
                ShowHints = index == 0 && number == 0,
            }),
        ];
    }
}
