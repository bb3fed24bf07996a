using Zindlewood.Engine;

namespace Zindle;

/// <summary>Marks a place where the creature comes onto the island.</summary>
public sealed class IslandEnterPoint : Component
{
    /// <summary>True when it comes by ship, false when it comes through the portal.</summary>
    public bool UseShip { get; init; }
}
