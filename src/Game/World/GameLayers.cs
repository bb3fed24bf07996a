namespace Zindle;

/// <summary>The object layers that rays and contacts tell apart.</summary>
public static class GameLayers
{
    public const int Default = 0;
    public const int Ground = 1;
    public const int Sea = 2;

    /// <summary>Large areas that taps pass through.</summary>
    public const int Area = 3;
    public const int BabyPomble = 4;
    public const int Wall = 5;

    /// <summary>Everything that a finger can reach.</summary>
    public const uint Tappable = ~(1u << Area | 1u << Wall);
}
