using Zindlewood.Engine;

namespace Zindle;

/// <summary>How a scene was reached.</summary>
public enum TransitionTypes
{
    Boat = 0,
    Portal = 1,

    /// <summary>Resumed from the start menu.</summary>
    Intro = 2,
}

/// <summary>What one scene tells the next; never saved.</summary>
public sealed class TempDataManager
{
    static readonly PerGame<TempDataManager> Current = new(() => new());

    Scenes lastVisitedScene = Scenes.Intro;

    public static TempDataManager Instance => Current.Value;

    /// <summary>True when the island spot that opened the mini-game offers a gift box for winning it.</summary>
    public bool SpawnRewardInMiniGame { get; set; }

    /// <summary>True when a mini-game's gift box has appeared during this visit of the island.</summary>
    public bool GiftCollectedInIsland { get; set; }
    public bool IsShowingDressUpGiftSequence { get; set; }
    public bool IsShowingSwitchCharHint { get; set; }

    /// <summary>The level reached in games opened from the mini-games popup.</summary>
    public int NonExplorationSpotCorrectDifficulty { get; set; }
    public int NonExplorationJumperDifficulty { get; set; }

    public ClothingCategory EnteredDressupMixedCategory { get; set; } = ClothingCategory.Jungle;
    public Island CurrentIsland { get; set; } = Island.Jungle;
    public HomeType EnteredHouseType { get; set; } = HomeType.Jungle;
    public int EnteredHouseId { get; set; } = 1;
    public TransitionTypes LastTransitionType { get; set; } = TransitionTypes.Boat;

    /// <summary>The island activity that opened the mini-game, and the state it goes on from when the player is back.</summary>
    public (NonIslandActivityType Type, ActivityState State)? CurrentActivityState { get; set; }

    public Scenes GetLastVisitedScene() => lastVisitedScene;

    /// <summary>Remembers the active scene as the one to go back to.</summary>
    public void SetLastVisitedScene()
    {
        var name = App.Current.Scenes.Active?.Name;
        if (EnumExtensions.TryParseName<Scenes>(name, out var scene))
            lastVisitedScene = scene;
        else
            Log.Error($"Failed to parse scene type: {name}");
    }
}
