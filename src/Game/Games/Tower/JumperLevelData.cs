using System.Numerics;

namespace Zindle;

/// <summary>How the friend that was carried up flies to its family.</summary>
public enum RescueAnimType { Bird = 0, Fish = 1, Other = 2 }

/// <summary>A tower: what it looks like, who is carried up, and how hard it is.</summary>
/// <param name="Activity">The spot that it belongs to.</param>
/// <param name="Company">The figures that the creature meets on the way up.</param>
public sealed record JumperLevelData(NonIslandActivityType Activity, JumperCompany Company)
{
    public Tower Tower { get; } = MinigameSpots.TowerOf(Activity)!.Value;

    const float FinishAboveLanding = 20;

    /// <summary>True if platforms break under a creature that stands still.</summary>
    public bool PlatformsCanFall { get; init; }
    public int RewardCount { get; init; } = 3;
    public ScreenPosition PlatformSpawnDirection { get; init; } = ScreenPosition.Top;

    // In units; for 0, the platform maker has its own value.
    public float JumpHeight { get; init; } = 11;
    public float PlatformDistanceFromCenter { get; init; } = 13;
    public float StartDistanceToPlatform { get; init; }
    public float FinishDistanceFromLastPlatform => JumpHeight + FinishAboveLanding;

    /// <summary>The last platform stands on the right, as its picture does.</summary>
    public Vector3 FinalPlatformOffset => new(PlatformDistanceFromCenter, 0, 0);

    /// <summary>Where the friend lands, seen from the last platform: in the middle, or beside its mother.</summary>
    public Vector3 RescueObjectPlaceOffset =>
        (Friend.Flight == RescueAnimType.Bird ? new Vector3(5, -1, 0) : new(0, -2, 0)) + new Vector3(-PlatformDistanceFromCenter, FinishAboveLanding, 0);

    /// <summary>Seconds of the friend's flight home.</summary>
    public float EndingAnimDuration { get; init; } = 2;

    /// <summary>How much the camera shows while the friend flies home, as a multiple of its usual view.</summary>
    public float EndingZoomValue { get; init; } = .8f;

    public string Picture(string piece) => $"towers/{Tower}-{piece}".ToLowerInvariant();

    /// <summary>The friend on the creature's head: its figure, how it flies home, its size, and the sound that it makes then.</summary>
    public (string Figure, RescueAnimType Flight, float Size, MinigameSounds Sound) Friend => Tower switch
    {
        Tower.Jungle or Tower.Pyramid or Tower.Baobab => ("rescued-chick", RescueAnimType.Bird, .67f, MinigameSounds.JumperWinJungleBird),
        Tower.Waterfall => ("rescued-fish", RescueAnimType.Fish, .67f, MinigameSounds.JumperWinJungleFish),
        Tower.Ice => ("rescued-kid", RescueAnimType.Other, .67f, MinigameSounds.JumperWinDesertMask),
        Tower.Fir => ("rescued-squirrel", RescueAnimType.Other, .67f, MinigameSounds.JumperWinDesertMask),
        Tower.Dragon => ("rescued-dragon", RescueAnimType.Other, .5f, MinigameSounds.JumperWinDesertMask),
        Tower.Clock => ("mouse", RescueAnimType.Other, .5f, MinigameSounds.JumperWinDesertMask),
    };
}

/// <summary>All towers: one for each spot on the islands, each with a way up of its own, and one of each kind for the games from home.</summary>
public static class JumperLevels
{
    public static readonly IReadOnlyList<JumperLevelData> Levels =
    [
        new(NonIslandActivityType.Fish_JungleJumper_1, Birds("kingfisher")) { JumpHeight = 11, PlatformDistanceFromCenter = 13, RewardCount = 2 },
        new(NonIslandActivityType.Tree_JungleJumper, Peeper("monkey")) { JumpHeight = 12, PlatformDistanceFromCenter = 12.4f, RewardCount = 2 },
        new(NonIslandActivityType.Tree_JungleJumper_2, Birds("parrot")) { JumpHeight = 13.5f, PlatformDistanceFromCenter = 13.8f, RewardCount = 2 },
        new(NonIslandActivityType.DesertJumper_1_Pyramid, Peeper("camel", size: 1.7f)) { JumpHeight = 12, PlatformDistanceFromCenter = 13.4f, RewardCount = 2 },
        new(NonIslandActivityType.DesertJumper_2_Baobab, new("pet-bee", "idle", 3.4f, Flies: true)) { JumpHeight = 10.5f, PlatformDistanceFromCenter = 12 },
        new(NonIslandActivityType.Jumper_Sub1_1_Baobab, Peeper("monkey", "_orange")) { JumpHeight = 13.5f, PlatformDistanceFromCenter = 13 },
        new(NonIslandActivityType.IceJumper_1_Goat, Peeper("seal", size: 1.6f)) { JumpHeight = 11, PlatformDistanceFromCenter = 12.6f },
        new(NonIslandActivityType.IceJumper_1_Squirrel, Birds("robin")) { JumpHeight = 12.5f, PlatformDistanceFromCenter = 13.6f },
        new(NonIslandActivityType.IceJumper_2_Goat, Peeper("seal", "_lilac", 1.6f)) { JumpHeight = 14, PlatformDistanceFromCenter = 13.8f },
        new(NonIslandActivityType.IceJumper_Sub2_Squirrel, new("ferret", "waiting", 2)) { JumpHeight = 10.5f, PlatformDistanceFromCenter = 12 },
        new(NonIslandActivityType.FairytaleJumper_Dragon_1, Floater("pet-ghost")) { JumpHeight = 12, PlatformDistanceFromCenter = 13.4f },
        new(NonIslandActivityType.FairytaleJumper_Dragon_2, Floater("pet-star")) { JumpHeight = 14, PlatformDistanceFromCenter = 12.4f },
        new(NonIslandActivityType.FairytaleJumper_Mouse_Sub1, new("mouse", "waiting", 2)) { JumpHeight = 10.5f, PlatformDistanceFromCenter = 13 },
        new(NonIslandActivityType.FairytaleJumper_Mouse_Sub2, Birds("cuckoo")) { JumpHeight = 13, PlatformDistanceFromCenter = 13.8f },
    ];

    /// <summary>The towers for games from home. Here no gift box depends on a win, so two of them are harder: their platforms break under a creature that dawdles.</summary>
    public static readonly IReadOnlyList<JumperLevelData> SimpleModeLevels =
        [.. from level in Levels.DistinctBy(static level => level.Tower) select level with { RewardCount = 2, PlatformsCanFall = level.Tower is Tower.Ice or Tower.Clock }];

    static JumperCompany Birds(string kind) => new("bird", "fly", 3.6f, Flies: true, kind);
    static JumperCompany Floater(string figure) => new(figure, "soar", 3.4f, Flies: true);
    static JumperCompany Peeper(string figure, string colour = "", float size = 2) => new(figure, "peep", size, Skin: $"4_{figure}{colour}");
}
