using Zindlewood.Engine;

namespace Zindle;

/// <summary>What hints point at; forgotten when the game ends.</summary>
public sealed class HintsDataManager
{
    static readonly PerGame<HintsDataManager> Current = new(() => new());

    public static HintsDataManager Instance => Current.Value;

    /// <summary>The creature that the player wants next, and the island where its egg is.</summary>
    public (PombyType Type, Island Island)? LockedEggHint { get; set; }
}
