using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something that hangs in the air: whoever taps it wants to go to this place, not to the ground far behind it.</summary>
public sealed class LeadsTo : Component
{
    public required Vector3 Goal { get; init; }
}
