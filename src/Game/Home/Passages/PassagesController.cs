using Zindlewood.Engine;

namespace Zindle;

/// <summary>Knows which areas of the home island are open, and opens them.</summary>
public sealed class PassagesController : Singleton<PassagesController>
{
    /// <summary>Raised when an area has just been opened.</summary>
    public static readonly Signal<HomeAreaAccessType> OnAreaUnlocked = new(isStatic: true);

    public static bool CanDestroyIcePassage => GameData.HomeDesertAreaState == HomeAreaAccessState.Open;

    public static bool CanDestroyFairytalePassage =>
        GameData.HomeIceAreaState == HomeAreaAccessState.Open && CanDestroyIcePassage || GameData.HomeDesertIceAreaState == HomeAreaAccessState.Open;

    /// <summary>Each area leads to the next: an open one enables the passage behind it.</summary>
    public HomeAreaAccessState GetState(HomeAreaAccessType type)
    {
        if (type is not (HomeAreaAccessType.Desert or HomeAreaAccessType.Ice or HomeAreaAccessType.Fairytale))
        {
            LogNoPassage(type);
            return HomeAreaAccessState.Disabled;
        }
        // Older games opened these two as one.
        if (type != HomeAreaAccessType.Fairytale && GameData.HomeDesertIceAreaState == HomeAreaAccessState.Open)
            UnlockArea(type);
        if (HomeAreaAccess.Read(type) == HomeAreaAccessState.Open)
            return HomeAreaAccessState.Open;
        var isEnabled = type switch
        {
            HomeAreaAccessType.Ice => CanDestroyIcePassage,
            HomeAreaAccessType.Fairytale => CanDestroyFairytalePassage,
            _ => true,
        };
        return isEnabled ? HomeAreaAccessState.Enabled : HomeAreaAccessState.Disabled;
    }

    public void UnlockArea(HomeAreaAccessType type)
    {
        if (type is not (HomeAreaAccessType.Desert or HomeAreaAccessType.Ice or HomeAreaAccessType.Fairytale))
            LogNoPassage(type);
        else if (HomeAreaAccess.Raise(type, HomeAreaAccessState.Open))
            OnAreaUnlocked.Raise(type);
    }

    void LogNoPassage(HomeAreaAccessType type) => Log.Error($"Area type '{type}' has no active passage.", this);
}
