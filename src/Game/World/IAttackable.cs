using System.Numerics;

namespace Zindle;

/// <summary>Something that a ball can be thrown at.</summary>
public interface IAttackable
{
    bool IsBeingAttacked { get; set; }
    Vector3 GetPosition();

    /// <summary>How far from its middle a tap still means it, in units.</summary>
    float TapReach { get; }
}
