using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A place on the home island where an egg or a gift box can wait.</summary>
public sealed class EggHatchPosition : Component
{
    /// <summary>Raised when the place is free again.</summary>
    public readonly Signal<EggHatchPosition> OnReleased = new(once: true);

    public Vector3 Position => Place.Position;

    /// <summary>True while the place is taken, and its manager waits to hear that it is free.</summary>
    [Asleep]
    public bool Occupied => OnReleased.HasListeners;

    public void Release() => OnReleased.Raise(this);
}
