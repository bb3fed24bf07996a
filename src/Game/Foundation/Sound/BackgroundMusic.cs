namespace Zindle;

/// <summary>The music tracks. A scene whose own track is Custom begins its music in code. Stored as numbers, so new ones go to the end.</summary>
public enum BackgroundMusic
{
    Custom, Intro, Tutorial, Home, Jungle, Desert, Ice, Ambience, MinigamePlayhouse, MinigameJumper, TitleScreen, FairyTale,
    HouseInterior, Party, River,
}
