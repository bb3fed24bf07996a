using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Makes an object's colliders hear of contacts, and lets it fly and fall. There is no pushing: it stops at what is solid.</summary>
public sealed class Body : Component
{
    /// <summary>Units per second.</summary>
    public Vector3 Velocity { get; set; }

    public bool HasGravity { get; set; }

    /// <summary>Moved by code alone; velocity and gravity do nothing.</summary>
    public bool IsKinematic { get; set; } = true;
}
