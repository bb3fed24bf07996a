using Zindlewood.Engine;

namespace Zindle;

/// <summary>Marks a place where one comes onto the island.</summary>
public sealed class IslandEnterPoint : Component
{
    /// <summary>By ship; else through the portal.</summary>
    public bool UseShip { get; init; }
}
