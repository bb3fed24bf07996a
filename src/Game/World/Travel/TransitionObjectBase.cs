using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something that carries the creature from island to island: a ship or a portal.</summary>
public abstract class TransitionObjectBase : Component
{
    /// <summary>Where the creature stands while it is aboard.</summary>
    public abstract Vector3 JumpInPosition { get; }

    /// <summary>Where it lands when it leaves.</summary>
    public abstract Vector3 JumpOutPosition { get; }
}
