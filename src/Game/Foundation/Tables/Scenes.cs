/// <summary>The scenes of the game, named like the scenes of the build. The studio's intro comes before them and has no member.</summary>
public enum Scenes
{
    /// <summary>The start menu.</summary>
    Intro = 0,
    Tutorial = 1,
    Home = 2,
    Jungle = 3,
    Desert = 4,
    Ice = 5,
    Fairytale = 6,
    Jumper = 7,
    SpotCorrect = 8,

    /// <summary>The world map.</summary>
    Transition = 9,
    HouseInterior = 10,
    Dressup = 11,

    /// <summary>Lies over the island that it was begun on.</summary>
    Raft = 12,
}
