namespace Zindle;

/// <summary>The saved states of the passages into the areas of the home island. A passage that was open once never closes again.</summary>
static class HomeAreaAccess
{
    public static HomeAreaAccessState Read(HomeAreaAccessType area) => area switch
    {
        HomeAreaAccessType.Desert => GameData.HomeDesertAreaState,
        HomeAreaAccessType.Ice => GameData.HomeIceAreaState,
        HomeAreaAccessType.Fairytale => GameData.HomeFairytaleAreaState,
        _ => HomeAreaAccessState.Disabled,
    };

    /// <summary>Saves a state, unless the area has reached it already; true when it was saved.</summary>
    public static bool Raise(HomeAreaAccessType area, HomeAreaAccessState state)
    {
        if (Read(area) >= state)
            return false;
        switch (area)
        {
            case HomeAreaAccessType.Desert: GameData.HomeDesertAreaState = state; break;
            case HomeAreaAccessType.Ice: GameData.HomeIceAreaState = state; break;
            case HomeAreaAccessType.Fairytale: GameData.HomeFairytaleAreaState = state; break;
            default: return false;
        }
        GameData.SaveAchievements();
        return true;
    }
}
