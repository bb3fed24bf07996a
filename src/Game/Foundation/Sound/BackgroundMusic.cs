namespace Zindle;

/// <summary>The tracks. Custom as a scene's own means that its code begins one. Stored as numbers, so new ones go to the end.</summary>
public enum BackgroundMusic
{
    Custom, Intro, Tutorial, Home, Jungle, Desert, Ice, Ambience, MinigamePlayhouse, MinigameJumper, TitleScreen, FairyTale,
    HouseInterior, Party, River,
}
