using Zindlewood.Engine;

namespace Zindle;

/// <summary>What a house of the home island is put together from.</summary>
public sealed class HomeParts
{
    public required HomeAssignments House { get; init; }
    public required HousePrice Price { get; init; }
    public required HouseHints Hints { get; init; }

    /// <summary>Catches taps on the building site.</summary>
    public required Collider HomeCollider { get; init; }
    public required HouseTimer Timer { get; init; }
    public required HomeRendezvous Rendezvous { get; init; }
    public required Upgrade Upgrade { get; init; }

    /// <summary>Notices the creature near the house.</summary>
    public required ColliderEvents TriggerAreaCollider { get; init; }

    /// <summary>Notices the creature from afar, once the house is finished.</summary>
    public required ColliderEvents EnterArea { get; init; }
    public required MindBubble MindBubble { get; init; }
    public required HouseDoor Door { get; init; }

    /// <summary>Call the creature to the building site.</summary>
    public required IReadOnlyList<LeadsTo> WaysToSite { get; init; }
}
