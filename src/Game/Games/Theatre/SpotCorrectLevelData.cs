using System.Collections.Immutable;
using System.Numerics;
using static Zindle.NonIslandActivityType;

namespace Zindle;

/// <summary>The actors who walk over a floor.</summary>
/// <param name="EnemyMovementSpeed">In units a second.</param>
/// <param name="IncorrectItemsCount">At most this many of the actors carry something that isn't looked for.</param>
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
    /// <param name="Wanted">Things to find, round by round.</param>
    /// <param name="Actors">On each floor.</param>
    /// <param name="Others">At most this many of them carry something that isn't looked for.</param>
    /// <param name="Pace">Of the lowest floor, the middle one and the highest, in units a second.</param>
    /// <param name="Distance">From one actor to the next.</param>
    readonly record struct Play(int[] Wanted, int Actors, int Others, Vector3 Pace, float Distance = 2.45f)
    {
        /// <summary>How strongly the things that are looked for shine from the start, round by round. In rounds beyond the list they don't.</summary>
        public float[] Shine { get; init; } = [];

        public static Play Between(Play from, Play to, float share) => new(
            [.. from.Wanted.Zip(to.Wanted, (low, high) => Between(low, high, share))], Between(from.Actors, to.Actors, share), Between(from.Others, to.Others, share),
            Vector3.Lerp(from.Pace, to.Pace, share), float.Lerp(from.Distance, to.Distance, share));

        static int Between(int from, int to, float share) => (int)MathF.Round(float.Lerp(from, to, share));
    }

    /// <summary>Diamonds for each round.</summary>
    static readonly int[] Diamonds = [1, 1, 2, 1];

    static readonly Play FirstLong = new([3, 4, 5, 5], 6, 5, new(1.2f, 1.5f, 1.2f)), Hardest = new([3, 4, 5, 6], 7, 7, new(1.6f, 1.9f, 1.6f), 2.2f);

    public static readonly SpotCorrectLevelData TutorialLevel = new(null, Compose(new([1, 2, 3], 4, 1, new(.9f)) { Shine = [1, .9f, .5f] }));

    public static readonly ImmutableArray<SpotCorrectLevelData> Levels =
    [
        // The player has just learned the game: in the first round, what he looks for still shines.
        new(SpotCorrectHouse_1, Compose(new([3, 4, 5], 5, 3, new(1)) { Shine = [1] })),
        // Each floor has its own pace.
        new(SpotCorrectHouse_2, Compose(new([3, 4, 5], 5, 4, new(.8f, 1.7f, 1.1f)))),
        // All actors carry something.
        new(SpotCorrectHouse_4, Compose(new([3, 5, 5], 6, 6, new(1.2f)))),
        // Many actors, close together.
        new(SpotCorrect_1, Compose(new([4, 5, 6], 8, 6, new(1.1f), 2.2f))),
        new(SpotCorrect_2, ComposeLong(0)),
        new(SpotCorrect_Sub1_1, ComposeLong(.125f)),
        new(SpotCorrect_Sub2_1, ComposeLong(.25f)),
        new(SpotCorrect_Ice_Main1, ComposeLong(.375f)),
        new(SpotCorrect_Ice_Main2, ComposeLong(.5f)),
        new(SpotCorrect_Sub1, ComposeLong(.625f)),
        new(SpotCorrect_Fairytale_1, ComposeLong(.75f)),
        new(SpotCorrect_Fairytale_2, ComposeLong(.875f)),
        new(SpotCorrect_Fairytale_3, ComposeLong(1)),
    ];

    /// <summary>A play of four rounds.</summary>
    /// <param name="difficulty">From 0 to 1.</param>
    static ImmutableArray<SpotCorrectRoundSettings> ComposeLong(float difficulty) => Compose(Play.Between(FirstLong, Hardest, difficulty));

    static ImmutableArray<SpotCorrectRoundSettings> Compose(Play play) =>
    [
        .. play.Wanted.Select((wanted, round) => new SpotCorrectRoundSettings(
            [.. Enumerable.Range(0, Math.Min(round + 1, PlatformsDistributor.PlatformsCount)).Select(floor => new SpotCorrectRowSettings(play.Actors, play.Pace[floor], play.Others))])
        {
            CorrectItemCount = wanted,
            DiamondsReward = Diamonds[round],
            DistanceBetweenEnemies = play.Distance,
            // While the player is learning, the lowest floor's actors always come from the same side.
            RandomizeDirection = round >= play.Shine.Length,
            ShowHints = round < play.Shine.Length,
            HintVisibility = play.Shine.ElementAtOrDefault(round),
        }),
    ];
}
