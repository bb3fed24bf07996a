using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something that carries the creature from island to island: a ship or a portal.</summary>
public interface ITransitionObject
{
    SceneObject Owner { get; }

    /// <summary>Where the creature stands while it is aboard.</summary>
    Vector3 JumpInPosition { get; }

    /// <summary>Where it lands when it leaves.</summary>
    Vector3 JumpOutPosition { get; }
}

/// <summary>Something that a ball can be thrown at.</summary>
public interface IAttackable
{
    bool IsBeingAttacked { get; set; }
    Vector3 GetPosition();
}
