using System.Numerics;

namespace Zindle;

/// <summary>How the friend that was carried up flies to its family.</summary>
public enum RescueAnimType { Bird = 0, Fish = 1, Other = 2 }

/// <summary>A tower: what it looks like, who is carried up, and how hard it is.</summary>
/// <param name="Activity">The spot that it belongs to.</param>
/// <param name="Theme">As its pictures are called.</param>
public sealed record JumperLevelData(NonIslandActivityType Activity, string Theme)
{
    /// <summary>Platforms break under who stands still.</summary>
    public bool PlatformsCanFall { get; init; }
    public int RewardCount { get; init; } = 2;
    public ScreenPosition PlatformSpawnDirection { get; init; } = ScreenPosition.Top;

    // In units; 0 leaves it to the builder.
    public float JumpHeight { get; init; } = 11;
    public float PlatformDistanceFromCenter { get; init; } = 13;
    public float StartDistanceToPlatform { get; init; }
    public float FinishDistanceFromLastPlatform { get; init; } = 31;

    /// <summary>The last platform stands on the right, as its picture does.</summary>
    public Vector3 FinalPlatformOffset { get; init; } = new(13, 0, 0);

    /// <summary>Where the friend lands, seen from the last platform.</summary>
    public Vector3 RescueObjectPlaceOffset { get; init; } = new(-13, 18, 0);

    /// <summary>Seconds of its flight.</summary>
    public float EndingAnimDuration { get; init; } = 2;

    /// <summary>How much the camera sees at the end, against its usual view.</summary>
    public float EndingZoomValue { get; init; } = .8f;

    public string Picture(string piece) => $"towers/{Theme}-{piece}";

    /// <summary>What falls off a platform that is jumped at.</summary>
    public string Dust => "effects/" + Theme switch
    {
        "jungle" or "baobab" => "leaf",
        "waterfall" => "drop",
        "pyramid" => "puff",
        "dragon" => "star",
        "clock" => "spark",
        _ => "snowflake",
    };

    /// <summary>Who sits on the creature's head, how it flies, its size there, and what is heard of it.</summary>
    public (string Figure, RescueAnimType Flight, float Size, MinigameSounds Sound) Friend => Theme switch
    {
        "waterfall" => ("rescued-fish", RescueAnimType.Fish, .67f, MinigameSounds.JumperWinJungleFish),
        "ice" => ("rescued-kid", RescueAnimType.Other, .67f, MinigameSounds.JumperWinDesertMask),
        "fir" => ("rescued-squirrel", RescueAnimType.Other, .67f, MinigameSounds.JumperWinDesertMask),
        "dragon" => ("rescued-dragon", RescueAnimType.Other, .5f, MinigameSounds.JumperWinDesertMask),
        "clock" => ("mouse", RescueAnimType.Other, .5f, MinigameSounds.JumperWinDesertMask),
        _ => ("rescued-chick", RescueAnimType.Bird, .67f, MinigameSounds.JumperWinJungleBird),
    };
}

/// <summary>All towers: one for each spot on the islands, and one of each kind for the games from home.</summary>
public static class JumperLevels
{
    public static readonly IReadOnlyList<JumperLevelData> Levels =
        [.. from spot in Enum.GetValues<NonIslandActivityType>()
            let tower = MinigameSpots.TowerOf(spot)
            where tower is not null
            select new JumperLevelData(spot, tower.ToLowerInvariant())
            {
                RewardCount = tower is "Waterfall" or "Jungle" or "Pyramid" ? 2 : 3,
            }];

    /// <summary>Two of them break under who dawdles: at home, nobody waits for the friend at the top.</summary>
    public static readonly IReadOnlyList<JumperLevelData> SimpleModeLevels =
        [.. from level in Levels.DistinctBy(static level => level.Theme) select level with { RewardCount = 2, PlatformsCanFall = level.Theme is "ice" or "clock" }];
}
