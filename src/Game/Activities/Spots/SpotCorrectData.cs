using Zindlewood.Engine;

namespace Zindle;

/// <summary>What is looked for in a theatre, and how its stage looks.</summary>
public enum SpotMinigameTheme { Jungle = 0, Desert = 1, Ice = 2, Fairytale = 3 }

/// <summary>What the theatres and the game that is played there tell each other; never saved.</summary>
public sealed class SpotCorrectData
{
    static readonly PerGame<SpotCorrectData> Current = new(() => new());

    public static SpotCorrectData Instance => Current.Value;

    /// <summary>The last game was won.</summary>
    public bool IsSuccess { get; set; }
    public SpotMinigameTheme CurrentTheme { get; set; }

    /// <summary>Diamonds won on the stage and not yet seen flying to the counter.</summary>
    public int DiamondsToSpawn { get; set; }
}
