/*
 * Answers two separate questions: whether a tutorial is done, and whether it is running.
 * Completion comes from the stored map or from the player's progress, and either is enough.
 * Running tutorials are held only in memory, and code elsewhere acts on them:
 * ResidentData.AddGrowProgress grants a birthday while Interior is active.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The game's tutorials. Saved by name.</summary>
public enum TutorialTypes
{
    Intro = 0,
    Hub = 1,
    Exploration = 2,
    Interior = 3,
    Portal = 4,
    TreasureMap = 5,
    SwitchChar = 6,
    SpotCorrect = 7,
    HubToExplotation = 8,
}

/// <summary>Which tutorials the player has behind him, and which one runs right now.</summary>
public sealed class TutorialDataManager
{
    static readonly PerGame<TutorialDataManager> Current = new(() => new());

    /// <summary>
    /// A count above 0 means completed; a missing entry reads as 0.
    /// </summary>
    readonly Dictionary<TutorialTypes, int> tutorialsCompletionMap = GeneralDataManager.GetFromJson<Dictionary<TutorialTypes, int>>(SavedDataKeys.CompletedTutorialTypes);
    readonly HashSet<TutorialTypes> currentlyActiveTutorials = [];

    public static TutorialDataManager Instance => Current.Value;

    public bool IsShowingTreasureMapHint { get; set; }

    public bool IsTutorialCompleted(TutorialTypes type) => FollowsFromProgress(type) || tutorialsCompletionMap.GetValueOrDefault(type) > 0;

    /// <summary>
    /// With worldSceneVisitCount at 1, HubToExplotation is done (1 &gt; 0) but Exploration isn't (1
    /// &gt; 1 is false) until the count reaches 2. Types that fall to the default depend on the
    /// stored map alone.
    /// </summary>
    static bool FollowsFromProgress(TutorialTypes type) => type switch
    {
        TutorialTypes.Intro => GameData.IsTutorialCompleted,
        TutorialTypes.Hub => GameData.WasHomeVisitedBefore(),
        TutorialTypes.Exploration => GameData.GetPlayerData().worldSceneVisitCount > 1,
        // A player who has hatched every creature, adults included, needs no portal lesson.
        TutorialTypes.Portal => GameData.GetHatchedBabiesCount() + GameData.GetAdultsCount() == HomeConfig.GetTotalBabiesCount(),
        TutorialTypes.HubToExplotation => GameData.GetPlayerData().worldSceneVisitCount > 0,
        _ => false,
    };

    public void SetTutorialCompleted(TutorialTypes type)
    {
        // Hub and Intro are also recorded in GameData, where FollowsFromProgress looks for them.
        if (type == TutorialTypes.Hub)
            GameData.SetHomeVisited();
        else if (type == TutorialTypes.Intro)
        {
            GameData.IsTutorialCompleted = true;
            GameData.SaveAchievements();
        }
        tutorialsCompletionMap[type] = 1;
        GeneralDataManager.SetAsJson(SavedDataKeys.CompletedTutorialTypes, tutorialsCompletionMap);
    }

    public bool IsTutorialActive(TutorialTypes type) => currentlyActiveTutorials.Contains(type);

    public bool IsAnyTutorialActive() => currentlyActiveTutorials.Count > 0;

    /// <summary>
    /// Returns the state asked for, not whether anything changed. Activations aren't counted: after
    /// two with true, a single false ends the tutorial.
    /// </summary>
    public bool SetTutorialActive(TutorialTypes type, bool isActive)
    {
        if (isActive)
            currentlyActiveTutorials.Add(type);
        else
            currentlyActiveTutorials.Remove(type);
        return isActive;
    }
}
