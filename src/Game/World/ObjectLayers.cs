namespace Zindle;

/// <summary>What an object is for the finger's ray and for physics.</summary>
public static class ObjectLayers
{
    public const int Default = 0;

    /// <summary>Where a tap sends the creature.</summary>
    public const int Ground = 1;
    public const int Sea = 2;

    /// <summary>The walls around the ground on which creatures may walk.</summary>
    public const int Wall = 3;
    public const int BabyPomble = 4;

    /// <summary>Large volumes that are entered and never tapped.</summary>
    public const int Area = 5;

    /// <summary>Everything that a finger can reach.</summary>
    public const uint Tappable = ~(1u << Area | 1u << Wall);
}
