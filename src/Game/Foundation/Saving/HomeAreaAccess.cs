namespace Zindle;

/// <summary>What is saved of the areas that passages lead to. A way that was open once never closes again.</summary>
static class HomeAreaAccess
{
    public static HomeAreaAccessState Read(HomeAreaAccessType area) => area switch
    {
        HomeAreaAccessType.Desert => GameData.HomeDesertAreaState,
        HomeAreaAccessType.Ice => GameData.HomeIceAreaState,
        HomeAreaAccessType.Fairytale => GameData.HomeFairytaleAreaState,
        _ => HomeAreaAccessState.Disabled,
    };

    /// <summary>Writes a state unless a higher one is known. Answers whether it did.</summary>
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
