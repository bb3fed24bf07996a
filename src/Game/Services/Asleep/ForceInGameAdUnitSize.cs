using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Names the picture whose size an ad unit should have; a network that fills the unit looks here.</summary>
[Asleep]
public sealed class ForceInGameAdUnitSize : Component
{
    public required Placement placeholderTransform { get; init; }
    public required InGameAdUnit adUnit { get; init; }
}
