using Zindlewood.Engine;

namespace Zindle;

/// <summary>What the towers and the game that is played there tell each other; never saved.</summary>
public sealed class JumperData
{
    static readonly PerGame<JumperData> Current = new(() => new());

    public static JumperData Instance => Current.Value;

    /// <summary>The last game was won.</summary>
    public bool IsSuccess { get; set; }

    /// <summary>How many platforms the player must climb to win.</summary>
    public int JumpCountToComplete { get; set; }

    /// <summary>Diamonds for winning the game that is played, or was played last.</summary>
    public int RewardCount { get; set; }
}
