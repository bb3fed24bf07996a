using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something that stands or hangs over the ground: whoever taps it wants to go to this place, not to the ground far behind it.</summary>
public sealed class LeadsTo : Component
{
    public required SceneObject Goal { get; init; }
}
